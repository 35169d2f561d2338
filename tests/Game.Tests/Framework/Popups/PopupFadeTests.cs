/*
 * Checks the short time in which a closed popup is already inactive but its Dialog is still seen
 * fading out. The constructor opens the popup and waits half a second, so each test starts with it
 * fully shown. Dispose also fails the test if the host has logged an error.
 */
using Honeymoor.Engine.Ui;
using Honeymoor.Engine.Ui.Kit;

namespace Honeymoor.Game.Tests.Framework;

public sealed class PopupFadeTests : IDisposable
{
    private readonly TestGame _game = new();
    private readonly Control _canvas = new Control("Canvas").With(new Canvas());
    private readonly Greeting _popup;

    public PopupFadeTests()
    {
        _game.Host.Scene.Add(_canvas);
        _popup = _canvas.Place<Greeting>();
        _popup.OpenPopup();
        _game.Host.RunSeconds(0.5f);
    }

    private bool IsVisible => _popup.Dialog.IsActive;

    [Fact]
    public void A_closed_popup_is_gone_at_once_but_for_its_fading_picture()
    {
        _popup.ClosePopup();
        Assert.True(!_popup.IsActive && IsVisible);
        // The middle of the screen, where the dialog lies: its fading picture must not catch taps
        // meant for what is below.
        Assert.Null(Interaction.Of(_game.Runtime).HitTest(new(540f, 960f)));
        _game.Host.RunSeconds(0.3f);
        Assert.False(IsVisible);
        Assert.Same(_popup.Object, _popup.Dialog.Parent);
    }

    [Fact]
    public void It_can_open_again_while_it_fades()
    {
        _popup.ClosePopup();
        _game.Host.Run(2);
        _popup.OpenPopup();
        // Longer than the fade takes, so a fade-out that was not stopped by the opening would by
        // now have hidden the dialog or lowered its opacity.
        _game.Host.RunSeconds(0.5f);
        Assert.True(_popup.IsActive && IsVisible && _popup.Dialog.Sheet.Opacity == 1f);
        Assert.NotNull(Interaction.Of(_game.Runtime).HitTest(new(540f, 960f)));
    }

    [Fact]
    public void One_that_ends_while_it_fades_leaves_nothing_behind()
    {
        _popup.ClosePopup();
        // The dialog is still fading here, so the popup has to take it along when it is destroyed,
        // or it would stay on the canvas.
        _popup.Object.Destroy();
        _game.Host.Run(2);
        Assert.True(_popup.Dialog.IsDestroyed);
        Assert.Empty(_canvas.Children);
    }

    public void Dispose()
    {
        Assert.Empty(_game.Host.Errors);
        _game.Dispose();
    }

    private sealed class Greeting : BasePopup
    {
        public Dialog Dialog { get; private set; } = null!;

        protected override Control CreateLayout() => Dialog = Wire(new Dialog { Content = [new Label("Hello")] });
    }
}
