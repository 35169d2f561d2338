using Honeymoor.Game.Features.Economy.Rewards;
using Shared.StaticData;

namespace Honeymoor.Game.Features.Economy.Items;

/// <summary>What a box offers to choose from.</summary>
public sealed class ItemSelectBoxScroller : GridScroller<TableSelectBox, RewardCell>
{
    private long _groupID;
    private int _selectedOrder = -1;

    public ItemSelectBoxScroller() : base(static () => new RewardCell { FrameSize = 148f })
    {
        CellSize = 196f;
        ListView.Padding = new Edges(0f, 12f);
    }

    /// <summary>Takes the player's choice; without it a tap explains the thing.</summary>
    public Action<TableSelectBox>? OnClickCellDelegate { get; set; }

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

    protected override IEnumerable<TableSelectBox> Load() => TableManager.Instance.Group<SelectBoxDataGroup>()?.FindGroupData(_groupID) ?? [];

    protected override void Show(RewardCell cell, TableSelectBox data)
    {
        var package = TableManager.Instance.Get<TablePackage>(data.PackageID);
        cell.SetActive(package is not null);
        if (package is null) return;
        cell.SetData(package, showName: true);
        cell.IsSelected = data.Order == _selectedOrder;
        cell.OnPick = OnClickCellDelegate is { } choose ? () => choose(data) : null;
    }
}
