/*
 * Builds the shop screen from top to bottom: tabs, room for the awning, the panel of daily
 * rewards, the notice for an empty shop and the scrolling shelves. CreateLayout ties the tabs to
 * SetShopTab and scrolling to ClearSeenMarks, and IsArena decides on the backdrop, the space for
 * the awning and the padding of the shelves. FillDailyReward prepares the daily panel, which
 * RefreshDailyShop later fills and shows.
 */
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Game.Features.Economy.Shop.Currencies;

namespace Honeymoor.Game.Features.Economy.Shop;

public sealed partial class ShopPopup
{
    /// <summary>Below the tabs hangs the awning, whatever scrolls. Without tabs it begins right below the head.</summary>
    private const float AwningHeight = 104f;
    private const float AwningBelowHead = 132f;

    private readonly IconGoods[] _extraGoodsList = [new(), new()];
    private readonly TotalCurrencyPanel _currencies = new();
    private readonly TabBar _tabs = new();
    private readonly Column _shelves = new("Shelves") { Gap = 50f, };
    private readonly ScrollView _scroll = new("Shelves") { Grow = 1f };
    private readonly EmptyState _empty = new() { Grow = 1f };

    private readonly Plate _dailyReward = new("plate.plum") { Padding = new Edges(22f, 18f, 22f, 14f), Corner = 34f };
    private readonly Label _accruePurchaseDayText = new() { Color = "butter" };
    private readonly Image _dailyRewardCompleteObj = new("check") { Width = 40f, Height = 40f };
    private readonly ShopDailyRewardScroller _dailyShopScroller = new();
    /// <summary>
    /// Set by FillDailyReward through an out argument, so it must not be used before CreateLayout
    /// has run.
    /// </summary>
    private RemainTimeText _refreshDailyProductTime = null!;

    protected override Control CreateLayout()
    {
        _empty.SetActive(false);
        Localized("UI_Shop_Empty_1", _empty.Missing);
        Localized("UI_Shop_Empty_2", _empty.Advice);
        // The tabs follow the order of _defineShopList, because Changed hands back an index into
        // that same list. The list must therefore be filled before the layout is built and keep
        // its order afterwards.
        foreach (var shop in _defineShopList) _tabs.Add(Tab(TabTIDOf(shop)));
        _tabs.Changed += index => SetShopTab(_defineShopList[index]);
        // With a single shop there is nothing to choose, so the bar is hidden.
        _tabs.SetActive(_defineShopList.Count > 1);
        _shelves.Padding = new Edges(0f, 6f, 20f, IsArena ? ArenaCounterHeight : CounterHeight);
        _scroll.Content = _shelves;
        _scroll.Scrolled += ClearSeenMarks;
        FillDailyReward();
        var store = new Control("Store");
        // The pool sits on a control that is switched off, yet still belongs to the tree returned
        // below.
        store.AddComponent(_pool);
        store.SetActive(false);
        return new Control
        {
            Children =
            [
                Wire(new Page
                {
                    Surface = "page.honey",
                    Backdrop = IsArena ? ArenaRoom() : Room(),
                    Counters =
                    [
                        .. _extraGoodsList.Select(static goods => goods.AsControl()),
                        new RoundButton("bag") { OnClick = () => _currencies.OnTotalCurrencyEnabled(true) },
                    ],
                    Content = [_tabs, new Control { Height = IsArena ? AwningBelowHead : AwningHeight }, _dailyReward, _empty, _scroll],
                }),
                _currencies.AsControl(), store,
            ],
        };
    }

    /// <summary>
    /// Shops other than the daily and the VIP one share the general title.
    /// </summary>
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
                    // The empty control that grows takes up the spare width and pushes the
                    // remaining time to the far end of the row.
                    Gap = 14f, ChildAnchor = Anchor.Middle,
                    Children = [Text("UI_Shop_DailyShop_1"), _accruePurchaseDayText, _dailyRewardCompleteObj, new Control { Grow = 1f }, remainTime],
                },
                _dailyShopScroller.AsControl(),
            ],
        });
        // Stays hidden until RefreshDailyShop finds the daily tab chosen.
        _dailyReward.SetActive(false);
    }
}
