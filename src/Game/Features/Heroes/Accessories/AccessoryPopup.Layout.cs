using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Game.Hud;

namespace Honeymoor.Game.Features.Heroes.Accessories;

/// <summary>The hero stands between the places of the trinkets.</summary>
public sealed partial class AccessoryPopup
{
    private readonly HeroStage _stage = new() { PedestalWidth = 620f };
    private readonly Label _heroNameText = new() { Size = 60f, Outline = 6f, OutlineColor = "night", Align = TextAlign.Center, Anchor = Anchor.Top };
    private readonly AccessorySlot[] _slots =
        [new(eDefineAccessoryType.Ring), new(eDefineAccessoryType.Necklace), new(eDefineAccessoryType.brooch), new(eDefineAccessoryType.Earring)];

    private readonly Label _nameText = new() { Size = 44f, Grow = 1f };
    private readonly Label _levelText = new() { Size = 36f, Color = "soft" };
    private readonly Image _statIcon = new() { Width = 52f, Height = 52f };
    private readonly Label _statNameText = new() { Kind = TextKind.Body, Size = 32f, Grow = 1f };
    private readonly Label _statValueText = new() { Size = 36f };
    private readonly Label _statNextValueText = new() { Size = 42f, Color = "gain" };
    private readonly Row _currentStat;
    private readonly Button _upgradeButton = new(kind: ButtonKind.Primary) { Height = 126f };
    private readonly Label _maxLevelText = new() { Size = 40f, Align = TextAlign.Center };
    private readonly Button _allUpgradeButton = new(kind: ButtonKind.Go) { Height = 126f, Icon = "upgrade" };
    private readonly AccessoryUpgradeResultPopup _upgradeResultPopup = new();

    protected override Control CreateLayout()
    {
        _stage.Hero.FigureScale = 3.2f;
        foreach (var slot in _slots) slot.Clicked += OnClickSlot;
        _upgradeButton.Clicked += OnClickLevelUp;
        _allUpgradeButton.Clicked += OnClickAllLevelUp;
        var page = Wire(new Page
        {
            Surface = "page.honey",
            HelpButton = HelpLink.Button(2061),
            Counters = [new IconGoods(eDefineGoods.AccessoryPiece).AsControl()],
            Content =
            [
                new Control
                {
                    Grow = 1f,
                    Children =
                    [
                        _stage, _heroNameText,
                        new Column { Anchor = Anchor.MiddleLeft, Gap = 90f, Children = [_slots[0], _slots[1]] },
                        new Column { Anchor = Anchor.MiddleRight, Gap = 90f, Children = [_slots[2], _slots[3]] },
                    ],
                },
                Sheet(),
            ],
        });
        return new Control { Children = [page, _upgradeResultPopup.AsControl()] };
    }

    private Plate Sheet() => new("sheet")
    {
        Corner = 50f, Padding = new Edges(38f, 34f, 38f, 44f),
        Children =
        [
            new Column
            {
                Gap = 24f,
                Children =
                [
                    new Row { Gap = 20f, ChildAnchor = Anchor.Middle, Children = [_nameText, _levelText] },
                    new Plate("well.row")
                    {
                        Height = 104f, Padding = new Edges(20f, 0f, 26f, 0f),
                        Children =
                            [new Row { Gap = 16f, ChildAnchor = Anchor.Middle, Children = [_statIcon, _statNameText, _currentStat, _statNextValueText] }],
                    },
                    new Row
                    {
                        Gap = 24f, Even = true, ChildAnchor = Anchor.Middle,
                        Children =
                        [
                            Localized("UI_Accessory_LevelUpAll", _allUpgradeButton), Localized("UI_Relic_LevelUp", _upgradeButton),
                            Localized("UI_Relic_MaxLevel", _maxLevelText),
                        ],
                    },
                ],
            },
        ],
    };
}
