using Shared.Pool;
using Shared.States;

namespace Shared.Actor;

/// <summary>A timed bundle of states on one combatant. It keeps only the serials of what it attached.</summary>
public sealed class Buff : IObject
{
    private readonly List<long> _stateSerials = [];
    private CharacterHandle _source;
    private Character? _target;
    private TableBuff? _table;
    private float _duration;
    private bool _areStatesAttached;

    public long Serial { get; set; }

    public bool IsRunning { get; private set; }

    /// <summary>Seconds since it started.</summary>
    public float RunningTime { get; private set; }

    public long Group => GetTableData().GroupID;

    /// <summary>The lower one outranks the higher within a group.</summary>
    public long Order => GetTableData().OrderID;

    public void Init(TableBuff table, Character? source, Character target)
    {
        _table = table;
        _source = new CharacterHandle(source);
        _target = target;
        RunningTime = 0;
        _duration = table.DurationSec < 0 ? float.MaxValue : table.DurationSec;
        _areStatesAttached = false;
        _stateSerials.Clear();
        IsRunning = true;
    }

    /// <summary>Attaches the states on the first call, and ends when the duration is over.</summary>
    public void Update(float dt)
    {
        if (!_areStatesAttached)
        {
            _areStatesAttached = true;
            AttachStates();
        }
        RunningTime += dt;
        if (_duration <= RunningTime) Release();
    }

    /// <summary>Ends the buff and the states it attached.</summary>
    public void Release()
    {
        if (!IsRunning) return;
        IsRunning = false;
        foreach (var serial in _stateSerials) _target!.DetachState(serial);
    }

    /// <param name="seconds">The whole length, counted from the start.</param>
    public void SetDuration(float seconds) => _duration = seconds;

    public eDefineBuffCategory GetCategory() => (eDefineBuffCategory)GetTableData().Category;

    public TableBuff GetTableData() =>
        _table ?? throw new InvalidOperationException("A buff has a row from its set-up on.");

    /// <summary>The first state it attached that still runs.</summary>
    public State? GetState()
    {
        foreach (var serial in _stateSerials)
        {
            if (_target!.FindState(serial) is { } state) return state;
        }
        return null;
    }

    /// <summary>The first of one class.</summary>
    public T? GetState<T>() where T : State
    {
        foreach (var serial in _stateSerials)
        {
            if (_target!.FindState(serial) is T state) return state;
        }
        return null;
    }

    private void AttachStates()
    {
        foreach (var entry in GetTableData().States)
        {
            if (_target!.AttachState(entry.Type, entry.ID, _source.Character) is var serial and not 0) _stateSerials.Add(serial);
        }
    }
}
