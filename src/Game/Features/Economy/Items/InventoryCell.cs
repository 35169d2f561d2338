/*
 * Draws one item of the bag on top of the common reward cell, adding a cool-down, a guide hint and
 * a dot for boxes. SetData fills it from the item, and a tap clears the dot before it goes on to
 * OnClickItem.
 */
using Honeymoor.Game.Features.Economy.Rewards;
using Honeymoor.Game.Hud;

namespace Honeymoor.Game.Features.Economy.Items;

/// <summary>An item in the bag, with its cool-down. One that has run out stays in its place and is pale.</summary>
public sealed class InventoryCell : RewardCell
{
    public const float Side = 152f;

    private const float DisabledOpacity = 100f / 255f;

    private readonly CoolTimeObject _coolTime = new();
    private readonly GuideHint _hint = new();
    private ItemData? _data;

    public InventoryCell()
    {
        FrameSize = Side;
        OnPick = OnClickCell;
        Frame.Add(_coolTime);
        Frame.Add(_hint);
    }

    public Action<ItemData>? OnClickItem { get; set; }

    private static DataManager Player => DataManager.Instance;

    public void SetData(ItemData data)
    {
        _data = data;
        var row = data.ItemTable;
        // Comes first, because the lines below override the count it has set.
        SetData(eDefineMetaType.Item, row.ID, data.StackCount);
        if (!row.Stackability) Frame.Count = "";
        // Written in both cases, so that a cell given another item doesn't stay pale.
        Frame.Opacity = row.Stackability && data.StackCount <= 0 ? DisabledOpacity : 1f;
        ShowBadge(row.ItemType is eDefineItemType.Box or eDefineItemType.SelectBox && Player.NeedShowBoxRedDot(row.ID));
        _hint.SetActive(ItemGuide.Wants(data));
        _coolTime.SetCoolTime(row.GlobalCoolTime > 0 ? data.RemainCoolTime : TimeSpan.Zero, row.GlobalCoolTime);
    }

    private void OnClickCell()
    {
        if (_data is null) return;
        if (Frame.HasDot)
        {
            // Noted before the tap is passed on, because the popup works out the dot on the box
            // tab again in answer to it.
            Player.ShowBoxByRedDot(_data.ItemTable.ID);
            ShowBadge(false);
        }
        OnClickItem?.Invoke(_data);
    }
}
