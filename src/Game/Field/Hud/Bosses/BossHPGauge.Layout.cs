/*
 * Builds the controls of the boss gauge and wires them together, while SetTarget and the fixed
 * steps write the values into them. CreateLayout stacks the body, the goal text, the buffs and two
 * fold-out plates in one column. The buff panel drives the detail list: its stack changes supply
 * the data, and its detail requests open or close the plate. The stat plate opens by a click on
 * the portrait.
 */
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Game.Features.Heroes.Details;
using Honeymoor.Game.Field.Popups;

namespace Honeymoor.Game.Field.Hud;

public sealed partial class BossHPGauge
{
    private readonly Portrait _portrait = new() { Tier = 6, Width = 116f, Anchor = Anchor.MiddleLeft };
    private readonly Label _name = new() { Grow = 1f };
    private readonly Image _keyword = new() { Width = 36f, Height = 36f };
    private readonly Label _keywordName = new() { Kind = TextKind.Small, Color = "haze" };
    /// <summary>
    /// The left margin of 134 lines the text up with the name: the boss plate starts at 64 and pads
    /// its content by 70.
    /// </summary>
    private readonly Label _descText = new() { Kind = TextKind.Small, Outline = 4f, Color = "white", Margin = new Edges(134f, 0f, 0f, 0f) };
    private readonly Label _damageLevelText = new() { Size = 30f, Align = TextAlign.Center, Color = "#5A2A08", Outline = 0f };
    private readonly Plate _damageLevel = new("plate.honey") { Corner = 18f, Height = 46f, Padding = new Edges(16f, 0f, 16f, 2f) };
    private readonly Label _percent = new() { Color = "butter" };
    /// <summary>
    /// Its Value is also the state of the animation: each step moves it halfway from what is shown
    /// to the true ratio, so it must start full.
    /// </summary>
    private readonly Gauge _hpGauge = new("boss") { Ticks = 8, Height = 30f, Value = 1f };
    private readonly Label _remainTime = new() { Size = 28f };
    private readonly Gauge _timeGauge = new() { Height = 10f };
    private readonly Label _bossCount = new() { Size = 26f, Color = "butter" };
    private readonly Label _minionCount = new() { Size = 26f };

    private readonly Row _counts = new() { Gap = 12f, Height = 34f };

    private readonly BuffListPanel _buffListPanel = new();
    private readonly BossBuffList _bossBuffList = new();
    private readonly Plate _buffDetail = new() { Height = 470f, Padding = new Edges(18f, 16f) };

    private readonly HeroStatScroller _statScroller = new() { IsDisplayRealTimeStatValue = true, ShowDiff = false };
    private readonly Plate _statDetail = new() { Height = 410f, Padding = new Edges(18f, 16f) };

    protected override Control CreateLayout()
    {
        // The handler ignores the click unless the gauge is for bosses and the target is a
        // character with a table row.
        _portrait.Clicked += OnClickShowTargetDetail;
        _damageLevel.Add(_damageLevelText);
        _damageLevel.SetActive(false);
        // Count puts each label into a row with its icon. RefreshCounts hides that row through the
        // label's parent, so both labels must be wrapped here before counts are refreshed.
        _counts.Add(Count("skull", _bossCount));
        _counts.Add(Count("sprout", _minionCount));
        _statDetail.Add(_statScroller.AsControl());
        _statDetail.SetActive(false);
        // Hiding touches only the view. The value goes on following the boss's health, and the
        // whole gauge disappears once it reaches 0, even in a fight that shows time only.
        _hpGauge.SetActive(!HidesHealth);
        _percent.SetActive(!HidesHealth);
        // The list gets each change even while its plate is closed; it then only stores the buffs.
        _buffListPanel.StackChanged += _bossBuffList.SetData;
        _buffListPanel.DetailRequested += ShowBuffDetail;
        var list = _bossBuffList.AsControl();
        // Leaves room for the close button at the right: 64 wide, with 12 between it and the rows.
        list.Margin = new Edges(0f, 0f, 76f, 0f);
        _buffDetail.Add(list);
        // The button asks the buff panel to close rather than hiding the plate itself.
        _buffDetail.Add(new RoundButton("x", ButtonKind.Danger) { Width = 64f, Anchor = Anchor.TopRight, OnClick = _buffListPanel.OnClickBuffDetailClose });
        _buffDetail.SetActive(false);
        var buffs = _buffListPanel.AsControl();
        buffs.Margin = new Edges(130f, 0f, 0f, 0f);
        return new Column { Gap = 6f, Children = [Body(), _descText, buffs, _statDetail, _buffDetail] };
    }

    private void ShowBuffDetail(bool isShown)
    {
        _buffDetail.SetActive(isShown);
        // Changes that came in while the plate was closed never reached the rows, so they are
        // loaded on opening. The plate has to be active first, since SetData skips the rows of an
        // inactive list.
        if (isShown) _bossBuffList.ReloadData();
    }

    private Control Body() => new()
    {
        Height = 116f,
        Children =
        [
            new Plate("plate.boss")
            {
                // The portrait is 116 wide and lies over the plate's left end. Content starts at
                // 64 + 70 = 134, which leaves 18 free beside it.
                Margin = new Edges(64f, 6f, 0f, 6f), Padding = new Edges(70f, 8f, 20f, 12f),
                Children =
                [
                    new Row
                    {
                        Gap = 22f, ChildAnchor = Anchor.Middle,
                        Children =
                        [
                            new Column
                            {
                                Grow = 1f, Gather = 0.5f, Gap = 4f,
                                Children = [new Row { Gap = 10f, ChildAnchor = Anchor.Middle, Children = [_name, _damageLevel, _keyword, _keywordName, _percent] }, _hpGauge],
                            },
                            new Column
                            {
                                Width = 150f, Gather = 0.5f, Gap = 4f,
                                Children =
                                [
                                    new Row
                                    {
                                        Gap = 8f, ChildAnchor = Anchor.Middle,
                                        Children = [new Image("clock") { Width = 34f, Height = 34f }, _remainTime],
                                    },
                                    _timeGauge,
                                    _counts,
                                ],
                            },
                        ],
                    },
                ],
            },
            _portrait,
        ],
    };

    private static Row Count(string icon, Label text) => new()
    {
        Gap = 4f, ChildAnchor = Anchor.Middle,
        Children = [new Image(icon) { Width = 28f, Height = 28f }, text],
    };
}
