/*
 * Turns each pairing of a page and a language into a named scene. Register hands SceneDirectory
 * one callback per pairing, and that callback builds the page, gives it a Canvas and adds it to
 * the scene. SceneNames lists the same names from the same two sources, so callers can find what
 * was registered. The page builders are static and fill the controls with sample values, except on
 * the Lists page, where Rows supplies cells on request and RewardRow is filled anew for each
 * index.
 */
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Engine.Ui;
using Honeymoor.Engine.Ui.Kit;
using Honeymoor.Engine.Ui.Lists;
using SurfaceState = Honeymoor.Engine.Drawing.Surfaces.SurfaceState;

namespace Honeymoor.Engine.Gallery;

/// <summary>
/// Shows every control of the kit in all its states. Each scene can be opened in a window or drawn without one; their
/// names are "Gallery/" with the page and the language, such as "Gallery/Buttons/German".
/// </summary>
public static class KitGallery
{
    /// <summary>
    /// The key becomes the middle part of the scene name and need not match the method, as "Dialog"
    /// for AwayDialog shows. One more entry adds a scene in each language, both to SceneNames and
    /// to Register: five pages in five languages make 25 scenes. Builders may return a Page or a
    /// Dialog, since Func allows a more derived result than Control.
    /// </summary>
    private static readonly Dictionary<string, Func<GalleryTexts, Control>> Pages = new()
    {
        ["Buttons"] = Buttons,
        ["Controls"] = Controls,
        ["Lists"] = Lists,
        ["Heroes"] = Heroes,
        ["Dialog"] = AwayDialog,
    };

    /// <summary>
    /// The query is lazy and runs again on each enumeration, and it makes names only, without
    /// building a page. The names come grouped by page, with the languages in the order of
    /// GalleryTexts.Every.
    /// </summary>
    public static IEnumerable<string> SceneNames =>
        from page in Pages.Keys from texts in GalleryTexts.Every select NameOf(page, texts);

    /// <summary>
    /// Walks the same dictionary and the same list as SceneNames, which is what keeps the
    /// registered and the listed names equal. A filter added to one of them has to be added to the
    /// other.
    /// </summary>
    public static void Register(SceneDirectory scenes)
    {
        foreach (var (page, build) in Pages)
        {
            foreach (var texts in GalleryTexts.Every)
            {
                // The loop variables are new in each round, so each callback keeps its own builder
                // and language and does not end up with those of the last round.
                scenes.Register(NameOf(page, texts), scene =>
                {
                    // Building inside the callback gives each run its own tree of controls, so two
                    // scenes, or one scene opened twice, do not share a control.
                    var root = build(texts);
                    // The Canvas is attached before the root goes into the scene, so the tree is
                    // complete by the time the scene receives it.
                    root.AddComponent(new Canvas());
                    scene.Add(root);
                });
            }
        }
    }

    /// <summary>
    /// The one place where the name is put together. SceneNames and Register both call it, so a
    /// change to the format reaches the two at once.
    /// </summary>
    private static string NameOf(string page, GalleryTexts texts) => $"Gallery/{page}/{texts.Language}";

