namespace Shared.BehaviorTree;

/// <summary>Changes the result of its child, or how often it runs.</summary>
public abstract class Decorator(Task task) : TaskParent(task)
{
    private TaskStatus _status;

    public override TaskStatus Status
    {
        get => Decorate(_status);
        protected internal set => _status = value;
    }

    public override bool CanRun => _status is TaskStatus.Inactive or TaskStatus.Running;

    /// <summary>What the child itself said.</summary>
    protected TaskStatus TaskStatus => _status;

    protected virtual TaskStatus Decorate(TaskStatus status) => status;
}

/// <summary>Turns success into failure and the other way round.</summary>
public sealed class Inverter(Task task) : Decorator(task)
{
    protected override TaskStatus Decorate(TaskStatus status) => status switch
    {
        TaskStatus.Failure => TaskStatus.Success,
        TaskStatus.Success => TaskStatus.Failure,
        _ => status,
    };
}

public sealed class ReturnFailure(Task task) : Decorator(task)
{
    protected override TaskStatus Decorate(TaskStatus status) =>
        status == TaskStatus.Success ? TaskStatus.Failure : status;
}

public sealed class ReturnSuccess(Task task) : Decorator(task)
{
    protected override TaskStatus Decorate(TaskStatus status) =>
        status == TaskStatus.Failure ? TaskStatus.Success : status;
}

/// <summary>Runs its child, once a tick, until it fails.</summary>
public sealed class UntilFailure(Task task) : Decorator(task)
{
    public override bool CanRun => TaskStatus is TaskStatus.Inactive or TaskStatus.Success;
}

/// <summary>Runs its child, once a tick, until it succeeds.</summary>
public sealed class UntilSuccess(Task task) : Decorator(task)
{
    public override bool CanRun => TaskStatus is TaskStatus.Inactive or TaskStatus.Failure;
}

/// <summary>Runs its child, once a tick, a number of times or forever.</summary>
public sealed class Repeater(long repeatCount, bool forever, bool endOnFailure, Task task) : Decorator(task)
{
    private long _repeatNum;

    public override bool CanRun =>
        (forever || _repeatNum < repeatCount) && !(endOnFailure && TaskStatus == TaskStatus.Failure);

    public override void OnStart()
    {
        base.OnStart();
        _repeatNum = 0;
    }

    public override void OnTaskCompleted(TaskStatus status)
    {
        base.OnTaskCompleted(status);
        _repeatNum++;
    }
}
