/*
 * Performs one of the puppet plays in turn and reports whether it was watched to its end. SetData
 * stores the callback, OpenPopup picks the play and starts the Perform routine, and that routine
 * moves puppets and curtain step by step. Both the end of the routine and OnDisabled take the
 * callback through TakeOnClosed, so whichever comes first decides the answer. SetData has to be
 * called again for each show, since the callback is used up.
 */
using System.Numerics;
using Honeymoor.Engine.Motion;

namespace Honeymoor.Game.Features.Economy.Shows;

/// <summary>Plays a puppet show of four seconds. Whoever leaves before the curtain falls gets nothing.</summary>
public sealed class PuppetShowPopup : BasePopup
{
    private const float StageHeight = 540f;
    private const float CurtainSeconds = 0.4f;
    private const float WalkSeconds = 0.7f;
    private const float QuarrelSeconds = 1.4f;
    private const float CheerSeconds = 1.1f;

    /// <summary>The puppets hurry, so that a whole play fits in.</summary>
    private const float Pace = 2f;
    /// <summary>
    /// 0.4 * 2 + 0.7 + 1.4 + 1.1 makes 4 seconds. The gauge runs for this long, so a step added to
    /// Perform has to be added here, too, or the gauge fills before the show ends.
    /// </summary>
    private const float TotalSeconds = CurtainSeconds * 2f + WalkSeconds + QuarrelSeconds + CheerSeconds;

    /// <summary>From the middle of the stage to a puppet, and to where it waits behind the curtain.</summary>
    private const float Place = 130f;
    private const float Wings = 560f;

    private readonly Image _backdrop = new() { Stretches = true };
    private readonly FigureView _left = Puppet(facesRight: true);
    private readonly FigureView _right = Puppet(facesRight: false);
    private readonly StageCurtain _curtain = new();
    private readonly Gauge _time = new() { Height = 24f };
    private Action<bool>? _onClosed;
    /// <summary>
    /// Starts at -1 so that the first opening plays number 0. With four plays, 3 is followed by (3
    /// + 1) % 4 = 0. It lives as long as the popup, so reopening brings the next play.
    /// </summary>
    private int _playNum = -1;

    /// <param name="onClosed">Told once, however the show ends: whether it was watched to its end.</param>
    public void SetData(Action<bool> onClosed) => _onClosed = onClosed;

    /// <summary>A hand that slips must not cost the reward.</summary>
    protected override bool ClosesFromBeside => false;

    public override void OpenPopup()
    {
        // A second call must not start another routine on the same puppets while a show is
        // running.
        if (IsActive) return;
        _playNum = (_playNum + 1) % PuppetPlay.All.Count;
        var play = PuppetPlay.All[_playNum];
        nameTID = play.TitleTID;
        base.OpenPopup();
        SetText();
        UIAssetHelper.LoadImageFromPath(_backdrop, play.Backdrop);
        (_left.Id, _right.Id) = (play.Left, play.Right);
        foreach (var puppet in (FigureView[])[_left, _right]) puppet.Player?.Speed = Pace;
        StartRoutine(Perform(play));
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        // Whoever leaves early is reported here with false. After a full show the callback has
        // already been taken, and nothing more is told.
        TakeOnClosed()?.Invoke(false);
    }

    protected override Control CreateLayout() => Wire(new Dialog
    {
        Content =
        [
            new Control("Stage") { Height = StageHeight, ClipsChildren = true, ClipCorner = 34f, Children = [_backdrop, _left, _right, _curtain] },
            _time,
        ],
    });

    private static FigureView Puppet(bool facesRight) =>
        new() { FigureScale = 1.7f, FacesRight = facesRight, Anchor = Anchor.At(0.5f, 0.9f), Pivot = new Vector2(0.5f, 1f) };

    private IEnumerator<Wait> Perform(PuppetPlay play)
    {
        // Gauge, walks and waits all run in real time, so they keep together and go on while the
        // world is paused.
        _time.Animate(0f, 1f, TotalSeconds, part => _time.Value = part).InRealTime();
        // Puts both puppets at their waiting places at once, before the curtain opens. They would
        // otherwise still stand where the last show left them.
        Walk(Wings, Wings, 0f);
        _curtain.Move(isOpen: true, CurtainSeconds);
        yield return Wait.RealSeconds(CurtainSeconds);

        (_left.Clip, _right.Clip) = ("Move", "Move");
        Walk(Wings, Place, WalkSeconds);
        yield return Wait.RealSeconds(WalkSeconds);

        (_left.Clip, _right.Clip) = (play.Clip, "Stiff");
        yield return Wait.RealSeconds(QuarrelSeconds);

        (_left.Clip, _right.Clip) = ("Win", "Win");
        yield return Wait.RealSeconds(CheerSeconds);

        _curtain.Move(isOpen: false, CurtainSeconds);
        yield return Wait.RealSeconds(CurtainSeconds);
        // Taken before the popup closes, because closing leads to OnDisabled, which would report
        // the finished show as broken off. It is called after closing, so the callback finds the
        // popup out of the way.
        var onClosed = TakeOnClosed();
        ClosePopup();
        onClosed?.Invoke(true);
    }

    /// <summary>
    /// Empties the field before anybody calls the result, which is what keeps the callback from
    /// being told twice.
    /// </summary>
    private Action<bool>? TakeOnClosed()
    {
        var taken = _onClosed;
        _onClosed = null;
        return taken;
    }

    private void Walk(float from, float to, float seconds)
    {
        // One animation on the left puppet moves both, since Stand sets the two offsets as mirror
        // images: a distance of 130 puts them at -130 and 130. With no seconds to spend they are
        // placed directly.
        if (seconds > 0f) _left.Animate(from, to, seconds, Stand).InRealTime();
        else Stand(to);
        void Stand(float distance) => (_left.Offset, _right.Offset) = (new Vector2(-distance, 0f), new Vector2(distance, 0f));
    }
}
