using System.Numerics;
using Honeymoor.Engine.Drawing.Images;
using Honeymoor.Engine.Drawing.Shapes;
using Honeymoor.Engine.Motion;

namespace Honeymoor.Engine.Ui;

public partial class Control
{
    /// <summary>Shadows, dots and the hats of figures may hang this far over a control's box.</summary>
    private const float Overhang = 120f;

    private SKRoundRect? _clip;
    private PaintingAhead? _images;
    private Tween? _opening;
    private Action? _firstSeen;

    /// <summary>From a point of this control to one of the canvas.</summary>
    public SKPoint ToCanvas(SKPoint point)
    {
        for (var at = this; at is not null; at = at.ParentControl) point = at.ToParent(point);
        return point;
    }

    /// <summary>From a point of the canvas to one of this control.</summary>
    public SKPoint FromCanvas(SKPoint point) => FromParent(ParentControl?.FromCanvas(point) ?? point);

    /// <summary>The smallest upright box around the control on its canvas.</summary>
    public SKRect CanvasBounds
    {
        get
        {
            var (a, b, c, d) = (ToCanvas(default), ToCanvas(new(Bounds.Width, 0f)),
                ToCanvas(new(0f, Bounds.Height)), ToCanvas(new(Bounds.Width, Bounds.Height)));
            return new SKRect(
                MathF.Min(MathF.Min(a.X, b.X), MathF.Min(c.X, d.X)), MathF.Min(MathF.Min(a.Y, b.Y), MathF.Min(c.Y, d.Y)),
                MathF.Max(MathF.Max(a.X, b.X), MathF.Max(c.X, d.X)), MathF.Max(MathF.Max(a.Y, b.Y), MathF.Max(c.Y, d.Y)));
        }
    }

    /// <summary>It opened, but its images are still being painted, so no picture shows it yet.</summary>
    public bool WaitsForImages { get; private set; }

    /// <summary>Nobody can have seen the control yet since it opened.</summary>
    internal bool IsComing => WaitsForImages || _firstSeen is not null;

    /// <summary>
    /// Leaves the control out of the next pictures until all its images were painted beside the game. Whatever opens would
    /// otherwise hold up the frame in which it is first seen.
    /// </summary>
    /// <param name="opening">Begins with the first picture, or it would be over before anybody saw it.</param>
    public void ShowWhenPainted(Tween? opening = null)
    {
        // Without a window nobody would see the difference.
        WaitsForImages = Runtime.Services.Find<Device>() is { HasWindow: true };
        _images = null;
        _opening = opening;
        if (WaitsForImages) opening?.Pause();
    }

    /// <summary>Calls back while the first picture is drawn that shows the control.</summary>
    internal void WhenSeen(Action seen) => _firstSeen = seen;

    /// <summary>Draws what lies below the children, in the control's own <see cref="Box"/>. Must not allocate once warm.</summary>
    protected virtual void OnDraw(SKCanvas canvas, float opacity) { }

    /// <summary>Draws what lies above the children.</summary>
    protected virtual void OnDrawOver(SKCanvas canvas, float opacity) { }

    /// <summary>Draws what is to be seen of the control while its images are still being painted.</summary>
    protected virtual void OnDrawWaiting(SKCanvas canvas, float opacity) { }

    /// <summary>Whether the control paints its whole box, so that nothing below it is to be seen.</summary>
    protected virtual bool IsSolid => false;

    /// <summary>Whether the control, or one that stands on it, hides all that lies below an area of its parent.</summary>
    internal bool Covers(SKRect area)
    {
        if (!ActiveSelf || WaitsForImages || Opacity < 1f || IsTurnedOrScaled || LocalPosition != Vector3.Zero || !Bounds.Contains(area)) return false;
        if (IsSolid) return true;
        if (ClipsChildren) return false;
        area.Offset(-Bounds.Left, -Bounds.Top);
        return FindCover(area) >= 0;
    }

    internal void DrawTree(SKCanvas canvas, float opacity)
    {
        if (!ActiveSelf) return;
        var isWaiting = WaitsForImages && !HasImages(canvas);
        // What fades in is looked for, too.
        if (Look.Images.Ahead is null) opacity *= Opacity;
        if (opacity <= 0.004f) return;
        var saved = canvas.Save();
        canvas.Translate(Bounds.Left + LocalPosition.X, Bounds.Top + LocalPosition.Y);
        if (IsTurnedOrScaled)
        {
            var pivot = PivotPoint;
            canvas.Translate(pivot.X, pivot.Y);
            canvas.RotateDegrees(LocalTurn);
            canvas.Scale(LocalScale.X, LocalScale.Y);
            canvas.Translate(-pivot.X, -pivot.Y);
        }
        if (isWaiting) OnDrawWaiting(canvas, opacity);
        else DrawAll(canvas, opacity);
        canvas.RestoreToCount(saved);
    }

