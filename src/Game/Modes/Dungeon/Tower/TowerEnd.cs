namespace Honeymoor.Game.Modes.Dungeon.Tower;

/// <summary>Why a floor, or a boss rush, wasn't won. The publisher counts the first two the other way round than in dungeons.</summary>
internal enum TowerEnd
{
    TimeOut = 2,
    PartyFell = 3,

    /// <summary>The player went away.</summary>
    Left = 4,
}
