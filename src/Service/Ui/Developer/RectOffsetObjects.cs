using Honeymoor.Engine.Ui;

namespace Korvath.Service;

/// <summary>Shows the distances from four edges as coloured bars.</summary>
public sealed class RectOffsetObjects(SKColor color) : Control
{
    private readonly SKPaint _ink = new() { Color = color };

    /// <summary>The bars lie beyond the edges in place of within them.</summary>
    public bool IsOutside { get; init; }

    /// <summary>How broad the bars are at the middle of their edge; 0 for all of it.</summary>
    public float Breadth { get; init; }

    public EdgeOffsets RectOffset { get; private set; } = new(0, 0, 0, 0);

    public void Set(int left, int right, int top, int bottom) => RectOffset = new EdgeOffsets(left, right, top, bottom);

    public void Set(int horizontal, int vertical) => Set(horizontal, horizontal, vertical, vertical);

    public void Set(EdgeOffsets? rectOffset) => RectOffset = rectOffset ?? new EdgeOffsets(0, 0, 0, 0);

    protected override void OnDraw(SKCanvas canvas, float opacity)
    {
        var (left, right, top, bottom) = RectOffset;
        var (width, height) = (Bounds.Width, Bounds.Height);
        var (x, y) = Breadth > 0f ? ((width - Breadth) / 2f, (height - Breadth) / 2f) : (0f, 0f);
        canvas.DrawRect(SKRect.Create(IsOutside ? -left : 0f, y, left, height - y * 2f), _ink);
        canvas.DrawRect(SKRect.Create(IsOutside ? width : width - right, y, right, height - y * 2f), _ink);
        canvas.DrawRect(SKRect.Create(x, IsOutside ? -top : 0f, width - x * 2f, top), _ink);
        canvas.DrawRect(SKRect.Create(x, IsOutside ? height : height - bottom, width - x * 2f, bottom), _ink);
    }
}
