/*
 * Sorts the influence rows by Order into a separate list when PostProcess runs; rows of equal
 * Order keep their sequence.
 */
namespace Shared.StaticData;

public sealed class InfluenceDataGroup : StaticDataGroup<TableInfluence>
{
    /// <summary>The panels in display order.</summary>
    public List<TableInfluence> SortedList { get; private set; } = [];

    public override void PostProcess(StaticDataContext context)
    {
        base.PostProcess(context);
        SortedList = [.. Rows.OrderBy(row => row.Order)];
    }
}
