using Shared.Actor;

namespace Shared.States;

/// <summary>Holds the carrier at 1 health through the first deadly hit, for a time and without healing; then it dies.</summary>
public sealed class Undying : TableState<Infos.Undying>
{
    /// <summary>The last blow, as a multiple of the carrier's health.</summary>
    private const float FinalDamage = 2;

    private float _duration;

    public override eDefineStateType StateType => eDefineStateType.Undying;

    /// <summary>A deadly hit has been held off.</summary>
    public bool IsDoing => Target.Stat.ActivateUndying;

    public override void SetTable(Infos.Undying row) => SetParam(row.Duration);

    /// <param name="duration">Seconds from the deadly hit to the end.</param>
    public void SetParam(float duration)
    {
        _duration = duration;
        Run();
    }

    public override void Start()
    {
        Target.Stat.Undying = true;
        Target.Stat.ActivateUndying = false;
    }

    public override void Update(float dt)
    {
        if (!Target.IsActivate)
        {
            Release();
        }
        else if (IsDoing)
        {
            _duration -= dt;
            if (_duration <= 0) Release();
        }
    }

    protected override void OnReleased()
    {
        Target.Stat.Undying = false;
        if (Target.IsActivate && IsDoing)
        {
            var damage = FinalDamage * Target.Stat.GetStat(eDefineStatType.Health);
            Target.Stat.DamageHp(damage, Target, null, HitType.Hit, (long)StateType);
        }
    }
}
