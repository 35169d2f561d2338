/*
 * Holds the steps and questions that the concrete tasks of a character's tree are built from. A
 * task that reports Running through DoRunningAction also lets a guest of the field react to the
 * leader, so that reaction depends on which task ends the step. Target questions go from the
 * character to the shared CharacterManager, and questions about skills and hindrances to its
 * combatant, which may be missing. Distances are compared squared throughout, so a range has to be
 * squared before it meets one.
 */
using System.Numerics;
using Honeymoor.Engine.Behaviour;
using Orv;
using Shared.Actor;
using Character = Orv.Character;

namespace Honeymoor.Game.View.Behaviour;

/// <summary>Does something, with the steps that several tasks share.</summary>
public abstract class CharacterAction : CharacterTask
{
    /// <summary>Squared; an attacker farther away than this is let go.</summary>
    private const float CounterAttackRange = 3610f;

    /// <summary>Goes on with what it does.</summary>
    protected BehaviourResult DoRunningAction()
    {
        // Hangs on the running result: a task that returns Running directly would leave out the
        // greeting for that step.
        DoDialogAction();
        return BehaviourResult.Running;
    }

    protected BehaviourResult OnUpdateIdle()
    {
        StandStill();
        return DoRunningAction();
    }

    protected void StandStill()
    {
        Character.ResetTarget();
        Character.StopNavMeshPath();
        Character.PlaySkeletonAnimation(CharacterActionType.Begin);
    }

    /// <summary>Running while the character appears, failed once it stands.</summary>
    protected BehaviourResult OnUpdateAppear()
    {
        // Entered when the animation isn't playing, which is either before it starts or after it
        // ends; Appeared tells the two apart.
        if (!Character.IsAnimationActionRunning(CharacterActionType.Appear))
        {
            if (Character.Appeared)
            {
                // The agent is enabled only once the character stands. The failure then lets the
                // selector go on to the tasks below.
                Character.SetNavMeshAgentEnabled(true);
                return BehaviourResult.Failure;
            }
            Character.ResetTarget();
            Character.StopNavMeshPath();
            Character.PlaySkeletonAnimation(CharacterActionType.Appear);
            // Raised together with the start of the animation; the steps during which it plays
            // skip this branch.
            if (Character.IsBossMonster) EventManager.Instance.DispatchEvent(EventType.BossMonsterSpawnedEvent);
        }
        return DoRunningAction();
    }

    /// <summary>The player steers, and this is one of the player's heroes.</summary>
    protected bool CheckJoystickInput() => Character.IsMyHero && World.Joystick is { } joystick && joystick.TryGetSteering(out _);

    /// <summary>Whom it would fight now.</summary>
    protected Character? GetNearEnemy()
    {
        // The order below is a ranking: the nearest enemy, then the leader's target, then a
        // follower's target, and last whoever struck this character. An unlimited search range
        // skips the later sources, even when nothing is found.
        if (Character.IsNpc) return null;
        if (Character.IsInfinitySearchRange) return Characters.GetNearestTarget(Character, float.MaxValue);
        var leader = Character.FollowTarget;
        var nearest = leader is not null
            ? Characters.GetNearestTargetInLeaderSearchRange(Character)
            : Characters.GetNearestTarget(Character, Character.GetSearchRange(useInfinity: true));
        if (nearest is not null) return nearest;
        // A follower takes over the leader's target only while a monster is in the leader's search
        // range. The team test is needed because a next target may also be a friend.
        if (leader is { NextBattleTarget: { } common } && common.IsAlive() && Characters.HasMonsterInLeaderSearchRange() && IsOtherTeam(common)) return common;
        // The other direction: a character with followers joins the fight of the first one whose
        // target is alive and hostile.
        for (var i = 0; i < Character.FollowerCount; i++)
        {
            if (Character.GetFollower(i).NextBattleTarget is { } theirs && theirs.IsAlive() && IsOtherTeam(theirs)) return theirs;
        }
        if (Character.Attacker is not { } attacker || !attacker.IsAlive()) return null;
        // The limit of 3610 corresponds to about 60 units. A living attacker beyond it is
        // forgotten, so coming back within range doesn't bring it back as a target.
        if (Characters.IsInRange(Character, attacker, CounterAttackRange)) return attacker;
        Character.Attacker = null;
        return null;
    }

