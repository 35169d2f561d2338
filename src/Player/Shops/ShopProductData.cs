/*
 * Holds a product built either from a packet, whose ProductID finds the table row, or from an
 * event row handed in directly, and works out expiry, order and sell-out on each read from the
 * dates, PurchaseCount and that row.
 */
namespace Honeymoor.Game.Player;

/// <summary>Something to buy, for whatever price.</summary>
public sealed class ShopProductData
{
    public ShopProductData(ProductDataPacket? packet = null)
    {
        if (packet is null) return;
        ProductID = packet.ProductID;
        ShopID = packet.ShopID;
        PurchaseCount = packet.PurchaseCount;
        PurchaseDate = packet.PurchaseDate;
        IsLimitTime = packet.isLimitTime;
        StartDate = packet.StartDate;
        EndDate = packet.EndDate;
        TableData = TableManager.Instance.Get<TableShopProduct>(ProductID);
    }

    /// <summary>A product of an event's own shop.</summary>
    public ShopProductData(TableEventShopProduct row, DateTime startDate, DateTime endDate, int purchaseCount)
    {
        ProductID = row.ID;
        TableData = row;
        StartDate = startDate;
        EndDate = endDate;
        PurchaseCount = purchaseCount;
    }

    public long ProductID { get; }

    public long ShopID { get; }

    /// <summary>Within the present period.</summary>
    public int PurchaseCount { get; set; }

    public DateTime PurchaseDate { get; }

    public TableShopProduct? TableData { get; }

    /// <summary>Sold between two dates only.</summary>
    public bool IsLimitTime { get; }

    public DateTime StartDate { get; }

    public DateTime EndDate { get; }

    public bool IsEventProduct { get; set; }

    /// <summary>
    /// Both dates are inclusive, so the product has not expired at exactly EndDate; without
    /// IsLimitTime the dates are ignored.
    /// </summary>
    public bool IsExpired => IsLimitTime && (DataManager.Instance.CurrentServerTime < StartDate || EndDate < DataManager.Instance.CurrentServerTime);

    internal int Order => TableData?.ProductOrder ?? 0;

    /// <summary>
    /// Without a table row this compares null with 0, which is false, so such a product doesn't
    /// count as sold out.
    /// </summary>
    public bool IsSoldOut => TableData?.GetLeft(PurchaseCount) == 0;
}
