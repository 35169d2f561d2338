/*
 * Covers the part of the tree in which characters pick a target, strike it or walk to it.
 * SearchAction stores the next target on the character; AttackAction and ChaseAction read it from
 * there, and since attacking stands above searching in the tree, a new target is struck in a later
 * step at the earliest. Failure passes control to the next task, while Success and Running end the
 * step unless a wrapper turns the Success into a failure. EffectViewerAction replaces the attack
 * in the developer's tree.
 */
using Honeymoor.Engine.Behaviour;
using Orv;
using Shared.Actor;
using Character = Orv.Character;

namespace Honeymoor.Game.View.Behaviour;

/// <summary>Chooses the next target. It never ends a step by itself, but for a target that is just dying.</summary>
public sealed class SearchAction : CharacterAction
{
    public override BehaviourResult Step()
    {
        if (Character.IsPet) return BehaviourResult.Failure;
        if (Character.CharacterTable is { BasicSkillTable: not null } row && Actor is { } actor)
        {
            if (Character.Runtime.Services.Find<ICheats>() is { IsEffectViewerMode: true } cheats)
            {
                // The selected skill decides who is found; if nobody is, none is stored as the
                // next target. The viewer's tree turns the Success below into a failure, so
                // EffectViewerAction still runs in the same step.
                Character.SetNextBattleTarget(
                    FindTarget(row.GetSkillTable(EffectViewerAction.SelectedSkill(cheats), cheats.SelectActionNum), searchRangeEnabled: true));
                return BehaviourResult.Success;
            }
            // A missing map table also counts as off the field. If no target fits the boss's
            // skill, the general search below takes over.
            if (Character.IsBossMonster && World.MapTable is not { MapType: eDefineMapType.Field } && FindBossTarget(row, actor) is { } chosen)
            {
                Character.SetNextBattleTarget(chosen);
                return BehaviourResult.Failure;
            }
            if (GetNearEnemy() is { } enemy)
            {
                // Holds the step while the enemy is dying, so nobody is chased and the stored
                // target stays as it was.
                if (enemy.SimulationCharacter is { IsDead: true }) return DoRunningAction();
                Character.SetNextBattleTarget(enemy);
                return BehaviourResult.Failure;
            }
        }
        // Reached without an enemy, a combatant or a basic skill. Old targets are dropped here so
        // that ChaseAction, further down, doesn't run after them.
        Character.Attacker = null;
        Character.ResetNextTarget();
        return BehaviourResult.Failure;
    }

    /// <summary>Off the field a boss strikes whom its next skill wants.</summary>
    private Character? FindBossTarget(TableCharacter row, Shared.Actor.Character actor)
    {
        // A negative number means that no active skill is ready; the target is then chosen for the
        // normal attack.
        var ready = actor.GetCoolTimeEnabledSkillNum();
        var skill = ready >= 0 ? row.GetSkillTable(eDefineSkillType.Skill_Active, ready) : row.GetSkillTable(eDefineSkillType.Attack_Normal, 0);
        return FindTarget(skill, !Character.IsInfinitySearchRange);
    }

    /// <summary>
    /// The combatant's context makes the choice and the manager turns the result into the character
    /// in the view. Callers must have made sure that there is a combatant.
    /// </summary>
    private Character? FindTarget(TableSkill? skill, bool searchRangeEnabled) =>
        Characters.FindTarget(Actor!.Context.FindTarget(Actor, skill, searchRangeEnabled));
}

/// <summary>Strikes the next target as soon as a skill is ready and reaches it.</summary>
public sealed class AttackAction : CharacterAction
{
    /// <summary>Whom the skill that was last found usable would hit.</summary>
    private Character? _skillTarget;

    public override BehaviourResult Step()
    {
        if (Character.IsPet || Actor is not { } actor) return BehaviourResult.Failure;
        // Steering stops the leader at once, but followers only while the leader's move animation
        // plays; until then they may go on fighting.
        if (CheckJoystickInput() && (Character.IsLeader || Character.FollowTarget?.IsAnimationActionRunning(CharacterActionType.Move) == true))
        {
            actor.Idle();
            return BehaviourResult.Success;
        }
        // Either sign of a running attack is enough to wait; otherwise a second skill could start
        // during the first.
        if (Character.IsAnimationActionRunning(CharacterActionType.Attack) || actor.CurrentType == BehaviorType.Attack) return DoRunningAction();
        if (Character.NextBattleTarget is not { SimulationCharacter: { } opponent } target || !target.IsAlive()) return BehaviourResult.Failure;
        // A hidden target can't be struck, nor can any other than a living taunter. The
        // character's tree turns this Success into a failure, so it may still move or search.
        if (opponent.Stat.Stealth || (actor.TauntTarget is { IsDead: false } taunting && taunting != opponent)) return BehaviourResult.Success;
        var distance = SqrDistanceTo(target.Position);
        var number = actor.GetCoolTimeEnabledSkillNum();
        var type = eDefineSkillType.Skill_Active;
        if (!CanUseSkill(actor, type, number, distance))
        {
            number = 0;
            if (!CanUseSkill(actor, eDefineSkillType.Attack_Normal, number, distance)) return BehaviourResult.Failure;
            // Critical or normal is settled only after the normal attack has passed its checks, so
            // the normal range decides for both.
            type = actor.IsCritical(opponent, actor.Info.BasicSkill01) ? eDefineSkillType.Attack_Critical : eDefineSkillType.Attack_Normal;
        }
        // Not always the next target: for team skills and bosses CanUseSkill may have picked
        // someone else.
        Character.SetBattleTarget(_skillTarget);
        actor.UseSkill(type, number);
        return DoRunningAction();
    }

