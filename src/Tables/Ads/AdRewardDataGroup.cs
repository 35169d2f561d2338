/*
 * Finds the steps of an ad reward group through an index that PostProcess builds, sorted by Order.
 */
namespace Shared.StaticData;

public sealed class AdRewardDataGroup : StaticDataGroup<TableADReward>
{
    private GroupedIndex<long, TableADReward> _byGroup = GroupedIndex<long, TableADReward>.Empty;

    public override void PostProcess(StaticDataContext context)
    {
        base.PostProcess(context);
        _byGroup = Rows.GroupRows(row => row.ADRewardGroupID, row => row.Order);
    }

    /// <summary>The steps of a reward group in order.</summary>
    public List<TableADReward>? FindData(long groupID) => _byGroup.Find(groupID);

    /// <summary>
    /// The step is compared with Order, not used as a list position; null when the group has no
    /// such step.
    /// </summary>
    public TableADReward? FindData(long groupID, int step) =>
        _byGroup.Find(groupID).FirstWhere(step, static (row, wanted) => row.Order == wanted);
}
