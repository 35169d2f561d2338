/*
 * Lets Skia draw straight into the memory of SDL's window surface, without a buffer in between.
 * The base class calls Prepare for each frame to get a surface that fits, and Show then has SDL
 * bring the finished pixels to the window.
 */
using SDL;

namespace Honeymoor.Engine;

/// <summary>Draws into the window's own pixels, for machines without OpenGL.</summary>
internal sealed unsafe class ProcessorPicture : WindowPicture
{
    private nint _pixels;
    private SKSizeI _size;

    public ProcessorPicture(SDL_Window* window) => Window = window;

    public override string Description => "software";

    public override void Show() => SDL3.SDL_UpdateWindowSurface(Window);

    protected override SKSurface? Prepare(SKSurface? old, int width, int height)
    {
        var window = SDL3.SDL_GetWindowSurface(Window);
        if (window is null) throw new InvalidOperationException($"The window can't be drawn on: {SDL3.SDL_GetError()}");
        // SDL may hand out other memory after a change of size, so address and size must both
        // match before the old surface is drawn on again.
        if (old is not null && window->pixels == _pixels && _size == new SKSizeI(window->w, window->h)) return old;
        old?.Dispose();
        _pixels = window->pixels;
        _size = new SKSizeI(window->w, window->h);
        var color = window->format switch
        {
            SDL_PixelFormat.SDL_PIXELFORMAT_XRGB8888 or SDL_PixelFormat.SDL_PIXELFORMAT_ARGB8888 => SKColorType.Bgra8888,
            SDL_PixelFormat.SDL_PIXELFORMAT_XBGR8888 or SDL_PixelFormat.SDL_PIXELFORMAT_ABGR8888 => SKColorType.Rgba8888,
            SDL_PixelFormat.SDL_PIXELFORMAT_RGB565 => SKColorType.Rgb565,
            var other => throw new NotSupportedException($"The window has pixels of the kind {other}."),
        };
        // Rows lie pitch bytes apart, which can be more than the pixels of a row take up.
        return SKSurface.Create(new SKImageInfo(_size.Width, _size.Height, color, SKAlphaType.Opaque), _pixels, window->pitch);
    }
}
