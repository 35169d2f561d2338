namespace Shared.Command;

/// <summary>
/// One change of a battle, with the tick at which it was issued. Whatever was decided by chance stands in its
/// fields, so a log of commands gives the same battle again.
/// </summary>
public interface ICommand : IRecord
{
    long Tick { get; set; }

    /// <summary>The name of the class, which identifies it in a log.</summary>
    string CommandName { get; }

    /// <summary>Applies the command to its battle. Its own fields stay as they are.</summary>
    void Execute();
}

public interface IHasContext
{
    /// <summary>The battle; set right before each execution and never written.</summary>
    Context? Context { get; set; }
}

/// <summary>What all commands share: the tick comes first in every log.</summary>
public abstract partial class BattleCommand : ICommand, IHasContext
{
    private Context? _context;

    public long Tick { get; set; }

    public string CommandName => GetType().Name;

    Context? IHasContext.Context
    {
        get => _context;
        set => _context = value;
    }

    /// <summary>Taken from a pool and to be given back after its execution.</summary>
    internal bool IsPooled { get; set; }

    protected Context Context =>
        _context ?? throw new InvalidOperationException("A command runs inside a battle.");

    public abstract void Execute();

    /// <summary>Empties the collections, for the next reading or use.</summary>
    protected internal virtual void ClearLists() { }

    partial void OnLoading() => ClearLists();
}

/// <summary>A command about one combatant.</summary>
public abstract partial class CharacterCommand : BattleCommand
{
    public long Serial { get; set; }

    protected Actor.Character? Character => Context.GetCharacter(Serial);
}
