/*
 * Checks how a ScrollView shares touches with what lies in it, and how sharply its edges cut the
 * content. The first two tests send taps, drags and wheel steps through a UiStage and read the
 * positions of the views. The last compares colours in pictures of the screen, with Paper as the
 * ground and Lamp as half-transparent light that scrolls over it.
 */
using Honeymoor.Engine.Drawing.Images;
using Honeymoor.Engine.Ui;
using Honeymoor.Engine.Ui.Kit;
using Honeymoor.Engine.Ui.Lists;

namespace Honeymoor.Engine.Tests.Ui.Lists;

public sealed class ScrollViewTests
{
    [Fact]
    public void A_drag_over_a_button_scrolls_and_a_tap_presses_it()
    {
        var clicks = 0;
        var button = new Button("A") { Height = 200f, OnClick = () => clicks++ };
        var view = new ScrollView { Padding = 0f, Content = new Column { Children = [button, new Control { Height = 4000f }] } };
        using var stage = new UiStage(view);
        stage.Tap(button);
        Assert.Equal(1, clicks);

        // The drag starts and ends on the button, which reaches from 0 to 200, so only the way it
        // covers keeps it from being a click.
        stage.Drag(540f, 190f, 540f, 90f);
        Assert.Equal(1, clicks);
        Assert.InRange(view.ScrollPosition, 99d, 130d);
        Assert.Equal(4200d - 1920d, view.ScrollLength);
    }

    [Fact]
    public void A_strip_in_a_page_takes_drags_along_itself_only()
    {
        var strip = new ScrollView { Padding = 0f, IsHorizontal = true, Height = 300f, Content = new Row { Children = [new Control { Width = 3000f }] } };
        var page = new ScrollView { Padding = 0f, Content = new Column { Children = [strip, new Control { Height = 4000f }] } };
        using var stage = new UiStage(page);
        stage.Drag(800f, 150f, 500f, 160f);
        Assert.True(strip.ScrollPosition >= 300d);
        Assert.Equal(0d, page.ScrollPosition);

        var before = strip.ScrollPosition;
        stage.Host.RunSeconds(5f);
        // The first drag may leave the strip gliding, so its position is taken after five seconds;
        // a change from here on would come from the second drag or the wheel.
        before = strip.ScrollPosition;
        stage.Drag(500f, 280f, 510f, 80f);
        stage.Send(PointerAction.Wheel, 500f, 60f, wheel: -1f);
        stage.Host.RunSeconds(1f);
        Assert.Equal(before, strip.ScrollPosition);
        Assert.True(page.ScrollPosition >= 300d);
    }

    /// <summary>Within a pixel that is cut, light on paper would run over into other colours. The edges stay while the content moves.</summary>
    [Theory]
    [InlineData(540, 1f)]
    [InlineData(701, 1f)]
    [InlineData(701, 0.97f)]
    public void Light_ends_at_the_edges_of_the_view_on_whole_pixels(int width, float scale)
    {
        var view = new ScrollView { Padding = 0f, Margin = new Edges(0f, 333f), LocalScale = new(scale), Content = new Column { Children = [new Lamp()] } };
        using var stage = new UiStage(new Paper(), view);
        stage.Host.Resize(width, 1280);
        var seen = new HashSet<string>();
        for (var step = 0; step < 20; step++)
        {
            // Steps of 0.37 from 100 to 107.03 put the content on varying fractions of a pixel,
            // yet stay within its length, so that the lamp fills the view throughout.
            view.ScrollPosition = 100d + step * 0.37d;
            stage.Host.Run(1);
            using var picture = SKBitmap.FromImage(stage.Host.TakePicture());
            var column = Enumerable.Range(0, picture.Height).Select(y => picture.GetPixel(picture.Width / 2, y)).ToList();
            var edges = Enumerable.Range(1, column.Count - 1).Where(y => column[y] != column[y - 1]).ToList();
            seen.Add(string.Join(' ', edges.Select(y => $"{y}: {column[y]}")));
            // Read from top to bottom, the colour may change just twice, from paper to light and
            // back. A pixel that is only partly covered would show a third colour and so a third
            // edge.
            Assert.Equal(2, edges.Count);
            // Rounding to a whole pixel shifts an edge by at most 0.5, and 0.02 is left for float
            // error.
            Assert.Equal(view.CanvasBounds.Top * stage.Host.Runtime.Screen.Scale, edges[0], 0.52f);
            Assert.Equal(view.CanvasBounds.Bottom * stage.Host.Runtime.Screen.Scale, edges[1], 0.52f);
        }
        Assert.Single(seen);
    }

    private sealed class Paper : Control
    {
        protected override void OnDraw(SKCanvas canvas, float opacity) => canvas.Clear(new SKColor(250, 240, 230));
    }

    private sealed class Lamp : Control, IStill
    {
        public Lamp() => Height = 3000f;

        StillKind IStill.Kind(StillForm form) => StillKind.Light;

        float IStill.Margin(StillForm form) => 0f;

        void IStill.Paint(SKCanvas canvas, StillForm form) => canvas.Clear(new SKColor(200, 100, 50, 128));

        protected override void OnDraw(SKCanvas canvas, float opacity) =>
            Look.Images.Draw(canvas, this, 0f, 0f, new StillForm(Bounds.Width, Bounds.Height), SKColors.White);
    }
}
