using System.Numerics;

namespace Honeymoor.Engine.Ui;

public partial class Control
{
    private bool _needsLayout = true;
    private (float Limit, SKSize Size)? _measured;
    private (float Limit, SKSize Size)? _measuredBefore;

    /// <summary>Where the last layout put the control, in units of its parent.</summary>
    public SKRect Bounds { get; private set; }

    /// <summary>The control's own box: the same size, with its upper left corner at 0, 0.</summary>
    public SKRect Box => new(0f, 0f, Bounds.Width, Bounds.Height);

    /// <summary>The box that its children share.</summary>
    protected SKRect InnerBox => Padding.Within(Box);

    /// <summary>Asks for a new layout before the next picture. Changes of layout properties do so by themselves.</summary>
    public void InvalidateLayout()
    {
        for (var at = this; at is not null; at = at.ParentControl)
        {
            at._needsLayout = true;
            at._measured = null;
            at._measuredBefore = null;
        }
    }

    /// <summary>The size the control would like to have, also while it sleeps.</summary>
    /// <param name="widthLimit">Texts wrap and shrink to stay within it.</param>
    public SKSize PreferredSize(float widthLimit = float.PositiveInfinity)
    {
        if (_measured is { } last && last.Limit == widthLimit) return last.Size;
        if (_measuredBefore is { } earlier && earlier.Limit == widthLimit) return earlier.Size;
        var limit = Width ?? MathF.Min(widthLimit, MostWidth);
        var content = Width is not null && Height is not null ? default : MeasureContent(MathF.Max(0f, limit - Padding.Horizontal));
        var size = new SKSize(
            MathF.Max(LeastWidth, Width ?? MathF.Min(content.Width + Padding.Horizontal, MostWidth)),
            MathF.Max(LeastHeight, Height ?? MathF.Min(content.Height + Padding.Vertical, MostHeight)));
        (_measuredBefore, _measured) = (_measured, (widthLimit, size));
        return size;
    }

    /// <summary>Brings this control and all below it into place at once, without waiting for the next picture.</summary>
    public void LayOutNow()
    {
        if (Canvas is { } canvas) canvas.Layout();
        else Place(new SKRect(0f, 0f, PreferredSize().Width, PreferredSize().Height));
    }

    /// <summary>Size of the content without padding, within a width.</summary>
    protected virtual SKSize MeasureContent(float widthLimit)
    {
        var size = default(SKSize);
        for (var i = 0; i < Children.Count; i++)
        {
            if (Children[i] is not Control { ActiveSelf: true, Floats: false } child) continue;
            var wanted = child.OuterSize(widthLimit);
            size = new SKSize(MathF.Max(size.Width, wanted.Width), MathF.Max(size.Height, wanted.Height));
        }
        return size;
    }

    /// <summary>Gives each child its cell; called after a change and when the size is a new one.</summary>
    protected virtual void ArrangeChildren()
    {
        var inner = InnerBox;
        for (var i = 0; i < Children.Count; i++)
        {
            if (Children[i] is Control { ActiveSelf: true } child) child.Place(inner);
        }
    }

    /// <summary>The layout moved the control or gave it another size.</summary>
    protected virtual void OnPlaced() { }

    /// <summary>Preferred size with the margin.</summary>
    protected internal SKSize OuterSize(float widthLimit)
    {
        var size = PreferredSize(MathF.Max(0f, widthLimit - Margin.Horizontal));
        return new SKSize(MathF.Max(0f, size.Width + Margin.Horizontal), MathF.Max(0f, size.Height + Margin.Vertical));
    }

    /// <summary>Puts the control into a cell, given in units of its parent.</summary>
    protected internal void Place(SKRect cell)
    {
        var anchor = Anchor;
        var room = Margin.Within(new SKRect(
            cell.Left + anchor.MinX * cell.Width, cell.Top + anchor.MinY * cell.Height,
            cell.Left + anchor.MaxX * cell.Width, cell.Top + anchor.MaxY * cell.Height));
        var stretchesWide = anchor.StretchesWide && Width is null && MostWidth >= room.Width;
        var stretchesHigh = anchor.StretchesHigh && Height is null && MostHeight >= room.Height;
        var size = stretchesWide && stretchesHigh
            ? default
            : PreferredSize(anchor.StretchesWide ? room.Width : MathF.Max(0f, cell.Width - Margin.Horizontal));
        var width = MathF.Max(LeastWidth, stretchesWide ? room.Width : size.Width);
        var height = MathF.Max(LeastHeight, stretchesHigh ? room.Height : size.Height);
        var pivot = PivotOn(anchor);
        var left = room.Left + (room.Width - width) * pivot.X + Offset.X;
        var top = room.Top + (room.Height - height) * pivot.Y + Offset.Y;
        SetBounds(new SKRect(left, top, left + MathF.Max(0f, width), top + MathF.Max(0f, height)));
    }

    private Vector2 PivotOn(Anchor anchor) =>
        Pivot ?? new Vector2((anchor.MinX + anchor.MaxX) / 2f, (anchor.MinY + anchor.MaxY) / 2f);

    private void SetBounds(SKRect bounds)
    {
        var moved = bounds != Bounds;
        var resized = bounds.Size != Bounds.Size;
        Bounds = bounds;
        if (moved) OnPlaced();
        if (resized) ForgetClip();
        if (!_needsLayout && !resized) return;
        _needsLayout = false;
        ArrangeChildren();
    }
}
