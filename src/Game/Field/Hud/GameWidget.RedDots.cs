/*
 * Ties red dots on the field's screen to a condition and to the events after which it may have
 * changed, and sums up the dots of entries in their menus. OnStart calls AddRedDots once, after
 * base.OnStart; later OnRedDotsChanged brings the menus up to date. Opened content takes another
 * path: OnFrame finds _hasOpened set, calls ShowOpened and then UpdateRedDot with ContentsOpen.
 */
using Honeymoor.Game.Hud;
using static Honeymoor.Framework.EventType;

namespace Honeymoor.Game.Field.Hud;

/// <summary>Where something waits on the field's screen.</summary>
public partial class GameWidget
{
    /// <summary>Entries of the menus have opened, and no event has told of it so far.</summary>
    private bool _hasOpened;

    public override Pressable ButtonOf(MenuToggle toggle) => _menuButtons[toggle];

    protected override void OnRedDotsChanged() => UpdateMenuRedDots();

    private void AddRedDots()
    {
        AddRedDot(_profile.Face, RedDotChecks.NameChange, BrevansUpdate);
        AddRedDot(_mailButton, RedDotChecks.Mail, DailyReset, MailUpdate, MailReward, AdvUpdate, AdvRewared);
        AddRedDot(_rankingButton, RedDotChecks.Ranking, DailyReset, Ranking_ReceiveReward, Ranking_ReloadReward);
        AddRedDot(_noticeButton, RedDotChecks.Notice, DailyReset, NoticeUpdate, NoticeUnreadToRead);
        AddRedDot(_eventsButton, RedDotChecks.ContentsList, DailyReset,
            CarnivalMissionUpdate, CarnivalMissionRewarded, ChaosRuinLobbyUpdate, AdvRewared, BossRushLobbyUpdate, BossRushWorldReward, GoodsUpdate);
        AddRedDot(_rouletteButton, RedDotChecks.Roulette, RouletteUpdate, RouletteResult, GoodsUpdate);
        // The calendar has no MenuToggle, so Add cannot put the lock check in front of its
        // condition; it is written out here.
        AddRedDot(_attendanceButton, static () => IsAttendanceOpen && RedDotChecks.Attendance(), DailyReset, AttendanceUpdate, AttendanceReward);

        Add(MenuToggle.HeroList, RedDotChecks.HeroList, HeroUpdate);
        Add(MenuToggle.Pet, RedDotChecks.Pet, PetUpdate);
        Add(MenuToggle.HeroCollection, RedDotChecks.Collection, HeroUpdate, PetUpdate, CollectionRewarded);
        Add(MenuToggle.Inventory, RedDotChecks.Inventory, UpdateInventoryRedDot);
        Add(MenuToggle.Influence, RedDotChecks.Influence, GoodsUpdate);
        Add(MenuToggle.MonsterLab, RedDotChecks.MonsterLab, GoodsUpdate, MonsterLabUpdate, MonsterLabLevelUp);
        Add(MenuToggle.Mastery, RedDotChecks.Mastery, GoodsUpdate, MasteryUpdate, MasterySkillUnlock, MasterySkillBundleUnlock, MasteryResetComplete);
        Add(MenuToggle.Relic, RedDotChecks.Relic, GoodsUpdate, RelicUpdate);
        Add(MenuToggle.DailyDungeon, RedDotChecks.DailyDungeon, DailyReset, GoodsUpdate, DungeonPassUpdate, AdvRewared);
        Add(MenuToggle.Arena, RedDotChecks.Arena, GoodsUpdate, ArenaResult, Ranking_ReceiveReward, Ranking_ReceiveMyRank, Ranking_ReceiveRanks);
        Add(MenuToggle.DailyCook, RedDotChecks.DailyCook, DailyReset, AdvUpdate, AdvRewared, AdvRemoveUpdate);
        Add(MenuToggle.Mission, RedDotChecks.Mission, DailyReset, QuestUpdate, QuestComplete, QuestReward, MissionProgressReward, MissionAllReward);
        Add(MenuToggle.Suppression, RedDotChecks.Suppression, DailyReset, GoodsUpdate, AdvRewared);
        Add(MenuToggle.SeasonPass, RedDotChecks.SeasonPass, DailyReset, BrevansUpdate, HeroUpdate, PetUpdate, PassDataUpdate, PassRewarded);
        Add(MenuToggle.Shop, RedDotChecks.DefaultShop, DailyReset, ShopProductUpdate, ShopProductExpired, ShopPurchaseComplete, ShopNewMarkUpdate);
        Add(MenuToggle.DailyShop, RedDotChecks.DailyShop, DailyReset, ShopProductUpdate, ShopDailyReward, ShopProductExpired, ShopPurchaseComplete);
        Add(MenuToggle.MonthlyShop, RedDotChecks.MonthlyShop, ShopProductUpdate, ShopProductExpired, ShopPurchaseComplete);
        // The menus take their dots from the entries, so this comes after the entries have been
        // added.
        UpdateMenuRedDots();

        // The lock is read anew at each check, not once at the start, so a dot can appear as soon
        // as its content opens. While the entry is locked, its condition is not even asked.
        void Add(MenuToggle toggle, Func<bool> condition, params ReadOnlySpan<EventType> receiveEvents) =>
            AddRedDot(_menuButtons[toggle], () => !IsLocked(toggle) && condition(), receiveEvents);
    }

    /// <summary>A part of the game has opened, or the quests have come that tell what is open.</summary>
    private void ShowOpened()
    {
        // Cleared before the refreshes, so that a request made while they run is kept for the next
        // frame.
        _hasOpened = false;
        RefreshRouletteEventButton();
        RefreshFreeCostumeDraw();
    }

    /// <summary>A menu shows what waits behind any of its entries.</summary>
    private void UpdateMenuRedDots()
    {
        foreach (var (menu, entries) in _menuEntries)
        {
            // Any is false for an empty list, so without the count a menu that has no entries
            // would lose the dot that its own condition gave it.
            if (entries.Count > 0) _menuButtons[menu].HasDot = entries.Any(static entry => entry.HasDot);
        }
        // Only mail, ranking and notices count here; a dot on the roulette or the calendar does
        // not light this button.
        _menuButton.HasDot = _mailButton.HasDot || _rankingButton.HasDot || _noticeButton.HasDot;
    }

    /// <summary>
    /// True means closed. A toggle without a block in _blocks counts as open.
    /// </summary>
    private bool IsLocked(MenuToggle toggle) => _blocks.TryGetValue(toggle, out var block) && block.CheckBlockCondition();
}
