/*
 * Buying runs through two methods: BuyInShop checks that the product is on offer, then Buy checks
 * the amount, takes the price, records the purchase and grants the goods. Buy can also be called
 * directly, and then none of the checks on the offer apply. The counters for purchases and bought
 * days are kept with a time or a period start and are read as zero once that period is over, so no
 * reset has to run. The packets for the shop list read the same counters through CountBought and
 * FindDays.
 */
using Honeymoor.Server.Requests;
using Honeymoor.Server.State;

namespace Honeymoor.Server.Rules;

/// <summary>What is sold, and how often it was bought.</summary>
internal static class Shops
{
    public static AnsShopData List(Turn turn) => new()
    {
        PurchasePoint = (int)Math.Min(int.MaxValue, turn.Player.Entity.PurchasePoint),
        ShopDataPackets = [.. turn.World.Rows<TableShop>().Where(shop => shop.isInGameActivated).Select(shop => ToPacket(turn, shop))],
    };

    /// <summary>The days on which the player bought in a shop since its period began; null for shops that don't reward them.</summary>
    public static ShopDays? FindDays(Turn turn, long shopID)
    {
        if (turn.World.Group<DailyShopScheduleDataGroup>().FindSchedule(shopID, turn.Now) is not { } schedule) return null;
        // A record with another start belongs to an earlier schedule, so a fresh one takes its
        // place. It isn't stored here; only Buy writes it.
        return turn.Player.ShopDays.Find(shopID) is { } days && days.Start == schedule.DailyShopStartDay
            ? days
            : new ShopDays(shopID, schedule.DailyShopStartDay);
    }

    /// <summary>How often a product was bought in its present period.</summary>
    public static int CountBought(Turn turn, TableShopProduct product)
    {
        if (turn.Player.Purchases.Find(product.ID) is not { } bought) return 0;
        // The old count stays in the record after its period and is only read as 0 until the next
        // purchase overwrites it.
        return Period.HasPassed(PeriodOf(product), bought.Time, turn.Now) ? 0 : bought.Count;
    }

    /// <summary>Buys something that one of the shops offers now.</summary>
    public static RewardResultPacket BuyInShop(Turn turn, long productID, int count)
    {
        // The pattern refuses an ID without a row and an inactive product alike.
        if (turn.World.Tables.Get<TableShopProduct>(productID) is not { IsProductActive: true } product)
            throw new Refusal(eErrorCode.NotFoundShopProduct);
        if (product.Shop is not { isInGameActivated: true }) throw new Refusal(eErrorCode.NotOpendShop);
        // Both ends are included: a purchase at exactly ProductEndDate still goes through.
        if (product.IsLimitedTime && (turn.Now < product.ProductStartDate || turn.Now > product.ProductEndDate))
            throw new Refusal(eErrorCode.NotOpendProduct);
        if (Offers.IsClosed(turn, product)) throw new Refusal(eErrorCode.IlligalPopUpPackageExpiredTime);
        var reward = Buy(turn, product, count);
        // Counted after Buy, so that a refused purchase doesn't advance a quest.
        turn.Quests.Count(eDefineConditionType.ShopBuy, product.ShopID, count);
        return reward;
    }

    /// <summary>Takes the price, whatever the game thinks it is, and hands over the goods.</summary>
    public static RewardResultPacket Buy(Turn turn, TableShopProduct product, int count)
    {
        // This must be read before the purchase is stored below, because both the limit and the
        // new count build on it.
        var bought = CountBought(turn, product);
        // Refusing counts below 1 also keeps the price, the points and the stored count from going
        // down.
        if (count < 1 || (count > 1 && !product.IsMultiPurchase)) throw new Refusal(eErrorCode.InvalidBuyCount);
        if (count > product.GetLeft(bought)) throw new Refusal(eErrorCode.ExceedPurchaseCount);
        // This check stands before Pay, so a refusal for lack of room comes before the price is
        // taken. Free products skip it.
        if (product.PurchaseMetaType != eDefineMetaType.Free) turn.Rewards.CheckRoom(product.ProductPackageID, count);
        Pay(turn, product, count);
        // Adding to the count of the present period starts a new one by itself: with 3 bought last
        // week and 2 now, a weekly product stores 2, not 5.
        turn.Player.Purchases.Set(new Purchase(product.ID, bought + count, turn.Now));
        // LastDay lets a day count once: a second purchase on the same date finds LastDay equal to
        // today and changes nothing.
        if (FindDays(turn, product.ShopID) is { } days && days.LastDay < turn.Now.Date)
            turn.Player.ShopDays.Set(days with { Days = (short)(days.Days + 1), LastDay = turn.Now.Date });
        // The cast makes the multiplication run in 64 bits, so a large count can't overflow an
        // int.
        turn.Player.Entity = turn.Player.Entity with { PurchasePoint = turn.Player.Entity.PurchasePoint + (long)product.PurchasePoint * count };
        var reward = turn.Rewards.Grant(product.ProductPackageID, count);
        turn.Rewards.Grant(reward, product.BonusPackageID, count);
        return reward;
    }

