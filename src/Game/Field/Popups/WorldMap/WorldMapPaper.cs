using System.Numerics;
using Honeymoor.Engine.Drawing.Shapes;

namespace Honeymoor.Game.Field.Popups;

/// <summary>The ground of the world map: a path that winds uphill from the first area at the foot to the last one at the top.</summary>
public sealed class WorldMapPaper : Control
{
    /// <summary>The colours of the worlds, from the frozen heights down to the meadows.</summary>
    private static readonly SKColor[] Worlds =
    [
        new(0xFFE4F2FA), new(0xFFA9CCE8), new(0xFFE0925E), new(0xFFF0C878), new(0xFF7EC6C0), new(0xFF5C6CA8), new(0xFF6FA86A), new(0xFFA8D978),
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
            points[i].Anchor = Anchor.At(Bends[i % Bends.Length], 0.95f - 0.9f * i / Math.Max(1, points.Count - 1));
            points[i].Pivot = new Vector2(0.5f, 0.5f);
            Add(points[i]);
        }
    }

    protected override void OnDraw(SKCanvas canvas, float opacity)
    {
        _ground ??= Record();
        canvas.DrawPicture(_ground);
    }

    private SKPicture Record()
    {
        using var recorder = new SKPictureRecorder();
        var canvas = recorder.BeginRecording(Box);
        using (var land = Brush.Down(0f, Bounds.Height, Worlds)) canvas.DrawRect(Box, land);
        using var path = Shape.Build(way =>
        {
            for (var i = 0; i < _points.Count; i++)
            {
                var to = new SKPoint(_points[i].Bounds.MidX, _points[i].Bounds.MidY);
                if (i == 0)
                {
                    way.MoveTo(to);
                    continue;
                }
                var from = new SKPoint(_points[i - 1].Bounds.MidX, _points[i - 1].Bounds.MidY);
                way.CubicTo(from.X, (from.Y + to.Y) / 2f, to.X, (from.Y + to.Y) / 2f, to.X, to.Y);
            }
        });
        using var edge = Brush.Line(new SKColor(0x66_5A3B20), 54f);
        using var sand = Brush.Line(new SKColor(0xFFF0DCB4), 40f);
        canvas.DrawPath(path, edge);
        canvas.DrawPath(path, sand);
        return recorder.EndRecording();
    }
}
