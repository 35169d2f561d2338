using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Game.Features.Economy.Shop.Currencies;

namespace Honeymoor.Game.Features.Economy.Shop;

public sealed partial class ShopPopup
{
    /// <summary>Below the last shelf there is room for whoever waits behind the counter.</summary>
    private const float CounterHeight = 420f;

    /// <summary>Below the tabs hangs the awning, whatever scrolls.</summary>
    private const float AwningHeight = 104f;

    /// <summary>With so much bare wall over the counter there is a window in it.</summary>
    private const float WindowRoom = 500f;

    private readonly IconGoods[] _extraGoodsList = [new(), new()];
    private readonly TotalCurrencyPanel _currencies = new();
    private readonly TabBar _tabs = new();
    private readonly Column _shelves = new("Shelves") { Gap = 50f, Padding = new Edges(0f, 6f, 20f, CounterHeight) };
    private readonly ScrollView _scroll = new("Shelves") { Grow = 1f };
    private readonly EmptyState _empty = new() { Grow = 1f };

    private readonly Plate _dailyReward = new("plate.plum") { Padding = new Edges(22f, 18f, 22f, 14f), Corner = 34f };
    private readonly Label _accruePurchaseDayText = new() { Color = "butter" };
    private readonly Image _dailyRewardCompleteObj = new("check") { Width = 40f, Height = 40f };
    private readonly ShopDailyRewardScroller _dailyShopScroller = new();
    private RemainTimeText _refreshDailyProductTime = null!;
    private Painting _window = null!;

    protected override Control CreateLayout()
    {
        _empty.SetActive(false);
        Localized("UI_Shop_Empty_1", _empty.Missing);
        Localized("UI_Shop_Empty_2", _empty.Advice);
        foreach (var shop in _defineShopList) _tabs.Add(Tab(TabTIDOf(shop)));
        _tabs.Changed += index => SetShopTab(_defineShopList[index]);
        _tabs.SetActive(_defineShopList.Count > 1);
        _scroll.Content = _shelves;
        _scroll.Scrolled += ClearSeenMarks;
        FillDailyReward();
        var store = new Control("Store");
        store.AddComponent(_pool);
        store.SetActive(false);
        return new Control
        {
            Children =
            [
                Wire(new Page
                {
                    Surface = "page.honey",
                    Backdrop = Room(),
                    Counters =
                    [
                        .. _extraGoodsList.Select(static goods => goods.AsControl()),
                        new RoundButton("bag") { OnClick = () => _currencies.OnTotalCurrencyEnabled(true) },
                    ],
                    Content = [_tabs, new Control { Height = AwningHeight }, _dailyReward, _empty, _scroll],
                }),
                _currencies.AsControl(), store,
            ],
        };
    }

    /// <summary>Behind the shelves: the wall with its awning, and the counter where Quince waits.</summary>
    private Control Room()
    {
        var counter = new Painting("shop-lamps") { Anchor = Anchor.Bottom };
        _window = counter.Lay("shop-window");
        counter.Put(new FigureView("quince") { FigureScale = 3.2f }, 540f, 1724f);
        counter.Put(new FigureView("pebbin") { FigureScale = 1.5f, Mood = "happy" }, 130f, 1684f);
        counter.Put(new FigureView("marzi") { FigureScale = 1.75f }, 866f, 1692f);
        counter.Lay("shop-counter");
        return new Control { Children = [new Painting("shop-wall") { Anchor = Anchor.Top }, counter] };
    }

    private static string TabTIDOf(eDefineShopType shop) => shop switch
    {
        eDefineShopType.Daily => "UI_Hud_DailyShop",
        eDefineShopType.VIP => "UI_Hud_MonthlyShop",
        _ => "UI_Hud_Shop",
    };

    private void FillDailyReward()
    {
        var remainTime = RemainTimeText.On(out _refreshDailyProductTime, align: TextAlign.Right);
        _dailyReward.Add(new Column
        {
            Gap = 12f,
            Children =
            [
                new Row
                {
                    Gap = 14f, ChildAnchor = Anchor.Middle,
                    Children = [Text("UI_Shop_DailyShop_1"), _accruePurchaseDayText, _dailyRewardCompleteObj, new Control { Grow = 1f }, remainTime],
                },
                _dailyShopScroller.AsControl(),
            ],
        });
        _dailyReward.SetActive(false);
    }
}
