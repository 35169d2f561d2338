using System.Numerics;

namespace Honeymoor.Engine;

/// <summary>
/// The floor that agents can stand on: convex polygons in the plane of x and z. Walks are straight lines; who would leave
/// the ground stops at its edge.
/// </summary>
public sealed class WalkGround
{
    private readonly List<Vector2[]> _areas = [];

    /// <param name="corners">At least three, in either direction, of a convex polygon.</param>
    public void AddArea(params Vector2[] corners)
    {
        if (corners.Length < 3) throw new ArgumentException("An area has at least three corners.", nameof(corners));
        var area = 0f;
        for (var i = 0; i < corners.Length; i++) area += Cross(corners[i], corners[(i + 1) % corners.Length]);
        if (area < 0f) corners = [.. corners.Reverse()];
        _areas.Add(corners);
    }

    public void AddRectangle(float left, float bottom, float right, float top) =>
        AddArea(new Vector2(left, bottom), new Vector2(right, bottom), new Vector2(right, top), new Vector2(left, top));

    public void Clear() => _areas.Clear();

    public bool Contains(Vector3 point)
    {
        var flat = new Vector2(point.X, point.Z);
        foreach (var area in _areas)
        {
            if (IsInside(area, flat)) return true;
        }
        return false;
    }

    /// <summary>The nearest point of the ground, if there is one within the distance.</summary>
    public bool TrySample(Vector3 point, float maxDistance, out Vector3 found)
    {
        var flat = new Vector2(point.X, point.Z);
        found = point;
        var best = float.MaxValue;
        foreach (var area in _areas)
        {
            if (IsInside(area, flat)) return true;
            for (var i = 0; i < area.Length; i++)
            {
                var near = NearestOnSegment(area[i], area[(i + 1) % area.Length], flat);
                var distance = Vector2.DistanceSquared(near, flat);
                if (distance >= best) continue;
                best = distance;
                found = new Vector3(near.X, point.Y, near.Y);
            }
        }
        return best <= maxDistance * maxDistance;
    }

    /// <summary>Whether the straight way leaves the ground, and the last point before it does.</summary>
    public bool Raycast(Vector3 from, Vector3 to, out Vector3 end)
    {
        end = from;
        var (start, way) = (new Vector2(from.X, from.Z), new Vector2(to.X - from.X, to.Z - from.Z));
        var reached = 0f;
        // The way may pass through several areas that touch; each one carries it a piece further.
        for (var carried = true; carried && reached < 1f;)
        {
            carried = false;
            foreach (var area in _areas)
            {
                if (!TryClip(area, start, way, out var enter, out var leave) || enter > reached + 1e-4f || leave <= reached + 1e-4f) continue;
                reached = leave;
                carried = true;
            }
        }
        end = Vector3.Lerp(from, to, Math.Clamp(reached, 0f, 1f));
        return reached < 1f - 1e-5f;
    }

    private static bool IsInside(Vector2[] area, Vector2 point)
    {
        for (var i = 0; i < area.Length; i++)
        {
            if (Cross(area[(i + 1) % area.Length] - area[i], point - area[i]) < -1e-4f) return false;
        }
        return true;
    }

    private static bool TryClip(Vector2[] area, Vector2 start, Vector2 way, out float enter, out float leave)
    {
        (enter, leave) = (0f, 1f);
        for (var i = 0; i < area.Length; i++)
        {
            var edge = area[(i + 1) % area.Length] - area[i];
            var distance = Cross(edge, start - area[i]);
            var speed = Cross(edge, way);
            if (MathF.Abs(speed) < 1e-9f)
            {
                if (distance < -1e-4f) return false;
                continue;
            }
            var at = -distance / speed;
            if (speed > 0f) enter = MathF.Max(enter, at);
            else leave = MathF.Min(leave, at);
        }
        return enter <= leave;
    }

    private static Vector2 NearestOnSegment(Vector2 a, Vector2 b, Vector2 point)
    {
        var edge = b - a;
        return a + edge * Math.Clamp(Vector2.Dot(point - a, edge) / edge.LengthSquared(), 0f, 1f);
    }

    private static float Cross(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;
}
