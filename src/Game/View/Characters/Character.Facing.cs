using System.Numerics;

namespace Orv;

/// <summary>Where the character looks.</summary>
public sealed partial class Character
{
    /// <summary>Cosine of 5 degrees: who walks straighter up or down the screen than this keeps facing as before.</summary>
    private const float StraightUp = 0.9961947f;

    /// <summary>Units to the side that turn a fighter towards an opponent.</summary>
    private const float LeastSide = 0.5f;

    /// <summary>Seconds for which it wants to look the other way before it turns.</summary>
    private const float TurnTime = 0.1f;

    private float _turning;

    /// <summary>Unit vector of the last movement or look.</summary>
    public Vector3 LastDirection { get; private set; } = -Vector3.UnitX;

    /// <summary>The last direction that led more across the screen than up or down; formations turn with it.</summary>
    public Vector3 FormationDirection { get; private set; } = -Vector3.UnitX;

    public bool FaceDirectionIsRight { get; private set; }

    /// <summary>Looks towards a point; one nearer than a unit turns nobody.</summary>
    public void SetLastDirection(Vector3 point)
    {
        var way = point - Position;
        if (way.LengthSquared() < 1f) return;
        LastDirection = Vector3.Normalize(way);
        SetFormationDirection();
    }

    public void SetFormationDirection()
    {
        if (MathF.Abs(LastDirection.X) - MathF.Abs(LastDirection.Z) > 0.0001f) FormationDirection = LastDirection;
    }

    public void SetFaceDirection(bool right, bool forced)
    {
        if (FaceDirectionIsRight == right && !forced) return;
        FaceDirectionIsRight = right;
        if (Skeleton?.Player is { } player) player.FacesRight = right;
    }

    /// <summary>Faces where it looks.</summary>
    public void SetFaceDirection()
    {
        if (FindSide() is { } right) SetFaceDirection(right, forced: false);
    }

    /// <summary>Whether it looks to the right. Those who stand idle with their idle leader face the same way as the leader.</summary>
    private bool? FindSide()
    {
        if (FollowTarget is { } leader && IsStandingIdle(leader) && IsStandingIdle(this)) return leader.FaceDirectionIsRight;
        if (IsBattleTargetAlive && HasNavMeshReached())
        {
            // In a crowd both are seen a little beside their true places, perhaps even the other way round.
            var side = BattleTarget!.Position.X + BattleTarget.Shift.X - Position.X - Shift.X;
            return MathF.Abs(side) > LeastSide ? side > 0f : null;
        }
        return MathF.Abs(LastDirection.Z) < StraightUp ? LastDirection.X > 0f : null;
    }

    private static bool IsStandingIdle(Character character) => !character.IsBattleTargetAlive && character.IsAnimationActionRunning(CharacterActionType.Idle);

    private void UpdateDirection(bool reached)
    {
        if (!reached && _navMeshAgent is { } agent && agent.Velocity != Vector3.Zero)
        {
            LastDirection = Vector3.Normalize(agent.Velocity);
            SetFormationDirection();
        }
        // Plans may change twice within a moment.
        _turning = FindSide() == !FaceDirectionIsRight ? _turning + Clock.Delta : 0f;
        if (_turning >= TurnTime) SetFaceDirection(!FaceDirectionIsRight, forced: false);
    }
}
