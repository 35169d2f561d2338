namespace Shared.States;

/// <summary>Heals once, by a share of the damage its carrier has dealt since the state began.</summary>
public sealed class Vampiric : TableState<Infos.Vampiric>
{
    private float _value;
    private float _damage;

    public override eDefineStateType StateType => eDefineStateType.Vampiric;

    public override void SetTable(Infos.Vampiric row) => SetParam(row.Value);

    public void SetParam(float value)
    {
        _value = value;
        Run();
    }

    public void AddDamage(float damage) => _damage += damage;

    public override void Start() => _damage = 0;

    public override void Update(float dt)
    {
        if (!Target.IsActivate)
        {
            Stop();
        }
        else if (_damage > 0)
        {
            Target.Stat.VampiricHp(_damage * _value, Target, Generator);
            Stop();
        }
    }
}
