/*
 * Works out an amount when it starts, adds it to the carrier's shield and hands the same amount to
 * the removal on release.
 */
namespace Shared.States;

/// <summary>Adds to the pool that damage takes from first.</summary>
public sealed class Shield : TableState<Infos.Shield>
{
    private eDefineValueType _valueType;
    private float _value;
    private float _reservedValue;

    public override eDefineStateType StateType => eDefineStateType.Shield;

    public override void SetTable(Infos.Shield row) => SetParam(row.Type, row.Value);

    public void SetParam(eDefineValueType valueType, float value)
    {
        _valueType = valueType;
        _value = value;
        Run();
    }

    public override void Start()
    {
        // Kept because stats may change before the release: 0.2 of 1000 health stays 200.
        _reservedValue = StateValue.Get(_valueType, _value, Target, Generator);
        Target.Stat.AddShield(_reservedValue);
    }

    protected override void OnReleased() => Target.Stat.RemoveShield(_reservedValue);
}