    protected bool CheckNearEnemy() =>
        !Character.IsNpc && Characters.GetNearestTarget(Character, Character.GetSearchRange(useInfinity: true))?.IsAlive() == true;

    /// <summary>Whether the combatant is kept from skills of a kind.</summary>
    protected bool IsHindered(eDefineSkillType type) => Actor?.Stat.CheckCC(type switch
    {
        eDefineSkillType.Attack_Normal or eDefineSkillType.Attack_Critical => CCType.Attack,
        eDefineSkillType.Skill_Active => CCType.Skill,
        _ => CCType.None,
    }) == true;

    /// <summary>
    /// Without a combatant the comparison with true gives false, so such a character never counts
    /// as held.
    /// </summary>
    protected bool IsHeld() => Actor?.Stat.CheckCC(CCType.Move) == true;

    /// <summary>Whether the next target is near enough for a skill of a kind.</summary>
    protected bool IsAttackable(eDefineSkillType type)
    {
        if (Character.NextBattleTarget is not { } target || IsHindered(type)) return false;
        // Only active skills have a number that depends on cool times; the other kinds use number
        // 0. A missing combatant gives -1, which the next line rejects.
        var number = type == eDefineSkillType.Skill_Active ? Actor?.GetCoolTimeEnabledSkillNum() ?? -1 : 0;
        if (number < 0 || Character.CharacterTable?.GetSkillTable(type, number) is not { } skill) return false;
        // A skill meant for the own team can't be used on a next target from another team, however
        // near it is.
        if (skill.IsTeamTargetingSkill && !target.IsSameTeam(Actor?.Team ?? TeamType.None)) return false;
        // Both sides are squared: a range of 5 reaches a target at squared distance 25, but not
        // one at 26.
        return SqrDistanceTo(target.Position) <= Square(Character.GetSkillRange(type, number));
    }

    protected float SqrDistanceTo(Vector3 point) => Vector3.DistanceSquared(Character.Position, point);

    protected static float Square(float value) => value * value;

    /// <summary>Guests of the field greet the leader and give what they have.</summary>
    protected void DoDialogAction()
    {
        if (!Character.IsNpc) return;
        var near = IsLeaderNear();
        // Acts only when the leader comes or goes. Without the stored flag the events and the
        // request for a gift would repeat at each step.
        if (near == Character.IsInteractionNPC) return;
        Character.IsInteractionNPC = near;
        Greet(near);
    }

    protected bool IsLeaderNear() => Characters.MyLeader is { } leader && SqrDistanceTo(leader.Position) <= Square(Character.GetSearchRange(useInfinity: true));

    protected void Greet(bool near)
    {
        // Needs a character with a table row; DoDialogAction checks only that it is an NPC.
        var row = Character.CharacterTable!;
        switch (row.NPCType)
        {
            case eDefineNPCType.LabyrinthShop:
                GameEvents.LabyrinthApproachShop.Raise(near);
                break;
            case eDefineNPCType.LabyrinthPortal:
                GameEvents.LabyrinthApproachPortal.Raise(near);
                break;
            default:
                if (near && row is { PackageID: not 0, PackageCount: > 0 }) AskForGift(row.ID);
                break;
        }
        // Leaving closes the dialog whatever the kind of guest; coming near starts a random one
        // unless one is already showing.
        if (!near) Character.SetDialogEnabled(false, "");
        else if (!Character.DialogEnabled) Character.SetRandDialog();
    }

    private void AskForGift(long tID)
    {
        var player = DataManager.Instance;
        // Nothing is asked without data for this guest, while an earlier request is still marked,
        // or before the server time reaches its cool time.
        if (player.GetNpcData(tID) is not { ReserveInteractive: false } npc || player.CurrentServerTime < npc.CoolTime) return;
        npc.ReserveInteractive = true;
        // The drop is recorded as part of the call, so without a request service RecordDrop
        // doesn't run either.
        Character.Runtime.Services.Find<IFieldRequests>()?.ReqFieldNpcInteraction(Character.RecordDrop(), tID);
    }

    /// <summary>
    /// A missing combatant counts as team null, which differs from any real team and equals only
    /// another null.
    /// </summary>
    private bool IsOtherTeam(Character other) => other.SimulationCharacter?.Team != Actor?.Team;
}
