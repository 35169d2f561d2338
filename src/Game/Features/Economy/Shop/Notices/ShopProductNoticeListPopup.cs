/*
 * Wraps the scroller of offers in a popup. SetData only hands the offers over; they appear with
 * the next OpenPopup or ReloadData, so callers set the data first.
 */
namespace Honeymoor.Game.Features.Economy.Shop.Notices;

/// <summary>All offers of a notice, one below the other.</summary>
public sealed class ShopProductNoticeListPopup : BasePopup
{
    private readonly ShopProductNoticeListScroller _scroller = new();

    public ShopProductNoticeListPopup()
    {
        nameTID = "UI_Shop_Notice_List";
    }

    public void SetData(IReadOnlyList<ShopProductData> products)
    {
        // An empty list is ignored, and the offers given before stay.
        if (products.Count > 0) _scroller.SetData(products);
    }

    public override void OpenPopup()
    {
        base.OpenPopup();
        ReloadData();
    }

    public override void ReloadData()
    {
        base.ReloadData();
        _scroller.ReloadData();
    }

    protected override Control CreateLayout()
    {
        var list = _scroller.AsControl();
        list.Grow = 1f;
        return Wire(new Dialog { SheetHeight = 1500f, Content = [list] });
    }
}
