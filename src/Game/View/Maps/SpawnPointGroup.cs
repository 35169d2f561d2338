using Honeymoor.Game.Field;
using Honeymoor.Game.View.Characters;

namespace Honeymoor.Game.View.Maps;

/// <summary>The spawn points of one kind below one object.</summary>
public sealed class SpawnPointGroup : Component
{
    public eDefineUnitType UnitType { get; init; }

    /// <summary>Its points serve quests and spawn only for them.</summary>
    public bool QuestGroup { get; init; }

    public List<SpawnPoint> SpawnPointList { get; } = [];

    /// <summary>Takes over the points that stand on its object and below.</summary>
    public void SetSpawnPointList()
    {
        SpawnPointList.Clear();
        Object.CollectComponents(SpawnPointList);
        SpawnPointList.RemoveAll(point => !point.Object.IsSwitchedOnBelow(Object));
        foreach (var point in SpawnPointList) (point.Group, point.UnitType) = (this, UnitType);
    }

    public SpawnPoint? GetRandSpawnPoint() => SpawnPointList.Count == 0 ? null : SpawnPointList[CharacterManager.Instance.Random.Next(SpawnPointList.Count)];

    /// <summary>Tells the world of the points.</summary>
    public void SetWorldPoint()
    {
        foreach (var point in SpawnPointList)
        {
            if (QuestGroup) WorldManager.Instance.AddQuestSpawnPoint(point);
            else WorldManager.Instance.AddSpawnPoint(UnitType, point);
        }
    }

    public void SpawnCharacter()
    {
        foreach (var point in SpawnPointList)
        {
            if (!point.UseSpawnCooltimeAtStart) point.SpawnCharacter();
        }
    }

    public void SetPause(bool pause) => SpawnPointList.ForEach(point => point.SetPause(pause));

    public void ReturnResources() => SpawnPointList.ForEach(static point => point.ReturnResource());
}
