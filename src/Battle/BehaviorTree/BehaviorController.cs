namespace Shared.BehaviorTree;

/// <summary>
/// Runs a tree on a stack that holds the way from the root to the current task. A tick goes on from there until an
/// action needs more time or the tree has ended. While an action runs, the conditions before it are asked again.
/// </summary>
public sealed class BehaviorController(Task task, Blackboard blackboard)
{
    private readonly TaskRoot _rootTask = new(task);
    private readonly Stack<Task> _taskStack = [];

    /// <summary>The conditions to ask again, in the order in which they were reached.</summary>
    private readonly List<Conditional> _abortTaskList = [];

    /// <summary>Starts the tree from its root.</summary>
    public void EnableBehavior()
    {
        blackboard.Reset();
        _rootTask.OnAwake(blackboard);
        DisableBehavior();
        PushTask(_rootTask);
    }

    public void DisableBehavior()
    {
        _taskStack.Clear();
        _abortTaskList.Clear();
    }

    /// <summary>One tick.</summary>
    public TaskStatus OnUpdate(float dt)
    {
        ReevaluateConditionalTasks(dt);
        return RunTask(dt, false);
    }

    private void PushTask(Task task)
    {
        _taskStack.Push(task);
        task.OnStart();
        if (task is Conditional { ParentComposite.WatchesConditions: true } conditional) _abortTaskList.Add(conditional);
    }

    private void PopTask()
    {
        var task = _taskStack.Pop();
        task.OnEnd();
        if (task is Composite composite) RemoveAbortTask(composite);
    }

    /// <summary>Stops watching the conditions of a composite that is left, unless they may still end what follows it.</summary>
    private void RemoveAbortTask(Composite composite)
    {
        if (composite is { AbortType: TaskAbortType.LowerPriority, ParentComposite: not null }) return;
        var first = composite.FindFirstWatched(_abortTaskList);
        if (first >= 0) _abortTaskList.RemoveRange(first, _abortTaskList.Count - first);
    }

    /// <param name="recursive">A parent is running the task and goes on itself when it is done.</param>
    private TaskStatus RunTask(float dt, bool recursive)
    {
        switch (_taskStack.Peek())
        {
            case Action action:
                return RunParentTask(dt, action.OnUpdate(dt), recursive);
            case Conditional conditional:
                conditional.Status = conditional.OnUpdate(dt);
                return RunParentTask(dt, conditional.Status, recursive);
            case TaskParent parent:
                return RunChildren(parent, dt, recursive);
            default:
                throw new InvalidOperationException("The tree holds a task that can't run.");
        }
    }

    private TaskStatus RunChildren(TaskParent parent, float dt, bool recursive)
    {
        for (var pass = 0; pass < parent.TaskCount && parent.CanRun; pass++)
        {
            PushTask(parent.CurrentTask!);
            var status = RunTask(dt, true);
            if (status == TaskStatus.Running) return status;
            parent.OnTaskCompleted(status);
        }
        return parent == _rootTask ? parent.Status : RunParentTask(dt, parent.Status, recursive);
    }

    /// <summary>Leaves a finished task and goes on with what its parent has next.</summary>
    private TaskStatus RunParentTask(float dt, TaskStatus status, bool recursive)
    {
        while (status is TaskStatus.Failure or TaskStatus.Success)
        {
            PopTask();
            if (recursive) return status;
            var parent = (TaskParent)_taskStack.Peek();
            parent.OnTaskCompleted(status);
            if (parent == _rootTask) return status;
            if (parent.CanRun) return parent is Composite ? RunTask(dt, false) : TaskStatus.Running;
            status = parent.Status;
        }
        return status;
    }

    /// <summary>Ends the running action when a condition before it has changed; at most one change counts per tick.</summary>
    private void ReevaluateConditionalTasks(float dt)
    {
        if (_taskStack.Peek() is not Action action) return;
        for (var index = 0; index < _abortTaskList.Count; index++)
        {
            var conditional = _abortTaskList[index];
            var status = conditional.OnUpdate(dt);
            if (status == conditional.Status) continue;
            conditional.Status = status;
            Abort(action, conditional);
            return;
        }
    }

    /// <summary>Goes back to the composite that knows the condition and aims it, and those below, at the condition.</summary>
    private void Abort(Action action, Conditional conditional)
    {
        PopTask();
        var composite = action.ParentComposite;
        while (composite is not null)
        {
            composite.OnTaskCompleted(TaskStatus.Failure);
            if (composite.FindConditional(conditional) is not null) break;
            PopTask();
            composite = composite.ParentComposite;
        }
        while (composite?.FindConditional(conditional) is { } via)
        {
            composite.ResumeAt(via == composite ? conditional : via);
            composite = via == composite ? null : via;
        }
    }
}
