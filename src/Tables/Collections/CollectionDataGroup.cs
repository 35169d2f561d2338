namespace Shared.StaticData;

public sealed class CollectionDataGroup : StaticDataGroup<TableCollection>
{
    private GroupedIndex<eDefineCollectionType, TableCollection> _byType = GroupedIndex<eDefineCollectionType, TableCollection>.Empty;

    public override void PostProcess(StaticDataContext context)
    {
        base.PostProcess(context);
        _byType = Rows.GroupRows(row => row.DefineCollectionType, row => row.Order);
    }

    /// <summary>The collections of a kind in display order; null when there are none.</summary>
    public List<TableCollection>? GetDataList(eDefineCollectionType collectionType) => _byType.Find(collectionType);
}
