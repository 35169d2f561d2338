/*
 * Lets a popup item serve in a list: it already has a base class, so a nested ListCell component
 * passes Refresh on to ReloadData.
 */
namespace Honeymoor.Game.Features.Economy.Shop;

/// <summary>An offer in a list of them.</summary>
public sealed class ShopProductNoticeListCell : ShopProductPopupItem
{
    public const float CellHeight = 510f;

    public ShopProductNoticeListCell() : base(showsPicture: false)
    {
        AddComponent(new Row(this));
    }

    private sealed class Row(ShopProductNoticeListCell cell) : ListCell
    {
        public override void Refresh() => cell.ReloadData();
    }
}
