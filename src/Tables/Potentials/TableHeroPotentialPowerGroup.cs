/*
 * Turns the options' weights into probabilities over the whole table, then groups the options by
 * tier.
 */
namespace Shared.StaticData;

public sealed class TableHeroPotentialPowerGroup : StaticDataGroup<TableHeroPotentialPower>
{
    /// <summary>Each tier with its probability and its options, highest tier first.</summary>
    public List<(eDefineTier Tier, float Rate, List<TableHeroPotentialPower> Options)> TierGroup { get; private set; } = [];

    public override void PostProcess(StaticDataContext context)
    {
        base.PostProcess(context);
        var total = Rows.Sum(row => row.RateValue);
        // Weights 1 and 3 give 0.25 and 0.75; a zero total gives 0 instead of dividing by it.
        foreach (var row in Rows) row.Rate = total == 0 ? 0 : (float)row.RateValue / total;
        var byTier = Rows.GroupRows(row => (eDefineTier)row.Tier);
        // Sums the row rates set above, so it must follow that loop.
        TierGroup = [.. byTier.Keys.OrderDescending().Select(tier => (tier, byTier.Find(tier)!.Sum(row => row.Rate), byTier.Find(tier)!))];
    }
}
