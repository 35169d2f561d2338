/*
 * Turns taps on the field's buttons into popups that open, switch or close. Handlers of single
 * pages go through Open, which skips a page that is already shown, while handlers of whole menus
 * first try Close and go on only when nothing of theirs was open. OpenFirst then asks the lock of
 * an entry in _blocks, which the layout fills, so it relies on the layout being built. A guide
 * target that the caller passes wins over the one GuideTo finds, and it travels with the popup or
 * is told directly where no popup opens.
 */
using Honeymoor.Game.Features.Economy.Shop;
using Honeymoor.Game.Field.Popups;
using Honeymoor.Game.Hud;
using Honeymoor.Game.Service;

namespace Honeymoor.Game.Field.Hud;

/// <summary>What the buttons do. Those that a guide quest may point at take its mark and report to it.</summary>
public partial class GameWidget
{
    public void OnClickRank(IGuideTarget? target = null) => Hub.ToggleMenu(HudPopup.RankControlPopup, target);

    /// <summary>
    /// Flips the player's setting first, because the button is refreshed after it. Without a fight
    /// only the target reset is skipped. No popup opens here that could carry the guide target, so
    /// the target is told at once.
    /// </summary>
    public virtual void OnClickAuto(IGuideTarget? target = null)
    {
        Player.AutoPlaying = !Player.AutoPlaying;
        SetAutoButton();
        Fight?.ResetHeroNextTarget();
        target?.UpdateQuest();
    }

    public void OnToggleHero()
    {
        // Only the list and the formation count as an open hero menu. With either of them shown,
        // the tap closes every page named below and both hero families; with neither, it opens the
        // list.
        if (!Hub.IsPopupEnabled(HudPopup.HeroListPopup) && !Hub.IsPopupEnabled(HudPopup.FormationPopup))
        {
            OnClickHeroList();
            return;
        }
        Close(
            HudPopup.HeroListPopup, HudPopup.FormationPopup, HudPopup.HeroInformationPopup, HudPopup.HeroCostumePopup, HudPopup.PotentialProbabilityPopup,
            HudPopup.PotentialSettingPopup, HudPopup.PotentialPopup, HudPopup.AccessoryPopup, HudPopup.CollectionPopup, HudPopup.CollectionInformationPopup,
            HudPopup.CollectionEntireStatPopup);
        Hub.CloseFamily(PopupFamily.HeroBack);
        Hub.CloseFamily(PopupFamily.Hero);
    }

    public void OnClickHeroList() => Open(HudPopup.HeroListPopup, scrolled: true);

    public void OnClickFormation() => Open(HudPopup.FormationPopup);

    public void OnClickPet(IGuideTarget? target = null) => Open(HudPopup.PetPopup, target);

    public void OnClickCollection(IGuideTarget? target = null) => Open(HudPopup.CollectionPopup, target);

    public void OnClickInventory() => Hub.ToggleMenu(HudPopup.InventoryPopup);

    public void OnToggleUpgrade()
    {
        // Close both asks and acts: when one of the four pages was open it has closed them by now,
        // and the tap ends there. Otherwise the training page opens, or its lock answers if it is
        // still closed.
        if (!Close(HudPopup.InfluencePopup, HudPopup.MonsterLabPopup, HudPopup.MasteryPopup, HudPopup.RelicPopup))
            OpenFirst(MenuToggle.Influence, OnClickInfluence);
    }

    public void OnClickInfluence() => Open(HudPopup.InfluencePopup);

    public void OnClickMastery() => Open(HudPopup.MasteryPopup);

    public void OnClickRelic() => Open(HudPopup.RelicPopup);

    public void OnClickMonsterLab() => Open(HudPopup.MonsterLabPopup);

    public void OnClickOption() => Hub.ToggleMenu(HudPopup.OptionPopup);

    public void OnClickMail(IGuideTarget? target = null) => Hub.ToggleMenu(HudPopup.MailPopup, target);

    public void OnClickNotice(IGuideTarget? target = null) => Hub.ToggleMenu(HudPopup.NoticePopup, target);

    public void OnClickRanking(IGuideTarget? target = null) => Hub.ToggleMenu(HudPopup.RankingPopup, target);

    public void OnClickForum()
    {
        CloseAllPopup();
        ZED5Manager.Instance.ShowPage(PublisherPage.Forum);
    }

    /// <summary>
    /// The target is kept by the lambda, so it reaches the summon page only when OpenFirst finds
    /// the entry unlocked. With the summon page or the shop open, the tap just closes them and the
    /// target isn't used.
    /// </summary>
    public void OnToggleSummon(IGuideTarget? target = null)
    {
        if (!Close(HudPopup.SummonPopup, HudPopup.ShopPopup)) OpenFirst(MenuToggle.Summon, () => OnClickSummon(target));
    }

    public void OnClickSummon(IGuideTarget? target = null) => Open(HudPopup.SummonPopup, target);

    public void OnClickDefaultShop(IGuideTarget? target = null) => OpenShop(eDefineShopType.Default, target);

