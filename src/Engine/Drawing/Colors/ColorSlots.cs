namespace Honeymoor.Engine.Drawing.Colors;

/// <summary>Named colours of one thing. They may point to each other, such as "glove": "metal".</summary>
public sealed class ColorSlots : Dictionary<string, ColorExpression>
{
    public static readonly ColorSlots None = [];

    public ColorSlots() : base(StringComparer.Ordinal) { }

    /// <summary>Later layers win.</summary>
    public ColorSlots(params IEnumerable<ColorSlots?> layers) : this()
    {
        foreach (var layer in layers)
        {
            if (layer is not null)
            {
                foreach (var (name, value) in layer) this[name] = value;
            }
        }
    }
}
