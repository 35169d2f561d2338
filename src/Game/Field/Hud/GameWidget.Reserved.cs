using Honeymoor.Game.Features.Economy.Items;
using Honeymoor.Game.Field.Popups;
using Honeymoor.Game.Hud;
using Honeymoor.Game.Modes.Competitive.Arena;
using Honeymoor.Game.Modes.Competitive.Ruins;
using Honeymoor.Game.Modes.Dungeon.Dungeons;

namespace Honeymoor.Game.Field.Hud;

/// <summary>
/// What opens by itself on the field: screens that others asked for, rewards that wait, new offers. One after the other,
/// each when the one before it has closed.
/// </summary>
public partial class GameWidget
{
    /// <summary>The calendar waits for the first training, so that new players find their feet before.</summary>
    private const long AttendanceContent = ContentIDs.Training;

    private Routine? _checkReservePopup;

    private static bool IsAttendanceOpen => !Player.IsLocked(AttendanceContent);

    /// <summary>
    /// Nothing is in the way of what comes by itself: no menu, question or other news, no story, and no banner, which would cover or close it.
    /// </summary>
    private bool IsCalm => !UIManager.Instance.IsPopupInFront && !IsAnyPopupEnabled() && UIManager.Instance.DialogEventTID == 0
        && Client is { IsAwayRewardComing: false, IsReconnectFlow: false }
        && World is { IsOnTheWay: false, IsRankEnding: false, IsCalledMonsterBeaten: false } && !IsLordAboutToSpeak;

    /// <summary>He is on his way or still stands, and says only once what he has to say.</summary>
    private static bool IsLordAboutToSpeak => World.BossRemainTimerEnabled && Player.MapRank == Player.MaxMapRank
        && (IsUnheard(eDefineDialogEventType.BossSpawned) || IsUnheard(eDefineDialogEventType.BossKilled));

    private static bool IsUnheard(eDefineDialogEventType type) => UIManager.Instance.FindDialogEvent(type, Player.MapID, Player.MapRank) is not null;

    /// <summary>A menu or the chat lies over the sky.</summary>
    private bool IsSkyTaken => _menuPanel.ActiveSelf || _totalCurrency.IsUnfolded || _chat.IsTall || Hub.IsAnyEnabled(PopupRules.TellsMenu);

    public override void OpenReservedPopup()
    {
        if (!Object.IsActive) return;
        _checkReservePopup?.Stop();
        _checkReservePopup = StartRoutine(CheckReservedPopup());
    }

    private IEnumerator<Wait> CheckReservedPopup()
    {
        var calm = Wait.Until(() => !IsAnyPopupEnabled());
        // Whatever opens one of these may be asked for again meanwhile, so each is looked at in its turn.
        foreach (var (takeRequest, open) in Requests())
        {
            if (!takeRequest()) continue;
            open();
            // One that needs time to get ready counts as open only from the next frame on.
            yield return Wait.NextFrame;
            yield return calm;
        }
        Client.ReqAfkPrevReward();
        yield return Wait.NextFrame;
        if (Player.CurrentServerTime.DayOfWeek is DayOfWeek.Saturday or DayOfWeek.Sunday)
            Player.PopUpPackageData.CheckWeekEndPackageCondition(Player.MaxMapRank);
        if (Player.IsRankRewardReqOld()) Client.ReqFieldDailyRewardRank();
    }

    /// <summary>
    /// The card with the reward of a quest goes when something else wants its place, and the next one waits until the player sees the field again. Only
    /// with what the quest has opened it comes together.
    /// </summary>
    private void ShowReward()
    {
        var ui = UIManager.Instance;
        if (IsSkyTaken) Hub.ClosePopup(HudPopup.QuestRewardPopup);
        else if (!ui.IsPopupInFront || ui.FindShown(FightPopups.NewsGroup) is not null) World.News.ShowReward(this);
    }

    /// <summary>One thing at a time, each when the player is done with the one before, and after the screens that others asked for.</summary>
    private void TellNext()
    {
        if (_checkReservePopup is not { IsDone: true }) return;
        if (UIManager.Instance.CheckAttendance && IsAttendanceOpen)
        {
            UIManager.Instance.CheckAttendance = false;
            World.News.AddLatest(EventType.AttendanceReward, static hud => hud.ShowAttendance());
        }
        if (!IsCalm) return;
        if (Player.ArenaSeasonResult is not null) ShowArenaSeason();
        else if (Player.ChaosRuinData.SeasonReward is not null) ShowRuinSeason();
        else if (!World.News.TellNext(this)) _offers.ShowReserved();
    }

