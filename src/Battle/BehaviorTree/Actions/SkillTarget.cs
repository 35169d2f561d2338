/*
 * Finds a target for one type of skill and records target, type and number on the blackboard,
 * where SkillRange, Move and Skill read them. It fails without a target, which lets a selector try
 * the next type.
 */
using Shared.Actor;
using Shared.Command;

namespace Shared.BehaviorTree.Actions;

/// <summary>Chooses whom the skill is for, and says so when the target or the skill is another one than before.</summary>
public sealed class SkillTarget(eDefineSkillType skillType) : Action
{
    public override TaskStatus OnUpdate(float dt)
    {
        var character = Blackboard.Character;
        if (skillType == eDefineSkillType.Skill_Active && character.Stat.CheckCC(CCType.Skill)) return TaskStatus.Failure;
        var skill = character.Info.GetSkillTable(skillType, Blackboard.NextSkillNum);
        if (Blackboard.Context.FindTarget(character, skill, false) is not { } target) return TaskStatus.Failure;
        // The number counts for active skills only; for other types NextSkillNum may still hold
        // what SkillCoolTime found earlier.
        var isSameSkill = Blackboard.SkillType == skillType
            && (skillType != eDefineSkillType.Skill_Active || Blackboard.SkillNum == Blackboard.NextSkillNum);
        if (target != Blackboard.NextTarget || !isSameSkill)
        {
            var command = Blackboard.Context.CreateCommand<SetTarget>();
            command.Serial = character.Serial;
            command.TargetSerial = target.Serial;
            command.SkillType = skillType;
            command.SkillNum = Blackboard.NextSkillNum;
            Blackboard.Context.AppendCommand(command);
        }
        // Stored only after the comparison above, which needs the previous choice to tell whether
        // a SetTarget command is due.
        Blackboard.NextTarget = target;
        Blackboard.SkillType = skillType;
        Blackboard.SkillNum = Blackboard.NextSkillNum;
        return TaskStatus.Success;
    }
}
