namespace Shared.BehaviorTree;

/// <summary>Runs its children in order.</summary>
public abstract class Composite(TaskAbortType abortType, params ReadOnlySpan<Task> tasks) : TaskParent(tasks)
{
    /// <summary>The conditions whose change concerns this composite, each with the composite on the way down to it.</summary>
    private readonly List<(Conditional Conditional, Composite Via)> _conditionals = [];

    private int _current;

    public TaskAbortType AbortType => abortType;

    /// <summary>A composite below watches its conditions on behalf of this one.</summary>
    public bool IsSelfAbort { get; private set; }

    public bool WatchesConditions => AbortType != TaskAbortType.None || IsSelfAbort;

    public override Task? CurrentTask => _current < TaskCount ? Tasks[_current] : null;

    private bool WatchesForParent => (AbortType & TaskAbortType.LowerPriority) != 0;

    public override void OnAwake(Blackboard blackboard)
    {
        IsSelfAbort = false;
        _conditionals.Clear();
        base.OnAwake(blackboard);
    }

    public override void OnStart()
    {
        base.OnStart();
        _current = 0;
    }

    public override void OnTaskCompleted(TaskStatus status)
    {
        base.OnTaskCompleted(status);
        _current++;
    }

    /// <summary>The composite that leads to the condition, this one for an own child; none for an unknown condition.</summary>
    public Composite? FindConditional(Conditional conditional)
    {
        foreach (var known in _conditionals)
        {
            if (known.Conditional == conditional) return known.Via;
        }
        return null;
    }

    /// <summary>The place in the list of re-evaluated conditions from which on they belong to this composite, or -1.</summary>
    internal int FindFirstWatched(List<Conditional> watched)
    {
        foreach (var known in _conditionals)
        {
            if (watched.IndexOf(known.Conditional) is var index and >= 0) return index;
        }
        return -1;
    }

    /// <summary>Goes on with the child that holds a changed condition.</summary>
    internal void ResumeAt(Task child)
    {
        _current = 0;
        while (Tasks[_current] != child) _current++;
        Status = TaskStatus.Inactive;
    }

    /// <summary>Registers a condition here and with every composite above that is to hear of its changes.</summary>
    internal void AddConditional(Conditional conditional)
    {
        var via = this;
        for (var composite = this; composite is not null; composite = composite.ParentComposite)
        {
            var isOwn = composite.AbortType == TaskAbortType.Self && via == composite;
            if (isOwn || composite.WatchesForParent || composite.IsSelfAbort) composite._conditionals.Add((conditional, via));
            if (!composite.WatchesForParent) return;
            via = composite;
        }
    }

    protected override void FindParentComposite()
    {
        base.FindParentComposite();
        if (WatchesForParent && ParentComposite is { } parent) parent.IsSelfAbort = true;
    }
}

/// <summary>Runs its children until one succeeds.</summary>
public sealed class Selector(TaskAbortType abortType, params ReadOnlySpan<Task> tasks) : Composite(abortType, tasks)
{
    public override bool CanRun => CurrentTask is not null && Status != TaskStatus.Success;
}

/// <summary>Runs its children until one fails.</summary>
public sealed class Sequence(TaskAbortType abortType, params ReadOnlySpan<Task> tasks) : Composite(abortType, tasks)
{
    public override bool CanRun => CurrentTask is not null && Status != TaskStatus.Failure;
}
