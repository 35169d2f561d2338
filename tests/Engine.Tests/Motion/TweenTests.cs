/*
 * Checks tweens and sequences by stepping a host in fixed frames, mostly of a tenth of a second,
 * and reading where the object or value stands. Each test has its own host and object, and
 * disposing asserts that no error was met on the way. Linear easing is chosen where a value is
 * read midway, so that half the time means half the way.
 */
using System.Numerics;
using Honeymoor.Engine.Motion;

namespace Honeymoor.Engine.Tests.Motion;

public sealed class TweenTests : IDisposable
{
    private readonly HeadlessHost _host = new();
    private readonly SceneObject _object;

    public TweenTests()
    {
        _object = _host.Scene.AddNew("Object");
    }

    public void Dispose()
    {
        Assert.Empty(_host.Errors);
        _host.Dispose();
    }

    [Fact]
    public void It_waits_moves_and_ends_exactly_at_its_goal()
    {
        var done = false;
        // The delay uses up the first five steps. After ten the move is halfway, at 5; the pause
        // holds it there, and six more steps bring it to 1.1 of 1 second, where it must stand on
        // 10 exactly, without tolerance.
        var tween = _object.MoveTo(new Vector3(10f, 0f, 0f), 1f).With(Ease.Linear).After(0.5f).Then(() => done = true);
        _host.Run(5, 0.1f);
        Assert.Equal(0f, _object.LocalPosition.X, 0.001f);
        _host.Run(5, 0.1f);
        Assert.Equal(5f, _object.LocalPosition.X, 0.01f);
        tween.Pause();
        _host.Run(5, 0.1f);
        Assert.Equal(5f, _object.LocalPosition.X, 0.01f);
        tween.Resume();
        _host.Run(6, 0.1f);
        Assert.Equal(10f, _object.LocalPosition.X);
        Assert.True(done);
    }

    /// <summary>
    /// All cases stop halfway, at 5. Without completing, the object stays there and the end is not
    /// told; with it, the object jumps to 10 and the callback runs, even from a pause.
    /// </summary>
    [Theory]
    [InlineData(false, 5f, false)]
    [InlineData(true, 10f, true)]
    [InlineData(true, 10f, true, true)]
    public void Stopping_leaves_it_there_or_completes_it(bool complete, float expected, bool tellsEnd, bool isPaused = false)
    {
        var done = false;
        var tween = _object.MoveTo(new Vector3(10f, 0f, 0f), 1f).With(Ease.Linear).Then(() => done = true);
        _host.Run(5, 0.1f);
        if (isPaused) tween.Pause();
        tween.Stop(complete);
        // Runs on past the stop, to show that the tween no longer moves the object.
        _host.Run(5, 0.1f);
        Assert.Equal(expected, _object.LocalPosition.X, 0.01f);
        Assert.Equal(tellsEnd, done);
    }

    [Fact]
    public void Real_time_goes_on_when_the_game_stands_still()
    {
        // With the scale at 0 the 1.2 seconds of the run do not count for the first value, while
        // the second reaches its end.
        _host.Runtime.Clock.Scale = 0f;
        var (scaled, real) = (0f, 0f);
        _object.Animate(0f, 1f, 1f, value => scaled = value);
        _object.Animate(0f, 1f, 1f, value => real = value).InRealTime();
        _host.Run(12, 0.1f);
        Assert.Equal((0f, 1f), (scaled, real));
    }

    [Fact]
    public void A_sequence_plays_in_order_and_completes_as_one()
    {
        var log = new List<string>();
        Sequence Start()
        {
            var sequence = _object.StartSequence();
            // The growing starts together with the turn and ends first, at 0.2 seconds; the turn
            // ends at 0.5 and the call follows the wait, at 0.6. Hence only "grown" is logged
            // after four steps.
            sequence.Next(_object.TurnTo(90f, 0.5f).Then(() => log.Add("turned")))
                .Together(_object.ScaleTo(2f, 0.2f).Then(() => log.Add("grown")))
                .Wait(0.1f)
                .Call(() => log.Add("called"));
            return sequence;
        }
        Start();
        _host.Run(4, 0.1f);
        Assert.Equal(["grown"], log);
        _host.Run(4, 0.1f);
        Assert.Equal(["grown", "turned", "called"], log);

        log.Clear();
        _object.LocalTurn = 0f;
        Start().Stop(complete: true);
        // Completing at once goes by the order in which the parts were added, not by their
        // lengths, so "turned" comes before "grown".
        Assert.Equal(["turned", "grown", "called"], log);
        Assert.Equal(90f, _object.LocalTurn);
    }

    [Fact]
    public void Rounds_may_run_back_and_forth()
    {
        var value = 0f;
        // Each direction counts as a round: at 1.5 seconds the value is halfway back, at 5, and
        // after the second round it rests at 0, where it began.
        _object.Animate(0f, 10f, 1f, v => value = v).With(Ease.Linear).Repeat(2, backAndForth: true);
        _host.Run(15, 0.1f);
        Assert.Equal(5f, value, 0.01f);
        _host.Run(10, 0.1f);
        Assert.Equal(0f, value);
    }

    [Fact]
    public void A_curve_passes_its_points()
    {
        _object.MoveAlong([new Vector3(5f, 5f, 0f), new Vector3(10f, 0f, 0f)], 1f).With(Ease.Linear);
        _host.Run(5, 0.1f);
        Assert.Equal(5f, _object.LocalPosition.Y, 0.01f);
        _host.Run(6, 0.1f);
        Assert.Equal(new Vector3(10f, 0f, 0f), _object.LocalPosition);
    }

    [Fact]
    public void Running_allocates_nothing_and_ends_with_its_object()
    {
        var applied = 0;
        _object.Animate(0f, 1f, 100f, _ => applied++).Repeat();
        _object.MoveTo(Vector3.One, 100f);
        // Lets the tweens start before the measuring, so that only their steady running is
        // counted.
        _host.Run(10);
        Assert.Equal(0, Allocations.Of(() => _host.Run(100)));
        _object.DestroyNow();
        // Set back after the object is destroyed, so any later count would come from a tween that
        // outlived it.
        applied = 0;
        _host.Run(5);
        Assert.Equal(0, applied);
    }
}
