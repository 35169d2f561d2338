/*
 * Types into an InputField as a system would, by pushing text and key events into the input of a
 * headless host and running frames. The test class makes a new stage for each test and taps the
 * field, so a test starts with an empty field that has the focus. Type and Press each run one
 * frame; tests about the order within a frame push events themselves. Tests of the on-screen
 * keyboard put a fake ITextInput into the services, which only remembers whether it was started or
 * stopped.
 */
using System.Text;
using Honeymoor.Engine.Ui;
using Honeymoor.Engine.Ui.Kit;

namespace Honeymoor.Engine.Tests.Ui.Kit;

public sealed class InputFieldTests : IDisposable
{
    /// <summary>
    /// Limit and Accepts are there for the tests of typing and pasting; the check refuses one
    /// character and leaves the others of the same text alone.
    /// </summary>
    private readonly InputField _field = new("Name") { Anchor = Anchor.Center, Limit = 6, Accepts = static (_, _, character) => character != new Rune('!') };
    private readonly List<string> _changes = [];
    private readonly UiStage _stage;

    public InputFieldTests()
    {
        _stage = new UiStage(_field);
        _stage.Host.Runtime.Services.Add<IClipboard>(new PrivateClipboard());
        _field.Changed += _changes.Add;
        // Gives the field the focus. Without it, typed text would go nowhere.
        _stage.Tap(_field);
    }

    public void Dispose() => _stage.Dispose();

    [Fact]
    public void Typing_keeps_to_limit_and_check()
    {
        Type("Ab!c");
        Type("🐝d");
        Type("efg");
        // The bee counts as one of six characters although it takes two chars, which makes the
        // string 7 long. Of "efg" only the "e" still fits. Each text tells of one change, however
        // many characters it brings.
        Assert.Equal("Abc🐝de", _field.Text);
        Assert.Equal(["Abc", "Abc🐝d", "Abc🐝de"], _changes);
    }

    [Fact]
    public void A_composition_shows_and_becomes_text_only_when_done()
    {
        Type("A");
        Type("ㅎ", isComposing: true);
        Assert.Equal(("A", "ㅎ"), (_field.Text, _field.Composition));
        // The key belongs to the composition while there is one, so the "A" before it must
        // survive.
        Press(Key.Backspace);
        Assert.Equal("A", _field.Text);
        Type("한");
        Assert.Equal(("A한", ""), (_field.Text, _field.Composition));

        Type("구", isComposing: true);
        // A tap beside the field takes the focus away, and what was being composed becomes text
        // instead of getting lost.
        _stage.Host.Tap(5f, 5f);
        Assert.Equal(("A한구", ""), (_field.Text, _field.Composition));
    }

    /// <summary>Some input methods hand it over all the same, and may do so late.</summary>
    [Theory]
    [InlineData("a tap into the field", false, "!안녕하", "")]
    [InlineData("a tap into the field", true, "!안녕하", "")]
    [InlineData("a tap into another field", false, "안녕하", "!")]
    [InlineData("a tap into another field", true, "안녕하", "!")]
    [InlineData("another window", false, "안녕하!", "")]
    [InlineData("another window", true, "안녕하!", "")]
    public void What_is_being_composed_stays_where_it_was_written(string interruption, bool isHandedOver, string text, string otherText)
    {
        var keyboard = new Keyboard();
        _stage.Host.Runtime.Services.Add<ITextInput>(keyboard);
        var other = new InputField { Anchor = Anchor.TopLeft };
        var field = new InputField { Anchor = Anchor.BottomCenter };
        _stage.Root.Add(other);
        _stage.Root.Add(field);
        _stage.Host.Run(1);
        _stage.Tap(field);
        Type("안녕");
        Type("하", isComposing: true);
        var tapped = interruption == "a tap into the field" ? field : other;
        if (interruption == "another window") _stage.Host.Runtime.Input.Push(TextEvent.Interruption);
        else _stage.Host.Tap(tapped.CanvasBounds.Left + 5f, tapped.CanvasBounds.MidY);
        // The input method ends its composition after the interruption and may then hand over the
        // same syllable again. It must neither appear twice nor land in the other field.
        Type("", isComposing: true);
        if (isHandedOver) Type("하");
        // Shows where the caret is: at the start after the tap near the left edge, in the other
        // field after a tap there, and still at the end after a change of window.
        Type("!");
        Assert.Equal((text, otherText, true), (field.Text, other.Text, keyboard.IsListening));
    }

    /// <summary>A Mac replaces the letter whose key is held: it takes it back first.</summary>
    [Fact]
    public void Keys_and_texts_of_one_frame_count_in_their_order()
    {
        var input = _stage.Host.Runtime.Input;
        Type("cafe");
        // Pressed and released without a frame between, so that the key and the "é" fall into the
        // same one. Taken in the wrong order, they would leave "cafe".
        input.Press(Key.Backspace);
        input.Release(Key.Backspace);
        Type("é");
        Assert.Equal("café", _field.Text);

        input.Press(Key.Control);
        input.Press(Key.A);
        // Control is up again before the frame runs. The field has to go by what was held when A
        // went down, or "c" would not replace the whole text.
        input.ReleaseAll();
        Type("c");
        Assert.Equal("c", _field.Text);
    }

