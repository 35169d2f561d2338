using Common;
using Honeymoor.Game.Features.Economy.Rewards;
using Honeymoor.Game.Field.Hud;
using Honeymoor.Game.Hud;
using Honeymoor.Game.Player;

namespace Honeymoor.Game.Features.Economy.Items;

/// <summary>An item in the bag, with its cool-down. One that has run out stays in its place and is pale.</summary>
public sealed class InventoryCell : RewardCell
{
    public const float Side = 152f;

    private const float DisabledOpacity = 100f / 255f;

    private readonly CoolTimeObject _coolTime = new();
    private readonly GuideHint _hint = new();
    private readonly Action<ItemData> _onClick;
    private ItemData? _data;

    public InventoryCell(Action<ItemData> onClick)
    {
        _onClick = onClick;
        FrameSize = Side;
        OnPick = OnClickCell;
        Frame.Add(_coolTime);
        Frame.Add(_hint);
    }

    private static DataManager Player => DataManager.Instance;

    public void SetData(ItemData data)
    {
        _data = data;
        var row = data.ItemTable;
        SetData(eDefineMetaType.Item, row.ID, data.StackCount);
        if (!row.Stackability) Frame.Count = "";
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
            Player.ShowBoxByRedDot(_data.ItemTable.ID);
            ShowBadge(false);
        }
        _onClick(_data);
    }
}
