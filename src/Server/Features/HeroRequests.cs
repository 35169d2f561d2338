/*
 * Answers requests about a player's heroes: listing them, raising level and grade, turning surplus
 * into rewards, resetting a level, and changing or buying costumes. AddTo ties each request type
 * to its handler. A handler looks the hero up through Find, reads costs and limits from the
 * world's tables, throws a Refusal when a rule isn't met, then stores a changed copy in
 * turn.Player.Heroes and answers. Costs are looked up by the hero's tier and present level or
 * grade, so the row must be read before the hero is changed.
 */
using Honeymoor.Server.Requests;
using Honeymoor.Server.Rules;
using Honeymoor.Server.State;

namespace Honeymoor.Server.Features;

/// <summary>Levels, grades and costumes of heroes.</summary>
internal static class HeroRequests
{
    public static void AddTo(RequestTable table)
    {
        table.Add<ReqHeroes>((turn, _) => turn.Send(Entrance.ListHeroes(turn.Player)));
        // Who fell on the field stands up again by himself.
        table.Add<ReqDie>((turn, request) => turn.Send(new AnsDie { TID = request.TID }));
        table.Add<ReqHeroLevelUp>(LevelUp);
        table.Add<ReqHeroUpgrade>(Upgrade);
        table.Add<ReqHeroRestoration>(Restore);
        table.Add<ReqHeroConversion>(Convert);
        table.Add<ReqEquipCostume>(Dress);
        table.Add<ReqBuyCostume>(BuyCostume);
    }

    private static void LevelUp(Turn turn, ReqHeroLevelUp request)
    {
        var hero = Find(turn, request.TID);
        // The row of the present level holds the price of leaving it, so it is read before Level
        // goes up.
        var row = LevelRow(turn, hero.ID, hero.Level);
        // No row at all and a row without a next level both mean that the hero can't go higher.
        if (row is not { NextLevel: > 0 }) throw new Refusal(eErrorCode.IlligalHeroTierMaxLevel);
        // The stack is checked before the purse is charged, so a hero short of it costs no
        // experience.
        if (hero.Stack < row.HeroCost) throw new Refusal(eErrorCode.IlligalHeroLevelUpExpCost);
        turn.Purse.Pay(eDefineGoods.HeroExp, row.HeroExpCost, eErrorCode.IlligalHeroLevelUpExpCost);
        // A hero at level 3 with a stack of 10 and a HeroCost of 4 becomes level 4 with a stack of
        // 6. The copy counts for nothing until Set stores it.
        hero = hero with { Level = hero.Level + 1, Stack = hero.Stack - row.HeroCost };
        turn.Player.Heroes.Set(hero);
        turn.Quests.Count(eDefineConditionType.LevelUpHero, hero.ID, 1, hero.Level);
        turn.Answer(new AnsHeroLevelUp { TID = hero.ID, Level = hero.Level });
    }

    private static void Upgrade(Turn turn, ReqHeroUpgrade request)
    {
        var answer = new AnsHeroUpgrade();
        var grades = turn.World.Group<HeroGradeDataGroup>();
        // An id named twice is raised by one grade only.
        foreach (var id in request.TIDs.Distinct())
        {
            var hero = Find(turn, id);
            var tier = turn.World.Tables.Get<TableCharacter>(id)?.Tier ?? 0;
            // A grade can be left only if it is below the tier's maximum and its row asks for a
            // stack above zero; a missing row or a HeroCost of 0 is refused like the highest
            // grade.
            if (hero.Grade >= grades.GetMaxGrade(tier) || grades.FindTable(tier, hero.Grade) is not { HeroCost: > 0 } row)
                throw new Refusal(eErrorCode.IlligalHeroMaxGrade);
            if (hero.Stack < row.HeroCost) throw new Refusal(eErrorCode.IlligalHeroUpgradeCost);
            hero = hero with { Grade = (short)(hero.Grade + 1), Stack = hero.Stack - row.HeroCost };
            turn.Player.Heroes.Set(hero);
            turn.Quests.Count(eDefineConditionType.PromoteHero, id, 1, hero.Grade);
            answer.Results.Add((id, hero.Grade));
            // Grade is the new one here, so this runs on the step that reaches the maximum and on
            // no earlier one.
            if (hero.Grade == grades.GetMaxGrade(tier)) Boasts.OfHero(turn, id, hero.Grade);
        }
        // Reached with no results only when the request named no heroes, since a hero who can't be
        // raised has thrown by now.
        if (answer.Results.Count == 0) throw new Refusal(eErrorCode.IlligalHeroUpgradeList);
        turn.Count(eDefineAccuCountDataType.HeroGradeUp, answer.Results.Count);
        turn.Answer(answer);
    }

