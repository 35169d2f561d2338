namespace Shared.StaticData;

public sealed class CollectionDataDataGroup : StaticDataGroup<TableCollectionData>
{
    private readonly Dictionary<long, List<long>> _targets = [];
    private GroupedIndex<long, TableCollectionData> _byCollection = GroupedIndex<long, TableCollectionData>.Empty;

    public override void PostProcess(StaticDataContext context)
    {
        base.PostProcess(context);
        _byCollection = Rows.GroupRows(row => row.CollectionID);
        _targets.Clear();
        foreach (var collection in _byCollection.Keys)
            _targets.Add(collection, [.. _byCollection.Find(collection)!.Select(row => row.TargetID).Distinct()]);
    }

    /// <summary>The steps of a collection; an empty list when there are none.</summary>
    public List<TableCollectionData> GetDataList(long collectionID) => _byCollection.Find(collectionID) ?? [];

    /// <summary>The heroes or pets of a collection, each once; an empty list when there are none.</summary>
    public List<long> GetTargetList(long collectionID) => _targets.GetValueOrDefault(collectionID) ?? [];
}
