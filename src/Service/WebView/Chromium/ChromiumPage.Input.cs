/*
 * Turns keys, pointers and texts from the game into the browser's input commands. A key goes out
 * as a press and then a release, a pointer as touch or mouse events depending on its source. The
 * methods that send post their commands without waiting for an answer, while reading the selection
 * runs a script and returns a task. Pointer events depend on their order, because the button state
 * kept from the last press or release shapes the mouse events that follow.
 */
namespace Korvath.Service.Internal;

// Pointers, keys and texts on their way to the page.
internal sealed partial class ChromiumPage
{
    private const int LeftButton = 1;

    /// <summary>Names that pages know, with the numbers that older ones go by.</summary>
    private static readonly Dictionary<string, int> KeyCodes = new()
    {
        ["Backspace"] = 8, ["Tab"] = 9, ["Enter"] = 13, ["PageUp"] = 33, ["PageDown"] = 34, ["End"] = 35, ["Home"] = 36,
        ["ArrowLeft"] = 37, ["ArrowUp"] = 38, ["ArrowRight"] = 39, ["ArrowDown"] = 40, ["Delete"] = 46,
    };

    private bool _isPressed;

    public void SendKey(string keyOrCharacter)
    {
        // A string outside the table counts as a character: "a" goes down with the text "a", which
        // types it, and comes up without text.
        if (!KeyCodes.TryGetValue(keyOrCharacter, out var code))
        {
            Post("Input.dispatchKeyEvent", new { type = "keyDown", key = keyOrCharacter, text = keyOrCharacter });
            Post("Input.dispatchKeyEvent", new { type = "keyUp", key = keyOrCharacter });
            return;
        }
        // Enter needs "\r" as its text to break a line or submit a form; the other named keys
        // produce no character, so they go raw.
        Post("Input.dispatchKeyEvent", keyOrCharacter == "Enter"
            ? new { type = "keyDown", key = keyOrCharacter, code = keyOrCharacter, windowsVirtualKeyCode = code, text = "\r" }
            : new { type = "rawKeyDown", key = keyOrCharacter, code = keyOrCharacter, windowsVirtualKeyCode = code });
        Post("Input.dispatchKeyEvent", new { type = "keyUp", key = keyOrCharacter, code = keyOrCharacter, windowsVirtualKeyCode = code });
    }

    public void SendPointer(WebPointer pointer)
    {
        // Set before the branches, which read it: a mouse move between Down and Up reports button
        // 1, so the page sees a drag.
        if (pointer.Action is PointerAction.Down or PointerAction.Up) _isPressed = pointer.Action == PointerAction.Down;
        if (pointer.IsFinger)
        {
            var type = pointer.Action switch
            {
                PointerAction.Down => "touchStart",
                PointerAction.Move => "touchMove",
                _ => "touchEnd",
            };
            // The protocol wants no points in a touchEnd.
            Post("Input.dispatchTouchEvent", new { type, touchPoints = type == "touchEnd" ? [] : new object[] { new { x = pointer.X, y = pointer.Y } } });
        }
        else if (pointer.Action == PointerAction.Wheel)
            Post("Input.dispatchMouseEvent", new { type = "mouseWheel", x = pointer.X, y = pointer.Y, deltaX = 0, deltaY = pointer.WheelPoints });
        else if (pointer.Action == PointerAction.Move)
            Post("Input.dispatchMouseEvent", new { type = "mouseMoved", x = pointer.X, y = pointer.Y, buttons = _isPressed ? LeftButton : 0 });
        else
            Post("Input.dispatchMouseEvent", new
            {
                type = _isPressed ? "mousePressed" : "mouseReleased", x = pointer.X, y = pointer.Y, button = "left", buttons = LeftButton, clickCount = 1,
            });
    }

    /// <summary>
    /// With only a caret in a field, start equals end and the result is empty.
    /// </summary>
    public Task<string> GetSelectedText() => ExecuteJavaScript("""
        (() => {
            const field = document.activeElement;
            return field && 'selectionStart' in field && field.type !== 'password'
                ? field.value.substring(field.selectionStart, field.selectionEnd)
                : String(getSelection());
        })()
        """);

    public void DeleteSelectedText() => SendKey("Delete");

    public void SelectAll()
    {
        // The command does the selecting; a raw key without text types no "a".
        Post("Input.dispatchKeyEvent", new { type = "rawKeyDown", key = "a", commands = new[] { "selectAll" } });
        Post("Input.dispatchKeyEvent", new { type = "keyUp", key = "a" });
    }

    /// <summary>
    /// Arrives whole, without key events for the page's scripts.
    /// </summary>
    public void InsertText(string text) => Post("Input.insertText", new { text });
}
