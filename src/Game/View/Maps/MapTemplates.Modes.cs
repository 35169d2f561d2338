using System.Numerics;

namespace Honeymoor.Game.View.Maps;

/// <summary>The maps of battles that scenes set up themselves, and the rooms of the labyrinth.</summary>
public static partial class MapTemplates
{
    private const int ArenaSlots = 25;
    private const float EntranceX = 152f;

    /// <summary>World units per second of heroes who walk.</summary>
    private const float PartySpeed = 20f;

    /// <summary>The rooms of the labyrinth by the names that its rows know, and where their monsters stand.</summary>
    private static readonly (string Name, eDefineUnitType Type, (float X, float Z)[] Places)[] Rooms =
    [
        ("hedge-ring", eDefineUnitType.NormalMonster, [(172f, -66f), (188f, -74f), (188f, -88f), (172f, -96f)]),
        ("hedge-lane", eDefineUnitType.NormalMonster, [(168f, -80f), (177f, -75f), (186f, -86f), (194f, -80f)]),
        ("hedge-corner", eDefineUnitType.NormalMonster, [(174f, -68f), (186f, -64f), (192f, -74f)]),
        ("hedge-gate", eDefineUnitType.BossMonster, [(186f, MiddleZ)]),
    ];

    private static ArenaMap AddArena(SceneObject root, TableMap map, GroundView ground)
    {
        root.Add(new SceneObject("Area")
        {
            Children =
            [
                new SceneObject("MinPosition") { LocalPosition = new Vector3(map.ServerLocationLimitValue_X_Min, 0f, map.ServerLocationLimitValue_Z_Min) },
                new SceneObject("MaxPosition") { LocalPosition = new Vector3(map.ServerLocationLimitValue_X_Max, 0f, map.ServerLocationLimitValue_Z_Max) },
            ],
        });
        root.Add(Slots("MySpawnPoints", ISlotPosition.OwnSide));
        root.Add(Slots("EnemySpawnPoints", ISlotPosition.EnemySide));
        if (map.MapType == eDefineMapType.BossRush) root.AddComponent(new MovingWalk { Ground = ground, Delta = -PartySpeed });
        return new ArenaMap();
    }

    /// <summary>The places of a party, as in the arena.</summary>
    private static SceneObject Slots(string name, TeamType team)
    {
        var places = TableManager.Instance.Rows<TableArenaPosition>().Where(row => (int)row.Team == (int)team && row.Slot < ArenaSlots);
        return new SceneObject(name)
        {
            Children = [.. places.Select(static row => new SceneObject($"SpawnPoint_{row.Slot}")
            {
                LocalPosition = new Vector3(row.Position_X, 0f, row.Position_Z),
            })],
        };
    }

    private static LabyrinthMap AddLabyrinth(SceneObject root, TableMap map)
    {
        SpawnPoint trader = new() { SpawnCount = 1, SpawnCoolTime = 0f, SpawnRadius = 0f },
            portal = new() { SpawnCount = 1, SpawnCoolTime = 0f, SpawnRadius = 0f };
        root.Add(Group("Hero", eDefineUnitType.Hero, Point(EntranceX, MiddleZ, new SpawnPoint { Direction = 1 })));
        // On the path before the clearing no party hides them, however large it is, and what they say covers no face.
        root.Add(Group("NPC", eDefineUnitType.NPC, Point(EntranceX + 12f, -133f, trader), Point(EntranceX + 30f, -125f, portal)));
        foreach (var (name, type, places) in Rooms)
        {
            var isGuard = type == eDefineUnitType.BossMonster;
            root.Add(Group(name, type, [.. places.Select(place => Point(place.X, place.Z, new SpawnPoint
            {
                LabyrinthGID = map.ID * 10 + (int)type, SpawnCount = isGuard ? 1 : 2, SpawnCoolTime = 0f, SpawnRadius = isGuard ? 0f : 5f, Direction = -1,
                ReturnDistance = Leash,
            }))]));
        }
        return new LabyrinthMap { TraderSpawnPoint = trader, PortalSpawnPoint = portal };
    }
}
