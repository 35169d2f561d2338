namespace Shared.StaticData;

public sealed class MonsterResearchDataGroup : StaticDataGroup<TableMonsterResearch>
{
    private GroupedIndex<long, TableMonsterResearch> byMapGroup = GroupedIndex<long, TableMonsterResearch>.Empty;

    public override void PostProcess(StaticDataContext context) => byMapGroup = Rows.GroupRows(row => row.MapGroupID);

    public List<TableMonsterResearch>? FindTable(long mapGroupID) => byMapGroup.Find(mapGroupID);

    /// <summary>The map groups that have research.</summary>
    public IReadOnlyList<long> GetMapList() => byMapGroup.Keys;
}
