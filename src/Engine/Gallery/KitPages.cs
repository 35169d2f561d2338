/*
 * Builds two sample pages that put the kit's controls side by side in fixed states, so that their
 * looks can be compared without playing. Each method takes the gallery's texts and returns a new
 * page as one nested initialiser; nothing is kept between calls, and no handlers are attached
 * here. Labels are read from the texts while the page is built, so a page keeps the strings it was
 * built with. Numbers, icon names and counter values are literals and do not follow the texts.
 */
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Engine.Ui;
using Honeymoor.Engine.Ui.Kit;
using SurfaceState = Honeymoor.Engine.Drawing.Surfaces.SurfaceState;

namespace Honeymoor.Engine.Gallery;

/// <summary>Buttons and the other controls of the kit, in all their states.</summary>
internal static class KitPages
{
    /// <summary>
    /// Crosses six kinds with five states, giving 30 buttons in six rows, one row per kind. Further
    /// down, the position in the icon array decides how a round button looks: 0 to 3 ("back" to
    /// "mail") are Violet, 4 ("plus") is Go and 5 ("x") is Danger. Position 1 ("menu") sets HasDot
    /// and position 3 ("mail") sets DotText to "99+". Inserting or moving an icon therefore shifts
    /// kinds and dots as well, unless the comparisons with i are changed too.
    /// </summary>
    public static Page Buttons(GalleryTexts texts)
    {
        (string Text, ButtonKind Kind)[] kinds =
        [
            (texts.Claim, ButtonKind.Primary), (texts.Start, ButtonKind.Go), (texts.Details, ButtonKind.Info),
            (texts.Summon, ButtonKind.Special), (texts.Delete, ButtonKind.Danger), (texts.Cancel, ButtonKind.Plain),
        ];
        // The order here is the order of the buttons within each row, and one more entry adds a
        // button to all six rows. The state is forced through ShownState, while IsEnabled is
        // derived from it: it is false for Disabled and true for the other four, so the two
        // settings agree.
        SurfaceState[] states = [SurfaceState.Normal, SurfaceState.Hover, SurfaceState.Pressed, SurfaceState.Focus, SurfaceState.Disabled];
        // The last row of Content swaps one colour code inside the skill text before it goes on a
        // sheet. The comparison is ordinal, so it is exact and case-sensitive: if the text is
        // written with another colour or in lower case, Replace returns it unchanged and the sheet
        // shows the text's own colour.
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
                            new RoundButton(icon, i < 4 ? ButtonKind.Violet : i == 4 ? ButtonKind.Go : ButtonKind.Danger)
                                { HasDot = i == 1, DotText = i == 3 ? "99+" : "" }),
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
    /// Samples are chosen to cover combinations: toggles and check boxes each appear on, off, and
    /// on but disabled. Gauges get Value and Text separately, so changing one leaves the other as
    /// it is. The slots run from Tier 1 with "x6" to Tier 6 with "x1", and the last one sets
    /// neither Tier nor Count, which leaves the defaults to be seen.
    /// </summary>
    public static Page Controls(GalleryTexts texts) => new("Controls")
    {
        Content =
        [
            new TabBar
            {
                // An initialiser assigns in written order, so the tabs are in place before
                // Selected is set.
                Children = [new Tab(texts.All), new Tab(texts.Gear), new Tab(texts.Items) { HasDot = true }, new Tab(texts.Summon)],
                Selected = 1,
            },
            new TabBar { Children = [.. new[] { "defense", "attack", "crit", "essence", "regen" }.Select(icon => new Tab(icon: icon))] },
            new Row
            {
                Gap = 30f, Height = 76f, ChildAnchor = Anchor.Center,
                Children =
                [
                    new Toggle { IsOn = true }, new Toggle(), new Toggle { IsOn = true, IsEnabled = false },
                    new Toggle { IsCheckBox = true, IsOn = true }, new Toggle { IsCheckBox = true },
                    new Toggle { IsCheckBox = true, IsOn = true, IsEnabled = false },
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
            new Notice(texts.GoldMissing, "gold", NoticeKind.Warning),
            new Notice(texts.Saved),
            new Row
            {
                Gap = 20f, Height = 330f,
                Children =
                [
                    new Tooltip
                    {
                        // The skill text goes in unaltered here, with its own colour codes, unlike
                        // on the sheet of the buttons page.
                        Content =
                        [
                            new Row
                            {
                                Gap = 16f,
                                Children =
                                [
                                    new Slot { Tier = 5, Icon = "essence", Width = 82f },
                                    new Column
                                    {
                                        Grow = 1f, Gather = 0.5f,
                                        Children = [new Label(texts.SkillTitle) { Color = "butter" }, new Label("Lv. 7") { Kind = TextKind.Small }],
                                    },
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
                Children =
                [
                    new Image("clock") { Width = 90f, FillAmount = 0.7f, Fill = ImageFill.Radial },
                    new Image("gold") { IsGrey = true, Width = 90f },
                    new Image("attack") { IsMirrored = true, Width = 90f },
                    new Image("health") { Width = 90f, FillAmount = 0.5f, Fill = ImageFill.Upwards },
                ],
            },
        ],
    };

    /// <summary>
    /// Gives both sheets of the buttons page the same frame, so a change here alters the two
    /// together. Each call makes its own plate and labels.
    /// </summary>
    private static Plate Paper(string title, string text) => new("sheet")
    {
        Corner = 26f,
        Padding = 30f,
        Children = [new Column
        {
            // Only the body is set to wrap; the title keeps the default fit, so a long translation
            // is handled differently in the two labels.
            Gap = 6f,
            Children = [new Label(title) { Size = 32f }, new Label(text) { Kind = TextKind.Body, Fit = TextFit.Wrap }],
        }],
    };
}
