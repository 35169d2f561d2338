/*
 * Groups the boss rows by GroupID when PostProcess runs, so that the MonsterGID of a boss rush
 * leads to its bosses; until then the index is empty.
 */
namespace Shared.StaticData;

public sealed class BossRushMonsterDataGroup : StaticDataGroup<TableBossRushMonster>
{
    private GroupedIndex<long, TableBossRushMonster> _byGroup = GroupedIndex<long, TableBossRushMonster>.Empty;

    public override void PostProcess(StaticDataContext context)
    {
        _byGroup = Rows.GroupRows(row => row.GroupID, row => row.Phase);
        base.PostProcess(context);
    }

    /// <summary>The bosses of a group, ascending by phase.</summary>
    public List<TableBossRushMonster>? FindGroupData(long gid) => _byGroup.Find(gid);
}
