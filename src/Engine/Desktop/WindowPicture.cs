using SDL;

namespace Honeymoor.Engine;

/// <summary>The pixels of a window, made anew whenever its size changes.</summary>
internal abstract unsafe class WindowPicture : IDisposable
{
    private SKSurface? _surface;

    protected SDL_Window* Window { get; init; }

    /// <summary>Says how the picture comes about, for the log.</summary>
    public abstract string Description { get; }

    /// <summary>The canvas of the next frame; none while the window has no area.</summary>
    public SKCanvas? Begin()
    {
        int width, height;
        SDL3.SDL_GetWindowSizeInPixels(Window, &width, &height);
        if (width <= 0 || height <= 0) return null;
        _surface = Prepare(_surface, width, height);
        return _surface?.Canvas;
    }

    public abstract void Show();

    public void Save(string path)
    {
        if (_surface is null) return;
        using var image = _surface.Snapshot();
        using var pixels = image.ToRasterImage(true);
        ScreenPictures.Save(pixels, path);
    }

    public virtual void Dispose() => _surface?.Dispose();

    /// <summary>Answers the surface to draw on: the old one if it still fits, else a new one, and the old one is gone.</summary>
    protected abstract SKSurface? Prepare(SKSurface? old, int width, int height);
}
