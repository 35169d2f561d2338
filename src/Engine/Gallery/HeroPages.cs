/*
 * Builds two hero pages as nested trees of controls from fixed sample values and the words of one
 * GalleryTexts. Detail puts a stage with labels and buttons over it above a sheet of stats, while
 * Summon puts one large card above a grid of ten small ones. The private methods Card and Stat
 * make the repeated parts. No state is kept between calls, so each call returns a new tree that
 * its caller may change freely.
 */
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Engine.Ui;
using Honeymoor.Engine.Ui.Kit;

namespace Honeymoor.Engine.Gallery;

/// <summary>The two pages that make the most of a hero: its details, and its arrival.</summary>
internal static class HeroPages
{
    /// <summary>
    /// The numbers are samples written as text, so related ones have to be kept in step by hand.
    /// The experience gauge has Value 0.72 because 36 / 50 = 0.72, and the same "36 / 50" stands
    /// again under the Start button; change the three together.
    /// </summary>
    public static Page Detail(GalleryTexts texts) => new(texts.Details)
    {
        Surface = "page.honey",
        Counters = [new Counter("gold") { Text = "1.23M" }, new Counter("ruby") { Text = "4,850", HasPlus = true }],
        Content =
        [
            new Control
            {
                // A plain Control lets its children share one area, each placed by its own Anchor,
                // where a Row or Column would set them side by side. The HeroStage comes first in
                // the list so that the labels and buttons after it lie over the figure.
                Grow = 1f,
                Children =
                [
                    new HeroStage("odo") { Tier = 5 },
                    new Column
                    {
                        Anchor = Anchor.TopLeft, Gap = 6f, ChildAnchor = Anchor.TopLeft,
                        Children =
                        [
                            new TierLabel(texts.Sorting, 5),
                            new Label("Odo") { Size = 74f, Outline = 6f, OutlineColor = "night" },
                            new Label("Lv. 42") { Size = 44f, Color = "butter", Outline = 4f },
                        ],
                    },
                    new Column
                    {
                        Anchor = Anchor.TopRight, Gap = 22f,
                        Children = [new RoundButton("dress") { HasDot = true }, new RoundButton("book"), new RoundButton("auto")],
                    },
                    new RoundButton("next") { Anchor = Anchor.MiddleLeft, IsMirrored = true },
                    new RoundButton("next") { Anchor = Anchor.MiddleRight },
                    new Plate
                    {
                        Anchor = Anchor.BottomCenter, Corner = 28f, Width = 420f, Height = 72f, Offset = new(0f, 20f), Padding = new Edges(16f, 0f),
                        Children = [new Row
                        {
                            // The number has Grow and is centred, so it takes the width that the
                            // fixed icon and the gain leave over and stays in the middle of that
                            // space when the text changes.
                            Gap = 12f, ChildAnchor = Anchor.Middle,
                            Children =
                            [
                                new Image("power") { Width = 54f },
                                new Label("184,100") { Size = 44f, Color = "butter", Outline = 3f, Grow = 1f, Align = TextAlign.Center },
                                new Label("+2,310") { Size = 26f, Color = "#A6F06E" },
                            ],
                        }],
                    },
                ],
            },
            new Plate("sheet")
            {
                Corner = 50f, Padding = new Edges(38f, 34f, 38f, 44f),
                Children =
                [
                    new Column
                    {
                        // The stat names below are words borrowed from GalleryTexts, so the row
                        // with the attack icon reads "Start" in English. Go by the icon id, not by
                        // the label, to know which stat a row stands for.
                        Gap = 24f,
                        Children =
                        [
                            new TabBar
                            {
                                Children = [new Tab(texts.All), new Tab(texts.Details), new Tab(texts.Gear), new Tab(texts.Items) { HasDot = true }],
                            },
                            new Grid
                            {
                                Columns = 2, ColumnGap = 12f, RowGap = 10f,
                                Children =
                                [
                                    Stat("attack", texts.Start, "18,420", "+420"),
                                    Stat("health", texts.Essence, "96,300", "+1,850"),
                                    Stat("defense", texts.Gear, "4,870", "+96"),
                                    Stat("speed", texts.Gold, "125%", ""),
                                ],
                            },
                            new Gauge("exp") { Value = 0.72f, Text = "36 / 50", Height = 28f },
                            new Row
                            {
                                Gap = 30f, Even = true, Height = 126f,
                                Children =
                                [
                                    new Button(texts.Start) { Icon = "upgrade", Under = "36 / 50" },
                                    new Button(texts.Claim, ButtonKind.Primary) { Icon = "exp", Under = "12,400", HasDot = true },
                                ],
                            },
                        ],
                    },
                ],
            },
        ],
    };

