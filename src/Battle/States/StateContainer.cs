using Shared.Actor;
using Shared.Extensions;

namespace Shared.States;

/// <summary>
/// The states of one combatant. Kinds are updated in the order in which each was first attached, the states of a
/// kind in list order; ended states leave only at the end of the tick, so a walk stays valid whatever happens in it.
/// </summary>
internal sealed class StateContainer(Character owner)
{
    private static readonly IComparer<State> ByGroupAndOrder = Comparer<State>.Create(CompareGroupAndOrder);

    private readonly Dictionary<eDefineStateType, List<State>> _byKind = [];
    private readonly List<List<State>> _kindOrder = [];
    private readonly Dictionary<long, State> _bySerial = [];
    private readonly Dictionary<(eDefineStateType Type, long ID), int> _immunities = [];

    public void Attach(State state)
    {
        if (!state.IsRunning)
        {
            owner.Context.ObjectFactory.Release(state);
            return;
        }
        var (kind, id) = (state.StateType, state.TID);
        if (_immunities.Count > 0 && (_immunities.ContainsKey((kind, 0)) || _immunities.ContainsKey((kind, id))))
        {
            owner.OnDamage?.Invoke(owner, HitType.Immune, 0);
            owner.Context.ObjectFactory.Release(state);
            return;
        }
        Add(FindAll(kind), state);
        _bySerial[state.Serial] = state;
        state.Start();
        if (Character.IsAnimationState(state) && id != owner.Context.Constants.StiffStateID) owner.DetachStiff();
        owner.OnStateAttached?.Invoke((kind, id));
    }

    public void Detach(long serial)
    {
        if (_bySerial.TryGetValue(serial, out var state)) state.Release();
    }

    public void Detach(eDefineStateType kind, long id)
    {
        foreach (var state in FindAll(kind))
        {
            if (state.TID == id)
            {
                state.Release();
                return;
            }
        }
    }

    public void Detach(eDefineStateType kind)
    {
        var states = FindAll(kind);
        for (var index = 0; index < states.Count; index++) states[index].Release();
    }

    public State? Find(long serial) =>
        _bySerial.TryGetValue(serial, out var state) && state.IsRunning ? state : null;

    public State? FindFirst(eDefineStateType kind)
    {
        foreach (var state in FindAll(kind))
        {
            if (state.IsRunning) return state;
        }
        return null;
    }

    public List<State> FindAll(eDefineStateType kind)
    {
        if (!_byKind.TryGetValue(kind, out var states))
        {
            states = [];
            _byKind.Add(kind, states);
        }
        return states;
    }

    public void ChangeImmunity(eDefineStateType kind, long id, int change)
    {
        var count = _immunities.GetValueOrDefault((kind, id)) + change;
        if (count > 0) _immunities[(kind, id)] = count;
        else _immunities.Remove((kind, id));
    }

    /// <summary>Updates the running states. Those attached meanwhile to a kind already reached wait for the next tick.</summary>
    public void Update(float dt)
    {
        var kindCount = _kindOrder.Count;
        for (var kind = 0; kind < Math.Min(kindCount, _kindOrder.Count); kind++)
        {
            var states = _kindOrder[kind];
            var stateCount = states.Count;
            long? activeGroup = null;
            for (var index = 0; index < Math.Min(stateCount, states.Count); index++)
            {
                var state = states[index];
                if (!state.IsRunning) continue;
                if (state is IHasOrder ordered)
                {
                    if (ordered.Group < 0 || ordered.Group != activeGroup)
                    {
                        ordered.Activate();
                        activeGroup = ordered.Group;
                    }
                    else
                    {
                        ordered.Deactivate();
                    }
                }
                state.Update(dt);
            }
        }
    }

    /// <summary>Lets the running states change the stats that were just built anew.</summary>
    public void OnStatsBuilt()
    {
        foreach (var states in _kindOrder)
        {
            foreach (var state in states)
            {
                if (state.IsRunning) state.OnStatsBuilt();
            }
        }
    }

    /// <summary>Hands the ended states back.</summary>
    public void Sweep()
    {
        for (var kind = 0; kind < _kindOrder.Count; kind++)
        {
            var states = _kindOrder[kind];
            for (var index = states.Count - 1; index >= 0; index--)
            {
                var state = states[index];
                if (state.IsRunning) continue;
                var detached = (state.StateType, state.TID);
                states.RemoveAt(index);
                _bySerial.Remove(state.Serial);
                owner.Context.ObjectFactory.Release(state);
                owner.OnStateDetached?.Invoke(detached);
                index = Math.Min(index, states.Count);
            }
        }
    }

    /// <summary>Ends and hands back every state, and forgets the order of the kinds and the immunities.</summary>
    public void Clear()
    {
        foreach (var states in _kindOrder)
        {
            foreach (var state in states)
            {
                state.Release();
                owner.Context.ObjectFactory.Release(state);
            }
            states.Clear();
        }
        _kindOrder.Clear();
        _bySerial.Clear();
        _immunities.Clear();
    }

    private void Add(List<State> states, State state)
    {
        if (!_kindOrder.Contains(states)) _kindOrder.Add(states);
        if (state is IHasOrder ordered) AddOrdered(states, state, ordered);
        else states.Add(state);
    }

    /// <summary>Keeps the list sorted and decides at once whether the newcomer acts. Among equals it stands last at
    /// the end of the list, else where the bisection meets one: that decides which of them acts.</summary>
    private static void AddOrdered(List<State> states, State state, IHasOrder ordered)
    {
        var isLast = states.Count == 0 || CompareGroupAndOrder(states[^1], state) <= 0;
        var place = isLast ? states.Count : states.Bisect(state, ByGroupAndOrder);
        states.Insert(place, state);
        if (ordered.Group < 0) return;
        for (var index = place - 1; index >= 0 && ((IHasOrder)states[index]).Group == ordered.Group; index--)
        {
            if (states[index].IsRunning)
            {
                ordered.Deactivate();
                return;
            }
        }
    }

    private static int CompareGroupAndOrder(State left, State right)
    {
        var (first, second) = ((IHasOrder)left, (IHasOrder)right);
        var byGroup = first.Group.CompareTo(second.Group);
        return byGroup != 0 ? byGroup : first.Order.CompareTo(second.Order);
    }
}
