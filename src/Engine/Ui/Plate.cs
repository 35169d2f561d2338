using Honeymoor.Engine.Drawing.Surfaces;

namespace Honeymoor.Engine.Ui;

/// <summary>
/// A ground for other controls, drawn by a surface of the look: "plate.plum", "sheet", "well.row", "page.violet" ... It
/// keeps pointers from what lies below.
/// </summary>
public sealed class Plate : Control
{
    private Surface? _surface;

    public Plate(string surface = "plate.plum")
    {
        Surface = surface;
        BlocksPointer = true;
    }

    public string Surface
    {
        get;
        set
        {
            field = value;
            _surface = null;
            Ground = value == "sheet" || (value.StartsWith("well.", StringComparison.Ordinal) && value != "well.dark") ? TextGround.Paper : TextGround.Plum;
        }
    }

    /// <summary>Radius of the large corners; 0 for the usual one of the surface.</summary>
    public float Corner { get; set; }

    public Tint Color { get; set; } = SKColors.White;

    protected override bool IsSolid => (_surface ??= Look.Surfaces[Surface]).IsSolid && Look.ColorOf(Color).Alpha == 255;

    protected override void OnDraw(SKCanvas canvas, float opacity)
    {
        _surface ??= Look.Surfaces[Surface];
        var color = Look.ColorOf(Color);
        _surface.Draw(canvas, Box, corner: Corner, tint: color.WithAlpha((byte)(color.Alpha * opacity)));
    }
}
