/*
 * Builds its page from what the look holds, so a new effect or kind of number appears without a
 * change here. Build makes one Number per kind for the top row and one Shown column per effect,
 * sorted by ordinal name so that the order stays the same between runs.
 */
using Honeymoor.Engine.Drawing;
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Engine.Ui;
using Honeymoor.Engine.Ui.Kit;
using Honeymoor.Engine.Ui.Lists;

namespace Honeymoor.Engine.Gallery;

/// <summary>All effects around a figure, over and over, and every kind of number.</summary>
internal static class EffectPage
{
    public static Page Build(Look look) => new("Effects")
    {
        Content =
        [
            new Row { Height = 150f, Even = true, Children = [.. look.Effects.NumberKinds.Keys.Select(kind => new Number(kind))] },
            new ScrollView
            {
                Grow = 1f,
                Content = new Grid { Columns = 4, RowGap = 24f, Children = [.. look.Effects.Names.Order(StringComparer.Ordinal).Select(Shown)] },
            },
        ],
    };

    private static Column Shown(string effect) => new()
    {
        Children =
        [
            new Control
            {
                // Figure and effect are children of the same control, not of the column, so that
                // they share one area instead of standing below each other.
                Height = 240f,
                Children =
                [
                    new FigureView("bram") { FigureScale = 0.9f, Anchor = Anchor.BottomCenter },
                    new EffectView(effect) { Loops = true, EffectScale = 0.9f },
                ],
            },
            new Label(effect) { Kind = TextKind.Small, Align = TextAlign.Center },
        ],
    };

    private sealed class Number(string kind) : Control
    {
        /// <summary>
        /// The kind "miss" shows a word, the others the same sample amount, placed at half the
        /// width and height of the control.
        /// </summary>
        protected override void OnDraw(SKCanvas canvas, float opacity) =>
            Look.Numbers.Draw(canvas, kind == "miss" ? "Miss" : "1,280", kind, Bounds.Width / 2f, Bounds.Height / 2f, 0.8f, opacity);
    }
}
