namespace Honeymoor.Engine;

/// <summary>Where a point of the world appears on the canvas, and how many canvas units one world unit measures there.</summary>
public readonly record struct ScreenPlace(float X, float Y, float Scale, float Depth)
{
    public bool IsInFront => Depth > 0f;
}
