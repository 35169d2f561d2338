using Shared.StaticData;

namespace Honeymoor.Play.Tests;

/// <summary>What a player does with all that piles up: clovers, golden tickets, coins, laurels, stamps, gold, and the experience of heroes who stay at home.</summary>
public sealed partial class Newcomer
{
    private const int CloversForALegend = 600;
    private const int EnoughSoup = 20;
    private const int WorthAStone = 30;
    private const long Soup = 16002;

    /// <summary>Tickets and trinkets for laurels, and the stamp card.</summary>
    private static readonly long[] Trades = [16012, 16015, 16026];

    private bool UseSavings() => TradeClovers() | MeetGuest() | VisitStall() | Trade() | StockSoup() | ResetReserve();

    /// <summary>Somebody new, and else whoever is in the party.</summary>
    private bool TradeClovers()
    {
        if (Player.BrevansData.GetGoods(eDefineGoods.CloverTicket) < CloversForALegend) return false;
        var offers = TableManager.Instance.Rows<TableGachaExchangeShop>()
            .Where(static offer => offer is { GachaID: HeroBanner, ExchangeGoodsPrice: CloversForALegend }).ToList();
        var offer = offers.Find(static offer => Player.FindHeroData(offer.PackageID) is null) ?? offers.Find(static offer => Party.HeroDict.ContainsKey(offer.PackageID)) ?? offers[0];
        Pass(SecondsPerScreen + SecondsToRead);
        return Ask(() => Client.ReqGachaExchange(offer.ID));
    }

    /// <summary>Golden tickets are for the star of these two weeks.</summary>
    private bool MeetGuest()
    {
        var guest = TableManager.Instance.Rows<TableGacha>().FirstOrDefault(static row => row is { IsLimitedGacha: true, DefineGachaType: eDefineGachaType.Gacha_Hero }
            && row.IsOpen(Player.CurrentServerTime));
        if (guest is null || FindPrice(guest.ID) is not { PriceGoodsID: eDefineGoods.GachaTiket_Hero_PickUp } price) return false;
        Draw(price);
        SummonCount += price.GachaCount;
        return true;
    }

    /// <summary>The most expensive thing of the festival that there are coins for.</summary>
    private bool VisitStall()
    {
        var offer = TableManager.Instance.Rows<TableCarnivalEvent>()
            .Where(static row => row.StartDay <= Player.CurrentServerTime && Player.CurrentServerTime < row.EndDay)
            .SelectMany(static row => TableManager.Instance.Group<EventShopProductDataGroup>()!.FindData(row.ID) ?? [])
            .Where(static product => Player.BrevansData.GetGoods((eDefineGoods)product.PurchaseMetaID) >= product.PurchaseValue
                && product.GetLeft(Player.GetCarnivalData(product.LinkedEventID).GetShopProductPurchaseCount(product.ID)) > 0)
            .MaxBy(static product => product.PurchaseValue);
        if (offer is null) return false;
        Pass(SecondsPerScreen);
        return Ask(() => Client.ReqCarnivalShopBuy(offer.ID, 1));
    }

    private bool Trade() => Trades.Aggregate(false, (traded, product) => traded | Buy(product));

    /// <summary>There is always a soup at hand while a boss is there.</summary>
    private bool StockSoup()
    {
        if (Player.QuickSlotRegistItemTID == 0 && FindItem(eDefineItemType.Potion) is { } soup)
        {
            (Player.QuickSlotRegistItemTID, Player.QuickSlotAutoUse, Player.QuickSlotAutoUseOnlyBoss) = (soup, true, true);
            EventManager.Instance.DispatchEvent(EventType.QuickSlotUpdate);
        }
        return Player.Items?.Exists(static item => item.ItemTable.ItemType == eDefineItemType.Potion && item.StackCount >= EnoughSoup) != true && Buy(Soup);
    }

    /// <summary>A memory stone brings back all experience of somebody who doesn't go out any more.</summary>
    private bool ResetReserve()
    {
        if (Player.BrevansData.GetGoods(eDefineGoods.HeroEXPStone) == 0) return false;
        var best = Player.HeroDataList.Where(static hero => !Party.HeroDict.ContainsKey(hero.TID)).MaxBy(static hero => hero.Level);
        if (best is not { Level: >= WorthAStone }) return false;
        Pass(SecondsPerScreen);
        return Ask(() => Client.ReqHeroRestoration(best.TID));
    }
}
