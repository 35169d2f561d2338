namespace Shared.StaticData.Rules;

/// <summary>Chances that players see add up, and whatever can be drawn has something in it.</summary>
public sealed class ChanceRule : IContentRule
{
    private const int Whole = 1_000_000;

    public IEnumerable<ContentFault> Check(ContentScope content) => [.. Sums(content), .. EmptyPools(content), .. RepeatedRewards(content)];

    private static IEnumerable<ContentFault> Sums(ContentScope content) =>
        from level in content.Rows<TableGachaTierRate>().GroupBy(row => (row.TierRateKey, row.GachaLevel))
        let sum = level.Sum(row => row.RateValue)
        where sum != Whole
        select ContentFault.In(level.First(), nameof(TableGachaTierRate.RateValue), $"the chances of the level add up to {sum}, not {Whole}");

    private static IEnumerable<ContentFault> EmptyPools(ContentScope content)
    {
        var pools = content.Tables.Group<GachaTierRateGroupDataGroup>();
        return from banner in content.Rows<TableGacha>()
               from rate in content.Rows<TableGachaTierRate>()
               where rate.TierRateKey == banner.TierRateKey && rate.RateValue > 0
               where (pools?.FindList(banner.ID, rate.GachaLevel, rate.DefineTier)?.Sum(row => (long)row.RateValue) ?? 0) <= 0
               select ContentFault.In(banner, nameof(banner.TierRateKey), $"nothing to draw at level {rate.GachaLevel} in {rate.DefineTier}");
    }

    /// <summary>A costume's draws never bring anything twice, so a second chance of the same would be none. Only the costume waits in each of them.</summary>
    private static IEnumerable<ContentFault> RepeatedRewards(ContentScope content) =>
        from entries in content.Rows<TableGachaCostumeReward>().Where(static entry => !entry.LegendCostume).GroupBy(static entry => (entry.GachaCostumeID, entry.PackageID))
        from repeated in entries.Skip(1)
        select ContentFault.In(repeated, nameof(repeated.PackageID), "another draw of the costume brings the same");
}
