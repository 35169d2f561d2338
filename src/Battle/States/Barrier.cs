/*
 * Puts charges on the carrier's stat under its own serial, then checks at each update and releases
 * itself once they are used up or the carrier is inactive.
 */
namespace Shared.States;

/// <summary>Charges that each take one whole hit.</summary>
public sealed class Barrier : TableState<Infos.Barrier>
{
    private int _value;

    public override eDefineStateType StateType => eDefineStateType.Barrier;

    public override void SetTable(Infos.Barrier row) => SetParam(row.Count);

    public void SetParam(int count)
    {
        // Stored before Run, because Start reads it.
        _value = count;
        Run();
    }

    public override void Start() => Target.Stat.IncreaseBarrier(Serial, _value);

    public override void Update(float dt)
    {
        if (!Target.IsActivate || !Target.Stat.HasBarrier(Serial)) Release();
    }

    protected override void OnReleased() => Target.Stat.RemoveBarrier(Serial);
}
