/*
 * Finds the arena rewards of one kind through an index that PostProcess builds.
 */
namespace Shared.StaticData;

public sealed class TableArenaRewardGroup : StaticDataGroup<TableArenaReward>
{
    private GroupedIndex<eDefineArenaRewardType, TableArenaReward> _byType = GroupedIndex<eDefineArenaRewardType, TableArenaReward>.Empty;

    public override void PostProcess(StaticDataContext context)
    {
        base.PostProcess(context);
        // Negating the tier turns the ascending sort around: tiers 1, 3 and 2 get keys -1, -3 and
        // -2 and come out as 3, 2, 1.
        _byType = Rows.GroupRows(row => row.ArenaRewardType, row => -(int)row.ArenaTier);
    }

    /// <summary>The rewards of a kind, highest tier first.</summary>
    public List<TableArenaReward>? GetTableByType(eDefineArenaRewardType type) => _byType.Find(type);
}
