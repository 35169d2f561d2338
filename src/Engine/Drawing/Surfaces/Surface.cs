using Honeymoor.Engine.Drawing.Images;
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Engine.Drawing.Shapes;

namespace Honeymoor.Engine.Drawing.Surfaces;

public enum SurfaceState { Normal, Hover, Pressed, Focus, Disabled }

/// <summary>What is written on a surface: the colour of the letters and of the line around them, if they have one.</summary>
public readonly record struct SurfaceInk(SKColor Text, SKColor? Outline = null)
{
    private const float ThickestOutline = 4;

    /// <summary>The style of a label on the surface.</summary>
    public TextStyle Style(float size) => new(size, Text)
    {
        Align = TextAlign.Center, Fit = TextFit.TwoLines,
        Outline = Outline is null ? 0 : Math.Min(ThickestOutline, size * 0.11f), OutlineColor = Outline ?? default,
    };
}

/// <summary>A plate, sheet, button, frame or other ground of a control. It can be drawn at any size.</summary>
public abstract class Surface(string name, ImageStore images) : IStill
{
    /// <summary>Kind and look, such as "button.go".</summary>
    public string Name { get; } = name;

    /// <summary>Nothing shines through, not even at the corners.</summary>
    public bool IsSolid => Kind == StillKind.Solid;

    /// <summary>Fills the area; shadows and outlines lie around it. Corner 0 takes the usual one.</summary>
    public void Draw(SKCanvas canvas, SKRect area, SurfaceState state = SurfaceState.Normal, float corner = 0, SKColor? tint = null)
    {
        var form = new StillForm(area.Width, area.Height, HasStates ? (int)state : 0, corner > 0 ? corner : UsualCorner(area.Width, area.Height));
        images.Draw(canvas, this, area.Left, area.Top, form, tint ?? SKColors.White);
    }

    /// <summary>How far the surface sinks in this state; what stands on it sinks too.</summary>
    public virtual float Down(SurfaceState state) => 0;

    public virtual SurfaceInk Ink(SurfaceState state) => new(SKColors.White);

    protected virtual bool HasStates => false;

    protected virtual StillKind Kind => StillKind.Cover;

    protected abstract float UsualCorner(float width, float height);

    protected abstract float Reach { get; }

    protected abstract void Paint(SKCanvas canvas, SKRect area, float corner, SurfaceState state);

    float IStill.Margin(StillForm form) => Reach;

    StillKind IStill.Kind(StillForm form) => Kind;

    void IStill.Paint(SKCanvas canvas, StillForm form) =>
        Paint(canvas, Shape.Box(0, 0, form.Width, form.Height), form.Extra, (SurfaceState)form.Variant);
}
