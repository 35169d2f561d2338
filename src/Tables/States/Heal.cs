/*
 * Holds the timing, amount and effect reference of one Heal state.
 */
namespace Shared.StaticData.Infos;

/// <summary>Restores health once or at an interval.</summary>
public sealed class Heal : StaticInfoBase, IStateTable
{
    public eDefineStateType StateType => eDefineStateType.Heal;

    public float StartTime { get; set; }
    public float Interval { get; set; }
    /// <summary>
    /// Decides whether Value is a percentage or a plain amount; a row that leaves it out gets
    /// false.
    /// </summary>
    public bool IsPercent { get; set; }
    public float Value { get; set; }
    public float Duration { get; set; }
    [RowRef(typeof(TableEffect))] public long EffectID { get; set; }
}
