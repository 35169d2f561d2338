/*
 * Plays the world for code that needs an IGameWorld, without maps, timers or objects behind it.
 * State that the code reads is set by the test, while calls that would change a real world are
 * only written down in lists and counters. A test therefore sets the properties first, runs its
 * code, and then looks at what was noted.
 */
using Honeymoor.Engine;

namespace Honeymoor.Game.Tests;

/// <summary>A world that is just what a test says.</summary>
public sealed class TestWorld : IGameWorld
{
    public TableMap? MapTable { get; set; }

    public bool IsSimulationMap { get; set; }

    public bool IsElsewhere { get; set; }

    public bool IsOnTheWay { get; set; }

    public bool Playing { get; set; }

    public bool Pause { get; set; }

    public int WorldID { get; set; }

    public bool MapLoadReserved { get; set; }

    public bool ForcedPause { get; private set; }

    public long EventMonsterSummonTID { get; set; }

    public short EventMonsterSummonLevel { get; set; }

    public bool IsCalledMonsterFought { get; set; }

    public bool IsRankEnding { get; set; }

    public SceneObject? Leader { get; set; }

    /// <summary>The camera looks at the leader alone, unless a test says something else.</summary>
    public Sight? Sight
    {
        // Worked out anew at each reading, so it moves with the leader: one at x 12 gives new
        // Sight(12). Without a leader it is null, and setting null brings this rule back.
        get => field ?? (Leader is { Position.X: var x } ? new Sight(x) : null);
        set;
    }

    public bool IsMyLeaderAlive { get; set; } = true;

    public SceneObject? SpawnPoint { get; set; }

    public SceneObject? Pivot { get; set; }

    /// <summary>
    /// Pauses minus releases: two pauses and one release leave 1, and a release too many gives -1.
    /// </summary>
    public int SemiPauses { get; private set; }

    public bool AllPlayed { get; set; } = true;

    /// <summary>Maps that were asked for; 0 for the player's own.</summary>
    public List<long> LoadedMaps { get; } = [];

    /// <summary>Objects of quests that came and went, as "+quest character".</summary>
    public List<string> QuestObjects { get; } = [];

    public int StoppedTimers { get; private set; }

    public SceneObject? FindQuestSpawnPoint(long questID) => SpawnPoint;

    public void LoadMap() => LoadedMaps.Add(0);

    public void LoadMap(long mapID) => LoadedMaps.Add(mapID);

    /// <summary>
    /// Noted as a 0 in LoadedMaps, just like LoadMap without an id.
    /// </summary>
    public void FollowPlayer() => LoadMap();

    public void StopBossTimer() => StoppedTimers++;

    public void SpawnQuestObject(long questID, long characterTID) => QuestObjects.Add($"+{questID} {characterTID}");

    public void DeleteQuestObject(long questID, long characterTID) => QuestObjects.Add($"-{questID} {characterTID}");

    public void SetForcedPause(bool pause) => ForcedPause = pause;

    public void SetSemiPause(bool pause) => SemiPauses += pause ? 1 : -1;

    public bool PlaySemiPause() => AllPlayed;
}
