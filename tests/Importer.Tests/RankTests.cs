/*
 * Loads the committed tables as the game does and holds the strength of bosses and the yield of
 * monsters against the design's lists. Each test supplies pairs of planned and actual values for
 * one rank and its map. AssertAtEveryRank walks through the ranks, finds the map and collects the
 * pairs that lie too far apart.
 */
using Common;
using Honeymoor.Importer.Design;
using Shared.StaticData;
using Shared.StaticData.Infos;

namespace Honeymoor.Importer.Tests;

/// <summary>The tables make the game as strong and as generous at each rank as the design's list of ranks says.</summary>
public sealed class RankTests
{
    /// <summary>The list is rounded to three digits.</summary>
    private const double Tolerance = 0.015;

    /// <summary>
    /// Static fields are set from top to bottom, so this one has to stand above those that are
    /// built from it.
    /// </summary>
    private static readonly DesignFolder Design = new(Path.Combine(RepositoryFolder.Path, "design"));
    private static readonly Sheet Ranks = Design.Sheet("ranks");
    /// <summary>
    /// This list lies beside the data folder and not in it, so it is read by its path.
    /// </summary>
    private static readonly Sheet Bosses = Sheet.Read(
        Design, "boss-strength.csv", File.ReadAllText(Path.Combine(RepositoryFolder.Path, "design", "boss-strength.csv")));
    private static readonly HuntPace Hunt = new(Design);
    private static readonly StaticDataContext Tables = Load();

    [Fact]
    public void Bosses_are_as_strong_as_planned() => AssertAtEveryRank((rank, map) =>
    {
        var bosses = Tables.Group<RegionRankDataGroup>()!.FindTable(map.ID, (short)eDefineUnitType.BossMonster, rank.Long("Rank"));
        // Only the first boss listed for the rank is measured.
        var boss = Tables.Get<TableCharacter>(bosses[0].MobID)!;
        var planned = Bosses.Find("Rank", rank["Rank"]);
        return
        [
            (planned.Double("Health"), AtRank(boss, rank, level => level.Health)),
            (planned.Double("Attack"), AtRank(boss, rank, level => level.Attack)),
        ];
    });

    /// <summary>
    /// Gold and hero experience are planned per kill and then scaled by the pace of the hunt at
    /// that rank; the keeper's experience is compared unscaled.
    /// </summary>
    [Fact]
    public void Monsters_give_as_much_as_planned() => AssertAtEveryRank((rank, map) =>
    [
        (rank.Double("GoldPerKill") * Hunt.At(rank.Int("Rank")), AverageDrop(map, rank, eDefineDropType.Gold)),
        (rank.Double("HeroExpPerKill") * Hunt.At(rank.Int("Rank")), AverageDrop(map, rank, eDefineDropType.HeroExp)),
        (rank.Double("KeeperExpPerKill"), AverageDrop(map, rank, eDefineDropType.BrevansExp)),
    ]);

    private static void AssertAtEveryRank(Func<SheetRow, TableMap, IEnumerable<(double Planned, double Actual)>> values)
    {
        // The deviation is relative: a planned 200 allows 197 to 203. All misses are gathered
        // first, so one failing run shows every rank that is off.
        var wrong =
            from rank in Ranks
            let map = Tables.Group<MapDataGroup>()!.GetTableByRegionRank(rank.Long("Rank"))
            from value in values(rank, map)
            where Math.Abs(value.Actual / value.Planned - 1) > Tolerance
            select $"rank {rank["Rank"]}: {value.Actual:0.##} in place of {value.Planned}";

        Assert.Empty(wrong);
    }

    /// <summary>
    /// The level table keeps the growth factor under level 0 and the starting value under level 1.
    /// A start of 100 with growth 1.1 gives 100 * 1.1^2 = 121 at rank 3.
    /// </summary>
    private static double AtRank(TableCharacter character, SheetRow rank, Func<TableLevel, float> stat)
    {
        var levels = Tables.Group<LevelDataGroup>()!;
        var growth = stat(levels.FindTable(character.LevelLink, 0)!);
        return stat(levels.FindTable(character.LevelLink, 1)!) * Math.Pow(growth, rank.Int("Rank") - 1);
    }

    /// <summary>
    /// The expected yield of one kill, with the rate counted in ten-thousandths. Rate 5000,
    /// quantity 10 and weight 1.1 give 0.5 * 10 * 1.21 = 6.05 two ranks above the map's first.
    /// Single throws unless the region has exactly one drop of that type.
    /// </summary>
    private static double AverageDrop(TableMap map, SheetRow rank, eDefineDropType type)
    {
        var drop = Tables.GetGroup<TableRegionDrop>()!.GetList().Single(drop => drop.RegionID == map.RegionDropID && drop.ValueType == type);
        return drop.Rate / 10000.0 * drop.DropQuantity * Math.Pow(drop.RankUpQntWeight, rank.Int("Rank") - map.StartRank);
    }

    private static StaticDataContext Load()
    {
        var context = new StaticDataContext();
        foreach (var file in Directory.GetFiles(Path.Combine(RepositoryFolder.Path, "content", "tables")))
            context.Load(Path.GetFileNameWithoutExtension(file), File.ReadAllText(file));
        // Runs once all tables are in, since it works on the loaded set as a whole.
        context.PostProcess();
        return context;
    }
}
