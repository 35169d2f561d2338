/*
 * Attaches a buff in Start, or nothing when the context returns none, then stops at once.
 */
namespace Shared.States;

/// <summary>Attaches the buff of its id.</summary>
public sealed class AddBuff : RunningState
{
    public override eDefineStateType StateType => eDefineStateType.AddBuff;

    public override void Start()
    {
        if (Context.InstantiateBuff(TID, Generator, Target) is { } buff) Target.AttachBuff(buff);
        Stop();
    }
}
