/*
 * Draws a square button with an icon and an outlined caption below it. OnDraw paints the face and
 * the icon, which move down together; OnDrawOver adds the caption, which lies below the button's
 * bounds. The surface is looked up at the first draw and kept until Kind is set again.
 */
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Engine.Drawing.Surfaces;

namespace Honeymoor.Engine.Ui.Kit;

/// <summary>A small square button with an icon: close, back, menu, plus.</summary>
public sealed class RoundButton : Pressable, ITextHolder
{
    private const float UsualSize = 84f;
    private const float CaptionOverhang = 17f;

    /// <summary>Size of the icon as part of the button.</summary>
    private const float IconPart = 0.6f;

    private static readonly TextStyle CaptionStyle = new(23f, SKColors.White)
    {
        Align = TextAlign.Center, Outline = 3.6f, OutlineColor = new SKColor(0x1B, 0x12, 0x36),
    };

    private Surface? _surface;

    public RoundButton(string icon, ButtonKind kind = ButtonKind.Violet)
    {
        Icon = icon;
        Kind = kind;
    }

    public string Icon { get; set; }

    public ButtonKind Kind
    {
        get;
        set
        {
            field = value;
            _surface = null;
        }
    }

    public bool IsMirrored { get; set; }

    /// <summary>Stands outlined below the button, as on the field: a name or the time left.</summary>
    public string Caption { get; set; } = "";

    string ITextHolder.Text
    {
        get => Caption;
        set => Caption = value;
    }

    bool ITextHolder.IsCut => Caption.Length > 0 && LayOutCaption().IsCut;

    protected override SKSize MeasureContent(float widthLimit)
    {
        // One given side sets both, and Width wins over Height; widthLimit has no say.
        var side = Width ?? Height ?? UsualSize;
        return new SKSize(side, side);
    }

    protected override void OnDraw(SKCanvas canvas, float opacity)
    {
        var state = State;
        // The name comes from the enum, Violet giving "round.violet", so a new kind needs a
        // surface named after it.
        var face = _surface ??= Look.Surfaces["round." + Kind.ToString().ToLowerInvariant()];
        // Shifts top and bottom alike, so the face sinks without changing its height.
        face.Draw(canvas, Box with { Top = Sink, Bottom = Bounds.Height + Sink }, state, tint: opacity.AsTint());
        var size = MathF.Min(Bounds.Width, Bounds.Height) * IconPart;
        var saved = canvas.Save();
        // Flips the icon about the button's middle, so it stays in place; the face is already
        // drawn and isn't mirrored.
        if (IsMirrored) canvas.Scale(-1f, 1f, Bounds.Width / 2f, 0f);
        var middle = Bounds.Height / 2f + Sink + face.Down(state);
        Look.IconOf(Icon, Runtime.Log).Draw(canvas, Bounds.Width / 2f, middle, size, opacity.AsTint(), !IsEnabled);
        canvas.RestoreToCount(saved);
    }

    /// <summary>Whatever frames the button leaves its name readable.</summary>
    protected override void OnDrawOver(SKCanvas canvas, float opacity)
    {
        if (Caption.Length > 0) LayOutCaption().Draw(canvas, -CaptionOverhang, Bounds.Height + 4f, opacity);
        base.OnDrawOver(canvas, opacity);
    }

    /// <summary>
    /// A button 84 wide gives its caption 84 + 2 × 17 = 118. OnDrawOver starts at -17, which
    /// centres that space below the button.
    /// </summary>
    private TextBlock LayOutCaption() => Look.Type.Layout(Caption, CaptionStyle, Bounds.Width + CaptionOverhang * 2f);
}
