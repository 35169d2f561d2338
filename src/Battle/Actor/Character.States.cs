using Shared.States;
using CrowdControl = Shared.States.CrowdControl;

namespace Shared.Actor;

public sealed partial class Character
{
    private long _stiffStateSerial;

    /// <summary>A state for this combatant, not attached yet: its parameters may still be set.</summary>
    /// <param name="generator">Who causes it.</param>
    /// <returns>None for an unknown kind.</returns>
    public State? CreateState(eDefineStateType stateType, long stateID, Character? generator)
    {
        var state = Context.InstantiateState(stateType);
        state?.Init(Context, generator, this, stateID);
        return state;
    }

    /// <summary>Attaches a state. One that isn't running or meets an immunity goes back at once.</summary>
    public void AttachState(State state) => _states.Attach(state);

    /// <summary>Creates and attaches a state.</summary>
    /// <returns>Its serial, also when it was refused: there is then nothing to detach. 0 for an unknown kind.</returns>
    public long AttachState(eDefineStateType stateType, long stateID, Character? generator)
    {
        if (CreateState(stateType, stateID, generator) is not { } state) return 0;
        var serial = state.Serial;
        AttachState(state);
        return serial;
    }

    /// <summary>As above, with the combatant itself as the cause.</summary>
    public long AttachState(eDefineStateType stateType, long stateID) => AttachState(stateType, stateID, this);

    public void DetachState(long serial) => _states.Detach(serial);

    /// <summary>Releases the first state of the kind that has the row id.</summary>
    public void DetachState(eDefineStateType stateType, long stateID) => _states.Detach(stateType, stateID);

    /// <summary>Releases every state of the kind.</summary>
    public void DetachState(eDefineStateType stateType) => _states.Detach(stateType);

    /// <summary>The running state of the serial.</summary>
    public State? FindState(long serial) => _states.Find(serial);

    /// <summary>Every attached state of the kind, ended ones included until the end of the tick. To be read only.</summary>
    public List<State> FindAllState(eDefineStateType stateType) => _states.FindAll(stateType);

    public State? FindFirstState(eDefineStateType stateType) => _states.FindFirst(stateType);

    public bool HasState(eDefineStateType stateType) => FindFirstState(stateType) is not null;

    /// <summary>Refuses states of the kind and id from now on; id 0 stands for every id.</summary>
    public void IncreaseImmuneState(eDefineStateType stateType, long stateID) =>
        _states.ChangeImmunity(stateType, stateID, 1);

    public void DecreaseImmuneState(eDefineStateType stateType, long stateID) =>
        _states.ChangeImmunity(stateType, stateID, -1);

    /// <summary>The short start after a hit. An animated crowd control is never interrupted by one.</summary>
    public void AttachStiff(Character? attacker)
    {
        DetachStiff();
        if (!CanAttachStiff()
            || CreateState(eDefineStateType.CrowdControl, Context.Constants.StiffStateID, attacker) is not CrowdControl stiff)
        {
            return;
        }
        _stiffStateSerial = stiff.Serial;
        stiff.SetDuration(Context.Constants.StiffDuration);
        AttachState(stiff);
        OnStiff?.Invoke();
    }

    public bool CanAttachStiff()
    {
        foreach (var state in FindAllState(eDefineStateType.CrowdControl))
        {
            if (state.IsRunning && IsAnimationState(state) && state.TID != Context.Constants.StiffStateID) return false;
        }
        return true;
    }

    public void DetachStiff()
    {
        if (_stiffStateSerial != 0)
        {
            DetachState(_stiffStateSerial);
            _stiffStateSerial = 0;
        }
    }

    public bool HasAnimationState()
    {
        foreach (var state in FindAllState(eDefineStateType.CrowdControl))
        {
            if (state.IsRunning && IsAnimationState(state)) return true;
        }
        return false;
    }

    public static bool IsAnimationState(State state) => state is CrowdControl { HasAnimation: true };

    /// <summary>Ends the crowd control that a damaging hit breaks.</summary>
    internal void ReleaseHitRemovedControls(float damage)
    {
        var controls = FindAllState(eDefineStateType.CrowdControl);
        for (var index = 0; index < controls.Count; index++) ((CrowdControl)controls[index]).UpdateHitRemove(damage);
    }
}
