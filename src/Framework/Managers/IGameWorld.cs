using Shared.StaticData.Infos;

namespace Honeymoor.Framework;

/// <summary>The world as the framework needs it. The world manager puts itself under this type into the services of the running game.</summary>
public interface IGameWorld
{
    /// <summary>The row of the current map; none before the first one.</summary>
    TableMap? MapTable { get; }

    /// <summary>The current map shows a battle that runs in the simulation, at any speed.</summary>
    bool IsSimulationMap { get; }

    /// <summary>
    /// The party fights on another map than those of the field. Whatever the server tells of the player's place and rank, such a
    /// fight goes on; the way back leads there.
    /// </summary>
    bool IsElsewhere { get; }

    /// <summary>The party has left its map, and the next one doesn't stand yet.</summary>
    bool IsOnTheWay { get; }

    /// <summary>A map of the game is being played, not the title.</summary>
    bool Playing { get; }

    /// <summary>Nothing in the world moves, fights or plays its part in a quest.</summary>
    bool Pause { get; }

    /// <summary>The world of the server that the player lives in.</summary>
    int WorldID { get; set; }

    /// <summary>At the end of the frame the player's own map on the field is loaded.</summary>
    bool MapLoadReserved { get; set; }

    /// <summary>The monster that was called to the field last; 0 for none.</summary>
    long EventMonsterSummonTID { get; set; }

    short EventMonsterSummonLevel { get; set; }

    /// <summary>That one has come, and nobody has won yet.</summary>
    bool IsCalledMonsterFought { get; }

    /// <summary>The boss of the rank has fallen or the party leaves it, and the next one hasn't begun yet.</summary>
    bool IsRankEnding { get; }

    /// <summary>The player's first hero in the world.</summary>
    SceneObject? Leader { get; }

    /// <summary>From where the party is seen; none without a leader.</summary>
    Sight? Sight { get; }

    bool IsMyLeaderAlive { get; }

    /// <summary>Where the player's heroes appear.</summary>
    SceneObject? SpawnPoint { get; }

    /// <summary>The point that the camera follows on maps of the simulation.</summary>
    SceneObject? Pivot { get; set; }

    SceneObject? FindQuestSpawnPoint(long questID);

    /// <summary>Loads the player's own map on the field.</summary>
    void LoadMap();

    void LoadMap(long mapID);

    /// <summary>The server has moved the player to another map: loads it, unless the party is elsewhere by then.</summary>
    void FollowPlayer();

    /// <summary>Takes away the time limit of the boss fight.</summary>
    void StopBossTimer();

    /// <summary>Lets a character appear where its quest wants it; counted for the quest by the world.</summary>
    void SpawnQuestObject(long questID, long characterTID);

    void DeleteQuestObject(long questID, long characterTID);

    /// <summary>Stops the world whatever else would let it run, as long as the server can't be reached.</summary>
    void SetForcedPause(bool pause);

    /// <summary>Holds the world while the camera shows something in it.</summary>
    void SetSemiPause(bool pause);

    /// <summary>The camera has arrived: what plays a part in the scene may begin. True when all of it has played.</summary>
    bool PlaySemiPause();
}