    [Theory]
    [InlineData(Key.Enter, "한")]
    [InlineData(Key.Back, "")]
    public void A_key_that_ends_a_composition_does_nothing_else(Key key, string result)
    {
        var (input, submitted) = (_stage.Host.Runtime.Input, 0);
        var scene = _stage.Root.AddComponent(new Listening(key));
        _field.Submitted += _ => submitted++;
        Type("한", isComposing: true);
        // The key comes first and the end of the composition after it, all within one frame. Enter
        // keeps the syllable, Back throws it away.
        input.Press(key);
        input.Push(new TextEvent("", IsComposing: true));
        if (result.Length > 0) input.Push(new TextEvent(result, IsComposing: false));
        _stage.Host.Run(1);
        // The release falls into a later frame, when nothing is being composed any more, and still
        // must not reach the scene.
        input.Release(key);
        _stage.Host.Run(1);
        Assert.Equal((result, 0, false), (_field.Text, submitted, scene.HasHeard));

        // With no composition left, the same key is heard as usual.
        Press(key);
        Assert.True(scene.HasHeard);
    }

    [Fact]
    public void A_field_takes_the_keyboard_before_it_is_in_place()
    {
        var keyboard = new Keyboard();
        _stage.Host.Runtime.Services.Add<ITextInput>(keyboard);
        var field = new InputField();
        _stage.Root.Add(field);
        // No frame has run since the field was added, so it has no place on the screen yet.
        field.Focus();
        Assert.True(keyboard.IsListening);
    }

    [Fact]
    public void A_screen_takes_the_keyboard_each_time_it_opens()
    {
        var keyboard = new Keyboard();
        _stage.Host.Runtime.Services.Add<ITextInput>(keyboard);
        var field = new InputField();
        var screen = new Column { Children = [field] };
        screen.AddComponent(new Asking(field));
        _stage.Root.Add(screen);
        Type("a");
        // Closing has to let go of both focus and keyboard. Opening enables Asking again, which
        // asks for the focus anew, and "b" goes behind the text that was kept.
        screen.SetActive(false);
        Assert.Equal((false, false), (field.IsFocused, keyboard.IsListening));
        screen.SetActive(true);
        Type("b");
        Assert.Equal("ab", field.Text);
    }

    [Fact]
    public void Keys_edit_at_the_caret()
    {
        Type("a🐝c");
        Press(Key.Left);
        // Removes the whole bee, both of its chars. The "b" then goes between "a" and "c", and
        // Delete at the start takes the "a".
        Press(Key.Backspace);
        Assert.Equal("ac", _field.Text);
        Type("b");
        Press(Key.Home);
        Press(Key.Delete);
        Assert.Equal("bc", _field.Text);
    }

    [Fact]
    public void The_clipboard_takes_and_gives_the_selection()
    {
        Type("abc");
        Press(Key.A, Key.Control);
        Press(Key.X, Key.Control);
        Assert.Equal("", _field.Text);
        Press(Key.V, Key.Control);
        Press(Key.V, Key.Control);
        // The third time nothing fits any more: two times "abc" already fill the limit of 6.
        Press(Key.V, Key.Control);
        Assert.Equal("abcabc", _field.Text);
    }

    [Fact]
    public void Without_the_keyboard_it_stays_as_it_is()
    {
        _stage.Host.Tap(5f, 5f);
        Type("abc");
        Assert.Equal("", _field.Text);
    }

    private void Type(string text, bool isComposing = false)
    {
        _stage.Host.Runtime.Input.Push(new TextEvent(text, isComposing));
        _stage.Host.Run(1);
    }

    /// <summary>
    /// The held key goes down first, so that it counts for the other. Both are released only after
    /// the frame.
    /// </summary>
    private void Press(Key key, Key held = Key.None)
    {
        var input = _stage.Host.Runtime.Input;
        if (held != Key.None) input.Press(held);
        input.Press(key);
        _stage.Host.Run(1);
        input.ReleaseAll();
    }

    private sealed class Asking(InputField field) : Component
    {
        protected override void OnEnabled() => field.Focus();
    }

    /// <summary>As scenes listen to the back key.</summary>
    private sealed class Listening(Key key) : Component
    {
        public bool HasHeard { get; private set; }

        /// <summary>
        /// Collects over all frames, since a press or release shows only in the frame it belongs
        /// to.
        /// </summary>
        protected override void OnFrame() => HasHeard |= Runtime.Input.WasPressed(key) || Runtime.Input.WasReleased(key);
    }

    private sealed class Keyboard : ITextInput
    {
        public bool IsListening { get; private set; }

        public bool IsKeyboardOnScreen => false;

        public void Start(SKRect caret) => IsListening = true;

        public void Stop() => IsListening = false;
    }
}
