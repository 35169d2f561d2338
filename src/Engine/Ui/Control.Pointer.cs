namespace Honeymoor.Engine.Ui;

public partial class Control
{
    internal bool NeedsLayout => _needsLayout;

    /// <summary>Whether a point of this control counts as inside for pointers.</summary>
    protected virtual bool Contains(SKPoint point) =>
        point.X >= 0f && point.Y >= 0f && point.X < Bounds.Width && point.Y < Bounds.Height;

    /// <summary>Whether pointers can meet the control itself; by default when it, or a component of it, answers them.</summary>
    protected virtual bool CanBeHit => BlocksPointer || Answers<IPointerTarget>();

    /// <summary>The uppermost control at a point of the parent that answers or blocks pointers.</summary>
    internal Control? HitTest(SKPoint pointOfParent)
    {
        if (!ActiveSelf || !TakesInput || Opacity <= 0f) return null;
        var point = FromParent(pointOfParent);
        if (ClipsChildren && !Contains(point)) return null;
        for (var i = Children.Count - 1; i >= 0; i--)
        {
            if (Children[i] is Control child && child.HitTest(point) is { } hit) return hit;
        }
        return CanBeHit && Contains(point) ? this : null;
    }

    internal bool Answers<T>() where T : class
    {
        if (this is T) return true;
        for (var i = 0; i < Components.Count; i++)
        {
            if (Components[i] is { IsActiveAndEnabled: true } and T) return true;
        }
        return false;
    }
}
