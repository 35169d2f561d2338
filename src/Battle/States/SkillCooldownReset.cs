namespace Shared.States;

/// <summary>Starts the full cool time of every active skill anew.</summary>
public sealed class SkillCooldownReset : RunningState
{
    public override eDefineStateType StateType => eDefineStateType.SkillCooldownReset;

    public override void Start()
    {
        Target.ResetSkillCooltime(1);
        Stop();
    }
}
