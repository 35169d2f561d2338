namespace Shared.StaticData.Infos;

/// <summary>Absorbs damage up to an amount.</summary>
public sealed class Shield : StaticInfoBase, IStateTable
{
    public eDefineStateType StateType => eDefineStateType.Shield;

    public eDefineValueType Type { get; set; }
    public float Value { get; set; }
}
