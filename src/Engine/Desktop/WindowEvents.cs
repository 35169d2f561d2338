/*
 * Takes SDL's events from its queue and turns them into key, text and pointer input for the
 * runtime, or into calls about focus, pause, size and quitting. Pump empties the queue through
 * Handle, which picks one case for each event. Mouse and fingers go through PushMouse and
 * PushFinger, which convert positions into the game's units, and meet in Push. There _down records
 * which pointers are pressed, so that an Up or Cancel gets through only after its Down. When the
 * focus is lost, Handle cancels whatever is still pressed.
 */
using SDL;

namespace Honeymoor.Engine;

/// <summary>Hands the window's events to the running game, the mouse and each finger as pointers.</summary>
internal sealed unsafe class WindowEvents(Runtime runtime, GameWindow window)
{
    private const int MouseId = 0;

    /// <summary>Nanoseconds in which no hand lets go of a button and presses it again.</summary>
    private const ulong LeastPause = 5_000_000;

    /// <summary>
    /// The place of a finger in this list, plus 1, is its pointer id, as 0 belongs to the mouse. A
    /// lifted finger leaves null, so the others keep their ids: when the first of two fingers
    /// lifts, the next to come gets id 1 again while the second stays 2.
    /// </summary>
    private readonly List<SDL_FingerID?> _fingers = [];
    private readonly HashSet<int> _down = [];
    private ulong? _letGoAt;

    public void Pump()
    {
        SDL_Event happened;
        while (SDL3.SDL_PollEvent(&happened)) Handle(happened);
    }

    public void Handle(in SDL_Event happened)
    {
        // The order of the cases matters: the right Alt key and the press that comes too soon must
        // be caught before the general cases for keys and buttons below them.
        switch (happened.Type)
        {
            case SDL_EventType.SDL_EVENT_QUIT or SDL_EventType.SDL_EVENT_WINDOW_CLOSE_REQUESTED:
                runtime.Quit();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_PIXEL_SIZE_CHANGED or SDL_EventType.SDL_EVENT_WINDOW_SAFE_AREA_CHANGED:
                window.MeasureScreen(runtime.Screen);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED:
                runtime.TellFocus(true);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST:
                runtime.Input.ReleaseAll();
                runtime.Input.Push(TextEvent.Interruption);
                foreach (var id in _down) runtime.Input.Push(new PointerEvent(PointerAction.Cancel, id, 0f, 0f));
                // With the ids forgotten, the real release that may still follow is dropped in
                // Push, and the game doesn't see a second end of the same press.
                _down.Clear();
                runtime.TellFocus(false);
                break;
            case SDL_EventType.SDL_EVENT_DID_ENTER_BACKGROUND:
                runtime.TellPause(true);
                break;
            case SDL_EventType.SDL_EVENT_WILL_ENTER_FOREGROUND:
                runtime.TellPause(false);
                break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN when happened.key.key is SDL_Keycode.SDLK_RALT or SDL_Keycode.SDLK_MODE:
                // Windows tells of a control key with this one, by which many keyboards write @ or ą. Nobody holds it.
                runtime.Input.Release(Key.Control);
                break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN when KeyMap.Find(happened.key.key) is var key and not Key.None:
                runtime.Input.Press(key);
                break;
            case SDL_EventType.SDL_EVENT_KEY_UP when KeyMap.Find(happened.key.key) is var key and not Key.None:
                runtime.Input.Release(key);
                break;
            case SDL_EventType.SDL_EVENT_TEXT_INPUT:
                runtime.Input.Push(new TextEvent(happened.text.GetText() ?? "", IsComposing: false));
                break;
            case SDL_EventType.SDL_EVENT_TEXT_EDITING:
                Compose(happened.edit.GetText() ?? "", happened.edit.start, happened.edit.length);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION:
                PushMouse(PointerAction.Move, happened.motion.x, happened.motion.y);
                break;
            // With a release at 100 ms and a press at 103 ms, the pause is 3,000,000 ns and the
            // press is dropped. Its own release then finds no mouse in _down and is dropped as
            // well.
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN when _letGoAt is { } letGoAt && happened.button.timestamp - letGoAt < LeastPause:
                // Under window managers on Linux, a click as short as the tap on a touchpad may come twice.
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN when happened.button.Button == SDLButton.SDL_BUTTON_LEFT:
                PushMouse(PointerAction.Down, happened.button.x, happened.button.y);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP when happened.button.Button == SDLButton.SDL_BUTTON_LEFT:
                _letGoAt = happened.button.timestamp;
                PushMouse(PointerAction.Up, happened.button.x, happened.button.y);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                PushMouse(PointerAction.Wheel, happened.wheel.mouse_x, happened.wheel.mouse_y, happened.wheel.y);
                break;
            // While the button is held the pointer stays where it was, so a drag over the edge
            // isn't torn away.
            case SDL_EventType.SDL_EVENT_WINDOW_MOUSE_LEAVE when !_down.Contains(MouseId):
                // Outside the canvas, so that nothing keeps looking pointed at.
                Push(PointerAction.Move, MouseId, -1f, -1f);
                break;
            case SDL_EventType.SDL_EVENT_FINGER_DOWN:
                PushFinger(PointerAction.Down, happened.tfinger);
                break;
            case SDL_EventType.SDL_EVENT_FINGER_MOTION:
                PushFinger(PointerAction.Move, happened.tfinger);
                break;
            case SDL_EventType.SDL_EVENT_FINGER_UP:
                PushFinger(PointerAction.Up, happened.tfinger);
                break;
            case SDL_EventType.SDL_EVENT_FINGER_CANCELED:
                PushFinger(PointerAction.Cancel, happened.tfinger);
                break;
        }
    }

