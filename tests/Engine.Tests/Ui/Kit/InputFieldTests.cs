using System.Text;
using Honeymoor.Engine.Ui;
using Honeymoor.Engine.Ui.Kit;

namespace Honeymoor.Engine.Tests.Ui.Kit;

public sealed class InputFieldTests : IDisposable
{
    private readonly InputField _field = new("Name") { Anchor = Anchor.Center, Limit = 6, Accepts = static (_, _, character) => character != new Rune('!') };
    private readonly List<string> _changes = [];
    private readonly UiStage _stage;

    public InputFieldTests()
    {
        _stage = new UiStage(_field);
        _stage.Host.Runtime.Services.Add<IClipboard>(new PrivateClipboard());
        _field.Changed += _changes.Add;
        _stage.Tap(_field);
    }

    public void Dispose() => _stage.Dispose();

    [Fact]
    public void Typing_keeps_to_limit_and_check()
    {
        Type("Ab!c");
        Type("🐝d");
        Type("efg");
        Assert.Equal("Abc🐝de", _field.Text);
        Assert.Equal(["Abc", "Abc🐝d", "Abc🐝de"], _changes);
    }

    [Fact]
    public void A_composition_shows_and_becomes_text_only_when_done()
    {
        Type("A");
        Type("ㅎ", isComposing: true);
        Assert.Equal(("A", "ㅎ"), (_field.Text, _field.Composition));
        Press(Key.Backspace);
        Assert.Equal("A", _field.Text);
        Type("한");
        Assert.Equal(("A한", ""), (_field.Text, _field.Composition));

        Type("구", isComposing: true);
        _stage.Host.Tap(5f, 5f);
        Assert.Equal(("A한구", ""), (_field.Text, _field.Composition));
    }

    [Fact]
    public void A_field_takes_the_keyboard_before_it_is_in_place()
    {
        var keyboard = new Keyboard();
        _stage.Host.Runtime.Services.Add<ITextInput>(keyboard);
        var field = new InputField();
        _stage.Root.Add(field);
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

    private sealed class Keyboard : ITextInput
    {
        public bool IsListening { get; private set; }

        public bool IsKeyboardOnScreen => false;

        public void Start(SKRect caret) => IsListening = true;

        public void Stop() => IsListening = false;
    }
}
