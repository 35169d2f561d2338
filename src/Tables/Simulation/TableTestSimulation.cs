/*
 * Describes one combatant by character, level, side and place; rows with the same GroupID form a
 * line-up.
 */
using System.Numerics;

namespace Shared.StaticData.Infos;

/// <summary>One combatant of a test line-up.</summary>
public sealed class TableTestSimulation : StaticInfoBase
{
    public long GroupID { get; set; }
    public TeamType TeamType { get; set; } = TeamType.None;
    [RowRef(typeof(TableCharacter))] public long CharacterID { get; set; }
    public long Level { get; set; }
    public float X { get; set; }
    public float Z { get; set; }

    /// <summary>
    /// Computed from X and Z on each read, with height 0.
    /// </summary>
    public Vector3 Position => new(X, 0, Z);
}
