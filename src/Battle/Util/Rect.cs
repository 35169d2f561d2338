namespace Shared.Util;

/// <summary>An area on the battle floor: x to the right, z into the depth, y up and ignored.</summary>
/// <param name="Top">Largest z.</param>
/// <param name="Bottom">Smallest z.</param>
/// <param name="Left">Smallest x.</param>
/// <param name="Right">Largest x.</param>
public readonly record struct Rect(float Top, float Bottom, float Left, float Right)
{
    /// <summary>Whether a body of the radius fits inside at the point.</summary>
    public bool Contains(Vector3 point, float radius) =>
        Left + radius <= point.X && point.X <= Right - radius
        && Bottom + radius <= point.Z && point.Z <= Top - radius;

    /// <summary>The point itself when a body of the radius fits there, else the nearest such point, on the floor.</summary>
    public Vector3 GetInsidePoint(Vector3 point, float radius)
    {
        if (Contains(point, radius)) return point;
        var x = MathF.Min(MathF.Max(point.X, Left + radius), Right - radius);
        var z = MathF.Max(MathF.Min(point.Z, Top - radius), Bottom + radius);
        return new Vector3(x, 0, z);
    }
}
