using System.Numerics;

namespace Honeymoor.Game.View.Effects;

/// <summary>A part of a disc on the floor, such as the reach of a swung hammer. Angles in degrees: 0 is right, 90 away from the viewer.</summary>
public sealed class CircularSectorMeshRenderer : FloorShape
{
    private Vector3[]? _vertices;

    /// <summary>How far the sector reaches around; below 0 it turns the other way.</summary>
    public float Degree { get; init; } = 180f;

    /// <summary>The angle of one piece of the round edge.</summary>
    public float IntervalDegree { get; init; } = 5f;

    public float BeginOffsetDegree { get; init; }

    public float Radius { get; init; } = 10f;

    /// <summary>The middle, then the points along the edge. The last piece may be shorter than the others.</summary>
    public ReadOnlySpan<Vector3> Vertices => _vertices ??= Build();

    protected override ReadOnlySpan<Vector3> Corners => Vertices;

    private Vector3[] Build()
    {
        var step = MathF.Abs(IntervalDegree);
        var count = step > 0f ? (int)MathF.Ceiling(MathF.Abs(Degree) / step) : 0;
        var vertices = new Vector3[count == 0 ? 1 : count + 2];
        for (var i = 0; i < vertices.Length - 1; i++)
        {
            var reached = MathF.CopySign(MathF.Min(i * step, MathF.Abs(Degree)), Degree);
            var (sin, cos) = MathF.SinCos((BeginOffsetDegree + reached) * (MathF.PI / 180f));
            vertices[i + 1] = new Vector3(cos * Radius, 0f, sin * Radius);
        }
        return vertices;
    }
}
