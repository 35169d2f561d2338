namespace Honeymoor.Engine.Drawing.Parts;

/// <summary>A part that is ready to draw: with its path, the area it covers and the part it is cut to.</summary>
internal sealed class Piece(Part part, SKPath path, Piece? host)
{
    public Part Part { get; } = part;
    public SKPath Path { get; } = path;
    /// <summary>The tight bounds. The loose ones are asked first, because paths keep them; then other threads may draw the path too.</summary>
    public SKRect Area { get; } = path.Bounds.IsEmpty ? path.Bounds : path.TightBounds;
    public Piece? Host { get; } = host;

    /// <summary>The lower right edge of the part, which lies in shadow. Kept, because cutting paths is slow.</summary>
    public SKPath ShadowEdge => field ??= Edge(-0.55f, -1.25f);

    /// <summary>The upper left edge, which catches the light.</summary>
    public SKPath LightEdge => field ??= Edge(0.25f, 0.60f);

    /// <summary>Readies parts that stand without bones.</summary>
    public static Piece[] From(IEnumerable<Part> parts)
    {
        var pieces = new List<Piece>();
        Piece? host = null;
        foreach (var part in parts)
        {
            var piece = new Piece(part, part.Outline(), part.Clip ? host : null);
            if (part.IsBody) host = piece;
            pieces.Add(piece);
        }
        return [.. pieces];
    }

    /// <summary>What remains of the part when a moved copy is taken away from it.</summary>
    private SKPath Edge(float x, float y)
    {
        var k = Math.Clamp(Math.Min(Area.Width, Area.Height) * 0.13f, 1.6f, 7);
        using var moved = new SKPath(Path);
        moved.Offset(x * k, y * k);
        var edge = Path.Op(moved, SKPathOp.Difference) ?? new SKPath();
        // Paths keep their bounds once somebody has asked; then several threads may draw them.
        _ = edge.Bounds;
        return edge;
    }
}

/// <summary>How a group of pieces is lined: figures and icons in ink, scenery in its own dark colour.</summary>
internal readonly record struct LineStyle(SKColor Outside, float Width, bool OwnColor = false);
