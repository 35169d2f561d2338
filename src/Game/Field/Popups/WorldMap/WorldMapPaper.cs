using System.Numerics;
using Honeymoor.Engine.Drawing.Shapes;

namespace Honeymoor.Game.Field.Popups;

/// <summary>
/// The ground of the world map: painted lands one behind the other, from the first area at the foot to the last one at the
/// top, sewn together by a road. What was reached lies in the sun; the rest still sleeps in the night.
/// </summary>
public sealed class WorldMapPaper : Control
{
    /// <summary>Above the last land stands what grows on it.</summary>
    private const float SkyHigh = 320f;

    /// <summary>How far below its upper edge the road crosses a land, and where: it winds from side to side.</summary>
    private const float RoadDepth = 112f, RoadLeft = 0.315f, RoadRight = 0.648f;

    /// <summary>So much farther below, what lies beside the road keeps clear of the next land.</summary>
    private const float BesideDepth = 26f;

    private const int SparksPerLand = 7;

    private static readonly SKColor[] Sky = [new(0xFF3A3F96), new(0xFFA88AD8), new(0xFFFFE0DC)];
    private static readonly SKColor[] Night = [new(0xFF8088F0), new(0xFF6A66D4), new(0xFF7664CC), new(0xFF9C7CD0)];
    private static readonly SKColor Dawn = new(0x80FFB85A), Asleep = new(0xB0302878), Spark = new(0xB4FFF3C0);

    private readonly IReadOnlyList<WorldMapPoint> _points, _beside;

    /// <param name="beside">Places that are no part of the way; they lie across from it, from its foot on.</param>
    internal WorldMapPaper(IReadOnlyList<WorldMapPoint> points, IReadOnlyList<WorldMapPoint> beside) : base("Paper")
    {
        _points = points;
        _beside = beside;
        foreach (var point in points.Concat(beside))
        {
            point.Pivot = new Vector2(0.5f, WorldMapPoint.RoadAt);
            Add(point);
        }
    }

    /// <summary>Lands that the player has seen; the others lie behind them.</summary>
    private int Reached => Math.Max(0, _points.ToList().FindLastIndex(static point => point.IsReached)) + 1;

    private float LandHigh => (Bounds.Height - SkyHigh) / _points.Count;

    protected override void ArrangeChildren()
    {
        for (var i = 0; i < _points.Count; i++)
        {
            var place = PlaceOf(i);
            _points[i].Anchor = Anchor.At(place.X / Bounds.Width, place.Y / Bounds.Height);
            if (i < _beside.Count) _beside[i].Anchor = Anchor.At(1f - place.X / Bounds.Width, (place.Y + BesideDepth) / Bounds.Height);
        }
        base.ArrangeChildren();
    }

    protected override void OnDraw(SKCanvas canvas, float opacity)
    {
        using (var sky = Brush.Down(0f, SkyHigh, Sky)) canvas.DrawRect(Box, sky);
        var reached = Reached;
        // From the farthest land to the nearest, so that each lies before the next.
        for (var i = _points.Count - 1; i >= reached; i--) DrawLand(canvas, i);
        if (reached < _points.Count) DrawNight(canvas, reached);
        for (var i = reached - 1; i >= 0; i--) DrawLand(canvas, i);
        DrawRoad(canvas, reached);
    }

    private float TopOf(int land) => Bounds.Height - (land + 1) * LandHigh;

    /// <summary>Where the road meets the lantern of a land.</summary>
    private SKPoint PlaceOf(int land) => new((land % 2 == 0 ? RoadLeft : RoadRight) * Bounds.Width, TopOf(land) + RoadDepth);

    private void DrawLand(SKCanvas canvas, int land)
    {
        var picture = Look.Pictures[_points[land].Picture];
        var zoom = Bounds.Width / picture.Area.Width;
        var place = Shape.Box(0f, TopOf(land) + picture.Area.Top * zoom, Bounds.Width, picture.Area.Height * zoom);
        if (!canvas.QuickReject(place)) picture.Draw(canvas, Look.Images, place, SKColors.White);
    }

    /// <summary>One night over all lands that sleep, with their closed eyes and a few sparks, and the first light where the player has come to.</summary>
    private void DrawNight(SKCanvas canvas, int from)
    {
        var border = TopOf(from - 1) + LandHigh / 2f;
        using (var night = Brush.Down(0f, border, Night))
        {
            night.BlendMode = SKBlendMode.Multiply;
            canvas.DrawRect(0f, 0f, Bounds.Width, border, night);
        }
        using var eyes = Brush.Line(Asleep, 8f);
        using var light = Brush.Fill(Spark);
        for (var land = from; land < _points.Count; land++)
        {
            var (x, y) = ((land % 2 == 0 ? 0.66f : 0.33f) * Bounds.Width, TopOf(land) + 116f);
            using var face = Shape.Build(path =>
            {
                foreach (var (left, down, wide) in new[] { (-84f, 0f, 48f), (36f, 0f, 48f), (-17f, 36f, 34f) })
                {
                    path.MoveTo(x + left, y + down);
                    path.QuadTo(x + left + wide / 2f, y + down + wide * 0.42f, x + left + wide, y + down);
                }
            });
            canvas.DrawPath(face, eyes);
            for (var i = 0; i < SparksPerLand; i++)
            {
                // Steps of the golden ratio fill a strip evenly without a pattern.
                var (across, down) = ((i * 0.618f + land * 0.37f) % 1f, (i * 0.414f + land * 0.21f) % 1f);
                using var spark = Shape.Spark(across * Bounds.Width, TopOf(land) + down * LandHigh, 5f + 7f * down);
                canvas.DrawPath(spark, light);
            }
        }
        canvas.Glow(PlaceOf(from - 1).X, border, 460f, Dawn);
    }

    /// <summary>A sandy road to where the player has come, and dots where it will lead.</summary>
    private void DrawRoad(SKCanvas canvas, int reached)
    {
        using var walked = Way(0, reached);
        foreach (var (color, width) in new[] { (0x597A5238u, 80f), (0xFFD9A566, 70f), (0xFFFFF0C4, 57f) })
        {
            using var sand = Brush.Line(new SKColor(color), width);
            canvas.DrawPath(walked, sand);
        }
        using var dashes = SKPathEffect.CreateDash([20f, 24f], 0f);
        using var seam = Brush.Line(new SKColor(0xFFE0B272), 7f);
        seam.PathEffect = dashes;
        canvas.DrawPath(walked, seam);

        using var ahead = Way(reached - 1, _points.Count);
        using var apart = SKPathEffect.CreateDash([1f, 46f], 23f);
        foreach (var (color, width) in new[] { (0x402A1A4Au, 24f), (0x8CFFF6D0, 17f) })
        {
            using var dots = Brush.Line(new SKColor(color), width);
            dots.PathEffect = apart;
            canvas.DrawPath(ahead, dots);
        }
    }

    /// <param name="from">The first land; the very first road comes in at the foot of the map.</param>
    private SKPath Way(int from, int to) => Shape.Build(way =>
    {
        var last = from == 0 ? new SKPoint(0.05f * Bounds.Width, Bounds.Height + 60f) : PlaceOf(from);
        way.MoveTo(last);
        for (var i = from == 0 ? 0 : from + 1; i < to; i++)
        {
            var place = PlaceOf(i);
            // The way swings out before it turns uphill.
            var swing = (place.X - last.X) * 0.45f;
            way.CubicTo(last.X - swing * 0.3f, last.Y - LandHigh * 0.5f, place.X + swing, place.Y + LandHigh * 0.42f, place.X, place.Y);
            last = place;
        }
    });
}