    private void Compose(string text, int start, int length)
    {
        // The window counts whole characters, the game's texts count UTF-16 units.
        var from = CountUnits(text, Math.Max(0, start));
        // The length is the difference of two counts from the start of the text, because the units
        // of a stretch depend on which characters are in it. Negative values from SDL count as 0.
        runtime.Input.Push(new TextEvent(text, IsComposing: true, from, CountUnits(text, Math.Max(0, start) + Math.Max(0, length)) - from));
    }

    /// <summary>
    /// Gives the UTF-16 units that the first characters take up. In "😀ab", 1 character gives 2
    /// units and 2 give 3; a number beyond the end gives the length of the whole text.
    /// </summary>
    private static int CountUnits(string text, int characters)
    {
        var units = 0;
        foreach (var rune in text.EnumerateRunes())
        {
            if (characters-- <= 0) break;
            units += rune.Utf16SequenceLength;
        }
        return units;
    }

    private void PushMouse(PointerAction action, float x, float y, float wheel = 0f)
    {
        // SDL gives the mouse in window coordinates, but ToUnits takes pixels: at a density of 2,
        // x = 100 is pixel 200.
        var density = window.PixelDensity;
        var (unitX, unitY) = runtime.Screen.ToUnits(x * density, y * density);
        Push(action, MouseId, unitX, unitY, wheel);
    }

    private void PushFinger(PointerAction action, in SDL_TouchFingerEvent finger)
    {
        // A pen comes as the mouse, too.
        if (finger.touchID == SDL3.SDL_PEN_TOUCHID) return;
        var place = _fingers.IndexOf(finger.fingerID);
        if (place < 0)
        {
            // Only a Down may claim a place; moves and ends of a finger that has none are ignored.
            if (action != PointerAction.Down) return;
            place = _fingers.IndexOf(null);
            if (place < 0)
            {
                place = _fingers.Count;
                _fingers.Add(null);
            }
            _fingers[place] = finger.fingerID;
        }
        // SDL gives fingers as fractions of the window from 0 to 1, so they are scaled by its
        // pixels and not by the density.
        var (x, y) = runtime.Screen.ToUnits(finger.x * runtime.Screen.PixelWidth, finger.y * runtime.Screen.PixelHeight);
        Push(action, place + 1, x, y);
        // The place is freed even if Push dropped the event, as after a loss of focus; otherwise
        // it would stay taken.
        if (action is PointerAction.Up or PointerAction.Cancel) _fingers[place] = null;
    }

    private void Push(PointerAction action, int id, float x, float y, float wheel = 0f)
    {
        if (action == PointerAction.Down) _down.Add(id);
        // A pointer that was cancelled meanwhile has nothing left to let go.
        if (action is PointerAction.Up or PointerAction.Cancel && !_down.Remove(id)) return;
        runtime.Input.Push(new PointerEvent(action, id, x, y, wheel));
    }
}
