namespace Honeymoor.Engine;

/// <summary>What a task has brought, for code that doesn't await: routines wait for it with <see cref="Wait.For(Task)"/> first.</summary>
public static class TaskResults
{
    /// <summary>The result of a task that is done; its failure is the caller's.</summary>
    public static T Outcome<T>(this Task<T> task)
    {
        if (!task.IsCompleted) throw new InvalidOperationException("The task is still at work.");
#pragma warning disable RS0030 // It is done, so nobody waits.
        return task.GetAwaiter().GetResult();
#pragma warning restore RS0030
    }
}
