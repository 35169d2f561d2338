using Common;
using Honeymoor.Game.Player;

namespace Honeymoor.Game.Features.Economy.Items;

/// <summary>The items of one tab. One of them can be selected; a second tap lets go of it.</summary>
public sealed class InventoryScroller : GridScroller<ItemData, InventoryCell>
{
    private readonly List<ItemData> _dataList = [];
    private eDefineItemType _tabType;
    private ItemData? _selected;

    public InventoryScroller()
    {
        CellSize = InventoryCell.Side;
        var empty = new EmptyState();
        Localized("UI_Inven_Empty", empty.Missing);
        EmptyView = empty;
        ListView.Padding = new Edges(0f, 12f);
    }

    /// <summary>Told about the item that was selected, or is no more.</summary>
    public event Action<ItemData, bool>? NotifyClick;

    protected override IReadOnlyList<ItemData> DataList => _dataList;

    public void SetTab(eDefineItemType tabType)
    {
        if (_tabType == tabType) return;
        _tabType = tabType;
        _selected = null;
    }

    public override void ReloadData(bool keepPosition)
    {
        if (!Object.IsActive) return;
        var items = DataManager.Instance.ItemsByType;
        _dataList.Clear();
        _dataList.AddRange(items.GetValueOrDefault(_tabType) ?? []);
        if (_tabType == eDefineItemType.Box)
        {
            _dataList.AddRange(items.GetValueOrDefault(eDefineItemType.SelectBox) ?? []);
            _dataList.Sort(static (a, b) => a.ItemTable.ListOrder.CompareTo(b.ItemTable.ListOrder));
        }
        base.ReloadData(keepPosition);
    }

    public void OnClickCell(ItemData item)
    {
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
        _selected = null;
        NotifyClick?.Invoke(before, false);
        RefreshActiveCellViews();
    }

    protected override InventoryCell MakeCell() => new(OnClickCell);

    protected override void ShowCell(InventoryCell cell, ItemData data)
    {
        cell.SetData(data);
        cell.IsSelected = data == _selected;
    }
}
