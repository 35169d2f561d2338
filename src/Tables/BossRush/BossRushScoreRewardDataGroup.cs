/*
 * Groups the world score rewards by GroupID, the value that a boss rush holds as ScoreRewardGID.
 * The lists are sorted by Order; NeedScore plays no part in it.
 */
namespace Shared.StaticData;

public sealed class BossRushScoreRewardDataGroup : StaticDataGroup<TableBossRushScoreReward>
{
    private GroupedIndex<long, TableBossRushScoreReward> _byGroup = GroupedIndex<long, TableBossRushScoreReward>.Empty;

    public override void PostProcess(StaticDataContext context)
    {
        _byGroup = Rows.GroupRows(row => row.GroupID, row => row.Order);
        base.PostProcess(context);
    }

    /// <summary>The world score rewards of a group in order.</summary>
    public List<TableBossRushScoreReward>? FindGroupData(long gid) => _byGroup.Find(gid);
}
