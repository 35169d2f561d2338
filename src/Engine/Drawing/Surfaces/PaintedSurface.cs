/*
 * Adapts a painting callback to Surface: the overrides pass on what the constructor was given, so
 * a new look needs a callback and not a class of its own.
 */
using Honeymoor.Engine.Drawing.Images;

namespace Honeymoor.Engine.Drawing.Surfaces;

/// <summary>A surface whose form no recipe can say.</summary>
internal sealed class PaintedSurface(
    string name, ImageStore images, float reach, Action<SKCanvas, SKRect, float, SurfaceState> paint,
    Func<float, float, float>? corner = null, bool states = false,
    StillKind kind = StillKind.Cover)
    : Surface(name, images)
{
    protected override bool HasStates => states;

    protected override StillKind Kind => kind;

    protected override float Reach => reach;

    /// <summary>
    /// Without a corner function the usual corner is 0.
    /// </summary>
    protected override float UsualCorner(float width, float height) => corner?.Invoke(width, height) ?? 0;

    protected override void Paint(SKCanvas canvas, SKRect area, float corner, SurfaceState state) => paint(canvas, area, corner, state);
}
