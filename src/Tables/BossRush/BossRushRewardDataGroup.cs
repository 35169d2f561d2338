/*
 * Serves the phase rewards that a boss rush names by its RewardGID, from an index that PostProcess
 * builds out of the rows and replaces whole on each run.
 */
namespace Shared.StaticData;

public sealed class BossRushRewardDataGroup : StaticDataGroup<TableBossRushReward>
{
    private GroupedIndex<long, TableBossRushReward> _byGroup = GroupedIndex<long, TableBossRushReward>.Empty;

    public override void PostProcess(StaticDataContext context)
    {
        _byGroup = Rows.GroupRows(row => row.GroupID, row => row.Phase);
        base.PostProcess(context);
    }

    /// <summary>The phase rewards of a group, ascending by phase.</summary>
    public List<TableBossRushReward>? FindGroupData(long gid) => _byGroup.Find(gid);
}
