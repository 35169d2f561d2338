using Honeymoor.Engine.Ui;

namespace Honeymoor.Engine.Tests.Ui;

public sealed class PaintingTests
{
    /// <summary>A sky that follows a list slowly is still where it was when the window gets slim.</summary>
    [Theory]
    [InlineData(0f)]
    [InlineData(-400f)]
    public void A_scene_that_goes_on_fills_a_slim_window_wherever_it_has_moved(float moved)
    {
        using var stage = new UiStage(new Painting("pass-sky") { Anchor = Anchor.Top, GoesOn = true, LocalPosition = new(0f, moved, 0f) });
        stage.Host.Resize(300, 980);
        stage.Host.Run(2);
        using var picture = stage.Host.TakePicture();
        using var pixels = SKBitmap.FromImage(picture);
        var ground = pixels.GetPixel(150, pixels.Height - 2);
        Assert.True(ground.Green > ground.Red && ground.Green > ground.Blue, $"Below the garden is {ground}.");
    }
}
