/*
 * Holds the settings of one Barrier state; StateHelper.HasState looks up references of that kind
 * among these rows.
 */
namespace Shared.StaticData.Infos;

/// <summary>Blocks a number of hits.</summary>
public sealed class Barrier : StaticInfoBase, IStateTable
{
    public eDefineStateType StateType => eDefineStateType.Barrier;

    public int Count { get; set; }
    [RowRef(typeof(TableEffect))] public long EffectID { get; set; }
}
