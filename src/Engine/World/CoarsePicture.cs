namespace Honeymoor.Engine;

/// <summary>A picture of the world with fewer pixels than the window has.</summary>
internal sealed class CoarsePicture : IDisposable
{
    private SKSurface? _surface;
    private (int Wide, int High, object? Card) _made;

    /// <summary>Draws the world coarsely and stretches it over a canvas that has the units of the screen.</summary>
    public void Draw(SKCanvas canvas, Screen screen, Action<SKCanvas> drawWorld)
    {
        var scale = screen.Scale * screen.RenderScale;
        var coarse = Surface(canvas, (int)MathF.Ceiling(Screen.Width * scale), (int)MathF.Ceiling(screen.Height * scale));
        var start = coarse.Canvas.Save();
        coarse.Canvas.Scale(scale);
        drawWorld(coarse.Canvas);
        coarse.Canvas.RestoreToCount(start);
        canvas.Save();
        canvas.Scale(1f / scale);
        coarse.Draw(canvas, 0f, 0f, new SKSamplingOptions(SKFilterMode.Linear), null);
        canvas.Restore();
    }

    public void Dispose()
    {
        _surface?.Dispose();
        (_surface, _made) = (null, default);
    }

    /// <summary>In the memory of the graphics card if the canvas is there, too.</summary>
    private SKSurface Surface(SKCanvas canvas, int wide, int high)
    {
        var card = canvas.Context;
        if (_surface is not null && _made == (wide, high, card)) return _surface;
        Dispose();
        var info = new SKImageInfo(wide, high, card is null ? SKImageInfo.PlatformColorType : SKColorType.Rgba8888, SKAlphaType.Premul);
        _surface = (card is null ? null : SKSurface.Create(card, true, info)) ?? SKSurface.Create(info);
        _made = (wide, high, card);
        return _surface;
    }
}
