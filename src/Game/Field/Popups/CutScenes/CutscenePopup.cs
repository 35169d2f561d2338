/*
 * Plays the rows of one story as a routine. SetData stops what runs and starts Play, which takes
 * the rows in turn, waits for effects and reading, and has Show fill the box and a picture and
 * start its tween. A click for the next words sets a flag that the routine looks at; once playing
 * is over it closes the popup. Closing reports to the quests, then leads on to a portrait dialog
 * or ends the dialog event. Picture elements are kept for the next story, and the world is paused
 * from OnEnabled to OnDisabled.
 */
using Honeymoor.Engine.Motion;
using Shared.StaticData;

namespace Honeymoor.Game.Field.Popups;

/// <summary>
/// Tells a story in still pictures that move a little, with words in a box below. Steps of one order begin together. The
/// world waits meanwhile.
/// </summary>
public sealed partial class CutscenePopup : BasePopup
{
    private const int InDialogBox = 1;
    private const int OnPicture = 2;

    private readonly List<Cutscene> _cutsceneList = [];
    private readonly Dictionary<string, Cutscene> _cutsceneDict = [];
    private readonly List<Tween> _tweenerList = [];
    private Routine? _routine;
    /// <summary>
    /// 0 stands for no story; closing then reports neither a quest nor the end of a scene.
    /// </summary>
    private long _gid;
    private bool _playing;
    private bool _nextClicked;
    private bool _autoPlaying = true;
    private float _textWait;

    public CutscenePopup()
    {
        IsFullScreen = true;
    }

    /// <summary>
    /// True while the words hold the story back. Without auto play only a click ends this; with it,
    /// the row's TextBoxTime does too. The time runs down in both modes, so with a time of 3,
    /// switching auto play on after 5 seconds moves on at once.
    /// </summary>
    private bool IsBeingRead => _dialogView.ActiveSelf && !_nextClicked && (!_autoPlaying || _textWait > 0f);

    /// <summary>Plays a cut scene in place of the present one. The popup is open.</summary>
    public void SetData(long gid)
    {
        // Only the paths are forgotten. The elements stay in _cutsceneList, and Play switches them
        // off so that FindCutscene can give them out again.
        _cutsceneDict.Clear();
        QuestManager.Instance.UpdateQuestPlayed(eDefineConditionType.CutSceneStart, gid);
        _gid = gid;
        StopPlaying();
        _routine = StartRoutine(Play(RowsOf(gid)));
    }

    /// <summary>The next words, or the end.</summary>
    public void OnClickNext()
    {
        // A click during an effect doesn't cut the effect short, but the flag stays set and the
        // reading time after it is skipped.
        _nextClicked = true;
        if (!_playing) OnClickClose();
    }

    public void OnClickAuto()
    {
        _autoPlaying = !_autoPlaying;
        ShowAutoPlaying();
    }

    /// <summary>
    /// Gives false when inactive or already closing, so a second click during the closing doesn't
    /// report the story again. Once the base has closed, the first row with a PortraitLinkID
    /// decides which dialog follows; without one the dialog event ends here.
    /// </summary>
    public override bool ClosePopup(string aniName = "")
    {
        if (!IsActive || Closing) return false;
        StopPlaying();
        if (_gid != 0) QuestManager.Instance.UpdateQuest(eDefineConditionType.CutSceneStart, _gid, 1);
        if (!base.ClosePopup(aniName)) return false;
        if (RowsOf(_gid).Find(static row => row.PortraitLinkID != 0) is { } link)
            FrameworkEvents.PortraitDialog.Raise(link.PortraitLinkID);
        else UIManager.Instance.EndDialogEvent();
        CountOpeningStory();
        return true;
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        WorldManager.Instance.SetPause(true);
        ShowAutoPlaying();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        WorldManager.InstanceOrNone?.SetPause(false);
        if (_gid != 0 && EventManager.InstanceOrNone is not null) GameEvents.CutSceneClosed.Raise(_gid);
    }

    /// <summary>
    /// An unknown gid gives an empty list: Play then shows nothing and, with auto play on, closes
    /// at once.
    /// </summary>
    private static List<TableCutScene> RowsOf(long gid) => TableManager.Instance.Context.Group<CutSceneDataGroup>()?.FindTableListByGID(gid) ?? [];

    private void StopPlaying()
    {
        _routine?.Stop();
        _routine = null;
        _playing = false;
        foreach (var tween in _tweenerList) tween.Stop();
        _tweenerList.Clear();
    }

    /// <summary>
    /// Effects are waited for first, reading after them. A row with an EffectTime of 2 and a
    /// TextBoxTime of 3 holds the next order back for about 5 seconds under auto play. A further
    /// row of the same order doesn't wait for the effect, but still waits until words in the box
    /// are read.
    /// </summary>
    private IEnumerator<Wait> Play(List<TableCutScene> rows)
    {
        _playing = true;
        _nextClicked = false;
        _textWait = 0f;
        foreach (var element in _cutsceneList)
        {
            element.ResetTransform();
            element.SetActive(false);
        }
        _dialogView.SetActive(false);
        // With -1, a first row of order 0 already begins a step. Rows must come in rising order,
        // since one with a lower Order than the present joins the running step.
        var (order, effectWait) = (-1, 0f);
        foreach (var row in rows)
        {
            if (row.Order > order)
            {
                order = row.Order;
                if (effectWait > 0f) yield return ResourceManager.GetWaitForSeconds(effectWait);
                // The longest effect of the step has had its time, so StopPlaying needs to know
                // only the tweens that come next.
                _tweenerList.Clear();
                effectWait = 0f;
            }
            for (; IsBeingRead; _textWait -= Clock.Delta) yield return Wait.NextFrame;
            // The longest effect counts: times of 0.5 and 2 make the next order wait 2 seconds. A
            // row that starts no tween adds nothing.
            if (Show(row)) effectWait = MathF.Max(effectWait, row.EffectTime);
        }
        if (effectWait > 0f) yield return ResourceManager.GetWaitForSeconds(effectWait);
        _tweenerList.Clear();
        // Cleared before the last words are read, so that a click on them closes the popup.
        // Without auto play it stays open until then.
        _playing = false;
        for (; IsBeingRead; _textWait -= Clock.Delta) yield return Wait.NextFrame;
        if (_autoPlaying) OnClickClose();
    }

