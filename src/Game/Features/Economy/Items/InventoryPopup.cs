using Honeymoor.Game.Field.Hud;

namespace Honeymoor.Game.Features.Economy.Items;

/// <summary>What the player carries: soups, dishes and boxes. A tap on something explains it and offers to use it.</summary>
public sealed partial class InventoryPopup : BasePopup
{
    private eDefineItemType _selectedTab = eDefineItemType.Potion;

    public InventoryPopup()
    {
        nameTID = "UI_Hud_Inventory";
        _scroller.NotifyClick += NotifyClick;
    }

    /// <summary>Opens for boxes that let the player choose; nothing stays selected when it closes.</summary>
    public BasePopup? SelectBoxPopup
    {
        init => value?.OnClosed += OnClickCloseInfoPanel;
    }

    public override void OpenPopup()
    {
        base.OpenPopup();
        ShowTab();
    }

    /// <param name="tab">Counted from 1: soups, dishes, boxes.</param>
    public void OnClickTab(int tab)
    {
        _selectedTab = (eDefineItemType)tab;
        ShowTab();
    }

    public void OnClickUseItem()
    {
        if (!_infoPanel.IsShown) return;
        _infoPanel.UseItem();
        // More boxes of the same kind are often opened one after the other.
        if (_selectedTab == eDefineItemType.Box && _infoPanel.IsValidateItem()) _infoPanel.ReloadData();
        else _scroller.ClearSelected();
    }

    public void OnClickCloseInfoPanel()
    {
        _infoPanel.Close();
        _scroller.ClearSelected();
    }

    public override void ReloadData()
    {
        if (!IsActive) return;
        _scroller.ReloadData();
        RefreshHint();
        _boxTab.HasDot = RedDotChecks.Inventory();
    }

    public override bool ClosePopup(string aniName = "")
    {
        OnClickCloseInfoPanel();
        return base.ClosePopup(aniName);
    }

    /// <summary>The back key first closes what explains an item.</summary>
    public override bool EscapePopup()
    {
        if (!_infoPanel.IsShown) return base.EscapePopup();
        OnClickCloseInfoPanel();
        return false;
    }

    public override void UpdateEvent(EventData data)
    {
        base.UpdateEvent(data);
        if (data.Type is not (EventType.ItemUpdate or EventType.ItemCoolTimeUpdate)) return;
        if (_infoPanel.IsShown)
        {
            _infoPanel.ReloadData();
            if (!_infoPanel.IsValidateItem()) _scroller.ClearSelected();
        }
        _scroller.ReloadData(keepPosition: true);
        RefreshHint();
        _boxTab.HasDot = RedDotChecks.Inventory();
    }

    private void ShowTab()
    {
        _tabs.SelectSilently((int)_selectedTab - 1);
        _scroller.SetTab(_selectedTab);
        OnClickCloseInfoPanel();
        ReloadData();
    }

    private void NotifyClick(ItemData item, bool selected)
    {
        _boxTab.HasDot = RedDotChecks.Inventory();
        if (selected && item.ItemTable.ItemType != eDefineItemType.SelectBox)
        {
            _infoPanel.Show(item);
        }
        else
        {
            _infoPanel.Close();
            if (selected) GameEvents.ShowItemSelectBox.Raise(item.ItemTable.ID);
        }
        RefreshHint();
    }

    /// <summary>Where there is nothing to tap, the list says so alone.</summary>
    private void RefreshHint() => _hint.SetActive(!_infoPanel.IsShown && _scroller.DataList.Count > 0);
}
