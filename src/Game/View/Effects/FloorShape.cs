using System.Numerics;
using Honeymoor.Engine.Drawing.Shapes;

namespace Honeymoor.Game.View.Effects;

/// <summary>A flat shape on the floor in one colour, as large as its object's scale.</summary>
public abstract class FloorShape : Visual
{
    private readonly SKPaint _paint = new() { IsAntialias = true };
    private SKPoint[] _points = [];

    public SKColor Color
    {
        get => _paint.Color;
        set => _paint.Color = value;
    }

    /// <summary>The corners in order, on the plane of x and z.</summary>
    protected abstract ReadOnlySpan<Vector3> Corners { get; }

    public override void Draw(SKCanvas canvas, WorldCamera camera, in ScreenPlace place)
    {
        if (_points.Length != Corners.Length) _points = new SKPoint[Corners.Length];
        for (var i = 0; i < _points.Length; i++)
        {
            var at = camera.Project(Object.ToWorld(Corners[i]));
            _points[i] = new SKPoint(at.X, at.Y);
        }
        using var path = Shape.Polygon(_points);
        canvas.DrawPath(path, _paint);
    }

    protected override void OnCreated() => SortingOrder = EffectVisual.GroundOrder;

    protected override void OnDestroyed() => _paint.Dispose();
}

/// <summary>One unit wide and deep, around its object.</summary>
public sealed class FloorRectangle : FloorShape
{
    private static readonly Vector3[] Square = [new(-0.5f, 0f, -0.5f), new(0.5f, 0f, -0.5f), new(0.5f, 0f, 0.5f), new(-0.5f, 0f, 0.5f)];

    protected override ReadOnlySpan<Vector3> Corners => Square;
}
