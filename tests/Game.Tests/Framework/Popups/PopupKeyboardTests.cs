/*
 * Checks who gets the keys when a popup opens: a field that is being written in keeps them if the
 * popup comes by itself, otherwise the popup takes them and a space closes it. Type sends each
 * letter as text and a space also as a key, so a space shows where the keyboard goes. Both popups
 * share a group, in which the second waits until the first has closed. Dispose also fails the test
 * if the host has logged an error.
 */
using Honeymoor.Engine;
using Honeymoor.Engine.Ui;
using Honeymoor.Engine.Ui.Kit;

namespace Honeymoor.Game.Tests.Framework;

public sealed class PopupKeyboardTests : IDisposable
{
    private readonly TestGame _game = new();
    private readonly InputField _field = new();
    private readonly News _first;
    private readonly News _second;

    public PopupKeyboardTests()
    {
        var canvas = new Control("Canvas") { Children = [_field] }.With(new Canvas());
        _game.Host.Scene.Add(canvas);
        (_first, _second) = (canvas.Place<News>(), canvas.Place<News>());
        _game.Host.Run(1);
    }

    [Fact]
    public void Whoever_writes_goes_on_when_popups_come_by_themselves()
    {
        _field.Focus();
        Type("a");
        _first.OpenPopup();
        _second.OpenPopup();
        // The space would close the first popup if it had taken the keyboard; instead it must land
        // in the field.
        Type(" b");
        Assert.True(_first.IsActive);

        // The next one in the line comes with the tap that closes the first.
        Tap(_first.Dialog.CloseButton);
        Assert.True(_second.IsActive);
        Type(" c");
        Tap(_second.Dialog.Dim);
        Type(" d");
        _first.OpenPopup();
        Tap(_first.Confirm);
        Type(" e");
        // The popups were closed by close button, dim and confirm button, and the field went on
        // receiving text after each.
        Assert.Equal(("a b c d e", false, false), (_field.Text, _first.IsActive, _second.IsActive));
    }

    [Theory]
    [InlineData("nobody writes")]
    [InlineData("a field opens it")]
    [InlineData("a field asks for it")]
    [InlineData("a field has closed")]
    [InlineData("a field closes below it")]
    public void All_others_close_popups_by_keyboard(string special)
    {
        var isInPopup = special is "a field has closed" or "a field closes below it";
        if (isInPopup)
        {
            // Takes the first popup out of the group of the second, which can then open above it
            // without waiting.
            _first.GroupID = 0;
            _first.Dialog.Body.Add(_field);
            _first.OpenPopup();
            _game.Host.RunSeconds(0.5f);
        }
        if (special != "nobody writes") _field.Focus();
        if (special == "a field opens it") _field.Submitted += _ => _second.OpenPopup();
        if (special == "a field has closed") _field.Submitted += _ => _first.ClosePopup();
        // Has to be set before the popup opens: it lets the popup take the keys although a field
        // is being written in.
        _second.WasAskedFor = special == "a field asks for it";
        // Enter submits the focused field and so runs the handlers added above: one opens the
        // second popup, another closes the first. The case without focus submits nothing.
        Press(Key.Enter);
        _second.OpenPopup();
        // Closes the popup that holds the field only after the second has opened above it, which
        // must not cost the second its keys.
        if (special == "a field closes below it") _first.ClosePopup();
        _game.Host.RunSeconds(0.5f);
        Assert.Equal((false, true), (_first.IsActive, _second.IsActive));
        Type(" ");
        // The space has closed the second popup and left no text, so the field had lost the
        // keyboard in each case.
        Assert.Equal(("", false), (_field.Text, _second.IsActive));
    }

    public void Dispose()
    {
        Assert.Empty(_game.Host.Errors);
        _game.Dispose();
    }

    private void Tap(Control control)
    {
        // Beside whatever lies on its middle.
        _game.Host.RunSeconds(0.5f);
        _game.Host.Tap(control.CanvasBounds.Left + 20f, control.CanvasBounds.Top + 20f);
    }

    private void Type(string text)
    {
        foreach (var letter in text)
        {
            _game.Runtime.Input.Push(new TextEvent(letter.ToString(), IsComposing: false));
            // A real space bar gives both a character and a key press, and it is the key that
            // closes a popup.
            if (letter == ' ') Press(Key.Space);
            else _game.Host.Run(1);
        }
    }

    private void Press(Key key)
    {
        // Held for one frame and let go in the next, so that the same key counts as newly pressed
        // the next time.
        _game.Runtime.Input.Press(key);
        _game.Host.Run(1);
        _game.Runtime.Input.ReleaseAll();
        _game.Host.Run(1);
    }

    private sealed class News : BasePopup
    {
        public News() => GroupID = 1;

        public Dialog Dialog { get; private set; } = null!;

        public Button Confirm { get; private set; } = null!;

        public bool WasAskedFor { get; set; }

        protected override bool IsAskedFor => WasAskedFor;

        protected override Control CreateLayout() => Dialog = Wire(new Dialog { Content = [new Label("Hello")], Buttons = [Confirm = ConfirmButton()] });
    }
}
