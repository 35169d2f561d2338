using Honeymoor.Engine.Drawing.Colors;

namespace Honeymoor.Engine.Drawing.Parts;

/// <summary>A part that is ready to draw: with its path, the area it covers and the part it is cut to.</summary>
sealed class Piece(Part part, SKPath path, Piece? host)
{
    public Part Part { get; } = part;
    public SKPath Path { get; } = path;
    public SKRect Area { get; } = path.TightBounds;
    public Piece? Host { get; } = host;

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
}

/// <summary>How a group of pieces is lined: figures and icons in ink, scenery in its own dark colour.</summary>
readonly record struct LineStyle(SKColor Outside, float Width, bool OwnColor = false);
