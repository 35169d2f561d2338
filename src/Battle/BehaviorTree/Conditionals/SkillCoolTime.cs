namespace Shared.BehaviorTree.Conditionals;

/// <summary>Whether an active skill is ready; notes which one.</summary>
public sealed class SkillCoolTime : Conditional
{
    protected override bool Check()
    {
        var ready = Blackboard.Character.GetCoolTimeEnabledSkillNum();
        if (ready == -1) return false;
        Blackboard.NextSkillNum = ready;
        return true;
    }
}
