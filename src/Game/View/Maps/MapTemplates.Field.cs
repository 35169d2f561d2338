using System.Numerics;

namespace Honeymoor.Game.View.Maps;

/// <summary>Maps on which the party hunts: the field with its waves, its boss and its neighbour, and dungeons with a boss alone.</summary>
public static partial class MapTemplates
{
    private const float StartX = GroundView.StartX, MiddleZ = MapCameras.MiddleZ, DungeonStartX = 86f, NeighbourX = 114f, NeighbourZ = -58f, BossX = 182f,
        DungeonBossX = 114f;

    /// <summary>How far monsters follow the party; also a boss has to reach whoever stands farthest back.</summary>
    private const float Leash = 40f;

    private static readonly Vector3 WarpPlace = new(-20f, 0f, 0f);

    /// <summary>Where waves come from, most of them on one of the clearings that follow each other every 72 units;
    /// two arrangements take turns from band to band. Neighbouring places belong to different kinds of monsters.</summary>
    private static readonly (float X, float Z)[][] WavePlaces =
    [
        [(28f, -68f), (92f, -94f), (168f, -67f), (184f, -92f)],
        [(34f, -92f), (108f, -67f), (20f, -68f), (174f, -92f)],
    ];

    private static FieldMap AddField(SceneObject root, TableMap map)
    {
        var rows = TableManager.Instance.Rows<TableRegionRank>().Where(row => row.MapID == map.ID).ToArray();
        var bands = GroupsOf(eDefineUnitType.NormalMonster).SelectMany(static group => group).Select(static row => row.RankMax).Distinct().Order()
            .DefaultIfEmpty(map.MaxRank).ToArray();
        for (var band = 0; band < bands.Length; band++) root.Add(Arrange(band, bands[band]));
        return new FieldMap();

        IGrouping<long, TableRegionRank>[] GroupsOf(eDefineUnitType type) =>
            [.. rows.Where(row => row.UnitType == (short)type).GroupBy(static row => row.GroupID)];

        SceneObject Arrange(int band, long lastRank)
        {
            var rank = With($"Rank{lastRank}", new MapRank { Rank = (int)lastRank });
            rank.Add(Group("Hero", eDefineUnitType.Hero,
                Point(map.MapType == eDefineMapType.Dungeon ? DungeonStartX : StartX, MiddleZ, new SpawnPoint { Direction = 1 })));
            var waves = GroupsOf(eDefineUnitType.NormalMonster);
            if (waves.Length > 0)
            {
                rank.Add(Group("NormalMonster", eDefineUnitType.NormalMonster,
                    [.. WavePlaces[band % WavePlaces.Length].Select((place, i) => Point(place.X, place.Z, Wave(waves[i % waves.Length].Key)))]));
            }
            rank.Add(Foes("BossMonster", eDefineUnitType.BossMonster, radius: 0f));
            rank.Add(Foes("EventMonster", eDefineUnitType.EventMonster, radius: 2f));
            if (map.MapType == eDefineMapType.Field) rank.Add(Group("NPC", eDefineUnitType.NPC, [.. Neighbours()]));
            return rank;
        }

        SceneObject Foes(string name, eDefineUnitType type, float radius) =>
            Group(name, type, [.. GroupsOf(type).Select(group => Foe(map, group.Key, radius))]);

        IEnumerable<SceneObject> Neighbours()
        {
            var lord = rows.Where(static row => row.UnitType == (short)eDefineUnitType.BossMonster).MaxBy(static row => row.RankMax);
            if (lord is null || TableManager.Instance.Get<TableCharacter>(TableCharacter.NeighbourIDs + lord.MobID) is not { } neighbour) yield break;
            var point = new SpawnPoint { SpawnCount = 1, SpawnCoolTime = 0f, SpawnRadius = 1f, Direction = -1 };
            point.SetCharacterID(neighbour.ID);
            yield return Point(NeighbourX, NeighbourZ, point);
        }
    }

    private static SpawnPoint Wave(long group) => new()
    {
        MapRankGID = group,
        SpawnCount = 3,
        SpawnCoolTime = 5f,
        AutoSpawn = true,
        PatrolType = 1,
        PatrolMinDistance = 4f,
        PatrolMaxDistance = 10f,
        PatrolCoolTime = 6f,
        ReturnDistance = Leash,
        ReturnRadius = 6f,
    };

    /// <summary>Somebody whom the party meets face to face.</summary>
    private static SceneObject Foe(TableMap map, long group, float radius)
    {
        var made = Point(map.MapType == eDefineMapType.Dungeon ? DungeonBossX : BossX, MiddleZ, new SpawnPoint
        {
            MapRankGID = group,
            SpawnCount = 1,
            SpawnCoolTime = 0f,
            SpawnRadius = radius,
            Direction = -1,
            SetInfinitySearchRange = true,
            ReturnDistance = Leash,
        });
        made.Add(new SceneObject(SpawnPoint.WarpPointName) { LocalPosition = WarpPlace });
        return made;
    }
}
