/*
 * Does the small chores of a visit, from claiming rewards to shopping, cooking and pets.
 * RunErrands starts a round when its time has come and calls the chores in turn. Each chore checks
 * whether its content is open or something is due, lets time pass as a player would need it, sends
 * its requests through Ask, and reports whether it did something. Chores that repeat read the
 * player's goods again before each turn, so they end when goods or offers run out.
 */
using Shared.StaticData;

namespace Honeymoor.Play.Tests;

/// <summary>What a player looks after now and then: missions, pets, the cook, the wheel, the daily shop and gifts.</summary>
public sealed partial class Newcomer
{
    /// <summary>
    /// Modes use this interval for their own timer, too.
    /// </summary>
    private const float SecondsBetweenErrands = 120f;
    private const float SecondsPerShow = 8f;
    private const float SecondsPerSpin = 4f;

    private const long Wheel = 106;
    private const long Missions = 108;
    private const long Shop = 109;
    private const long Pets = 110;
    private const long Cook = 111;
    private const long Passes = 112;
    private const long Arena = 115;

    private const long PetBanner = 18003;

    /// <summary>The morning parcel, tickets at a discount and hours of hunting.</summary>
    private static readonly long[] GoodBuys = [16001, 16003, 16006];

    private static readonly eDefineQuestType[] MissionKinds =
        [eDefineQuestType.DailyMission, eDefineQuestType.WeeklyMission, eDefineQuestType.RepeatMission, eDefineQuestType.AchievementsMission];

    private float _nextErrands;
    private eDefineConditionType _followed;

    /// <summary>
    /// True if at least one chore did something.
    /// </summary>
    private bool RunErrands()
    {
        if (Now < _nextErrands) return false;
        // Set before the chores run, so the time they take counts towards the interval.
        _nextErrands = Now + SecondsBetweenErrands;
        // Bitwise, so that all of them are done.
        return ClaimMissions() | ClaimPasses() | ClaimFestival() | TakeLevelReward() | GoShopping() | SpinWheel() | CookDishes() | Eat() | LookAfterPets()
            | DigUpRelics() | BuyTrinkets() | ClaimAlbums() | LearnTraits() | RollDice() | DressHeroes() | UseSavings();
    }

    /// <summary>
    /// Gathers finished missions and bonus steps of all kinds first, and sends them in a single
    /// request.
    /// </summary>
    private bool ClaimMissions()
    {
        if (!IsOpen(Missions)) return false;
        var (due, bonuses) = (new List<long>(), new List<long>());
        foreach (var kind in MissionKinds)
        {
            var missions = QuestManager.Instance.FindQuestDataList(kind) ?? [];
            due.AddRange(missions.Where(static mission => mission.IsMissionCompleteEnabled()).Select(static mission => mission.QuestID));
            // Missions about to be claimed count as done already, so their bonus goes into the
            // same request. With three rewarded and two completed, done is 5: a bonus for 5 is
            // due, one for 7 isn't. A step without a table row compares as null and is left out.
            var done = missions.Count(static mission => mission.RewardCompleted || mission.IsMissionCompleteEnabled());
            bonuses.AddRange((QuestManager.Instance.FindMissionProgressList(kind) ?? [])
                .Where(step => !step.Received && TableManager.Instance.Get<TableMissionCompleteBonus>(step.TID)?.CompleteCount <= done)
                .Select(static step => step.TID));
        }
        if (due.Count + bonuses.Count == 0) return false;
        Pass(SecondsPerScreen);
        return Ask(() => Client.ReqRewardMissionAll(due, bonuses));
    }

    private bool ClaimPasses()
    {
        if (!IsOpen(Passes)) return false;
        var claims = 0;
        foreach (var pass in Player.PassDataList)
        {
            // The counts are refreshed first, because the step reached is read right after.
            pass.RefreshConditionCount();
            var reached = pass.ReachedStep;
            if (!pass.HasRewardUpTo(reached)) continue;
            Pass(SecondsPerScreen);
            // Without the unlocked pass, its second track is sent with the step it already has, so
            // only the first one moves on.
            if (Ask(() => Client.ReqPassReward(pass.TID, reached, pass.Unlocked ? reached : pass.Step2, pass.Unlocked))) claims++;
        }
        return claims > 0;
    }

