using System.Collections.Concurrent;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Honeymoor.Engine.Drawing.Data;

namespace Honeymoor.Engine.Drawing.Images;

/// <summary>Which form of a thing is asked for. Extra is one more measure, such as a corner.</summary>
public readonly record struct StillForm(float Width, float Height, int Variant = 0, float Extra = 0);

/// <summary>How an image meets what lies below: it covers that, adds its light, or fills its whole area, which is fastest.</summary>
public enum StillKind { Cover, Light, Solid }

/// <summary>Something that looks the same each time it is drawn in one form.</summary>
public interface IStill
{
    /// <summary>How far shadows and lines reach over the area.</summary>
    float Margin(StillForm form);

    StillKind Kind(StillForm form) => StillKind.Cover;

    /// <summary>Likely to be replaced by another thing soon, as texts are: its images go when they were out of sight for a while.</summary>
    bool IsPassing => false;

    /// <summary>Has letters, which only the game's own thread sets.</summary>
    bool IsText => false;

    /// <summary>Paints the thing with its area at 0, 0. Called once for each form and pixel scale, on any thread.</summary>
    void Paint(SKCanvas canvas, StillForm form);
}

/// <summary>
/// Keeps things that never change as images in the sharpness of the window. Those unused for the longest time go when the
/// images grow too many.
/// </summary>
public sealed class ImageStore(long bytes = ImageStore.UsualBytes) : IDisposable
{
    private const long UsualBytes = 160L << 20, PassingBytes = 48L << 20;
    private const int LongestSide = 8192, MostFilters = 300;
    private const float SameScale = 0.0001f, BesideTheGrid = 0.25f, Hair = 1f / 64;

    private readonly record struct Key(IStill Thing, StillForm Form, float Scale);

    private readonly BoundedCache<Key, SKImage> _images = new(bytes, BytesOf);
    private readonly BoundedCache<Key, SKImage> _passing = new(PassingBytes, BytesOf);
    private readonly Dictionary<(SKColor, SKBlendMode), SKColorFilter> _filters = [];
    private readonly ConcurrentQueue<(float Window, Key Key, SKImage Image)> _prepared = [];
    private readonly SKPaint _paint = new();

    /// <summary>Whether this thread is making an image.</summary>
    [ThreadStatic]
    private static bool _isMaking;

    private float _windowScale = 1;

    /// <summary>Pixels for each unit of the canvas that is drawn on. Setting it forgets images of another scale.</summary>
    public float PixelScale
    {
        get => _windowScale * Detail;
        set
        {
            if (_windowScale == value) return;
            _windowScale = value;
            Clear();
        }
    }

    /// <summary>
    /// Below 1 while a canvas is drawn on that has fewer pixels than the window, above 1 while something is drawn that is scaled
    /// up. Images of all are kept.
    /// </summary>
    public float Detail { get; set; } = 1;

    /// <summary>Does something as if a canvas of some detail were drawn on, such as making its images before.</summary>
    public T With<T>(float detail, Func<T> make)
    {
        var before = Detail;
        Detail = detail;
        try
        {
            return make();
        }
        finally
        {
            Detail = before;
        }
    }

    /// <summary>Draws a thing with the top left corner of its area at x, y. The tint multiplies its colours.</summary>
    public void Draw(SKCanvas canvas, IStill thing, float x, float y, StillForm form, SKColor tint)
    {
        if (tint.Alpha == 0 || form.Width <= 0 || form.Height <= 0) return;
        if (_isMaking)
        {
            PaintWithin(canvas, thing, x, y, form, tint);
            return;
        }
        TakePrepared();
        var key = new Key(thing, form, PixelScale);
        var images = CacheOf(thing);
        if (!images.TryGet(key, out var image))
        {
            if (Ahead is not null)
            {
                Note(key);
                return;
            }
            image = images.Add(key, Make(thing, form, PixelScale));
        }
        var margin = MarginPixels(thing, form, PixelScale) / PixelScale;
        Put(canvas, image, x - margin, y - margin, tint.Alpha, Tint(tint), isFadedLight: tint.Alpha < 255 && thing.Kind(form) == StillKind.Light);
    }

    /// <summary>Makes the image of a large thing beside the game, before it is needed.</summary>
    public Task PrepareAsync(IStill thing, StillForm form)
    {
        // A hidden window draws nothing, so what is ready would pile up.
        TakePrepared();
        var (window, key) = (_windowScale, new Key(thing, form, PixelScale));
        return Task.Run(() => Prepare(window, key));
    }

