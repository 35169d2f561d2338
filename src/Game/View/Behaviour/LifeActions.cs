/*
 * Decides what a character does in one step when it is neither walking nor fighting: appear, die,
 * wait out a pause, stand or greet. Each action looks at the world and its character anew and
 * answers with a result. Failure from the two pause actions means that the world isn't paused, and
 * Success from IdleAction that there is something better to do than stand. IdleAction shares
 * PatrolRemainCoolTime with PatrolAction, which refills the time that both count down.
 */
using Honeymoor.Engine.Behaviour;
using Orv;

namespace Honeymoor.Game.View.Behaviour;

public sealed class AppearAction : CharacterAction
{
    public override BehaviourResult Step() => OnUpdateAppear();
}

public sealed class DieAction : CharacterAction
{
    public override BehaviourResult Step() => DieWithoutHealth() ? BehaviourResult.Success : BehaviourResult.Failure;
}

/// <summary>Waits while the world is paused. Those who play a part in a scene appear and stand idle meanwhile.</summary>
public sealed class PauseAction : CharacterAction
{
    /// <summary>The first picture of an animation that is held there.</summary>
    private const float FirstPicture = 1f / 60f;

    private static bool IsRaid => World.MapTable is { MapType: eDefineMapType.Dungeon or eDefineMapType.Tower };

    public override BehaviourResult Step()
    {
        if (!World.Pause) return BehaviourResult.Failure;
        if (World.SemiPause && Character.SemiPaused)
        {
            if (World.SemiPausePlayEnabled) PlayPart();
            else if (Character.IsBossMonster && World.MapTable is { MapType: eDefineMapType.Dungeon }) HoldBeforeAppearing();
            else OnUpdateIdle();
        }
        return DoRunningAction();
    }

    private void PlayPart()
    {
        if (OnUpdateAppear() != BehaviourResult.Failure)
        {
            // In a raid the boss doesn't play its appearance on: it is set to its first picture
            // and taken off the semi-paused. The others just go on appearing.
            if (!IsRaid || !Character.IsBossMonster) return;
            Character.SetAnimationPlayTime(FirstPicture);
            World.RemoveSemiPaused(Character);
            return;
        }
        OnUpdateIdle();
        // The count is 0 during another action, so only finished rounds of Begin make the part
        // count as played.
        if (!IsRaid && !Character.SemiPausePlayed && Character.GetAnimationCompleteCount(CharacterActionType.Begin) >= Constants.SemiPauseIdleCount)
            Character.SetSemiPausePlayed(true);
    }

    private void HoldBeforeAppearing()
    {
        OnUpdateAppear();
        // Starting an animation sets the speed back to 1, so the pause has to come last.
        Character.SetAnimationPlayTime(FirstPicture);
        Character.PauseSkeletonAnimation();
    }
}

/// <summary>Waits while the world is paused, without a part in the scene.</summary>
public sealed class PauseCheckAction : CharacterAction
{
    public override BehaviourResult Step()
    {
        if (World.SemiPausePlayEnabled && !Character.SemiPausePlayed) Character.SetSemiPausePlayed(true);
        return World.Pause ? BehaviourResult.Running : BehaviourResult.Failure;
    }
}

/// <summary>Stands, until something else should happen.</summary>
public sealed class IdleAction : CharacterAction
{
    public override BehaviourResult Step()
    {
        DoDialogAction();
        if (Character.IsAnimationActionRunning(CharacterActionType.Stun) || Character.IsAnimationActionRunning(CharacterActionType.Stiff))
        {
            Character.StopNavMeshPath();
            // The pose may outlast its state. Once Actor has no such state, or there is no Actor,
            // Begin replaces the pose.
            if (Actor?.HasAnimationState() != true) Character.PlaySkeletonAnimation(CharacterActionType.Begin);
            return BehaviourResult.Running;
        }
        if (!ShouldAct()) return OnUpdateIdle();
        StandStill();
        return BehaviourResult.Success;
    }

    private bool ShouldAct()
    {
        if (Actor is { TauntTargetAlive: true } || CheckJoystickInput()) return true;
        if (Character.FollowTarget is { } leader)
        {
            if (leader.IsInfinitySearchRange || leader.IsNextBattleTargetAlive()) return true;
            var (_, destination, leashDistance) = Character.GetReturnData();
            if (leashDistance > 0f && SqrDistanceTo(destination) > Constants.SqrStoppingDistance) return true;
        }
        if (Character.IsPet) return false;
        if (Character.FollowerCount > 0 ? GetNearEnemy() is not null : CheckNearEnemy()) return true;
        if (Character.IsHero) return false;
        // Asking takes time off the rest, so ask only once a step. With 0.25 s left and steps of
        // 0.125 s, the second step answers true.
        Character.PatrolRemainCoolTime -= Character.Clock.Delta;
        return Character.PatrolRemainCoolTime <= 0f;
    }
}

/// <summary>Greets the leader, with a memory of its own of whether they have met.</summary>
public sealed class DialogAction : CharacterAction
{
    public bool IsInteractionNPC { get; private set; }

    public override BehaviourResult Step()
    {
        if (Character.IsNpc && IsLeaderNear() != IsInteractionNPC)
        {
            // Flips only when nearness and memory differ, so it greets once on coming and once on
            // leaving, not with each step.
            IsInteractionNPC = !IsInteractionNPC;
            Greet(IsInteractionNPC);
        }
        return BehaviourResult.Success;
    }
}
