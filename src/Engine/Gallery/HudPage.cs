/*
 * Builds the controls that lie over a battle, with fixed sample values in place of a running game.
 * Build sets the parts in layers: the painted Field at the back, then a SafeArea with a top
 * column, two side columns of round buttons and a bottom column. The private methods each return
 * one of these parts, and Foot calls Fighter for each member of the team. The controls hold no
 * link to each other, so a number shown in two places must be changed in both.
 */
using Honeymoor.Engine.Ui;
using Honeymoor.Engine.Ui.Kit;

namespace Honeymoor.Engine.Gallery;

/// <summary>The controls that lie over the field, in their usual places.</summary>
internal static class HudPage
{
    /// <summary>
    /// Quest repeats the side values 16 and 24 in its own margin, so that the top and the bottom
    /// groups keep the same distance from the edges of the screen. Change them together.
    /// </summary>
    private static readonly Edges ScreenMargin = new(16f, 14f, 24f, 18f);

    /// <summary>
    /// Field comes first so that the rest lies over it, and it stands outside the SafeArea so that
    /// the picture is not held back by the safe margins, while the controls are. Captions such as
    /// "05:12" and "2 / 3" are fixed samples and do not change with the language.
    /// </summary>
    public static Control Build(GalleryTexts texts) => new("Hud")
    {
        Ground = TextGround.Picture,
        Children =
        [
            new Field(),
            new SafeArea
            {
                Children =
                [
                    new Column { Anchor = Anchor.Top, Margin = ScreenMargin, Gap = 16f, Children = [Head(), Area(texts), Buffs(), Boss()] },
                    Side(Anchor.MiddleLeft,
                        new RoundButton("gift") { Caption = texts.Claim, HasDot = true },
                        new RoundButton("dress") { Caption = texts.Gear },
                        new RoundButton("video") { Caption = "05:12" }),
                    Side(Anchor.MiddleRight,
                        new RoundButton("skull", ButtonKind.Danger) { Caption = texts.Start, HasDot = true },
                        new RoundButton("bell") { Caption = "2 / 3" },
                        new RoundButton("auto", ButtonKind.Go) { Caption = texts.All }),
                    new Column { Anchor = Anchor.Bottom, Gap = 22f, Children = [Quest(texts), Foot(texts)] },
                ],
            },
        ],
    };

    /// <summary>
    /// The portrait group and the menu button have fixed widths. The two counters both have Grow =
    /// 1, so they share what is left of the row equally.
    /// </summary>
    private static Row Head() => new()
    {
        Gap = 12f, Height = 94f, ChildAnchor = Anchor.Middle,
        Children =
        [
            new Control
            {
                // A plain Control is used because the portrait has to overlap the plate, which a
                // Row would not allow. The portrait is listed after the plate so that it lies on
                // top.
                Width = 356f,
                Children =
                [
                    new Plate
                    {
                        // The margin and padding follow from the portrait, which is 94 wide at the
                        // left edge. The plate starts at 56, so 38 of it lie beneath the portrait,
                        // and the padding of 50 moves the content to 106, which leaves a gap of
                        // 12. A wider portrait needs a larger padding here.
                        Corner = 24f, Height = 78f, Anchor = Anchor.Middle, Margin = new Edges(56f, 0f, 0f, 0f), Padding = new Edges(50f, 4f, 16f, 12f),
                        Children =
                        [
                            new Column
                            {
                                // The name has Grow, so the level is pushed to the far end of the
                                // line whatever the length of the name.
                                Children =
                                [
                                    new Row { Children = [new Label("Ayla") { Grow = 1f }, new Label("Lv.42") { Size = 27f, Color = "butter" }] },
                                    new Gauge("exp") { Value = 0.62f, Height = 15f },
                                ],
                            },
                        ],
                    },
                    new Portrait { FigureId = "yun", Tier = 5, Width = 94f, Anchor = Anchor.MiddleLeft },
                ],
            },
            new Counter("gold") { Text = "1.23M", HasPlus = true, Grow = 1f },
            new Counter("ruby") { Text = "4,850", HasPlus = true, Grow = 1f },
            new RoundButton("menu") { Width = 76f, HasDot = true },
        ],
    };

    /// <summary>
    /// Enumerable.Range(1, 3) takes a start and a count, so it yields 1, 2 and 3, and the sign
    /// numbered 2 is the selected one. The spread puts the three signs directly into the row, as
    /// siblings of the plate and the camera.
    /// </summary>
    private static Row Area(GalleryTexts texts) => new()
    {
        Gap = 12f, Height = 76f, ChildAnchor = Anchor.Middle,
        Children =
        [
            new Plate
            {
                Grow = 1f, Height = 76f, Corner = 24f, Padding = new Edges(24f, 0f),
                Children =
                [
                    new Row
                    {
                        // The label has a fixed width of 220 so that the gauge starts at the same
                        // place in each language; the gauge then takes the rest up to the skull.
                        Gap = 10f, ChildAnchor = Anchor.Middle,
                        Children =
                        [
                            new Label(texts.Details) { Width = 220f },
                            new Gauge { Value = 0.58f, Ticks = 9, Height = 20f, Grow = 1f },
                            new Image("skull") { Width = 52f },
                        ],
                    },
                ],
            },
            new Image("camera") { Width = 46f },
            .. Enumerable.Range(1, 3).Select(number =>
                new PlateButton($"{number}") { Form = PlateButtonForm.Sign, Surface = "plate.plum", Height = 66f, IsSelected = number == 2 }),
        ],
    };

