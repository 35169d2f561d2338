namespace Shared.StaticData.Infos;

/// <summary>The place of one formation slot of one side.</summary>
public interface ISlotPosition
{
    /// <summary>The tables of all modes store the places of the player's heroes as those of the second team, who fight as the first.</summary>
    const TeamType OwnSide = TeamType.Team2;

    /// <summary>Their enemies stand as the third team and fight as the second.</summary>
    const TeamType EnemySide = TeamType.Team3;

    TeamType Team { get; }
    long Slot { get; }
    float Position_X { get; }
    float Position_Z { get; }
}
