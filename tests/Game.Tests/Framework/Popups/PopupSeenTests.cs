/*
 * Checks that a tap counts only on what a picture has already shown, and that dialogs with slow
 * images open, darken and follow one another without a flash. The constructor places two questions
 * on one canvas: the first holds a drawing that blocks until the test lets it end, the second has
 * no image. A test taps or opens, draws a frame, waits until painting has begun, looks at state or
 * pixels, then releases the drawing and draws until the dialog no longer waits. Without that first
 * frame nothing would begin to paint.
 */
using Honeymoor.Engine;
using Honeymoor.Engine.Drawing.Images;
using Honeymoor.Engine.Ui;
using Honeymoor.Engine.Ui.Kit;
using Honeymoor.Game.Modes;
using SkiaSharp;

namespace Honeymoor.Game.Tests.Framework;

/// <summary>What a player in front of a window sees of popups, and what their taps mean.</summary>
public sealed class PopupSeenTests : IDisposable
{
    private readonly TestGame _game = new();
    private readonly SlowDrawing _drawing = new();
    private readonly Question _popup;
    /// <summary>
    /// Has no image, so it can be brought fully into view while the drawing of the other question
    /// is still blocked.
    /// </summary>
    private readonly Question _next;
    private int _taps;

    public PopupSeenTests()
    {
        _game.Runtime.Services.Get<Device>().Graphics = "a window";
        var button = new Button("Ask") { Anchor = Anchor.Center, OnClick = Ask };
        var canvas = new Control("Canvas") { Children = [button] }.With(new Canvas());
        _game.Host.Scene.Add(canvas);
        (_popup, _next) = (canvas.Place(new Question(_drawing)), canvas.Place(new Question(null)));
        // One picture that shows the button, since the first tap of a test has to count.
        Draw(0.1f);
    }

    /// <summary>On a slow machine a picture takes longer than a player needs to tap again.</summary>
    [Theory]
    [InlineData(1f / 60f, 540f, 960f)]
    [InlineData(0.5f, 540f, 960f)]
    [InlineData(0.5f, 540f, 60f)]
    public void Nobody_presses_what_no_picture_has_shown_yet(float secondsPerPicture, float x, float y)
    {
        Tap(secondsPerPicture, 540f, 960f);
        _drawing.IsBegun.Wait();
        // At half a second per picture these two seconds are four frames, all drawn while the
        // image is blocked.
        Draw(secondsPerPicture, 2f);
        Tap(secondsPerPicture, x, y);
        // One tap means that the second did not reach the button behind the question; no presses
        // means that it did not reach the question either.
        Assert.Equal((1, true, 0), (_taps, _popup.IsActive, _popup.Presses));

        _drawing.MayEnd.Set();
        DrawUntilSeen(_popup.Dialog, secondsPerPicture);
        // Pressed while the first picture was still being drawn.
        Tap(secondsPerPicture, x, y);
        // The dialog no longer waits here, yet a tap at once still counts for nothing. The same
        // tap counts after another second of pictures.
        Assert.Equal((1, true, 0), (_taps, _popup.IsActive, _popup.Presses));

        Draw(secondsPerPicture, 1f);
        Tap(secondsPerPicture, x, y);
        // The centre falls on the content of the dialog, the place at height 60 on the dim around
        // it. Both add to the same count, so each case ends at one.
        Assert.Equal(1, _popup.Presses);
    }

    /// <summary>The menu stays in reach beside its dialogs.</summary>
    [Fact]
    public void A_button_closes_what_it_has_opened_only_when_that_was_seen()
    {
        var others = 0;
        var toggle = new Button("Bag") { Anchor = Anchor.BottomLeft, OnClick = () => _popup.SetPopupEnabled(!_popup.IsActive) };
        var other = new Button("Heroes") { Anchor = Anchor.BottomRight, OnClick = () => others++ };
        var menu = new Control { Children = [toggle, other] };
        ((Control)_popup.Object.Parent!).Add(menu);
        _popup.Spare(menu);
        Draw(0.1f);

        TapOn(toggle);
        _drawing.IsBegun.Wait();
        Draw(0.1f, 2f);
        TapOn(other);
        TapOn(toggle);
        // The other button of the spared menu has counted its tap, while the second tap on the
        // toggle was dropped. Had it come through, the popup would be closed by now.
        Assert.Equal((true, 1), (_popup.IsActive, others));

        _drawing.MayEnd.Set();
        DrawUntilSeen(_popup.Dialog, 0.1f);
        Draw(0.1f, 1f);
        TapOn(toggle);
        Assert.False(_popup.IsActive);

        void TapOn(Button button) => Tap(0.1f, button.CanvasBounds.MidX, button.CanvasBounds.MidY);
    }