    public void OnClickDailyShop(IGuideTarget? target = null) => OpenShop(eDefineShopType.Daily, target);

    public void OnClickVIPShop(IGuideTarget? target = null) => OpenShop(eDefineShopType.VIP, target);

    public void OnToggleQuest(IGuideTarget? target = null)
    {
        // A tap while one of these pages is open only closes, so the lock of the kitchen is asked
        // only when a page is about to open.
        if (Close(HudPopup.DailyCookPopup, HudPopup.MissionPopup, HudPopup.SuppressionMissionPopup)) return;
        // Missions open earlier than the kitchen.
        if (IsLocked(MenuToggle.DailyCook)) OpenFirst(MenuToggle.Mission, () => OnClickMission(target));
        else OnClickDailyCook(target);
    }

    public void OnClickDailyCook(IGuideTarget? target = null) => Open(HudPopup.DailyCookPopup, target);

    public void OnClickMission(IGuideTarget? target = null) => Open(HudPopup.MissionPopup, target);

    public void OnClickSeasonPass(IGuideTarget? target = null) => Open(HudPopup.SeasonPassPopup, target);

    public void OnClickSuppressionMission(IGuideTarget? target = null) => Open(HudPopup.SuppressionMissionPopup, target);

    public void OnClickQuickMenu() => Hub.ToggleMenu(HudPopup.QuickMenuPopup);

    public void OnClickQuickSlotSelect(IGuideTarget? target = null)
    {
        // The popup gets its slot and item type before it is toggled, so it already has them when
        // it opens.
        Hub.Get<QuickSlotSelectPopup>(HudPopup.QuickSlotSelectPopup).SetData(0, eDefineItemType.Potion);
        Hub.ToggleMenu(HudPopup.QuickSlotSelectPopup, target);
    }

    public void OnClickContents()
    {
        // Close runs first and the family is asked afterwards, so a content page that is still
        // open counts as an open menu too, even when none of the three lobbies was. Only when both
        // say no does the tap open the dungeons.
        var isOpen = Close(HudPopup.DungeonListPopup, HudPopup.DungeonLobbyPopup, HudPopup.ArenaLobbyPopup) | Hub.IsFamilyEnabled(PopupFamily.Content);
        if (!isOpen)
        {
            OpenFirst(MenuToggle.DailyDungeon, OnClickDungeon);
            return;
        }
        Close(HudPopup.PvpShopPopup);
        Hub.CloseFamily(PopupFamily.Arena);
        Hub.CloseFamily(PopupFamily.Content);
    }

    public void OnClickDungeon() => Open(HudPopup.DungeonListPopup);

    public void OnClickTower(IGuideTarget? target = null) => Open(HudPopup.TowerLobbyPopup, target);

    public void OnClickArena(IGuideTarget? target = null) => OpenArena(eDefineArenaType.Arena, target);

    public void OnClickArena_10v10() => OpenArena(eDefineArenaType.ArenaOther, null);

    public void OnClickBossRush(IGuideTarget? target = null)
    {
        // With the lobby enabled, the page replaces the list of events. Otherwise a message is
        // shown, and the guide step is told here because no popup opens to do it.
        if (Player.BossRushData.IsBossRushLobbyEnabled())
        {
            OpenFromEvents(HudPopup.BossRushLobbyPopup, target);
            return;
        }
        ToastMessage.Show("UI_BossRush_SettlementDesc");
        // Whoever is led there between two seasons has seen all that there is to see.
        (target ?? GuideTo(HudPopup.BossRushLobbyPopup))?.UpdateQuest();
    }

    public void OnClickChaosRuinPopup(IGuideTarget? target = null)
    {
        const int settling = 2;
        // In the settling state the lobby stays shut and a message is shown; any other state leads
        // in.
        if (Player.ChaosRuinData.State == settling) ToastMessage.Show("UI_ChaosRuins_Message_1");
        else OpenFromEvents(HudPopup.ChaosRuinLobbyPopup, target);
    }

    public void OnClickHallOfFame(IGuideTarget? target = null) => Open(HudPopup.HallOfFamePopup, target);

    /// <summary>The labyrinth has no lobby: a question leads in.</summary>
    public static void OnClickLabyrinth() => Modes.Dungeon.Labyrinth.LabyrinthEntry.Ask();

    public void OnClickContentsEventList(IGuideTarget? target = null) => Open(HudPopup.ContentsEventPopup, target);

    /// <summary>Opens the festival that runs now. Without one nothing happens.</summary>
    public static void OnClickCarnivalEvent()
    {
        // The time is read once, so all rows are compared with the same moment. The start belongs
        // to the festival and the end doesn't: when one ends at the very moment the next starts,
        // only the next matches. If several overlap, the first row wins.
        var now = Player.CurrentServerTime;
        if (TableManager.Instance.Rows<TableCarnivalEvent>().FirstOrDefault(row => row.StartDay <= now && now < row.EndDay) is { } festival)
            GameEvents.OpenCarnivalPopup.Raise(festival.ID);
    }