    /// <summary>
    /// Shows a table with one row for each of the six kinds and one column for each of the five
    /// states, 30 buttons in all. Another kind or state only needs an entry in its array.
    /// </summary>
    private static Page Buttons(GalleryTexts texts)
    {
        (string Text, ButtonKind Kind)[] kinds =
        [
            (texts.Claim, ButtonKind.Primary), (texts.Start, ButtonKind.Go), (texts.Details, ButtonKind.Info),
            (texts.Summon, ButtonKind.Special), (texts.Delete, ButtonKind.Danger), (texts.Cancel, ButtonKind.Plain),
        ];
        // ShownState fixes the look of a button, so hover, pressed and focus can be seen side by
        // side without any input. IsEnabled is turned off for Disabled alone, so that the button
        // matches its look.
        SurfaceState[] states = [SurfaceState.Normal, SurfaceState.Hover, SurfaceState.Pressed, SurfaceState.Focus, SurfaceState.Disabled];
        // Among the round buttons the position decides the kind: places 0 to 3 are Violet, 4
        // ("plus") is Go and 5 ("x") is Danger. "menu" at 1 has a plain dot and "mail" at 3 has
        // "99+", so reordering the icons moves these marks. Further down, the highlight colour in
        // SkillText is exchanged for a darker one on the sheet; Replace returns the text as it is
        // when it does not find the old code.
        return new Page("Buttons")
        {
            Counters = [new Counter("gold") { Text = "1.23M" }, new Counter("ruby") { Text = "4,850", HasPlus = true }],
            Content =
            [
                new Heading(texts.Details),
                .. kinds.Select(kind => new Row
                {
                    Gap = 22f, Even = true, Height = 74f,
                    Children = [.. states.Select(state => new Button(kind.Text, kind.Kind) { ShownState = state, IsEnabled = state != SurfaceState.Disabled })],
                }),
                new Heading(texts.Upgrade),
                new Row
                {
                    Gap = 22f, Even = true,
                    Children =
                    [
                        new Button(texts.ClaimDouble, ButtonKind.Primary) { Icon = "gift", HasDot = true },
                        new Button(texts.ClaimDouble, ButtonKind.Go),
                        new Button(texts.Summon, ButtonKind.Special) { Icon = "ticket", Under = "x10" },
                    ],
                },
                new Row
                {
                    Gap = 22f, ChildAnchor = Anchor.Center,
                    Children =
                    [
                        .. new[] { "back", "menu", "gear", "mail", "plus", "x" }.Select((icon, i) =>
                            new RoundButton(icon, i < 4 ? ButtonKind.Violet : i == 4 ? ButtonKind.Go : ButtonKind.Danger) { HasDot = i == 1, DotText = i == 3 ? "99+" : "" }),
                        new RoundButton("next") { IsMirrored = true },
                        new RoundButton("next") { IsEnabled = false },
                    ],
                },
                new Row
                {
                    Gap = 20f, Even = true,
                    Children =
                    [
                        Paper(texts.Upgrade, texts.UpgradeFailed),
                        Paper(texts.SkillTitle, texts.SkillText.Replace("#FFE07A", "#167A44", StringComparison.Ordinal)),
                    ],
                },
            ],
            Foot =
            [
                new Button(texts.Gear, ButtonKind.Info) { Icon = "formation" },
                new Button(texts.Items, ButtonKind.Special) { Icon = "book", HasDot = true },
                new Button(texts.Summon, ButtonKind.Primary) { Icon = "ticket" },
            ],
        };
    }

    /// <summary>
    /// The body wraps, so the plate can take a long sentence such as the German failure message in
    /// half the width of the page. Neither plate nor labels set a height. The single number for
    /// Padding relies on a conversion from float to Edges.
    /// </summary>
    private static Plate Paper(string title, string text) => new("sheet")
    {
        Corner = 26f,
        Padding = 30f,
        Children = [new Column { Gap = 6f, Children = [new Label(title) { Size = 32f }, new Label(text) { Kind = TextKind.Body, Fit = TextFit.Wrap }] }],
    };

