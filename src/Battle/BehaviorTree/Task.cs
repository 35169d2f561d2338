namespace Shared.BehaviorTree;

public enum TaskStatus
{
    Inactive = 0,
    Failure = 1,
    Success = 2,
    Running = 3,
}

/// <summary>When a condition that changes while an action runs ends that action.</summary>
[Flags]
public enum TaskAbortType
{
    None = 0,

    /// <summary>An action of the same composite.</summary>
    Self = 1,

    /// <summary>An action of a later sibling of the composite.</summary>
    LowerPriority = 2,

    Both = Self | LowerPriority,
}

/// <summary>One node of a behaviour tree.</summary>
public abstract class Task
{
    private Blackboard? _blackboard;

    public TaskParent? ParentTask { get; internal set; }

    /// <summary>The nearest composite above; known once the tree is awake.</summary>
    public Composite? ParentComposite { get; private set; }

    protected Blackboard Blackboard =>
        _blackboard ?? throw new InvalidOperationException("A task needs the blackboard of its tree.");

    /// <summary>Prepares the task and those below it, before the tree runs for the first time.</summary>
    public virtual void OnAwake(Blackboard blackboard)
    {
        _blackboard = blackboard;
        FindParentComposite();
    }

    /// <summary>The task was reached and will run.</summary>
    public virtual void OnStart() { }

    /// <summary>The task is left.</summary>
    public virtual void OnEnd() { }

    protected virtual void FindParentComposite()
    {
        var parent = ParentTask;
        while (parent is not null and not Composite) parent = parent.ParentTask;
        ParentComposite = (Composite?)parent;
    }
}

/// <summary>A leaf that does something, possibly over several ticks.</summary>
public abstract class Action : Task
{
    public abstract TaskStatus OnUpdate(float dt);
}

/// <summary>A leaf that only answers a question.</summary>
public abstract class Conditional : Task
{
    /// <summary>The last answer: a change while an action runs may end that action.</summary>
    public TaskStatus Status { get; internal set; }

    public TaskStatus OnUpdate(float dt) => Check() ? TaskStatus.Success : TaskStatus.Failure;

    protected abstract bool Check();

    protected override void FindParentComposite()
    {
        base.FindParentComposite();
        ParentComposite?.AddConditional(this);
    }
}
