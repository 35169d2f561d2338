/*
 * Checks the order in which a behavior tree runs its tasks, with small trees of scripted leaves
 * and switchable guards. Each of them writes its name to the shared _ran list when it is asked,
 * and Run turns every tick into one group of names, with '|' between ticks. Tests about aborts
 * keep the controller between two calls of Run and turn a guard in the meantime.
 */
using Shared.BehaviorTree;
using Task = Shared.BehaviorTree.Task;
using TaskStatus = Shared.BehaviorTree.TaskStatus;

namespace Honeymoor.Battle.Tests.BehaviorTree;

public sealed class BehaviorControllerTests
{
    /// <summary>
    /// The leaves hold this very list, so Run empties it and must not replace it.
    /// </summary>
    private readonly List<string> _ran = [];

    /// <summary>Each letter is the result of one run: s succeeds, f fails, r needs another tick.</summary>
    [Theory]
    [InlineData("a:s b:rrs", "a b|b|b|a b")]
    [InlineData("a:f b:s", "a|a")]
    public void A_sequence_stops_at_a_failure(string tasks, string expected) =>
        Assert.Equal(expected, Run(new Sequence(TaskAbortType.None, Create(tasks)), expected.Count(c => c == '|') + 1));

    /// <summary>
    /// In the second row b is still running after tick 1, so tick 2 goes on with b without asking
    /// a. Then b fails, c succeeds, and tick 3 starts again from a. The number of ticks is the
    /// number of bars plus one.
    /// </summary>
    [Theory]
    [InlineData("a:f b:s c:s", "a b|a b")]
    [InlineData("a:f b:rf c:s", "a b|b c|a b")]
    public void A_selector_stops_at_a_success(string tasks, string expected) =>
        Assert.Equal(expected, Run(new Selector(TaskAbortType.None, Create(tasks)), expected.Count(c => c == '|') + 1));

    /// <summary>
    /// Each tree ends within its tick and starts afresh in the next, so both groups are alike.
    /// Whether b appears tells what the decorator made of the result of a.
    /// </summary>
    [Fact]
    public void Decorators_change_results()
    {
        Assert.Equal("a b|a b", Run(Of(new Inverter(Leaf("a:f")), Leaf("b:s")), 2));
        Assert.Equal("a|a", Run(Of(new ReturnFailure(Leaf("a:s")), Leaf("b:s")), 2));
        Assert.Equal("a b|a b", Run(Of(new ReturnSuccess(Leaf("a:f")), Leaf("b:s")), 2));

        static Sequence Of(params Task[] tasks) => new(TaskAbortType.None, tasks);
    }

    /// <summary>
    /// The script "rs" needs two ticks for one success, so two repeats take four ticks, and b
    /// follows in the fourth. UntilSuccess goes on over the failure in tick 2 and lets b run after
    /// the success in tick 3.
    /// </summary>
    [Fact]
    public void Repeating_decorators_run_their_action_again_in_later_ticks()
    {
        Assert.Equal("a|a|a|a b", Run(Of(new Repeater(2, false, false, Leaf("a:rs")), Leaf("b:r")), 4));
        Assert.Equal("a|a|a b", Run(Of(new UntilSuccess(Leaf("a:rfs")), Leaf("b:r")), 3));

        static Sequence Of(params Task[] tasks) => new(TaskAbortType.None, tasks);
    }

    /// <summary>The guard turns while the action runs: the action ends in that tick, and the guard is asked anew.</summary>
    [Fact]
    public void A_changed_guard_ends_the_action()
    {
        var guard = new Guard(_ran, "guard");
        // The action lies two composites below the guard, so the abort has to reach through nested
        // ones.
        var tree = new Sequence(
            TaskAbortType.Self, guard, new Selector(TaskAbortType.None, new Sequence(TaskAbortType.None, Leaf("work:rrrrrr"))));

        Assert.Equal("guard work|guard work", Run(tree, 2, out var controller));
        guard.Answer = false;
        // The first "guard" is the check while the action runs, the second is the tree starting
        // over and failing there. In the next tick nothing is running, so the guard is asked once.
        Assert.Equal("guard guard|guard", Run(controller, 2));
        guard.Answer = true;
        Assert.Equal("guard work|guard work", Run(controller, 2));
    }

    [Fact]
    public void One_change_counts_in_a_tick()
    {
        Guard[] guards = [new(_ran, "first"), new(_ran, "second")];
        var tree = new Sequence(TaskAbortType.Self, guards[0], guards[1], Leaf("work:rrrrrr"));
        // This tick only gets both guards passed and the action running; its result is not needed.
        Run(tree, 1, out var controller);

        guards[0].Answer = false;
        guards[1].Answer = false;

        // The change of the first guard already restarts the tree, so the second is never asked,
        // though it turned as well.
        Assert.Equal("first first|first", Run(controller, 2));
    }

    /// <summary>A branch that was passed over comes first again as soon as its condition holds; one change a tick.</summary>
    [Fact]
    public void An_earlier_branch_takes_over()
    {
        var urgent = new Guard(_ran, "urgent") { Answer = false };
        var tree = new Selector(
            TaskAbortType.None,
            new Sequence(TaskAbortType.LowerPriority, urgent, Leaf("act:rrrr")),
            Leaf("rest:rrrrrr"));

        Assert.Equal("urgent rest|urgent rest", Run(tree, 2, out var controller));
        urgent.Answer = true;
        // The check notices the change, the branch then asks its condition again as its first
        // task, and act runs in place of rest.
        Assert.Equal("urgent urgent act", Run(controller, 1));
    }

    private Task[] Create(string tasks) => [.. tasks.Split(' ').Select(Leaf)];

    private Task Leaf(string script) => new Scripted(_ran, script);

    private string Run(Task tree, int ticks) => Run(tree, ticks, out _);

    /// <summary>
    /// The blackboard needs a character, so one is placed in a battle whose own ticks never run;
    /// the test drives the controller directly. The behavior is enabled once, before the first
    /// update.
    /// </summary>
    private string Run(Task tree, int ticks, out BehaviorController controller)
    {
        var field = new Battlefield();
        controller = new BehaviorController(tree, new Blackboard(field.Place(TeamType.Team1, 0)));
        controller.EnableBehavior();
        return Run(controller, ticks);
    }

    private string Run(BehaviorController controller, int ticks)
    {
        var said = new List<string>();
        for (var tick = 0; tick < ticks; tick++)
        {
            _ran.Clear();
            controller.OnUpdate(Context.UPDATE_INTERVAL);
            said.Add(string.Join(' ', _ran));
        }
        return string.Join('|', said);
    }

    /// <summary>
    /// The script position outlives restarts and aborts and wraps at the end: the fourth run of
    /// "rrs" gives r again.
    /// </summary>
    private sealed class Scripted(List<string> ran, string script) : Shared.BehaviorTree.Action
    {
        private readonly string _results = script.Split(':')[1];
        private int _runs;

        public override TaskStatus OnUpdate(float dt)
        {
            ran.Add(script.Split(':')[0]);
            return _results[_runs++ % _results.Length] switch
            {
                's' => TaskStatus.Success,
                'f' => TaskStatus.Failure,
                _ => TaskStatus.Running,
            };
        }
    }

    /// <summary>
    /// Records each question, so repeated checks within one tick become visible.
    /// </summary>
    private sealed class Guard(List<string> ran, string name) : Conditional
    {
        public bool Answer { get; set; } = true;

        protected override bool Check()
        {
            ran.Add(name);
            return Answer;
        }
    }
}
