/*
 * Turns shop and product packets into objects for the game and joins each with its static table
 * row by ID. A ShopData builds its products from the packet and sorts them by the order in their
 * rows. A product can also come straight from an event shop's row, with dates and count given by
 * the caller. Expiry and sold-out state are worked out anew on each read, so they follow the
 * server time and later changes of PurchaseCount.
 */
using Common;
using Shared.StaticData.Infos;

namespace Honeymoor.Game.Player;

/// <summary>A shop with its products, as the player finds it now.</summary>
public sealed class ShopData
{
    public ShopData(ShopDataPacket? packet = null)
    {
        // Without a packet the object stays at its defaults: IDs are 0, the product list is empty
        // and TableData is null.
        if (packet is null) return;
        ShopID = packet.ShopID;
        ShopType = packet.ShopType;
        DailyShopStart = packet.DailyShopStart;
        DailyShopEnd = packet.DailyShopEnd;
        RefreshTime = packet.RefreshTime;
        CurrentPurchaseDay = packet.CurrentPurchaseDay;
        ReceivedPurchaseDay = packet.ReceivedPurchaseDay;
        PurchaseDate = packet.PurchaseDate;
        NextRefreshTime = packet.NextRefreshDateTime;
        TableData = TableManager.Instance.Get<TableShop>(ShopID);
        // Order reads the TableData that the product's constructor has just set. OrderBy is
        // stable, so products of equal order keep their order in the packet.
        ProductList = [.. packet.ShopProductDataPackets.Select(static product => new ShopProductData(product)).OrderBy(static product => product.Order)];
    }

    public long ShopID { get; }

    public eDefineShopType ShopType { get; }

    public DateTime DailyShopStart { get; }

    public DateTime DailyShopEnd { get; }

    /// <summary>In display order.</summary>
    public List<ShopProductData> ProductList { get; } = [];

    public eDefineRefreshTime RefreshTime { get; }

    /// <summary>Days bought of a daily reward.</summary>
    public short CurrentPurchaseDay { get; }

    /// <summary>Days of it that were received.</summary>
    public short ReceivedPurchaseDay { get; set; }

    public DateTime PurchaseDate { get; }

    public DateTime NextRefreshTime { get; }

    public TableShop? TableData { get; }
}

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
    /// Both ends still count as on sale, since only a time strictly before the start or after the
    /// end expires. Without IsLimitTime the dates play no part.
    /// </summary>
    public bool IsExpired => IsLimitTime && (DataManager.Instance.CurrentServerTime < StartDate || EndDate < DataManager.Instance.CurrentServerTime);

    /// <summary>
    /// A product without a row gets 0 and so sorts ahead of positive orders.
    /// </summary>
    internal int Order => TableData?.ProductOrder ?? 0;

    /// <summary>
    /// Without a row, or with the limit type None, a product can't sell out. With a limit of 3, a
    /// count of 2 is still open and 3 is sold out.
    /// </summary>
    internal bool IsSoldOut => TableData is { PurchaseLimitType: not eDefinePurchaseLimitType.None } row && PurchaseCount >= row.PurchaseLimitValue;
}
