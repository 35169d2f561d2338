/*
 * Loads a gallery scene, lets it settle for three seconds, and then checks that drawing it further
 * allocates nothing.
 */
using System.Diagnostics;
using Honeymoor.Engine.Gallery;

namespace Honeymoor.Engine.Tests.Ui;

public sealed class IdleFrameTests(ITestOutputHelper output)
{
    [Theory]
    [InlineData("Gallery/Buttons/German")]
    [InlineData("Gallery/Controls/Korean")]
    [InlineData("Gallery/Lists/English")]
    [InlineData("Gallery/Heroes/Arabic")]
    [InlineData("Gallery/Dialog/Thai")]
    [InlineData("Gallery/Hud/German")]
    [InlineData("Gallery/Hero/Korean")]
    public void An_idle_frame_of_a_full_screen_allocates_nothing(string scene)
    {
        const int frames = 100;
        using var host = new HeadlessHost();
        GalleryScenes.Register(host.Runtime.Scenes);
        host.Runtime.Scenes.Load(scene);
        // Long enough for the sleeping pet to breathe once.
        host.RunSeconds(3f, draw: true);

        // The sum over all 100 frames must be 0, so a single object in one of them fails the test.
        Assert.Equal(0, Allocations.Of(() => host.Run(frames, draw: true)));
        // The time is taken in a second run, as the watch itself is an object. It is only written
        // out, never checked.
        var watch = Stopwatch.StartNew();
        host.Run(frames, draw: true);
        output.WriteLine($"{scene}: {watch.Elapsed.TotalMilliseconds / frames:F2} ms a frame");
        // A scene that fails to draw could pass for an idle one without this.
        Assert.Empty(host.Errors);
    }
}
