using Network;
using Shared.StaticData;

namespace Honeymoor.Game.Features.Economy.Summon;

/// <summary>What a view of results offers next: the same banner again, by hand or by itself.</summary>
internal sealed class SummonAgain
{
    /// <summary>Prices of as many summons as were bought last.</summary>
    private readonly List<TableGachaPrice> _autoSummonPriceDataList = [];
    private OwedRequest? _request;

    /// <summary>How an attempt to go on ended.</summary>
    public enum Outcome
    {
        Sent,

        /// <summary>The guest has left.</summary>
        Closed,

        /// <summary>Nothing to pay with, or only something that the player didn't choose.</summary>
        Stopped,
    }

    /// <summary>The last summon may still bring a result. One that ended without may have been paid, so it isn't repeated.</summary>
    public bool IsUnderWay => _request is { IsUnderWay: true };

    /// <summary>What the banner can be paid with; those that aren't needed are hidden.</summary>
    public IReadOnlyList<IconGoods> RequireGoodsList { get; } = [new(), new(), new(), new()];

    public void Refresh(TableGacha banner, IEnumerable<SummonPurchaseButton> buttons, Action<TableGachaPrice> clicked)
    {
        var prices = TableManager.Instance.Group<GachaPriceDataGroup>()?.GetPriceList(banner.ID) ?? [];
        var type = UIManager.Instance.AutoSummongData?.DefineSummonType ?? eDefineSummonType.None;
        _autoSummonPriceDataList.Clear();
        _autoSummonPriceDataList.AddRange(prices.Where(price => price.DefineSummonType == type).OrderBy(static price => price.Order));
        var goods = prices.Select(static price => price.PriceGoodsID).Distinct().OrderDescending().ToList();
        for (var i = 0; i < RequireGoodsList.Count; i++)
        {
            RequireGoodsList[i].Object.SetActive(i < goods.Count);
            if (i < goods.Count) RequireGoodsList[i].SetData(goods[i]);
        }
        foreach (var button in buttons)
        {
            button.SetData(banner.ID, inactiveWhenPriceCondition: false);
            button.OnPurchaseButtonClick = clicked;
        }
    }

    /// <summary>Summons once more for the first price that can be paid, never in other goods than those of the held price.</summary>
    public Outcome Go(TableGacha banner, TableGachaPrice? held)
    {
        if (banner.IsLimitedGacha && !banner.IsOpen(DataManager.Instance.CurrentServerTime))
        {
            ToastMessage.Show("UI_Gacha_Warning_Message_1");
            return Outcome.Closed;
        }
        var price = _autoSummonPriceDataList.Find(static price => price.IsOffered() && price.IsAffordable());
        if (price is null || (held is not null && held.PriceGoodsID != price.PriceGoodsID))
        {
            ToastMessage.Show(price is null ? "UI_Gacha_Auto_2" : "UI_AutoSummonOff_1");
            return Outcome.Stopped;
        }
        var client = NetworkManager.Instance.Client;
        _request = client.Owe(() => client.ReqGachaPickUp(price.ID));
        return Outcome.Sent;
    }

    /// <summary>The next summon isn't wanted any more, if it is still here.</summary>
    public void TakeBack() => _request?.TakeBack();
}
