/*
 * Turns packages into changes to the player of this turn, and notes in a reward packet what was
 * given. Read unpacks a package, Grant opens capsules and adds up the lines, and Give picks by
 * type how a thing is stored. What exceeds a maximum is cut off without an error, so whoever takes
 * a price has to call CheckRoom before granting. Experience may lead back into Grant, as levels
 * bring packages of their own.
 */
using Honeymoor.Server.Requests;
using Honeymoor.Server.State;

namespace Honeymoor.Server.Rules;

/// <summary>The one place that gives the player anything.</summary>
internal sealed class Rewards(Turn turn)
{
    private Player Player => turn.Player;

    /// <summary>Grants a package so many times and says what it held.</summary>
    public RewardResultPacket Grant(long packageID, long times = 1)
    {
        var result = new RewardResultPacket();
        Grant(result, packageID, times);
        return result;
    }

    /// <summary>Grants a package and adds what it held to a reward.</summary>
    public void Grant(RewardResultPacket result, long packageID, long times = 1)
    {
        // An overflow throws here; wrapped to a negative amount, it would be skipped without a
        // word.
        foreach (var (type, id, amount) in Read(packageID)) Grant(result, type, id, checked(amount * times));
    }

    /// <summary>Gifts are cut off at what the player can hold, but nobody pays for what is cut off.</summary>
    /// <exception cref="Refusal">The player has no room for all of a package.</exception>
    public void CheckRoom(long packageID, long times = 1)
    {
        foreach (var (type, id, amount) in Read(packageID)) CheckRoom(type, id, checked(amount * times));
    }

    /// <inheritdoc cref="CheckRoom(long, long)"/>
    public void CheckRoom(eDefineMetaType type, long id, long amount)
    {
        // What the player has no record of counts as 0 held. Kinds that aren't listed have room
        // without end.
        var room = type switch
        {
            eDefineMetaType.Goods => turn.Purse.RoomFor((eDefineGoods)id),
            eDefineMetaType.Item => MostOf(type, id) - (Player.Items.Find(id)?.Count ?? 0),
            eDefineMetaType.MonsterEssence => MostOf(type, id) - (Player.Essences.Find(id)?.Count ?? 0),
            _ => long.MaxValue,
        };
        if (amount > room) throw new Refusal(eErrorCode.OverItemCount);
    }

    /// <summary>What a package holds.</summary>
    public IEnumerable<(eDefineMetaType Type, long ID, long Amount)> Read(long packageID)
    {
        // An unknown package holds nothing, so granting it leaves the reward empty.
        if (turn.World.Tables.Get<TablePackage>(packageID) is not { } package) yield break;
        for (var slot = 0; slot < TablePackage.MaxMetaCount; slot++)
        {
            // An empty slot is passed over and doesn't end the search, so later slots still count.
            if (package.GetMetaType(slot) is not eDefineMetaType.None and var type)
                yield return (type, package.GetMetaID(slot), package.GetMetaValue(slot));
        }
    }

    /// <summary>Grants one thing and adds it to a reward, to a line that names it already if there is one.</summary>
    public void Grant(RewardResultPacket result, eDefineMetaType type, long id, long amount)
    {
        // Besides skipping empty gifts, this keeps the stacks below from starting at amount - 1
        // with less than 0.
        if (amount <= 0) return;
        (type, id, amount) = Open(type, id, amount);
        // Comes after Open, so that the purse and the reward both name the gold or experience and
        // not the capsule.
        var isNew = Give(type, id, amount);
        // A line that is added to keeps its IsNew: a pet that comes twice in one reward is still
        // shown as new, though the second Give returned false.
        if (result.Rewards.Find(line => line.Type == type && line.TID == id) is { } known) known.Amount += amount;
        else result.Rewards.Add(new RewardResultPacket.Reward { Type = type, TID = id, Amount = amount, IsNew = isNew });
    }

    /// <summary>How much of a capsule's goods so many kills at the best rank bring.</summary>
    public long CapsuleValue(eDefineGoods capsule) => capsule switch
    {
        eDefineGoods.GoldCapsule => Hunt.Average(turn, eDefineDropType.Gold, turn.World.Constants.GoldCapsuleMonsterValue),
        eDefineGoods.HeroExpCapsule => Hunt.Average(turn, eDefineDropType.HeroExp, turn.World.Constants.HeroExpCapsuleMonsterValue),
        _ => 0,
    };

    /// <summary>Capsules open at once, so that they are worth most.</summary>
    private (eDefineMetaType, long, long) Open(eDefineMetaType type, long id, long amount) => (type, (eDefineGoods)id) switch
    {
        (eDefineMetaType.Goods, eDefineGoods.GoldCapsule) =>
            (type, (long)eDefineGoods.Gold, checked(amount * CapsuleValue(eDefineGoods.GoldCapsule))),
        (eDefineMetaType.Goods, eDefineGoods.HeroExpCapsule) =>
            (type, (long)eDefineGoods.HeroExp, checked(amount * CapsuleValue(eDefineGoods.HeroExpCapsule))),
        _ => (type, id, amount),
    };

