using Honeymoor.Engine.Drawing.Lettering;

namespace Honeymoor.Engine.Ui.Kit;

/// <summary>A frame for one item: its tier, icon and count. Tier 0 is an empty place.</summary>
public sealed class Slot : Pressable
{
    /// <summary>The tier of what comes in none, such as money.</summary>
    public const int Plain = -1;

    private const float UsualSize = 148f;
    private static readonly string[] Frames = ["", "frame.1", "frame.2", "frame.3", "frame.4", "frame.5", "frame.6"];

    private ISprite? _sprite;
    private TextStyle? _countStyle;

    public int Tier { get; set => field = Math.Clamp(value, Plain, Frames.Length - 1); }

    public string Icon
    {
        get;
        set
        {
            field = value;
            _sprite = null;
        }
    } = "";

    /// <summary>Another picture than an icon, such as the portrait of a pet.</summary>
    public ISprite? Sprite
    {
        get => _sprite ??= Icon.Length > 0 && IsAttached ? new IconSprite(Look.IconOf(Icon, Runtime.Log)) : null;
        set
        {
            Icon = "";
            _sprite = value;
        }
    }

    /// <summary>Size of the picture as part of the frame; none takes that of icons.</summary>
    public float? PicturePart { get; set; }

    public string Count { get; set; } = "";

    /// <summary>A surface in place of the frame of its tier, for places that can't be reached yet or have been emptied.</summary>
    public string Surface { get; set; } = "";

    /// <summary>Of the picture alone.</summary>
    public float PictureOpacity { get; set; } = 1f;

    /// <summary>A honey ring around the frame.</summary>
    public bool IsSelected { get; set; }

    /// <summary>A bright line around the frame: something can be done here.</summary>
    public bool IsReady { get; set; }

    /// <summary>Not owned or used up: without colour.</summary>
    public bool IsGrey { get; set; }

    protected override SKSize MeasureContent(float widthLimit)
    {
        var side = Width ?? Height ?? MathF.Min(UsualSize, widthLimit);
        return new SKSize(side, side);
    }

    protected override void DrawFace(SKCanvas canvas, float opacity)
    {
        var rules = Look.Theme.Slot;
        var tint = opacity.AsTint();
        var (width, height) = (Bounds.Width, Bounds.Height);
        if (IsSelected) Look.Surfaces["selected"].Draw(canvas, Box, tint: tint);
        else if (IsReady) Look.Surfaces["ready"].Draw(canvas, Box, tint: tint);
        if (Tier == 0)
        {
            Look.Surfaces[GroundBelow == TextGround.Paper ? "well.slot" : "well.dark"].Draw(canvas, Box, corner: width * rules.Corner, tint: tint);
            DrawSprite(canvas, width * 0.4f, height / 2f, opacity * 0.8f);
            return;
        }
        if (Surface.Length > 0) Look.Surfaces[Surface].Draw(canvas, Box, corner: width * rules.Corner, tint: tint);
        else Look.Surfaces[Tier == Plain ? "frame.plain" : Frames[Tier]].Draw(canvas, Box, tint: tint);
        // A count below an icon lifts it a little; a picture that fills the frame stays.
        DrawSprite(canvas, width * (PicturePart ?? rules.Icon), height * (Count.Length > 0 && PicturePart is null ? 0.44f : 0.5f), opacity * PictureOpacity);
        if (Count.Length == 0) return;
        if (_countStyle is null || _countStyle.Size != width * rules.Count)
        {
            _countStyle = new TextStyle(width * rules.Count, SKColors.White)
            {
                Align = TextAlign.Right, Outline = width * 0.03f, OutlineColor = Look.Palette.Ink,
            };
        }
        var count = Look.Type.Layout(Count, _countStyle, width * 0.84f);
        count.Draw(canvas, width * 0.07f, height * 0.9f - _countStyle.Size * 0.35f - count.Height / 2f, opacity);
    }

    private void DrawSprite(SKCanvas canvas, float size, float middle, float opacity)
    {
        if (size <= 0f || Sprite is not { } sprite) return;
        sprite.Draw(canvas, SKRect.Create((Bounds.Width - size) / 2f, middle - size / 2f, size, size), opacity.AsTint(), IsGrey);
    }
}
