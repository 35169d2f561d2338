/*
 * Lists the albums of one type and keeps the list in step with heroes, pets and claimed rewards.
 * SetData stores the type that Load filters by, so it has to be stored before the reload. Wishes
 * to turn the page come in as events, and Turn answers by raising ShowCollectionInformation for
 * the neighbour in this same sorted list.
 */
namespace Honeymoor.Game.Features.Heroes.Collections;

/// <summary>The albums of one kind. It also knows which album comes after the one on view.</summary>
public sealed class CollectionBannerScroller : RowScroller<TableCollection, CollectionBannerCell>
{
    private eDefineCollectionType _collectionType = eDefineCollectionType.Collection_Hero;

    public CollectionBannerScroller() : base(static () => new CollectionBannerCell(GameEvents.ShowCollectionInformation.Raise))
    {
        CellSize = CollectionBannerCell.RowHeight;
    }

    public void SetData(eDefineCollectionType type)
    {
        _collectionType = type;
        ReloadData();
    }

    public override void UpdateEvent(EventData data)
    {
        base.UpdateEvent(data);
        switch (data.Type)
        {
            // Has to stand before the next case, which takes the same events without the guard. A
            // changed list is loaded and sorted anew; otherwise the visible cells are refreshed
            // where they are.
            case EventType.HeroUpdate or EventType.PetUpdate when GameEvents.HasListChanged(data):
                ReloadData(keepPosition: true);
                break;
            case EventType.HeroUpdate or EventType.PetUpdate or EventType.CollectionRewarded:
                RefreshActiveCellViews();
                break;
            case EventType.SelectNextCollectionInformation:
                Turn(GameEvents.SelectNextCollectionInformation.Read(data), 1);
                break;
            case EventType.SelectPrevCollectionInformation:
                Turn(GameEvents.SelectPrevCollectionInformation.Read(data), -1);
                break;
        }
    }

    protected override IEnumerable<TableCollection> Load() => TableManager.Instance.Rows<TableCollection>()
        .Where(row => row.DefineCollectionType == _collectionType)
        .OrderByDescending(static row => Album.IsClaimable(row.ID)).ThenBy(static row => row.Order);

    /// <summary>The list is a ring.</summary>
    private void Turn(long albumID, int step)
    {
        // An album that isn't in this list, such as one of the other type, gives -1 and the turn
        // is dropped.
        var index = DataList.Index().FirstOrDefault(entry => entry.Item.ID == albumID, (-1, null!)).Index;
        if (index < 0 || DataList.Count < 2) return;
        // Adding Count keeps the index from falling below zero: one back from 0 among 5 is (0 - 1
        // + 5) % 5 = 4.
        GameEvents.ShowCollectionInformation.Raise(DataList[(index + step + DataList.Count) % DataList.Count].ID);
    }
}
