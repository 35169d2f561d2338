/*
 * Keeps two independent indexes of spawn points: a list for each unit type, and a single point for
 * each quest id. Adding to or clearing one leaves the other as it was, so a point that serves both
 * must be entered and removed in both. SpawnQuestObject and DeleteQuestObject go through the quest
 * index, which must already hold the quest's point; otherwise they return without touching a
 * character or the quest's progress.
 */
using Honeymoor.Game.View.Maps;

namespace Honeymoor.Game.Field;

/// <summary>The places where characters appear, by kind and by quest.</summary>
public sealed partial class WorldManager
{
    private readonly Dictionary<long, SpawnPoint> _questSpawnPointDict = [];

    public Dictionary<eDefineUnitType, List<SpawnPoint>> SpawnPointContainer { get; } = [];

    /// <summary>Where the party stands to meet the boss.</summary>
    public SceneObject? HeroWarpPosition { get; set; }

    public void AddSpawnPoint(eDefineUnitType unitType, SpawnPoint? point)
    {
        if (unitType == eDefineUnitType.None || point is null) return;
        if (!SpawnPointContainer.TryGetValue(unitType, out var points)) SpawnPointContainer[unitType] = points = [];
        points.Add(point);
    }

    public List<SpawnPoint>? GetSpawnPoint(eDefineUnitType unitType) => SpawnPointContainer.GetValueOrDefault(unitType);

    /// <summary>
    /// Null for a type without a list as well as for an index outside it: with two points, 0 and 1
    /// find one, while 2 or -1 gives null.
    /// </summary>
    public SpawnPoint? GetSpawnPoint(eDefineUnitType unitType, int index) => GetSpawnPoint(unitType)?.ElementAtOrDefault(index);

    /// <summary>
    /// Unlike ClearAllSpawnPoint, this drops the list without resetting its points.
    /// </summary>
    public void ClearSpawnPoint(eDefineUnitType unitType) => SpawnPointContainer.Remove(unitType);

    /// <summary>Forgets all points. Those of monsters start their cool times anew.</summary>
    public void ClearAllSpawnPoint()
    {
        foreach (var (type, points) in SpawnPointContainer)
        {
            if (type != eDefineUnitType.Hero) points.ForEach(static point => point.Reset());
        }
        SpawnPointContainer.Clear();
    }

    public void AddQuestSpawnPoint(SpawnPoint? point)
    {
        // A null point yields no ids, so the body never runs with one. A quest has one point at a
        // time: the last one added replaces the earlier.
        foreach (var questID in point?.QuestIDs ?? []) _questSpawnPointDict[questID] = point!;
    }

    public void RemoveQuestSpawnPoint(SpawnPoint? point)
    {
        foreach (var questID in point?.QuestIDs ?? []) _questSpawnPointDict.Remove(questID);
    }

    public SpawnPoint? FindQuestSpawnPoint(long questID) => _questSpawnPointDict.GetValueOrDefault(questID);

    public void ClearQuestSpawnPoint() => _questSpawnPointDict.Clear();

    /// <summary>Lets a character appear where its quest wants it.</summary>
    public void SpawnQuestObject(long questID, long characterID)
    {
        if (FindQuestSpawnPoint(questID) is not { } point) return;
        point.SpawnCharacter(characterID);
        QuestManager.Instance.UpdateQuest(eDefineConditionType.ObjectSummon, characterID, 1);
    }

    public void DeleteQuestObject(long questID, long characterID)
    {
        if (FindQuestSpawnPoint(questID) is not { } point) return;
        point.ResetCharacter(characterID);
        QuestManager.Instance.UpdateQuest(eDefineConditionType.ObjectDelete, characterID, 1);
    }

    SceneObject? IGameWorld.FindQuestSpawnPoint(long questID) => FindQuestSpawnPoint(questID)?.Object;
}
