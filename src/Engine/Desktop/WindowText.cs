/*
 * Gives the game SDL's clipboard and text input for one window. Start tells the system where the
 * caret is, so that an input method can place itself there, and turns text input on only if it
 * isn't active yet.
 */
using SDL;

namespace Honeymoor.Engine;

/// <summary>The clipboard, the keyboard and the input method, as the window offers them.</summary>
internal sealed unsafe class WindowText(SDL_Window* window, Screen screen) : IClipboard, ITextInput
{
    public string Text
    {
        get => SDL3.SDL_GetClipboardText() ?? "";
        set => SDL3.SDL_SetClipboardText(value);
    }

    public bool IsKeyboardOnScreen => SDL3.SDL_ScreenKeyboardShown(window);

    public void Start(SKRect caret)
    {
        var density = GameWindow.DensityOf(window);
        var (left, top) = screen.ToPixels(caret.Left, caret.Top);
        var (right, bottom) = screen.ToPixels(caret.Right, caret.Bottom);
        // SDL wants window coordinates, hence the division. A caret 1 pixel wide at a density of 2
        // would be cut to 0, so 1 is the least.
        var area = new SDL_Rect
        {
            x = (int)(left / density),
            y = (int)(top / density),
            w = Math.Max(1, (int)((right - left) / density)),
            h = Math.Max(1, (int)((bottom - top) / density)),
        };
        SDL3.SDL_SetTextInputArea(window, &area, 0);
        if (!SDL3.SDL_TextInputActive(window)) SDL3.SDL_StartTextInput(window);
    }

    public void Stop() => SDL3.SDL_StopTextInput(window);
}
