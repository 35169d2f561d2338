/*
 * Snapshots a shop packet: the constructor copies its fields, looks up the shop's table row and
 * wraps each product packet, after which ReceivedPurchaseDay is the only property that can be set.
 */
namespace Honeymoor.Game.Player;

/// <summary>A shop with its products, as the player finds it now.</summary>
public sealed class ShopData
{
    public ShopData(ShopDataPacket? packet = null)
    {
        // Without a packet the shop keeps its defaults: ID 0, no table row and an empty product
        // list.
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
        // The sort is stable, so products of equal Order keep the packet's sequence; one without a
        // table row counts as 0.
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
