using Honeymoor.Engine.Drawing.Lettering;

namespace Honeymoor.Engine.Ui.Kit;

/// <summary>Where a <see cref="PlateButton"/> has its text.</summary>
public enum PlateButtonForm
{
    /// <summary>Icon and text side by side, from the left: a line of a menu.</summary>
    Line,

    /// <summary>A large icon above the text: a tile of the main menu.</summary>
    Tile,

    /// <summary>Only one of both, in the middle: a page number, a place to fill.</summary>
    Sign,
}

/// <summary>A calm button on a plate, which may stand for the place where the player is. It turns honey when selected.</summary>
public sealed class PlateButton(string text = "", string icon = "") : Pressable, ITextHolder
{
    private static readonly SKColor PressedTint = new(0xD0, 0xC8, 0xE0);

    private TextStyle? _style;
    private (PlateButtonForm Form, bool IsSelected) _styledFor;

    public string Text { get; set => Relayout(ref field, value); } = text;

    public string Icon { get; set; } = icon;

    public PlateButtonForm Form { get; init; }

    /// <summary>The plate of the look it lies on while it isn't selected.</summary>
    public string Surface { get; set; } = "plate.raised";

    public bool IsSelected { get; set; }

    /// <summary>Side of its icon; none for the usual one of its form.</summary>
    public float? IconSide { get; init; }

    public bool IsCut => Text.Length > 0 && LayOutText().IsCut;

    private TextStyle Style
    {
        get
        {
            if (_style is not null && _styledFor == (Form, IsSelected)) return _style;
            _styledFor = (Form, IsSelected);
            return _style = Form switch
            {
                PlateButtonForm.Tile => new TextStyle(29f, SKColors.White)
                {
                    Align = TextAlign.Center, Outline = 4f, OutlineColor = IsSelected ? new SKColor(0x8A, 0x3E, 0x08) : Look.Palette.Night,
                },
                PlateButtonForm.Sign => new TextStyle(34f, IsSelected ? Look.Palette["#5A2A08"] : SKColors.White) { Align = TextAlign.Center },
                _ => new TextStyle(30f, SKColors.White) { Outline = 3f },
            };
        }
    }

    private float IconSize => IconSide ?? Form switch
    {
        PlateButtonForm.Tile => Bounds.Width * (IsSelected ? 0.74f : 0.64f),
        PlateButtonForm.Sign => Bounds.Height * 0.5f,
        _ => Bounds.Height * 0.69f,
    };

    /// <summary>Where a line has its text; the icon stands before it.</summary>
    private float TextLeft => Form == PlateButtonForm.Line && Icon.Length > 0 ? Bounds.Height * 1.02f : 10f;

    protected override SKSize MeasureContent(float widthLimit) => Form switch
    {
        PlateButtonForm.Tile => new SKSize(MathF.Min(144f, widthLimit), 172f),
        PlateButtonForm.Sign => new SKSize(66f, 78f),
        _ => new SKSize(MathF.Min(249f, widthLimit), 78f),
    };

    protected override void OnDraw(SKCanvas canvas, float opacity)
    {
        var isDown = State == Drawing.Surfaces.SurfaceState.Pressed;
        if (!IsEnabled) opacity *= 0.5f;
        var tint = isDown ? PressedTint.WithAlpha((byte)(opacity * 255f)) : opacity.AsTint();
        var saved = canvas.Save();
        canvas.Translate(0f, isDown ? 3f : Sink);
        Look.Surfaces[IsSelected ? "plate.honey" : Surface].Draw(canvas, Box, corner: Form == PlateButtonForm.Tile ? 40f : 0f, tint: tint);
        if (Icon.Length > 0)
        {
            var size = IconSize;
            var middle = Form switch
            {
                PlateButtonForm.Tile => new SKPoint(Bounds.Width / 2f, Bounds.Height * 0.375f),
                PlateButtonForm.Sign => new SKPoint(Bounds.Width / 2f, Bounds.Height / 2f),
                _ => new SKPoint(Bounds.Height * 0.56f, Bounds.Height / 2f),
            };
            Look.IconOf(Icon, Runtime.Log).Draw(canvas, middle.X, middle.Y, size, tint, !IsEnabled);
        }
        if (Text.Length > 0)
        {
            var text = LayOutText();
            var center = Form == PlateButtonForm.Tile ? Bounds.Height * 0.825f : Bounds.Height / 2f;
            text.Draw(canvas, Form == PlateButtonForm.Line ? TextLeft : (Bounds.Width - text.Width) / 2f, center - text.Height / 2f, opacity);
        }
        canvas.RestoreToCount(saved);
    }

    private TextBlock LayOutText() => Look.Type.Layout(Text, Style, MathF.Max(1f, Bounds.Width - TextLeft - (Form == PlateButtonForm.Line ? 8f : -4f)));
}