    /// <summary>Draws something for nobody, and begins to paint all images that it lacks beside the game.</summary>
    public PaintingAhead PaintAhead(Action draw)
    {
        var ahead = Ahead = new PaintingAhead();
        try
        {
            draw();
        }
        finally
        {
            Ahead = null;
        }
        ahead.Begin();
        return ahead;
    }

    /// <summary>Notes what is missing while something is drawn for nobody.</summary>
    internal PaintingAhead? Ahead { get; private set; }

    /// <summary>
    /// Draws an image that was made for this pixel scale. At rest, its pixels lie exactly on those of the window; that keeps
    /// edges sharp and is fast.
    /// </summary>
    internal void Put(SKCanvas canvas, SKImage image, float x, float y, byte alpha, SKColorFilter? filter, bool isFadedLight = false)
    {
        var place = new SKRect(x, y, x + image.Width / PixelScale, y + image.Height / PixelScale);
        _paint.Color = SKColors.White.WithAlpha(alpha);
        _paint.ColorFilter = filter;

        var atRest = IsAtRest(canvas.TotalMatrix);
        if (atRest)
        {
            var matrix = canvas.TotalMatrix;
            var left = x * PixelScale + matrix.TransX;
            var top = y * PixelScale + matrix.TransY;
            // The way that pixels on the grid take doesn't stop at white when light is faded.
            var beside = isFadedLight ? BesideTheGrid : 0;
            place.Offset((NearestPixel(left) + beside - left) / PixelScale, (NearestPixel(top) - top) / PixelScale);
        }
        Put(canvas, image, place, atRest && !isFadedLight ? SKFilterMode.Nearest : SKFilterMode.Linear, _paint);
    }

    /// <summary>
    /// On its own: merged with the code that copies matrices, it would leave the processor's wide registers in use, and what is
    /// stretched would be drawn at a third of the speed.
    /// </summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    private static void Put(SKCanvas canvas, SKImage image, SKRect place, SKFilterMode filter, SKPaint paint) =>
        canvas.DrawImage(image, place, new SKSamplingOptions(filter), paint);

    /// <summary>How much larger than they were made for the canvas shows images; exactly 1 when they are neither turned nor stretched.</summary>
    internal float RelativeScale(SKCanvas canvas)
    {
        var matrix = canvas.TotalMatrix;
        return IsAtRest(matrix) ? 1 : MathF.Sqrt(matrix.ScaleY * matrix.ScaleY + matrix.SkewX * matrix.SkewX) / PixelScale;
    }

    /// <summary>
    /// The way by which a land has moved to the left, changed so that the land begins on a whole pixel. All that lies on it then
    /// moves as one piece, and no dark line opens where two parts of it meet.
    /// </summary>
    internal float OnPixels(SKCanvas canvas, float way)
    {
        var matrix = canvas.TotalMatrix;
        return IsAtRest(matrix) ? (matrix.TransX - NearestPixel(matrix.TransX - way * PixelScale)) / PixelScale : way;
    }

    /// <summary>Moves the edges of an area to whole pixels, by the rule that images at rest follow. False where the canvas is turned.</summary>
    internal static bool TryPutOnPixels(SKCanvas canvas, SKRect area, out SKRect onPixels)
    {
        var matrix = canvas.TotalMatrix;
        onPixels = new SKRect(Across(area.Left), Down(area.Top), Across(area.Right), Down(area.Bottom));
        return matrix is { SkewX: 0, SkewY: 0, ScaleX: not 0, ScaleY: not 0 };

        float Across(float x) => (NearestPixel(x * matrix.ScaleX + matrix.TransX) - matrix.TransX) / matrix.ScaleX;
        float Down(float y) => (NearestPixel(y * matrix.ScaleY + matrix.TransY) - matrix.TransY) / matrix.ScaleY;
    }

    /// <summary>All halves go the same way, also those that miss it by a hair. Else what moves evenly would be drawn unevenly.</summary>
    private static float NearestPixel(float place) => MathF.Floor(place + 0.5f + Hair);

    private bool IsAtRest(SKMatrix matrix) =>
        MathF.Abs(matrix.ScaleX - PixelScale) < SameScale && MathF.Abs(matrix.ScaleY - PixelScale) < SameScale && matrix is { SkewX: 0, SkewY: 0 };

    /// <summary>Multiplies colours; none for white.</summary>
    internal SKColorFilter? Tint(SKColor color) => color.WithAlpha(255) is var tint && tint == SKColors.White ? null : Filter(tint, SKBlendMode.Modulate);

    /// <summary>Lays a colour over what an image shows, as strongly as its opacity says.</summary>
    internal SKColorFilter Cover(SKColor color) => Filter(color, SKBlendMode.SrcATop);

