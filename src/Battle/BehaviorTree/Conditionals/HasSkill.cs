/*
 * Succeeds if the character's Info has a skill of the given type.
 */
namespace Shared.BehaviorTree.Conditionals;

public sealed class HasSkill(eDefineSkillType skillType) : Conditional
{
    protected override bool Check() => Blackboard.Character.Info.HasSkill(skillType);
}
