using Honeymoor.Engine.Drawing.Colors;
using Honeymoor.Engine.Drawing.Shapes;

namespace Honeymoor.Engine.Drawing.Parts;

/// <summary>One drawn piece as the data files describe it: a closed path in the space of its bone, and a colour slot.</summary>
internal sealed record Part
{
    /// <summary>All parts of another set, "group.name", or of another icon.</summary>
    public string? Use { get; init; }

    /// <summary>Other colours for an icon that is used.</summary>
    public ColorSlots? Slots { get; init; }

    /// <summary>And where it goes: x, y, scale.</summary>
    public float[]? Place { get; init; }

    public string[] Bone { get; init; } = ["root"];

    /// <summary>When it is not the usual layer of the bone.</summary>
    public string? Layer { get; init; }

    public ColorExpression[] Fill { get; init; } = [ColorExpression.Named("ink")];

    /// <summary>The outline, unless the part is an oval.</summary>
    public SKPath? D { get; init; }

    /// <summary>Centre x, y, half width, half height.</summary>
    public float[]? Oval { get; init; }

    /// <summary>The face sits here: x, y, scale.</summary>
    public float[]? Face { get; init; }

    /// <summary>Cut to the part before (belts, hems, spots).</summary>
    public bool Clip { get; init; }

    /// <summary>One colour, no shading.</summary>
    public bool Flat { get; init; }

    /// <summary>A flat detail that does not count for the outline.</summary>
    public bool Mark { get; init; }

    /// <summary>A shiny ball with its own dark ring.</summary>
    public bool Ball { get; init; }

    /// <summary>An additive glow.</summary>
    public bool Shine { get; init; }

    /// <summary>Width of the inner line.</summary>
    public float? Line { get; init; }

    /// <summary>A line of this width in place of a filled shape.</summary>
    public float Stroke { get; init; }

    public float Blur { get; init; }

    /// <summary>Whether the part counts for the outline of the whole thing.</summary>
    public bool IsBody => !Clip && !Mark && !Ball && !Shine && Stroke == 0;

    public SKPath Outline()
    {
        var path = Oval is [var x, var y, var wide, var high] ? Shape.Oval(new(x - wide, y - high, x + wide, y + high))
            : D is not null ? new SKPath(D)
            : throw new FormatException("a part needs a path or an oval with four numbers");
        if (Place is [var left, var top, var scale]) path.Transform(SKMatrix.CreateScaleTranslation(scale, scale, left, top));
        return path;
    }
}
