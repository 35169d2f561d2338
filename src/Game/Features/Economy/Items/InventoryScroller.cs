/*
 * Lists the items of the chosen tab and keeps the one selection. Taps arrive from the cells at
 * OnClickCell, which reports changes through NotifyClick, and the popup opens or closes its panel
 * in answer.
 */
namespace Honeymoor.Game.Features.Economy.Items;

/// <summary>The items of one tab. One of them can be selected; a second tap lets go of it.</summary>
public sealed class InventoryScroller : GridScroller<ItemData, InventoryCell>
{
    private eDefineItemType _tabType;
    private ItemData? _selected;

    public InventoryScroller() : base(static () => new InventoryCell())
    {
        CellSize = InventoryCell.Side;
        EmptyView = MakeEmpty("UI_Inven_Empty");
        ListView.Padding = new Edges(0f, 12f);
    }

    /// <summary>Told about the item that was selected, or is no more.</summary>
    public event Action<ItemData, bool>? NotifyClick;

    public void SetTab(eDefineItemType tabType)
    {
        if (_tabType == tabType) return;
        _tabType = tabType;
        // Dropped without NotifyClick; the popup closes its panel itself when it shows a tab.
        _selected = null;
    }

    public override void ReloadData(bool keepPosition)
    {
        if (Object.IsActive) base.ReloadData(keepPosition);
    }

    public void OnClickCell(ItemData item)
    {
        // Compared before ClearSelected, which sets the selection to null. With A selected, a tap
        // on B reports A as false and then B as true; a tap on A reports only A as false.
        var isNew = item != _selected;
        ClearSelected();
        if (!isNew) return;
        _selected = item;
        NotifyClick?.Invoke(item, true);
        RefreshActiveCellViews();
    }

    public void ClearSelected()
    {
        if (_selected is not { } before) return;
        // Cleared before the event, so a listener that calls back in here finds nothing selected
        // and returns.
        _selected = null;
        NotifyClick?.Invoke(before, false);
        RefreshActiveCellViews();
    }

    protected override IEnumerable<ItemData> Load()
    {
        var items = DataManager.Instance.ItemsByType;
        var shown = items.GetValueOrDefault(_tabType) ?? [];
        // The box tab also takes in the boxes with a choice, and both kinds are sorted together by
        // ListOrder.
        return _tabType != eDefineItemType.Box ? shown
            : shown.Concat(items.GetValueOrDefault(eDefineItemType.SelectBox) ?? []).OrderBy(static item => item.ItemTable.ListOrder);
    }

    protected override void Show(InventoryCell cell, ItemData data)
    {
        cell.OnClickItem = OnClickCell;
        cell.SetData(data);
        cell.IsSelected = data == _selected;
    }
}
