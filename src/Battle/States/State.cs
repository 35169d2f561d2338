using Shared.Actor;
using Shared.Pool;

namespace Shared.States;

/// <summary>
/// One effect on one combatant. States are recycled: set-up sets everything that a use relies on. A kind with a row
/// runs only when the row exists; a state that isn't running when it is attached goes back at once.
/// </summary>
public abstract class State : IObject
{
    private CharacterHandle _generator;
    private Context? _context;
    private Character? _target;

    public long Serial { get; set; }

    public bool IsRunning { get; private set; }

    /// <summary>The id of the kind's row, or of the buff it adds.</summary>
    public long TID { get; private set; }

    public abstract eDefineStateType StateType { get; }

    protected Context Context => _context ?? throw NotSetUp();

    /// <summary>Who carries the state.</summary>
    protected Character Target => _target ?? throw NotSetUp();

    /// <summary>Who caused it; none without a cause or when that one has left the battle.</summary>
    protected Character? Generator => _generator.Character;

    public virtual void Init(Context context, Character? generator, Character target, long tID)
    {
        _context = context;
        _generator = new CharacterHandle(generator);
        _target = target;
        TID = tID;
        IsRunning = false;
    }

    /// <summary>Takes effect, once, when the state is attached.</summary>
    public virtual void Start() { }

    public virtual void Update(float dt) { }

    /// <summary>The carrier's stats were built anew, as after a new level, and lack what the state had changed.</summary>
    public virtual void OnStatsBuilt() { }

    /// <summary>Ends the state and takes its effect back.</summary>
    public void Release()
    {
        if (IsRunning)
        {
            IsRunning = false;
            OnReleased();
        }
    }

    protected void Run() => IsRunning = true;

    /// <summary>Ends the state without taking anything back.</summary>
    protected void Stop() => IsRunning = false;

    protected virtual void OnReleased() { }

    private static InvalidOperationException NotSetUp() => new("A state has a carrier from its set-up on.");
}

/// <summary>A kind whose parameters stand in a row.</summary>
public abstract class TableState<TRow> : State where TRow : StaticInfoBase
{
    public override void Init(Context context, Character? generator, Character target, long tID)
    {
        base.Init(context, generator, target, tID);
        if (context.StaticDataContext.Get<TRow>(tID) is { } row) SetTable(row);
    }

    /// <summary>Takes the parameters of a row and sets the state running.</summary>
    public abstract void SetTable(TRow row);
}

/// <summary>A state of which only the first in each group acts.</summary>
public interface IHasOrder
{
    /// <summary>Groups below 0 exclude nothing.</summary>
    long Group { get; }

    long Order { get; }

    void Activate();

    void Deactivate();
}