    /// <returns>Whether something moves, which the next order waits for.</returns>
    private bool Show(TableCutScene row)
    {
        (_nextClicked, _textWait) = (false, row.TextBoxTime);
        var script = Texts.Find(row.TextBoxScript);
        _dialogNameText.Text = Texts.Find(row.TextBoxTellerName);
        _dialogScriptText.Text = script;
        // A caption on the picture leaves the box hidden, and IsBeingRead is then false: the row's
        // TextBoxTime holds nothing back.
        _dialogView.SetActive(row.TextBoxType == InDialogBox && !string.IsNullOrWhiteSpace(script));
        var element = FindCutscene(row.ImageLink, row.ImageScale);
        element.SetActive(true);
        // A negative X mirrors: 1.2 with ImageReverse becomes (-1.2, 1.2). Without a picture the
        // scale is 1, because 0 would shrink the caption, a child of the element, to nothing.
        if (row.ImageScale > 0f) element.SetScale(row.ImageReverse ? -row.ImageScale : row.ImageScale, row.ImageScale);
        else element.SetScale(1f, 1f);
        element.SetText(row.TextBoxType == OnPicture ? script : "");
        if (StartEffect(element, row) is not { } tween) return false;
        _tweenerList.Add(tween);
        return true;
    }

    /// <summary>
    /// Gives null when nothing moves, so that Play doesn't wait. What the effect values mean
    /// depends on the effect: for Fade the two opacities, for Move and the Enter effects the target
    /// place, for Shake strength, swings and turn.
    /// </summary>
    private static Tween? StartEffect(Cutscene element, TableCutScene row)
    {
        var (seconds, first, second) = (row.EffectTime, row.EffectValue1, row.EffectValue2);
        // The Enter effects set their own starting place outside the screen; LastSibling, None and
        // End leave the picture where it is.
        if (row.ImageEffect is not (CutsceneEffectType.LeftEnter or CutsceneEffectType.RightEnter or CutsceneEffectType.LastSibling
            or CutsceneEffectType.None or CutsceneEffectType.End))
            element.SetPosition(row.LocationX, row.LocationY);
        switch (row.ImageEffect)
        {
            case CutsceneEffectType.Fade:
                return element.PlayFade(first, second, seconds);
            case CutsceneEffectType.LeftEnter or CutsceneEffectType.RightEnter:
                return element.PlayEnter(row.ImageEffect == CutsceneEffectType.RightEnter, first, second, seconds);
            case CutsceneEffectType.LeftExit or CutsceneEffectType.RightExit:
                return element.PlayExit(row.ImageEffect == CutsceneEffectType.RightExit, seconds);
            case CutsceneEffectType.Move:
                return element.PlayMove(first, second, seconds);
            case CutsceneEffectType.Shake:
                return element.PlayShake(seconds, first, (int)second, row.EffectValue3);
            case CutsceneEffectType.Shade:
                return element.PlayShade(first, seconds);
            case CutsceneEffectType.Scale:
                return element.PlayScale(first, seconds);
            case CutsceneEffectType.LastSibling:
                element.SiblingIndex = int.MaxValue;
                return null;
            default:
                return null;
        }
    }

    /// <summary>The element that shows a picture already, or one that is free.</summary>
    private Cutscene FindCutscene(string path, float scale)
    {
        if (!_cutsceneDict.TryGetValue(path, out var element))
        {
            element = _cutsceneList.Find(static element => !element.ActiveSelf);
            if (element is null)
            {
                _cutsceneList.Add(element = new Cutscene());
                _cutsceneView.Add(element);
                // Counts as not yet shown, so that the check below brings it to the front.
                element.SetActive(false);
            }
            else if (_cutsceneDict.FirstOrDefault(entry => entry.Value == element).Key is { } old) _cutsceneDict.Remove(old);
            element.SetImage(path, scale);
            _cutsceneDict.Add(path, element);
        }
        // Only a picture that comes into view goes to the front. One that is showing keeps its
        // depth when another row names its path.
        if (!element.ActiveSelf) element.SiblingIndex = int.MaxValue;
        return element;
    }

    /// <summary>New players have seen how the story begins.</summary>
    private void CountOpeningStory()
    {
        const int openingSeen = 8;
        // A missing group or row gives null, which equals no gid, so nothing is sent.
        if (TableManager.Instance.Context.Group<DialogEventDataGroup>()?.FindTable(eDefineDialogEventType.GameStart, 1, 1)?.CutsceneID == _gid)
            Runtime.Services.Find<IServiceBridge>()?.SendFunnelGameLog(openingSeen, 0);
    }
}
