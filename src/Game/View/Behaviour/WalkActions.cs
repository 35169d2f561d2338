/*
 * Moves a character over the navigation mesh for three reasons: the player steers it, it has
 * strayed from its place, or it strolls around its spawn point. Each Step first checks whether its
 * reason holds and answers Failure if not. Otherwise it drops the target, starts the animation of
 * its action, sets the way and hands over to DoRunningAction. ReturnAction and PatrolAction also
 * read back which action is running, so that a walk once begun is carried on.
 */
using System.Numerics;
using Honeymoor.Engine.Behaviour;
using Orv;

namespace Honeymoor.Game.View.Behaviour;

/// <summary>The leader goes where the player steers.</summary>
public sealed class MoveAction : CharacterAction
{
    /// <summary>Seconds since the player took over.</summary>
    private float _movingTime;

    public override BehaviourResult Step()
    {
        if (!Character.IsLeader || World.Joystick is not { } joystick || IsHeld() || !joystick.TryGetSteering(out var direction))
        {
            // Any break in the steering starts the count again, so only unbroken steering cancels
            // the formation gauge.
            _movingTime = 0f;
            return BehaviourResult.Failure;
        }
        _movingTime += Character.Clock.Delta;
        if (_movingTime >= Constants.FormationCancelJoystickTime) World.FormationGaugeCancelled = true;
        QuestManager.Instance.UpdateQuest(eDefineConditionType.MoveCharacter, 0, 1);
        Character.ResetTarget();
        Character.PlaySkeletonAnimation(CharacterActionType.Move);
        // The stick's second axis becomes Z, as the ground lies in X and Z.
        Character.SetNavMeshStep(new Vector3(direction.X, 0f, direction.Y));
        return DoRunningAction();
    }
}

/// <summary>Goes back to its place beside the leader, or to where it came from.</summary>
public sealed class ReturnAction : CharacterAction
{
    public override BehaviourResult Step()
    {
        if (IsHeld()) return BehaviourResult.Failure;
        var (anchor, destination, leashDistance) = Character.GetReturnData();
        if (leashDistance <= 0f || !ShouldReturn(anchor, destination, leashDistance)
            || !Character.GetNavMeshSamplePosition(destination, Constants.StoppingDistance, out var point)) return BehaviourResult.Failure;
        Character.ResetTarget();
        Character.PlaySkeletonAnimation(CharacterActionType.Return);
        Character.SetNavMeshDestination(point, SpeedTo(point));
        return DoRunningAction();
    }

    private bool ShouldReturn(Vector3 anchor, Vector3 destination, float leashDistance)
    {
        var leader = Character.FollowTarget;
        var distance = SqrDistanceTo(destination);
        // Being in place is enough only without a leader or when the leader has arrived too;
        // behind a walking leader it keeps going.
        if (distance <= Constants.SqrStoppingDistance && leader?.HasNavMeshReached() != false) return false;
        var leash = Square(leashDistance);
        // Distances are squared, so a leash of 5 is compared as 25, and both points must be that
        // far off. Without a leader, a return under way goes on inside the leash until the place
        // is reached; otherwise it would stop at the leash's edge.
        var isAway = (distance >= leash && SqrDistanceTo(anchor) >= leash) || (leader is null && Character.IsNavMeshActionRunning(CharacterActionType.Return));
        if (isAway || leader is null) return isAway;
        // Within the leash a pet always follows. Others follow while the player steers, or when
        // they have no living target and aren't in place yet.
        return Character.IsPet || CheckJoystickInput() || (!Character.IsNextBattleTargetAlive() && distance > Constants.SqrStoppingDistance);
    }

    private float SpeedTo(Vector3 point)
    {
        if (Character.FollowTarget is not { } leader) return Character.GetStat(eDefineStatType.MoveSpeed) * Constants.ReturnMoveSpeed;
        return SqrDistanceTo(point) > Constants.SqrReturnSpeedupDistance ? leader.NavMeshSpeed * Constants.ReturnFollowerSpeed : leader.NavMeshSpeed;
    }
}

/// <summary>Walks a little around the place where it lives, and rests in between.</summary>
public sealed class PatrolAction : CharacterAction
{
    private const float GroundSearch = 1f;

    public override BehaviourResult Step()
    {
        if (Character.IsPet || IsHeld() || !Character.SpawnPoint.Exists() || Character.IsMyHero) return BehaviourResult.Failure;
        if (Character.IsNextBattleTargetAlive() || Character.Attacker?.IsAlive() == true || CheckNearEnemy()) return BehaviourResult.Success;
        // A walk under way comes before the rest, so the time below isn't counted here until the
        // walk is over.
        if (Character.IsNavMeshActionRunning(CharacterActionType.Patrol)) return DoRunningAction();
        if (Character.PatrolRemainCoolTime > 0f)
        {
            Character.PatrolRemainCoolTime -= Character.Clock.Delta;
            return OnUpdateIdle();
        }
        var (type, minDistance, maxDistance, coolTime) = Character.SpawnPoint.GetPatrolData();
        if (type == 0) return BehaviourResult.Failure;
        var random = Characters.Random;
        var way = new Vector3(random.NextSingle() * 2f - 1f, 0f, random.NextSingle() * 2f - 1f);
        var length = way.Length();
        // Makes the random way one unit long, then stretches it; a way of almost no length would
        // spoil the division. For example, (0.6, 0, 0.8) with distances 2 to 4 and a draw of 0.5
        // becomes (1.8, 0, 2.4).
        way = length > 1e-5f ? way / length * float.Lerp(minDistance, maxDistance, random.NextSingle()) : Vector3.Zero;
        // Measured from the anchor and not from where it stands, so that many strolls don't add up
        // to a long way from home.
        if (!Character.GetNavMeshSamplePosition(Character.GetReturnData().Anchor + way, GroundSearch, out var goal)) return OnUpdateIdle();
        Character.GetNavMeshRayCastPosition(Character.Position, goal, out goal);
        // The rest is drawn from 0 up to half the cool time: with 6 s it stays below 3 s.
        Character.PatrolRemainCoolTime = random.NextSingle() * coolTime * 0.5f;
        Character.ResetTarget();
        Character.PlaySkeletonAnimation(CharacterActionType.Patrol);
        Character.SetNavMeshDestination(goal);
        return DoRunningAction();
    }
}
