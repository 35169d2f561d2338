namespace Shared.StaticData;

public sealed class MapDataGroup : StaticDataGroup<TableMap>
{
    private GroupedIndex<long, TableMap> _byGroup = GroupedIndex<long, TableMap>.Empty;

    public override void PostProcess(StaticDataContext context)
    {
        base.PostProcess(context);
        _byGroup = Rows.GroupRows(row => row.GroupID, row => row.MaxRank);
    }

    /// <summary>The map that holds a rank.</summary>
    public TableMap? GetTableByRegionRank(long mapRank) =>
        Rows.FirstWhere(mapRank, static (row, rank) => row.StartRank <= rank && rank <= row.MaxRank);

    /// <summary>The maps of a map group, ascending by their last rank.</summary>
    public List<TableMap>? FindTableListByGroupID(long groupID) => _byGroup.Find(groupID);
}
