namespace Shared.StaticData.Infos;

/// <summary>The spot of one formation slot of one side on the arena map.</summary>
public sealed class TableArenaPosition : StaticInfoBase, ISlotPosition
{
    public TeamType Team { get; set; } = TeamType.None;
    public long Slot { get; set; }
    public float Position_X { get; set; }
    public float Position_Z { get; set; }
}
