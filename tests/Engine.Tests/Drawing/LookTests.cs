using Honeymoor.Engine.Drawing;

namespace Honeymoor.Engine.Tests.Drawing;

public sealed class LookTests
{
    [Fact]
    public void Images_wait_until_a_dragged_window_rests()
    {
        using var look = Gallery.Look();
        look.Follow(.5f);
        Assert.Equal(.5f, look.PixelScale);
        for (int i = 1; i <= 30; i++) look.Follow(.5f + i * .01f);
        Assert.Equal(.5f, look.PixelScale);
        for (int i = 0; i < 20; i++) look.Follow(.8f);
        Assert.Equal(.8f, look.PixelScale);
    }
}