    private void DrawAll(SKCanvas canvas, float opacity)
    {
        if (_firstSeen is { } seen && IsInPicture)
        {
            _firstSeen = null;
            seen();
        }
        OnDraw(canvas, opacity);
        if (ClipsChildren)
        {
            canvas.Save();
            Clip(canvas);
        }
        DrawChildren(canvas, opacity);
        // Lifts the clip for what the control draws over its children.
        if (ClipsChildren) canvas.Restore();
        OnDrawOver(canvas, opacity);
    }

    /// <summary>Somebody will see what is drawn now.</summary>
    private protected bool IsInPicture => Runtime.IsDrawingPicture && Look.Images.Ahead is null;

    private bool HasImages(SKCanvas canvas)
    {
        if (Runtime.IsDrawingAhead && Look.Images.Ahead is null)
        {
            // What opens behind a curtain stands there when that goes.
            (WaitsForImages, _images) = (false, null);
            _opening?.Stop(complete: true);
            _opening = null;
        }
        if (!IsInPicture) return true;
        _images ??= PaintAhead(canvas);
        if (!_images.Finish()) return false;
        (WaitsForImages, _images) = (false, null);
        _opening?.Resume();
        // At its very beginning there may be nothing to see.
        _opening?.Advance(Runtime.Clock.SteadyDelta);
        _opening = null;
        return true;
    }

    private PaintingAhead PaintAhead(SKCanvas canvas)
    {
        var size = canvas.DeviceClipBounds;
        using var nobody = new SKNoDrawCanvas(size.Right, size.Bottom);
        nobody.SetMatrix(canvas.TotalMatrix);
        return Look.Images.PaintAhead(() => DrawTree(nobody, 1f));
    }

    /// <summary>What <see cref="ClipsChildren"/> leaves to be seen.</summary>
    protected virtual SKRect ClipBox => Box;

    private void Clip(SKCanvas canvas)
    {
        if (ClipCorner > 0f) canvas.ClipRoundRect(_clip ??= Shape.Leaf(ClipBox, ClipCorner), antialias: true);
        // Within a pixel that is cut, light runs over into other colours.
        else if (ImageStore.TryPutOnPixels(canvas, ClipBox, out var area)) canvas.ClipRect(area);
        else canvas.ClipRect(ClipBox, antialias: true);
    }

    private void ForgetClip()
    {
        _clip?.Dispose();
        _clip = null;
    }

    private void DrawChildren(SKCanvas canvas, float opacity)
    {
        // Below a page lies the whole screen before it.
        var first = Bounds.Width >= Screen.Width && Bounds.Height >= Screen.LeastHeight ? Math.Max(0, FindCover(Box)) : 0;
        for (var i = first; i < Children.Count; i++)
        {
            if (Children[i] is not Control child) continue;
            if (ClipsChildren && !child.IsTurnedOrScaled && !CanBeSeen(child)) continue;
            child.DrawTree(canvas, opacity);
        }
    }

    /// <summary>The uppermost child that hides an area of this control; -1 for none.</summary>
    private int FindCover(SKRect area)
    {
        var place = Children.Count - 1;
        while (place >= 0 && !(Children[place] is Control child && child.Covers(area))) place--;
        return place;
    }

    private bool CanBeSeen(Control child)
    {
        var (x, y) = (child.LocalPosition.X, child.LocalPosition.Y);
        return child.Bounds.Right + x + Overhang > 0f && child.Bounds.Left + x - Overhang < Bounds.Width
            && child.Bounds.Bottom + y + Overhang > 0f && child.Bounds.Top + y - Overhang < Bounds.Height;
    }

    private bool IsTurnedOrScaled => LocalTurn != 0f || LocalScale != Vector3.One;

    private SKPoint PivotPoint
    {
        get
        {
            var pivot = PivotOn(Anchor);
            return new SKPoint(pivot.X * Bounds.Width, pivot.Y * Bounds.Height);
        }
    }

    private SKPoint ToParent(SKPoint point)
    {
        if (IsTurnedOrScaled)
        {
            var pivot = PivotPoint;
            var (sin, cos) = MathF.SinCos(LocalTurn * (MathF.PI / 180f));
            var (x, y) = ((point.X - pivot.X) * LocalScale.X, (point.Y - pivot.Y) * LocalScale.Y);
            point = new SKPoint(pivot.X + x * cos - y * sin, pivot.Y + x * sin + y * cos);
        }
        return new SKPoint(point.X + Bounds.Left + LocalPosition.X, point.Y + Bounds.Top + LocalPosition.Y);
    }

    private SKPoint FromParent(SKPoint point)
    {
        point = new SKPoint(point.X - Bounds.Left - LocalPosition.X, point.Y - Bounds.Top - LocalPosition.Y);
        if (!IsTurnedOrScaled) return point;
        var pivot = PivotPoint;
        var (sin, cos) = MathF.SinCos(LocalTurn * (MathF.PI / 180f));
        var (x, y) = (point.X - pivot.X, point.Y - pivot.Y);
        // A control scaled to nothing has no inside; the far point misses every box.
        if (LocalScale.X == 0f || LocalScale.Y == 0f) return new SKPoint(float.MinValue, float.MinValue);
        return new SKPoint(pivot.X + (x * cos + y * sin) / LocalScale.X, pivot.Y + (y * cos - x * sin) / LocalScale.Y);
    }
}
