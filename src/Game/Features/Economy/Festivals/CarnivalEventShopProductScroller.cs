/*
 * Shows the products of one festival in three columns. SetData stores the row and reloads, and
 * Load joins each product of the table with the festival's days and the number the player has
 * bought. A purchase takes a shorter way: UpdateEvent corrects the counts in the entries already
 * loaded and redraws the cells in view.
 */
using Honeymoor.Game.Features.Economy.Shop;
using Shared.StaticData;

namespace Honeymoor.Game.Features.Economy.Festivals;

/// <summary>What the stall of a festival sells.</summary>
public sealed class CarnivalEventShopProductScroller : GridScroller<ShopProductData, CarnivalEventShopProductItem>
{
    private const float CounterHeight = 158f;

    private TableCarnivalEvent? _tableData;

    public CarnivalEventShopProductScroller() : base(static () => new CarnivalEventShopProductItem())
    {
        Columns = 3;
        ColumnGap = 12f;
        CellSize = CarnivalEventShopProductItem.CellHeight;
        ListView.Gap = 46f;
        // The last shelf ends over the counter.
        ListView.Padding = new Edges(0f, 12f, 0f, CounterHeight);
        MakeGround = static () => new Painting(ShopProductGroup.Board)
        {
            Floats = true, Anchor = Anchor.Bottom, Pivot = new(0.5f, 0f), Offset = new(0f, -ShopProductGroup.Overlap), Margin = new Edges(-18f, 0f),
        };
    }

    public void SetData(TableCarnivalEvent row)
    {
        // Must be set before the reload, because Load reads it and gives an empty list without it.
        _tableData = row;
        ReloadData();
    }

    public override void UpdateEvent(EventData data)
    {
        if (data.Type != EventType.CarnivalProductPurchased)
        {
            base.UpdateEvent(data);
            return;
        }
        // The entries are changed in place, so the list isn't built again for one purchase.
        foreach (var product in DataList) product.PurchaseCount = CountBought(product.ProductID);
        RefreshActiveCellViews();
    }

    /// <summary>Products of a festival never expire by themselves; the server refuses what is too late.</summary>
    protected override IEnumerable<ShopProductData> Load() => _tableData is not { } row ? [] :
        (TableManager.Instance.Group<EventShopProductDataGroup>()?.FindData(row.ID) ?? [])
            .Select(product => new ShopProductData(product, row.StartDay, row.EndDay, CountBought(product.ID)) { IsEventProduct = true });

    /// <summary>
    /// Needs a row. Load checks for one first, and without one UpdateEvent has no products to
    /// count.
    /// </summary>
    private int CountBought(long productID) => DataManager.Instance.GetCarnivalData(_tableData!.ID).GetShopProductPurchaseCount(productID);
}
