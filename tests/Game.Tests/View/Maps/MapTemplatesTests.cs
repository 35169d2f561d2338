/*
 * Checks the maps against the static tables: monsters and bosses of the field by rank, the map
 * class for each mode, a returning lord and the boss of a dungeon. Expected works out from the
 * table rows which monsters a rank should have, and Present reads which ones stand there, both as
 * sorted ids without duplicates. Tests that need monsters run a FieldGame, while the one about
 * templates just instantiates them in a TestGame.
 */
using Honeymoor.Game.Field;
using Honeymoor.Game.View.Characters;
using Honeymoor.Game.View.Maps;

namespace Honeymoor.Game.Tests.View.Maps;

public sealed class MapTemplatesTests
{
    private static WorldManager World => WorldManager.Instance;

    [Fact]
    public void Each_rank_of_the_field_has_its_own_monsters_and_boss()
    {
        using var field = new FieldGame();
        var rows = TableManager.Instance.GetGroup<TableRegionRank>()!.GetList();
        foreach (var map in TableManager.Instance.GetGroup<TableMap>()!.GetList().Where(static map => map is { MapType: eDefineMapType.Field, MaxRank: > 0 }))
        {
            // The two ends of a map's range are where a wrong bound would pick a neighbouring row.
            foreach (var rank in new[] { map.StartRank, map.MaxRank })
            {
                field.Enter(rank);
                // Checked before the boss is called, while the waves are still undisturbed.
                Assert.Equal(Expected(rows, map.ID, eDefineUnitType.NormalMonster, rank), Present(eDefineUnitType.NormalMonster));

                EventManager.Instance.DispatchEvent(EventType.BossMonsterSpawn, 0, 0L);
                Assert.True(field.RunUntil(static () => Present(eDefineUnitType.BossMonster).Length > 0), $"Rank {rank} has no boss");
                Assert.Equal(Expected(rows, map.ID, eDefineUnitType.BossMonster, rank), Present(eDefineUnitType.BossMonster));
            }
        }
        // Covers the whole journey, so an error on any of the maps fails the test even if the
        // monsters were right.
        Assert.Empty(field.Game.Host.Errors);
    }

    [Theory]
    [InlineData(eDefineMapType.Arena, typeof(ArenaMap))]
    [InlineData(eDefineMapType.Tower, typeof(ArenaMap))]
    [InlineData(eDefineMapType.BossRush, typeof(ArenaMap))]
    [InlineData(eDefineMapType.Dungeon, typeof(FieldMap))]
    [InlineData(eDefineMapType.Labyrinth, typeof(LabyrinthMap))]
    public void Each_mode_has_its_map(eDefineMapType type, Type kind)
    {
        using var game = new TestGame().WithTables();
        foreach (var row in TableManager.Instance.GetGroup<TableMap>()!.GetList().Where(map => map.MapType == type))
        {
            var map = Core.Instantiate(row.Template)!.GetComponent<BaseMap>();
            Assert.IsType(kind, map);
            Assert.NotEmpty(map.CameraDataList);
            // What follows concerns maps on which two sides face each other.
            if (map is not ArenaMap) continue;
            for (var slot = 0; slot < 25; slot++)
            {
                // Slots are paired by number from 0 to 24, and the player's point must lie left of
                // its opponent's. A missing point fails here as well.
                var (mine, enemys) = (map.Object.Find($"MySpawnPoints/SpawnPoint_{slot}")!, map.Object.Find($"EnemySpawnPoints/SpawnPoint_{slot}")!);
                Assert.True(mine.Position.X < enemys.Position.X);
            }
        }
        Assert.Empty(game.Host.Errors);
    }

    [Fact]
    public void The_lord_of_an_area_comes_back_as_a_neighbour()
    {
        using var field = new FieldGame();
        // Nobody may stand here beforehand, or the last check would not prove that the lord came
        // from the data.
        Assert.Empty(CharacterManager.Instance.NpcList);
        // The cool time is the very moment that HuntingPlayer.Fill sets as server time, and a lord
        // whose time is just up already comes.
        DataManager.Instance.UpdateNpcDataList([new FieldNpcDataPacket { TID = 51301201, CoolTime = HuntingPlayer.Now }]);
        EventManager.Instance.DispatchEvent(EventType.NPCSpawn);
        Assert.Equal(51301201, Assert.Single(CharacterManager.Instance.NpcList).Table?.ID);
    }

    [Fact]
    public void Dungeons_let_the_party_meet_their_boss()
    {
        using var field = new FieldGame(level: 60);
        var level = TableManager.Instance.GetGroup<TableDungeonLevel>()!.GetList()[0];
        // Level, dungeon and formation are chosen before LoadMap, as the player would do before
        // going in.
        var dungeons = DataManager.Instance.DungeonData;
        (dungeons.LevelTable, dungeons.TableData) = (level, TableManager.Instance.GetGroup<TableDungeon>()!.GetList()[0]);
        DataManager.Instance.SetFormationData(eDefinePresetType.PresetDungeon, 0, "1", [.. HuntingPlayer.Party.Select(static (id, slot) => (id, (short)slot))]);
        World.LoadMap(4001);

        Assert.True(field.RunUntil(static () => Present(eDefineUnitType.BossMonster).Length > 0));
        // The banner that announces the boss ends with this.
        World.SetSemiPause(false);
        var boss = CharacterManager.Instance.MonsterList[0];
        // Health below the full value is the sign that someone has reached the boss and struck.
        Assert.True(field.RunUntil(() => boss.HealthPt < boss.GetStat(eDefineStatType.Health)), "Nobody attacks the boss");
        Assert.Empty(field.Game.Host.Errors);
    }

    /// <summary>
    /// RankMax is the inclusive upper end of a row's range, so in each group the row with the
    /// smallest RankMax not below the rank applies. With rows up to 10, 20 and 30, ranks 15 and 20
    /// both get the second row and rank 21 the third.
    /// </summary>
    private static long[] Expected(IEnumerable<TableRegionRank> rows, long map, eDefineUnitType type, long rank) =>
        [.. rows.Where(row => row.MapID == map && row.UnitType == (short)type && row.RankMax >= rank).GroupBy(static row => row.GroupID)
            .Select(static group => group.MinBy(static row => row.RankMax)!.MobID).Distinct().Order()];

    /// <summary>
    /// Reduced to sorted ids without duplicates, so that neither the number of monsters nor the
    /// order of their arrival matters in a comparison.
    /// </summary>
    private static long[] Present(eDefineUnitType type) =>
        [.. CharacterManager.Instance.MonsterList.Where(monster => monster.UnitType == type).Select(static monster => monster.Table!.ID).Distinct().Order()];
}
