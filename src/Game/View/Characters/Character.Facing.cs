using System.Numerics;

namespace Orv;

/// <summary>Where the character looks.</summary>
public sealed partial class Character
{
    /// <summary>Cosine of 5 degrees: who walks straighter up or down the screen than this keeps facing as before.</summary>
    private const float StraightUp = 0.9961947f;

    /// <summary>Units to the side that turn a fighter towards an opponent.</summary>
    private const float LeastSide = 0.5f;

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

    /// <summary>Faces where it looks. Those who stand idle with their idle leader face the same way as the leader.</summary>
    public void SetFaceDirection()
    {
        if (FollowTarget is { } leader && IsStandingIdle(leader) && IsStandingIdle(this)) SetFaceDirection(leader.FaceDirectionIsRight, forced: false);
        else if (IsBattleTargetAlive && HasNavMeshReached()) FaceOpponent(BattleTarget!);
        else if (MathF.Abs(LastDirection.Z) < StraightUp) SetFaceDirection(LastDirection.X > 0f, forced: false);
    }

    /// <summary>In a crowd both are seen a little beside their true places, perhaps even the other way round.</summary>
    private void FaceOpponent(Character opponent)
    {
        var side = opponent.Position.X + opponent.Shift.X - Position.X - Shift.X;
        if (MathF.Abs(side) > LeastSide) SetFaceDirection(side > 0f, forced: false);
    }

    private static bool IsStandingIdle(Character character) => !character.IsBattleTargetAlive && character.IsAnimationActionRunning(CharacterActionType.Idle);

    private void UpdateDirection(bool reached)
    {
        if (!reached && _navMeshAgent is { } agent && agent.Velocity != Vector3.Zero)
        {
            LastDirection = Vector3.Normalize(agent.Velocity);
            SetFormationDirection();
        }
        SetFaceDirection();
    }
}
