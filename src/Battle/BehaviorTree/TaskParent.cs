namespace Shared.BehaviorTree;

/// <summary>A task that runs others.</summary>
public abstract class TaskParent : Task
{
    private readonly List<Task> _tasks = [];

    protected TaskParent(params ReadOnlySpan<Task> tasks)
    {
        foreach (var task in tasks)
        {
            task.ParentTask = this;
            _tasks.Add(task);
        }
    }

    /// <summary>The result of the children so far.</summary>
    public virtual TaskStatus Status { get; protected internal set; }

    public int TaskCount => _tasks.Count;

    /// <summary>The child whose turn it is; none after the last.</summary>
    public virtual Task? CurrentTask => _tasks.Count > 0 ? _tasks[0] : null;

    /// <summary>Whether another child may run.</summary>
    public abstract bool CanRun { get; }

    protected IReadOnlyList<Task> Tasks => _tasks;

    public override void OnAwake(Blackboard blackboard)
    {
        base.OnAwake(blackboard);
        foreach (var task in _tasks) task.OnAwake(blackboard);
    }

    public override void OnStart() => Status = TaskStatus.Inactive;

    public override void OnEnd() => Status = TaskStatus.Inactive;

    public virtual void OnTaskCompleted(TaskStatus status) => Status = status;
}

/// <summary>The top of a tree. It stays on the stack and starts the tree anew after each end.</summary>
public sealed class TaskRoot(Task task) : TaskParent(task)
{
    public override bool CanRun => true;
}
