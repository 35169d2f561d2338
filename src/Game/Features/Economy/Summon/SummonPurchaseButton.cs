using Honeymoor.Engine.Drawing.Surfaces;
using Honeymoor.Engine.Motion;
using Honeymoor.Game.Hud;
using Network;
using Shared.StaticData;

namespace Honeymoor.Game.Features.Economy.Summon;

/// <summary>Summons for the first price that the player can pay: what is free, then tickets, then rubies. Its owner fills it anew when goods change.</summary>
public sealed class SummonPurchaseButton : Control
{
    /// <summary>Without a tap, so that nobody who still taps for something else pays rubies.</summary>
    private const float CalmSeconds = 1f;

    private readonly Button _button = new(kind: ButtonKind.Special);
    private readonly GuideHint _hint = new();
    private readonly IReadOnlyList<eDefineSummonType> _summonTypes;
    private TableGachaPrice? _tableData;
    private OwedRequest? _request;
    private Tween? _calm;

    /// <param name="summonTypes">How many summons the button may stand for.</param>
    public SummonPurchaseButton(params IReadOnlyList<eDefineSummonType> summonTypes) : base("Summon")
    {
        _summonTypes = summonTypes;
        _button.Clicked += OnClickTryPurchase;
        Height = 126f;
        Add(_button);
        _button.Add(_hint);
        _hint.SetActive(false);
    }

    /// <summary>Told with the price before the summon is asked for.</summary>
    public Action<TableGachaPrice>? OnPurchaseButtonClick { get; set; }

    /// <summary>None before a price was found.</summary>
    public TableGachaPrice? Price => _tableData;

    /// <summary>The summon is possible now.</summary>
    public bool IsOn { get; private set; }

    /// <summary>Its owner keeps taps from it for now.</summary>
    public bool IsCovered
    {
        get;
        set
        {
            field = value;
            ShowState();
        }
    }

    /// <summary>Offers a price of a banner.</summary>
    /// <param name="inactiveWhenPriceCondition">Without a price the button goes away; else it stays as it was.</param>
    public void SetData(long gachaID, bool inactiveWhenPriceCondition)
    {
        if (TableManager.Instance.Group<GachaPriceDataGroup>()?.GetPriceList(gachaID) is not { } prices) return;
        var found = FindPrice(prices);
        if (found is not null) SetData(found);
        if (inactiveWhenPriceCondition) SetActive(found is not null);
    }

    /// <summary>The button has just come within reach: if it costs rubies, it sleeps until the player has let go of it for a second.</summary>
    public void WaitForCalm()
    {
        EndCalm();
        if (_tableData?.PriceGoodsID != eDefineGoods.Ruby) return;
        _calm = this.Animate(0f, 1f, CalmSeconds, static _ => { }).InRealTime().Then(EndCalm);
        ShowState();
    }

    public void OnClickTryPurchase()
    {
        var client = NetworkManager.Instance.Client;
        // A second tap before the answer would pay twice.
        if (_request is { IsUnderWay: true } || client.LastSendedPacketType == typeof(ReqGachaPickUp)) return;
        if (_calm is { IsRunning: true })
        {
            WaitForCalm();
            return;
        }
        if (_tableData is not { } price || TableManager.Instance.Get<TableGacha>(price.GachaID) is not { } banner) return;
        if (banner.IsLimitedGacha && !banner.IsOpen(DataManager.Instance.CurrentServerTime))
        {
            ToastMessage.Show("UI_Gacha_Warning_Message_1");
            return;
        }
        if (DataManager.Instance.BrevansData.GetGoods(price.PriceGoodsID) < price.PriceGoodsValue)
        {
            ToastMessage.Show("UI_Common_Warning_Message_2");
            return;
        }
        OnPurchaseButtonClick?.Invoke(price);
        _request = client.Owe(() => client.ReqGachaPickUp(price.ID));
    }

    /// <summary>The first affordable price, smaller summons first; when there is none, the last one shows what is missing.</summary>
    private TableGachaPrice? FindPrice(List<TableGachaPrice> prices)
    {
        var choice = prices.Where(price => _summonTypes.Contains(price.DefineSummonType)).OrderBy(static price => price.DefineSummonType)
            .ThenBy(static price => price.Order).ToList();
        return choice.Find(static price => price.IsOffered() && price.IsAffordable()) ?? (choice.LastOrDefault() is { } last && last.IsOffered() ? last : null);
    }

    private void SetData(TableGachaPrice price)
    {
        var before = _tableData;
        _tableData = price;
        // Whoever has chosen another banner doesn't tap for the tickets of the last one any more.
        if (before?.GachaID != price.GachaID) EndCalm();
        else if (before.PriceGoodsID != price.PriceGoodsID) WaitForCalm();
        var banner = TableManager.Instance.Get<TableGacha>(price.GachaID);
        IsOn = DataManager.Instance.BrevansData.GetGoods(price.PriceGoodsID) >= price.PriceGoodsValue && banner?.IsOpen(DataManager.Instance.CurrentServerTime) == true;
        _hint.SetActive(price.IsWanted());
        // Rubies are dear: a summon that costs them looks different from one for tickets.
        _button.Kind = IsOn && price.PriceGoodsID != eDefineGoods.Ruby ? ButtonKind.Special : ButtonKind.Plain;
        _button.Icon = IconGoods.IconOf(price.PriceGoodsID);
        _button.Text = Texts.Format("UI_Summon_Text_1", CountOf(price.DefineSummonType));
        _button.Under = price.PriceGoodsValue.ToString("N0", Texts.Culture);
        ShowState();
    }

    private void EndCalm()
    {
        _calm?.Stop();
        ShowState();
    }

    /// <summary>Also asleep it answers taps, to say what is missing.</summary>
    private void ShowState() => _button.ShownState = !IsOn || IsCovered || _calm is { IsRunning: true } ? SurfaceState.Disabled : null;

    private static int CountOf(eDefineSummonType type) => type switch
    {
        eDefineSummonType.SummonCount_1 => 1,
        eDefineSummonType.SummonCount_10 => 10,
        eDefineSummonType.SummonCount_30 => 30,
        eDefineSummonType.SummonCount_300 => 300,
        _ => 0,
    };
}
