using Honeymoor.Engine.Drawing.Figures;
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Engine.Drawing.Shapes;

namespace Honeymoor.Engine.Ui.Kit;

/// <summary>The face of a hero in the frame of its tier, dark for the part of a wait that is still to come.</summary>
public sealed class Portrait : Pressable
{
    private const float UsualSize = 134f;
    private static readonly string[] Frames = ["", "portrait.1", "portrait.2", "portrait.3", "portrait.4", "portrait.5", "portrait.6"];

    private readonly SKPaint _shade = new() { IsAntialias = true };
    private Figure? _figure;
    private TextStyle? _waitStyle;
    private SKRoundRect? _window;

    /// <summary>Stands in a place that nobody holds.</summary>
    public string EmptyIcon { get; set; } = "lock";

    /// <summary>Who it is; empty shows a place that nobody holds.</summary>
    public string FigureId
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            _figure = null;
        }
    } = "";

    public string Skin { get; set; } = Figure.UsualSkin;

    public int Tier { get; set => field = Math.Clamp(value, 1, Frames.Length - 1); } = 1;

    /// <summary>Looks to the right.</summary>
    public bool IsMirrored { get; set; }

    /// <summary>What is left of the wait, from 1 to 0.</summary>
    public float Wait { get; set; }

    /// <summary>Large over the face, such as the seconds left.</summary>
    public string WaitText { get; set; } = "";

    /// <summary>A bright line around the frame: the skill can be used.</summary>
    public bool IsReady { get; set; }

    protected override SKSize MeasureContent(float widthLimit)
    {
        var side = Width ?? Height ?? MathF.Min(UsualSize, widthLimit);
        return new SKSize(side, side);
    }

    protected override void ArrangeChildren()
    {
        base.ArrangeChildren();
        _window?.Dispose();
        (_window, _waitStyle) = (null, null);
    }

    protected override void DrawFace(SKCanvas canvas, float opacity)
    {
        var (rules, tint) = (Look.Theme.Slot, opacity.AsTint());
        if (IsReady) Look.Surfaces["ready"].Draw(canvas, Box, tint: tint);
        Look.Surfaces[Frames[Tier]].Draw(canvas, Box, tint: tint);

        var rim = Bounds.Width * rules.Rim;
        var (inside, corner) = (Box.Inset(rim), Bounds.Width * rules.Corner - rim);
        if (_figure is null && FigureId.Length > 0) Look.Figures.TryGet(FigureId, out _figure);
        var saved = canvas.Save();
        if (IsMirrored) canvas.Scale(-1f, 1f, Bounds.Width / 2f, 0f);
        _figure?.DrawPortrait(canvas, inside, corner, skin: Skin, tint: tint);
        canvas.RestoreToCount(saved);
        if (Wait > 0f || _figure is null) DrawShade(canvas, inside, corner, opacity);
        if (_figure is null) Look.Icons[EmptyIcon].Draw(canvas, Bounds.Width / 2f, Bounds.Height * 0.42f, Bounds.Width * 0.4f, tint);
        if (WaitText.Length == 0) return;
        _waitStyle ??= new TextStyle(Bounds.Width * (_figure is null ? 0.2f : 0.33f), SKColors.White)
        {
            Align = TextAlign.Center, Outline = Bounds.Width * 0.035f,
        };
        Look.Type.Layout(WaitText, _waitStyle).DrawCentered(canvas, Bounds.Width / 2f, Bounds.Height * (_figure is null ? 0.8f : 0.5f), opacity);
    }

    private void DrawShade(SKCanvas canvas, SKRect inside, float corner, float opacity)
    {
        _window ??= Shape.Leaf(inside, corner);
        _shade.Color = Look.Palette["night@0.62"];
        _shade.Color = _shade.Color.WithAlpha((byte)(_shade.Color.Alpha * opacity));
        var saved = canvas.Save();
        canvas.ClipRoundRect(_window, antialias: true);
        if (Wait >= 1f || _figure is null) canvas.DrawRect(inside, _shade);
        // The shade runs off clockwise from the top; its circle reaches beyond the corners.
        else canvas.DrawArc(inside.Inset(-inside.Width), -90f, 360f * Wait, true, _shade);
        canvas.RestoreToCount(saved);
    }
}