    /// <returns>Whether the player has it for the first time.</returns>
    private bool Give(eDefineMetaType type, long id, long amount)
    {
        switch (type)
        {
            // Has to stand before the general case for goods, or this experience would land in the
            // purse and raise no level.
            case eDefineMetaType.Goods when id == (long)eDefineGoods.BrevansExp:
                GiveExperience(amount);
                return false;
            case eDefineMetaType.Goods:
                turn.Purse.Add((eDefineGoods)id, amount);
                return false;
            case eDefineMetaType.Item:
                return Pile(Player.Items, id, amount, MostOf(type, id));
            case eDefineMetaType.MonsterEssence:
                return Pile(Player.Essences, id, amount, MostOf(type, id));
            case eDefineMetaType.Rune:
                return Pile(Player.Runes, id, amount, MostOf(type, id));
            case eDefineMetaType.Hero:
                return GiveHero(id, amount);
            case eDefineMetaType.CharacterCostume:
                return Mark(Player.Costumes, id);
            case eDefineMetaType.Pet:
                // The first one is the pet itself and only the others are stacked: 3 of a new pet
                // make a Stack of 2, and 3 more make it 5.
                var pet = Player.Pets.Find(id);
                Player.Pets.Set(pet is null ? new Pet(id, Stack: amount - 1) : pet with { Stack = pet.Stack + amount });
                if (pet is null) Boasts.OfPet(turn, id);
                return pet is null;
            case eDefineMetaType.Relic:
                return GiveRelic(Player.Relics, id, amount);
            case eDefineMetaType.AncientRelic:
                return GiveRelic(Player.AncientRelics, id, amount);
            case eDefineMetaType.Pass:
                // Only opens the paid row that Passes.Claim asks about; the steps claimed so far
                // stay as they are.
                Player.Passes.Set((Player.Passes.Find(id) ?? new Pass(id)) with { IsPaid = true });
                return true;
            case eDefineMetaType.ADRemove:
                GiveShowFreeTime(id, amount);
                return false;
            default:
                throw new InvalidOperationException($"Nobody can hold {type} {id}.");
        }
    }

    /// <summary>
    /// Null, from another type or an unknown row, means that there is no limit.
    /// </summary>
    private long MostOf(eDefineMetaType type, long id) => type switch
    {
        eDefineMetaType.Item => turn.World.Tables.Get<TableItem>(id)?.MaxStack,
        eDefineMetaType.MonsterEssence => turn.World.Tables.Get<TableMonsterEssence>(id)?.MaxStack,
        _ => null,
    } ?? long.MaxValue;

    private static bool Pile(Records<Pile> piles, long id, long amount, long most)
    {
        // With 95 held, 10 added and a limit of 99, 99 are kept. A pile that was used up but still
        // has its record isn't new.
        var held = piles.Find(id);
        piles.Set(new Pile(id, Math.Min((held?.Count ?? 0) + amount, most)));
        return held is null;
    }

    /// <summary>
    /// For things that one has or hasn't; having them twice changes nothing.
    /// </summary>
    private static bool Mark(Records<Mark> marks, long id)
    {
        var isNew = marks.Find(id) is null;
        marks.Set(new Mark(id));
        return isNew;
    }

    private static bool GiveRelic(Records<Relic> relics, long id, long amount)
    {
        // Counts like pets do: the first is the relic, the rest go on its Stack.
        var relic = relics.Find(id);
        relics.Set(relic is null ? new Relic(id, Stack: amount - 1) : relic with { Stack = relic.Stack + amount });
        return relic is null;
    }

    private bool GiveHero(long id, long amount)
    {
        var hero = Player.Heroes.Find(id);
        // Only a new hero puts this on; one that is held keeps the costume it wears.
        var costume = turn.World.Tables.Get<TableCharacter>(id)?.DefaultCostumeID ?? 0;
        Player.Heroes.Set(hero is null
            ? new Hero(id, Stack: amount - 1, CostumeID: costume)
            : hero with { Stack = hero.Stack + amount });
        if (hero is null) Boasts.OfHero(turn, id);
        return hero is null;
    }

    private void GiveShowFreeTime(long id, long amount)
    {
        var days = turn.World.Tables.Get<TableADRemove>(id)?.RemoveDate ?? 0;
        // Time that still runs is extended, not replaced: with 10 days left, 30 more end in 40
        // days. After it has run out, counting starts now.
        var start = Player.ShowFreeTimes.Find(id)?.EndTime is { } end && end > turn.Now ? end : turn.Now;
        Player.ShowFreeTimes.Set(new Lasting(id, start.AddDays(days * amount)));
    }

    private void GiveExperience(long amount)
    {
        var entity = Player.Entity;
        var level = entity.Level;
        var exp = entity.Exp + amount;
        var tables = turn.World.Tables;
        var reward = new RewardResultPacket();
        // Exp is a running total that no level uses up. At level 3 with a TotalEXP of 500, going
        // from 450 to 550 reaches level 4, and the loop goes on if 550 is enough for that row,
        // too. At the last level there is no next row, so only Exp grows.
        while (tables.Get<TableBrevansLevel>(level) is { } row && exp >= row.TotalEXP && tables.Get<TableBrevansLevel>(level + 1) is { } next)
        {
            level++;
            // These go into a packet of their own, which is sent with the level-up and not with
            // the reward that brought the experience.
            foreach (var package in next.CompleteReward) Grant(reward, package.PackageID);
        }
        // Starts from the entity as it is now, because the grants above may have changed other
        // parts of it that the earlier copy would undo.
        Player.Entity = Player.Entity with { Exp = exp, Level = level };
        // Several levels at once make a single message, from the level before to the last one
        // reached.
        if (level > entity.Level) turn.LevelUps.Add(new AnsBrevansLevelUp { BeforeLevel = entity.Level, Level = level, Reward = reward });
    }
}
