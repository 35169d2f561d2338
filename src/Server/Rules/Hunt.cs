/*
 * Decides what a beaten monster drops and grants it. DropsAt works out chance and amount of each
 * drop row for a rank; Fell rolls these, applies bonuses and hands what fell to Grant. Average
 * sums the same numbers without rolling and without bonuses, so a change in DropsAt moves both.
 */
using Honeymoor.Server.Requests;

namespace Honeymoor.Server.Rules;

/// <summary>What falls from the monsters of the field.</summary>
internal static class Hunt
{
    /// <summary>
    /// Drop rates count in ten-thousandths: 2500 is a chance of 0.25.
    /// </summary>
    private const double Always = 10000;

    /// <summary>Rolls every drop of the map that the player is on and grants what fell.</summary>
    public static RewardResultPacket Fell(Turn turn, TableCharacter monster)
    {
        var reward = new RewardResultPacket();
        var entity = turn.Player.Entity;
        foreach (var drop in DropsAt(turn.World, entity.Rank))
        {
            // The roll is at least 0 and below 1, so a chance of 1 never fails and a chance of 0
            // never succeeds.
            if (turn.World.Random.NextDouble() >= drop.Chance) continue;
            var bonus = BonusOf(drop.Row.ValueType);
            // The random fraction added before the cut to a whole number keeps the average right:
            // 2.3 becomes 3 in three of ten cases and otherwise 2.
            var amount = (long)(drop.Amount * (Traits.Factor(turn, bonus) + Buffs.Share(turn, bonus)) + turn.World.Random.NextDouble());
            Grant(turn, reward, drop.Row, amount, monster);
        }
        Festivals.Drop(turn, reward);
        return reward;
    }

    /// <summary>What so many kills at the best rank bring on average.</summary>
    public static long Average(Turn turn, eDefineDropType type, long kills) => (long)Math.Ceiling(
        kills * DropsAt(turn.World, Climb.HighestRank(turn)).Where(drop => drop.Row.ValueType == type).Sum(drop => drop.Chance * drop.Amount));

    private static IEnumerable<(TableRegionDrop Row, double Chance, double Amount)> DropsAt(World world, long rank)
    {
        // A rank without a map has no drops.
        if (world.Group<MapDataGroup>().GetTableByRegionRank(rank) is not { } map) yield break;
        // Growth counts from the map's first rank, where the exponent is 0 and both weights have
        // no effect yet.
        var ranks = rank - map.StartRank;
        foreach (var row in world.Rows<TableRegionDrop>())
        {
            if (row.RegionID != map.RegionDropID) continue;
            // With a base of 1000, a rate of 500, a weight of 1.1 and 2 ranks this is 1000 + 605 =
            // 1605, or 0.1605. The cap holds for the chance only, not for the quantity.
            var chance = Math.Min(row.DropRateMax, row.BasicDropRate + row.Rate * Math.Pow(row.RankUpDropWeight, ranks));
            yield return (row, chance / Always, row.DropQuantity * Math.Pow(row.RankUpQntWeight, ranks));
        }
    }

    private static void Grant(Turn turn, RewardResultPacket reward, TableRegionDrop drop, long amount, TableCharacter monster)
    {
        switch (drop.ValueType)
        {
            case eDefineDropType.Package:
                turn.Rewards.Grant(reward, drop.DropPackageLinkID, amount);
                break;
            case eDefineDropType.MonsterEssence:
                turn.Rewards.Grant(reward, monster.MonsterEssenceLink, amount);
                break;
            default:
                // Types that match no goods grant nothing.
                if (GoodsOf(drop.ValueType) is not eDefineGoods.None and var goods)
                    turn.Rewards.Grant(reward, eDefineMetaType.Goods, (long)goods, amount);
                break;
        }
    }

    private static eDefineMasteryType BonusOf(eDefineDropType type) => type switch
    {
        eDefineDropType.Gold => eDefineMasteryType.FieldDropGold,
        eDefineDropType.HeroExp => eDefineMasteryType.FieldDropHeroExp,
        eDefineDropType.Package => eDefineMasteryType.FieldDropPackage,
        eDefineDropType.MonsterEssence => eDefineMasteryType.FieldDropMonsterEssence,
        eDefineDropType.RelicPiece => eDefineMasteryType.FieldDropRelicPiece,
        _ => eDefineMasteryType.None,
    };

    private static eDefineGoods GoodsOf(eDefineDropType type) => type switch
    {
        eDefineDropType.Gold => eDefineGoods.Gold,
        eDefineDropType.HeroExp => eDefineGoods.HeroExp,
        eDefineDropType.BrevansExp => eDefineGoods.BrevansExp,
        eDefineDropType.RelicPiece => eDefineGoods.RelicPiece,
        _ => eDefineGoods.None,
    };
}
