using Shared.StaticData;

namespace Honeymoor.Game.Features.Economy.Passes;

/// <summary>The steps of a pass from the last at the top to the first at the foot. It opens where the player stands.</summary>
public sealed class SeasonPassListScroller : RowScroller<TablePassOrder?, SeasonPassListCell>
{
    private const int UsualRowsInView = 6;

    /// <summary>So many steps of what comes next are seen above the player's own.</summary>
    private const int RowsAhead = 3;

    private const float ScrollSeconds = 0.2f;

    /// <summary>For whoever has climbed to the last step and looks out above it.</summary>
    private const float HeadRoom = 64f;

    private PassData? _passData;
    private int _itemInScrollRectCount = UsualRowsInView;

    public SeasonPassListScroller() : base(static () => new SeasonPassListCell())
    {
        CellSize = SeasonPassListCell.RowHeight;
        ListView.Gap = 0f;
        ListView.Padding = ListView.Padding with { Top = HeadRoom };
    }

    /// <summary>The step whose own note is open; 0 for none.</summary>
    public int TooltipOrder { get; private set; }

    /// <summary>The row of rewards that the note belongs to, counted from 0.</summary>
    public int TooltipStep { get; private set; }

    /// <param name="keepPosition">The same pass again, as the server has told it anew.</param>
    public void SetData(PassData? data, bool keepPosition)
    {
        _passData = data;
        (TooltipOrder, TooltipStep) = (0, 0);
        ReloadData(keepPosition);
    }

    public override void ReloadData(bool keepPosition)
    {
        ListView.LayOutNow();
        if (ListView.ViewLength >= CellSize) _itemInScrollRectCount = (int)(ListView.ViewLength / CellSize);
        _passData?.RefreshConditionCount();
        base.ReloadData(keepPosition);
        if (keepPosition || _passData is null) return;
        ListView.JumpTo(RowOf(Math.Max(1, _passData.ReachedStep)) - _itemInScrollRectCount + RowsAhead);
    }

    public override void UpdateEvent(EventData data)
    {
        if (data.Type != EventType.PassRewarded)
        {
            base.UpdateEvent(data);
            return;
        }
        (TooltipOrder, TooltipStep) = (0, 0);
        ShowChanges();
    }

    /// <summary>Opens the note of a reward, or closes it with order 0. One too near the upper edge comes down first.</summary>
    public void OnTooltipClicked(int order, int step)
    {
        (TooltipOrder, TooltipStep) = (order, step);
        if (order != 0)
        {
            var half = (_itemInScrollRectCount + 1) / 2;
            if (RowOf(order) - ListView.FirstVisible + 1 < half) ListView.JumpTo(RowOf(order) + half + 1 - _itemInScrollRectCount, seconds: ScrollSeconds);
        }
        foreach (var row in ListView.Cells) CellOf(row).ShowTooltip(TooltipOrder, TooltipStep);
    }

    protected override void OnStart()
    {
        base.OnStart();
        // What was asked for before the list could show anything.
        ReloadData();
    }

    /// <summary>Few steps stand at the foot of the list.</summary>
    protected override IEnumerable<TablePassOrder?> Load()
    {
        var steps = TableManager.Instance.Group<PassOrderDataGroup>()?.GetOrderList(_passData?.TID ?? 0) ?? [];
        return Enumerable.Repeat<TablePassOrder?>(null, Math.Max(0, _itemInScrollRectCount - steps.Count)).Concat(steps.AsEnumerable().Reverse());
    }

    protected override void Show(SeasonPassListCell cell, TablePassOrder? data)
    {
        base.Show(cell, data);
        cell.OnTooltipClicked = OnTooltipClicked;
        cell.ShowTooltip(TooltipOrder, TooltipStep);
    }

    private int RowOf(int order) => DataList.Count - order;
}
