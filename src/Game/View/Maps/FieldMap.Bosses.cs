using Honeymoor.Game.Field;
using Shared.StaticData;

namespace Honeymoor.Game.View.Maps;

/// <summary>Clears the field for a boss or for summoned monsters and shows them before the fight.</summary>
public sealed partial class FieldMap
{
    private static readonly List<SpawnPoint> NoPoints = [];

    private Routine? _waitingForBoss;
    private Routine? _waitingForEventMonsters;

    public void SpawnBossMonster()
    {
        var points = World.GetSpawnPoint(eDefineUnitType.BossMonster) ?? NoPoints;
        if (Table is not { MapType: eDefineMapType.Dungeon or eDefineMapType.Tower }) World.SetSemiPause(true);
        World.BossRemainTimerEnabled = true;
        if (Table is { MapType: eDefineMapType.Field }) ReturnMonsters();
        DropTargets();
        points.ForEach(static point => point.SpawnCharacter());
        _waitingForBoss?.Stop();
        _waitingForBoss = StartRoutine(WaitToBossMonsterSpawned(points));
    }

    /// <param name="tID">A row of the summons; an unknown one, or an unknown level of it, changes nothing.</param>
    public void SpawnEventMonster(long tID, short level)
    {
        if (TableManager.Instance.Get<TableEventSummon>(tID) is not { } summon) return;
        if (TableManager.Instance.Group<EventSummonLevelDataGroup>()?.FindData(summon.ID, level) is not { } row) return;
        if (World.BossRemainTimerEnabled) EndBossFight();
        (World.EventSummonState, World.EventMonsterKillCount) = (WorldManager.EEventSummonState.Playing, 0);
        World.SetSemiPause(true);
        ReturnMonsters();
        DropTargets();
        var here = World.GetSpawnPoint(eDefineUnitType.EventMonster) ?? NoPoints;
        var points = here.FindAll(point => point.MapRankGID == row.EventSummonID);
        // The party has left his region since he was called, and he comes after it.
        if (points.Count == 0) points = here;
        foreach (var point in points)
        {
            point.Reset();
            point.SetCharacterID(row.EventSummonMonster);
            point.SpawnCharacter();
        }
        _waitingForEventMonsters?.Stop();
        _waitingForEventMonsters = StartRoutine(WaitToEventMonsterSpawned(points, tID, level));
    }

    /// <summary>A boss who was called while a monster was still on its way makes room, also if the camera still shows him.</summary>
    private void EndBossFight()
    {
        _waitingForBoss?.Stop();
        World.StopBossTimer();
        CameraManager.Instance.StopSequence();
        CameraManager.Instance.ResetFollowTarget();
    }

    private static void ReturnMonsters()
    {
        // Whoever goes back to the pool leaves the list by itself.
        while (Characters.GetMonsterList() is { Count: > 0 } monsters)
        {
            var monster = monsters[^1];
            monster.ReturnCharacterResource();
            monsters.Remove(monster);
        }
    }

    private static void DropTargets()
    {
        foreach (var hero in Characters.MyHeroList)
        {
            if (hero.IsAlive()) hero.ResetTarget();
        }
    }

    private static bool IsSpawning(List<SpawnPoint> points) =>
        points.Exists(static point => point.Exists() && point.Waiting) || CameraManager.Instance.SequencePlaying;

    private IEnumerator<Wait> WaitToBossMonsterSpawned(List<SpawnPoint> points)
    {
        while (IsSpawning(points)) yield return Wait.NextFrame;
        var boss = points.Select(static point => point.UnitType == eDefineUnitType.BossMonster ? point.GetAnyAliveCharacter() : null)
            .FirstOrDefault(static boss => boss is not null);
        if (boss is null)
        {
            // Nobody came, so the hunt goes on.
            World.SetSemiPause(false);
            World.StopBossTimer();
            if (Table is { MapType: eDefineMapType.Field }) SpawnNormalMonster();
            yield break;
        }
        points.ForEach(static point => point.AddSemiPaused());
        var isShown = Table is { MapType: eDefineMapType.Field }
            && CameraManager.Instance.SetCameraData(TableManager.Instance.Context.TableConstant?.BossCameraNum ?? 0, boss.Object);
        if (isShown) yield break;
        if (Table is { MapType: eDefineMapType.Field }) World.SetSemiPause(false);
        EventManager.Instance.DispatchEvent(EventType.BossMonsterSpawnedComplete);
    }

    private IEnumerator<Wait> WaitToEventMonsterSpawned(List<SpawnPoint> points, long tID, short level)
    {
        while (IsSpawning(points)) yield return Wait.NextFrame;
        Characters.SetMyLeaderPivot();
        World.SetSemiPause(false);
        if (!points.Exists(static point => point.GetAnyAliveCharacter() is not null))
        {
            World.ResetEventMonsterSummonData();
            SpawnNormalMonster();
            yield break;
        }
        GameEvents.EventMonsterSpawnedCompelete.Raise(tID, level);
    }
}
