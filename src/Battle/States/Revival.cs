namespace Shared.States;

/// <summary>Brings the carrier back some time after its death. It loses its buffs and takes a share of its health;
/// after a fired undying it can't be healed and stays at 0.</summary>
public sealed class Revival : TableState<Infos.Revival>
{
    private float _waitTime;
    private float _hpRate;

    public override eDefineStateType StateType => eDefineStateType.Revival;

    public override void SetTable(Infos.Revival row) => SetParam(row.WaitTime, row.HpRate);

    public void SetParam(float waitTime, float hpRate)
    {
        _waitTime = waitTime;
        _hpRate = hpRate;
        Run();
    }

    public override void Start() => Target.HasRevivalState = true;

    public override void Update(float dt)
    {
        if (!Target.IsActivate || !Target.IsDead) return;
        _waitTime -= dt;
        if (_waitTime > 0) return;
        Target.Revive();
        Target.Stat.SetHp(0, false);
        Target.DetachBuffAll();
        Target.Stat.HealHp(true, _hpRate, Target, Generator, true);
        Stop();
        Target.HasRevivalState = false;
    }

    protected override void OnReleased() => Target.HasRevivalState = false;
}