    /// <summary>
    /// Each row varies one control. The toggles come as on, off and disabled, first as a switch and
    /// then as a check box. The slots go through tiers 1 to 6 with counts falling from x6 to x1, so
    /// tier and count add up to 7, and a last slot has a lock and no tier. The final row shows the
    /// ways to alter an image: partly filled around or upwards, grey, and mirrored.
    /// </summary>
    private static Page Controls(GalleryTexts texts) => new("Controls")
    {
        Content =
        [
            new TabBar { Children = [new Tab(texts.All), new Tab(texts.Gear), new Tab(texts.Items) { HasDot = true }, new Tab(texts.Summon)], Selected = 1 },
            new TabBar { Children = [.. new[] { "defense", "attack", "crit", "essence", "regen" }.Select(icon => new Tab(icon: icon))] },
            new Row
            {
                Gap = 30f, Height = 76f, ChildAnchor = Anchor.Center,
                Children =
                [
                    new Toggle { IsOn = true }, new Toggle(), new Toggle { IsOn = true, IsEnabled = false },
                    new Toggle { IsCheckBox = true, IsOn = true }, new Toggle { IsCheckBox = true }, new Toggle { IsCheckBox = true, IsOn = true, IsEnabled = false },
                    new Slider { Value = 0.63f, Grow = 1f, Anchor = Anchor.Middle },
                ],
            },
            new Row
            {
                Gap = 30f, Even = true, Height = 30f,
                Children =
                [
                    new Gauge("hero") { Value = 0.72f, Before = 0.86f, Text = "7,240 / 10,000" },
                    new Gauge("boss") { Value = 0.45f, Before = 0.52f, Ticks = 10 },
                    new Gauge("exp") { Value = 0.58f, Text = "36 / 50" },
                ],
            },
            new Heading(texts.Items),
            new Row
            {
                Gap = 18f, Even = true, Padding = new Edges(0f, 10f),
                Children =
                [
                    new Slot { Tier = 1, Icon = "potion", Count = "x6" }, new Slot { Tier = 2, Icon = "leaf", Count = "x5" },
                    new Slot { Tier = 3, Icon = "shard", Count = "x4", HasDot = true }, new Slot { Tier = 4, Icon = "scroll", Count = "x3", IsSelected = true },
                    new Slot { Tier = 5, Icon = "key", Count = "x2" }, new Slot { Tier = 6, Icon = "ruby", Count = "x1" }, new Slot { Icon = "lock" },
                ],
            },
            new InputField(texts.NameHint),
            new Notice(texts.GoldMissing, "gold", isWarning: true),
            new Notice(texts.Saved),
            new Row
            {
                Gap = 20f, Height = 330f,
                Children =
                [
                    new Tooltip
                    {
                        // The long SkillText has to wrap within the width of the tooltip, and the
                        // row around it is fixed at 330 high, so a longer translation must still
                        // fit into that height.
                        Content =
                        [
                            new Row
                            {
                                Gap = 16f,
                                Children =
                                [
                                    new Slot { Tier = 5, Icon = "essence", Width = 82f },
                                    new Column { Grow = 1f, Gather = 0.5f, Children = [new Label(texts.SkillTitle) { Color = "butter" }, new Label("Lv. 7") { Kind = TextKind.Small }] },
                                ],
                            },
                            new Label(texts.SkillText) { Kind = TextKind.Body, Color = "white", Fit = TextFit.Wrap },
                        ],
                    },
                    new Plate("well.dark") { Grow = 1f, Padding = 20f, Children = [new EmptyState(texts.NothingHere, texts.WinFirst)] },
                ],
            },
            new Row
            {
                Gap = 24f,
                Children = [new Image("clock") { Width = 90f, FillAmount = 0.7f, Fill = ImageFill.Radial }, new Image("gold") { IsGrey = true, Width = 90f }, new Image("attack") { IsMirrored = true, Width = 90f }, new Image("health") { Width = 90f, FillAmount = 0.5f, Fill = ImageFill.Upwards }],
            },
        ],
    };

    /// <summary>
    /// Unlike the other pages, this one does not create its rows up front: the list gets a source
    /// and asks it for cells. The source takes the texts with it, since the list itself knows
    /// nothing of languages.
    /// </summary>
    private static Page Lists(GalleryTexts texts)
    {
        var list = new ListView { Gap = 12f, Padding = new Edges(0f, 0f, 22f, 0f), Grow = 1f };
        list.Source = new Rows(texts);
        return new Page("Lists")
        {
            Content = [new Plate("sheet") { Grow = 1f, Padding = new Edges(34f, 34f, 28f, 34f), Children = [list] }],
        };
    }

