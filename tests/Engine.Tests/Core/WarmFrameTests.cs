/*
 * Checks that 500 components, each with frame hooks and an endless routine that makes a new wait
 * every 0.05 seconds, run without allocating.
 */
namespace Honeymoor.Engine.Tests.Core;

public sealed class WarmFrameTests
{
    private sealed class Worker : Component
    {
        public float Sum { get; private set; }

        protected override void OnEnabled() => StartRoutine(Steps());

        protected override void OnFrame() => Sum += Clock.Delta;

        protected override void OnLateFrame() => Sum -= Clock.Delta;

        private static IEnumerator<Wait> Steps()
        {
            while (true) yield return Wait.Seconds(0.05f);
        }
    }

    [Fact]
    public void A_warm_frame_allocates_nothing()
    {
        using var host = new HeadlessHost();
        for (var i = 0; i < 500; i++) host.Scene.AddNew("worker").AddComponent<Worker>();
        // Lets one-time allocations happen before the measured frames.
        host.Run(200);
        Assert.Equal(0, Allocations.Of(() => host.Run(200)));
    }
}