    /// <summary>
    /// Each pair holds an icon id and the time left as ready text, and one plate is made for each
    /// in the order of the array. Icon and time share one small plate: their vertical offsets have
    /// opposite signs, -6 and 10, which moves them apart so that the time covers less of the icon.
    /// </summary>
    private static Row Buffs() => new()
    {
        Gap = 16f,
        Children =
        [
            .. new[] { ("attack", "12m"), ("speed", "5m"), ("gold", "48m"), ("exp", "2h") }.Select(buff => new Plate("plate.buff")
            {
                Width = 62f, Height = 62f, Corner = 20f,
                Children =
                [
                    new Image(buff.Item1) { Width = 42f, Offset = new(0f, -6f) },
                    new Label(buff.Item2) { Size = 22f, Outline = 3.4f, OutlineColor = "night", Anchor = Anchor.BottomCenter, Offset = new(0f, 10f) },
                ],
            }),
        ],
    };

    /// <summary>
    /// Built like the player's group in Head, with a portrait laid over the left end of a plate,
    /// only larger. The portrait is as wide as the group is high, 116, so the two numbers belong
    /// together.
    /// </summary>
    private static Control Boss() => new()
    {
        Width = 740f, Height = 116f, Margin = new Edges(0f, 6f),
        Children =
        [
            new Plate("plate.boss")
            {
                // The plate starts at 64 and pads its content by 76, so the text begins at 140,
                // which is 24 past the right edge of the portrait at 116. The vertical margins of
                // 6 leave the plate 104 high within the 116, so the portrait stands out above and
                // below it.
                Margin = new Edges(64f, 6f, 0f, 6f), Padding = new Edges(76f, 8f, 24f, 14f),
                Children =
                [
                    new Column
                    {
                        Gather = 0.5f, Gap = 4f,
                        Children =
                        [
                            new Row { Children = [new Label("Grumbark") { Grow = 1f }, new Label("63%") { Color = "butter" }] },
                            new Gauge("boss") { Value = 0.62f, Before = 0.7f, Ticks = 8, Height = 30f },
                        ],
                    },
                ],
            },
            new Portrait { FigureId = "grumbark", Tier = 6, Width = 116f, Anchor = Anchor.MiddleLeft },
        ],
    };

    /// <summary>
    /// Serves both edges of the screen: the anchor picks the side, and the margin of 22 applies to
    /// left and right alike, so neither side needs its own value. The shared offset of -300 keeps
    /// the two columns level with each other. The buttons become the children in the order in which
    /// they are passed.
    /// </summary>
    private static Column Side(Anchor anchor, params Control[] buttons) => new()
    {
        Anchor = anchor, Offset = new(0f, -300f), Margin = new Edges(22f, 0f), Gap = 46f, Children = buttons,
    };

    /// <summary>
    /// The plate takes the width that the two round buttons of 80 leave over. The gauge shows 7 /
    /// 10 three times, as Value 0.7, as its text and through its 10 ticks, so a change to one calls
    /// for the others.
    /// </summary>
    private static Row Quest(GalleryTexts texts) => new()
    {
        Margin = new Edges(16f, 0f, 24f, 0f), Gap = 18f, ChildAnchor = Anchor.Middle,
        Children =
        [
            new Plate
            {
                Grow = 1f, Height = 96f, Corner = 30f, Padding = new Edges(14f, 10f, 24f, 10f),
                Children =
                [
                    new Row
                    {
                        // The column with the title and gauge is the only child with Grow, which
                        // keeps the reward and the arrow at the right end when the title is short.
                        Gap = 16f, ChildAnchor = Anchor.Middle,
                        Children =
                        [
                            new Slot { Tier = 3, Icon = "quest", Width = 72f },
                            new Column
                            {
                                Grow = 1f, Gap = 2f,
                                Children =
                                [
                                    new Label(texts.DailyReward),
                                    new Gauge("hero") { Value = 0.7f, Ticks = 10, Text = "7 / 10", Height = 22f },
                                ],
                            },
                            new Image("ruby") { Width = 54f }, new Label("x50") { Color = "butter" }, new Image("down") { Width = 32f },
                        ],
                    },
                ],
            },
            new RoundButton("meter") { Width = 80f },
            new RoundButton("chat", ButtonKind.Info) { Width = 80f, HasDot = true, DotText = "5" },
        ],
    };

