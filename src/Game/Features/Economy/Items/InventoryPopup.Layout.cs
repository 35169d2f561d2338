/*
 * Lays out the bag: tabs above, the list in the middle and a strip of fixed height below, shared
 * by the hint and the item panel. Taps on tabs and on the use button go to the popup's methods.
 */
namespace Honeymoor.Game.Features.Economy.Items;

public sealed partial class InventoryPopup
{
    private readonly TabBar _tabs = new();
    private readonly InventoryScroller _scroller = new();
    private readonly ItemInfoPanel _infoPanel = new();
    private readonly EmptyState _hint = new();
    /// <summary>
    /// Kept apart from the other tabs because its dot changes later.
    /// </summary>
    private Tab _boxTab = null!;

    protected override Control CreateLayout()
    {
        _tabs.Add(Tab("UI_Inven_SubTitle_2", "soup"));
        _tabs.Add(Tab("UI_Inven_SubTitle_3", "pie"));
        _tabs.Add(_boxTab = Tab("UI_Inven_SubTitle_4", "chest"));
        // The bar counts from 0 and OnClickTab from 1, so the boxes, at index 2, arrive as 3.
        _tabs.Changed += index => OnClickTab(index + 1);
        _infoPanel.UseClicked += OnClickUseItem;
        Localized("UI_Inven_Hint", _hint.Advice);
        var list = _scroller.AsControl();
        list.Grow = 1f;
        return Wire(new Dialog
        {
            SheetHeight = 1130f,
            Content = [_tabs, list, new Control { Height = ItemInfoPanel.PanelHeight, Children = [_hint, _infoPanel.AsControl()] }],
        });
    }
}
