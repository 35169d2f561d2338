namespace Shared.States;

/// <summary>Heals at an interval for a time.</summary>
public sealed class Heal : TableState<Infos.Heal>
{
    private float _startTime;
    private float _interval;
    private bool _isPercent;
    private float _value;
    private float _duration;
    private float _runningTime;
    private float _waitTime;

    public override eDefineStateType StateType => eDefineStateType.Heal;

    public override void SetTable(Infos.Heal row) =>
        SetParam(row.StartTime, row.Interval, row.IsPercent, row.Value, row.Duration);

    /// <param name="interval">Below 0 for a single healing.</param>
    /// <param name="value">With <paramref name="isPercent"/> a share of the carrier's health, 1 for all of it.</param>
    /// <param name="duration">Counted from the first healing; below 0 without end.</param>
    public void SetParam(float startTime, float interval, bool isPercent, float value, float duration)
    {
        _startTime = startTime;
        _interval = interval >= 0 ? interval : Context.FLOAT_INFINITY;
        _isPercent = isPercent;
        _value = value;
        _duration = duration >= 0 ? startTime + duration : Context.FLOAT_INFINITY;
        Run();
    }

    public override void Start()
    {
        _runningTime = 0;
        _waitTime = _startTime;
        if (_startTime == 0)
        {
            HealTarget();
            _waitTime = _interval;
        }
    }

    public override void Update(float dt)
    {
        if (!Target.IsActivate)
        {
            Stop();
            return;
        }
        _duration -= dt;
        if (_duration < 0)
        {
            Stop();
            return;
        }
        _runningTime += dt;
        if (_runningTime >= _waitTime)
        {
            HealTarget();
            _runningTime = 0;
            _waitTime = _interval;
        }
    }

    private void HealTarget()
    {
        if (!Target.IsDead) Target.Stat.HealHp(_isPercent, _value, Target, Generator, true);
    }
}
