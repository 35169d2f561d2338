/*
 * Checks the flight of a SplineTweener, which follows its way points, if it has any, and then
 * heads for a target until it is within range. Add puts flier and target into a headless scene and
 * counts completions. A test then places the target, starts the flight and lets the host run.
 */
using System.Numerics;
using Honeymoor.Engine;
using Honeymoor.Game.View.Drops;

namespace Honeymoor.Game.Tests.View.Drops;

public sealed class SplineTweenerTests : IDisposable
{
    private static readonly Vector3[] Arc = [Vector3.Zero, new(5f, 5f, 0f), new(10f, 0f, 0f)];

    private readonly HeadlessHost _host = new();
    /// <summary>
    /// A count and not a flag, so that a flight that completes twice fails the test.
    /// </summary>
    private int _completed;

    [Fact]
    public void Without_a_curve_it_flies_straight_and_follows_what_moves()
    {
        var (flier, target) = Add(new SplineTweener { Duration = 0.1f });
        target.Position = new Vector3(10f, 0f, 0f);
        flier.StartTweener(target, range: 0.5f);
        _host.RunSeconds(0.5f);
        // Without way points Duration acts as the time for one unit: 0.1 seconds each makes 5
        // units in half a second. The target then moves 10 units away along z, and another half
        // second covers 5 of them.
        Assert.Equal(5f, flier.Object.Position.X, 0.3f);

        target.Position = new Vector3(5f, 0f, 10f);
        _host.RunSeconds(0.5f);
        Assert.Equal(5f, flier.Object.Position.Z, 0.4f);
        _host.RunSeconds(0.6f);
        Assert.Equal((1, false), (_completed, flier.Playing));
    }

    [Fact]
    public void After_the_curve_it_goes_on_as_fast_as_it_came()
    {
        var (flier, target) = Add(new SplineTweener { Duration = 1f, WayPoints = Arc });
        target.Position = new Vector3(100f, 0f, 0f);
        flier.StartTweener(target, range: 0.5f);
        // Just past the end of the curve, so that both positions lie on the straight part. The
        // target is still 90 units away and can't end the flight early.
        _host.RunSeconds(1.02f);
        var before = flier.Object.Position;
        _host.RunSeconds(1f);
        // The curve is a little over 14 units long and took a second.
        Assert.Equal(14.1f, Vector3.Distance(before, flier.Object.Position), 0.3f);
    }

    [Fact]
    public void A_curve_that_ends_at_rest_still_reaches_its_target()
    {
        // This ease reaches 1 at half time, so the flier rests during the second half. A speed
        // taken from its last movement would be zero and never bring it over the remaining 10
        // units.
        var (flier, target) = Add(new SplineTweener { Duration = 1f, WayPoints = Arc, Ease = static time => MathF.Min(1f, time * 2f) });
        target.Position = new Vector3(20f, 0f, 0f);
        flier.StartTweener(target, range: 0.1f);
        _host.RunSeconds(2.5f);
        Assert.Equal(1, _completed);
    }

    [Theory]
    [InlineData(false, 0)]
    [InlineData(true, 1)]
    public void A_held_flight_stays_and_can_be_stopped(bool complete, int completed)
    {
        var (flier, target) = Add(new SplineTweener { Duration = 1f });
        target.Position = new Vector3(10f, 0f, 0f);
        flier.StartTweener(target, range: 0.1f);
        flier.SetPause(true);
        _host.RunSeconds(1f);
        Assert.Equal(Vector3.Zero, flier.Object.Position);
        // The argument decides whether stopping counts as completion. Releasing the pause
        // afterwards must not revive the flight.
        flier.StopTweener(complete);
        flier.SetPause(false);
        _host.RunSeconds(1f);
        Assert.Equal((completed, false), (_completed, flier.Playing));
    }

    [Fact]
    public void Without_a_target_it_is_over_at_once()
    {
        var (flier, _) = Add(new SplineTweener());
        flier.StartTargeting(null);
        // No frame has run: completion comes within the call.
        Assert.Equal((1, false), (_completed, flier.Playing));
    }

    public void Dispose() => _host.Dispose();

    private (SplineTweener Flier, SceneObject Target) Add(SplineTweener flier)
    {
        _host.Scene.AddNew("Flier").AddComponent(flier);
        flier.OnCompleted += _ => _completed++;
        return (flier, _host.Scene.AddNew("Target"));
    }
}
