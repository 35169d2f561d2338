using System.Numerics;

namespace Honeymoor.Engine;

/// <summary>Walks its object over a <see cref="WalkGround"/>, straight towards a destination and without minding others.</summary>
public sealed class WalkAgent : Component
{
    private Vector3 _destination;

    public WalkGround? Ground { get; set; }

    /// <summary>Units per second.</summary>
    public float Speed { get; set; } = 1f;

    /// <summary>An agent this near to its destination has arrived.</summary>
    public float StoppingDistance { get; set; }

    public bool HasPath { get; private set; }

    public Vector3 Velocity { get; private set; }

    public float RemainingDistance => HasPath ? Vector3.Distance(Object.Position, _destination) : 0f;

    public bool IsOnGround => IsActiveAndEnabled && Ground?.Contains(Object.Position) == true;

    /// <summary>Walks to the nearest point that the ground offers on the straight way there; false off the ground.</summary>
    public bool SetDestination(Vector3 point)
    {
        if (!IsOnGround) return false;
        Ground!.Raycast(Object.Position, point, out _destination);
        HasPath = true;
        return true;
    }

    public void ResetPath()
    {
        HasPath = false;
        Velocity = Vector3.Zero;
    }

    /// <summary>Stands at the nearest point of the ground at once; false when there is no ground.</summary>
    public bool Warp(Vector3 point)
    {
        ResetPath();
        if (Ground is null || !Ground.TrySample(point, float.MaxValue, out var found)) return false;
        Object.Position = found;
        return true;
    }

    protected internal override void OnDisabled() => ResetPath();

    protected internal override void OnFrame()
    {
        if (!HasPath)
        {
            Velocity = Vector3.Zero;
            return;
        }
        var position = Object.Position;
        var way = _destination - position;
        var distance = way.Length();
        var step = Speed * Clock.Delta;
        if (distance <= MathF.Max(StoppingDistance, 1e-4f))
        {
            ResetPath();
            return;
        }
        Velocity = way / distance * Speed;
        Object.Position = step >= distance ? _destination : position + way * (step / distance);
    }
}
