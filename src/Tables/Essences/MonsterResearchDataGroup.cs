/*
 * Groups the monster research rows by map group in PostProcess. The lookup of one group's research
 * and the list of groups both read that index, so both depend on PostProcess having run.
 */
namespace Shared.StaticData;

public sealed class MonsterResearchDataGroup : StaticDataGroup<TableMonsterResearch>
{
    private GroupedIndex<long, TableMonsterResearch> _byMapGroup = GroupedIndex<long, TableMonsterResearch>.Empty;

    public override void PostProcess(StaticDataContext context) => _byMapGroup = Rows.GroupRows(row => row.MapGroupID);

    public List<TableMonsterResearch>? FindTable(long mapGroupID) => _byMapGroup.Find(mapGroupID);

    /// <summary>The map groups that have research.</summary>
    public IReadOnlyList<long> GetMapList() => _byMapGroup.Keys;
}
