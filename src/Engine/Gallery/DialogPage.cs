/*
 * Puts together a sample dialog from fixed amounts and the texts of one language, with a gauge, an
 * input field, a grid of slots and two buttons. The buttons get no click action here; the way back
 * to the menu is hung on the dialog's CloseButton by GalleryScenes.Show.
 */
using Honeymoor.Engine.Ui;
using Honeymoor.Engine.Ui.Kit;

namespace Honeymoor.Engine.Gallery;

/// <summary>A dialog as the game greets its player with.</summary>
internal static class DialogPage
{
    /// <summary>
    /// The slots derive tier and count from their place: the first has tier 5 and count 60, the
    /// last of the 14, at i = 13, has tier 5 - 4 = 1 and count 60 - 52 = 8. A sixteenth icon would
    /// come to tier 0 and count 0.
    /// </summary>
    public static Dialog Build(GalleryTexts texts) => new(texts.AwayTitle)
    {
        Content =
        [
            new Row
            {
                Gap = 14f,
                Children =
                [
                    new Image("clock") { Width = 58f },
                    new Label("12:34") { Size = 46f, Grow = 1f },
                    new Label(texts.UpTo) { Kind = TextKind.Body, Size = 30f },
                ],
            },
            new Gauge { Value = 0.52f, Ticks = 12 },
            new InputField(texts.NameHint) { Text = texts.Gear },
            new Row
            {
                Gap = 12f, Even = true,
                Children =
                [
                    Amount("gold", "1.84M", texts.Gold),
                    Amount("exp", "52,300", texts.Experience),
                    Amount("essence", "18,940", texts.Essence),
                ],
            },
            new Grid
            {
                Columns = 5, ColumnGap = 28f, RowGap = 16f,
                Children = [.. "ruby shard ticket key scroll potion chest relic leaf essence book gift bag lab".Split(' ')
                    .Select((icon, i) => new Slot { Tier = 5 - i / 3, Icon = icon, Count = $"{60 - i * 4}" })],
            },
        ],
        Buttons =
        [
            new Button(texts.Claim, ButtonKind.Plain) { Height = 120f },
            new Button(texts.ClaimDouble, ButtonKind.Primary) { Icon = "video", Under = texts.ShortVideo, HasDot = true },
        ],
    };

    /// <summary>
    /// The plate's name follows the pattern that SurfaceSet gives to wells, so it relies on a well
    /// look "value" in the theme.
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
                Children =
                [
                    new Image(icon) { Width = 84f, Height = 84f },
                    new Column { Grow = 1f, Gather = 0.5f, Children = [new Label(amount) { Size = 40f }, new Label(name) { Kind = TextKind.Body }] },
                ],
            },
        ],
    };
}
