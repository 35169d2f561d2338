using System.Numerics;
using Honeymoor.Engine.Drawing.Shapes;

namespace Honeymoor.Game.Field.Popups;

/// <summary>The ground of the world map: a path that winds uphill from the first area at the foot to the last one at the top.</summary>
public sealed class WorldMapPaper : Control
{
    private const float Wave = 60f, Outside = 60f;
    private const int PlantsPerLand = 26;

    private static readonly SKColor Sky = new(0xFFFFE9B8), Night = new(0xFF7A6EDC);

    /// <summary>Light and shade of each area's ground, from the first one at the foot of the map on.</summary>
    private static readonly (uint Light, uint Dark)[] Lands =
    [
        (0xFFB5E07C, 0xFF4FA65C), (0xFFCDE27C, 0xFF62A852), (0xFFB4BC68, 0xFF4C7A50), (0xFFB08AD0, 0xFF5E4898), (0xFF86A886, 0xFF3E6264),
        (0xFF7E80C4, 0xFF3E4488), (0xFFFBEBC0, 0xFFD0AE7E), (0xFFFBD894, 0xFFC88E5C), (0xFFCCC4B0, 0xFF7A8088), (0xFFF4BC84, 0xFFB06448),
        (0xFFC87848, 0xFF6E3438), (0xFFC46A40, 0xFF5E2E36), (0xFFEEF5FF, 0xFFA9C0E6), (0xFFEEF5FF, 0xFFA9C0E6), (0xFFE8D0F0, 0xFF8474C0),
    ];

    /// <summary>How the path winds, as parts of the width.</summary>
    private static readonly float[] Bends = [0.5f, 0.62f, 0.5f, 0.38f];

    private readonly IReadOnlyList<WorldMapPoint> _points;
    private SKPicture? _ground;

    internal WorldMapPaper(IReadOnlyList<WorldMapPoint> points) : base("Paper")
    {
        _points = points;
        for (var i = 0; i < points.Count; i++)
        {
            points[i].Anchor = Anchor.At(Bends[i % Bends.Length], 1f - (i + 0.5f) / points.Count);
            points[i].Pivot = new Vector2(0.5f, 0.5f);
            Add(points[i]);
        }
    }

    protected override void OnDraw(SKCanvas canvas, float opacity)
    {
        _ground ??= Record();
        canvas.DrawPicture(_ground);
    }

    /// <summary>The way lies in the sun as far as the player has come, and sleeps beyond.</summary>
    public void ReloadData()
    {
        _ground?.Dispose();
        _ground = null;
    }

    private SKPicture Record()
    {
        using var recorder = new SKPictureRecorder();
        var canvas = recorder.BeginRecording(Box);
        using (var sky = Brush.Fill(Sky)) canvas.DrawRect(Box, sky);
        var reached = Math.Max(0, _points.ToList().FindLastIndex(static point => DataManager.Instance.FindMapData(point.MapID) is not null)) + 1;
        // From the farthest land to the nearest, so that each lies before the next.
        for (var i = _points.Count - 1; i >= 0; i--) DrawLand(canvas, i);
        DrawRoad(canvas, reached);
        if (reached < _points.Count)
        {
            using var land = Edge(reached - 1, down: 0f);
            canvas.Save();
            canvas.ClipPath(land, SKClipOperation.Difference, antialias: true);
            using var night = new SKPaint { Color = Night, BlendMode = SKBlendMode.Multiply };
            canvas.DrawRect(Box, night);
            canvas.Restore();
        }
        return recorder.EndRecording();
    }

    private void DrawLand(SKCanvas canvas, int area)
    {
        var (light, dark) = Lands[area % Lands.Length];
        var top = TopOf(area);
        using var land = Edge(area, down: 0f);
        using (var fill = Brush.Down(top - Wave, top + LandHeight * 1.5f, [new SKColor(light), new SKColor(dark)])) canvas.DrawPath(land, fill);
        using (var rim = Brush.Line(new SKColor(0x99FFFFFF), 12f)) canvas.DrawPath(land, rim);
        // Each land is sewn on with a seam.
        using var seam = Edge(area, down: 38f);
        using var thread = Brush.Line(new SKColor(dark).WithAlpha(190), 7f);
        using var dashes = SKPathEffect.CreateDash([34f, 24f], 0f);
        thread.PathEffect = dashes;
        canvas.DrawPath(seam, thread);
        DrawMeadow(canvas, area, new SKColor(light), new SKColor(dark));
    }

