namespace Honeymoor.Engine.Ui;

/// <summary>
/// Which part of its cell a control holds on to, as fractions from the upper left corner. Where both ends of an axis are
/// equal the control keeps its own size there; where they differ it stretches between them.
/// </summary>
public readonly record struct Anchor(float MinX, float MinY, float MaxX, float MaxY)
{
    public static readonly Anchor Fill = new(0f, 0f, 1f, 1f);
    public static readonly Anchor Center = At(0.5f, 0.5f);
    public static readonly Anchor TopLeft = At(0f, 0f);
    public static readonly Anchor TopCenter = At(0.5f, 0f);
    public static readonly Anchor TopRight = At(1f, 0f);
    public static readonly Anchor MiddleLeft = At(0f, 0.5f);
    public static readonly Anchor MiddleRight = At(1f, 0.5f);
    public static readonly Anchor BottomLeft = At(0f, 1f);
    public static readonly Anchor BottomCenter = At(0.5f, 1f);
    public static readonly Anchor BottomRight = At(1f, 1f);

    /// <summary>As wide as the cell, at its upper edge.</summary>
    public static readonly Anchor Top = new(0f, 0f, 1f, 0f);

    public static readonly Anchor Middle = new(0f, 0.5f, 1f, 0.5f);
    public static readonly Anchor Bottom = new(0f, 1f, 1f, 1f);

    /// <summary>As high as the cell, at its left edge.</summary>
    public static readonly Anchor LeftSide = new(0f, 0f, 0f, 1f);

    public static readonly Anchor CenterColumn = new(0.5f, 0f, 0.5f, 1f);
    public static readonly Anchor RightSide = new(1f, 0f, 1f, 1f);

    public static Anchor At(float x, float y) => new(x, y, x, y);

    internal bool StretchesWide => MinX != MaxX;

    internal bool StretchesHigh => MinY != MaxY;
}
