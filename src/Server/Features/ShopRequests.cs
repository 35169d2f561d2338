/*
 * Answers the shop requests: listing the shops, buying a product, claiming a reward for purchase
 * days and showing pop-up offers. Purchases and lists are left to Shops and Offers, while the
 * claim of a day is checked and stored here.
 */
using Honeymoor.Server.Requests;
using Honeymoor.Server.Rules;

namespace Honeymoor.Server.Features;

/// <summary>The shops.</summary>
internal static class ShopRequests
{
    public static void AddTo(RequestTable table)
    {
        table.Add<ReqShopData>((turn, _) => turn.Send(Shops.List(turn)));
        table.Add<ReqBuyInShop>(Buy);
        table.Add<ReqReceiveDailyShopReward>(ClaimDay);
        table.Add<ReqCheckPopUpPackage>((turn, _) =>
        {
            // Opening comes before listing, so that offers opened by this very request can appear
            // in the answer.
            Offers.Open(turn);
            turn.Send(Offers.List(turn));
        });
    }

    private static void ClaimDay(Turn turn, ReqReceiveDailyShopReward request)
    {
        if (Shops.FindDays(turn, request.ShopId) is not { } days
            || turn.World.Group<DailyShopDataGroup>().GetDailyShopList(request.ShopId)?
                .Find(row => row.RequestPurchaseDay == request.PurchaseDay) is not { } row)
            throw new Refusal(eErrorCode.NotFoundDailyShopReward);
        // A day passes when it is reached and lies above Received: with Days 3 and Received 1,
        // days 2 and 3 pass, while 1 and 4 are refused.
        if (request.PurchaseDay > days.Days) throw new Refusal(eErrorCode.NeedPurchaseCount);
        if (request.PurchaseDay <= days.Received) throw new Refusal(eErrorCode.AlreadyReceivedDailyShopReward);
        turn.Player.ShopDays.Set(days with { Received = request.PurchaseDay });
        var reward = turn.Rewards.Grant(row.ProductPackageID);
        turn.Answer(new AnsReceiveDailyShopReward { ShopID = request.ShopId, PurchaseDay = request.PurchaseDay, Reward = reward });
    }

    private static void Buy(Turn turn, ReqBuyInShop request)
    {
        // An unknown product yields null, which equals no ShopID, so this one check also refuses
        // products of another shop.
        if (turn.World.Tables.Get<TableShopProduct>(request.ProductID)?.ShopID != request.ShopID)
            throw new Refusal(eErrorCode.NotFoundShopProduct);
        var reward = Shops.BuyInShop(turn, request.ProductID, request.BuyCount);
        // The points are read after the purchase and capped before the cast, as a larger value
        // wouldn't fit an int.
        turn.Answer(new AnsBuyInShop
        {
            ShopID = request.ShopID,
            ProudctID = request.ProductID,
            BuyCount = request.BuyCount,
            PurchasePoint = (int)Math.Min(int.MaxValue, turn.Player.Entity.PurchasePoint),
            Reward = reward,
        });
    }
}
