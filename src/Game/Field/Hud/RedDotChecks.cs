/*
 * Tells for each menu button whether something can be claimed, bought or read behind it. Each
 * check reads the player's data and the static tables afresh when it is called, and nothing is
 * remembered between calls. The simple checks pass on a question to the player's data, while the
 * longer ones walk table rows and stop at the first hit. Shops share ShopCategory, Mail leans on
 * IsPending and Influence on CostOfNextLevels. Missing table groups and lists count as nothing
 * waiting.
 */
using Honeymoor.Game.Modes.Dungeon.Suppression;
using Shared.StaticData;

namespace Honeymoor.Game.Field.Hud;

/// <summary>Whether something waits for the player behind a button. Locked parts of the game are the caller's matter.</summary>
public static class RedDotChecks
{
    /// <summary>So many levels of an influence are bought at once.</summary>
    private const int InfluenceStep = 10;

    private static DataManager Player => DataManager.Instance;

    private static TableManager Tables => TableManager.Instance;

    /// <summary>
    /// The server's clock, not the device's, decides which scheduled letters and festivals are
    /// open.
    /// </summary>
    private static DateTime Now => Player.CurrentServerTime;

    /// <summary>The player still has the name that they began with.</summary>
    public static bool NameChange() => Player.BrevansData.NameUpdateTime.Year < 2000;

    /// <summary>
    /// A letter keeps the dot until its state is Reward, so reading it isn't enough. The scheduled
    /// letters come last because they need a walk through a table.
    /// </summary>
    public static bool Mail() =>
        Player.HasNewMail || Player.MailDataList.Exists(static mail => mail.State != MailStateType.Reward) || Tables.Rows<TableMailSchedule>().Any(IsPending);

    public static bool Ranking() => Player.IsRankRewardEnabled();

    /// <summary>
    /// Unlike mail, a notice is settled as soon as it is Read.
    /// </summary>
    public static bool Notice() => Player.HasNewNotice || Player.NoticeDataList.Exists(static notice => notice.State != MailStateType.Read);

    /// <summary>
    /// Holding exactly the cost is enough: at a cost of 5, 5 pieces light the dot and 4 don't.
    /// </summary>
    public static bool Roulette() => Player.BrevansData.GetGoods(Tables.Constants.RouletteCostGoodsID) >= Tables.Constants.RouletteCostCount;

    public static bool Attendance() => Player.GetValidateAttendanceDataList().Exists(static calendar => calendar.IsRewarded);

    public static bool HeroList() => Player.HasUpgradableHero();

    public static bool Pet() => Player.HasUpgradablePet();

    /// <summary>
    /// Asks twice about each target of each collection, once for its level and once for its grade;
    /// one hit ends the search.
    /// </summary>
    public static bool Collection()
    {
        var targets = Tables.Group<CollectionDataDataGroup>();
        foreach (var row in Tables.Rows<TableCollection>())
        {
            // A collection without a target list is passed over.
            foreach (var target in targets?.GetTargetList(row.ID) ?? [])
            {
                if (Player.CheckCollectionDataRedDotState(row.ID, target, eDefineCollectionCondition.CollectionCondition_Level)
                    || Player.CheckCollectionDataRedDotState(row.ID, target, eDefineCollectionCondition.CollectionCondition_Grade)) return true;
            }
        }
        return false;
    }

    public static bool Inventory() => Player.NeedShowBoxRedDot();

    /// <summary>Only the first panel that isn't complete counts, once the player has come far enough for it.</summary>
    public static bool Influence()
    {
        var gold = Player.BrevansData.GetGoods(eDefineGoods.Gold);
        foreach (var row in Tables.Group<InfluenceDataGroup>()?.SortedList ?? [])
        {
            // Drops the lines at their highest level. A panel with none left, or without a list,
            // lets the loop go on; the first with an open line settles the answer, even when that
            // is false. With the first panel complete and the second unlocked at rank 30, a player
            // at rank 25 gets false and the third is never looked at.
            if (Player.GetInfluenceList(row.ID)?.FindAll(static line => !line.IsMaxLevel) is { Count: > 0 } open)
                return row.UnLockFieldRank <= Player.MaxMapRank && open.Exists(line => CostOfNextLevels(line) <= gold);
        }
        return false;
    }

    public static bool MonsterLab() => Player.HasReceivableMonsterResearchReward();

    public static bool Mastery()
    {
        if (Tables.Group<TraitMasteryDataGroup>() is not { } chains) return false;
        foreach (var chain in chains.GetGroupList())
        {
            // Each chain offers one step: the one after the player's current mastery, or the first
            // of the chain when there is none yet. A null here means the chain has nothing to
            // offer and is skipped.
            var next = Player.GetCurrentTraitMasteryInfo(chain) is { } current ? current.NextTraitMastery : chains.GetGroupData(chain)?.FirstOrDefault();
            if (next is not null && Player.BrevansData.Level >= next.RequireLevel && Player.BrevansData.GetGoods(next.PriceGoodsType) >= next.PriceValue)
                return true;
        }
        return false;
    }

    public static bool Relic() =>
        Player.HasUpgradableRelic(Player.IsLocked(ContentIDs.AncientRelics) ? eDefineRelicType.Relic : eDefineRelicType.None);