    private static void Pay(Turn turn, TableShopProduct product, int count)
    {
        // Widened before multiplying, for the same reason as the points in Buy.
        var price = (long)product.PurchaseValue * count;
        switch (product.PurchaseMetaType)
        {
            case eDefineMetaType.Free:
                break;
            // A price in capsules is one in hours of hunting, and capsules open as soon as they are given.
            case eDefineMetaType.Goods when product.PurchaseMetaID == (int)eDefineGoods.GoldCapsule:
                // The price becomes gold: 2 capsules apiece, 3 pieces and a capsule value of 500
                // cost 3000 gold. An overflow throws here instead of wrapping round to a small or
                // negative price.
                turn.Purse.Pay(eDefineGoods.Gold, checked(price * turn.Rewards.CapsuleValue(eDefineGoods.GoldCapsule)), eErrorCode.NotEnoughGoods);
                break;
            case eDefineMetaType.Goods:
                turn.Purse.Pay((eDefineGoods)product.PurchaseMetaID, price, eErrorCode.NotEnoughGoods);
                break;
            default:
                // Other kinds of payment are refused. Buy calls this before it writes anything, so
                // no purchase is recorded.
                throw new Refusal(eErrorCode.IlligalConditionBuyProduct);
        }
    }

    /// <summary>
    /// Only inactive products are left out. One outside its dates is still listed, and its packet
    /// carries the dates.
    /// </summary>
    private static IEnumerable<TableShopProduct> Products(World world, TableShop shop) =>
        (world.Group<ShopProductDataGroup>().GetProductList(shop.ID) ?? []).Where(product => product.IsProductActive);

    private static ShopDataPacket ToPacket(Turn turn, TableShop shop)
    {
        var days = FindDays(turn, shop.ID);
        return new ShopDataPacket
        {
            ShopID = shop.ID,
            ShopType = shop.ShopType,
            RefreshTime = shop.RefreshTime,
            NextRefreshDateTime = Period.NextAfter(shop.RefreshTime, turn.Now),
            DailyShopStart = days?.Start ?? default,
            DailyShopEnd = turn.World.Group<DailyShopScheduleDataGroup>().FindSchedule(shop.ID, turn.Now)?.DailyShopEndDay ?? default,
            CurrentPurchaseDay = days?.Days ?? 0,
            ReceivedPurchaseDay = days?.Received ?? 0,
            PurchaseDate = days?.LastDay ?? default,
            ShopProductDataPackets = [.. Products(turn.World, shop).Select(product => ToPacket(turn, product))],
        };
    }

    /// <summary>
    /// PurchaseCount falls back to 0 with a new period, while PurchaseDate still tells the time of
    /// the last purchase.
    /// </summary>
    private static ProductDataPacket ToPacket(Turn turn, TableShopProduct product) => new()
    {
        ProductID = product.ID,
        ShopID = product.ShopID,
        PurchaseCount = CountBought(turn, product),
        PurchaseDate = turn.Player.Purchases.Find(product.ID)?.Time ?? default,
        isLimitTime = product.IsLimitedTime,
        StartDate = product.ProductStartDate,
        EndDate = product.ProductEndDate,
    };

    private static eDefineRefreshTime PeriodOf(TableShopProduct product) => product.PurchaseLimitType switch
    {
        eDefinePurchaseLimitType.Daily => eDefineRefreshTime.Daily,
        eDefinePurchaseLimitType.Weekly => eDefineRefreshTime.Weekly,
        eDefinePurchaseLimitType.Monthly => eDefineRefreshTime.Monthly,
        _ => eDefineRefreshTime.None,
    };
}
