namespace Honeymoor.Engine;

/// <summary>
/// How the portrait canvas lies in the window: always 1080 units wide, at least 1920 high and as much higher as a slim
/// window allows; a wide window gets bars at the sides.
/// </summary>
public sealed class Screen
{
    public const float Width = 1080f;
    public const float LeastHeight = 1920f;

    /// <summary>The most pixels that the world is drawn with; larger windows show it stretched.</summary>
    public const int WorldPixels = 1920 * 1080;

    private float _budgetScale = 1f;

    public int PixelWidth { get; private set; } = 540;

    public int PixelHeight { get; private set; } = 960;

    /// <summary>Pixels per unit.</summary>
    public float Scale { get; private set; } = 0.5f;

    /// <summary>Pixels of the world for each pixel of the window, in each direction. Controls and letters always have all of them.</summary>
    public float RenderScale => ChosenRenderScale ?? (NeedChangeRenderScale ? _budgetScale : 1f);

    /// <summary>False lets the world have all pixels, whatever that costs.</summary>
    public bool NeedChangeRenderScale { get; set; } = true;

    /// <summary>A developer's choice in place of both, from 0.1 to 1.</summary>
    public float? ChosenRenderScale { get; set => field = value is { } scale ? Math.Clamp(scale, 0.1f, 1f) : null; }

    public float Height { get; private set; } = LeastHeight;

    /// <summary>Left edge of the canvas in pixels; above 0 when there are bars.</summary>
    public float Left { get; private set; }

    /// <summary>Goes up each time the size changes, so that caches can tell.</summary>
    public int Version { get; private set; }

    /// <summary>The part of the canvas that no notch or system bar covers, in units.</summary>
    public SKRect SafeArea { get; private set; } = new(0f, 0f, Width, LeastHeight);

    public void Resize(int pixelWidth, int pixelHeight, SKRectI? safePixels = null)
    {
        PixelWidth = Math.Max(1, pixelWidth);
        PixelHeight = Math.Max(1, pixelHeight);
        Scale = MathF.Min(PixelWidth / Width, PixelHeight / LeastHeight);
        Height = MathF.Max(LeastHeight, PixelHeight / Scale);
        Left = (PixelWidth - Width * Scale) / 2f;
        _budgetScale = MathF.Min(1f, MathF.Sqrt(WorldPixels / (Width * Scale * Height * Scale)));
        var whole = new SKRect(0f, 0f, Width, Height);
        if (safePixels is { } safe)
        {
            var (x, y) = ToUnits(safe.Left, safe.Top);
            var (right, bottom) = ToUnits(safe.Right, safe.Bottom);
            whole.Intersect(new SKRect(x, y, right, bottom));
        }
        SafeArea = whole;
        Version++;
    }

    public (float X, float Y) ToUnits(float pixelX, float pixelY) => ((pixelX - Left) / Scale, pixelY / Scale);

    public (float X, float Y) ToPixels(float x, float y) => (x * Scale + Left, y * Scale);

    internal void Apply(SKCanvas canvas)
    {
        canvas.Translate(Left, 0f);
        canvas.Scale(Scale);
        canvas.ClipRect(new SKRect(0f, 0f, Width, Height));
    }
}
