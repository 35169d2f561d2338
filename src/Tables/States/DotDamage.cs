/*
 * Holds the timing, amount and effect reference of one DotDamage state.
 */
namespace Shared.StaticData.Infos;

/// <summary>Damages at an interval.</summary>
public sealed class DotDamage : StaticInfoBase, IStateTable
{
    public eDefineStateType StateType => eDefineStateType.DotDamage;

    public float Interval { get; set; }
    /// <summary>
    /// Says how Value is to be read, so a change to one must be checked against the other.
    /// </summary>
    public eDefineValueType ValueType { get; set; }
    public float Value { get; set; }
    [RowRef(typeof(TableEffect))] public long EffectID { get; set; }
    public float StartTime { get; set; }
}
