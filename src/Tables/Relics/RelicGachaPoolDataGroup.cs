namespace Shared.StaticData;

public sealed class RelicGachaPoolDataGroup : StaticDataGroup<TableRelicGachaPool>
{
    private GroupedIndex<int, TableRelicGachaPool> _byLevel = GroupedIndex<int, TableRelicGachaPool>.Empty;

    public override void PostProcess(StaticDataContext context) => _byLevel = Rows.GroupRows(row => row.RelicGachaLevel);

    /// <summary>The pool of a summon level; an empty list when there is none.</summary>
    public List<TableRelicGachaPool> GetList(int level) => _byLevel.Find(level) ?? [];
}
