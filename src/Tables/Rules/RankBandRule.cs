/*
 * Checks the rank bands of several tables and joins all faults into one list. Gaps tests that
 * field maps, away rewards and chaos ruins levels each follow on from one another, while Unordered
 * tests that the limits within a region group rise with the row id. The field maps also set the
 * last rank, which the away rewards must reach, and each of them needs a boss at or above its
 * highest rank.
 */
namespace Shared.StaticData.Rules;

/// <summary>Bands of ranks run from 1 without gaps (damage levels of the chaos ruins from 0), and every field rank has its monsters and its boss.</summary>
public sealed class RankBandRule : IContentRule
{
    public IEnumerable<ContentFault> Check(ContentScope content)
    {
        // Sorted by first rank because Gaps compares each band only with the end of the one before
        // it.
        var fieldMaps = content.Rows<TableMap>().Where(map => map is { MapType: eDefineMapType.Field, MaxRank: > 0 }).OrderBy(map => map.StartRank).ToArray();
        // Without field maps this is 0 instead of an exception from Max.
        var lastRank = fieldMaps.Select(map => map.MaxRank).DefaultIfEmpty().Max();
        // Several rewards may share a band.
        var awayBands = content.Rows<TableAFKReward>().DistinctBy(row => (row.StartRank, row.MaxRank)).OrderBy(row => row.StartRank).ToArray();
        return
        [
            .. Gaps(fieldMaps, nameof(TableMap.StartRank), map => (map.StartRank, map.MaxRank)),
            .. Gaps(awayBands, nameof(TableAFKReward.StartRank), row => (row.StartRank, row.MaxRank)),
            .. Gaps(content.Rows<TableChaosRuinsLevel>(), nameof(TableChaosRuinsLevel.MinLevel), row => (row.MinLevel, row.MaxLevel), first: 0),
            .. Unordered(content),
            .. fieldMaps.SelectMany(map => WithoutBoss(content, map)),
            .. awayBands.TakeLast(1).Where(row => row.MaxRank < lastRank)
                .Select(row => ContentFault.In(row, nameof(row.MaxRank), $"the away reward ends before the last rank, {lastRank}")),
        ];
    }

    /// <summary>
    /// Expects the bands in ascending order. With bands 1 to 10 and 12 to 20, the second is
    /// reported because it must begin at 11.
    /// </summary>
    private static IEnumerable<ContentFault> Gaps<T>(IEnumerable<T> bands, string field, Func<T, (long First, long Last)> band, long first = 1)
        where T : StaticInfoBase
    {
        var next = first;
        foreach (var row in bands)
        {
            var (start, last) = band(row);
            if (start != next || last < start) yield return ContentFault.In(row, field, $"the band {start} to {last} must begin at {next}");
            // Continues from the row's own end even after a fault, so one gap is reported once and
            // not again for every later band.
            next = last + 1;
        }
    }

    // The field takes the first band by id that reaches the rank.
    private static IEnumerable<ContentFault> Unordered(ContentScope content) =>
        from @group in content.Rows<TableRegionRank>().GroupBy(row => (row.GroupID, row.MapID))
        let bands = @group.OrderBy(row => row.ID).ToArray()
        from pair in bands.Zip(bands.Skip(1))
        where pair.Second.RankMax <= pair.First.RankMax
        select ContentFault.In(pair.Second, nameof(TableRegionRank.RankMax), $"must be above that of row {pair.First.ID} before it");

    private static IEnumerable<ContentFault> WithoutBoss(ContentScope content, TableMap map)
    {
        // The highest rank limit among the map's boss rows, or 0 when it has none, which is always
        // reported since the maps passed in have a MaxRank above 0.
        var bosses = content.Rows<TableRegionRank>()
            .Where(row => row.MapID == map.ID && row.UnitType == (short)eDefineUnitType.BossMonster)
            .Select(row => row.RankMax).DefaultIfEmpty().Max();
        if (bosses < map.MaxRank) yield return ContentFault.In(map, nameof(map.MaxRank), $"no boss above rank {bosses}");
    }
}
