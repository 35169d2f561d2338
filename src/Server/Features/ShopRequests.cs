using Common;
using Honeymoor.Server.Requests;
using Honeymoor.Server.Rules;
using Shared.StaticData.Infos;

namespace Honeymoor.Server.Features;

/// <summary>The shops.</summary>
internal static class ShopRequests
{
    public static void AddTo(RequestTable table)
    {
        table.Add<ReqShopData>((turn, _) => turn.Send(Shops.List(turn)));
        table.Add<ReqBuyInShop>(Buy);
        table.Add<ReqCheckPopUpPackage>((turn, _) => turn.Send(new AnsPopUpPackages()));
    }

    private static void Buy(Turn turn, ReqBuyInShop request)
    {
        if (turn.World.Tables.Get<TableShopProduct>(request.ProductID) is not { IsProductActive: true } product || product.ShopID != request.ShopID)
            throw new Refusal(eErrorCode.NotFoundShopProduct);
        var reward = Shops.Buy(turn, product, request.BuyCount);
        turn.Quests.Count(eDefineConditionType.ShopBuy, product.ShopID, request.BuyCount);
        turn.TellNews();
        turn.Send(new AnsBuyInShop
        {
            ShopID = product.ShopID,
            ProudctID = product.ID,
            BuyCount = request.BuyCount,
            PurchasePoint = (int)Math.Min(int.MaxValue, turn.Player.Entity.PurchasePoint),
            Reward = reward,
        });
    }
}
