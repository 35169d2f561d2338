/*
 * Builds the control tree of the festival popup and holds the controls that the rest of the class
 * fills. CreateLayout connects the claim button and the tab bar, then puts the mission column and
 * the stall into one tray, where the index of the chosen tab decides which of the two is active.
 * Stall makes the shop side from paintings and the product list. The reward popup is added beside
 * the page and not inside its content.
 */
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Game.Features.Economy.Rewards;

namespace Honeymoor.Game.Features.Economy.Festivals;

public sealed partial class CarnivalEventPopup
{
    private readonly FestivalScene _scene = new() { Margin = new Edges(-24f, -132f, -24f, 0f) };
    /// <summary>
    /// The length of this array is the number of counters: RefreshRequireGoods loops over it, hides
    /// slots that have no goods and passes over goods beyond the last slot.
    /// </summary>
    private readonly IconGoods[] _requireGoodsList = [new(), new()];
    private readonly Label _eventRemainTimeText = new() { Size = 36f, Color = "butter" };
    private readonly Label _eventDescriptionText = new() { Kind = TextKind.Body, Color = "haze", Align = TextAlign.Center, Fit = TextFit.Wrap, Size = 29f };
    private readonly TabBar _tabs = new();
    private readonly Tab _missionTab = new(icon: "quest");
    private readonly Tab _shopTab = new(icon: "shop");
    private readonly CarnivalEventMissionScroller _missionScroller = new();
    private readonly CarnivalEventShopProductScroller _shopProductScroller = new();
    private readonly Button _receiveAllButton = new(kind: ButtonKind.Primary) { Icon = "gift", Height = 114f };
    private readonly CommonRewardPopup _rewardPopup = new();

    protected override Control CreateLayout()
    {
        _receiveAllButton.Clicked += OnClickAllMissionRewardReceive;
        _tabs.Add(Localized("UI_Festival_Missions", _missionTab));
        _tabs.Add(Localized("UI_Festival_Shop", _shopTab));
        var missions = _missionScroller.AsControl();
        missions.Grow = 1f;
        var errands = new Column { Grow = 1f, Gap = 20f, Children = [missions, Localized("UI_Mission_All", _receiveAllButton)] };
        var stall = Stall();
        // Hidden from the start to agree with the first tab, so that the two columns don't share
        // the room before the tab bar reports a change.
        stall.SetActive(false);
        // The numbers follow the order of the Add calls above, 0 for missions and 1 for the shop,
        // so tabs that change places must change here too.
        _tabs.Changed += tab =>
        {
            errands.SetActive(tab == 0);
            stall.SetActive(tab == 1);
        };
        var page = Wire(new Page
        {
            Counters = [.. _requireGoodsList.Select(static goods => goods.AsControl())],
            Content =
            [
                _scene,
                new Tray
                {
                    Grow = 1f, Margin = new Edges(-24f, -40f, -24f, -24f), Padding = new Edges(30f, 54f, 30f, 30f),
                    Children =
                    [
                        new Column { Gap = 20f, Children = [_eventDescriptionText, _tabs, errands, stall] },
                        new Plate("plate.plum")
                        {
                            Anchor = Anchor.TopCenter, Pivot = new(0.5f, 0.5f), Offset = new(0f, -54f), Padding = new Edges(26f, 8f),
                            Children = [new Row { Gap = 12f, ChildAnchor = Anchor.Middle, Children = [new Image("clock") { Width = 44f, Height = 44f }, _eventRemainTimeText] }],
                        },
                    ],
                },
            ],
        });
        return new Control { Children = [page, _rewardPopup.AsControl()] };
    }

    /// <summary>Shelves below an awning that stays, and a counter with a mouse who has bought something, too.</summary>
    private Control Stall()
    {
        var shelves = _shopProductScroller.AsControl();
        // The 30 at each side puts back what the stall's own margin of -30 takes away; the 132 on
        // top keeps the first shelf clear of the awning.
        shelves.Margin = new Edges(30f, 132f, 30f, 0f);
        var counter = new Painting("stall-counter") { Anchor = Anchor.Bottom };
        counter.Put(new FigureView("tickle") { FigureScale = 1.66f, Mood = "happy" }, 792f, 1902f);
        // The margins of -30 cancel the tray's padding at the sides and the bottom, so that the
        // painted wall reaches its edges.
        return new Control("Stall")
        {
            Grow = 1f, Margin = new Edges(-30f, -10f, -30f, -30f), ClipsChildren = true,
            Children = [new Painting("stall-wall"), counter, shelves, new Painting("shop-awning") { Anchor = Anchor.Top }],
        };
    }
}
