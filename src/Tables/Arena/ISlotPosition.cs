namespace Shared.StaticData.Infos;

/// <summary>The place of one formation slot of one side.</summary>
public interface ISlotPosition
{
    TeamType Team { get; }
    long Slot { get; }
    float Position_X { get; }
    float Position_Z { get; }
}
