namespace Shared.States;

/// <summary>Hides the carrier from its enemies. A team is never hidden as a whole: then all its members show again.</summary>
public sealed class Stealth : RunningState
{
    public override eDefineStateType StateType => eDefineStateType.Stealth;

    public override void Start() => Target.Stat.Stealth = true;

    public override void Update(float dt)
    {
        if (Target.IsActivate && Context.GetTeam(Target.Team) is { } team)
        {
            foreach (var member in team)
            {
                if (member is { IsActivate: true, Stat.Stealth: false }) return;
            }
            foreach (var member in team) member.DetachState(StateType);
        }
        Release();
    }

    protected override void OnReleased() => Target.Stat.Stealth = false;
}
