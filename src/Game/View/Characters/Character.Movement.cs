using System.Numerics;
using Shared;

namespace Orv;

/// <summary>Where the character is. On the field it walks by itself; where the battle places it, it glides from tick to tick.</summary>
public sealed partial class Character
{
    private WalkAgent? _navMeshAgent;
    private bool _simulationMoved;

    /// <summary>How much of the way to the last place of the battle is done, from 0 to 1.</summary>
    private float _simulationMovedDeltaTime;

    private Vector3 _arenaSrcPosition, _arenaDstPosition;

    /// <summary>
    /// The battle itself places the combatant. What is seen glides after its place and looks where it likes, so the battle is
    /// told its own numbers: it runs the same whether somebody watches or not.
    /// </summary>
    private bool _isPlacedByBattle;
    private Vector3 _battleDirection;

    /// <summary>Units per second at which it walks when nothing holds it.</summary>
    public float NavMeshSpeed { get; private set; } = 1f;

    public Vector3 Position => Object.Position;

    Vector3 Shared.Actor.ITransform.Position => _isPlacedByBattle ? _arenaDstPosition : Object.Position;

    Vector3 Shared.Actor.ITransform.Direction
    {
        get => _isPlacedByBattle ? _battleDirection : LastDirection;
        set => LastDirection = _battleDirection = value;
    }

    /// <summary>The battle places its combatant: at once, or on maps of the simulation by a glide as long as one tick.</summary>
    public void SetPosition(Vector3 position, Context? context)
    {
        _isPlacedByBattle = context is not null && World.IsSimulationMap;
        if (context is null || !_isPlacedByBattle)
        {
            Object.Position = position;
            return;
        }
        _simulationMoved = true;
        _simulationMovedDeltaTime = 0f;
        _arenaSrcPosition = Object.Position;
        _arenaDstPosition = context.MapRect.GetInsidePoint(position, 0f);
    }

    /// <summary>Ends the glide where it leads.</summary>
    public void SetSimulationPosition()
    {
        if (!_simulationMoved) return;
        _simulationMoved = false;
        _simulationMovedDeltaTime = 1f;
        Object.Position = _arenaDstPosition;
    }

    /// <param name="dt">In ticks of the battle.</param>
    public void UpdateSimulationPosition(float dt)
    {
        if (!_simulationMoved) return;
        _simulationMovedDeltaTime = MathF.Min(_simulationMovedDeltaTime + dt, 1f);
        _simulationMoved = _simulationMovedDeltaTime != 1f;
        Object.Position = Vector3.Lerp(_arenaSrcPosition, _arenaDstPosition, Math.Max(0f, _simulationMovedDeltaTime));
    }

    public void SetNavMeshAgentEnabled(bool enabled)
    {
        if (_navMeshAgent is { } agent) agent.Enabled = enabled;
    }

    /// <summary>It has come as near to its destination as it wants to. Who can't walk has always arrived.</summary>
    public bool HasNavMeshReached() =>
        _navMeshAgent is not { IsOnGround: true } agent
        || (agent.RemainingDistance <= agent.StoppingDistance && (!agent.HasPath || agent.Velocity == Vector3.Zero));

    public bool IsNavMeshActionRunning(CharacterActionType type) => ActionType == type && !HasNavMeshReached();

    /// <summary>Walks there at its own speed.</summary>
    public bool SetNavMeshDestination(Vector3 position) => SetNavMeshDestination(position, GetStat(eDefineStatType.MoveSpeed));

    /// <summary>False for those who can't walk.</summary>
    public bool SetNavMeshDestination(Vector3 position, float speed)
    {
        NavMeshSpeed = speed;
        SetLastDirection(position);
        if (_navMeshAgent is not { IsOnGround: true } agent) return false;
        agent.Speed = speed;
        return agent.SetDestination(position);
    }

    /// <summary>Goes one step of a walk that is steered by hand.</summary>
    public void SetNavMeshStep(Vector3 direction)
    {
        var speed = GetStat(eDefineStatType.MoveSpeed);
        var length = direction.Length();
        var target = Position + (length < 1e-5f ? Vector3.Zero : direction / length * speed);
        if (!SetNavMeshDestination(target, speed) && GetNavMeshSamplePosition(target, speed, out var nearest)) _navMeshAgent?.SetDestination(nearest);
    }

    public void StopNavMeshPath()
    {
        if (_navMeshAgent is { IsOnGround: true } agent) agent.ResetPath();
    }

    /// <summary>Stands there at once.</summary>
    public void WarpNavMesh(Vector3 position)
    {
        if (_navMeshAgent is { IsOnGround: true } agent) agent.Warp(position);
        else Object.Position = position;
    }

    /// <summary>The nearest point where one can stand.</summary>
    public static bool GetNavMeshSamplePosition(Vector3 position, float maxDistance, out Vector3 found) =>
        World.Floor.TrySample(position, maxDistance, out found);

    /// <summary>Whether the straight way is blocked, and the last free point of it.</summary>
    public static bool GetNavMeshRayCastPosition(Vector3 source, Vector3 destination, out Vector3 end) => World.Floor.Raycast(source, destination, out end);

    /// <summary>Back to its own speed, from the next frame on.</summary>
    public void SetSpeed() => NavMeshSpeed = GetStat(eDefineStatType.MoveSpeed);

    public void SetSpeed(float speed)
    {
        NavMeshSpeed = speed;
        if (_navMeshAgent is { } agent) agent.Speed = speed;
    }

    private void AwakeNavMesh()
    {
        _navMeshAgent = GetComponent<WalkAgent>() ?? Object.AddComponent<WalkAgent>();
        _navMeshAgent.Ground = World.Floor;
        _navMeshAgent.StoppingDistance = Constants.StoppingDistance;
    }

    /// <summary>The agent sleeps until the character has appeared.</summary>
    private void ResetNavMesh()
    {
        if (_navMeshAgent is null) AwakeNavMesh();
        _navMeshAgent!.Enabled = false;
    }

    private void UpdateNavMesh(bool reached)
    {
        if (_navMeshAgent is { } agent) agent.Speed = NavMeshSpeed;
        if (reached && ActionType is CharacterActionType.Return or CharacterActionType.Patrol) ActionType = CharacterActionType.None;
    }
}