    /// <summary>
    /// Stacks four rows: the team, the battle controls, four plate buttons and the menu tiles. The
    /// tiles come from pairs of icon and text, while PlateButton takes the text first, which is why
    /// Item2 is passed before Item1. Tile 0 is selected, tile 1 has a bare dot and tile 4 a dot
    /// with "3"; these go by position, so reordering the pairs moves the marks to other tiles.
    /// </summary>
    private static Tray Foot(GalleryTexts texts) => new()
    {
        Padding = new Edges(22f, 26f, 22f, 18f),
        Children =
        [
            new Column
            {
                Gap = 22f,
                Children =
                [
                    new Row
                    {
                        // Select picks its overload with an index here, because Fighter takes an
                        // id and an int, so the six ids get places 0 to 5. The seventh column
                        // holds a portrait without a figure and with "Lv.50" as its text. It is
                        // wrapped in a Column as the others are, and Even gives the seven the same
                        // width.
                        Gap = 15f, Even = true,
                        Children =
                        [
                            .. "bram korr yun liri odo mina".Split(' ').Select(Fighter),
                            new Column { Children = [new Portrait { WaitText = "Lv.50" }] },
                        ],
                    },
                    new Row
                    {
                        Gap = 14f, Height = 86f, ChildAnchor = Anchor.Middle,
                        Children =
                        [
                            new Button(texts.All, ButtonKind.Go) { Icon = "auto", Height = 80f, Grow = 1f },
                            .. Enumerable.Range(1, 3).Select(number =>
                                new PlateButton($"{number}") { Form = PlateButtonForm.Sign, Surface = "plate.choice", IsSelected = number == 1 }),
                            new Slot { Tier = 3, Icon = "potion", Count = "12", Width = 86f },
                            new Slot { Tier = 4, Icon = "essence", Count = "4", Width = 86f },
                            new PlateButton(icon: "plus") { Form = PlateButtonForm.Sign, Surface = "plate.empty", Width = 86f, Height = 86f },
                            new Button(texts.Start) { Icon = "move", Height = 80f, Grow = 1f },
                        ],
                    },
                    new Row
                    {
                        Gap = 12f, Even = true,
                        Children =
                        [
                            new PlateButton(texts.Summon, "heroes"),
                            new PlateButton(texts.Gear, "formation") { HasDot = true },
                            new PlateButton(texts.All, "pet"),
                            new PlateButton(texts.Items, "book"),
                        ],
                    },
                    new Row
                    {
                        Gap = 8f, Even = true,
                        Children =
                        [
                            .. new[] { ("heroes", texts.Summon), ("bag", texts.Gear), ("upgrade", texts.Claim),
                                ("contents", texts.Details), ("quest", texts.Start), ("shop", texts.Items) }
                                .Select((tile, i) => new PlateButton(tile.Item2, tile.Item1)
                                {
                                    Form = PlateButtonForm.Tile, Surface = "plate.menu", IsSelected = i == 0, HasDot = i is 1 or 4, DotText = i == 4 ? "3" : "",
                                }),
                            new Column
                            {
                                Width = 84f, Gather = 0.5f, Gap = 8f,
                                Children =
                                [
                                    new RoundButton("x", ButtonKind.Danger) { Width = 80f },
                                    new RoundButton("back") { Width = 76f, Anchor = Anchor.TopCenter },
                                ],
                            },
                        ],
                    },
                ],
            },
        ],
    };

    /// <summary>
    /// The place in the team decides how the portrait looks, so that one row shows several states
    /// at once. The gauge runs from 0.4 at place 0 to 0.9 at place 5; an eighth fighter, at place
    /// 7, would get 1.1, more than a full bar.
    /// </summary>
    private static Column Fighter(string id, int place) => new()
    {
        Gap = 10f,
        Children =
        [
            new Portrait
            {
                // Even places are ready, with Wait 0 and no text, as place % 2 is 0 and cancels
                // the product. Odd places wait: place 1 gives 0.4 and "4", place 3 gives 0.6 and
                // "10", place 5 gives 0.8 and "16". The tiers run 3, 4, 5, 6 and then start again
                // at 3.
                FigureId = id, Tier = 3 + place % 4, IsReady = place % 2 == 0,
                Wait = place % 2 * (0.3f + place * 0.1f), WaitText = place % 2 == 1 ? $"{place * 3 + 1}" : "",
            },
            new Gauge("hero") { Value = 0.4f + place * 0.1f, Height = 14f, Margin = new Edges(8f, 0f) },
        ],
    };

    /// <summary>A sunny fighting ground below the controls.</summary>
    private sealed class Field : Control
    {
        protected override void OnDraw(SKCanvas canvas, float opacity)
        {
            // The ground is looked up by name on each draw, so Field holds no reference to it and
            // has nothing to release.
            var ground = Look.Grounds["green-field"];
            // The order of the three calls matters, since what is drawn later covers what is there
            // already: the background first, then the props standing on it, then the air over
            // both.
            ground.DrawBehind(canvas, 0f, 0f);
            // The two extreme values span the whole range of float, so the bounds passed here do
            // not cut off any part of the ground.
            ground.DrawProps(canvas, 0f, float.MinValue, float.MaxValue);
            ground.DrawAir(canvas, 0f, 0f);
        }
    }
}