    /// <summary>Tufts and flowers, the same at each look.</summary>
    private void DrawMeadow(SKCanvas canvas, int area, SKColor light, SKColor dark)
    {
        using var blade = Brush.Line(dark, 6f);
        using var flower = Brush.Fill(new SKColor(0xE6FFFFFF));
        using var heart = Brush.Fill(light);
        for (var i = 0; i < PlantsPerLand; i++)
        {
            // Steps of the golden ratio fill a strip evenly without a pattern.
            var x = (i * 0.618f + area * 0.37f) % 1f * Bounds.Width;
            var y = TopOf(area) + Wave + 40f + (i * 0.414f + area * 0.21f) % 1f * (LandHeight - 60f);
            if (i % 3 == 0)
            {
                canvas.DrawCircle(x, y, 10f, flower);
                canvas.DrawCircle(x, y, 4f, heart);
                continue;
            }
            canvas.DrawLine(x, y, x - 9f, y - 22f, blade);
            canvas.DrawLine(x, y, x + 1f, y - 28f, blade);
            canvas.DrawLine(x, y, x + 10f, y - 20f, blade);
        }
    }

    /// <summary>A road to where the player has come, and dots where it will lead.</summary>
    private void DrawRoad(SKCanvas canvas, int reached)
    {
        using var edge = Brush.Line(new SKColor(0x665A3B20), 74f);
        using var sand = Brush.Line(new SKColor(0xFFFBE6BE), 58f);
        using var middle = Brush.Line(new SKColor(0xFFD9A868), 7f);
        using var dashes = SKPathEffect.CreateDash([30f, 26f], 0f);
        using var way = Way(0, reached);
        canvas.DrawPath(way, edge);
        canvas.DrawPath(way, sand);
        middle.PathEffect = dashes;
        canvas.DrawPath(way, middle);
        using var ahead = Way(reached - 1, _points.Count);
        using var dots = Brush.Line(new SKColor(0xCCFFF4DC), 26f);
        using var apart = SKPathEffect.CreateDash([0.1f, 62f], 31f);
        (dots.StrokeCap, dots.PathEffect) = (SKStrokeCap.Round, apart);
        canvas.DrawPath(ahead, dots);
    }

    private SKPath Way(int from, int to) => Shape.Build(way =>
    {
        for (var i = from; i < to; i++)
        {
            var place = new SKPoint(_points[i].Bounds.MidX, _points[i].Bounds.MidY);
            if (i == from)
            {
                way.MoveTo(place);
                continue;
            }
            var last = new SKPoint(_points[i - 1].Bounds.MidX, _points[i - 1].Bounds.MidY);
            way.CubicTo(last.X, (last.Y + place.Y) / 2f, place.X, (last.Y + place.Y) / 2f, place.X, place.Y);
        }
    });

    private float LandHeight => Bounds.Height / _points.Count;

    private float TopOf(int area) => Bounds.Height - (area + 1) * LandHeight;

    /// <summary>A land from its wavy upper edge down to the foot of the map.</summary>
    private SKPath Edge(int area, float down) => Shape.Build(land =>
    {
        var (top, width, side) = (TopOf(area) + down, Bounds.Width, area % 2 == 0 ? Wave : -Wave);
        land.MoveTo(-Outside, Bounds.Height + Outside);
        land.LineTo(-Outside, top);
        land.CubicTo(width * 0.2f, top - side, width * 0.35f, top - side, width * 0.5f, top);
        land.CubicTo(width * 0.65f, top + side, width * 0.8f, top + side, width + Outside, top);
        land.LineTo(width + Outside, Bounds.Height + Outside);
        land.Close();
    });
}
