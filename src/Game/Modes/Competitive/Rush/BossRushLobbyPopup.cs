/*
 * Runs the boss rush lobby: it decides whether the popup may open, shows one phase of the queue at
 * a time and sends the player into a run or a quick match. ReloadData is the centre, and opening
 * state, phase buttons, server events and the change from open to closed season all lead there. It
 * brings the chosen phase into range first, then refreshes lord, rank, score and reward track from
 * the shared season data. The frame handler watches the clock, closes the popup when the lobby is
 * no longer enabled and updates the remaining time.
 */
using Honeymoor.Game.Features.Heroes.Power;
using Honeymoor.Game.Field;

namespace Honeymoor.Game.Modes.Competitive.Rush;

/// <summary>The end of the queue: the lords in their order, what the season has brought so far, and the way in.</summary>
public sealed partial class BossRushLobbyPopup : TicketLobbyPopup
{
    private const long HelpPage = 4041;

    private int _phase = 1;
    /// <summary>
    /// The closed state at the last reload; the frame handler compares it with the present one to
    /// notice the moment of change.
    /// </summary>
    private bool _isShownClosed;

    /// <summary>What the track of points tells; none before it is shown.</summary>
    private (long Points, long Claimed)? _shownTrack;

    public BossRushLobbyPopup() : base(eDefinePresetType.PresetBossRush)
    {
        nameTID = "UI_Common_BossRush_1";
        _steps = new StepRibbon(OnClickPrevPhase, OnClickNextPhase) { Anchor = Anchor.TopCenter };
    }

    protected override int PresetNum
    {
        get => Player.BossRushFormationNum;
        set => Player.BossRushFormationNum = value;
    }

    /// <summary>
    /// Null when no season table is there or its cost is not paid in goods, so the cast of the meta
    /// ID is made for goods alone.
    /// </summary>
    protected override (eDefineGoods Ticket, long Amount, long ShowGroup)? Price =>
        Rush.BossRushTable is { CostMetaType: eDefineMetaType.Goods } row ? ((eDefineGoods)row.CostMetaID, row.CostValue, row.ADRewardGroupID) : null;

    protected override string NoTicketTID => "UI_BossRush_NeedTicket";

    /// <summary>Points are being counted.</summary>
    protected override bool IsClosed => !Rush.IsBossRushStartEnabled();

    protected override bool HearsAsleep => true;

    private static BossRushData Rush => Player.BossRushData;

    /// <summary>
    /// A lobby that is not enabled gives a toast and stays shut. Otherwise the phase goes back to 1
    /// and the remembered track is cleared before the base opens, so the next full reload fills the
    /// track anew.
    /// </summary>
    public override void OpenPopup()
    {
        if (!Rush.IsBossRushLobbyEnabled())
        {
            ToastMessage.Show("UI_BossRush_SettlementDesc");
            return;
        }
        (_phase, _shownTrack) = (1, null);
        base.OpenPopup();
    }

    public override void ReloadData()
    {
        base.ReloadData();
        if (!IsActive || Rush.BossRushTable is null) return;
        _isShownClosed = IsClosed;
        // The inner maximum keeps the range valid when the queue is empty: with length 0 it is 1
        // to 1, where 1 to 0 would throw. With length 5, a phase of 6 becomes 5.
        _phase = Math.Clamp(_phase, 1, Math.Max(1, BossRushQueue.Length));
        _steps.SetReach(_phase > 1, _phase < BossRushQueue.Length);
        _steps.Text = BossRushQueue.NameOf(_phase);
        _queue.Show(_phase);
        // Skills and power are set again just when the lord changes. If the phase has no lord, the
        // former one stays, and so does the name below.
        if (BossRushQueue.FindLord(_phase) is { } lord && lord != _lord)
        {
            _lord = lord;
            _skills.SetData(lord);
            _power.SetPowerText(CharacterStatTypeHelper.GetEnemy(lord, 1).Power);
        }
        _nameText.Text = Texts.Find(_lord?.NameTID ?? "");
        _rankText.Text = Rush.BossRushRank > 0 ? Texts.Format("UI_Arena_Profile_1", Rush.BossRushRank) : Texts.Find("UI_Arena_Leaderboard_Info_1");
        _scoreText.Text = Texts.Format("UI_BossRush_WorldPoint", Rush.BossRushTotalScore.ToString("N0", Texts.Culture));
        // Anything else that changes leaves the player where they look.
        var track = (Rush.BossRushWorldScore, Rush.BossRushScoreRewardTID);
        // Reloading the track makes it jump to the reached step, so it is left alone while points
        // and claimed step are both unchanged. A cleared value equals no pair and lets the reload
        // through.
        if (track == _shownTrack) return;
        _shownTrack = track;
        _track.ReloadData(keepPosition: true);
    }

    public override void UpdateEvent(EventData data)
    {
        base.UpdateEvent(data);
        switch (data.Type)
        {
            case EventType.BossRushLobbyUpdate or EventType.BossRushWorldReward:
                ReloadData();
                break;
            case EventType.BossRushReward:
                // The reward goes in before the popup opens, so that it has its content from the
                // start.
                _quickResultPopup.SetReward(Rush.rewardData);
                _quickResultPopup.OpenPopup();
                WorldManager.Instance.News.TakeBack(data.Type);
                break;
        }
    }

    public void OnClickPrevPhase() => ChangePhase(-1);

    public void OnClickNextPhase() => ChangePhase(1);

    /// <summary>The best run of the season once more, for those who have one.</summary>
    public void OnClickQuickMatch()
    {
        if (IsClosed) ToastMessage.Show("UI_BossRush_End");
        else if (Rush.BossRushBestPhase < 1 || Rush.BossRushBestScore < 1) ToastMessage.Show("UI_BossRush_AutoClearDesc_");
        else Client.AskAccess(ContentAccessData.GetTable(eDefineContentsType.BossRush), _quickMatchPopup.OpenPopup);
    }

    public override void OnClickConfirm()
    {
        if (IsClosed) ToastMessage.Show("UI_BossRush_End");
        else base.OnClickConfirm();
    }

    protected override bool RequestDetails() => Client.ReqBossRush();

    protected override bool Enter()
    {
        // Clears the flag that the quick match sets, so an earlier quick match does not mark this
        // run as one.
        Player.QuickMatchPlaying = false;
        return Client.ReqBossRushEnter(PresetNum);
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (!Rush.IsBossRushLobbyEnabled())
        {
            CloseSeason("UI_BossRush_SettlementDesc");
            return;
        }
        // The season can close while the popup is open without any event, so the state is checked
        // here each frame and reloaded once on a change.
        if (IsClosed != _isShownClosed) ReloadData();
        // While runs are open the time counts down to RestDay, and once closed to ResetDay;
        // DescribeSeason picks its text by the same test.
        ShowSeasonTime((IsClosed ? Rush.BossRushSeasonTable!.ResetDay : Rush.BossRushSeasonTable!.RestDay) - Player.CurrentServerTime);
    }

    protected override string DescribeSeason(TimeSpan left) =>
        Texts.Format(IsClosed ? "UI_BossRush_RemainTimeSettlement" : "UI_BossRush_RemainTimeEvent", left.ToRemainText());

    private void ChangePhase(int by)
    {
        // May step one past either end; ReloadData clamps it before it is used.
        _phase += by;
        _steps.Jump();
        ReloadData();
    }
}