    [Fact]
    public void No_tap_stays_dead_while_there_are_no_pictures()
    {
        Tap(0.1f, 540f, 960f);
        // Time passes here without a drawn frame and the image is never released. The tap that
        // follows counts all the same, so the wait for a picture must not hold taps back for good.
        _game.Host.RunSeconds(1.1f);
        _game.Host.Tap(540f, 960f);
        Assert.Equal(1, _popup.Presses);
    }

    [Fact]
    public void It_opens_with_its_movement_however_long_its_images_take()
    {
        _popup.OpenPopup();
        Draw(1f / 60f);
        _drawing.IsBegun.Wait();
        Draw(1f / 60f, 1f);
        _drawing.MayEnd.Set();
        DrawUntilSeen(_popup.Dialog, 1f / 60f);
        // A second has passed since opening, and half a second is enough for the whole movement. A
        // sheet still below full size proves that the movement began with the images and not with
        // the call.
        Assert.InRange(_popup.Dialog.Sheet.LocalScale.X, 0.86f, 0.99f);
        Draw(1f / 60f, 0.5f);
        Assert.Equal((1f, 1f), (_popup.Dialog.Sheet.LocalScale.X, _popup.Dialog.Dim.Opacity));
    }

    /// <summary>As the lobby of a mode does while the way back from a fight is still covered.</summary>
    [Fact]
    public void What_opened_behind_a_curtain_stands_there_when_it_goes()
    {
        _next.OpenPopup();
        _game.Runtime.DrawAhead(0);
        Draw(1f / 60f);
        // A single frame after drawing ahead, the sheet has its full size and the dim its full
        // opacity, so no opening movement is left to be seen.
        Assert.Equal((false, 1f, 1f), (_next.Dialog.WaitsForImages, _next.Dialog.Sheet.LocalScale.X, _next.Dialog.Dim.Opacity));
    }

    /// <summary>The next question may come before or after the first is closed, and its images may still be missing.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Between_two_dialogs_the_screen_stays_dark(bool opensFirst)
    {
        _next.OpenPopup();
        DrawUntilSeen(_next.Dialog, 1f / 60f);
        Draw(1f / 60f, 1f);
        var dark = Brightness();

        if (opensFirst) _popup.OpenPopup();
        _next.ClosePopup();
        if (!opensFirst) _popup.OpenPopup();
        Assert.True(_next.Dialog.SiblingIndex < _popup.Object.SiblingIndex);
        // Frames 0 to 20 are drawn with the image blocked, the rest after its release. The corner
        // is compared in each of them, so waiting, handing over and opening must all keep exactly
        // the same dark.
        for (var frame = 0; frame < 60; frame++)
        {
            Draw(1f / 60f);
            // Blocks in the first round at most: the event is never reset, so later rounds pass
            // straight through.
            _drawing.IsBegun.Wait();
            if (frame == 20) _drawing.MayEnd.Set();
            Assert.Equal(dark, Brightness());
        }
    }

    [Fact]
    public void A_dialog_that_goes_stays_bright_until_the_next_is_seen()
    {
        _next.OpenPopup();
        DrawUntilSeen(_next.Dialog, 1f / 60f);
        Draw(1f / 60f, 1f);
        var (sheet, place) = (Brightness(270, 480), _next.Dialog.Sheet);
        _popup.OpenPopup();
        _next.ClosePopup();
        Draw(1f / 60f);
        _drawing.IsBegun.Wait();
        // The sheet may darken only as far as its own fading explains, with five percent to spare.
        // From a brightness of 200 and an opacity of 0.8 the lower limit is about 152.
        Assert.InRange(Brightness(270, 480), (byte)(sheet * place.Opacity * 0.95f), sheet);
        Assert.InRange(place.Opacity, 0.5f, 1f);
    }

