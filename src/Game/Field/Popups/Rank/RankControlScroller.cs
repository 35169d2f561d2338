using Common;
using Honeymoor.Game.Player;
using Shared.StaticData;
using Shared.StaticData.Infos;

namespace Honeymoor.Game.Field.Popups;

/// <summary>All ranks of the field side by side. The one in the middle is the chosen one.</summary>
public sealed class RankControlScroller : Scroller
{
    private static readonly CellTemplate Template = new(static () => RankControlCell.Create());

    /// <summary>An odd number, so that one stands in the middle.</summary>
    private const int ShownCells = 7;

    private RankControlPopup? _popup;
    private TableMap? _currentMapTable;
    private bool _isJumping;

    public RankControlScroller()
    {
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

    private float Step => GetCellViewSize(0) + ListView.Gap;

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

    /// <summary>Blank cells at both ends let the first and the last rank stand in the middle too.</summary>
    public override int GetNumberOfCells() => (int)MaxRankCount + ShownCells - 1;

    public override float GetCellViewSize(int index) => MathF.Max(1f, (ListView.ViewLength - ListView.Gap * (ShownCells - 1)) / ShownCells);

    public override ListCell GetCellView(int index)
    {
        var cell = (RankControlCell)ListView.TakeCell(Template);
        cell.SetData(this, index - ShownCells / 2);
        return cell;
    }

    protected override void OnStart()
    {
        base.OnStart();
        // The first choice was made before the list could show anything.
        ReloadData();
    }

    private void FollowScrolling()
    {
        if (!_isJumping && MaxRankCount > 0) OnSelectCell((long)(ListView.ScrollPosition / Step + 0.5), jumpToTarget: false);
    }
}
