/*
 * Advances a combatant by one tick and holds the calls that choose its target and action. Update
 * carries out CurrentType first and runs the behavior tree later, so an action the tree picks
 * starts on the next tick. Stats, buffs and states follow, and ended buffs and states are swept
 * last.
 */
using Shared.Util;

namespace Shared.Actor;

public sealed partial class Character
{
    /// <summary>The normal value of every speed and rate that is given in ten-thousandths.</summary>
    internal const float RateUnit = 10000;

    /// <summary>One tick, also for the dead: their states run on and may revive them.</summary>
    public void Update(float dt)
    {
        if (Paused) return;
        if (IsDead && !HasRevivalState)
        {
            ClearAura();
        }
        else
        {
            // Remembers where an active target last stood; GenerateProjectile still passes that
            // place on once the target is gone.
            if (Target is { IsActivate: true } target) _reservedTargetPosition = target.Transform.Position;
            CarryOutAction(dt);
            for (var index = 0; index < RemainActiveSkillCoolTimes.Count; index++)
            {
                var (skillNum, remaining) = RemainActiveSkillCoolTimes[index];
                RemainActiveSkillCoolTimes[index] = (skillNum, MathF.Max(0, remaining - dt));
            }
        }
        Stat.Update(dt);
        if (_isBehaviorEnabled) _behavior!.OnUpdate(dt);
        // Counted before the updates, so a buff attached during them is neither updated nor swept
        // until the next tick.
        var buffCount = _buffs.Count;
        UpdateBuffs(buffCount, dt);
        _states.Update(dt);
        SweepBuffs(buffCount);
        _states.Sweep();
    }

    /// <summary>Turns to another target, or to none, and gives up the place around the old one.</summary>
    public void SetTarget(Character? target)
    {
        // The handle keeps the serial even after the target has left, so its place is still given
        // up; this must precede the overwrite.
        if (_target.Serial != 0) Context.RemoveTarget(_target.Serial, Serial);
        _target = new CharacterHandle(target);
        if (target is not null) _reservedTargetPosition = target.Transform.Position;
    }

    /// <summary>Walks towards the current target.</summary>
    public void MoveToTarget() => CurrentType = BehaviorType.Move;

    public void Idle() => CurrentType = BehaviorType.Idle;

    /// <summary>Announces the return to life; another death will be announced again.</summary>
    public void Revive()
    {
        RaiseDeadEvent = false;
        OnRevive?.Invoke();
    }

    private void CarryOutAction(float dt)
    {
        if (IsDead) return;
        switch (CurrentType)
        {
            // A forbidden action is dropped, not suspended: it won't resume when the control ends.
            case BehaviorType.Move when Stat.CheckCC(CCType.Move):
            case BehaviorType.Attack when IsSkillForbidden():
                CurrentType = BehaviorType.Idle;
                break;
            case BehaviorType.Attack:
                PlaySkill(dt);
                break;
            case BehaviorType.Move:
                Move(dt);
                break;
        }
    }

    private void Move(float dt)
    {
        if (Target is not { IsDead: false } target)
        {
            CurrentType = BehaviorType.Idle;
            return;
        }
        var own = Transform.Position;
        var range = GetSkillRange(ReservedSkillType, ReservedSkillNum);
        var approach = Context.GetTargetPosition(target, this, range);
        var way = approach - own;
        if (way == Vector3.Zero) return;
        way.Y = 0;
        // An approach point behind the combatant, seen from the target, is ignored, so it never
        // backs away.
        if (VectorMath.Dot(way, target.Transform.Position - own) < 0) return;
        var direction = VectorMath.Normalize(way);
        Transform.Direction = direction;
        var next = own + direction * (Stat.GetStat(eDefineStatType.MoveSpeed) * dt);
        // Prevents overshooting: with the approach 1 ahead and a step of 1.5, the product is -0.5
        // and it lands on the approach.
        var wouldPass = VectorMath.Dot(approach - next, direction) < 0;
        Transform.SetPosition(wouldPass ? approach : next, Context);
    }
}