    public void OnClickRoulleteEvent() => Hub.OpenUnlessOpen<BasePopup>(HudPopup.RouletteEventPopup);

    public void OnClickLegendCostume() => Hub.OpenUnlessOpen<BasePopup>(HudPopup.LegendCostumePopup);

    public void OnClickAttendance() => Hub.OpenUnlessOpen<BasePopup>(HudPopup.AttendancePopup);

    public void OnClickCrewChat() => Open(HudPopup.CrewPopup);

    public void OnClickProfile(IGuideTarget? target = null) => Hub.ToggleMenu(HudPopup.ProfilePopup, target);

    public static void OnClickSleepMode(IGuideTarget? target = null)
    {
        EventManager.Instance.DispatchEvent(EventType.SleepModePopup);
        target?.UpdateQuest();
    }

    public void OnClickCloseAllMenu() => CloseAllPopup();

    /// <summary>Leaves the innermost page: what was opened from another one comes before that.</summary>
    public void OnClickBack()
    {
        // The order decides which page goes, as the loop stops at the first one shown. With the
        // costumes open on top of a hero's information, the first tap closes the costumes and the
        // next one the information. A new page belongs before the one it is opened from.
        ReadOnlySpan<HudPopup> pages =
        [
            HudPopup.HeroCostumePopup, HudPopup.HeroIllustPopup, HudPopup.PotentialProbabilityPopup, HudPopup.PotentialSettingPopup, HudPopup.PotentialPopup,
            HudPopup.AccessoryPopup, HudPopup.HeroInformationPopup, HudPopup.DungeonLobbyPopup, HudPopup.PvpShopPopup, HudPopup.CollectionInformationPopup,
            HudPopup.CarnivalEventPopup, HudPopup.BossRushLobbyPopup, HudPopup.ChaosRuinLobbyPopup, HudPopup.SpecialDungeonLobbyPopup,
        ];
        foreach (var page in pages)
        {
            if (!Hub.IsPopupEnabled(page)) continue;
            // The lobby is told before it closes, since the flag has to be set by the time its
            // closing runs.
            if (Hub.Get(page) is IEventLobby lobby) lobby.OpenContentsEventPopup = true;
            Hub.ClosePopup(page);
            break;
        }
        // Reached after the loop in either case, whether a page was closed or none of the list was
        // shown.
        Hub.EscapeFamily(PopupFamily.HeroBack);
    }

    /// <summary>Leaves the battle. The field has none to leave.</summary>
    public virtual void OnClickQuit() { }

    private void OnClickMoreGoods() => OpenFirst(MenuToggle.Shop, () => OnClickDefaultShop());

    private void Open(HudPopup popup, IGuideTarget? target = null, bool scrolled = false)
    {
        // A page that is already open is left as it is and its target isn't passed on. The
        // caller's target comes first; GuideTo gives one only if the present step leads to this
        // very popup.
        if (!Hub.IsPopupEnabled(popup)) Hub.OpenPopup(popup, target ?? GuideTo(popup), scrolled);
    }

    /// <summary>The first entry of a menu opens with it, or says what opens it.</summary>
    private void OpenFirst(MenuToggle entry, Action open)
    {
        // Entries without an unlock condition have no block, so they open directly. A true
        // condition means that the entry is still locked, and its block answers the tap instead.
        if (_blocks.TryGetValue(entry, out var block) && block.CheckBlockCondition()) block.OnClickBlock();
        else open();
    }

    /// <summary>Closes popups with all that lies on them. False when none was open.</summary>
    private bool Close(params ReadOnlySpan<HudPopup> popups)
    {
        // All popups are asked before the first is closed, because closing one with its children
        // may also close another of the list. After that each is closed, shown or not.
        var any = false;
        foreach (var popup in popups) any |= Hub.IsPopupEnabled(popup);
        if (!any) return false;
        foreach (var popup in popups) Hub.ClosePopup(popup, closeAllChild: true);
        return true;
    }

    private void OpenShop(eDefineShopType shop, IGuideTarget? target)
    {
        // Open does nothing if the shop is already shown, but the tab is set either way. So a tap
        // on the daily shop while the default one is open changes the tab instead of being lost.
        Open(HudPopup.ShopPopup, target);
        Hub.Get<ShopPopup>(HudPopup.ShopPopup).SetShopTab(shop);
        UpdateMenuOnView();
    }

    private void OpenArena(eDefineArenaType type, IGuideTarget? target)
    {
        // Leaves before the type is changed, so an open lobby keeps the arena it was opened for.
        // For a closed one the type is set first, ahead of the opening.
        if (Hub.IsPopupEnabled(HudPopup.ArenaLobbyPopup)) return;
        Player.ArenaType = type;
        Open(HudPopup.ArenaLobbyPopup, target);
    }

    private void OpenFromEvents(HudPopup popup, IGuideTarget? target)
    {
        // The list of events goes first, so the lobby takes its place rather than lying on it.
        Hub.ClosePopup(HudPopup.ContentsEventPopup);
        Open(popup, target);
    }
}
