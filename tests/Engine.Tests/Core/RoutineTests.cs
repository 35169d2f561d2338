/*
 * Checks when routines go on, what ends them, and where they stand within a frame. Steps is the
 * routine most tests use: it notes its progress in a shared list, which TakeSteps reads and
 * empties between runs of the headless host. The owner is in the scene and awake from the
 * constructor on, so a routine can take its first step before any frame has run.
 */
namespace Honeymoor.Engine.Tests.Core;

public sealed class RoutineTests : IDisposable
{
    private sealed class Owner : Component;

    private readonly HeadlessHost _host = new();
    private readonly List<string> _steps = [];
    private readonly SceneObject _object;
    private readonly Owner _owner;

    public RoutineTests()
    {
        _object = _host.Scene.AddNew("owner");
        _owner = _object.AddComponent<Owner>();
    }

    public void Dispose() => _host.Dispose();

    /// <summary>
    /// Notes each index before its wait, then "end" after the last one. "left" comes from the
    /// finally block, so it also appears when the routine is ended early: two waits give "0 1 end
    /// left", and one cut off at its first wait gives "0 left".
    /// </summary>
    private IEnumerator<Wait> Steps(params Wait[] waits)
    {
        try
        {
            for (var i = 0; i < waits.Length; i++)
            {
                _steps.Add($"{i}");
                yield return waits[i];
            }
            _steps.Add("end");
        }
        finally
        {
            _steps.Add("left");
        }
    }

    private string TakeSteps()
    {
        var text = string.Join(' ', _steps);
        _steps.Clear();
        return text;
    }

    [Fact]
    public void The_first_step_runs_at_once_and_the_next_ones_once_a_frame()
    {
        var routine = _owner.StartRoutine(Steps(Wait.NextFrame, Wait.NextFrame));
        Assert.Equal("0", TakeSteps());
        _host.Run(1);
        Assert.Equal("1", TakeSteps());
        _host.Run(1);
        Assert.Equal("end left", TakeSteps());
        Assert.True(routine.IsDone);
    }

    [Fact]
    public void Scaled_seconds_follow_the_clock_and_a_shared_wait_holds_no_progress()
    {
        // At double speed a frame of 0.05 seconds counts 0.1, so 0.2 scaled seconds take two
        // frames. The first routine ends after the second run, and the other, begun one frame
        // later, after the third.
        _host.Runtime.Clock.Scale = 2f;
        var shared = Wait.Seconds(0.2f);
        var real = _owner.StartRoutine(Steps(Wait.RealSeconds(0.2f)));
        var first = _owner.StartRoutine(Steps(shared));
        _host.Run(1, 0.05f);
        var second = _owner.StartRoutine(Steps(shared));
        _host.Run(1, 0.05f);
        Assert.Equal((true, false, false), (first.IsDone, second.IsDone, real.IsDone));
        _host.Run(1, 0.05f);
        Assert.True(second.IsDone);
        // Real time has reached 0.15 after three runs, and 0.06 more makes 0.21, past the 0.2
        // without resting on rounding.
        _host.Run(1, 0.06f);
        Assert.True(real.IsDone);
    }

    [Fact]
    public void Sleeping_ends_routines_and_waking_does_not_bring_them_back()
    {
        var parent = _host.Scene.AddNew("parent");
        _object.SetParent(parent);
        var routine = _owner.StartRoutine(Steps(Wait.NextFrame));
        // Putting the parent to sleep is enough. The routine is closed inside the call, so "left"
        // is noted without "end".
        parent.SetActive(false);
        Assert.True(routine.IsDone);
        Assert.Equal("0 left", TakeSteps());
        // Started while asleep, a routine is done at once and takes no step, which the empty list
        // at the end confirms.
        Assert.True(_owner.StartRoutine(Steps(Wait.NextFrame)).IsDone);
        parent.SetActive(true);
        _host.Run(2);
        Assert.Equal("", TakeSteps());
    }

    [Fact]
    public void Waits_for_conditions_routines_tasks_and_inner_steps()
    {
        var open = false;
        var work = new TaskCompletionSource();
        var gate = _owner.StartRoutine(Steps(Wait.Until(() => open)));
        // The inner steps do not run when they are made here, but only once the outer routine
        // reaches its third wait.
        var all = _owner.StartRoutine(Steps(Wait.For(gate), Wait.For(work.Task), Wait.For(Steps(Wait.NextFrame))));
        TakeSteps();
        _host.Run(2);
        Assert.Equal("", TakeSteps());
        open = true;
        _host.Run(1);
        // The gate ends and the routine waiting for it goes on within the same frame.
        Assert.Equal("end left 1", TakeSteps());
        work.SetResult();
        _host.Run(1);
        // The outer routine notes 2, and the inner one takes its first step in the same frame.
        Assert.Equal("2 0", TakeSteps());
        _host.Run(1);
        Assert.Equal("end left end left", TakeSteps());
        Assert.True(all.IsDone);
    }

    [Fact]
    public void A_routine_that_fails_ends_alone()
    {
        var broken = _owner.StartRoutine(Steps(Wait.For(Task.FromException(new IOException("no such jar")))));
        // Two waits leave this routine unfinished after one frame, so it shows that the failure
        // beside it did not end it.
        var fine = _owner.StartRoutine(Steps(Wait.NextFrame, Wait.NextFrame));
        _host.Run(1);
        Assert.True(broken.IsDone);
        Assert.False(fine.IsDone);
        Assert.Contains("no such jar", Assert.Single(_host.Errors));
    }

    [Fact]
    public void Awaited_tasks_resume_on_the_game_thread_after_the_late_hooks()
    {
        var calls = new List<string>();
        _object.AddComponent(new Recorder("r", calls));
        var thread = 0;
        var task = new TaskCompletionSource();
        async void Work()
        {
            await task.Task;
            thread = Environment.CurrentManagedThreadId;
            calls.Add("resumed");
        }
        // Posted instead of called, so that the await begins on the host's own turn in the next
        // run.
        _host.Runtime.MainThread.Post(Work);
        _host.Run(1);
        var other = new Thread(task.SetResult);
        other.Start();
        // The result is set on another thread, and joining it makes sure that this is over before
        // the next frame.
        other.Join();
        _host.Run(1);
        Assert.Equal(Environment.CurrentManagedThreadId, thread);
        // The entry just before "resumed" must be the late hook of the same frame.
        Assert.Equal("r.late", calls[calls.IndexOf("resumed") - 1]);
    }

    [Fact]
    public void End_of_frame_comes_after_drawing()
    {
        _owner.StartRoutine(Steps(Wait.EndOfFrame));
        // The painter writes into the list of the routine, so drawing and steps can be compared in
        // one order.
        _host.Runtime.AddScreenPart(new Painter(_steps));
        TakeSteps();
        _host.Run(1, draw: true);
        Assert.Equal("layout draw end left", TakeSteps());
    }

    private sealed class Painter(List<string> steps) : IScreenPart
    {
        public int DrawOrder => 0;

        public void HandleInput() { }

        public void Layout() => steps.Add("layout");

        public void Draw(SkiaSharp.SKCanvas canvas) => steps.Add("draw");
    }
}