    /// <summary>
    /// The ten small cards get their tier from 5 - i / 3 in integer division: places 0 to 2 give 5,
    /// 3 to 5 give 4, 6 to 8 give 3 and place 9 gives 2. Place 1, "sable", is marked as new. With
    /// five columns the ten ids fill two rows exactly; an eleventh would start a third.
    /// </summary>
    public static Page Summon(GalleryTexts texts) => new(texts.Summon)
    {
        Surface = "page.summon",
        Content =
        [
            new Column
            {
                // The large card passes a width of 340, while the cards in the grid pass null and
                // leave their width to the grid. Card also reads that null to place the "New" tag.
                Grow = 1f, Gather = 0.4f, Gap = 26f, ChildAnchor = Anchor.TopCenter,
                Children =
                [
                    Card("yun", 6, 340f, isNew: true),
                    new TierLabel(texts.Sorting, 6),
                    new Grid
                    {
                        Columns = 5, ColumnGap = 8f, RowGap = 30f, Anchor = Anchor.Fill,
                        Children = [.. "odo sable bram korr liri mina tock nilo pip grom".Split(' ').Select((id, i) => Card(id, 5 - i / 3, null, i == 1))],
                    },
                    new Label(texts.UpTo) { Kind = TextKind.Body, Size = 32f, Color = "#FFE9C4" },
                    new Gauge("luck") { Value = 0.53f, Width = 600f },
                ],
            },
            new Row
            {
                Gap = 32f, Even = true, Height = 126f,
                Children =
                [
                    new Button(texts.Cancel, ButtonKind.Plain),
                    new Button(texts.Summon, ButtonKind.Special) { Icon = "ticket", Under = "2,700" },
                ],
            },
        ],
    };

    /// <summary>
    /// The id must not be empty, because id[0] is read to capitalise the title; "odo" becomes
    /// "Odo". Stars follow from the tier in integer division, so tier 6 gives 4, tiers 5 and 4 give
    /// 3, and tiers 3 and 2 give 2. A null width means a small card in a grid, whose tag has a
    /// vertical offset of 60 instead of 100. "New" and "Lv.1" are the same in each language.
    /// </summary>
    private static HeroCard Card(string id, int tier, float? width, bool isNew) => new()
    {
        FigureId = id, Tier = tier, Width = width, Level = "Lv.1", Stars = 1 + tier / 2, Title = char.ToUpperInvariant(id[0]) + id[1..], Role = "attack",
        Children = isNew ? [new Tag("New") { Offset = new(10f, width is null ? 60f : 100f) }] : [],
    };

    /// <summary>
    /// An empty gain, as for speed, still adds its label, so the row keeps the same four children
    /// whether or not there is something to show.
    /// </summary>
    private static Plate Stat(string icon, string name, string value, string gain) => new("well.row")
    {
        Height = 76f, Padding = new Edges(14f, 0f, 16f, 0f),
        Children =
        [
            new Row
            {
                // Only the name has Grow, so a longer or shorter translation uses up the slack and
                // the value and gain stay at the end of the row.
                Gap = 10f, ChildAnchor = Anchor.Middle,
                Children =
                [
                    new Image(icon) { Width = 54f },
                    new Label(name) { Kind = TextKind.Body, Size = 30f, Grow = 1f },
                    new Label(value) { Size = 36f },
                    new Label(gain) { Size = 26f, Color = "gain" },
                ],
            },
        ],
    };
}
