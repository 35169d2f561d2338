using Shared.Actor;

namespace Shared.States;

/// <summary>A kind without a row of its own: it runs as soon as it is set up.</summary>
public abstract class RunningState : State
{
    public override void Init(Context context, Character? generator, Character target, long tID)
    {
        base.Init(context, generator, target, tID);
        Run();
    }
}