    private static Page Heroes(GalleryTexts texts)
    {
        // Paired by position with the roles in the next array. Each id needs a role at the same
        // index, as roles[i] throws when that array is the shorter one; extend both together.
        string[] ids = ["yun", "ada", "odo", "sable", "ivy", "bram", "korr", "fenn"];
        string[] roles = ["attack", "regen", "essence", "speed", "essence", "defense", "upgrade", "regen"];
        // The values fall with the position i by integer division. Tiers run 6, 6, 5, 5, 4, 4, 3,
        // 3 and stars 5, 5, 5, 4, 4, 4, 3, 3; levels go from 42 down to 28 and power from
        // "184,100" down to "121,100". The first four heroes are in the team. They return after
        // the eight as unknown cards with 12 / 30 shards, which is the 0.4 of their bar, so the
        // four columns hold three full rows.
        return new Page(texts.Summon)
        {
            Counters = [new Counter("gold") { Text = "1.23M" }, new Counter("ruby") { Text = "4,850", HasPlus = true }],
            Content =
            [
                new Plate { Height = 84f, Corner = 28f, Padding = new Edges(28f, 8f, 12f, 12f), Children = [SortingRow(texts)] },
                new Grid
                {
                    Columns = 4, ColumnGap = 12f, RowGap = 16f,
                    Children =
                    [
                        .. ids.Select((id, i) => new HeroCard
                        {
                            FigureId = id, Title = char.ToUpperInvariant(id[0]) + id[1..], Tier = 6 - i / 2, Role = roles[i], Level = $"Lv.{42 - i * 2}",
                            Stars = 5 - i / 3, Power = $"{184 - i * 9},100", IsInTeam = i < 4, HasDot = i == 1, IsSelected = i == 5,
                        }),
                        .. ids.Take(4).Select(id => new HeroCard { FigureId = id, IsUnknown = true, Shards = 0.4f, ShardsText = "12 / 30" }),
                    ],
                },
                new Row
                {
                    ChildAnchor = Anchor.Bottom, Even = true, Height = 330f,
                    Children =
                    [
                        new FigureView("bram") { FigureScale = 1.6f, FacesRight = true }, new FigureView("mina") { FigureScale = 1.6f, Clip = "Win" },
                        new FigureView("odo") { FigureScale = 1.6f },
                    ],
                },
            ],
        };
    }

    /// <summary>
    /// The number has Grow, so it takes up the slack and keeps the drop-down, fixed at 260 wide, at
    /// the end of the row in each language.
    /// </summary>
    private static Row SortingRow(GalleryTexts texts) => new()
    {
        Gap = 16f,
        ChildAnchor = Anchor.Center,
        Children =
        [
            new Image("power") { Width = 52f, Height = 52f }, new Label(texts.Experience) { Color = "haze" },
            new Label("2,481,906") { Kind = TextKind.Head, Color = "butter", Grow = 1f, Anchor = Anchor.Middle },
            new DropDown { Entries = [texts.Sorting, texts.Gold, texts.Essence], Width = 260f, Height = 60f },
        ],
    };

    /// <summary>
    /// The clock and the gauge agree: 12:34 of 24 hours is about 0.52, and 12 ticks make one for
    /// each two hours. The 14 icons fall from tier 5 and count 60 to tier 1 and count 8, by 5 - i /
    /// 3 and 60 - i * 4. A fifteenth icon would still give tier 1 and count 4, but a sixteenth
    /// would reach 0 in both.
    /// </summary>
    private static Dialog AwayDialog(GalleryTexts texts) => new(texts.AwayTitle)
    {
        Content =
        [
            new Row
            {
                Gap = 14f,
                Children = [new Image("clock") { Width = 58f }, new Label("12:34") { Size = 46f, Grow = 1f }, new Label(texts.UpTo) { Kind = TextKind.Body, Size = 30f }],
            },
            new Gauge { Value = 0.52f, Ticks = 12 },
            new InputField(texts.NameHint) { Text = texts.Gear },
            new Row
            {
                Gap = 12f, Even = true,
                Children = [Amount("gold", "1.84M", texts.Gold), Amount("exp", "52,300", texts.Experience), Amount("essence", "18,940", texts.Essence)],
            },
            new Grid
            {
                Columns = 5, ColumnGap = 28f, RowGap = 16f,
                Children = [.. "ruby shard ticket key scroll potion chest relic leaf essence book gift bag lab".Split(' ').Select((icon, i) => new Slot { Tier = 5 - i / 3, Icon = icon, Count = $"{60 - i * 4}" })],
            },
        ],
        Buttons = [new Button(texts.Claim, ButtonKind.Plain) { Height = 120f }, new Button(texts.ClaimDouble, ButtonKind.Primary) { Icon = "video", Under = texts.ShortVideo, HasDot = true }],
    };

    /// <summary>
    /// All three arguments are strings, so the compiler does not notice when they are swapped: the
    /// icon id comes first, then the amount, then its name.
    /// </summary>
    private static Plate Amount(string icon, string amount, string name) => new("well.value")
    {
        Corner = 30f,
        Padding = 14f,
        Children =
        [
            new Row
            {
                Gap = 10f,
                Children = [new Image(icon) { Width = 84f, Height = 84f }, new Column { Grow = 1f, Gather = 0.5f, Children = [new Label(amount) { Size = 40f }, new Label(name) { Kind = TextKind.Body }] }],
            },
        ],
    };

