/*
 * Asks the server for shops, purchases and daily rewards, and brings the player's shop data up to
 * date from the answers. A request only reports whether it went out; its result comes later, when
 * Dispatch runs the matching handler. A purchase ends by owing a new load of the shops, which
 * leads back to ReqShopData and AnsShopData.
 */
namespace Network;

/// <summary>The shops and the offers that open by themselves.</summary>
public sealed partial class Client
{
    /// <summary>Loads the shops anew. Until they are there, screens see none.</summary>
    public bool ReqShopData()
    {
        if (!Send(new ReqShopData())) return false;
        // Reset only once the request is out: if Send refuses, no answer would come to fill the
        // shops again.
        Player.ResetShopData();
        return true;
    }

    public bool ReqBuyInShop(long shopID, long productID, eDefineMetaType metaType, int metaID, long metaValue, int count) => Send(new ReqBuyInShop
    {
        ShopID = shopID, ProductID = productID, MetaType = metaType, MetaID = metaID, Value = metaValue, BuyCount = (short)count,
    });

    public bool ReqReceiveDailyShopReward(long shopID, short purchaseDay) => Send(new ReqReceiveDailyShopReward { ShopId = shopID, PurchaseDay = purchaseDay });

    public bool ReqCheckPopUpPackage() => Send(new ReqCheckPopUpPackage());

    private void AnsShopData(AnsShopData message)
    {
        Player.SetShopData(message.ShopDataPackets);
        Player.TotalPurchasePoint = message.PurchasePoint;
        Raise(EventType.ShopProductUpdate);
    }

    private void AnsBuyInShop(AnsBuyInShop message)
    {
        Raise(EventType.GoodsUpdate);
        // For a shop that the tables don't know, only the goods event goes out: no quest counts
        // and no reload is owed.
        if (Tables.Get<TableShop>(message.ShopID) is not { } shop) return;
        // Costume shops show what was bought themselves.
        if (shop.ShopType != eDefineShopType.Costume) GameEvents.ShopPurchaseComplete.Raise(message.ProudctID, new RewardData(message.Reward));
        Quests.UpdateQuest(eDefineConditionType.ShopBuy, message.ShopID, message.BuyCount);
        // Owed rather than sent, because Send drops a request while another waits for its answer.
        Owe(ReqShopData);
    }

    /// <summary>The store was paid and the server has delivered.</summary>
    private void AnsIapReward(AnsIapReward message)
    {
        AnsBuyInShop(message);
        Player.PopUpPackageData.CheckPurchasePointCondition(message.PurchasePoint);
    }

    private void AnsPushReward(AnsPushReward message) => Raise(EventType.GoodsUpdate);

    private void AnsReceiveDailyShopReward(AnsReceiveDailyShopReward message)
    {
        // If the shop isn't loaded the day isn't noted, but the reward is still announced.
        Player.GetShopData(message.ShopID)?.ReceivedPurchaseDay = message.PurchaseDay;
        GameEvents.ShopDailyReward.Raise(message.PurchaseDay, new RewardData(message.Reward));
        Marketing?.ReceiveDailyShopReward(message.PurchaseDay);
    }

    private void AnsPopUpPackages(AnsPopUpPackages message)
    {
        Player.PopUpPackageData.SetData(message.List);
        Raise(EventType.ShopPopupProductUpdate);
    }
}
