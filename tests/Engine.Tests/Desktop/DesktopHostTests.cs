/*
 * Starts the desktop host with SDL's dummy drivers and judges it from outside, by its exit code,
 * its log, its screenshot and the files it leaves. Run blocks until the half second is over, so
 * what a game gathered is read after it returns. The exit code is 0 when the host ran to its end,
 * 1 when it could not begin for want of a folder or a display, and 2 when an option was refused.
 * Player pushes raw SDL events at its start and collects in its frames what the engine made of
 * them.
 */
using System.Globalization;
using System.Text.RegularExpressions;
using Honeymoor.Engine.Drawing.Data;
using SDL;

namespace Honeymoor.Engine.Tests;

/// <summary>The whole host, over a display that exists only in memory.</summary>
public sealed class DesktopHostTests : IDisposable
{
    private readonly TemporaryFolder _folder = new();

    public void Dispose() => _folder.Dispose();

    [Fact]
    public void Window_events_reach_the_game()
    {
        var player = new Player();
        Assert.Equal(0, Run(runtime => runtime.Scenes.Persistent.AddNew("Player").AddComponent(player)));

        // Two clicks and a pen tap go in, six events in all, but only one press and one release
        // may come out.
        Assert.Equal([PointerAction.Down, PointerAction.Up], player.Pointers.Select(p => p.Action));
        // Rounded, because the position went from the game's units to pixels and back.
        Assert.All(player.Pointers, p => Assert.Equal((540f, 960f), (MathF.Round(p.X), MathF.Round(p.Y))));
        Assert.Equal(["Back down", "Back up"], player.Keys);
        // The bee takes two UTF-16 units, so a selection that starts after one letter for SDL
        // starts at 2 here. The interruption comes from the window losing focus.
        Assert.Equal([new TextEvent("🐝ab", IsComposing: true, SelectionStart: 2, SelectionLength: 1), new TextEvent("é", IsComposing: false), TextEvent.Interruption], player.Texts);
        Assert.True(player.SawQuit);
    }

    [Fact]
    public void Unreadable_content_is_named_in_window_and_log()
    {
        // Content that fails to load does not end the host with an error code: the window stays up
        // to show the message, so 0 is expected.
        Assert.Equal(0, Run(_ => throw new ContentException("heroes.json", "line 12", "a comma is missing")));

        using var picture = SKBitmap.Decode(_folder["last.png"]);
        Assert.Contains(picture.Pixels, color => color == SKColors.White);
        Assert.Contains("heroes.json, line 12: a comma is missing", File.ReadAllText(_folder["log.txt"]));
    }

    /// <summary>The game turns in between as well, but nobody sees that.</summary>
    [Fact]
    public void A_slow_machine_is_told_how_many_pictures_it_draws()
    {
        Clock? clock = null;
        var slow = new SlowPart();
        Assert.Equal(0, Run(runtime =>
        {
            clock = runtime.Clock;
            runtime.AddScreenPart(slow);
        }));
        Assert.True(clock!.Frame > slow.Draws);
        var told = Regex.Match(File.ReadAllText(_folder["log.txt"]), "([0-9]+) frames a second").Groups[1].Value;
        // With 200 milliseconds for a picture, at most 1000 / 200 = 5 can be drawn in a second. A
        // count of the game's frames would come out higher.
        Assert.InRange(int.Parse(told, CultureInfo.InvariantCulture), 1, 1000 / SlowPart.Milliseconds);
    }

    [Fact]
    public void Two_games_dont_share_their_files()
    {
        var second = -1;
        // The second game is started from within the first, while that one still holds the folder.
        // The run afterwards shows that the folder is free again once both have returned.
        Assert.Equal(0, Run(_ => second = Run(static _ => Assert.Fail("The second game started."))));
        Assert.Equal(1, second);
        Assert.Equal(0, Run(static _ => { }));
    }

    [Fact]
    public void Files_belong_to_their_owner_and_what_cant_hold_them_is_refused()
    {
        Assert.Equal(0, Run(static _ => { }));
        if (!OperatingSystem.IsWindows())
        {
            // Opens the folder to others (755 in octal), and the next run must take it back to the
            // owner alone (700).
            File.SetUnixFileMode(_folder.Path, (UnixFileMode)0b111_101_101);
            Assert.Equal(0, Run(static _ => { }));
            Assert.Equal((UnixFileMode)0b111_000_000, File.GetUnixFileMode(_folder.Path));
        }
        // "letter" is a file, so no folder can be made beneath it.
        _folder.Write("letter", "");
        Assert.Equal(1, DesktopHost.Run("Test", ["--data", _folder["letter/box"], "--seconds", "1"], static _ => Assert.Fail("The game started.")));
    }

    [Fact]
    public void A_machine_without_a_desktop_is_told_in_one_line_how_to_go_on()
    {
        // Console.Error belongs to the whole process, so it is put back even when the assertion
        // fails.
        var (console, said) = (Console.Error, new StringWriter());
        Console.SetError(said);
        try
        {
            Assert.Equal(1, Run(static _ => Assert.Fail("The game started."), display: "none"));
        }
        finally
        {
            Console.SetError(console);
        }
        Assert.Contains("SDL_VIDEO_DRIVER=offscreen", Assert.Single(said.ToString().Trim().Split('\n')));
    }

