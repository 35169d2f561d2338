/*
 * Finds the reward row of a map group by searching the rows directly, with no index to build
 * first.
 */
namespace Shared.StaticData;

public sealed class MonsterResearchRewardDataGroup : StaticDataGroup<TableMonsterResearchReward>
{
    public TableMonsterResearchReward? FindTable(long groupID) =>
        Rows.FirstWhere(groupID, static (row, wanted) => row.MapGroupID == wanted);
}
