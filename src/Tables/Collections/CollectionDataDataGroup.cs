namespace Shared.StaticData;

public sealed class CollectionDataDataGroup : StaticDataGroup<TableCollectionData>
{
    private readonly Dictionary<long, List<long>> targets = [];
    private GroupedIndex<long, TableCollectionData> byCollection = GroupedIndex<long, TableCollectionData>.Empty;

    public override void PostProcess(StaticDataContext context)
    {
        base.PostProcess(context);
        byCollection = Rows.GroupRows(row => row.CollectionID);
        targets.Clear();
        foreach (var collection in byCollection.Keys)
            targets.Add(collection, [.. byCollection.Find(collection)!.Select(row => row.TargetID).Distinct()]);
    }

    /// <summary>The steps of a collection; an empty list when there are none.</summary>
    public List<TableCollectionData> GetDataList(long collectionID) => byCollection.Find(collectionID) ?? [];

    /// <summary>The heroes or pets of a collection, each once; an empty list when there are none.</summary>
    public List<long> GetTargetList(long collectionID) => targets.GetValueOrDefault(collectionID) ?? [];
}
