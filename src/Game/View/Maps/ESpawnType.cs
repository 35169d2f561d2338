namespace Honeymoor.Game.View.Maps;

/// <summary>How many characters one run of a spawn point makes.</summary>
public enum ESpawnType
{
    /// <summary>All that the point may own.</summary>
    SpawnAtCount = 0,

    /// <summary>A few more each time.</summary>
    SpawnAtEachCoolTime = 1,
    SpawnOnlyOne = 2,

    /// <summary>All at first, then a few more each time.</summary>
    SpawnAtCountAfterEachCoolTime = 3,
}
