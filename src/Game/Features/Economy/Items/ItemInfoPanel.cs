/*
 * Holds the selected item and the number of boxes to open, and shows both. Show stores the item,
 * proposes the largest count and reloads; ReloadData and SetText then fill the controls from the
 * stored item. Close forgets the item, after which reloads and requests do nothing. The use button
 * is checked anew each frame.
 */
using Network;

namespace Honeymoor.Game.Features.Economy.Items;

/// <summary>Explains the selected item and uses it. Of random boxes several are opened at once.</summary>
public sealed partial class ItemInfoPanel : BasePanel
{
    private ItemData? _itemData;

    /// <summary>How many boxes to open.</summary>
    private int _gachaCurrentCount;

    public event Action? UseClicked;

    public bool IsShown => Object.IsActive && _itemData is not null;

    private static int UsageLimit => TableManager.Instance.TableConstant?.RandomBoxUsageLimits ?? 0;

    private bool IsRandomBox => _itemData?.ItemTable.ItemType == eDefineItemType.Box;

    /// <summary>
    /// The smaller of stack and limit: 250 boxes under a limit of 100 give 100. Without an item or
    /// the constants it is 0.
    /// </summary>
    private int MostBoxes => (int)Math.Min(_itemData?.StackCount ?? 0, UsageLimit);

    public void Show(ItemData data)
    {
        _itemData = data;
        _gachaCurrentCount = MostBoxes;
        // Must come before ReloadData, which returns at once while the panel is inactive.
        Object.SetActive(true);
        ReloadData();
    }

    public void Close()
    {
        _itemData = null;
        Object.SetActive(false);
    }

    public override void ReloadData()
    {
        if (!IsShown || _itemData is not { } item) return;
        // The stack may have shrunk since the count was picked: with 30 picked and 20 left, the
        // count becomes 20. It is never raised here, so a smaller pick survives a reload.
        _gachaCurrentCount = (int)Math.Min(_gachaCurrentCount, item.StackCount);
        _itemIcon.SetData(eDefineMetaType.Item, item.ItemTable.ID, item.StackCount);
        _probabilityButton.SetActive(IsRandomBox && item.ItemTable.IsViewProbBtn);
        _useHint.SetActive(ItemGuide.Wants(item));
        SetText();
        RefreshUseButton();
    }

    public override void SetText()
    {
        base.SetText();
        if (_itemData?.ItemTable is not { } row) return;
        _tabTypeText.Text = Texts.Find(row.GetItemTypeTID());
        _nameText.Text = Texts.Find(row.ItemNameTID);
        _itemDescText.Text = Texts.Find(row.ItemDescriptionTID);
        _countPicker.SetActive(IsRandomBox);
        RefreshGachaCount();
        ShowTime(_globalCoolTimeObject, _globalCoolTimeText, row.GlobalCoolTime);
        // An item that isn't linked to a buff passes 0, which hides the line.
        ShowTime(_buffTimeObject, _buffTimeText, row.LinkInfo is TableBuff buff ? (int)buff.DurationSec : 0);
    }

    public void OnClickProbability()
    {
        if (_itemData is not null) GameEvents.ShowItemBoxProbability.Raise((long)_itemData.ItemTable.LinkID);
    }

    public void UseItem()
    {
        // The picked count applies to random boxes alone; anything else is used one at a time.
        if (_itemData is not null) NetworkManager.Instance.Client.ReqUseItem(_itemData.ItemTable.ID, IsRandomBox ? _gachaCurrentCount : 1, order: 0);
    }

    public bool IsValidateItem() => _itemData is { StackCount: > 0 };

    /// <summary>A cool-down ends without a word from anybody.</summary>
    protected override void OnFrame() => RefreshUseButton();

    private static void ShowTime(Control line, Label text, int seconds)
    {
        line.SetActive(seconds > 0);
        text.Text = seconds.ToTimeString();
    }

    /// <summary>
    /// IsValidateItem comes first because it also rules out a missing item, on which the cool-down
    /// check relies.
    /// </summary>
    private void RefreshUseButton() => _useButton.IsEnabled = IsValidateItem() && _itemData!.RemainCoolTime <= TimeSpan.Zero;

    private void RefreshGachaCount() => _countPicker.Show(_gachaCurrentCount, MostBoxes);

    private void OnCountPicked(int count)
    {
        _gachaCurrentCount = count;
        RefreshGachaCount();
    }
}
