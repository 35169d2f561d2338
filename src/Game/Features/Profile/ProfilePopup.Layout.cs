/*
 * Builds the controls of the profile and the tree they hang in. The fields are made once with the
 * popup, and the other half of the class fills them at each reload. The dialog stacks the home
 * picture with its figures, the face beside four lines of text, two buttons, the filter and the
 * list of bonuses. The portrait and name popups hang beside the dialog rather than inside it, and
 * the filter passes its index on to the list.
 */
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Game.Hud;

namespace Honeymoor.Game.Features.Profile;

public sealed partial class ProfilePopup
{
    /// <summary>By <see cref="ProfileStatContentsType"/>.</summary>
    private static readonly string[] Filters =
    [
        "UI_Profile_Filter_All", "UI_Hud_Influence", "UI_Hud_MonsterLab", "UI_Hud_Mastery", "UI_Hud_Relic", "UI_Profile_Filter_Ancient", "UI_Hud_Collection",
        "UI_Hud_Pet", "UI_Hud_Costume", "UI_Profile_Filter_Neighbours", "UI_Hud_DailyCook",
    ];

    private readonly ProfileSelectPopup _thumbPopup = new();
    private readonly BrevansCreatePopup _nickNamePopup = new();
    /// <summary>
    /// The picture's width is also the room in which ShowParty spreads the heroes, so both follow
    /// from this one number.
    /// </summary>
    private const float HomeWidth = 862f;
    private const int MostHeroes = 10;

    private readonly Image _home = new() { Width = HomeWidth, Anchor = Anchor.TopCenter };
    /// <summary>
    /// A fixed set of figures, switched on and off by ShowParty instead of being made anew. They
    /// take no input and stand on the lower edge, from which ShowParty offsets them.
    /// </summary>
    private readonly FigureView[] _party = [.. Enumerable.Range(0, MostHeroes).Select(static _ => new FigureView
    {
        Anchor = Anchor.At(0.5f, 1f), Pivot = new(0.5f, 1f), FacesRight = true, TakesInput = false, FigureScale = 1.1f,
    })];
    private readonly PlayerFace _face = new(216f);
    /// <summary>
    /// Kept in a field, unlike the picture button, because ReloadData sets its dot.
    /// </summary>
    private readonly Button _nameButton = new(kind: ButtonKind.Info) { Icon = "quest" };
    private readonly Label _nameText = new() { Size = 46f, Fit = TextFit.Shrink };
    private readonly Label _levelText = new() { Size = 30f };
    private readonly Label _aidText = new() { Kind = TextKind.Body, Size = 25f };
    private readonly Label _worldText = new() { Kind = TextKind.Body, Size = 25f };
    private readonly DropDown _statListFilter = new() { Width = 380f };
    private readonly ProfileStatScroller _statScroller = new();

    protected override Control CreateLayout()
    {
        // A lambda, since the handler has an optional parameter that the event doesn't supply; a
        // tap passes no guide target.
        _nameButton.Clicked += () => OnClickNickName();
        // The index becomes the enum value directly, so the order of Filters must follow the enum.
        // Entry 0 has to be the one for all, which ResetFilter counts on.
        _statListFilter.Changed += filter => _statScroller.ReloadData((ProfileStatContentsType)filter);
        var stats = _statScroller.AsControl();
        // The list takes the height that the rows above leave of the sheet.
        stats.Grow = 1f;
        var title = Text("UI_Profile_Bonuses");
        title.Grow = 1f;
        return new Control
        {
            Children =
            [
                Wire(new Dialog
                {
                    SheetHeight = 1320f,
                    Content =
                    [
                        new Control { Height = 380f, ClipsChildren = true, ClipCorner = 30f, Children = [_home, .. _party] },
                        new Row
                        {
                            Gap = 30f, ChildAnchor = Anchor.Middle,
                            Children =
                            [
                                _face,
                                new Column { Grow = 1f, Gap = 4f, Children = [_nameText, _levelText, _aidText, _worldText] },
                            ],
                        },
                        new Row
                        {
                            Gap = 20f, Even = true,
                            Children = [Button("UI_Profile_Picture", () => OnClickThumb(), icon: "profile"), Localized("UI_Profile_Name", _nameButton)],
                        },
                        new Row { Gap = 16f, ChildAnchor = Anchor.Middle, Children = [title, _statListFilter] },
                        stats,
                    ],
                }),
                _thumbPopup.AsControl(),
                _nickNamePopup.AsControl(),
            ],
        };
    }
}