    private bool ClaimFestival()
    {
        // The start belongs to the carnival, the end doesn't.
        var due = TableManager.Instance.Rows<TableCarnivalEvent>()
            .Where(static row => row.StartDay <= Player.CurrentServerTime && Player.CurrentServerTime < row.EndDay)
            .SelectMany(static row => Player.GetCarnivalData(row.ID).GetRewardableMissionList()).ToList();
        if (due.Count == 0) return false;
        Pass(SecondsPerScreen);
        return Ask(() => Client.ReqCarnivalMissionRewards(due));
    }

    private bool TakeLevelReward()
    {
        // Level 1 has no reward to fetch. With nothing claimed yet, level 1 fails against
        // Math.Max(1, 0) and level 2 is the first that passes.
        if (Player.GetGachaTypeData(eDefineGachaType.Gacha_Hero) is not { } line || line.Level <= Math.Max(1, line.CompleteRewardLevel)) return false;
        Pass(SecondsPerScreen);
        return Ask(() => Client.ReqGachaLevelReward(line.GachaType, line.Level));
    }

    /// <summary>
    /// The single bar has no short circuit, so each product is tried even after one was bought.
    /// </summary>
    private bool GoShopping() => GoodBuys.Aggregate(false, (bought, product) => bought | Buy(product));

    /// <summary>As many as there are and as the player can pay for.</summary>
    private bool Buy(long id)
    {
        if (!IsOpen(Shop)) return false;
        var product = TableManager.Instance.Get<TableShopProduct>(id)!;
        var bought = 0;
        // Stock and purse are checked anew before each piece. A refused purchase leaves the loop
        // before the count goes up.
        for (; IsAvailable() && CanPay(); bought++)
        {
            Pass(SecondsPerScreen);
            if (!Ask(() => Client.ReqBuyInShop(product.ShopID, id, product.PurchaseMetaType, product.PurchaseMetaID, product.PurchaseValue, 1))) break;
        }
        return bought > 0;

        // A product that isn't in the shop's list counts as unavailable, just like one that is
        // sold out.
        bool IsAvailable() => Player.GetShopData(product.ShopID)?.ProductList.Find(held => held.ProductID == id) is { IsSoldOut: false };

        bool CanPay() => product.PurchaseMetaType == eDefineMetaType.Free
            || Player.BrevansData.GetGoods((eDefineGoods)product.PurchaseMetaID) >= product.PurchaseValue;
    }

    /// <summary>A quick match: nobody watches.</summary>
    private bool FightNeighbour()
    {
        if (!IsOpen(Arena) || Player.BrevansData.GetGoods(eDefineGoods.ArenaTicket) < 1) return false;
        Pass(SecondsPerScreen);
        (Player.ArenaType, Player.QuickMatchPlaying) = (eDefineArenaType.Arena, true);
        // Cleared before the request, so that a replay found afterwards belongs to this fight. If
        // none arrives, neither victory nor defeat is counted.
        Player.ArenaReplayData = null;
        var isSent = Ask(static () => Client.ReqArenaEnter(eDefineArenaType.Arena, Player.ArenaFormationNum));
        if (Player.ArenaReplayData is { Win: true }) ArenaVictories++;
        else if (Player.ArenaReplayData is not null) ArenaDefeats++;
        // Tells whether the request went through, not whether the fight was won. VisitArena goes
        // on as long as this is true.
        return isSent;
    }

    private bool SpinWheel()
    {
        var constants = TableManager.Instance.Constants;
        var spins = 0;
        // The price is checked before each spin, so the wheel stops when less than one spin's cost
        // is left.
        for (; IsOpen(Wheel) && Player.BrevansData.GetGoods(constants.RouletteCostGoodsID) >= constants.RouletteCostCount; spins++)
        {
            Pass(SecondsPerSpin);
            if (!Ask(static () => Client.ReqPlayRoulette())) break;
        }
        return spins > 0;
    }

