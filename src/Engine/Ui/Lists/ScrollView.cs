using System.Numerics;

namespace Honeymoor.Engine.Ui.Lists;

/// <summary>Scrolls one control that is longer than the view. For many equal things take a <see cref="ListView"/>.</summary>
public sealed class ScrollView(string name = "") : ScrollArea(name)
{
    /// <summary>As wide as the view and as long as it prefers (the other way round in a horizontal view).</summary>
    public Control? Content
    {
        get;
        set
        {
            field?.Destroy();
            field = value;
            if (value is not null) Add(value);
        }
    }

    protected override double ContentLength => Content is null ? 0d : IsHorizontal ? Content.Bounds.Width : Content.Bounds.Height;

    protected override void ArrangeChildren()
    {
        if (Content is null) return;
        var inner = InnerBox;
        var size = Content.OuterSize(IsHorizontal ? float.PositiveInfinity : inner.Width);
        Content.Place(IsHorizontal
            ? new SKRect(inner.Left, inner.Top, inner.Left + MathF.Max(size.Width, inner.Width), inner.Bottom)
            : new SKRect(inner.Left, inner.Top, inner.Right, inner.Top + MathF.Max(size.Height, inner.Height)));
        KeepInside();
        ShowPosition();
    }

    private protected override void ShowPosition()
    {
        if (Content is null) return;
        var moved = (float)-ScrollPosition;
        Content.LocalPosition = IsHorizontal ? new Vector3(moved, 0f, 0f) : new Vector3(0f, moved, 0f);
    }
}
