using Honeymoor.Game.Player;

namespace Honeymoor.Game.Features.Economy.Shop.Notices;

public sealed class ShopProductNoticeListScroller : Scroller
{
    private static readonly CellTemplate Template = new(static () => new ShopProductNoticeListCell());

    private List<ShopProductData> _productDatas = [];

    public ShopProductNoticeListScroller()
    {
        CellSize = ShopProductNoticeListCell.CellHeight;
    }

    public void SetData(IReadOnlyList<ShopProductData> products)
    {
        if (products.Count > 0) _productDatas = [.. products];
    }

    public override void ReloadData(bool keepPosition)
    {
        if (Object.IsActive) base.ReloadData(keepPosition);
    }

    public override int GetNumberOfCells() => _productDatas.Count;

    public override ListCell GetCellView(int index)
    {
        var cell = ListView.TakeCell(Template);
        ((ShopProductNoticeListCell)cell.Control).SetData(_productDatas[index]);
        return cell;
    }
}
