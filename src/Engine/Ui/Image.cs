namespace Honeymoor.Engine.Ui;

/// <summary>How much of a picture shows while it fills.</summary>
public enum ImageFill
{
    Rightwards,
    Leftwards,
    Upwards,
    Downwards,

    /// <summary>Clockwise from the top, as cool-downs run.</summary>
    Radial,
}

/// <summary>A picture in its own ratio: an icon of the look, or any sprite.</summary>
public sealed class Image(string icon = "") : Control
{
    /// <summary>No <see cref="Detail"/> makes a painting wider or higher than this, or it would drive all others out of memory.</summary>
    private const float MostPixels = 5000f;

    private SKPath? _wedge;
    private (float Part, SKSize Size) _wedgeFor;
    private ISprite? _sprite;

    /// <summary>Name of an icon; empty when it shows a <see cref="Sprite"/> or nothing.</summary>
    public string Icon
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            _sprite = null;
            if (Width is null || Height is null) InvalidateLayout();
        }
    } = icon;

    public ISprite? Sprite
    {
        get => _sprite ??= Icon.Length > 0 && IsAttached ? new IconSprite(Look.IconOf(Icon, Runtime.Log)) : null;
        set
        {
            Icon = "";
            _sprite = value;
            if (Width is null || Height is null) InvalidateLayout();
        }
    }

    public Tint Color { get; set; } = SKColors.White;

    /// <summary>Drawn without colour, as on something locked or used up.</summary>
    public bool IsGrey { get; set; }

    public bool IsMirrored { get; set; }

    /// <summary>
    /// How much larger than its box the picture shows where something scales it up; it is then painted as large as that. Each
    /// value means another painting, so it doesn't follow a tween step by step.
    /// </summary>
    public float Detail { get; set; } = 1f;

    /// <summary>Fills the whole box in place of keeping the ratio.</summary>
    public bool Stretches { get; set; }

    public ImageFill Fill { get; set; }

    /// <summary>The part that shows, from 0 to 1.</summary>
    public float FillAmount { get; set; } = 1f;

    protected override SKSize MeasureContent(float widthLimit)
    {
        if (Sprite is not { } sprite) return default;
        var size = sprite.Size;
        // One given side decides about the other.
        if (Height is { } height && size.Height > 0f) return new SKSize(size.Width * height / size.Height, height);
        var width = MathF.Min(Width ?? size.Width, widthLimit);
        return new SKSize(width, size.Width > 0f ? size.Height * width / size.Width : 0f);
    }

    protected override void OnDraw(SKCanvas canvas, float opacity)
    {
        if (Sprite is not { } sprite || FillAmount <= 0f) return;
        var area = Stretches ? Box : Fitted(sprite.Size);
        if (FillAmount < 1f) Clip(canvas, area);
        if (IsMirrored) canvas.Scale(-1f, 1f, area.MidX, 0f);
        var color = Look.ColorOf(Color);
        var images = Look.Images;
        var usual = images.Detail;
        if (Detail > 1f)
        {
            var most = MostPixels / (MathF.Max(area.Width, area.Height) * images.PixelScale);
            images.Detail = usual * MathF.Max(1f, MathF.Min(Detail, most));
        }
        try
        {
            sprite.Draw(canvas, area, opacity < 1f ? color.WithAlpha((byte)(color.Alpha * opacity)) : color, IsGrey);
        }
        finally
        {
            images.Detail = usual;
        }
    }

    private SKRect Fitted(SKSize size)
    {
        var scale = MathF.Min(Bounds.Width / size.Width, Bounds.Height / size.Height);
        var (width, height) = (size.Width * scale, size.Height * scale);
        return SKRect.Create((Bounds.Width - width) / 2f, (Bounds.Height - height) / 2f, width, height);
    }

    private void Clip(SKCanvas canvas, SKRect area)
    {
        switch (Fill)
        {
            case ImageFill.Rightwards:
                canvas.ClipRect(area with { Right = area.Left + area.Width * FillAmount }, antialias: true);
                break;
            case ImageFill.Leftwards:
                canvas.ClipRect(area with { Left = area.Right - area.Width * FillAmount }, antialias: true);
                break;
            case ImageFill.Downwards:
                canvas.ClipRect(area with { Bottom = area.Top + area.Height * FillAmount }, antialias: true);
                break;
            case ImageFill.Upwards:
                canvas.ClipRect(area with { Top = area.Bottom - area.Height * FillAmount }, antialias: true);
                break;
            default:
                canvas.ClipPath(Wedge(area), antialias: true);
                break;
        }
    }

    private SKPath Wedge(SKRect area)
    {
        if (_wedge is not null && _wedgeFor == (FillAmount, area.Size)) return _wedge;
        _wedge?.Dispose();
        _wedgeFor = (FillAmount, area.Size);
        using var builder = new SKPathBuilder();
        var reach = area.Width + area.Height;
        builder.MoveTo(area.MidX, area.MidY);
        builder.ArcTo(new SKRect(area.MidX - reach, area.MidY - reach, area.MidX + reach, area.MidY + reach), -90f, 360f * FillAmount, false);
        builder.Close();
        return _wedge = builder.Detach();
    }
}
