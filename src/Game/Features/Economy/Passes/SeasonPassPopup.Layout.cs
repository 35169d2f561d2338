/*
 * Builds the pass popup's page and holds the controls that the other half of the class fills. From
 * top to bottom it stacks the tabs, a plate with the selected pass, the offers, the list of steps
 * and the button that claims everything. CreateLayout also connects that button and the list's
 * scrolling, which moves the sky behind the page.
 */
using Honeymoor.Engine.Drawing.Lettering;

namespace Honeymoor.Game.Features.Economy.Passes;

public sealed partial class SeasonPassPopup
{
    private readonly SeasonPassTabScroller _tabScroller = new();
    private readonly SeasonPassListScroller _listScroller = new();

    /// <summary>Higher than the screen: garden at its foot, stars at its top.</summary>
    private readonly Painting _sky = new("pass-sky") { Anchor = Anchor.Top, GoesOn = true };

    private readonly Image _passImage = new() { Width = 116f, Height = 116f, Anchor = Anchor.Center };
    private readonly Label _descriptionText = new() { Kind = TextKind.Body, Color = "haze", Fit = TextFit.Wrap, Size = 29f };
    private readonly Label _conditionNameText = new() { Size = 34f, Color = "white", Grow = 1f };
    private readonly Label _conditionCountText = new() { Size = 46f, Color = "butter", Outline = 3f, OutlineColor = "night", Align = TextAlign.Right };
    private readonly Row _offerRow = new("Offers") { Gap = 24f, Even = true };
    /// <summary>
    /// A pool of buttons for the other products. RefreshOffers adds to it when there are too few
    /// and hides the surplus by showing null, so buttons are reused.
    /// </summary>
    private readonly List<PassOffer> _offers = [];
    /// <summary>
    /// Kept out of the pool because it sells the selected pass's second row. It joins the offer row
    /// first, but RefreshOffers moves it behind the pooled buttons each time.
    /// </summary>
    private readonly PassOffer _secondRow = new(ButtonKind.Special);
    /// <summary>
    /// RefreshPass enables it and gives it a dot by the same test, whether any reached reward is
    /// unclaimed.
    /// </summary>
    private readonly Button _allRewardButton = new(kind: ButtonKind.Primary) { Icon = "gift", Height = 114f };

    protected override Control CreateLayout()
    {
        _allRewardButton.Clicked += OnClickAllReward;
        _listScroller.ListView.Scrolled += MoveSky;
        _offerRow.Add(_secondRow.Button);
        var list = _listScroller.AsControl();
        list.Grow = 1f;
        return Wire(new Page
        {
            Backdrop = _sky,
            Content =
            [
                _tabScroller.AsControl(),
                new Plate("plate.plum")
                {
                    Corner = 38f, Padding = new Edges(26f, 16f, 32f, 16f),
                    Children =
                    [
                        new Row
                        {
                            Gap = 30f, ChildAnchor = Anchor.Middle,
                            Children =
                            [
                                new Plate("postage") { Width = 146f, Height = 164f, LocalTurn = -7f, Anchor = Anchor.Center, Children = [_passImage] },
                                new Column
                                {
                                    Gap = 12f, Grow = 1f,
                                    Children = [_descriptionText, new Row { Gap = 16f, ChildAnchor = Anchor.Middle, Children = [_conditionNameText, _conditionCountText] }],
                                },
                            ],
                        },
                    ],
                },
                _offerRow, list, Localized("UI_Mission_All", _allRewardButton),
            ],
        });
    }

    /// <summary>The sky follows the list slowly.</summary>
    private void MoveSky()
    {
        // The sky shifts by the height it has beyond the page, times the scroll position. With a
        // page of 1900 and a sky of 2500, position 0.5 gives -300. Min keeps a sky shorter than
        // the page at 0 instead of pushing it down.
        if (_sky.ParentControl is { } page)
            _sky.LocalPosition = new(0f, MathF.Min(0f, page.Bounds.Height - _sky.Bounds.Height) * _listScroller.ListView.NormalisedPosition, 0f);
    }
}
