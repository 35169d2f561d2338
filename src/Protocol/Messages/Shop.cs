/*
 * Carries the shops with their products, purchases, daily shop rewards and pop-up packages.
 * AnsShopData nests products in shops, and a purchase names both by id. AnsBuyInShop is also the
 * base for products delivered unasked or paid for in the store, so all three report a delivery in
 * the same form.
 */
namespace Common;

public sealed partial class ProductDataPacket : IMessage
{
    /// <summary>
    /// Errors exist at three depths, in the answer, the shop and the product, so a good code in one
    /// says nothing of the others.
    /// </summary>
    public eErrorCode Error { get; set; }
    public long ProductID { get; set; }
    public long ShopID { get; set; }
    public int PurchaseCount { get; set; }
    public DateTime PurchaseDate { get; set; }

    /// <summary>Whether it is sold only between the two dates.</summary>
    public bool isLimitTime { get; set; }

    /// <summary>
    /// Both dates count only while isLimitTime is true. Otherwise they may hold DateTime.MinValue,
    /// the default, and must not be compared with the present time.
    /// </summary>
    public DateTime StartDate { get; set; }
    public DateTime EndDate { get; set; }
}

public sealed partial class ShopDataPacket : IMessage
{
    public eErrorCode Error { get; set; }
    public long ShopID { get; set; }
    public eDefineShopType ShopType { get; set; }
    public DateTime DailyShopStart { get; set; }
    public DateTime DailyShopEnd { get; set; }
    public eDefineRefreshTime RefreshTime { get; set; }
    public short CurrentPurchaseDay { get; set; }
    public short ReceivedPurchaseDay { get; set; }
    public DateTime PurchaseDate { get; set; }
    public DateTime NextRefreshDateTime { get; set; }
    public List<ProductDataPacket> ShopProductDataPackets { get; set; } = [];
}

public sealed partial class ReqShopData : IMessage;

public sealed partial class AnsShopData : IMessage
{
    public eErrorCode Error { get; set; }
    public int PurchasePoint { get; set; }
    public List<ShopDataPacket> ShopDataPackets { get; set; } = [];
}

public sealed partial class ReqBuyInShop : IMessage
{
    public long ShopID { get; set; }
    public long ProductID { get; set; }
    public eDefineMetaType MetaType { get; set; }
    /// <summary>
    /// An int, while ids in RewardResultPacket are longs, so a larger id doesn't fit.
    /// </summary>
    public int MetaID { get; set; }

    /// <summary>The price. Whoever sends it refuses what an Int32 can't hold.</summary>
    [As<int>]
    public long Value { get; set; }

    public short BuyCount { get; set; }
}

public partial class AnsBuyInShop : IMessage
{
    public RewardResultPacket Reward { get; set; } = new();
    public long ShopID { get; set; }
    /// <summary>
    /// The spelling differs from ProductID in the request, so code that matches properties by name
    /// won't pair the two.
    /// </summary>
    public long ProudctID { get; set; }
    public short BuyCount { get; set; }
    public int PurchasePoint { get; set; }
}

/// <summary>A product that the server delivered of its own accord.</summary>
public sealed class AnsPushReward : AnsBuyInShop;

/// <summary>A product that was paid for in the store.</summary>
public sealed class AnsIapReward : AnsBuyInShop;

public sealed partial class ReqReceiveDailyShopReward : IMessage
{
    public long ShopId { get; set; }
    public short PurchaseDay { get; set; }
}

public sealed partial class AnsReceiveDailyShopReward : IMessage
{
    public long ShopID { get; set; }
    public RewardResultPacket Reward { get; set; } = new();
    public short PurchaseDay { get; set; }
}

public sealed class ReqCheckPopUpPackage : EmptyPacket;

public sealed partial class AnsPopUpPackages : IMessage
{
    /// <summary>
    /// Each package has its own expiry, so entries of one list can run out at different times.
    /// </summary>
    public List<(long TID, DateTime ExpireTime)> List { get; set; } = [];
}
