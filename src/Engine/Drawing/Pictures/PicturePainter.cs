/*
 * Turns the items of a picture into drawing calls. Draw takes them in order, so later ones cover
 * earlier ones, and a switch on Kind picks the way to paint each. Kinds that hold items, such as
 * group, within or repeat, change the canvas, call Draw again for what they hold and restore the
 * canvas afterwards, so places and clips nest. Props, landmarks and loose drawings become pieces
 * for the shared Painter, while icons and figures paint themselves once the canvas is in place.
 * Scenery and area data are read on first need and then kept.
 */
using System.Collections.Concurrent;
using Honeymoor.Engine.Drawing.Colors;
using Honeymoor.Engine.Drawing.Data;
using Honeymoor.Engine.Drawing.Figures;
using Honeymoor.Engine.Drawing.Grounds;
using Honeymoor.Engine.Drawing.Icons;
using Honeymoor.Engine.Drawing.Images;
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Engine.Drawing.Parts;
using Honeymoor.Engine.Drawing.Shapes;
using Honeymoor.Engine.Drawing.Surfaces;

namespace Honeymoor.Engine.Drawing.Pictures;

/// <summary>Paints the items of pictures: shapes, light, things, figures at rest, and groups of these.</summary>
internal sealed class PicturePainter(
    DataFolder folder, Palette palette, Theme theme, Typesetter type, IconSet icons, FigureSet figures, GroundSet grounds, PictureSet pictures)
{
    private const float PropLine = 3f;

    private readonly Painter _painter = new(palette);
    /// <summary>
    /// Read when a prop or plants first need it. A failed read is kept as well and throws again on
    /// later use.
    /// </summary>
    private readonly Lazy<SceneryData> _scenery = new(() => folder.Read<SceneryData>("scenery.json"));
    private readonly ConcurrentDictionary<string, GroundData> _areas = new(StringComparer.Ordinal);

    public void Draw(SKCanvas canvas, IEnumerable<PictureItem> items)
    {
        foreach (var item in items) Draw(canvas, item);
    }

    private void Draw(SKCanvas canvas, PictureItem item)
    {
        var kind = item.Kind;
        switch (kind)
        {
            case "picture":
                // The other picture is drawn in the units and place of this one, without a cut to
                // its own area. Pictures must not lead back to themselves, or the calls would not
                // end.
                pictures[item.Text(kind)!].PaintItems(canvas);
                break;
            case "area":
                Area(canvas, grounds[item.Text(kind)!]);
                break;
            case "group":
                Group(canvas, item);
                break;
            case "inside":
                // A path takes the place of the box: when there is one, the numbers under "inside"
                // and the corner are not read.
                using (var leaf = item.Text("path") is null ? Leaf(item.Box(kind), item.Number("corner")) : item.Path("path")) Within(canvas, leaf, item);
                break;
            case "within":
                using (var shape = item.Path(kind)) Within(canvas, shape, item);
                break;
            case "around":
                Around(canvas, item);
                break;
            case "repeat":
                Repeat(canvas, item);
                break;
            case "land":
                Land(canvas, item);
                break;
            case "box":
                using (var box = Leaf(item.Box(kind), item.Number("corner"))) DrawShape(canvas, item, box, item.Box(kind));
                break;
            case "path":
                // The tight bounds are the area for the fill's gradient; loose ones could count
                // control points that lie outside the curve.
                using (var path = item.Path(kind)) DrawShape(canvas, item, path, path.TightBounds);
                break;
            case "oval":
                using (var oval = Shape.Oval(Oval(item))) DrawShape(canvas, item, oval, Oval(item));
                break;
            case "glow":
                var (x, y, radius) = item.Spot(kind);
                canvas.Glow(x, y, radius, Color(item, "fill"));
                break;
            case "rays":
                Rays(canvas, item);
                break;
            case "sparkles":
                Sparkles(canvas, item);
                break;
            case "surface":
                // Tiers count from 1 in the data, so tier 1 takes Tiers[0]. A missing tier or 0
                // means no slots.
                var slots = item.Number("tier") is > 0 and var tier ? palette.Tiers[(int)tier - 1].Slots : ColorSlots.None;
                foreach (var step in theme.Surfaces[item.Text("recipe")!]) step.Draw(canvas, item.Box(kind), item.Number("corner", 34f), 0f, palette, slots);
                break;
            case "logo":
                new LogoPainter(folder.Read<LogoPainter.Rules>($"{item.Text(kind)}.json"), type, palette).Draw(canvas);
                break;
            case "drawing":
                Drawing(canvas, item);
                break;
            case "prop":
                Prop(canvas, item);
                break;
            case "plants":
                var (of, place) = (AreaOf(item.Text("of")!), item.Box(kind));
                new Floor(of, _scenery.Value.Clearing, palette, _painter, canvas)
                    .Scatter(place, (int)item.Number("count"), item.Number("scale", 1), (int)item.Number("seed", 1));
                break;
            case "landmark":
                Landmark(canvas, item, AreaOf(item.Text(kind)!).Landmark);
                break;
            case "sight":
                Landmark(canvas, item, AreaOf(item.Text(kind)!).Sight ?? []);
                break;
            case "icon":
                Icon(canvas, item);
                break;
            case "portrait":
                figures[item.Text(kind)!].DrawPortrait(canvas, item.Box("in"), zoom: item.Number("zoom", 0.96f));
                break;
            case "figure":
                Figure(canvas, item);
                break;
            default:
                throw new FormatException($"pictures know nothing called '{kind}'");
        }
    }

    /// <summary>
    /// Reads a single string. A list of colours, which Colors takes under the same name, throws
    /// here.
    /// </summary>
    private SKColor Color(PictureItem item, string name, string usual = "white") => palette[item.Text(name) ?? usual];

    private static SKRect Oval(PictureItem item) => item.Numbers("oval") is [var x, var y, var wide, var high]
        ? new(x - wide, y - high, x + wide, y + high) : throw new FormatException("an oval needs its middle, half width and half height");

    private static SKPath Leaf(SKRect area, float corner)
    {
        using var leaf = Shape.Leaf(area, corner);
        return Shape.Build(path => path.AddRoundRect(leaf));
    }

    /// <summary>A whole fighting ground with all that stands on it.</summary>
    private static void Area(SKCanvas canvas, Ground ground)
    {
        ground.DrawBehind(canvas, camera: 0, seconds: 0);
        ground.DrawProps(canvas, camera: 0, above: 0, below: Ground.Height);
    }

    /// <summary>Moves, turns and scales what belongs together: x, y, scale. With a chalk colour it becomes a drawing on a board.</summary>
    private void Group(SKCanvas canvas, PictureItem item)
    {
        var (x, y, scale) = item.Spot("group");
        canvas.Save();
        canvas.Translate(x, y);
        canvas.RotateDegrees(item.Number("turn"));
        // The canvas applies these steps to the items in reverse: first scale and mirror, then
        // turn, then move. So a mirrored group still turns the same way as a plain one.
        canvas.Scale(item.Flag("mirror") ? -scale : scale, scale);
        if (item.Text("chalk") is { } chalk)
        {
            // The items go to a layer of their own, and the chalk paint works on that layer as a
            // whole when it is restored. Hence two restores, one for the layer and one for the
            // place.
            using var layer = Brush.Chalk(palette[chalk]);
            canvas.SaveLayer(layer);
            Draw(canvas, item.Items("items"));
            canvas.Restore();
        }
        else Draw(canvas, item.Items("items"));
        canvas.Restore();
    }

    private void Within(SKCanvas canvas, SKPath shape, PictureItem item)
    {
        canvas.Save();
        canvas.ClipPath(shape, antialias: true);
        Draw(canvas, item.Items("items"));
        canvas.Restore();
    }

    /// <summary>The same items turned around a point, which is their 0, 0: x, y, count.</summary>
    private void Around(SKCanvas canvas, PictureItem item)
    {
        var (x, y, count) = item.Spot("around");
        canvas.Save();
        canvas.Translate(x, y);
        canvas.RotateDegrees(item.Number("turn"));
        // Six copies stand 60 degrees apart, beginning at the starting turn. With a count of 0
        // nothing is drawn and the division is not reached.
        for (var i = 0; i < count; i++)
        {
            Draw(canvas, item.Items("items"));
            canvas.RotateDegrees(360f / count);
        }
        canvas.Restore();
    }

    /// <summary>The same items in rows: columns, rows, and the way from one to the next.</summary>
    private void Repeat(SKCanvas canvas, PictureItem item)
    {
        if (item.Numbers("repeat") is not [var columns, var rows, var across, var down]) throw new FormatException("repeat needs columns, rows and two ways");
        for (var i = 0; i < columns * rows; i++)
        {
            canvas.Save();
            // The remainder gives the column, the whole division the row: with 3 columns, 40
            // across and 50 down, copy 4 lands at 40, 50. Restoring after each copy keeps the ways
            // from adding up.
            canvas.Translate(i % (int)columns * across, i / (int)columns * down);
            Draw(canvas, item.Items("items"));
            canvas.Restore();
        }
    }

    /// <summary>A hill of a painted landscape: it shades what lies behind it and has light along its edge. Its items are cut to it.</summary>
    private void Land(SKCanvas canvas, PictureItem item)
    {
        using var shape = item.Path("land");
        var top = shape.TightBounds.Top;
        using var shadow = Brush.Fill(palette.Night.Fade(0.42f)).Blur(16);
        // The gradient spans a fixed height from the top of the hill, not the height of its path,
        // so hills of different heights shade at the same rate.
        using var fill = Brush.Down(top, top + item.Number("high", 330), palette.Get(item.Colors("fill")));
        using var edge = Brush.Line(Color(item, "edge"), 14);
        canvas.Save();
        // The shadow is painted before the fill and 10 higher, so what stays visible of it falls
        // on what lies behind the upper edge.
        canvas.Translate(0, -10);
        canvas.DrawPath(shape, shadow);
        canvas.Restore();
        canvas.DrawPath(shape, fill);
        canvas.Save();
        canvas.ClipPath(shape, antialias: true);
        // The clip leaves the inner half of the stroke, 7 wide.
        canvas.DrawPath(shape, edge);
        if (item.Text("seam") is { } seam)
        {
            using var thread = Brush.Line(palette[seam], 5);
            using var dash = SKPathEffect.CreateDash([18, 17], 0);
            thread.PathEffect = dash;
            // The clip stays where it was while the dashed copy of the outline moves 24 down, so
            // the seam runs inside the upper edge. The way back matters, because the items below
            // are placed in the same units as the hill.
            canvas.Translate(0, 24);
            canvas.DrawPath(shape, thread);
            canvas.Translate(0, -24);
        }
        Draw(canvas, item.Items("items"));
        canvas.Restore();
    }

    /// <summary>A shape with border, fill and line, all of them optional.</summary>
    private void DrawShape(SKCanvas canvas, PictureItem item, SKPath path, SKRect area)
    {
        // Stroked at double width and filled, under everything else, so an opaque fill leaves the
        // border's width outside the shape. Without a fill the whole shape keeps the border
        // colour.
        if (item.Number("border") is > 0 and var border)
        {
            using var ink = Brush.Line(Color(item, "borderColor", "ink"), border * 2);
            ink.Style = SKPaintStyle.StrokeAndFill;
            canvas.DrawPath(path, ink);
        }
        if (palette.Get(item.Colors("fill")) is { Length: > 0 } colors)
        {
            using var paint = item.Flag("across") ? Brush.Across(area.Left, area.Right, colors)
                : item.Flag("round") ? Brush.Round(area.MidX, area.MidY, Math.Max(area.Width, area.Height) / 2, colors)
                : Brush.Fill(colors, area);
            // Blur and blending touch the fill alone; border and line stay sharp.
            paint.Blur(item.Number("blur"));
            if (item.Flag("additive")) paint.Additive();
            if (item.Flag("multiply")) paint.BlendMode = SKBlendMode.Multiply;
            canvas.DrawPath(path, paint);
        }
        if (item.Text("line") is not { } color) return;
        using var line = Brush.Line(palette[color], item.Number("width", 2));
        // Lengths come in pairs, a dash and a gap; SkiaSharp refuses an odd count.
        using var dash = item.Numbers("dash") is { Length: > 0 } lengths ? SKPathEffect.CreateDash(lengths, 0) : null;
        line.PathEffect = dash;
        canvas.DrawPath(path, line);
    }

    private void Rays(SKCanvas canvas, PictureItem item)
    {
        var (x, y, length) = item.Spot("rays");
        using var light = Brush.Round(x, y, length, palette.Get(item.Colors("fill")));
        if (item.Flag("additive")) light.Additive();
        // The rays are asked to reach 1.4 times as far as the radius of their light. A missing
        // turn is passed on as null, which differs from a written 0.
        SurfaceStep.DrawRays(canvas, x, y, length * 1.4f, (int)item.Number("count", 14), item.Number("share", 0.45f), light,
            item.Has("turn") ? item.Number("turn") : null);
    }

    /// <summary>Small sparks spread over a box, except in the quiet middle.</summary>
    private void Sparkles(SKCanvas canvas, PictureItem item)
    {
        var area = item.Box("sparkles");
        var quiet = item.Numbers("quiet").Length == 4 ? item.Box("quiet") : SKRect.Empty;
        // A fixed seed gives the same sparks on each painting, so the picture does not flicker
        // when it is made anew.
        var random = new Random((int)item.Number("seed", 1));
        var color = Color(item, "fill", "cream");
        for (var i = 0; i < item.Number("count", 30); i++)
        {
            // A spark in the quiet box still counts towards the number and uses up three random
            // values, a drawn one four. Moving the quiet box therefore also changes the sparks
            // that come after.
            var (x, y, part) = (area.Left + random.NextSingle() * area.Width, area.Top + random.NextSingle() * area.Height, random.NextSingle());
            if (quiet.Contains(x, y)) continue;
            if (item.Text("glow") is { } glow) canvas.Glow(x, y, 22, palette[glow]);
            // With the usual size of 14, sparks reach from 4.9 up to nearly 14.
            using var spark = Shape.Spark(x, y, (0.35f + 0.65f * part) * item.Number("size", 14));
            using var fill = Brush.Fill(color.Fade(0.3f + 0.7f * random.NextSingle()));
            canvas.DrawPath(spark, fill);
        }
    }

    /// <summary>Parts as icons and props have them, for things that stand in one picture only: x, y, scale.</summary>
    private void Drawing(SKCanvas canvas, PictureItem item)
    {
        var (x, y, scale) = item.Spot("drawing");
        canvas.Save();
        canvas.Translate(x, y);
        canvas.Scale(scale);
        // The order of the parts matters: Piece.From cuts a part with Clip to the last body part
        // before it. The outline width is in the units of the parts and grows with the scale.
        _painter.DrawAll(canvas, Piece.From(item.Read<Part[]>("parts")), item.Slots("slots"),
            new LineStyle(Color(item, "outlineColor", "ink"), item.Number("outline", FigureArt.Outline), item.Flag("scenery")));
        canvas.Restore();
    }

    /// <summary>A piece of scenery, in colours of its own or in those of an area.</summary>
    private void Prop(SKCanvas canvas, PictureItem item)
    {
        var name = item.Text("prop")!;
        if (!_scenery.Value.Props.TryGetValue(name, out var prop)) throw new KeyNotFoundException($"There is no prop '{name}'");
        // The item's own slots count only when no area is named. An unknown look quietly gives no
        // slots, whereas an unknown prop throws.
        var slots = item.Text("of") is not { } area ? item.Slots("slots") : AreaOf(area).Looks.GetValueOrDefault(item.Text("look") ?? "", ColorSlots.None);
        var (at, scale) = (item.Point("at"), item.Number("scale", 1));
        // The shadow is drawn before the canvas is scaled, so its sizes are scaled by hand: a
        // shadow of 40 at scale 2 is 80 and 24 in half width and half height, with a blur of 6.
        using (var shadow = Brush.Fill(palette.Night.Fade(0.38f)).Blur(3 * scale))
            canvas.DrawOval(at.X, at.Y, prop.Shadow * scale, prop.Shadow * 0.3f * scale, shadow);
        canvas.Save();
        canvas.Translate(at.X, at.Y);
        canvas.Scale(scale);
        _painter.DrawAll(canvas, Piece.From(prop.Parts), slots,
            new LineStyle(palette.Get(ColorExpression.Named("main"), slots).Darker(1), PropLine, OwnColor: true));
        canvas.Restore();
    }

    /// <summary>
    /// Two threads may both read the same area at first, but one result is kept and both receive
    /// it.
    /// </summary>
    private GroundData AreaOf(string name) => _areas.GetOrAdd(name, id => folder.ReadLike<GroundData>("areas", id));

    /// <summary>What an area is known for, from near: shaded and lined like any other prop, with its foot on a point.</summary>
    private void Landmark(SKCanvas canvas, PictureItem item, Part[] parts)
    {
        var slots = AreaOf(item.Text(item.Kind)!).Looks.GetValueOrDefault("landmark", ColorSlots.None);
        // Parts whose first colour is opaque lose their Mark, so they can count for the outline
        // and host clipped parts; translucent ones keep it. The change is made on copies, because
        // the area data is kept and shared.
        var pieces = Piece.From(parts.Select(static part => part.Fill[0].Opacity < 1 ? part : part with { Mark = false }));
        // Shining parts are left out, or a glow would move the foot and the middle. At least one
        // other part is needed, since Aggregate throws on an empty sequence.
        var whole = pieces.Where(static piece => !piece.Part.Shine).Select(static piece => piece.Area).Aggregate(SKRect.Union);
        var at = item.Point("at");
        canvas.Save();
        canvas.Translate(at.X, at.Y);
        canvas.Scale(item.Number("scale", 1));
        // Puts the middle of the lower edge on the point: bounds from -20 to 60 with the bottom at
        // 90 move by -20, -90 before scaling.
        canvas.Translate(-whole.MidX, -whole.Bottom);
        _painter.DrawAll(canvas, pieces, slots, new LineStyle(palette.Get(parts[0].Fill[0], slots).Darker(1), PropLine, OwnColor: true));
        canvas.Restore();
    }

    private void Icon(SKCanvas canvas, PictureItem item)
    {
        var (at, size) = (item.Point("at"), item.Number("size", 52));
        canvas.Save();
        // The point is the icon's middle, but painting starts at its upper left corner: the usual
        // size of 52 moves it 26 left and up.
        canvas.Translate(at.X - size / 2, at.Y - size / 2);
        ((IStill)icons[item.Text("icon")!]).Paint(canvas, new(size, size, item.Flag("grey") ? 1 : 0, item.Number("outline", Icons.Icon.UsualOutline)));
        canvas.Restore();
    }

    /// <summary>Somebody who stays as he is. Whoever moves stands above the picture as a control.</summary>
    private void Figure(SKCanvas canvas, PictureItem item)
    {
        // Written as "name" or "name/skin"; without a skin the usual one is taken.
        var name = item.Text("figure")!.Split('/');
        var figure = figures[name[0]];
        var art = figure.Art(name.ElementAtOrDefault(1) ?? Figures.Figure.UsualSkin);
        // A height given in "high" replaces this scale altogether, the figure's own included:
        // bounds 200 high and "high" 300 give 1.5. The shadow below uses the result, so it has to
        // come afterwards.
        var (at, scale) = (item.Point("at"), item.Number("scale", 1) * figure.Scale);
        // Whoever it is, some have to be as high as the picture needs them.
        if (item.Number("high") is > 0 and var high) scale = high / art.Bounds.Height;
        if (!item.Flag("noShadow"))
        {
            using var shadow = Brush.Fill(palette.Night.Fade(0.38f)).Blur(3 * scale);
            canvas.DrawOval(at.X, at.Y, art.Shadow * scale, art.Shadow * 0.3f * scale, shadow);
        }
        canvas.Save();
        canvas.Translate(at.X, at.Y);
        canvas.Scale(item.Flag("right") ? -scale : scale, scale);
        // A tinted figure ignores "pose". Without "eyes" both ways fall back to the mood of the
        // art.
        if (item.Text("tint") is { } dark) art.PaintDark(canvas, palette[dark], item.Text("eyes") ?? art.Mood);
        else art.PaintPose(canvas, item.Text("pose") is { } pose ? figures.Motion.PoseNumber(pose) : null, item.Text("eyes") ?? art.Mood);
        canvas.Restore();
    }
}
