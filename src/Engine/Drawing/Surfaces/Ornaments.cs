/*
 * Supplies the surfaces that are painted by code, each made from a name and a painting callback.
 * All yields them one after the other, and the callbacks run later, when a surface is painted.
 * Frames, the ribbon and the ticked box also run steps from the theme's recipes and add their own
 * details around them. Outlines are made by laying a larger shape in ink beneath the coloured one,
 * or by stroking a path before it is filled, so the order of the draw calls matters throughout.
 */
using Honeymoor.Engine.Drawing.Colors;
using Honeymoor.Engine.Drawing.Icons;
using Honeymoor.Engine.Drawing.Images;
using Honeymoor.Engine.Drawing.Shapes;

namespace Honeymoor.Engine.Drawing.Surfaces;

/// <summary>Paints the surfaces that are more than a stack of leaves: ribbon, frames, switches, pages.</summary>
internal sealed class Ornaments(Theme theme, Palette palette, ImageStore images, IconSet icons)
{
    /// <summary>
    /// With its border a spark reaches 16 from its middle, which is more than half a step, so the
    /// tips of neighbours overlap and the later one lies on top.
    /// </summary>
    private const float SparkSize = 11, SparkBorder = 5, SparkStep = 24;

    /// <summary>
    /// Runs lazily: a surface is made, and a frame's colours are looked up, only when the caller
    /// gets to it.
    /// </summary>
    public IEnumerable<Surface> All()
    {
        yield return Still("ribbon", 60, Ribbon, (_, _) => theme.Corners["ribbon"]);
        yield return Still("dot", 6, Dot);
        yield return Still("spark", 4, (canvas, r, _, _) => Spark(canvas, r.MidX, r.MidY, r.Height / 2, palette["honey"]));
        yield return Still("sectionLine", 0, SectionLine);
        yield return Still("dim", 0, Dim);
        yield return Still("cardFade", 0, CardFade);
        yield return Still("tick", 4, Tick);
        yield return Still("knob", 10, Knob, (_, _) => theme.Slider.Corner);
        foreach (var on in new[] { true, false })
            yield return new PaintedSurface(on ? "toggle.on" : "toggle.off", images, 8, (canvas, r, _, state) => Toggle(canvas, r, on, state), null, true);
        // The corner is a share of the shorter side here, and the surface has states because a
        // disabled box takes other colours.
        yield return new PaintedSurface("check.on", images, 8, Check, Part(theme.Corners["tag"]), true);
        foreach (var (name, page) in theme.Pages)
        {
            yield return new PaintedSurface("page." + name, images, 0, (canvas, r, _, _) => Page(canvas, r, page), kind: StillKind.Solid);
        }
        yield return Frame("frame.plain", theme.Slot.Plain, 0, theme.Slot.Corner, width => width * theme.Slot.Rim);
        for (var i = 0; i < palette.Tiers.Count; i++)
        {
            var tier = palette.Tiers[i];
            // Tiers are counted from 0 in the list but from 1 in the names, so the first tier
            // gives frame.1, card.1 and portrait.1.
            yield return Frame($"frame.{i + 1}", tier.Slots, tier.Sparks, theme.Slot.Corner, width => width * theme.Slot.Rim);
            // A card's rim has a fixed width, while the rims of frames and portraits grow with
            // their width. Portraits get no sparks.
            yield return Frame($"card.{i + 1}", tier.Slots, tier.Sparks, theme.Card.Corner, _ => theme.Card.Rim);
            yield return Frame($"portrait.{i + 1}", tier.Slots, 0, theme.Slot.Corner, width => width * theme.Slot.Rim);
        }
    }

    /// <summary>
    /// Size is the distance from the middle to a tip, and the border is added outside it. Without a
    /// border only the coloured spark is drawn.
    /// </summary>
    public void Spark(SKCanvas canvas, float x, float y, float size, SKColor color, float border = 0)
    {
        using var ink = Brush.Fill(palette.Ink);
        using var fill = Brush.Fill(color);
        using var outside = Shape.Spark(x, y, size + border, 0.24f);
        using var inside = Shape.Spark(x, y, size, 0.22f);
        if (border > 0) canvas.DrawPath(outside, ink);
        canvas.DrawPath(inside, fill);
    }

    /// <summary>
    /// For surfaces that look the same in each state. Their painters get a state only because the
    /// callback has that form, and they don't read it.
    /// </summary>
    private PaintedSurface Still(string name, float reach, Action<SKCanvas, SKRect, float, SurfaceState> paint, Func<float, float, float>? corner = null) =>
        new(name, images, reach, paint, corner);

    /// <summary>
    /// For a corner of 0.25, an area of 80 by 40 gets a radius of 10.
    /// </summary>
    private static Func<float, float, float> Part(float corner) => (width, height) => Math.Min(width, height) * corner;