    public static bool DailyDungeon()
    {
        foreach (var row in Tables.Rows<TableDungeon>())
        {
            // The special one costs nothing, so its dot would never go out. It has one in the list of events.
            if (row.DungeonType == eDefineDungeonType.Dungeon_Special) continue;
            // An ID of 0 means no condition. The "is var" pattern also matches null, so that an ID
            // without a row reaches the next test and counts as locked.
            if (row.ContentUnLockID != 0 && Tables.Get<TableContentUnLock>(row.ContentUnLockID) is var unlock
                && (unlock is null || Player.CheckBlockCondition(unlock)))
            {
                continue;
            }
            // One way in is enough: the goods for the entry, an advertisement, or a reward that
            // the dungeon data reports. A price of 0 is met even by a player who holds none.
            if (Player.BrevansData.GetGoods(row.MetaID) >= row.Value || Player.IsAdRewardable(row.ADRewardGroupID) || Player.DungeonData.IsRewardable(row.ID))
                return true;
        }
        return false;
    }

    public static bool Arena() => Player.BrevansData.GetGoods(eDefineGoods.ArenaTicket) > 0 || Modes.Competitive.Arena.ArenaTiers.HasReward();

    /// <summary>
    /// With advertisement removal the dot stays off, whatever the advertisement reward says.
    /// </summary>
    public static bool DailyCook() => Player.GetADRemoveData() is null && Player.IsAdRewardable(Tables.Constants.ADRewardID_DailyCook);

    public static bool Mission() => QuestManager.Instance.HasCompletableQuest();

    public static bool Suppression()
    {
        // Without a request for the region there is neither a price nor an advertisement to check.
        if (Requests.OfRegion is not { } row) return false;
        return Requests.Held(row) >= row.Value || Player.IsAdRewardable(row.ADRewardGroupID);
    }

    public static bool SeasonPass()
    {
        foreach (var pass in Player.PassDataList)
        {
            if (pass.TableData is not { PassType: eDefinePassType.Pass }) continue;
            // The count is brought up to date before the pass is asked for its reward, so this
            // check also changes the pass. Passes behind the first hit aren't refreshed.
            pass.RefreshConditionCount();
            if (pass.IsRewardPossible) return true;
        }
        return false;
    }

    public static bool DefaultShop() => ShopCategory(eDefineShopType.Default) || Player.ActiveShopNewMark();

    /// <summary>A day of a shop that rewards each day of purchases is due, or something is free.</summary>
    public static bool DailyShop()
    {
        foreach (var shop in Player.GetShopDataList(eDefineShopType.Daily) ?? [])
        {
            var days = Tables.Group<DailyShopDataGroup>()?.GetDailyShopList(shop.ShopID) ?? [];
            // A day is due when it lies after the last one received and not after the current one.
            // With day 2 received and day 4 reached, days 3 and 4 are due, but day 5 isn't.
            if (days.Exists(day => shop.ReceivedPurchaseDay < day.RequestPurchaseDay && day.RequestPurchaseDay <= shop.CurrentPurchaseDay)) return true;
        }
        return ShopCategory(eDefineShopType.Daily);
    }

    public static bool MonthlyShop() => ShopCategory(eDefineShopType.VIP);

    /// <summary>
    /// Includes the festivals, so a festival's dot lights this one as well.
    /// </summary>
    public static bool ContentsList() => Player.BossRushData.IsPlayableCondition() || Player.ChaosRuinData.IsPlayableCondition() || Festival();

    /// <summary>
    /// Both ends of the period count. The player's festival data is asked for only while the event
    /// runs.
    /// </summary>
    public static bool Festival() => Tables.Rows<TableCarnivalEvent>()
        .Any(static row => row.StartDay <= Now && Now <= row.EndDay && Player.GetCarnivalData(row.ID).HasRewardableMission());

    /// <summary>Something in the shop costs nothing but an advertisement, and is left.</summary>
    private static bool ShopCategory(eDefineShopType shopType)
    {
        foreach (var shop in Player.GetShopDataList(shopType) ?? [])
        {
            // The pattern fails on a null product or one without table data, so such entries are
            // skipped rather than throwing.
            if (shop.ProductList.Exists(static product =>
                product is { TableData.PurchaseMetaType: eDefineMetaType.Free or eDefineMetaType.AD, IsSoldOut: false })) return true;
        }
        return false;
    }

    /// <summary>A letter with an advertisement that the player hasn't read today.</summary>
    private static bool IsPending(TableMailSchedule row) =>
        row.IsOpen(Now) && !Player.ReadAdvMailList.Contains((Player.GenerateAdvMailID(), row.ADRewardGroupID)) && Player.IsAdRewardable(row.ADRewardGroupID);

    /// <summary>
    /// Adds up the steps of one purchase, cut off at the highest level. From level 20 of 100 it
    /// sums the costs for levels 20 to 29; from 95 only the five for 95 to 99. The line must have
    /// its table data.
    /// </summary>
    private static long CostOfNextLevels(InfluenceData line)
    {
        var (sum, row) = (0L, line.TableData!);
        for (var level = line.Level; level < Math.Min(line.Level + InfluenceStep, row.MaxLV); level++)
            sum += InfluenceData.CalculateCost(row.FirstReinforceCost, row.CostRate, level);
        return sum;
    }
}
