/*
 * Feeds the currency list with the goods rows that are flagged for it, sorted by ListOrder, and
 * answers changes of the player's holdings by refreshing the active cells alone, as the rows
 * themselves stay the same.
 */
namespace Honeymoor.Game.Features.Economy.Shop.Currencies;

public sealed class TotalCurrencyScroller : RowScroller<TableGoods, TotalCurrencyListCell>
{
    public TotalCurrencyScroller() : base(static () => new TotalCurrencyListCell())
    {
        CellSize = TotalCurrencyListCell.Height;
        ListView.Gap = 0f;
    }

    public override void UpdateEvent(EventData data)
    {
        // Experience isn't among the goods, and comes after them.
        if (data.Type is EventType.GoodsUpdate or EventType.BrevansUpdate) RefreshActiveCellViews();
        else base.UpdateEvent(data);
    }

    protected override IEnumerable<TableGoods> Load() =>
        TableManager.Instance.Rows<TableGoods>().Where(static row => row.IsViewGoodsList).OrderBy(static row => row.ListOrder);
}
