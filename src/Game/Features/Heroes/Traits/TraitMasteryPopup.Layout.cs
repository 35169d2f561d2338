/*
 * Builds the page of the trait garden and holds its controls. The sky, the stems, the scrolling
 * rows, the tabs and the card share one clipped view, while the dialogs stand beside the page. The
 * tabs report to OnSelectGroup, and the buttons at the foot open the reset and the plans.
 */
using Honeymoor.Game.Features.Economy.Rewards;
using Honeymoor.Game.Features.Heroes.Masteries;
using Honeymoor.Game.Hud;

namespace Honeymoor.Game.Features.Heroes.Traits;

public sealed partial class TraitMasteryPopup
{
    private const float HeadHeight = 132f;
    private const float PageSide = 24f;
    private static readonly string[] GroupIcons = ["fist", "defense", "clover"];

    private readonly Painting _sky = new("traits-sky") { Anchor = Anchor.Top, GoesOn = true };
    private readonly Control _view = new("Garden");
    private readonly TraitMasteryScroller _scroller = new();
    private readonly TraitStems _stems;
    private readonly TraitMasteryCellTooltip _tooltip;
    private readonly TabBar _groups = new() { Anchor = Anchor.Top, Margin = new Edges(34f, HeadHeight + 14f, 34f, 0f) };
    private readonly TraitMasteryBundleUnlockPopup _bundleUnlockPopup = new();
    private readonly TraitMasteryBundleResultPopup _bundleResultPopup = new();
    private readonly TraitMasteryResetPopup _resetPopup = new();
    private readonly CommonRewardPopup _resetCompletePopup = new();
    private readonly MasteryUnlockPopup _unlockPopup = new();
    private readonly MasteryPopup _plans = new();

    protected override Control CreateLayout()
    {
        // The number of icons sets the number of tabs. Text keys count from 1, so the first icon
        // goes with UI_Trait_Group_1, and a further icon needs a further key.
        for (var i = 0; i < GroupIcons.Length; i++) _groups.Add(Tab($"UI_Trait_Group_{i + 1}", GroupIcons[i]));
        _groups.Changed += OnSelectGroup;
        var garden = _scroller.AsControl();
        // Stems and rows get the same top margin of 132 + 100 = 232, below the tabs that start at
        // 146. If only one of them moved, the stems would miss their flowers.
        garden.Margin = _stems.Margin = new Edges(0f, HeadHeight + 100f, 0f, 0f);
        _view.ClipsChildren = true;
        _view.Grow = 1f;
        // The sky reaches up behind the head of the page and down to the tray.
        _view.Margin = new Edges(-PageSide, -HeadHeight, -PageSide, -PageSide);
        // Added from back to front: the stems run behind the flowers, and the card comes last so
        // that it lies over them.
        foreach (var part in (Control[])[_sky, _stems, garden, _groups, _tooltip]) _view.Add(part);
        return new Control
        {
            Children =
            [
                Wire(new Page
                {
                    Surface = "page.night",
                    HelpButton = HelpLink.Button(3041),
                    Counters = [new IconGoods(eDefineGoods.TraitMasteryToken).AsControl()],
                    Content = [_view],
                    Foot = [Button("UI_Trait_Reset", OnClickReset, ButtonKind.Plain, "auto"), Button("UI_Trait_Plans", () => _plans.OpenPopup(), ButtonKind.Info, "book")],
                }),
                _plans.AsControl(), _bundleUnlockPopup.AsControl(), _bundleResultPopup.AsControl(), _resetPopup.AsControl(), _resetCompletePopup.AsControl(),
                _unlockPopup.AsControl(),
            ],
        };
    }
}
