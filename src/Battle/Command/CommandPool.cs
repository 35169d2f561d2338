namespace Shared.Command;

/// <summary>Recycles the commands that no log keeps. Its users set every field but the collections, which are empty.</summary>
internal sealed class CommandPool
{
    private readonly Dictionary<Type, Stack<BattleCommand>> _commands = [];

    public T Pop<T>() where T : BattleCommand, new()
    {
        if (!_commands.TryGetValue(typeof(T), out var pool) || !pool.TryPop(out var command)) return new T { IsPooled = true };
        return (T)command;
    }

    /// <summary>Takes a command back, unless somebody else owns it.</summary>
    public void Push(ICommand command)
    {
        if (command is not BattleCommand { IsPooled: true } pooled) return;
        pooled.ClearLists();
        if (!_commands.TryGetValue(pooled.GetType(), out var pool))
        {
            pool = [];
            _commands.Add(pooled.GetType(), pool);
        }
        pool.Push(pooled);
    }

    /// <summary>Leaves the command to a log for good.</summary>
    public static void Keep(ICommand command)
    {
        if (command is BattleCommand pooled) pooled.IsPooled = false;
    }
}
