using Honeymoor.Game.Field;
using Honeymoor.Game.View.Characters;

namespace Honeymoor.Game.View.Maps;

/// <summary>Where everybody stands on a map up to a rank. Of all its ranks a map wakes only the one that it needs.</summary>
public sealed class MapRank : Component
{
    private readonly Dictionary<eDefineUnitType, List<SpawnPointGroup>> _spawnPointGroupDict = [];
    private readonly List<SpawnPointGroup> _questPointGroupList = [];

    /// <summary>The highest rank that this arrangement serves.</summary>
    public int Rank { get; init; }

    /// <summary>Tells the world of all points, and makes it forget those of others.</summary>
    public void SetWorldSpawnPoint()
    {
        WorldManager.Instance.ClearQuestSpawnPoint();
        WorldManager.Instance.ClearAllSpawnPoint();
        foreach (var group in AllGroups()) group.SetWorldPoint();
    }

    /// <summary>Chooses where the party appears. An arrangement without a place for it leaves the one chosen before.</summary>
    public void SetHeroSpawnPoint()
    {
        if (_spawnPointGroupDict.ContainsKey(eDefineUnitType.Hero)) CharacterManager.Instance.MySpawnPoint = GetRandSpawnPoint(eDefineUnitType.Hero);
    }

    /// <summary>A random point of a kind, out of a random group that has any.</summary>
    public SpawnPoint? GetRandSpawnPoint(eDefineUnitType type)
    {
        if (!_spawnPointGroupDict.TryGetValue(type, out var groups)) return null;
        var start = CharacterManager.Instance.Random.Next(groups.Count);
        for (var i = 0; i < groups.Count; i++)
        {
            if (groups[(start + i) % groups.Count].GetRandSpawnPoint() is { } point) return point;
        }
        return null;
    }

    public void SpawnCharacter(eDefineUnitType type) => _spawnPointGroupDict.GetValueOrDefault(type)?.ForEach(static group => group.SpawnCharacter());

    public void SetPause(bool pause)
    {
        foreach (var group in AllGroups()) group.SetPause(pause);
    }

    public void ReturnResources()
    {
        foreach (var group in AllGroups()) group.ReturnResources();
    }

    protected override void OnCreated()
    {
        var groups = new List<SpawnPointGroup>();
        Object.CollectComponents(groups);
        foreach (var group in groups)
        {
            if (!group.Object.IsSwitchedOnBelow(Object)) continue;
            group.SetSpawnPointList();
            if (group.QuestGroup) _questPointGroupList.Add(group);
            else if (_spawnPointGroupDict.TryGetValue(group.UnitType, out var known)) known.Add(group);
            else _spawnPointGroupDict[group.UnitType] = [group];
        }
    }

    private IEnumerable<SpawnPointGroup> AllGroups() => _questPointGroupList.Concat(_spawnPointGroupDict.Values.SelectMany(static groups => groups));
}
