/*
 * Changes what a single hero carries. Each handler finds the owned record, checks the request
 * against the tables, takes a price where there is one, stores a new record and answers.
 * Accessories are stored by hero and accessory type, potentials by hero, and a rune as an ID on
 * the hero itself. The hero's tier, read through TierOf, decides together with the grade which
 * accessories and how many potential lines are open.
 */
using Honeymoor.Server.Requests;
using Honeymoor.Server.State;

namespace Honeymoor.Server.Features;

/// <summary>What single heroes carry: accessories, potentials and runes.</summary>
internal static class GearRequests
{
    public static void AddTo(RequestTable table)
    {
        table.Add<ReqHeroAccessoryLevelUp>(LevelUpAccessory);
        table.Add<ReqHeroPotential>(RollPotentials);
        table.Add<ReqHeroPotentialLockStatus>(LockPotential);
        table.Add<ReqRuneEquip>(EquipRune);
    }

    /// <summary>Raises an accessory to the level of the row that is asked for.</summary>
    private static void LevelUpAccessory(Turn turn, ReqHeroAccessoryLevelUp request)
    {
        var hero = Find(turn, request.HeroTID);
        if (turn.World.Tables.Get<TableAccessory>(request.AccessoryTID) is not { } wanted)
            throw new Refusal(eErrorCode.IlligalHeroAccessoryTID);
        // Gives the hero grade from which this accessory type is open at the hero's tier; a
        // negative result is refused.
        var grade = turn.World.Group<AccessoryUnLockDataGroup>().FindData((eDefineTier)TierOf(turn, hero), wanted.AccessoryType);
        if (grade < 0 || hero.Grade < grade) throw new Refusal(eErrorCode.IlligalHeroAccessoryMaxCount);
        // An accessory that was never raised counts as level 0.
        var level = turn.Player.Accessories.Find(Accessory.KeyOf(hero.ID, wanted.AccessoryType))?.Level ?? 0;
        if (wanted.Level <= level) throw new Refusal(eErrorCode.IlligalHeroAccessoryLevel);
        foreach (var step in turn.World.Group<AccessoryDataGroup>().FindData(wanted.AccessoryType) ?? [])
        {
            // Several levels can be raised at once, each at its own price: from 2 to 5 pays for 3,
            // 4 and 5.
            if (step.Level > level && step.Level <= wanted.Level)
                turn.Purse.Pay(step.PriceGoodsType, step.PriceValue, eErrorCode.IlligalHeroAccessoryGoodsPrice);
        }
        turn.Player.Accessories.Set(new Accessory(hero.ID, wanted.AccessoryType, wanted.Level));
        turn.Answer(new AnsHeroAccessoryLevelUp { HeroTID = hero.ID, AccessoryTID = wanted.ID });
    }

    /// <summary>Rolls every open line that isn't fixed.</summary>
    private static void RollPotentials(Turn turn, ReqHeroPotential request)
    {
        var hero = Find(turn, request.TID);
        // Tier and grade set the number of lines; a missing row counts as no lines and is refused.
        var slots = turn.World.Group<HeroGradeDataGroup>().FindTable(TierOf(turn, hero), hero.Grade)?.PotentialPowerSlot ?? 0;
        if (slots == 0) throw new Refusal(eErrorCode.IlligalHeroPotentialSlotCount);
        var lines = turn.Player.Potentials.Find(hero.ID)?.Lines ?? [];
        var fixedCount = lines.Count(line => line.IsFixed);
        // At least one line must be left to roll. The price depends on how many are fixed, and the
        // last row with that number wins.
        if (fixedCount >= slots || turn.World.Rows<TableHeroPotentialPowerCost>().LastOrDefault(row => row.SlotFixValue == fixedCount) is not { } price)
            throw new Refusal(eErrorCode.IlligalHeroPotentialSlotLockStatus);
        turn.Purse.Pay(eDefineGoods.Dice, price.DiceCost, eErrorCode.IlligalHeroPotentialCost);
        var options = turn.World.Rows<TableHeroPotentialPower>();
        // Picks an option at random, weighted by its rate; if none comes back, the line holds
        // option 0.
        PotentialLine Roll() => new(Rules.Summons.PickByWeight(turn.World.Random, options, option => option.RateValue)?.ID ?? 0);
        // Builds one line per open slot. With three slots and two stored lines, the first of them
        // fixed, slot 0 is kept and slots 1 and 2 are rolled.
        var potential = new Potential(hero.ID, [.. Enumerable.Range(0, slots)
            .Select(slot => slot < lines.Count && lines[slot].IsFixed ? lines[slot] : Roll())]);
        turn.Player.Potentials.Set(potential);
        turn.Count(eDefineAccuCountDataType.HeroPotentialPower, 1);
        turn.Answer(new NtfUpdateHeroPotential { TID = hero.ID, Potentials = [.. potential.Lines.Select(line => (line.Option, line.IsFixed))] });
    }

    private static void LockPotential(Turn turn, ReqHeroPotentialLockStatus request)
    {
        // Only lines that were rolled before can be fixed, so a hero without potentials is
        // refused.
        if (turn.Player.Potentials.Find(request.HeroTID) is not { } potential || request.SlotIndex < 0 || request.SlotIndex >= potential.Lines.Count)
            throw new Refusal(eErrorCode.IlligalHeroPotentialSlotLockStatus);
        // Works on a copy, so the stored lines stay as they are until Set replaces them.
        var lines = potential.Lines.ToList();
        lines[request.SlotIndex] = lines[request.SlotIndex] with { IsFixed = request.Fix };
        turn.Player.Potentials.Set(new Potential(potential.ID, lines));
        turn.Send(new AnsHeroPotentialLockStatus { HeroTID = request.HeroTID, SlotIndex = request.SlotIndex, Fix = request.Fix });
    }

    /// <summary>A rune can be carried by as many heroes as there are copies of it; 0 takes it off.</summary>
    private static void EquipRune(Turn turn, ReqRuneEquip request)
    {
        var hero = Find(turn, request.HeroTID);
        if (request.TID != 0)
        {
            // The hero itself is left out, so putting on the rune it already carries doesn't use
            // up a second copy.
            var carried = turn.Player.Heroes.All.Count(other => other.RuneID == request.TID && other.ID != hero.ID);
            if (turn.Player.Runes.Find(request.TID) is not { } rune) throw new Refusal(eErrorCode.IlligalRuneTID);
            // With two copies, a rune carried by one other hero is still free, and one carried by
            // two is not.
            if (rune.Count <= carried) throw new Refusal(eErrorCode.IlligalRuneOwnStack);
        }
        turn.Player.Heroes.Set(hero with { RuneID = request.TID });
        turn.Answer(new AnsRuneEquip { TID = request.TID, HeroTID = hero.ID });
    }

    private static Hero Find(Turn turn, long id) => turn.Player.Heroes.Find(id) ?? throw new Refusal(eErrorCode.IlligalHeroTID);

    /// <summary>
    /// A hero without a row in the character table has tier 0.
    /// </summary>
    private static int TierOf(Turn turn, Hero hero) => turn.World.Tables.Get<TableCharacter>(hero.ID)?.Tier ?? 0;
}
