namespace Shared.StaticData.Infos;

/// <summary>The spot of one slot of one side on the boss rush map.</summary>
public sealed class TableBossRushPosition : StaticInfoBase, ISlotPosition
{
    public TeamType Team { get; set; } = TeamType.None;
    public long Slot { get; set; }
    public float Position_X { get; set; }
    public float Position_Z { get; set; }
}