    private bool CanUseSkill(Shared.Actor.Character actor, eDefineSkillType type, int number, float sqrDistance)
    {
        // Needs a character with a table row. The cheap reasons to refuse come first, before any
        // search for a target.
        if (Character.ActionType == CharacterActionType.Attack || IsHindered(type) || Character.CharacterTable!.GetSkillTable(type, number) is not { } skill)
            return false;
        var target = Character.NextBattleTarget;
        if (skill.IsTeamTargetingSkill || Character.IsBossMonster)
        {
            // These skills choose their own target, so the distance passed in no longer fits if it
            // differs from the next target and has to be replaced.
            target = Characters.FindTarget(actor.Context.FindTarget(actor, skill, !Character.IsInfinitySearchRange));
            if (target is null) return false;
            // Whoever needs help most gets it wherever they are.
            if (target != Character.NextBattleTarget)
                sqrDistance = skill.TargetingCondition.Contains(eDefineTargetingCondition.Team_LowestHP) ? 0f : SqrDistanceTo(target.Position);
        }
        // With a range of 6 the limit is 36: a squared distance of 40 fails, and the 0 given for
        // the weakest teammate passes.
        if (sqrDistance > Square(Character.GetSkillRange(type, number))) return false;
        // Written only on success, so a refused active skill leaves nothing behind that the normal
        // attack could pick up.
        _skillTarget = target;
        return true;
    }
}

/// <summary>Goes after the next target, to a free place around it.</summary>
public sealed class ChaseAction : CharacterAction
{
    public override BehaviourResult Step()
    {
        if (Character.IsPet || Character.NextBattleTarget is not { } target || !target.IsAlive() || Character.CharacterTable?.BasicSkillTable is not { } skill)
            return BehaviourResult.Failure;
        if (CheckJoystickInput()) return BehaviourResult.Success;
        if (IsHeld()) return BehaviourResult.Failure;
        // Near enough for some skill, so it stays put; ending the step here leaves the blow to
        // AttackAction in a later one.
        if (IsAttackable(eDefineSkillType.Skill_Active) || IsAttackable(eDefineSkillType.Attack_Normal)) return BehaviourResult.Success;
        var keepsTarget = Character.IsBossMonster && World.MapTable is not { MapType: eDefineMapType.Field };
        // A target that the search would no longer name isn't chased. Bosses off the field are
        // exempt, because theirs was chosen by skill and needn't be the nearest.
        if (!keepsTarget && GetNearEnemy() != target) return BehaviourResult.Success;
        var place = Actor!.Context.GetTargetPosition(target.SimulationCharacter, Actor, skill.SkillRange);
        // Tries the assigned place first, then a wider circle around the target that stays 1
        // inside the skill's range. If neither lies on walkable ground, the step ends without
        // moving.
        if (!Character.GetNavMeshSamplePosition(place, Constants.StoppingDistance, out var point)
            && !Character.GetNavMeshSamplePosition(target.Position, skill.SkillRange - 1f, out point)) return BehaviourResult.Success;
        // A fighter that stands where it wanted to and still can't reach has to go nearer.
        if (SqrDistanceTo(point) <= Constants.SqrStoppingDistance) point = target.Position;
        // Clears the target of the last blow; the chase itself is guided by the next target.
        Character.SetBattleTarget(null);
        Character.PlaySkeletonAnimation(CharacterActionType.Chase);
        Character.SetNavMeshDestination(point);
        return DoRunningAction();
    }
}

/// <summary>The leader shows the skill that the developer chose.</summary>
public sealed class EffectViewerAction : CharacterAction
{
    /// <summary>
    /// Any selection other than 0, 1 or 2 gives None.
    /// </summary>
    internal static eDefineSkillType SelectedSkill(ICheats cheats) => cheats.SelectActionType switch
    {
        0 => eDefineSkillType.Attack_Normal,
        1 => eDefineSkillType.Attack_Critical,
        2 => eDefineSkillType.Skill_Active,
        _ => eDefineSkillType.None,
    };

    public override BehaviourResult Step()
    {
        if (!Character.IsLeader || Actor is not { } actor || Character.Runtime.Services.Find<ICheats>() is not { } cheats) return BehaviourResult.Failure;
        Character.StopNavMeshPath();
        // Waits for the running attack to end before it starts the next, which makes the chosen
        // skill repeat one showing at a time.
        if (Character.IsAnimationActionRunning(CharacterActionType.Attack) || actor.CurrentType == BehaviorType.Attack) return DoRunningAction();
        if (!Character.IsNextBattleTargetAlive()) return BehaviourResult.Failure;
        Character.SetBattleTarget(Character.NextBattleTarget);
        actor.UseSkill(SelectedSkill(cheats), cheats.SelectActionNum);
        return BehaviourResult.Success;
    }
}