    /// <summary>A dish for each puppet show.</summary>
    private bool CookDishes()
    {
        var ladder = TableManager.Instance.Constants.ADRewardID_DailyCook;
        // Each row of the reward group is one dish. With three rows, steps 0, 1 and 2 are cooked
        // and step 3 ends the loop.
        var dishes = TableManager.Instance.Rows<TableADReward>().Count(step => step.ADRewardGroupID == ladder);
        var cooked = 0;
        for (; IsOpen(Cook) && Player.GetAdvData(ladder).Step < dishes; cooked++)
        {
            Pass(SecondsPerShow);
            if (!Ask(() => Client.ReqAdvReward(ladder))) break;
            // The quest for watching is advanced here, once for each show whose reward was
            // granted.
            QuestManager.Instance.UpdateQuest(eDefineConditionType.WatchAD, 0, 1);
        }
        return cooked > 0;
    }

    /// <summary>One dish after the other, so that each lasts.</summary>
    private bool Eat()
    {
        // Any global buff that still runs holds the next dish back.
        if (Player.GlobalBuffs.Count > 0 || FindItem(eDefineItemType.Cooking) is not { } dish) return false;
        Pass(SecondsPerScreen);
        return Ask(() => Client.ReqUseItem(dish, 1, 0));
    }

    /// <summary>The rarest pet comes along, and all grow.</summary>
    private bool LookAfterPets()
    {
        if (!IsOpen(Pets)) return false;
        while (FindPrice(PetBanner) is { PriceGoodsID: not eDefineGoods.Ruby } price) Draw(price);
        // Grades go up before the best pet is chosen, so the choice sees their outcome.
        var ready = Player.PetDictionary.Values.Where(static pet => pet.IsGradeUpEnabled()).Select(static pet => pet.TID).ToList();
        if (ready.Count > 0) Ask(() => Client.ReqPetUpgrade(ready));
        // Tiers are compared first and levels only between equals: a pet of tier 4 at level 1 goes
        // before one of tier 3 at level 50. Without any pet the result is null.
        var best = Player.PetDictionary.Values.Where(static pet => pet.Level > 0).MaxBy(static pet => (pet.Table!.Tier, pet.Level));
        if (best is null) return false;
        Pass(SecondsPerScreen);
        if (!best.IsEquipped) Ask(() => Client.ReqPetEquip(best.TID, true));
        // The pet with the cheapest next level is looked up again after each step, so the levels
        // spread over all pets instead of piling up on one.
        while (Player.PetDictionary.Values.Where(static pet => pet.IsLevelUpEnabled() && pet.Level < pet.MaxLevel)
            .MinBy(static pet => pet.LevelTable!.PetCostExp) is { } next && Ask(() => Client.ReqPetLevelUp(next.TID))) Pass(SecondsPerHeldStep);
        return true;
    }

    /// <summary>Boxes are opened, and of an invitation's heroes one comes who is new.</summary>
    private bool OpenGifts()
    {
        // One gift is opened in each call, and an invitation goes before a box.
        if (FindItem(eDefineItemType.SelectBox) is { } invitation)
        {
            var choices = TableManager.Instance.Group<SelectBoxDataGroup>()!.FindGroupData(TableManager.Instance.Get<TableItem>(invitation)!.LinkID)!;
            // Falls back to the first choice when the player has all the heroes on offer.
            var choice = choices.Find(static choice => Player.FindHeroData(choice.PackageID) is null) ?? choices[0];
            Pass(SecondsPerScreen + SecondsToRead);
            Ask(() => Client.ReqUseItem(invitation, 1, choice.Order));
            Tell("an invited hero");
            return true;
        }
        if (FindItem(eDefineItemType.Box) is not { } box) return false;
        Pass(SecondsPerScreen);
        return Ask(() => Client.ReqUseItem(box, 1, 0));
    }

    /// <summary>
    /// Gives the item's table ID from the first stack that isn't empty, or null if there is none.
    /// </summary>
    private static long? FindItem(eDefineItemType type) =>
        Player.Items?.Find(item => item.ItemTable.ItemType == type && item.StackCount > 0)?.ItemTable.ID;
}
