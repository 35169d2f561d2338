namespace Shared.States;

/// <summary>Makes the carrier attack who caused it. The first of several to end frees the carrier.</summary>
public sealed class Taunt : RunningState
{
    public override eDefineStateType StateType => eDefineStateType.Taunt;

    public override void Start() => Target.TauntTarget = Generator;

    protected override void OnReleased() => Target.TauntTarget = null;
}
