using System.Numerics;
using Honeymoor.Game.View.Characters;

namespace Honeymoor.Game.View.Maps;

/// <summary>Maps on which the party hunts: the field with its waves, its boss and its neighbour, and dungeons with a boss alone.</summary>
public static partial class MapTemplates
{
    private const float StartX = GroundView.StartX, MiddleZ = MapCameras.MiddleZ, DungeonStartX = 86f, NeighbourX = 114f, NeighbourZ = -58f, BossX = 182f,
        DungeonBossX = 114f;

    /// <summary>Where neighbours meet, the first of them stand around the party, behind the way and before it in turn.</summary>
    private const float MeetingGap = 12f, MeetingFrontZ = -100f;

    /// <summary>How far monsters follow the party; also a boss has to reach whoever stands farthest back.</summary>
    private const float Leash = 40f;

    private static readonly Vector3 WarpPlace = new(-20f, 0f, 0f);

    /// <summary>What floats over the clearings of each world: a blossom, a lantern, a letter, a slice of toast, a star.</summary>
    private static readonly string[] Drifters = ["blossom", "lantern", "postcard", "toast", "star"];

    private static readonly Vector3[] DrifterPlaces = [new(52f, 9f, -57f), new(98f, 11f, -56f), new(150f, 10f, -57f)];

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
        if (map.MapType == eDefineMapType.Field) AddDrifters(root, map);
        return OpensWorld(map) && LastBoss() is { } lord ? WithEntry(root, lord) : new FieldMap();

        TableCharacter? LastBoss() => TableManager.Instance.Get<TableCharacter>(
            rows.Where(static row => row.UnitType == (short)eDefineUnitType.BossMonster).MaxBy(static row => row.RankMax)?.MobID ?? 0);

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
            var lords = rows.Where(static row => row.UnitType == (short)eDefineUnitType.BossMonster).OrderByDescending(static row => row.RankMax).Take(1);
            if (map.MaxRank == 0) lords = TableManager.Instance.Rows<TableRegionRank>().Where(static row => row.UnitType == (short)eDefineUnitType.BossMonster);
            var place = 0;
            foreach (var lord in lords)
            {
                if (TableManager.Instance.Get<TableCharacter>(TableCharacter.NeighbourIDs + lord.MobID) is not { } neighbour) continue;
                var point = new SpawnPoint { SpawnCount = 1, SpawnCoolTime = 0f, SpawnRadius = 1f, Direction = -1 };
                point.SetCharacterID(neighbour.ID);
                if (map.MaxRank > 0) yield return Point(NeighbourX, NeighbourZ, point);
                else
                {
                    var away = (place + 1) / 2;
                    yield return Point(StartX + (place++ % 2 == 0 ? away : -away) * MeetingGap, away % 2 == 0 ? NeighbourZ : MeetingFrontZ, point);
                }
            }
        }
    }

    /// <summary>The first map of a world, but for the very first of all.</summary>
    private static bool OpensWorld(TableMap map) => map is { MapType: eDefineMapType.Field, StartRank: > 1 }
        && !TableManager.Instance.Rows<TableMap>().Any(other => other.MapType == map.MapType && other.GroupID == map.GroupID && other.StartRank < map.StartRank);

    /// <summary>Whoever comes to a new world for the first time is welcomed by its lord, who then makes room for the party.</summary>
    private static FieldMap WithEntry(SceneObject root, TableCharacter lord)
    {
        var skeleton = new Skeleton(GameAssets.FigureIn(lord.Template).Id);
        var stage = With("Entry", skeleton, new Vector3(StartX, 0f, MiddleZ));
        stage.SetActive(false);
        root.Add(stage);
        var map = new FieldMap { EntryEventTargetPoint = stage, EntryEventSkeleton = skeleton, EntryEventAnimationName = "welcome" };
        map.OnEntryEventComplete += () => stage.SetActive(false);
        return map;
    }

    /// <summary>Something small that belongs to the world floats over the clearings.</summary>
    private static void AddDrifters(SceneObject root, TableMap map)
    {
        var icon = Drifters[(int)Math.Clamp(map.GroupID - 1, 0, Drifters.Length - 1)];
        for (var i = 0; i < DrifterPlaces.Length; i++)
        {
            var picture = new SpriteView { Sprite = Core.LoadAsset<ISprite>("icons/" + icon) };
            var drifter = With("Drifter", picture);
            drifter.AddComponent(new EnvObject { Image = picture, Loop = true, PlayOnStart = true, TimeLines = Drift(DrifterPlaces[i], i % 2 == 0 ? 1f : -1f) });
            root.Add(drifter);
        }
    }

    /// <summary>Comes out of nothing, sways along and is gone.</summary>
    private static EnvObject.TimeLine[] Drift(Vector3 from, float side)
    {
        var scale = new Vector3(0.55f);
        return
        [
            At(0f, 0f, 0f, -14f, 0f), At(2f, 2.5f, 0.6f, 8f, 1f), At(5f, 6f, 1.6f, -12f, 1f), At(8f, 9.5f, 1f, 10f, 1f), At(11f, 13f, 2.4f, -8f, 1f),
            At(13f, 15.5f, 3f, 6f, 0f), At(17f, 15.5f, 3f, 6f, 0f),
        ];

        EnvObject.TimeLine At(float time, float way, float height, float roll, float opacity) => new()
        {
            MaxTime = time, Position = from + new Vector3(way * side, height, 0f), Scale = scale, Rotation = new Vector3(0f, 0f, roll),
            Color = new Vector4(1f, 1f, 1f, opacity),
        };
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
