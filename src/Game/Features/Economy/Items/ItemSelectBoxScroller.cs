using Honeymoor.Game.Features.Economy.Rewards;
using Shared.StaticData;
using Shared.StaticData.Infos;

namespace Honeymoor.Game.Features.Economy.Items;

/// <summary>What a box offers to choose from.</summary>
public sealed class ItemSelectBoxScroller : GridScroller<TableSelectBox, RewardCell>
{
    private List<TableSelectBox> _dataList = [];
    private long _groupID;
    private int _selectedOrder = -1;

    public ItemSelectBoxScroller()
    {
        CellSize = 196f;
        ListView.Padding = new Edges(0f, 12f);
    }

    /// <summary>Takes the player's choice; without it a tap explains the thing.</summary>
    public Action<TableSelectBox>? OnClickCellDelegate { get; set; }

    protected override IReadOnlyList<TableSelectBox> DataList => _dataList;

    public void SetData(long groupID)
    {
        _groupID = groupID;
        ReloadData();
    }

    /// <param name="order">The entry to mark by its number in the group.</param>
    public void SetSelectedOrder(int order)
    {
        _selectedOrder = order;
        RefreshActiveCellViews();
    }

    public override void ReloadData(bool keepPosition)
    {
        _dataList = TableManager.Instance.Group<SelectBoxDataGroup>()?.FindGroupData(_groupID) ?? [];
        base.ReloadData(keepPosition);
    }

    protected override RewardCell MakeCell() => new() { FrameSize = 148f };

    protected override void ShowCell(RewardCell cell, TableSelectBox data)
    {
        var package = TableManager.Instance.Get<TablePackage>(data.PackageID);
        cell.SetActive(package is not null);
        if (package is null) return;
        cell.SetData(package, showName: true);
        cell.IsSelected = data.Order == _selectedOrder;
        cell.OnPick = OnClickCellDelegate is { } choose ? () => choose(data) : null;
    }
}
