/*
 * Lets the player pick one entry of a select box and how many boxes to spend on it. SetData finds
 * the item and starts from entry 1 and count 1; ReloadData fills the popup and ends in Choose,
 * which works out the largest count and fits the picked one to it. Taps on entries go through
 * Choose too, so the count always follows the entry. Confirming sends item, count and entry to the
 * server.
 */
using Honeymoor.Engine.Drawing.Surfaces;
using Honeymoor.Game.Features.Economy.Rewards;
using Network;

namespace Honeymoor.Game.Features.Economy.Items;

/// <summary>Opens boxes that let the player choose what is in them.</summary>
public sealed class ItemSelectBoxPopup : BasePopup
{
    private readonly RewardCell _itemIcon = new() { FrameSize = 168f, ToolTipEnabled = false, Anchor = Anchor.TopCenter };
    private readonly ItemSelectBoxScroller _scroller = new();
    private readonly CountPicker _countPicker = new();
    private readonly Button _confirmButton;
    private ItemData? _itemData;
    private int _order;
    private int _itemCount;
    /// <summary>
    /// Belongs to the entry in _order and is set only by Choose; 0 means that no box can be opened
    /// for it.
    /// </summary>
    private int _maxCount;

    public ItemSelectBoxPopup()
    {
        confirmTID = "UI_Inven_Use";
        _confirmButton = ConfirmButton();
        // With this delegate set, a tap on a cell picks the entry.
        _scroller.OnClickCellDelegate = OnClickCell;
        _countPicker.Picked += OnItemCountValueChanged;
    }

    public void SetData(long tID)
    {
        _itemData = DataManager.Instance.FindItemData(tID);
        (_order, _itemCount) = (1, 1);
        ReloadData();
    }

    public override void ReloadData()
    {
        if (_itemData is not { } item) return;
        (nameTID, descTID) = (item.ItemTable.ItemNameTID, item.ItemTable.ItemDescriptionTID);
        SetText();
        _itemIcon.SetData(eDefineMetaType.Item, item.ItemTable.ID, item.StackCount);
        _scroller.SetData(item.ItemTable.LinkID);
        Choose(_order);
    }

    public override void OnClickConfirm()
    {
        if (_maxCount == 0) ToastMessage.Show("UI_Common_IlligalEnoughItem_1");
        else if (_itemData is not null) NetworkManager.Instance.Client.ReqUseItem(_itemData.ItemTable.ID, _itemCount, _order);
    }

    public override void UpdateEvent(EventData data)
    {
        base.UpdateEvent(data);
        // Research matters as well as the bag, since the largest count depends on how much essence
        // a monster still needs. Reloading keeps the picked entry and count where they still fit.
        if (data.Type is not (EventType.ItemUpdate or EventType.MonsterLabUpdate)) return;
        if (_itemData is { StackCount: 0 }) ClosePopup();
        else ReloadData();
    }

    protected override Control CreateLayout()
    {
        var list = _scroller.AsControl();
        list.Height = 440f;
        return Wire(new Dialog { Content = [_itemIcon, Description(), list, _countPicker], Buttons = [_confirmButton] });
    }

    private void OnClickCell(TableSelectBox selectItem) => Choose(selectItem.Order);

    private void OnItemCountValueChanged(int count)
    {
        _itemCount = count;
        RefreshItemCount();
    }

    private void Choose(int order)
    {
        _order = order;
        _scroller.SetSelectedOrder(order);
        // Essence can lower this below the stack: if 250 are missing and a box gives 100, three
        // boxes are the most.
        _maxCount = _itemData is null ? 0 : SelectBoxRules.GetMaxItemCount(_itemData, order);
        // The button still answers taps, to say what is missing.
        _confirmButton.ShownState = _maxCount > 0 ? null : SurfaceState.Disabled;
        RefreshItemCount();
    }

    private void RefreshItemCount()
    {
        // The lower bound drops to 0 along with the maximum, because Clamp throws when its minimum
        // exceeds its maximum. A count of 10 under a maximum of 4 becomes 4; a count of 0 returns
        // to 1 once an entry allows it.
        _itemCount = Math.Clamp(_itemCount, Math.Min(1, _maxCount), _maxCount);
        _countPicker.Show(_itemCount, _maxCount);
    }
}
