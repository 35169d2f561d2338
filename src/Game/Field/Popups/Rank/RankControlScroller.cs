using Shared.StaticData;

namespace Honeymoor.Game.Field.Popups;

/// <summary>All ranks of the field side by side. An entry's rank is its index and one more.</summary>
public sealed class RankControlScroller() : CenterScroller(shownCells: 7, height: 150f)
{
    private static readonly CellTemplate Template = new(static () => RankControlCell.Create());

    private RankControlPopup? _popup;
    private TableMap? _currentMapTable;
    private int _maxRankCount;

    public override int EntryCount => _maxRankCount;

    private static MapDataGroup? Maps => TableManager.Instance.Context.Group<MapDataGroup>();

    /// <summary>Goes to a map: to the player's own rank, or to the rank of that map that is nearest to it.</summary>
    public void SetData(RankControlPopup popup, long mapID)
    {
        (_popup, _currentMapTable) = (popup, TableManager.Instance.Get<TableMap>(mapID));
        ReloadData();
    }

    public override void ReloadData(bool keepPosition)
    {
        if (!Object.IsActive || _currentMapTable is null) return;
        _maxRankCount = (int)TableManager.Instance.GetGroup<TableMap>()!.GetList().Where(static map => map.MapType == eDefineMapType.Field)
            .Max(static map => map.MaxRank);
        ReloadAt((int)Math.Clamp(DataManager.Instance.MapRank, _currentMapTable.StartRank, _currentMapTable.MaxRank) - 1);
    }

    protected override ListCell GetEntryCell(int entry)
    {
        var cell = (RankControlCell)ListView.TakeCell(Template);
        cell.SetData(this, entry);
        return cell;
    }

    protected override void OnChosen()
    {
        _currentMapTable = Maps?.GetTableByRegionRank(Chosen + 1) ?? _currentMapTable;
        _popup?.UpdateSelectMapRank(Chosen + 1);
    }
}