    /// <summary>
    /// A value that is no number, an option without its value, and an option that is not accepted
    /// at all.
    /// </summary>
    [Theory]
    [InlineData("--seconds", "soon")]
    [InlineData("--data")]
    [InlineData("--fullscreen")]
    public void Unknown_options_are_refused(params string[] arguments) =>
        Assert.Equal(2, DesktopHost.Run("Test", arguments, _ => Assert.Fail("The game started.")));

    /// <summary>Only the game knows its scenes, for example.</summary>
    [Fact]
    public void A_game_may_refuse_an_option_too() => Assert.Equal(2, Run(static _ => throw new OptionException("--scene finds no such scene.")));

    private int Run(Action<Runtime> start, string display = "dummy")
    {
        // The hints count for the whole process and are read when SDL starts its drivers, so they
        // are set before each run.
        SDL3.SDL_SetHint(SDL3.SDL_HINT_VIDEO_DRIVER, display);
        SDL3.SDL_SetHint(SDL3.SDL_HINT_AUDIO_DRIVER, "dummy"u8);
        return DesktopHost.Run("Test", ["--data", _folder.Path, "--software", "--seconds", "0.5", "--screenshot", _folder["last.png"]], start);
    }

    private sealed class SlowPart : IScreenPart
    {
        /// <summary>
        /// The test works out its upper limit from this value, so the two stay in step.
        /// </summary>
        public const int Milliseconds = 200;

        public int DrawOrder => 0;

        public int Draws { get; private set; }

        public void HandleInput() { }

        public void Layout() { }

        public void Draw(SKCanvas canvas)
        {
            Draws++;
            Thread.Sleep(Milliseconds);
        }
    }

    /// <summary>Clicks into the middle of the window, presses Escape, types with an input method, and notes what arrives.</summary>
    private sealed class Player : Component
    {
        public List<PointerEvent> Pointers { get; } = [];

        public List<string> Keys { get; } = [];

        public List<TextEvent> Texts { get; } = [];

        public bool SawQuit { get; private set; }

        protected override unsafe void OnStart()
        {
            // SDL reports the mouse in the window's own measure, so the middle is converted from
            // the game's units first.
            var (x, y) = Runtime.Screen.ToPixels(Screen.Width / 2f, Screen.LeastHeight / 2f);
            // Some systems tell of a short click twice.
            foreach (var type in new[]
            {
                SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN, SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP,
                SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN, SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP,
            })
            {
                var click = new SDL_Event { button = new() { type = type, button = (byte)SDLButton.SDL_BUTTON_LEFT, x = x, y = y } };
                SDL3.SDL_PushEvent(&click);
            }
            // The tap of a pen comes as one of a finger, too.
            foreach (var type in new[] { SDL_EventType.SDL_EVENT_FINGER_DOWN, SDL_EventType.SDL_EVENT_FINGER_UP })
            {
                // SDL gives finger positions as fractions of the window, so 0.5 is the middle, the
                // same place as the click.
                var tap = new SDL_Event { tfinger = new() { type = type, touchID = SDL3.SDL_PEN_TOUCHID, x = 0.5f, y = 0.5f } };
                SDL3.SDL_PushEvent(&tap);
            }
            // Some systems tell of a control key, too, when the right Alt key is pressed.
            foreach (var (type, key) in new[]
            {
                (SDL_EventType.SDL_EVENT_KEY_DOWN, SDL_Keycode.SDLK_LCTRL), (SDL_EventType.SDL_EVENT_KEY_DOWN, SDL_Keycode.SDLK_RALT),
                (SDL_EventType.SDL_EVENT_KEY_DOWN, SDL_Keycode.SDLK_ESCAPE), (SDL_EventType.SDL_EVENT_KEY_UP, SDL_Keycode.SDLK_ESCAPE),
            })
            {
                var pressed = new SDL_Event { key = new() { type = type, key = key } };
                SDL3.SDL_PushEvent(&pressed);
            }
            // SDL copies the event but not the text it points to, which is read after this block
            // has ended. That works because u8 literals are constant data of the program that
            // never moves and ends in a zero byte. Text from an array would need to be kept in
            // place for longer.
            fixed (byte* composed = "🐝ab"u8, typed = "é"u8)
            {
                // The second letter is selected, counted in whole letters.
                var composing = new SDL_Event { edit = new() { type = SDL_EventType.SDL_EVENT_TEXT_EDITING, text = composed, start = 1, length = 1 } };
                SDL3.SDL_PushEvent(&composing);
                var done = new SDL_Event { text = new() { type = SDL_EventType.SDL_EVENT_TEXT_INPUT, text = typed } };
                SDL3.SDL_PushEvent(&done);
            }
            var left = new SDL_Event { window = new() { type = SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST } };
            SDL3.SDL_PushEvent(&left);
        }

        protected override void OnFrame()
        {
            Pointers.AddRange(Runtime.Input.Pointers.Where(p => p.Action != PointerAction.Move));
            // Typed holds keys and text in one list, and strokes that carry text have no key.
            Texts.AddRange(Runtime.Input.Typed.Where(static stroke => stroke.Key == Key.None).Select(static stroke => stroke.Text));
            // The other wording makes the test fail if the Control key that came along with the
            // right Alt key counts as held.
            if (Runtime.Input.WasPressed(Key.Back)) Keys.Add(Runtime.Input.IsHeld(Key.Control) ? "Control and Back down" : "Back down");
            if (Runtime.Input.WasReleased(Key.Back)) Keys.Add("Back up");
        }

        protected override void OnQuit() => SawQuit = true;
    }
}
