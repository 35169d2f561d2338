using Honeymoor.Engine.Motion;

namespace Honeymoor.Game.Features.Heroes.Traits;

/// <summary>All chains side by side, from the ground up; two empty rows of sky lie above the highest step.</summary>
public sealed class TraitMasteryScroller : Scroller
{
    public const float RowHeight = 238f;
    private const int SkyRows = 2;
    private const float GlideSeconds = 0.2f;

    private readonly CellTemplate _template;
    private int _maxOrder;

    public TraitMasteryScroller()
    {
        CellSize = RowHeight;
        (ListView.Gap, ListView.ShowsBar) = (0f, false);
        _template = new CellTemplate(() => TraitMasteryCell.Create(tID => StepClicked?.Invoke(tID)));
    }

    public event Action<long>? StepClicked;

    public bool IsReady => ListView.Count > 0 && ListView.ViewLength > 0f;

    private int RowsInView => Math.Max(1, (int)(ListView.ViewLength / RowHeight));

    /// <summary>Where a chain stands across the garden; the level signs have the left edge.</summary>
    public static Anchor PlaceOf(int column, int count) =>
        Anchor.At((220f + 660f * column / Math.Max(1, count - 1)) / 1080f, 0.5f);

    public int OrderAt(int row) => _maxOrder + SkyRows - row;

    public override int GetNumberOfCells() => Math.Max(0, _maxOrder + SkyRows);

    public override ListCell GetCellView(int index)
    {
        var cell = (TraitMasteryCell)ListView.TakeCell(_template);
        cell.SetData(OrderAt(index));
        return cell;
    }

    public override void ReloadData(bool keepPosition)
    {
        _maxOrder = TraitSteps.Chains is { } chains ? chains.GetGroupList().Select(chain => chains.GetGroupData(chain)![^1].Order).DefaultIfEmpty().Max() : 0;
        base.ReloadData(keepPosition);
    }

    /// <summary>Brings the next step of a chain into the lower half of the view, above what has grown so far.</summary>
    public void OnJumpToGroup(int group, bool jumpImmediate) =>
        ListView.JumpTo(RowOf(TraitSteps.Front(group)), 0.5f, 0.55f, jumpImmediate ? 0f : GlideSeconds, Ease.Linear);

    /// <summary>A step near the upper edge comes down to the middle, where there is room to tell of it.</summary>
    public bool BringIntoView(int order)
    {
        var row = RowOf(order);
        if (row - ListView.FirstVisible > SkyRows) return false;
        ListView.JumpTo(row - RowsInView / 2, 0f, 0f, GlideSeconds, Ease.Linear);
        return true;
    }

    /// <summary>The flower of a step while it is in view.</summary>
    public TraitMasteryCellElement? Find(long tID)
    {
        foreach (var cell in ListView.Cells)
        {
            foreach (var element in ((TraitMasteryCell)cell).Elements)
            {
                if (element.TID == tID && element.ActiveSelf) return element;
            }
        }
        return null;
    }

    private int RowOf(int order) => _maxOrder + SkyRows - order;
}
