using Common;
using Honeymoor.Game.Player;
using Shared.StaticData;
using Shared.StaticData.Infos;

namespace Honeymoor.Game.Field.Popups;

/// <summary>All ranks of the field side by side. The one in the middle is the chosen one.</summary>
public sealed class RankControlScroller : Scroller
{
    private static readonly CellTemplate Template = new(static () => RankControlCell.Create());

    private RankControlPopup? _popup;
    private TableMap? _currentMapTable;
    private bool _isJumping;

    public RankControlScroller()
    {
        CellSize = 124f;
        ListView.IsHorizontal = true;
        ListView.ShowsBar = false;
        ListView.Snaps = true;
        ListView.Gap = 8f;
        ListView.Height = 150f;
        ListView.Scrolled += FollowScrolling;
    }

    /// <summary>The chosen rank less one.</summary>
    public long CurrentRankIndex { get; private set; } = -1;

    public long MaxRankCount { get; private set; }

    private static MapDataGroup? Maps => TableManager.Instance.Context.Group<MapDataGroup>();

    private float Step => CellSize + ListView.Gap;

    /// <summary>Goes to a map: to the player's own rank, or to the rank of that map that is nearest to it.</summary>
    public void SetData(RankControlPopup popup, long mapID)
    {
        (_popup, _currentMapTable) = (popup, TableManager.Instance.Get<TableMap>(mapID));
        ReloadData();
    }

    public override void ReloadData(bool keepPosition)
    {
        if (!Object.IsActive || _currentMapTable is null) return;
        MaxRankCount = TableManager.Instance.GetGroup<TableMap>()!.GetList().Where(static map => map.MapType == eDefineMapType.Field).Max(static map => map.MaxRank);
        ListView.LayOutNow();
        // Half a view of room before the first rank and after the last, so that each can stand in the middle.
        ListView.Padding = new Edges(MathF.Max(0f, (ListView.Bounds.Width - CellSize) / 2f), 0f);
        base.ReloadData(keepPosition);
        CurrentRankIndex = -1;
        OnSelectCell(Math.Clamp(DataManager.Instance.MapRank, _currentMapTable.StartRank, _currentMapTable.MaxRank) - 1, jumpToTarget: true);
    }

    public void OnSelectCell(long rankIndex, bool jumpToTarget)
    {
        rankIndex = Math.Clamp(rankIndex, 0, Math.Max(0, MaxRankCount - 1));
        if (rankIndex != CurrentRankIndex)
        {
            CurrentRankIndex = rankIndex;
            _currentMapTable = Maps?.GetTableByRegionRank(rankIndex + 1) ?? _currentMapTable;
            _popup?.UpdateSelectMapRank(rankIndex + 1);
        }
        if (jumpToTarget)
        {
            _isJumping = true;
            ListView.ScrollPosition = rankIndex * (double)Step;
            _isJumping = false;
        }
        RefreshActiveCellViews();
    }

    public override int GetNumberOfCells() => (int)MaxRankCount;

    public override ListCell GetCellView(int index)
    {
        var cell = (RankControlCell)ListView.TakeCell(Template);
        cell.SetData(this, index);
        return cell;
    }

    private void FollowScrolling()
    {
        if (!_isJumping && MaxRankCount > 0) OnSelectCell((long)(ListView.ScrollPosition / Step + 0.5), jumpToTarget: false);
    }
}
