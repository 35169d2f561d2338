using Common;
using Shared.StaticData;
using Shared.StaticData.Infos;

namespace Honeymoor.Framework;

/// <summary>Plays a conversation over the field: portraits on both sides that speak in turn. A tap goes on to the next line.</summary>
public sealed partial class PortraitDialog : BasePopup
{
    private Routine? _routine;
    private long _gid;
    private float _waitTime;

    public bool Playing { get; private set; }

    /// <summary>Something lies where the speakers stand. They begin once it has gone.</summary>
    public Func<bool>? IsCovered { get; set; }

    /// <summary>Opens and plays the conversation of a group, in place of one that is playing.</summary>
    public void PlayCutscene(long gid)
    {
        var quests = Runtime.Services.Find<IQuestProgress>();
        quests?.UpdateQuestPlayed(eDefineConditionType.PortraitStart, gid);
        quests?.UpdateQuest(eDefineConditionType.PortraitStart, gid, 1);
        quests?.UpdateQuestPlayed(eDefineConditionType.PortraitEnd, gid);
        (_gid, _waitTime) = (gid, 0f);
        OpenPopup();
        _routine?.Stop();
        _routine = StartRoutine(Play());
    }

    public void OnClickNext() => _waitTime = 0f;

    public override bool ClosePopup(string aniName = "")
    {
        if (!IsActive || Closing) return false;
        Playing = false;
        Runtime.Services.Find<IQuestProgress>()?.UpdateQuest(eDefineConditionType.PortraitEnd, _gid, 1);
        UIManager.Instance.EndDialogEvent();
        return base.ClosePopup(aniName);
    }

    private IEnumerator<Wait> Play()
    {
        Playing = true;
        _left.Hide();
        _right.Hide();
        while (IsCovered?.Invoke() == true) yield return Wait.NextFrame;
        var lastOrder = -1L;
        foreach (var row in TableManager.Instance.Context.Group<PortraitDataGroup>()?.FindTableListByGID(_gid) ?? [])
        {
            // Lines of the same order stand side by side.
            if (row.Order > lastOrder)
            {
                lastOrder = row.Order;
                yield return Wait.For(WaitForReader());
            }
            Show(row);
        }
        yield return Wait.For(WaitForReader());
        ClosePopup();
    }

    private void Show(TablePortrait row)
    {
        var (speaker, other) = row.PortraitReverse ? (_right, _left) : (_left, _right);
        other.Hide();
        speaker.Show(row);
        _waitTime = MathF.Max(_waitTime, row.Time);
    }

    private IEnumerator<Wait> WaitForReader()
    {
        for (var waited = 0f; waited < _waitTime; waited += Clock.Delta) yield return Wait.NextFrame;
        _waitTime = 0f;
    }
}
