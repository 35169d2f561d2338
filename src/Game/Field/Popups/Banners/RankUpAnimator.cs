using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Engine.Motion;
using Shared.StaticData;

namespace Honeymoor.Game.Field.Popups;

/// <summary>Celebrates a rank that the party reached for the first time, and leads it there. Popups of its group wait until it is over.</summary>
public sealed class RankUpAnimator : RankBanner
{
    private const string RankUpSound = "10010";

    private const string FadeIn = "RankUpPopup_In";
    private const string FadeOut = "RankUpPopup_Out";

    private readonly List<BasePopup> _queuingPopupList = [];
    private readonly Label _rankText = new() { Kind = TextKind.Title, Align = TextAlign.Center, Outline = 7f, Size = 78f };

    protected override string FadeOutState => FadeOut;

    /// <param name="fadeIn">Begins the celebration; else lets the present one end.</param>
    public void PlayAnimation(bool enabled, bool fadeIn, int layer, float normalizedTime)
    {
        if (!fadeIn)
        {
            if (enabled) ReserveFadeOut();
            return;
        }
        BeginFadeIn();
        Object.SetActive(enabled);
        if (enabled)
        {
            Play(FadeIn, layer, normalizedTime);
            SoundManager.Instance.PlayUISound(RankUpSound);
        }
        SetText();
        HoldPopups();
    }

    /// <summary>Half-way: the party moves on.</summary>
    public void OnRankUpAnimation()
    {
        BeginInterval();
        if (IsPartyElsewhere) ReserveFadeOut();
        else DataManager.Instance.SetNextMapRank();
    }

    public override void OnCompleteAnimation()
    {
        base.OnCompleteAnimation();
        var player = DataManager.Instance;
        var mayTell = player.MapRank == player.MaxMapRank || player.ForcedPlayDialogEvent;
        if (!IsPartyElsewhere && (!mayTell || !UIManager.Instance.PlayDialogEvent(eDefineDialogEventType.RankUp, player.MapID, player.MapRank)))
            EventManager.Instance.DispatchEvent(EventType.CheckAutoBossMonsterSpawn);
        BasePopup[] held = [.. _queuingPopupList];
        _queuingPopupList.Clear();
        ResumePopups(held);
        player.CheckPackage(eDefinePopUpPackageType.Stage, 0, player.MaxMapRank - 1, player.MaxMapRank);
    }

    public override void SetText()
    {
        base.SetText();
        var rank = DataManager.Instance.NextMapRank;
        // Behind the last boss of all there is none.
        _rankText.SetActive(TableManager.Instance.Group<MapDataGroup>()?.GetTableByRegionRank(rank) is not null);
        _rankText.Text = Texts.Format("UI_SleepMode_Rank_1", rank);
    }

    protected override IEnumerable<AnimationState> CreateStates() =>
    [
        new(FadeIn, Appear(new Clip(0.7f)).Call(0.6f, OnRankUpAnimation)),
        new(FadeOut, Vanish(new Clip(0.25f)).Call(0.25f, OnCompleteAnimation)),
    ];

    protected override Control CreateLayout() => new BannerBand
    {
        Offset = new(0f, -160f), IsBright = true,
        Children = [new Column
        {
            Gather = 0.5f, Gap = 0f,
            Children = [Text("UI_RankUp_Title", TextKind.Head, TextAlign.Center, "butter"), _rankText],
        }],
    };

    /// <summary>
    /// Closes what the group shows and keeps the group busy, so that whatever opens meanwhile waits. Nobody may have read what was closed, so the field
    /// tells it again when it is calm: the next region begins with a speech.
    /// </summary>
    private void HoldPopups()
    {
        if (DefferedPopupQueueGroupID == 0) return;
        var ui = UIManager.Instance;
        while (ui.DeQueuePopup(DefferedPopupQueueGroupID) is { } waiting) _queuingPopupList.Add(waiting);
        var shown = ui.FindShown(DefferedPopupQueueGroupID);
        FrameworkEvents.ClosePopupByGroupID.Raise(DefferedPopupQueueGroupID);
        ui.IsPopupQueuingUp(DefferedPopupQueueGroupID, checkOnly: false);
        if (shown is { IsActive: false }) WorldManager.Instance.News.TellAgain();
    }
}
