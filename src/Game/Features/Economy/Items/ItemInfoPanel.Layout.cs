/*
 * Builds the controls of the item panel and wires their events. The constructor makes the two time
 * lines and connects the count picker and the buttons; CreateLayout then arranges these same
 * controls. The other half of the class fills them through the fields, so a control that must
 * change with the item has to be kept in one.
 */
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Game.Features.Economy.Rewards;
using Honeymoor.Game.Hud;

namespace Honeymoor.Game.Features.Economy.Items;

public sealed partial class ItemInfoPanel
{
    public const float PanelHeight = 540f;

    private readonly RewardCell _itemIcon = new() { FrameSize = 168f, ToolTipEnabled = false };
    private readonly Label _tabTypeText = new() { Kind = TextKind.Small };
    private readonly Label _nameText = new() { Kind = TextKind.Head };
    private readonly Label _itemDescText = new() { Kind = TextKind.Body, Fit = TextFit.Wrap, Size = 30f };
    private readonly Label _globalCoolTimeText = new();
    /// <summary>
    /// The whole line with clock and caption, kept apart from its value so that ShowTime can hide
    /// it when there is no time to tell.
    /// </summary>
    private readonly Control _globalCoolTimeObject;
    private readonly Label _buffTimeText = new();
    private readonly Control _buffTimeObject;
    private readonly CountPicker _countPicker = new();
    private readonly Button _useButton = new(kind: ButtonKind.Primary);
    private readonly GuideHint _useHint = new();
    private readonly Button _probabilityButton = new(kind: ButtonKind.Info) { Icon = "info" };

    public ItemInfoPanel()
    {
        // Made here because a field initialiser can't call an instance method such as TimeLine.
        _globalCoolTimeObject = TimeLine("UI_Inven_Wait", _globalCoolTimeText);
        _buffTimeObject = TimeLine("UI_Inven_Lasts", _buffTimeText);
        _countPicker.Picked += OnCountPicked;
        _probabilityButton.Clicked += OnClickProbability;
        _useButton.Add(_useHint);
        // The tap only raises UseClicked; the request goes out when a listener calls UseItem. The
        // event is read at the tap, so listeners may join after construction.
        _useButton.Clicked += () => UseClicked?.Invoke();
    }

    /// <summary>
    /// The empty growing control takes up the spare height, which keeps the picker and the buttons
    /// at the bottom however short the description is.
    /// </summary>
    protected override Control CreateLayout() => new Plate("well.row")
    {
        Padding = new Edges(28f, 26f),
        Children =
        [
            new Column
            {
                Gap = 16f,
                Children =
                [
                    new Row
                    {
                        Gap = 26f,
                        Children = [_itemIcon, new Column { Grow = 1f, Gap = 4f, Children = [_tabTypeText, _nameText, _itemDescText] }],
                    },
                    _globalCoolTimeObject, _buffTimeObject,
                    new Control { Grow = 1f },
                    _countPicker,
                    new Row
                    {
                        Gap = 24f, Even = true, Height = 104f,
                        Children = [Localized("UI_Summon_Chances", _probabilityButton), Localized("UI_Inven_Use", _useButton)],
                    },
                ],
            },
        ],
    };

    private Row TimeLine(string tID, Label value) => new()
    {
        Gap = 12f, ChildAnchor = Anchor.Middle,
        Children =
        [
            new Image("clock") { Width = 40f, Height = 40f },
            Localized(tID, new Label { Kind = TextKind.Body, Size = 30f, Grow = 1f }),
            value,
        ],
    };
}
