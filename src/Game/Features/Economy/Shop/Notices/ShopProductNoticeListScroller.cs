/*
 * Supplies the rows for the list of offers from a copy that SetData stores and Load returns.
 */
namespace Honeymoor.Game.Features.Economy.Shop.Notices;

public sealed class ShopProductNoticeListScroller : RowScroller<ShopProductData, ShopProductNoticeListCell>
{
    private IReadOnlyList<ShopProductData> _products = [];

    public ShopProductNoticeListScroller() : base(static () => new ShopProductNoticeListCell())
    {
        CellSize = ShopProductNoticeListCell.CellHeight;
    }

    public void SetData(IReadOnlyList<ShopProductData> products)
    {
        // The copy keeps the rows apart from the caller's list, which may shrink later; a change
        // shows only after another SetData and a reload.
        if (products.Count > 0) _products = [.. products];
    }

    public override void ReloadData(bool keepPosition)
    {
        if (Object.IsActive) base.ReloadData(keepPosition);
    }

    protected override IEnumerable<ShopProductData> Load() => _products;

    protected override void Show(ShopProductNoticeListCell cell, ShopProductData data) => cell.SetData(data);
}
