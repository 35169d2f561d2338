/*
 * Holds one change to one stat; both state references of kind StatusDelta and the StatusDelta
 * property of Mechanism point at these rows.
 */
namespace Shared.StaticData.Infos;

/// <summary>Changes one stat.</summary>
public sealed class StatusDelta : StaticInfoBase, IStateTable
{
    public eDefineStateType StateType => eDefineStateType.StatusDelta;

    public long Group { get; set; }
    public long Order { get; set; }
    public eDefineStatType StatType { get; set; }
    public eDefineCalculationType CalculationType { get; set; }
    public bool IsPercent { get; set; }
    public float Value { get; set; }
}