    private PaintedSurface Frame(string name, ColorSlots colors, int sparks, float cornerPart, Func<float, float> rimOf)
    {
        // The results are dropped on purpose. Looking up the colours now means that one the
        // palette refuses shows when the frame is made and not while it is painted.
        foreach (var color in theme.Surfaces["frame"].Concat(theme.Surfaces["frameInside"]).SelectMany(s => s.Colors)) palette.Get(color, colors);
        return Still(name, 24, (canvas, r, corner, _) =>
        {
            var rim = rimOf(r.Width);
            foreach (var step in theme.Surfaces["frame"]) step.Draw(canvas, r, corner, 0, palette, colors);
            // The inner corner is smaller by the rim, so that both curves share a centre and the
            // rim keeps its width around the corner.
            foreach (var step in theme.Surfaces["frameInside"]) step.Draw(canvas, r.Inset(rim), corner - rim, 0, palette, colors);
            // Centres the row on the top edge: two sparks stand at -12 and 12 from the middle,
            // three at -24, 0 and 24. They stick out 15 above the area, within the reach of 24.
            for (var i = 0; i < sparks; i++) Spark(canvas, r.MidX + (i - (sparks - 1) / 2f) * SparkStep, r.Top + 1, SparkSize, new(0xFFFFF3B8), SparkBorder);
        }, (width, _) => width * cornerPart);
    }

    /// <summary>The title of a dialog lies on it; notched tails hang behind.</summary>
    private void Ribbon(SKCanvas canvas, SKRect r, float corner, SurfaceState state)
    {
        var y = r.MidY;
        foreach (var side in new[] { -1, 1 })
        {
            // Side is -1 on the left and 1 on the right, so adding goes outwards and subtracting
            // goes inwards. For a left edge at 100, inside is 126, notch 78 and outside 56.
            var edge = side < 0 ? r.Left : r.Right;
            var inside = edge - side * 26;
            var notch = edge + side * 22;
            var outside = edge + side * 44;
            // The notch lies at y + 14, halfway between the top and the bottom of the tail. The
            // tail hangs lower than the middle of the ribbon because it runs from y - 26 to y +
            // 54.
            using var tail = Shape.Polygon([new(inside, y - 26), new(outside, y - 26), new(notch, y + 14), new(outside, y + 54), new(inside, y + 54)]);
            using var ink = Brush.Line(palette.Ink, 12);
            using var fill = Brush.Fill([palette["#5E31BB-10"], palette["#5E31BB-50"]], tail.Bounds);
            // The stroke is centred on the outline and the fill covers its inner half, which
            // leaves 6 of the 12 showing.
            canvas.DrawPath(tail, ink);
            canvas.DrawPath(tail, fill);
        }
        // Comes after the tails, so that the ribbon hides the 26 by which they run in beneath it.
        foreach (var step in theme.Surfaces["ribbon"]) step.Draw(canvas, r, corner, 0, palette, ColorSlots.None);
        foreach (var side in new[] { -1, 1 }) Spark(canvas, r.MidX + side * (r.Width / 2 - 42), y, 14, palette["honey"], SparkBorder);
    }

    /// <summary>Says "something new"; with a number on it, it is wider.</summary>
    private void Dot(SKCanvas canvas, SKRect r, float corner, SurfaceState state)
    {
        var round = r.Height / 2;
        using var ink = Brush.Fill(palette.Ink);
        using var fill = Brush.Fill(palette.Get(theme.Dot.Fill), r);
        using var light = Brush.Fill(SKColors.White.Fade(0.5f));
        canvas.DrawRoundRect(r.Inset(-3), round + 3, round + 3, ink);
        canvas.DrawRoundRect(r, round, round, fill);
        // A highlight up and left of the middle. It is measured by width and height apart, so it
        // stretches along with a wide dot.
        canvas.DrawOval(r.MidX - r.Width * 0.15f, r.MidY - r.Height * 0.225f, r.Width * 0.175f, r.Height * 0.1f, light);
    }

    private void SectionLine(SKCanvas canvas, SKRect r, float corner, SurfaceState state)
    {
        using var line = Brush.Across(r.Left, r.Right, palette["honey@0.7"], palette["honey@0"]);
        canvas.DrawRect(r, line);
    }

    /// <summary>The lower part of a hero card, dark enough for its texts.</summary>
    private void CardFade(SKCanvas canvas, SKRect r, float corner, SurfaceState state)
    {
        // The colours are spread evenly, so the fade is already at 0.86 halfway down and darkens
        // only a little after that.
        using var fade = Brush.Fill([palette["night@0"], palette["night@0.86"], palette["night@0.95"]], r);
        canvas.DrawRect(r, fade);
    }

    /// <summary>Marks what is chosen or belongs to the team.</summary>
    private void Tick(SKCanvas canvas, SKRect r, float corner, SurfaceState state)
    {
        var round = r.Height / 2;
        using var ink = Brush.Fill(palette.Ink);
        using var green = Brush.Fill(palette["pine"]);
        canvas.DrawCircle(r.MidX, r.MidY, round, ink);
        // Leaves a ring of ink as wide as 16 percent of the radius, so it scales with the size.
        canvas.DrawCircle(r.MidX, r.MidY, round * 0.84f, green);
        icons["check"].Draw(canvas, r.MidX, r.MidY, round * 1.1f, outline: 0);
    }

