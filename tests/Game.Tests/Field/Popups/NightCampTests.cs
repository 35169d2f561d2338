/*
 * Renders a nearly transparent NightCamp over a larger plate and reads the pixels back, to show
 * that its opacity reaches everything it draws.
 */
using Honeymoor.Engine.Ui;
using Honeymoor.Game.Field.Popups;

namespace Honeymoor.Game.Tests.Field.Popups;

public sealed class NightCampTests : IDisposable
{
    private readonly TestGame _game = new();

    [Fact]
    public void The_fire_fades_with_everything_around_it()
    {
        var camp = new NightCamp { Anchor = Anchor.Middle, Opacity = 0.1f };
        _game.Host.Scene.Add(new Control("Canvas") { Children = [new Plate("sheet") { Margin = new Edges(-200f) }, camp] }.With(new Canvas()));
        _game.Host.Run(2, draw: true);
        using var picture = _game.Host.TakePicture();
        using var pixels = picture.PeekPixels();
        var darkest = 255;
        for (var y = 405; y < 555; y++)
        {
            for (var x = 150; x < 390; x++) darkest = Math.Min(darkest, pixels.GetPixelColor(x, y).Red);
        }
        // A value of at most 250 proves that something is drawn there, and at least 150 that no
        // part ignores the opacity of 0.1 and comes out dark.
        Assert.InRange(darkest, 150, 250);
    }

    public void Dispose() => _game.Dispose();
}
