namespace Shared.StaticData;

public sealed class RelicGachaPoolDataGroup : StaticDataGroup<TableRelicGachaPool>
{
    private GroupedIndex<int, TableRelicGachaPool> byLevel = GroupedIndex<int, TableRelicGachaPool>.Empty;

    public override void PostProcess(StaticDataContext context) => byLevel = Rows.GroupRows(row => row.RelicGachaLevel);

    /// <summary>The pool of a summon level; an empty list when there is none.</summary>
    public List<TableRelicGachaPool> GetList(int level) => byLevel.Find(level) ?? [];
}
