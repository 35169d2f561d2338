/*
 * Places an explaining plate beside another control and draws a tip towards it. The content goes
 * into a column inside the plate, while the tip is a separate child added after it. Pointing needs
 * a parent: it lays out first, measures, picks the side, sets the offset and then aims the tip.
 * The tip keeps its path and paints between pictures and drops the path when aimed again.
 */
namespace Honeymoor.Engine.Ui.Kit;

/// <summary>A plate that explains the thing it points at: title, second line and a paragraph, or any content.</summary>
public sealed class Tooltip : Control
{
    /// <summary>
    /// Distance between plate and target; the tip reaches 22 into it.
    /// </summary>
    private const float Point = 26f;
    private const float ScreenMargin = 24f;

    private readonly Column _body = new() { Gap = 6f };
    private readonly Arrow _arrow;

    /// <param name="isPaper">A sheet with a honey tip, for what is to be decided there.</param>
    public Tooltip(float width = 380f, bool isPaper = false)
    {
        _arrow = new Arrow(isPaper) { Floats = true, TakesInput = false };
        Width = width;
        Anchor = Anchor.TopLeft;
        Pivot = new(0f, 0f);
        Add(new Plate(isPaper ? "sheet" : "plate.menu") { Corner = isPaper ? 40f : 28f, Padding = isPaper ? 34f : 24f, Children = [_body] });
        Add(_arrow);
    }

    public IReadOnlyList<SceneObject> Content
    {
        get => _body.Children;
        init
        {
            foreach (var child in value) _body.Add(child);
        }
    }

    /// <summary>Moves next to a control of the same canvas: below it, or above where the screen ends.</summary>
    public void PointAt(Control target)
    {
        var parent = ParentControl ?? throw new InvalidOperationException("A tooltip needs a place on a canvas before it can point.");
        // Must come before the bounds and the size are read, or they could date from before the
        // latest changes.
        LayOutNow();
        var (from, size) = (target.CanvasBounds, PreferredSize());
        // With a target ending at 900, a height of 200 and a parent 1100 high, 1126 passes 1076,
        // so the plate goes above.
        var above = from.Bottom + Point + size.Height > parent.Bounds.Height - ScreenMargin;
        // The inner maximum keeps the upper limit from falling below the lower one, which would
        // make the clamp throw. A plate too wide for the parent thus starts at the margin.
        var left = Math.Clamp(from.MidX - size.Width / 2f, ScreenMargin, MathF.Max(ScreenMargin, parent.Bounds.Width - size.Width - ScreenMargin));
        var top = above ? from.Top - Point - size.Height : from.Bottom + Point;
        var place = parent.FromCanvas(new SKPoint(left, top));
        Offset = new(place.X, place.Y);
        // The tip is measured from the plate's left edge and stays 40 away from its corners. A
        // target centred at 50 under a plate 380 wide gives left 24 and 26 for the tip, which
        // becomes 40. The width must be at least 80 for this clamp.
        _arrow.Aim(Math.Clamp(from.MidX - left, 40f, size.Width - 40f), above);
    }

    /// <summary>The tip of the plate, drawn over its edge.</summary>
    private sealed class Arrow(bool isPaper) : Control
    {
        private SKPath? _path;
        private float _x = 84f;
        private bool _pointsDown;
        private SKPaint? _fill;
        private SKPaint? _edge;

        public void Aim(float x, bool pointsDown)
        {
            (_x, _pointsDown) = (x, pointsDown);
            // The path holds native memory and fits only the old aim, so it is released here and
            // built again when next drawn.
            _path?.Dispose();
            _path = null;
        }

        protected override void OnDraw(SKCanvas canvas, float opacity)
        {
            _fill ??= new SKPaint { IsAntialias = true };
            _edge ??= new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = 3.5f, StrokeJoin = SKStrokeJoin.Round };
            _fill.Color = Look.Palette[isPaper ? "#FFE08A" : _pointsDown ? "#2E2052" : "#57438C"].WithAlpha((byte)(opacity * 255f));
            _edge.Color = Look.Palette.Night.WithAlpha((byte)(opacity * 255f));
            // The base lies half a line width inside the edge and the tip 22 outside; y grows
            // downwards, so a negative tip points up.
            var (edge, tip) = _pointsDown ? (Bounds.Height - 1.75f, Bounds.Height + 22f) : (1.75f, -22f);
            if (_path is null)
            {
                using var builder = new SKPathBuilder();
                builder.MoveTo(_x - 22f, edge);
                builder.LineTo(_x, tip);
                builder.LineTo(_x + 22f, edge);
                // Detaching hands the finished path over, so it outlives the builder.
                _path = builder.Detach();
            }
            canvas.DrawPath(_path, _fill);
            canvas.DrawPath(_path, _edge);
        }
    }
}
