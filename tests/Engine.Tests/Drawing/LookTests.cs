/*
 * Checks that the pixel scale ignores a size that changes with each call and follows once the same
 * value has come 20 times.
 */
namespace Honeymoor.Engine.Tests.Drawing;

public sealed class LookTests
{
    [Fact]
    public void Images_wait_until_a_dragged_window_rests()
    {
        using var look = Gallery.Look();
        look.Follow(0.5f);
        Assert.Equal(0.5f, look.PixelScale);
        for (var i = 1; i <= 30; i++) look.Follow(0.5f + i * 0.01f);
        Assert.Equal(0.5f, look.PixelScale);
        for (var i = 0; i < 20; i++) look.Follow(0.8f);
        Assert.Equal(0.8f, look.PixelScale);
    }
}
