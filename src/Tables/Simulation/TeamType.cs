namespace Shared;

/// <summary>The side of a combatant.</summary>
public enum TeamType
{
    None = -1,
    Team1 = 0,
    Team2 = 1,
    Team3 = 2,
    Team4 = 3,
    TeamNPC = 4,
}
