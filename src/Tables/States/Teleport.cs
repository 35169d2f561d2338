/*
 * Holds the position values of one teleport.
 */
namespace Shared.StaticData.Infos;

/// <summary>Moves the target at once.</summary>
public sealed class Teleport : StaticInfoBase, IStateTable
{
    public eDefineStateType StateType => eDefineStateType.Teleport;

    public float Position_X { get; set; }
    public float Position_Y { get; set; }
    /// <summary>
    /// Starts as true, so a row must say false to turn it off.
    /// </summary>
    public bool ApplyTargetDirection { get; set; } = true;
}
