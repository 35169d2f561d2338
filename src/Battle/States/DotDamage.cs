/*
 * Deals damage on a timer: one wait for the start time, then one interval between hits. The amount
 * is worked out at the start and again before each hit, and the last positive one is kept in
 * reserve.
 */
using Shared.Actor;

namespace Shared.States;

/// <summary>Damages at an interval until it is released.</summary>
public sealed class DotDamage : TableState<Infos.DotDamage>
{
    private float _startTime;
    private float _interval;
    private eDefineValueType _valueType;
    private float _value;
    private float _reservedDamage;
    private float _waitTime;
    private float _runningTime;

    public override eDefineStateType StateType => eDefineStateType.DotDamage;

    public override void SetTable(Infos.DotDamage row) =>
        SetParam(row.StartTime, row.Interval, row.ValueType, row.Value);

    public void SetParam(float startTime, float interval, eDefineValueType valueType, float value)
    {
        _startTime = startTime;
        _interval = interval;
        _valueType = valueType;
        _value = value;
        Run();
    }

    public override void Start()
    {
        _reservedDamage = GetDamage();
        _waitTime = _startTime;
        _runningTime = 0;
    }

    public override void Update(float dt)
    {
        if (!Target.IsActivate)
        {
            Stop();
            return;
        }
        _runningTime += dt;
        // The time must exceed the wait, and the surplus is lost in the reset below. With steps of
        // 0.25, a start time of 0 and an interval of 1, the first update hits and the next hit
        // comes five updates later, at 1.25.
        if (_runningTime <= _waitTime) return;
        _waitTime = _interval;
        _runningTime = 0;
        if (GetDamage() is var damage and > 0) _reservedDamage = damage;
        // Rounded up, so any positive amount costs at least 1, while 0 stays 0.
        var amount = MathF.Ceiling(_reservedDamage);
        Target.Stat.DamageHp(amount, Target, Generator, HitType.Hit, (long)StateType);
        Target.OnDamage?.Invoke(Generator, HitType.Hit, (int)amount);
    }

    /// <summary>0 when its cause is needed and gone; the last amount is then dealt again.</summary>
    private float GetDamage() => _valueType == eDefineValueType.User_ATK_Percent
        ? Generator?.GetTotalDamage(Target, Generator.Stat.GetStat(eDefineStatType.Attack) * _value) ?? 0
        : StateValue.Get(_valueType, _value, Target, Generator);
}