    /// <summary>The result of a fight that was skipped may still be painted.</summary>
    [Fact]
    public void The_dark_of_a_skipped_fight_stays_until_its_result()
    {
        var skip = _game.Host.Scene.Roots.OfType<Control>().First(static root => root.Name == "Canvas").Place<ArenaSkipProgressPopup>();
        skip.OpenPopup();
        DrawUntilSeen((Control)skip.Control.Children[0], 1f / 60f);
        Draw(1f / 60f, 0.5f);
        var dark = Brightness();
        skip.ClosePopup();
        _popup.OpenPopup();
        // The drawing is not released in this test, so the result is missing in all twenty frames
        // and the dark has to come from what was there before.
        for (var frame = 0; frame < 20; frame++)
        {
            Draw(1f / 60f);
            _drawing.IsBegun.Wait();
            Assert.Equal(dark, Brightness());
        }
    }

    public void Dispose()
    {
        // Comes first because a thread may still be blocked in the drawing: some tests end without
        // releasing it.
        _drawing.MayEnd.Set();
        Assert.Empty(_game.Host.Errors);
        _game.Dispose();
    }

    private void Ask()
    {
        _taps++;
        _popup.OpenPopup();
    }

    /// <summary>
    /// Runs at least one frame. Two seconds at 0.5 per picture give four, and the default of zero
    /// seconds gives one.
    /// </summary>
    private void Draw(float secondsPerPicture, float seconds = 0f) =>
        _game.Host.Run(Math.Max(1, (int)(seconds / secondsPerPicture)), secondsPerPicture, draw: true);

    /// <summary>
    /// Draws one frame or more, as the condition runs before it is first judged. The limit is
    /// thirty seconds of real time, because painting may go on in another thread; running out of it
    /// fails the test.
    /// </summary>
    private void DrawUntilSeen(Control opening, float secondsPerPicture) => Assert.True(SpinWait.SpinUntil(() =>
    {
        Draw(secondsPerPicture);
        return !opening.WaitsForImages;
    }, TimeSpan.FromSeconds(30)));

    /// <summary>As quick as a finger can: everything between two pictures.</summary>
    private void Tap(float secondsPerPicture, float x, float y)
    {
        _game.Runtime.Input.Push(new PointerEvent(PointerAction.Down, 0, x, y));
        _game.Runtime.Input.Push(new PointerEvent(PointerAction.Up, 0, x, y));
        Draw(secondsPerPicture);
    }

    /// <summary>Of a place beside the dialogs, unless another one is given.</summary>
    private byte Brightness(int x = 20, int y = 20)
    {
        using var picture = _game.Host.TakePicture();
        using var pixels = picture.PeekPixels();
        return pixels.GetPixelColor(x, y).Green;
    }

    private sealed class Question(IStill? still) : BasePopup
    {
        public Dialog Dialog { get; private set; } = null!;

        /// <summary>
        /// Counts taps on the content and on the dim alike, but not those on the confirm button.
        /// </summary>
        public int Presses { get; private set; }

        protected override Control CreateLayout()
        {
            Dialog = Wire(new Dialog { Content = [new Label("Sure?"), new Sight(still, () => Presses++) { Height = 700f }], Buttons = [ConfirmButton()] });
            Dialog.Dim.Clicked += () => Presses++;
            // As that of popups that have others beside their dialog.
            return new Control { Children = [Dialog] };
        }
    }

    /// <summary>
    /// Fills its bounds with the image and reports taps. With no image it draws nothing, so its
    /// dialog has no picture to wait for.
    /// </summary>
    private sealed class Sight(IStill? still, Action pressed) : Control, IClickTarget
    {
        void IClickTarget.OnClick(Pointer pointer) => pressed();

        protected override void OnDraw(SKCanvas canvas, float opacity)
        {
            if (still is not null) Look.Images.Draw(canvas, still, 0f, 0f, new(Bounds.Width, Bounds.Height), SKColors.White);
        }
    }
}
