/*
 * Holds the duration and speed of one push, both 0 unless the row sets them.
 */
namespace Shared.StaticData.Infos;

/// <summary>Pushes the target away.</summary>
public sealed class Knockback : StaticInfoBase, IStateTable
{
    public eDefineStateType StateType => eDefineStateType.Knockback;

    public float Duration { get; set; }
    public float Speed { get; set; }
}
