/*
 * Runs one labyrinth floor at a time by picking a room at random from the groups that the spawn
 * table allows for it. InitializeMap clears what is left of the floor before, registers the points
 * of the chosen room with the world and only then spawns, because spawning the monsters reads
 * those points back from the world. Later steps of the floor come in through UpdateEvent, which
 * brings the trader, the portal and the box. ReturnFloor empties the floor both before a new start
 * and when the map gives back its resources.
 */
using System.Numerics;
using Honeymoor.Game.View.Pools;
using Shared.StaticData;

namespace Honeymoor.Game.View.Maps;

/// <summary>One floor of the labyrinth after the other: each has one of the rooms that it may have, and in the end a trader, a way out and a box.</summary>
public sealed class LabyrinthMap : BaseMap
{
    private const float BoxRadius = 5f;

    /// <summary>Things that fly out of a box, whatever is in it.</summary>
    private const int BoxDrops = 50;

    /// <summary>
    /// The map builder also puts this point into the NPC group, so pausing or clearing the groups
    /// reaches the trader too.
    /// </summary>
    public SpawnPoint? TraderSpawnPoint { get; init; }

    public SpawnPoint? PortalSpawnPoint { get; init; }

    /// <summary>The treasure of the floor, once it is there.</summary>
    public TreasureBox? BoxObject { get; private set; }

    /// <summary>
    /// Filled once in OnCreated, which has to run before a room can be chosen.
    /// </summary>
    public List<SpawnPointGroup> SpawnPointGroupList { get; } = [];

    public override void InitializeMap()
    {
        base.InitializeMap();
        ReturnFloor();
        SetWorldPoints();
        SpawnHero(reset: true, eDefinePresetType.PresetLabyrinth);
        SpawnMonsters();
        World.LabyrinthBattleCheckReserved = false;
        World.LabyrinthRemainTimerEnabled = false;
        // The time is refilled while the timer is still off; without the constants it is 0.
        World.LabyrinthRemainTime = TableManager.Instance.Context.TableConstant?.LabyrinthFloorLimitTime ?? 0;
    }

    public override void ReturnResources()
    {
        ReturnFloor();
        base.ReturnResources();
    }

    /// <summary>Chooses a room for the floor. On floors without a room nobody appears.</summary>
    public void SetWorldPoints()
    {
        if (TableManager.Instance.Group<LabyrinthSpawnDataGroup>() is not { } rooms) return;
        var floor = DataManager.Instance.LabyrinthFloor;
        var possible = SpawnPointGroupList.FindAll(group => group.UnitType != eDefineUnitType.Hero && rooms.IsValidate(floor, group.Object.Name));
        // Next(0) returns 0, which would index into an empty list. Leaving here also keeps the
        // hero's point and the active state of all groups as they were.
        if (possible.Count == 0) return;
        var room = possible[Characters.Random.Next(possible.Count)];
        foreach (var group in SpawnPointGroupList)
        {
            if (group.UnitType == eDefineUnitType.Hero)
            {
                Characters.MySpawnPoint = group.GetRandSpawnPoint();
                continue;
            }
            // NPC groups stay in use whichever room is drawn. If hedge-ring and hedge-lane are
            // possible and Next(2) gives 0, hedge-ring is registered and switched on, and the
            // other rooms are switched off.
            var isUsed = group == room || group.UnitType == eDefineUnitType.NPC;
            if (isUsed) group.SetWorldPoint();
            group.Object.SetActive(isUsed);
        }
    }

    public static void SpawnMonsters()
    {
        World.GetSpawnPoint(eDefineUnitType.NormalMonster)?.ForEach(static point => point.SpawnCharacter());
        World.GetSpawnPoint(eDefineUnitType.BossMonster)?.ForEach(static point => point.SpawnCharacter());
    }

    public override void SetPause(bool pause) => SpawnPointGroupList.ForEach(group => group.SetPause(pause));

    /// <summary>Replaces the trader; an unknown one only leaves.</summary>
    public void SpawnNpc(long traderTID)
    {
        TraderSpawnPoint?.ReturnResource();
        if (TableManager.Instance.Get<TableLabyrinthTrader>(traderTID) is { } trader) TraderSpawnPoint?.SpawnCharacter(trader.NPCID);
    }

    public void SpawnPortal(long portalTID)
    {
        PortalSpawnPoint?.ReturnResource();
        PortalSpawnPoint?.SpawnCharacter(portalTID);
    }

    /// <summary>Puts a treasure box where the last monster fell, opens it and lets what was in it fly to the leader.</summary>
    public void SpawnBox(long tID, RewardResultPacket reward)
    {
        if (TableManager.Instance.Get<TableLabyrinthBox>(tID) is not { } row) return;
        BoxObject?.Object.Destroy();
        var place = World.LabyrinthBoxSpawnPosition;
        BoxObject = Core.InstantiateAsync(row.BoxTemplate, Object, place).Result?.GetComponent<TreasureBox>();
        BoxObject?.Open(() => OnTreasureBoxOpenComplete(place, reward));
    }

    public override void UpdateEvent(EventData data)
    {
        switch (data.Type)
        {
            case EventType.HeroSpawn:
                SpawnHero(reset: false, eDefinePresetType.PresetLabyrinth);
                break;
            case EventType.MonsterSpawn:
                SpawnMonsters();
                break;
            case EventType.NPCSpawn:
                // Data that can't be read counts as trader 0; if the table has no such row, the
                // present trader leaves and nobody follows.
                SpawnNpc(GameEvents.NPCSpawn.TryRead(data, out var trader) ? trader : 0);
                break;
            case EventType.Labyrinth_SpawnBox:
                var (box, reward) = GameEvents.LabyrinthSpawnBox.Read(data);
                SpawnBox(box, reward);
                break;
            case EventType.Labyrinth_SpawnPortal:
                SpawnPortal(GameEvents.LabyrinthSpawnPortal.Read(data));
                break;
            // Caught here so that it doesn't reach the base class.
            case EventType.Labyrinth_ChangeFloor:
                break;
            default:
                base.UpdateEvent(data);
                break;
        }
    }

    protected override void OnCreated()
    {
        Object.CollectComponents(SpawnPointGroupList);
        SpawnPointGroupList.ForEach(static group => group.SetSpawnPointList());
    }

    private void OnTreasureBoxOpenComplete(Vector3 place, RewardResultPacket reward)
    {
        var drops = ResourceManager.Instance.DropItemPool;
        var id = Table?.ID ?? 0;
        // Raised first, so that the place and the loot queued below share a number of their own.
        drops.DropItemSerial++;
        drops.EnqueueRadius(id, BoxRadius);
        drops.EnqueuePosition(drops.DropItemSerial, id, place);
        // Whole division shares out the drops: 3 rewards give 50 / 3 = 16. Max keeps a count of 0
        // from dividing by zero and gives 50.
        drops.StartLooting(drops.DropItemSerial, id, reward, BoxDrops / Math.Max(1, reward.RewardCount));
    }

    private void ReturnFloor()
    {
        SpawnPointGroupList.ForEach(static group => group.ReturnResources());
        Characters.ClearAllCharacter();
        ResourceManager.Instance.DropItemPool.ReturnViewResources();
        // The next floor is seen in this very frame.
        BoxObject?.Object.DestroyNow();
        // Forgotten, so that a second call or the next SpawnBox doesn't destroy it again.
        BoxObject = null;
    }
}
