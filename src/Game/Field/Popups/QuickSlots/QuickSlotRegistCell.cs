using Honeymoor.Game.Features.Economy.Items;
using Honeymoor.Game.Features.Economy.Rewards;
using Honeymoor.Game.Hud;

namespace Honeymoor.Game.Field.Popups;

/// <summary>A kind of item that may lie in the quick slot, grey while the player has none. A tap on the one that lies there takes it out.</summary>
public sealed class QuickSlotRegistCell : RewardCell
{
    private readonly GuideHint _hint = new();
    private ItemData? _itemData;

    public QuickSlotRegistCell() => Add(_hint);

    /// <summary>Told with the item for the slot; 0 for none.</summary>
    public event Action<long>? Clicked;

    private bool IsRegistered => _itemData?.ItemTable.ID == DataManager.Instance.QuickSlotRegistItemTID;

    public void SetData(ItemData itemData)
    {
        _itemData = itemData;
        Refresh();
    }

    public void Refresh()
    {
        if (_itemData is null) return;
        SetData(eDefineMetaType.Item, _itemData.ItemTable.ID, _itemData.StackCount);
        IsGrey = _itemData.StackCount == 0;
        IsSelected = IsRegistered;
        _hint.SetActive(!IsRegistered && ItemGuide.Wants(_itemData));
    }

    public override void OnClickReward() => Clicked?.Invoke(_itemData is { StackCount: > 0 } && !IsRegistered ? _itemData.ItemTable.ID : 0);
}
