using Shared.Actor;

namespace Shared.States;

/// <summary>Takes the removable buffs off its carrier.</summary>
public class RemoveBuff : RunningState
{
    public override eDefineStateType StateType => eDefineStateType.RemoveBuff;

    public sealed override void Start()
    {
        var buffs = Target.Buffs;
        for (var index = 0; index < buffs.Count; index++)
        {
            if (CanRemove(buffs[index])) Target.DetachBuff(buffs[index]);
        }
        Stop();
    }

    /// <summary>An undying buff can be removed only after it has held off a deadly hit.</summary>
    protected virtual bool CanRemove(Buff buff) =>
        buff.GetCategory() == eDefineBuffCategory.Buff && buff.GetState<Undying>() is null or { IsDoing: true };
}

/// <summary>Takes the debuffs off its carrier.</summary>
public sealed class RemoveDebuff : RemoveBuff
{
    public override eDefineStateType StateType => eDefineStateType.RemoveDebuff;

    protected override bool CanRemove(Buff buff) => buff.GetCategory() == eDefineBuffCategory.DeBuff;
}
