using Shared.Actor;
using Shared.BehaviorTree.Actions;
using Shared.BehaviorTree.Conditionals;

namespace Shared.BehaviorTree;

/// <summary>The tree of every combatant that decides for itself: choose a target, a ready skill first; then use the
/// skill, walk closer or stand.</summary>
internal static class BattleTree
{
    public static BehaviorController Create(Character character)
    {
        var tree = new Sequence(
            TaskAbortType.Self,
            new Alive(),
            new Selector(
                TaskAbortType.None,
                new Sequence(
                    TaskAbortType.None,
                    new HasSkill(eDefineSkillType.Skill_Active),
                    new SkillCoolTime(),
                    new SkillTarget(eDefineSkillType.Skill_Active)),
                new SkillTarget(eDefineSkillType.Attack_Normal)),
            new Selector(
                TaskAbortType.None,
                new Sequence(TaskAbortType.None, new SkillRange(), new Skill()),
                new Sequence(TaskAbortType.None, new Inverter(new SkillRange()), new Move()),
                new Idle()));
        return new BehaviorController(tree, new Blackboard(character));
    }
}