    /// <summary>Lets go of the images of passing things that weren't drawn since the last call.</summary>
    public void DropPassed() => _passing.DropUnused();

    /// <summary>The same for all others.</summary>
    public void ForgetUnseen() => _images.DropUnused();

    public void Dispose()
    {
        Clear();
        _paint.Dispose();
    }

    private static long BytesOf(SKImage image) => 4L * image.Width * image.Height;

    private void Clear()
    {
        _images.Clear();
        _passing.Clear();
    }

    private void TakePrepared()
    {
        while (_prepared.TryDequeue(out var ready))
        {
            var images = CacheOf(ready.Key.Thing);
            if (ready.Window != _windowScale || images.TryGet(ready.Key, out _)) ready.Image.Dispose();
            else images.Add(ready.Key, ready.Image);
        }
    }

    private BoundedCache<Key, SKImage> CacheOf(IStill thing) => thing.IsPassing ? _passing : _images;

    /// <summary>On its own, since what a lambda holds is made when its method begins.</summary>
    private void Note(Key key)
    {
        var window = _windowScale;
        if (!key.Thing.IsText) Ahead!.Add(key, key.Form.Width * key.Form.Height, () => Prepare(window, key));
    }

    private void Prepare(float window, Key key) => _prepared.Enqueue((window, key, Make(key.Thing, key.Form, key.Scale)));

    /// <summary>
    /// A thing that is part of another one's image is painted right there, as sharp as that. The images themselves are for the
    /// game's own thread.
    /// </summary>
    private static void PaintWithin(SKCanvas canvas, IStill thing, float x, float y, StillForm form, SKColor tint)
    {
        var kind = thing.Kind(form);
        var saved = canvas.Save();
        canvas.Translate(x, y);
        canvas.ClipRect(SKRect.Inflate(new SKRect(0, 0, form.Width, form.Height), thing.Margin(form), thing.Margin(form)));
        if (kind != StillKind.Solid || tint != SKColors.White)
        {
            // Its own light falls on itself only, as it does in an image of its own.
            using var colors = tint == SKColors.White ? null : SKColorFilter.CreateBlendMode(tint, SKBlendMode.Modulate);
            using var layer = new SKPaint { ColorFilter = colors, BlendMode = kind == StillKind.Light ? SKBlendMode.Plus : SKBlendMode.SrcOver };
            canvas.SaveLayer(layer);
        }
        thing.Paint(canvas, form);
        canvas.RestoreToCount(saved);
    }

    private static SKImage Make(IStill thing, StillForm form, float scale)
    {
        var margin = MarginPixels(thing, form, scale);
        var wide = (int)MathF.Ceiling(form.Width * scale) + margin * 2;
        var high = (int)MathF.Ceiling(form.Height * scale) + margin * 2;
        var alpha = thing.Kind(form) == StillKind.Solid ? SKAlphaType.Opaque : SKAlphaType.Premul;
        using var surface = SKSurface.Create(
            new SKImageInfo(Math.Clamp(wide, 1, LongestSide), Math.Clamp(high, 1, LongestSide), SKImageInfo.PlatformColorType, alpha));
        surface.Canvas.Translate(margin, margin);
        // What fills its area fills the last pixels, too: cut in half, they would be a dark line where two pieces of ground meet.
        if (margin == 0) surface.Canvas.Scale(wide / form.Width, high / form.Height);
        else surface.Canvas.Scale(scale);
        _isMaking = true;
        try
        {
            thing.Paint(surface.Canvas, form);
        }
        finally
        {
            _isMaking = false;
        }
        if (thing.Kind(form) == StillKind.Light) Uncover(surface);
        return surface.Snapshot();
    }

    /// <summary>Colour that covers nothing adds to what lies below, in the usual way of drawing and so twenty times faster than in an additive one.</summary>
    private static void Uncover(SKSurface surface)
    {
        const uint colors = 0x00FFFFFF;
        using var pixels = surface.PeekPixels();
        foreach (ref uint pixel in MemoryMarshal.Cast<byte, uint>(pixels.GetPixelSpan<byte>())) pixel &= colors;
    }

    private static int MarginPixels(IStill thing, StillForm form, float scale) =>
        thing.Margin(form) is > 0 and var margin ? (int)MathF.Ceiling(margin * scale) + 1 : 0;

    private SKColorFilter Filter(SKColor color, SKBlendMode mode)
    {
        if (_filters.TryGetValue((color, mode), out var filter)) return filter;
        if (_filters.Count > MostFilters) _filters.Clear();
        return _filters[(color, mode)] = SKColorFilter.CreateBlendMode(color, mode);
    }
}
