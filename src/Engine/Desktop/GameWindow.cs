using SDL;

namespace Honeymoor.Engine;

/// <summary>The game's one window: resizable, portrait, as sharp as the display.</summary>
internal sealed unsafe class GameWindow : IDisposable
{
    private const int StartWidth = 540;
    private const int StartHeight = 960;
    private const float MostOfDisplay = 0.9f;

    private const SDL_WindowFlags Unseen =
        SDL_WindowFlags.SDL_WINDOW_HIDDEN | SDL_WindowFlags.SDL_WINDOW_MINIMIZED | SDL_WindowFlags.SDL_WINDOW_OCCLUDED;

    private readonly SDL_Window* _window;

    public GameWindow(string title, Screen screen, bool software)
    {
        // Fingers come as fingers, and a composition is drawn by the field that is typed in.
        SDL3.SDL_SetHint(SDL3.SDL_HINT_TOUCH_MOUSE_EVENTS, "0"u8);
        SDL3.SDL_SetHint(SDL3.SDL_HINT_MOUSE_TOUCH_EVENTS, "0"u8);
        SDL3.SDL_SetHint(SDL3.SDL_HINT_IME_IMPLEMENTED_UI, "composition"u8);
        SDL3.SDL_SetHint(SDL3.SDL_HINT_VIDEO_ALLOW_SCREENSAVER, "1"u8);
        // Pixels drawn by the processor go to the window as they are, not through an imitated graphics card. A Mac knows no other way.
        if (!OperatingSystem.IsMacOS()) SDL3.SDL_SetHint(SDL3.SDL_HINT_FRAMEBUFFER_ACCELERATION, "0"u8);
        DisplayErrors.Survive();
        if (!SDL3.SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO)) throw NoDesktop();
        _window = Open(title, software, out var picture);
        Picture = picture;
        Text = new WindowText(_window, screen);
        FitToDisplay();
        SDL3.SDL_SetWindowMinimumSize(_window, StartWidth / 2, StartHeight / 2);
        SDL3.SDL_ShowWindow(_window);
        MeasureScreen(screen);
    }

    public WindowPicture Picture { get; }

    public WindowText Text { get; }

    /// <summary>False while nobody can see the window; then nothing needs to be drawn.</summary>
    public bool IsVisible => (SDL3.SDL_GetWindowFlags(_window) & Unseen) == 0;

    public bool HasFocus => (SDL3.SDL_GetWindowFlags(_window) & SDL_WindowFlags.SDL_WINDOW_INPUT_FOCUS) != 0;

    /// <summary>Pixels per unit of the window's own coordinates.</summary>
    public float PixelDensity => DensityOf(_window);

    public void MeasureScreen(Screen screen)
    {
        int width, height;
        SDL3.SDL_GetWindowSizeInPixels(_window, &width, &height);
        SDL_Rect safe;
        if (!SDL3.SDL_GetWindowSafeArea(_window, &safe))
        {
            screen.Resize(width, height);
            return;
        }
        var density = PixelDensity;
        screen.Resize(width, height, new SKRectI(
            (int)(safe.x * density), (int)(safe.y * density),
            (int)MathF.Ceiling((safe.x + safe.w) * density), (int)MathF.Ceiling((safe.y + safe.h) * density)));
    }

    /// <summary>Waits until the player has read a message of the system's own kind.</summary>
    /// <param name="over">The window that it belongs to, if there is one yet.</param>
    public static void ShowMessage(string title, string text, GameWindow? over = null) =>
        SDL3.SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, title, text, over is null ? null : over._window);

    /// <summary>The pixels of every connected display, the main one first.</summary>
    public static (int Width, int Height)[] FindDisplays()
    {
        int count;
        var displays = SDL3.SDL_GetDisplays(&count);
        if (displays is null) return [];
        var found = new (int, int)[count];
        for (var i = 0; i < count; i++)
        {
            var mode = SDL3.SDL_GetDesktopDisplayMode(displays[i]);
            if (mode is not null) found[i] = ((int)(mode->w * mode->pixel_density), (int)(mode->h * mode->pixel_density));
        }
        SDL3.SDL_free(displays);
        return found;
    }

    public void Dispose()
    {
        Picture.Dispose();
        SDL3.SDL_DestroyWindow(_window);
        SDL3.SDL_Quit();
    }

    internal static float DensityOf(SDL_Window* window) => SDL3.SDL_GetWindowPixelDensity(window) is > 0f and var density ? density : 1f;

    private static UnfitMachineException NoDesktop() => new(SDL3.SDL_GetError() ?? "", lacksDesktop: true);

    private static SDL_Window* Open(string title, bool software, out WindowPicture picture)
    {
        const SDL_WindowFlags flags = SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY | SDL_WindowFlags.SDL_WINDOW_HIDDEN;
        if (!software)
        {
            GraphicsCardPicture.AskForContext();
            var withCard = SDL3.SDL_CreateWindow(title, StartWidth, StartHeight, flags | SDL_WindowFlags.SDL_WINDOW_OPENGL);
            if (withCard is not null)
            {
                if (GraphicsCardPicture.TryCreate(withCard) is { } card)
                {
                    picture = card;
                    return withCard;
                }
                SDL3.SDL_DestroyWindow(withCard);
            }
        }
        var plain = SDL3.SDL_CreateWindow(title, StartWidth, StartHeight, flags);
        if (plain is null) throw NoDesktop();
        picture = new ProcessorPicture(plain);
        return plain;
    }

    /// <summary>Gives the window the size that the display's scale asks for, or less where the display is small.</summary>
    private void FitToDisplay()
    {
        var scale = SDL3.SDL_GetWindowDisplayScale(_window) / PixelDensity;
        if (scale <= 0f) scale = 1f;
        var display = SDL3.SDL_GetDisplayForWindow(_window);
        SDL_Rect usable;
        if (SDL3.SDL_GetDisplayUsableBounds(display, &usable)) scale = MathF.Min(scale, usable.h * MostOfDisplay / StartHeight);
        if (scale == 1f) return;
        SDL3.SDL_SetWindowSize(_window, (int)(StartWidth * scale), (int)(StartHeight * scale));
        var centre = SDL3.SDL_WINDOWPOS_CENTERED_DISPLAY(display);
        SDL3.SDL_SetWindowPosition(_window, centre, centre);
    }
}
