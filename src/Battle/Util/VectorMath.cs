namespace Shared.Util;

/// <summary>
/// Sums over the components of a vector in a fixed order. The library's own may add them in another order on
/// another processor, and every machine must come to the same last bit.
/// </summary>
public static class VectorMath
{
    public static float Dot(Vector3 left, Vector3 right) =>
        left.X * right.X + left.Y * right.Y + left.Z * right.Z;

    public static float SquaredDistance(Vector3 from, Vector3 to)
    {
        var offset = to - from;
        return Dot(offset, offset);
    }

    /// <summary>The vector at length 1; the zero vector stays as it is.</summary>
    public static Vector3 Normalize(Vector3 vector)
    {
        var length = MathF.Sqrt(Dot(vector, vector));
        return length > 0 ? vector / length : Vector3.Zero;
    }

    /// <summary>Cuts to a whole number. What doesn't fit gives the smallest one, on every processor.</summary>
    public static int Truncate(float value) =>
        value is > int.MinValue and < -(float)int.MinValue ? (int)value : int.MinValue;
}
