/*
 * Runs the arena lobby: it shows the player's standing, starts single and quick matches, and opens
 * the popups around them. Events drive it: ArenaLobbyUpdate redraws through ReloadData, while a
 * daily reset or a finished quick run asks the server for new details through RequestDetails. A
 * quick run goes from the quick match popup to StartQuickMatch, on to the progress popup, and back
 * through FinishQuickMatch to the result popup. These steps share Player.ArenaQuickDataList, which
 * is emptied before a run and read after it.
 */
namespace Honeymoor.Game.Modes.Competitive.Arena;

/// <summary>From here the party goes against the neighbours. Shows the player's league and what the season and the day still bring.</summary>
public sealed partial class ArenaLobbyPopup : LobbyPopup
{
    /// <summary>
    /// Guards the single match: while it waits for an answer, OnClickStart ignores further taps.
    /// </summary>
    private readonly ArenaEntry _entry = new();

    /// <summary>
    /// Field initializers have run by now, so _ticketPopup can be handed to the quick match popup
    /// and both use one instance.
    /// </summary>
    public ArenaLobbyPopup() : base(eDefinePresetType.PresetArena)
    {
        nameTID = "UI_Hud_Arena";
        _quickMatchPopup = new ArenaQuickMatchPopup { Start = StartQuickMatch, TicketPopup = _ticketPopup, EditFormation = OnClickFormationEdit };
        _quickProgressPopup = new ArenaQuickProgressPopup { Finished = FinishQuickMatch };
    }

    /// <summary>Shows who leads, on the page that the field's screen keeps.</summary>
    public Action? OpenRanking { get; init; }

    /// <summary>
    /// Reads and writes the player's own number, the same one that the quick match popup's list
    /// changes, so both agree on the party.
    /// </summary>
    protected override int PresetNum
    {
        get => Player.ArenaFormationNum;
        set => Player.ArenaFormationNum = value;
    }

    public override void OpenPopup()
    {
        base.OpenPopup();
        // Drops a wait left over from an earlier visit, which would otherwise keep the fight
        // button dead.
        _entry.End();
    }

    public override void ReloadData()
    {
        if (!IsActive) return;
        base.ReloadData();
        ShowStanding(Player.ArenaTotalData);
        _dailyText.Text = ArenaHelper.GetDailyRewardText();
        _rewardDoor.HasDot = ArenaTiers.HasReward();
        // Back from a match that was shown again, to the list that it was chosen from.
        if (!ArenaRecordScroller.IsBackFromReplay) return;
        // ArenaQuickReplaying was set by the list that the replay was chosen from. Opening the
        // popup reloads that list, which clears ArenaReplaying, so the next reload stops at the
        // check above and opens nothing.
        if (Player.ArenaQuickReplaying) _quickResultPopup.OpenPopup();
        else _recordPopup.OpenPopup();
    }

    public override void UpdateEvent(EventData data)
    {
        base.UpdateEvent(data);
        if (data.Type is EventType.ArenaLobbyUpdate or EventType.Ranking_ReceiveReward) ReloadData();
        else if (data.Type == EventType.ArenaEnterFailed) _entry.End();
        else if (data.Type == EventType.DailyReset) Client.Owe(RequestDetails);
    }

    /// <summary>One match, to be watched. Without a ticket there is one to buy.</summary>
    public void OnClickStart()
    {
        if (_entry.IsWaiting) return;
        // With 0 tickets the ticket popup opens and no match is asked for; from 1 on the entry is
        // asked.
        if (Player.BrevansData.GetGoods(eDefineGoods.ArenaTicket) < 1) OnClickTicket();
        else _entry.Ask(PresetNum, isQuick: false);
    }

    public void OnClickQuickMatch() => Client.AskAccess(ContentAccessData.GetTable(eDefineContentsType.Arena), _quickMatchPopup.OpenPopup);

    public void OnClickRecord() => _recordPopup.OpenPopup();

    public void OnClickArenaRanking() => OpenRanking?.Invoke();

    public static void OnClickEquipRune() => EventManager.Instance.DispatchEvent(EventType.Rune_OpenPopup);

    public static void OnClickShop() => EventManager.Instance.DispatchEvent(EventType.ShowArenaShop);

    public void OnClickTicket() => _ticketPopup.OpenPopup();

    /// <summary>Whatever kind of arena was chosen last, this is the lobby of the neighbours'.</summary>
    protected override bool RequestDetails()
    {
        // Set before the request goes out, so that the player's type and the type asked for are
        // the same.
        Player.ArenaType = eDefineArenaType.Arena;
        return Client.ReqArenaDetail(eDefineArenaType.Arena);
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        _entry.CheckLost();
        // The time left is used only when the call returns false, as long as the season still
        // runs.
        if (ArenaHelper.TryGetSeasonReset(out var left)) CloseSeason("UI_Arena_Season_Info_3");
        else ShowSeasonTime(left);
    }

    private void StartQuickMatch(int count)
    {
        // Emptied before the run starts, because the result popup counts whatever is in this list.
        Player.ArenaQuickDataList.Clear();
        _quickProgressPopup.StartQuickMatch(count, PresetNum);
    }

    private void FinishQuickMatch()
    {
        // A run that was stopped before its first result has nothing to show.
        if (Player.ArenaQuickDataList.Count == 0 || !IsActive) return;
        Client.Owe(RequestDetails);
        _quickResultPopup.OpenPopup();
        // One win is enough for the victory sound: 1 win in 10 matches still plays it.
        UISoundPlay.Play(Player.ArenaQuickDataList.Exists(static fight => fight.Win) ? UISoundPlay.Victory : UISoundPlay.Defeat);
        Player.SaveArena();
    }

    /// <summary>
    /// Writes the season's numbers into the labels. Without a matching tier the name stays empty,
    /// and a rank below 1 gets a fixed text in place of a number.
    /// </summary>
    private void ShowStanding(ArenaTotalData total)
    {
        var tier = ArenaTiers.Find(total.Rank, total.Score);
        (_rankIcon.Icon, _rankIcon.Tier) = (ArenaTiers.IconOf(tier), ArenaTiers.ColourOf(tier));
        _tierText.Text = tier is null ? "" : ArenaTiers.NameOf(tier);
        _scoreText.Text = ArenaTiers.ScoreText(total.Score);
        _rankText.Text = total.Rank < 1 ? Texts.Find("UI_Arena_Leaderboard_Info_1") : Texts.Format("UI_Arena_Profile_1", total.Rank);
        _winText.Text = Texts.Format("UI_Arena_Profile_2", total.Win);
        _defeatText.Text = Texts.Format("UI_Arena_Profile_3", total.Lose);
        // Draws count as matches and so lower the rate: 3 wins, 1 defeat and 1 draw give 60.00%.
        // Without any match the rate is 0.00%, which avoids dividing by zero.
        var matches = total.Win + total.Lose + total.Draw;
        _winRateText.Text = string.Create(Texts.Culture, $"{(matches < 1 ? 0f : total.Win * 100f / matches):F2}%");
    }
}
