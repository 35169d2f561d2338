namespace Honeymoor.Game.Modes.Competitive.Arena;

/// <summary>How a match ended, and what can follow: the next one, the same once more, or a look at who did what.</summary>
public sealed partial class ArenaResultPopup : BasePopup
{
    private readonly ArenaEntry _entry = new();

    public ArenaResultPopup()
    {
        nameTID = "UI_Arena_Won";
    }

    /// <summary>Handed over by the scene.</summary>
    public ArenaStatisticsPopup? StatisticsPopup { get; set; }

    public ArenaTicketPopup? TicketPopup { get; set; }

    private static DataManager Player => DataManager.Instance;

    /// <summary>Shows the match in the player's state.</summary>
    public void SetResult(ArenaData fight)
    {
        _entry.End();
        var (result, isRanked) = (fight.Result, fight.Result.Type == eDefineArenaType.Arena);
        UISoundPlay.Play(fight.Win ? UISoundPlay.Victory : UISoundPlay.Defeat);
        nameTID = fight.Win ? "UI_Arena_Won" : "UI_Arena_Lost";
        nameText?.Text = Texts.Find(nameTID);
        ShowParty(fight);
        _nextBattleButton.SetActive(!ArenaWidget.IsReplaying && isRanked);
        _ticketView.SetActive(_nextBattleButton.ActiveSelf);
        _values.SetActive(isRanked);
        var reward = result.Reward.Rewards.Count > 0 ? result.Reward.Rewards[0].Amount : 0;
        _rewardText.Text = reward.ToString("+0;-0;+0", Texts.Culture);
        var tier = ArenaTiers.Find(result.Rank, result.Score);
        (_rankIcon.Icon, _rankIcon.Tier) = (ArenaTiers.IconOf(tier), ArenaTiers.ColourOf(tier));
        _score.Show(result.Score, fight.ScoreDelta);
    }

    public override void UpdateEvent(EventData data)
    {
        base.UpdateEvent(data);
        if (data.Type == EventType.ArenaEnterFailed) _entry.End();
    }

    /// <summary>The next match begins in place, as soon as the server has fought it.</summary>
    public void OnClickNextBattle()
    {
        if (ArenaWidget.IsReplaying || _entry.IsWaiting) return;
        if (Player.BrevansData.GetGoods(eDefineGoods.ArenaTicket) < 1) TicketPopup?.OpenPopup();
        else _entry.Ask(Player.ArenaFormationNum, isQuick: false);
    }

    public static void OnClickReplay() => EventManager.Instance.DispatchEvent(EventType.ArenaReplay);

    public void OnClickStatistics() => StatisticsPopup?.OpenPopup();

    /// <summary>Back to where the match was begun.</summary>
    public override void OnClickClose()
    {
        _entry.End();
        base.OnClickClose();
        Player.ExitArena(mapLoadReserved: true);
    }

    protected override void OnFrame() => _entry.CheckLost();
}
