namespace Shared.StaticData;

public sealed class CollectionImageDataGroup : StaticDataGroup<TableCollectionImage>
{
    private GroupedIndex<long, TableCollectionImage> _byCollection = GroupedIndex<long, TableCollectionImage>.Empty;

    public override void PostProcess(StaticDataContext context)
    {
        base.PostProcess(context);
        _byCollection = Rows.GroupRows(row => row.CollectionID, row => row.Order);
    }

    /// <summary>A banner's portraits in drawing order; an empty list when there are none.</summary>
    public List<TableCollectionImage> GetImageList(long collectionID) => _byCollection.Find(collectionID) ?? [];
}
