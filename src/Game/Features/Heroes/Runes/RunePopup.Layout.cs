/*
 * Builds the controls of the rune popup and connects them to the handlers that change its state.
 * CreateLayout stacks Heroes, Desk, Drawer and Front in one column, and sets the carried rune and
 * the replace dialog beside the page, not inside it. The handlers reload a list or change the
 * selection, and ShowInfo then writes the outcome back into the labels, the button and the
 * hedgehog that are declared here.
 */
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Game.Features.Heroes.Roster;

namespace Honeymoor.Game.Features.Heroes.Runes;

/// <summary>Heroes above, the drawer with the runes below, and between them the hedgehog who shows what the chosen one does.</summary>
public sealed partial class RunePopup
{
    private const float Side = 24f;
    private const float FilterHeight = 74f;
    private const float DeskHeight = 186f;

    /// <summary>The drawer has more of a frame than the heroes. By this the desk lies over their part, so that both lists are equally high.</summary>
    private const float Overlap = 56f;

    /// <summary>
    /// Both scrollers take the popup itself, which a field initialiser can't hand over, so the
    /// constructor makes them.
    /// </summary>
    private readonly RuneHeroScroller _heroes;
    private readonly RuneScroller _runes;
    private readonly TabBar _types = new() { Width = 600f };
    private readonly HeroListFilter _heroFilter = new() { IsOneRow = true };
    /// <summary>
    /// It carries _types as its lead, and a field initialiser can't read another instance field, so
    /// this too is made in the constructor.
    /// </summary>
    private readonly HeroListFilter _runeFilter;
    private readonly FigureView _hedgehog = new("buttons") { FigureScale = 1.75f, FacesRight = true };
    private readonly Painting _light = new("soft-light") { Width = 240f };
    private readonly Slot _worn = new() { Width = 100f, LocalTurn = -16f, TakesInput = false };
    private readonly Label _infoName = new() { Size = 36f, Fit = TextFit.Shrink, Outline = 3f, OutlineColor = "night" };
    private readonly Image _infoIcon = new() { Width = 34f, Height = 34f, Anchor = Anchor.TopLeft };
    private readonly Label _infoText = new() { Kind = TextKind.Body, Size = 28f, Color = "butter", Fit = TextFit.Wrap, Height = 76f, Rise = 0f, Grow = 1f };
    private readonly Button _infoButton = new(kind: ButtonKind.Primary) { Width = 236f, Height = 92f };
    private readonly RuneReplacePopup _replacePopup = new();
    private readonly Control _hand = new("Hand") { TakesInput = false };

    /// <summary>Hangs below the finger, so that the face of the hero stays free.</summary>
    private readonly Control _carried = new("Carried") { Width = 140f, Height = 140f, Anchor = Anchor.TopLeft, Pivot = new(0.05f, 0.05f), LocalTurn = -9f };
    /// <summary>
    /// BeginDrag reads this width to work out where the rune flies back to, so it must stay set.
    /// </summary>
    private readonly Slot _dragSlot = new() { Width = 140f };

    protected override Control CreateLayout()
    {
        // The order counts. FilteredRunes takes selection 0 as no filter and compares any other
        // with the number of the RuneType, so a tab moved or put in between would show the wrong
        // runes.
        foreach (var tid in (string[])["UI_Rune_All", "UI_Rune_Strength", "UI_Rune_Guard", "UI_Rune_Kind"]) _types.Add(Tab(tid));
        // Another filter gives another list, in which the old scroll position means nothing. Only
        // Rune_Update keeps the position.
        _types.Changed += _ => _runes.ReloadData(keepPosition: false);
        _heroFilter.OnChangeValue += () => _heroes.ReloadData(keepPosition: false);
        _runeFilter.OnChangeValue += () => _runes.ReloadData(keepPosition: false);
        _infoButton.Clicked += OnClickInfo;
        _replacePopup.OnConfirmClicked += OnClickReplace;
        _carried.Add(new Painting("soft-light") { Width = 300f, Anchor = Anchor.Center });
        _carried.Add(_dragSlot);
        _carried.SetActive(false);
        _hand.Add(_carried);
        // The column's side margins of -24 let the desk and the front reach past the page's own
        // padding. Heroes and Drawer put the same 24 back as padding, so change Side for all of
        // them together.
        return new Control
        {
            Children =
            [
                Wire(new Page
                {
                    Content =
                    [
                        new Column { Grow = 1f, Even = true, Margin = new Edges(-Side, 0f, -Side, -Side), Children = [Heroes(), Desk(), Drawer(), Front()] },
                    ],
                }),
                _hand,
                _replacePopup.AsControl(),
            ],
        };
    }

    /// <summary>
    /// The bottom padding of 56 keeps the list clear of the strip that the desk covers.
    /// </summary>
    private Column Heroes()
    {
        var (filter, heroes) = (_heroFilter.AsControl(), _heroes.AsControl());
        (filter.Height, heroes.Grow) = (FilterHeight, 1f);
        return new Column { Gap = 12f, Padding = new Edges(Side, 0f, Side, Overlap), Children = [filter, heroes] };
    }

    /// <summary>
    /// It is 186 high but starts 56 further up, so it takes only 130 of the column's height.
    /// </summary>
    private Control Desk()
    {
        var desk = new Painting("rune-desk") { Anchor = Anchor.Bottom };
        desk.Put(new Plate
        {
            Width = 1040f, Height = 148f, Corner = 40f, Padding = new Edges(240f, 12f, 24f, 12f),
            Children =
            [
                new Row
                {
                    Gap = 20f, ChildAnchor = Anchor.Middle,
                    Children =
                    [
                        new Column { Grow = 1f, Children = [_infoName, new Row { Gap = 10f, Children = [_infoIcon, _infoText] }] },
                        _infoButton,
                    ],
                },
            ],
        }, 540f, 1018f);
        desk.Put(_light, 132f, 900f, new(0.5f, 0.5f));
        desk.Put(_hedgehog, 146f, 1004f);
        desk.Put(_worn, 96f, 888f, new(0.5f, 0.5f));
        return new Control("Desk") { Height = DeskHeight, Margin = new Edges(0f, -Overlap, 0f, 0f), Children = [desk] };
    }

    /// <summary>
    /// The list begins at 26 + 74 + 42 = 142 from the top, and the shade at 138, so that it lies
    /// across the list's upper edge. Whoever changes the padding, FilterHeight or the gap must move
    /// the shade as well.
    /// </summary>
    private Control Drawer()
    {
        var (filter, runes) = (_runeFilter.AsControl(), _runes.AsControl());
        (filter.Height, runes.Grow, runes.Margin) = (FilterHeight, 1f, new Edges(17f, 0f));
        return new Control("Drawer")
        {
            Children =
            [
                new Painting("rune-chest"),
                new Column { Gap = 42f, Padding = new Edges(Side, 26f, Side, 0f), Children = [filter, runes] },
                new Painting("rune-shade") { Anchor = Anchor.Top, Margin = new Edges(32f, 138f, 32f, 0f) },
            ],
        };
    }

    private static Control Front() => new("Front") { Height = 74f, Children = [new Painting("rune-chest-front") { Anchor = Anchor.Top, Offset = new(0f, -6f) }] };
}
