namespace Shared.StaticData;

public sealed class AdRewardDataGroup : StaticDataGroup<TableADReward>
{
    private GroupedIndex<long, TableADReward> byGroup = GroupedIndex<long, TableADReward>.Empty;

    public override void PostProcess(StaticDataContext context)
    {
        base.PostProcess(context);
        byGroup = Rows.GroupRows(row => row.ADRewardGroupID, row => row.Order);
    }

    /// <summary>The steps of a reward group in order.</summary>
    public List<TableADReward>? FindData(long groupID) => byGroup.Find(groupID);

    public TableADReward? FindData(long groupID, int step) =>
        byGroup.Find(groupID).FirstWhere(step, static (row, wanted) => row.Order == wanted);
}