    /// <summary>A calendar may have paid, and the player may have looked at it since.</summary>
    private void ShowAttendance()
    {
        if (HasPaid(eDefineAttendanceType.Normal) || HasPaid(eDefineAttendanceType.Return)) OnClickAttendance();

        static bool HasPaid(eDefineAttendanceType type) => Player.GetValidateAttendanceDataList(type).Exists(static calendar => calendar.IsRewarded);
    }

    /// <summary>The requests in the order in which they are served. Asking for one clears it, so that it is served once.</summary>
    private IEnumerable<(Func<bool> Take, Action Open)> Requests()
    {
        yield return (() => Take(World.OpenHeroListReserved, static () => World.OpenHeroListReserved = false), OnClickHeroList);
        yield return (() => Take(World.OpenInfluenceReserved, static () => World.OpenInfluenceReserved = false), OnClickInfluence);
        yield return (() => Take(World.OpenSummonShopReserved, static () => World.OpenSummonShopReserved = false), () => OnClickSummon());
        yield return (() => Take(World.OpenTraitMasteryReserved, static () => World.OpenTraitMasteryReserved = false), OnClickMastery);
        yield return (() => Take(World.FormationReserved, static () => World.FormationReserved = false), OnClickFormation);
        yield return (() => Take(Player.ArenaLobbyPopupReserved, static () => Player.ArenaLobbyPopupReserved = false), () => Open(HudPopup.ArenaLobbyPopup));
        yield return (() => Take(Player.CrewData.CrewPopupReserved, static () => Player.CrewData.CrewPopupReserved = false), OnClickCrewChat);
        yield return (() => Take(Player.TowerLobbyPopupReserved, static () => Player.TowerLobbyPopupReserved = false), () => Open(HudPopup.TowerLobbyPopup));
        yield return (() => Take(Player.BossRushData.BossRushLobbyPopupReserved, static () => Player.BossRushData.BossRushLobbyPopupReserved = false),
            () => Open(HudPopup.BossRushLobbyPopup));
        yield return (static () => Player.DungeonData.UnseenReward is not null, ShowDungeonReward);
        yield return (() => Take(Player.DungeonLobbyPopupReserved, static () => Player.DungeonLobbyPopupReserved = false), OpenDungeonLobby);
        yield return (() => Take(World.OpenRelicReserved, static () => World.OpenRelicReserved = false), OnClickRelic);
        yield return (() => Take(World.OpenInvenCookReserved, static () => World.OpenInvenCookReserved = false), OpenCooking);
        yield return (() => Take(World.OpenChaosRuinReserved, static () => World.OpenChaosRuinReserved = false), () => OnClickChaosRuinPopup());

        static bool Take(bool isAsked, Action clear)
        {
            if (isAsked) clear();
            return isAsked;
        }
    }

    private void ShowArenaSeason()
    {
        if (Player.ArenaSeasonResult is not { } result) return;
        Player.ArenaSeasonResult = null;
        var popup = Hub.Get<ArenaSeasonRewardPopup>(HudPopup.ArenaSeasonRewardPopup);
        popup.SetReward(result.PrevArena, result.CurrentArena);
        popup.OpenPopup();
    }

    private void ShowRuinSeason()
    {
        if (Player.ChaosRuinData.SeasonReward is not var (package, rank, score, rate)) return;
        Player.ChaosRuinData.SeasonReward = null;
        var popup = Hub.Get<ChaosRuinSeasonRewardPopup>(HudPopup.ChaosRuinSeasonRewardPopup);
        popup.SetData(package, rank, rate, score);
        popup.OpenPopup();
    }

    /// <summary>The connection was lost after a victory, and its answer came when the party was back on the field.</summary>
    private void ShowDungeonReward()
    {
        var popup = Hub.Own<DungeonQuickResultPopup>();
        popup.SetReward(Player.DungeonData.UnseenReward);
        Player.DungeonData.UnseenReward = null;
        popup.OpenPopup();
    }

    /// <summary>Back to the lobby of the dungeon that the player has left.</summary>
    private void OpenDungeonLobby()
    {
        var popup = Player.DungeonData.CurrentDungeonType == eDefineDungeonType.Dungeon_Special
            ? HudPopup.SpecialDungeonLobbyPopup
            : HudPopup.DungeonLobbyPopup;
        if (Hub.Get(popup) is IDungeonLobby lobby) lobby.SetData(Player.DungeonData.CurrentDungeonID);
        Open(popup);
    }

    private void OpenCooking()
    {
        const int cookingTab = 2;
        Open(HudPopup.InventoryPopup);
        Hub.Get<InventoryPopup>(HudPopup.InventoryPopup).OnClickTab(cookingTab);
    }
}
