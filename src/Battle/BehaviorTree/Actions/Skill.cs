/*
 * Plays the skill that SkillTarget left on the blackboard. The first tick sets the timer, appends
 * a UseSkill command and returns Running; later ticks count the timer down, and the one that uses
 * it up succeeds. The CC is checked on each tick, so one that sets in midway makes the task fail.
 */
using Shared.Actor;
using Shared.Command;

namespace Shared.BehaviorTree.Actions;

/// <summary>Starts the chosen skill and waits until it has played out, with all that follow it.</summary>
public sealed class Skill : Action
{
    /// <summary>
    /// Frames left to play; zero or less while no skill is playing.
    /// </summary>
    private float _remainRunningTime;

    public override void OnStart() => _remainRunningTime = 0;

    public override TaskStatus OnUpdate(float dt)
    {
        var character = Blackboard.Character;
        if (IsForbidden(character.Stat, Blackboard.SkillType))
        {
            _remainRunningTime = 0;
            return TaskStatus.Failure;
        }
        // Rolled on every tick, also while the attack is playing: the generator moves on alike for all.
        var skillType = Blackboard.SkillType;
        if (skillType == eDefineSkillType.Attack_Normal
            && character.IsCritical(character.Target, character.Info.BasicSkill01))
        {
            skillType = eDefineSkillType.Attack_Critical;
        }
        if (character.Info.GetSkillTable(skillType, Blackboard.SkillNum) is not { } skill) return TaskStatus.Failure;
        // Read before the subtraction, as a timer at or below zero means either just finished or
        // not yet started.
        var wasRunning = _remainRunningTime > 0;
        // Attack speed shortens the wait: with 30 frames and a dt of 1, AttackSpeed equal to
        // RateUnit takes 30 ticks, double that takes 15.
        _remainRunningTime -= character.Stat.GetStat(eDefineStatType.AttackSpeed) / Character.RateUnit * dt;
        if (_remainRunningTime > 0) return TaskStatus.Running;
        if (wasRunning) return TaskStatus.Success;
        _remainRunningTime = GetRunningTime(skill);
        var command = Blackboard.Context.CreateCommand<UseSkill>();
        command.Serial = character.Serial;
        command.SkillType = skillType;
        command.SkillNum = Blackboard.SkillNum;
        Blackboard.Context.AppendCommand(command);
        return TaskStatus.Running;
    }

    private static bool IsForbidden(StatController stat, eDefineSkillType skillType) => skillType switch
    {
        eDefineSkillType.Attack_Normal or eDefineSkillType.Attack_Critical => stat.CheckCC(CCType.Attack),
        eDefineSkillType.Skill_Active or eDefineSkillType.Skill_Passive => stat.CheckCC(CCType.Skill),
        _ => false,
    };

    /// <summary>
    /// Sums the frames along the LinkSkill chain, such as 20 + 15 = 35; the chain must end in a
    /// skill without a link or with an unknown one.
    /// </summary>
    private float GetRunningTime(TableSkill skill)
    {
        var time = skill.SkillFrame;
        while (skill.LinkSkill > 0
            && Blackboard.Context.StaticDataContext.Get<TableSkill>(skill.LinkSkill) is { } next)
        {
            time += next.SkillFrame;
            skill = next;
        }
        return time;
    }
}
