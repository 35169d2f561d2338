using Honeymoor.Engine.Drawing.Data;

namespace Honeymoor.Engine.Drawing.Images;

/// <summary>Which form of a thing is asked for. Extra is one more measure, such as a corner.</summary>
public readonly record struct StillForm(float Width, float Height, int Variant = 0, float Extra = 0);

/// <summary>Something that looks the same each time it is drawn in one form.</summary>
public interface IStill
{
    /// <summary>How far shadows and lines reach over the area.</summary>
    float Margin(StillForm form);

    /// <summary>Paints the thing with its area at 0, 0. Called once for each form and pixel scale.</summary>
    void Paint(SKCanvas canvas, StillForm form);
}

/// <summary>
/// Keeps things that never change as images in the sharpness of the window. Those unused for the longest time go when the
/// images grow too many.
/// </summary>
public sealed class ImageStore(long bytes = ImageStore.UsualBytes) : IDisposable
{
    const long UsualBytes = 160L << 20;
    const int LongestSide = 8192;

    readonly record struct Key(IStill Thing, StillForm Form);

    readonly BoundedCache<Key, SKImage> images = new(bytes, image => 4L * image.Width * image.Height);
    readonly Dictionary<SKColor, SKColorFilter> tints = [];
    readonly SKPaint paint = new();

    /// <summary>Pixels of the window for each unit of the canvas. Setting it forgets images of another scale.</summary>
    public float PixelScale
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            images.Clear();
        }
    } = 1;

    /// <summary>Draws a thing with the top left corner of its area at x, y. The tint multiplies its colours.</summary>
    public void Draw(SKCanvas canvas, IStill thing, float x, float y, StillForm form, SKColor tint)
    {
        if (tint.Alpha == 0 || form.Width <= 0 || form.Height <= 0) return;
        var key = new Key(thing, form);
        if (!images.TryGet(key, out var image)) image = images.Add(key, Make(thing, form));

        float margin = MarginPixels(thing, form) / PixelScale;
        var place = new SKRect(x - margin, y - margin, x - margin + image.Width / PixelScale, y - margin + image.Height / PixelScale);
        paint.Color = SKColors.White.WithAlpha(tint.Alpha);
        paint.ColorFilter = Tint(tint.WithAlpha(255));

        // At rest, image pixels lie exactly on those of the window; that keeps edges sharp.
        var matrix = canvas.TotalMatrix;
        bool atRest = matrix.ScaleX == PixelScale && matrix.ScaleY == PixelScale && matrix is { SkewX: 0, SkewY: 0 };
        if (atRest)
        {
            float left = place.Left * PixelScale + matrix.TransX, top = place.Top * PixelScale + matrix.TransY;
            place.Offset((MathF.Round(left) - left) / PixelScale, (MathF.Round(top) - top) / PixelScale);
        }
        canvas.DrawImage(image, place, new SKSamplingOptions(atRest ? SKFilterMode.Nearest : SKFilterMode.Linear), paint);
    }

    SKImage Make(IStill thing, StillForm form)
    {
        int margin = MarginPixels(thing, form);
        int wide = (int)MathF.Ceiling(form.Width * PixelScale) + margin * 2, high = (int)MathF.Ceiling(form.Height * PixelScale) + margin * 2;
        using var surface = SKSurface.Create(new SKImageInfo(Math.Clamp(wide, 1, LongestSide), Math.Clamp(high, 1, LongestSide)));
        surface.Canvas.Translate(margin, margin);
        surface.Canvas.Scale(PixelScale);
        thing.Paint(surface.Canvas, form);
        return surface.Snapshot();
    }

    int MarginPixels(IStill thing, StillForm form) => (int)MathF.Ceiling(thing.Margin(form) * PixelScale) + 1;

    SKColorFilter? Tint(SKColor color)
    {
        if (color == SKColors.White) return null;
        if (tints.TryGetValue(color, out var filter)) return filter;
        if (tints.Count > 200) tints.Clear();
        return tints[color] = SKColorFilter.CreateBlendMode(color, SKBlendMode.Modulate);
    }

    public void Dispose()
    {
        images.Clear();
        paint.Dispose();
    }
}
