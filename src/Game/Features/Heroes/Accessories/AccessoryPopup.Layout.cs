/*
 * Builds the controls of the accessory popup and lays them out, while ReloadData and its helpers
 * fill them. CreateLayout puts the hero, the name, the slots and the spark at fixed points of the
 * stage, hooks up the clicks, and adds the gull and the sheet with the details of the chosen
 * trinket. The controls are fields, so they exist before CreateLayout runs and later reloads write
 * to the same objects.
 */
using System.Numerics;
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Game.Hud;

namespace Honeymoor.Game.Features.Heroes.Accessories;

/// <summary>The hero stands between the cushions of the trinkets, and a gull on the sheet wears what is still closed.</summary>
public sealed partial class AccessoryPopup
{
    /// <summary>
    /// Paired by index with _slots, so both need the same length. The columns mirror each other
    /// about the hero at x 540: 540 - 364 = 176 and 540 + 364 = 904. Entries 0 and 1 are the left
    /// column, 2 and 3 the right one, and ShowGull relies on that order.
    /// </summary>
    private static readonly SKPoint[] Places = [new(176f, 622f), new(176f, 1002f), new(904f, 622f), new(904f, 1002f)];
    private static readonly Vector2 Middle = new(0.5f, 0.5f);

    private readonly Painting _stage = new("trinket-stage") { Anchor = Anchor.Middle, Offset = new(0f, 52f), Margin = new Edges(-24f, 0f) };
    private readonly FigureView _hero = new() { FacesRight = true };
    private readonly Painting _spark = new("soft-light") { Width = 220f };
    private readonly Label _heroNameText = new() { Size = 66f, Outline = 7f, OutlineColor = "night", Align = TextAlign.Center, MostWidth = 560f, Fit = TextFit.Shrink };
    private readonly AccessorySlot[] _slots =
        [new(eDefineAccessoryType.Ring), new(eDefineAccessoryType.Necklace), new(eDefineAccessoryType.brooch), new(eDefineAccessoryType.Earring)];

    private readonly FigureView _gull = new("gullion") { FigureScale = 1.6f };
    private readonly Image _borrowed = new() { Width = 56f, Height = 56f };
    private readonly Label _nameText = new() { Size = 50f, Grow = 1f };
    private readonly Label _levelText = new() { Size = 38f, Color = "soft" };
    private readonly Image _statIcon = new() { Width = 62f, Height = 62f };
    private readonly Label _statNameText = new() { Kind = TextKind.Body, Size = 36f, Color = "soft", Grow = 1f };
    private readonly Label _statValueText = new() { Size = 40f };
    private readonly Label _statNextValueText = new() { Size = 48f, Color = "gain" };
    /// <summary>
    /// Made in the constructor, because a field initializer can't refer to _statValueText, which
    /// this row contains.
    /// </summary>
    private readonly Row _currentStat;
    private readonly Button _upgradeButton = new(kind: ButtonKind.Primary) { Height = 140f };
    private readonly Label _maxLevelText = new() { Size = 40f, Align = TextAlign.Center };
    private readonly Button _allUpgradeButton = new(kind: ButtonKind.Go) { Height = 140f, Icon = "upgrade" };
    private readonly AccessoryUpgradeResultPopup _upgradeResultPopup = new();

    /// <summary>
    /// Hooks up the clicks as well as placing the controls, so running it twice on one popup would
    /// answer each click twice.
    /// </summary>
    protected override Control CreateLayout()
    {
        _stage.Put(_hero, 540f, 1206f);
        _stage.Put(_heroNameText, 540f, 202f, Middle);
        // The index picks the place: Ring (0) goes to 176, 622 and Earring (3) to 904, 1002.
        foreach (var (i, slot) in _slots.Index())
        {
            slot.Chosen += OnClickSlot;
            _stage.Put(slot, Places[i].X, Places[i].Y);
        }
        _stage.Put(_spark, 540f, 860f, Middle);
        // Hidden at rest; PlayLevelUp shows it for the flight and hides it on arrival. The place
        // given above is where that flight ends.
        _spark.SetActive(false);
        _upgradeButton.Clicked += OnClickLevelUp;
        _allUpgradeButton.Clicked += OnClickAllLevelUp;
        // Gull() stands before Sheet() among the children, so that the sheet covers her feet.
        var page = Wire(new Page
        {
            Surface = "page.dusk",
            HelpButton = HelpLink.Button(2061),
            Counters = [new IconGoods(eDefineGoods.AccessoryPiece).AsControl()],
            Content =
            [
                new Control { Grow = 1f, Children = [_stage] },
                new Control { Margin = new Edges(0f, 0f, 0f, 36f), Children = [.. Gull(), Sheet()] },
            ],
        });
        return new Control { Children = [page, _upgradeResultPopup.AsControl()] };
    }

    /// <summary>Her feet are behind the edge of the sheet.</summary>
    private Control[] Gull()
    {
        // Both hang from the same corner and let input through, so their offsets can be compared:
        // the trinket's middle lies 48 + 12 = 60 above the gull's foot point and 3 to the right of
        // it. Move one and the other has to follow.
        foreach (var part in (Control[])[_gull, _borrowed]) (part.Anchor, part.TakesInput) = (Anchor.TopRight, false);
        (_gull.Pivot, _gull.Offset) = (new(0.5f, 1f), new(-160f, 12f));
        (_borrowed.Pivot, _borrowed.Offset) = (Middle, new(-157f, -48f));
        return [_gull, _borrowed];
    }

    /// <summary>
    /// The last row holds both the upgrade button and the label for the highest level; ShowSelected
    /// shows just one of them at a time, beside the button for all trinkets.
    /// </summary>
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
                        Height = 116f, Corner = 34f, Padding = new Edges(22f, 0f, 28f, 0f),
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