    private static void Convert(Turn turn, ReqHeroConversion request)
    {
        var answer = new AnsHeroConversion();
        // ToList looks up all the heroes first, so one unknown id refuses the request before
        // anything is converted.
        foreach (var hero in request.TIDs.Distinct().Select(id => Find(turn, id)).ToList())
        {
            var row = turn.World.Tables.Get<TableCharacter>(hero.ID);
            var isGrown = hero.Grade >= turn.World.Group<HeroGradeDataGroup>().GetMaxGrade(row?.Tier ?? 0);
            // The stack is emptied only if Surplus.Convert reports success. Heroes below their
            // highest grade are passed over without a refusal.
            if (isGrown && Surplus.Convert(turn, answer.Reward, row?.ConversionPackage ?? 0, hero.Stack))
                turn.Player.Heroes.Set(hero with { Stack = 0 });
        }
        if (answer.Reward.Rewards.Count == 0) throw new Refusal(eErrorCode.IlligalHeroConversionList);
        turn.Answer(answer);
    }

    private static void Restore(Turn turn, ReqHeroRestoration request)
    {
        var hero = Find(turn, request.TID);
        // A hero at level 1 has nothing to reset, and without a row there is no price to charge.
        if (hero.Level <= 1 || LevelRow(turn, hero.ID, hero.Level) is not { } row) throw new Refusal(eErrorCode.IlligalHeroStatus);
        turn.Purse.Pay(row.LevelResetType, row.LevelResetValue, eErrorCode.IlligalGoodsPrice);
        // Worked out from the level before the reset; the same amount goes into the purse and into
        // the answer.
        var exp = turn.World.Group<HeroTierDataGroup>().GetSpentExp(row.Tier, hero.Level);
        turn.Purse.Add(eDefineGoods.HeroExp, exp);
        // Level alone goes back: grade and stack stay as they are, and the stack spent on levels
        // isn't returned.
        turn.Player.Heroes.Set(hero with { Level = 1 });
        turn.Answer(new AnsHeroRestoration { TID = hero.ID, AddExp = exp });
    }

    private static void Dress(Turn turn, ReqEquipCostume request)
    {
        if (turn.World.Tables.Get<TableCharacterCostume>(request.TID) is not { } costume) throw new Refusal(eErrorCode.IlligalCostumeTID);
        // The request names just the costume; the costume's own row tells which hero wears it.
        if (turn.Player.Heroes.Find(costume.CharacterID) is not { } hero) throw new Refusal(eErrorCode.IlligalCostumeTIDNotOwnHero);
        var isDefault = turn.World.Tables.Get<TableCharacter>(hero.ID)?.DefaultCostumeID == costume.ID;
        // The default costume may be worn without being among the player's costumes; others have
        // to be owned.
        if (!isDefault && turn.Player.Costumes.Find(costume.ID) is null) throw new Refusal(eErrorCode.IlligalCostumeTIDOwn);
        turn.Player.Heroes.Set(hero with { CostumeID = costume.ID });
        turn.Answer(new AnsEquipCostume { TID = costume.ID });
    }

    /// <summary>Buys the product that brings a costume.</summary>
    private static void BuyCostume(Turn turn, ReqBuyCostume request)
    {
        if (turn.World.Tables.Get<TableCharacterCostume>(request.TID) is not { } costume) throw new Refusal(eErrorCode.IlligalCostumeTID);
        if (turn.Player.Costumes.Find(costume.ID) is not null) throw new Refusal(eErrorCode.IlligalCostumeTIDOwn);
        // The costume isn't added here: BuyInShop handles the purchase of one piece of the product
        // linked to it.
        Shops.BuyInShop(turn, costume.ShopProductID, 1);
        turn.Answer(new AnsBuyCostume { TID = costume.ID });
    }

    private static Hero Find(Turn turn, long id) => turn.Player.Heroes.Find(id) ?? throw new Refusal(eErrorCode.IlligalHeroTID);

    /// <summary>
    /// Gives null when the tier has no row for this level, which callers must handle. A hero
    /// missing from the character table counts as tier 0.
    /// </summary>
    private static TableHeroTier? LevelRow(Turn turn, long heroID, long level) =>
        turn.World.Group<HeroTierDataGroup>().FindTable(turn.World.Tables.Get<TableCharacter>(heroID)?.Tier ?? 0, level);
}