    /// <summary>The dark behind a dialog, a little lighter in the middle.</summary>
    private void Dim(SKCanvas canvas, SKRect r, float corner, SurfaceState state)
    {
        // Needs two entries in the theme: the first covers the whole area, the second is the glow
        // laid over it.
        var glow = palette.Get(theme.Dim[1]);
        using var dark = Brush.Fill(palette.Get(theme.Dim[0]));
        using var light = Brush.Round(r.MidX, r.Height * 0.47f, 900, glow, glow.Fade(0));
        canvas.DrawRect(r, dark);
        canvas.DrawRect(r, light);
    }

    private void Page(SKCanvas canvas, SKRect r, PageRules page)
    {
        using var fill = Brush.Fill(palette.Get(page.Fill), r);
        canvas.DrawRect(r, fill);
        // A page without a glow in its rules keeps the plain fill.
        if (page.Glow is { } glow)
        {
            using var light = Brush.Round(r.MidX, 380, 900, palette.Get(glow), palette.Get(glow).Fade(0));
            canvas.DrawRect(r, light);
        }
        using var pattern = Brush.Fill(SKColors.White.Fade(0.033f));
        // Counts from 0 up to and including the limit, so the pattern runs on to the far edge. A
        // height of 300 gives rows 0, 1 and 2.
        for (var row = 0; row <= r.Height / 120; row++)
        {
            for (var column = 0; column <= r.Width / 130; column++)
            {
                // Odd rows are shifted by half a column, so that the figures don't stand in
                // straight columns.
                float x = column * 130 + row % 2 * 65;
                float y = row * 120;
                // One figure in three is a spark, and the sum moves it along by row: columns 0, 3
                // and 6 in row 0, then 2 and 5 in row 1.
                if ((row + column) % 3 == 0)
                {
                    using var spark = Shape.Spark(x, y, 34);
                    canvas.DrawPath(spark, pattern);
                }
                else
                {
                    using var leaf = Shape.Leaf(Shape.Box(x - 20, y - 20, 40, 40), 20);
                    canvas.DrawRoundRect(leaf, pattern);
                }
            }
        }
    }

    private void Toggle(SKCanvas canvas, SKRect r, bool on, SurfaceState state)
    {
        var rules = theme.Toggle;
        var disabled = state == SurfaceState.Disabled;
        var round = r.Height / 2;
        // The middle of the knob is half the height away from its end, which is the centre of the
        // track's round cap.
        var knob = on ? r.Right - round : r.Left + round;
        // The radius in the rules holds for the height in the rules and is scaled to the real one.
        // A radius of 20 at height 50 becomes 10 at height 25.
        var size = rules.Knob * r.Height / rules.High;
        using var ink = Brush.Fill(palette.Ink);
        // Disabled goes before on and off, so a disabled switch has one track colour, and only the
        // knob's place and the spark tell which way it stands.
        using var track = Brush.Fill(palette.Get(disabled ? rules.Disabled : on ? rules.On : rules.Off), r);
        using var fill = Brush.Fill(palette.Get(rules.KnobFill), r);
        canvas.DrawRoundRect(r.Inset(-4), round + 4, round + 4, ink);
        canvas.DrawRoundRect(r, round, round, track);
        canvas.DrawCircle(knob, r.MidY, size + 4, ink);
        canvas.DrawCircle(knob, r.MidY, size, fill);
        if (on) Spark(canvas, knob, r.MidY, 13, palette.Get(disabled ? rules.Disabled[0] : rules.Sign));
    }

    /// <summary>A ticked box; the empty one is the surface "tag.empty".</summary>
    private void Check(SKCanvas canvas, SKRect r, float corner, SurfaceState state)
    {
        // The box borrows the colours of a button, so it follows the theme's "go" and "off"
        // buttons when they change.
        var colors = theme.Buttons[state == SurfaceState.Disabled ? "off" : "go"];
        foreach (var step in theme.Surfaces["tag"]) step.Draw(canvas, r, corner, 0, palette, colors);
        icons["check"].Draw(canvas, r.MidX, r.MidY, r.Height * 0.67f, outline: 2);
    }

    private void Knob(SKCanvas canvas, SKRect r, float corner, SurfaceState state)
    {
        using var ink = Brush.Fill(palette.Ink);
        using var lip = Brush.Fill(palette.Get(theme.Slider.Lip));
        using var fill = Brush.Fill(palette.Get(theme.Slider.Fill), r);
        // The knob stands on a lip that shows 4 below it. This area is first made longer by 4 and
        // then grown by 4 on each side, so the ink surrounds the face and the lip together.
        using var outside = Shape.Leaf(new SKRect(r.Left, r.Top, r.Right, r.Bottom + 4).Inset(-4), corner + 3);
        using var below = Shape.Leaf(r.Moved(0, 4), corner);
        using var face = Shape.Leaf(r, corner);
        canvas.DrawRoundRect(outside, ink);
        canvas.DrawRoundRect(below, lip);
        canvas.DrawRoundRect(face, fill);
        Spark(canvas, r.MidX, r.MidY, 13, palette.Get(theme.Slider.Sign));
    }
}
