using Honeymoor.Importer.Design;
using Honeymoor.Importer.Output;

namespace Honeymoor.Importer.Themes;

/// <summary>
/// What the field gives: for each monster that falls, for time spent away and for the first clear of a rank. Only the game
/// server reads these tables.
/// <para>
/// Each row of a region's drops is rolled for every kill. At n ranks above the map's first, its chance is
/// <c>min(DropRateMax, BasicDropRate + Rate x RankUpDropWeight^n)</c> in ten-thousandths and its amount
/// <c>DropQuantity x RankUpQntWeight^n</c>, where a fraction is the chance of one more. A monster essence is the one that the
/// fallen monster's row names.
/// </para>
/// </summary>
public static class Hunting
{
    private const double KillsPerMinute = 20;
    private const double Always = 10000;

    /// <summary>Long enough for whole relic pieces and essences.</summary>
    private static readonly TimeSpan AwayInterval = TimeSpan.FromMinutes(20);

    /// <summary>While a party fights a boss it doesn't hunt, so his first fall also brings what so many monsters would have.</summary>
    private const int KillsPerFirstClear = 20;

    /// <summary>Ten-thousandths of a chance a kill.</summary>
    private const int EssenceRate = 1000;
    private const int RelicPieceRate = 200;

    public static void Import(DesignFolder design, GameContent content)
    {
        var ranks = design.Sheet("ranks").ToDictionary(rank => rank.Int("Rank"));
        var pace = new HuntPace(design);
        foreach (var area in design.Sheet("areas"))
        {
            var first = ranks[area.Int("StartRank")];
            var last = ranks[area.Int("MaxRank")];
            content.AddAll(
            [
                Growing(area.ID, 1, eDefineDropType.Gold, first, last, rank => PerKill(rank, "GoldPerKill")),
                Growing(area.ID, 2, eDefineDropType.HeroExp, first, last, rank => PerKill(rank, "HeroExpPerKill")),
                Growing(area.ID, 3, eDefineDropType.BrevansExp, first, last, rank => rank.Double("KeeperExpPerKill")),
                Rare(area.ID, 4, eDefineDropType.MonsterEssence, EssenceRate),
                Rare(area.ID, 5, eDefineDropType.RelicPiece, RelicPieceRate),
            ]);
            content.AddAll(ranks.Values.Where(rank => area.Int("StartRank") <= rank.Int("Rank") && rank.Int("Rank") <= area.Int("MaxRank"))
                .Select(rank => FirstClear(area, rank, PerKill, content)));
        }
        ImportAwayRewards(design, ranks, PerKill, content);

        double PerKill(SheetRow rank, string column) => rank.Double(column) * pace.At(rank.Int("Rank"));
    }

    private static TableRegionDrop Growing(long area, int number, eDefineDropType type, SheetRow first, SheetRow last, Func<SheetRow, double> perKill)
    {
        // The amount is a whole number, so the chance carries the rest of the first rank's average.
        var amount = perKill(first);
        var quantity = (long)Math.Ceiling(amount);
        var ranks = last.Int("Rank") - first.Int("Rank");
        var drop = Drop(area, number, type, (int)Math.Round(Always * amount / quantity));
        drop.DropQuantity = quantity;
        drop.RankUpQntWeight = Math.Round(Math.Pow(perKill(last) / amount, 1.0 / ranks), 5);
        return drop;
    }

    private static TableRegionDrop Rare(long area, int number, eDefineDropType type, int rate)
    {
        var drop = Drop(area, number, type, rate);
        drop.DropQuantity = 1;
        drop.RankUpQntWeight = 1;
        return drop;
    }

    private static TableRegionDrop Drop(long area, int number, eDefineDropType type, int rate) => new()
    {
        ID = area * 10 + number,
        RegionID = area,
        DropGroup = number,
        ValueType = type,
        Rate = rate,
        RankUpDropWeight = 1,
        DropRateMax = (int)Always,
    };

    private static TableRankReward FirstClear(SheetRow area, SheetRow rank, Func<SheetRow, string, double> perKill, GameContent content) => new()
    {
        ID = rank.Long("Rank"),
        MapID = area.ID,
        RankMin = rank.Int("Rank"),
        RankMax = rank.Int("Rank"),
        Reward = content.Packages.Of(FormattableString.Invariant(
            $"{rank["FirstClear"]}; gold {Kills(perKill(rank, "GoldPerKill"))}; hero-exp {Kills(perKill(rank, "HeroExpPerKill"))}")),
    };

    private static long Kills(double perKill) => (long)Math.Round(KillsPerFirstClear * perKill);

    /// <summary>
    /// Away rewards are hunting rewards at a share of the speed. A row holds what one interval gives at its rank; a part of an
    /// interval gives its share, each amount rounded down.
    /// </summary>
    private static void ImportAwayRewards(
        DesignFolder design, Dictionary<int, SheetRow> ranks, Func<SheetRow, string, double> perKill, GameContent content)
    {
        var kills = KillsPerMinute * design.Document("modes").Row("away").Double("Share") * AwayInterval.TotalMinutes;
        var monsters = design.Sheet("spawns")
            .Where(spawn => spawn.Enum<eDefineUnitType>("Unit") == eDefineUnitType.NormalMonster)
            .ToLookup(spawn => spawn.Int("RankMax"), spawn => spawn.Long("Monster"));
        foreach (var (rank, rewards) in ranks)
        {
            var present = monsters[monsters.Select(band => band.Key).Where(lastRank => lastRank >= rank).Min()].Distinct().ToList();
            content.Add(new TableAFKReward
            {
                ID = rank,
                StartRank = rank,
                MaxRank = rank,
                PackageID = content.Packages.Of(
                [
                    Goods(eDefineGoods.Gold, perKill(rewards, "GoldPerKill")),
                    Goods(eDefineGoods.HeroExp, perKill(rewards, "HeroExpPerKill")),
                    Goods(eDefineGoods.BrevansExp, rewards.Double("KeeperExpPerKill")),
                    Goods(eDefineGoods.RelicPiece, RelicPieceRate / Always),
                    .. present.Select(monster =>
                        new Reward(eDefineMetaType.MonsterEssence, Research.Essence(design, monster), Count(EssenceRate / Always / present.Count))),
                ]),
                Count = 1,
                IntervalMilliSec = (int)AwayInterval.TotalMilliseconds,
            });
        }
        Reward Goods(eDefineGoods goods, double perKill) => new(eDefineMetaType.Goods, (long)goods, Count(perKill));

        long Count(double perKill) => (long)Math.Round(perKill * kills);
    }
}
