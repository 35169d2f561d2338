using Honeymoor.Engine.Drawing;

namespace Honeymoor.Engine.Ui;

/// <summary>
/// What lies beside the game in a wide window: the land at night, and the fox who sleeps behind the game. It is one still
/// image for each size of the window, painted beside the game; until it is there, the one before is stretched.
/// </summary>
public sealed class Surroundings(Runtime runtime)
{
    /// <summary>Narrower sides would show no more of the fox than an ear. In units of the picture.</summary>
    private const float LeastForFox = 60f;

    private static readonly SKColor Night = new(0xFF2A1A4A);

    private SKImage? _image;
    private bool _isPainting;
    private volatile SKImage? _ready;

    /// <summary>What was drawn last, on which canvas, and after which change of the window.</summary>
    private (SKCanvas? Canvas, int Version, SKImage? Image) _shown;

    /// <summary>The canvas is no graphics card's, so what was drawn on it stays there.</summary>
    private bool _isLasting;

    /// <summary>Fills a canvas beside the game. One that keeps its pixels is drawn on only when something has changed.</summary>
    public void Draw(SKCanvas canvas)
    {
        var screen = runtime.Screen;
        if (screen.Left == 0f) return;
        Renew(new SKSizeI(screen.PixelWidth, screen.PixelHeight));
        var now = (canvas, screen.Version, _image);
        if (now != _shown) (_shown, _isLasting) = (now, canvas.Context is null);
        else if (_isLasting) return;
        // A pixel that the game shares with its sides is the game's, which is drawn later.
        var left = MathF.Ceiling(screen.Left);
        DrawSide(canvas, 0f, left);
        DrawSide(canvas, screen.PixelWidth - left, screen.PixelWidth);
    }

    private void DrawSide(SKCanvas canvas, float from, float to)
    {
        var (width, height) = (runtime.Screen.PixelWidth, runtime.Screen.PixelHeight);
        var side = new SKRect(from, 0f, to, height);
        if (_image is { } image)
        {
            var across = image.Width / (float)width;
            canvas.DrawImage(image, new SKRect(from * across, 0f, to * across, image.Height), side, new SKSamplingOptions(SKFilterMode.Linear));
            return;
        }
        canvas.Save();
        canvas.ClipRect(side);
        canvas.Clear(Night);
        canvas.Restore();
    }

    /// <summary>Takes over what has been painted. If the window has another size by now, the next image is on its way.</summary>
    private void Renew(SKSizeI size)
    {
        if (_ready is { } ready)
        {
            _image?.Dispose();
            (_image, _ready, _isPainting) = (ready, null, false);
        }
        if (_isPainting || (_image?.Width, _image?.Height) == (size.Width, size.Height) || !Looks.IsAtHand(runtime)) return;
        _isPainting = true;
        Begin(Looks.Of(runtime), size);
    }

    /// <summary>By itself, since what a task needs is allocated where its method begins.</summary>
    private void Begin(Look look, SKSizeI size) => _ = Task.Run(() => _ready = Paint(look, size));

    private static SKImage Paint(Look look, SKSizeI size)
    {
        using var surface = SKSurface.Create(new SKImageInfo(size.Width, size.Height, SKImageInfo.PlatformColorType, SKAlphaType.Opaque));
        var (canvas, land) = (surface.Canvas, look.Pictures["wide"]);
        // The land is as high as the window, and its middle lies behind that of the game.
        var scale = size.Height / land.Area.Height;
        var width = size.Width / scale;
        canvas.Translate(size.Width / 2f, 0f);
        canvas.Scale(scale);
        // Beyond its edges it goes on as its own mirror image.
        var beyond = (int)MathF.Ceiling(width / land.Area.Width / 2f - 0.5f);
        for (var i = -beyond; i <= beyond; i++)
        {
            canvas.Save();
            canvas.Translate(i * land.Area.Width, 0f);
            if (i % 2 != 0) canvas.Scale(-1f, 1f);
            canvas.ClipRect(land.Area);
            land.PaintItems(canvas);
            canvas.Restore();
        }
        var game = land.Area.Height * Screen.Width / Screen.LeastHeight;
        if ((width - game) / 2f >= LeastForFox) look.Pictures["wide-fox"].PaintItems(canvas);
        look.Pictures["wide-dusk"].PaintItems(canvas);
        return surface.Snapshot();
    }
}