    /// <summary>
    /// Feeds the list on the Lists page. It stores no rows: a row is worked out from its index
    /// alone, so the same index gives the same content each time it is asked for.
    /// </summary>
    private sealed class Rows(GalleryTexts texts) : IListSource
    {
        /// <summary>
        /// Kept in a field so that each call of CellFor passes the same template object. Its
        /// factory makes nothing but RewardRow, which is what the cast in CellFor relies on. Being
        /// static, the lambda cannot capture the texts; they reach the row through Show.
        /// </summary>
        private readonly CellTemplate _template = new(static () => new RewardRow());

        /// <summary>
        /// A count this large works because it costs nothing here: controls come into play only
        /// when the list asks CellFor for an index.
        /// </summary>
        public int CountCells(ListView list) => 100_000;

        /// <summary>
        /// The same for each index, so no row has to be built to learn its size. It has to leave
        /// room for the content of RewardRow: the button of 76 with a padding of 10 above and below
        /// needs 96.
        /// </summary>
        public float SizeOfCell(ListView list, int index) => 112f;

        public ListCell CellFor(ListView list, int index)
        {
            // The cell may have shown another index before, so it is filled again on each call,
            // and Show has to set whatever depends on the index.
            var cell = list.TakeCell(_template);
            ((RewardRow)cell.Control).Show(texts, index);
            return cell;
        }
    }

    /// <summary>
    /// One row whose parts are created once and then refilled. The fields are the parts that Show
    /// changes; the Row and Column around them stay as built and need no reference.
    /// </summary>
    private sealed class RewardRow : Control
    {
        /// <summary>
        /// Shared by the rows. Show wraps the index by the length of this array, so icons can be
        /// added or removed as long as at least one remains.
        /// </summary>
        private static readonly string[] Icons = ["calendar", "gift", "mail", "chest", "trophy"];

        private readonly Plate _plate = new("well.row") { Padding = new Edges(14f, 10f) };
        private readonly Slot _slot = new() { Width = 88f };
        private readonly Label _name = new();
        private readonly Gauge _progress = new() { Height = 16f };
        private readonly Button _button = new() { Width = 200f, Height = 76f };

        /// <summary>
        /// Puts the tree together without any texts, because the factory in the template has none
        /// to give. Until Show has run, the name and the button are blank.
        /// </summary>
        public RewardRow()
        {
            _plate.Add(new Row
            {
                Gap = 20f,
                Children = [_slot, new Column { Grow = 1f, Gather = 0.5f, Gap = 6f, Children = [_name, _progress] }, _button],
            });
            Add(_plate);
        }

        /// <summary>
        /// Sets each property that differs between rows, in both directions, so nothing of an
        /// earlier index stays behind. Index 7 gives state 1: the "well.now" surface, tier 2, the
        /// "mail" icon, "Daily login 8" in English, a bar at 0.54 and an enabled Claim button with
        /// a dot. The index must not be negative, or the icon lookup would throw. Apart from the
        /// number, the look repeats after 30 rows, the least common multiple of 3, 5 and 6.
        /// </summary>
        public void Show(GalleryTexts texts, int index)
        {
            // State 1 can be claimed, state 0 can be started, and state 2 looks like state 0 but
            // has its button disabled.
            var state = index % 3;
            _plate.Surface = state == 1 ? "well.now" : "well.row";
            (_slot.Tier, _slot.Icon) = (1 + index % 6, Icons[index % Icons.Length]);
            // The index counts from 0 and the shown number from 1.
            _name.Text = $"{texts.DailyReward} {index + 1}";
            // The remainder is taken before the product, so the bar steps through 0.2, 0.37, 0.54,
            // 0.71 and 0.88 and does not reach 1.
            _progress.Value = 0.2f + index % 5 * 0.17f;
            (_button.Text, _button.Kind) = state == 1 ? (texts.Claim, ButtonKind.Primary) : (texts.Start, ButtonKind.Info);
            (_button.IsEnabled, _button.HasDot) = (state != 2, state == 1);
        }
    }
}
