/*
 * Checks how spawn points make, replace and take back characters, and how SpawnHero treats the
 * party. Add places a point in the running scene, SpawnCharacter starts a run, and time has to
 * pass before a run of several is complete. Waiting tells that a run is under way, and
 * CharacterList holds what the point has made and not yet taken back. The tests about heroes
 * change the leader or the leader's data and then call SpawnHero, which has to carry that over to
 * the field.
 */
using System.Numerics;
using Honeymoor.Engine;
using Honeymoor.Game.Field;
using Honeymoor.Game.Tests.Player;
using Honeymoor.Game.View.Characters;
using Honeymoor.Game.View.Maps;

namespace Honeymoor.Game.Tests.View.Maps;

public sealed class SpawnPointTests : IDisposable
{
    private const long Monster = 1210101, Npc = 51301201;

    private readonly FieldGame _field = new();

    /// <summary>
    /// The number of characters after each run of a point that makes at most five, two at a time; one of them is taken away
    /// between the runs.
    /// </summary>
    [Theory]
    [InlineData(ESpawnType.SpawnAtCount, 5, 5, 5)]
    [InlineData(ESpawnType.SpawnAtEachCoolTime, 2, 3, 4)]
    [InlineData(ESpawnType.SpawnOnlyOne, 1, 1, 1)]
    [InlineData(ESpawnType.SpawnAtCountAfterEachCoolTime, 5, 5, 5)]
    public void A_run_makes_as_many_as_its_kind_says(ESpawnType type, params int[] counts)
    {
        // SpawnAtEachCoolTime adds two to whatever is left: 2, then 1 + 2 = 3, then 2 + 2 = 4.
        // Both kinds with a count fill up to five again, and SpawnOnlyOne up to one.
        var point = Add(new SpawnPoint { SpawnType = type, SpawnCount = 5, SpawnPerUnitCount = 2, SpawnCoolTime = 0f });
        foreach (var count in counts)
        {
            point.SpawnCharacter(Monster);
            _field.Run(0.5f);
            Assert.Equal((count, true, false), (point.CharacterList.Count, point.SpawnComplete, point.Waiting));
            point.ResetCharacter(point.CharacterList[0]);
        }
    }

    [Fact]
    public void A_newer_run_replaces_the_one_under_way_and_taking_all_back_ends_it()
    {
        var point = Add(new SpawnPoint { SpawnCount = 5, SpawnCoolTime = 0f });
        point.SpawnCharacter(Monster);
        point.SpawnCharacter(Monster);
        // No time has passed since the two calls, so the second run must still be pending.
        Assert.True(point.Waiting);
        _field.Run(0.5f);
        // If the first run had gone on beside the second, there could be up to ten.
        Assert.Equal(5, point.CharacterList.Count);

        // Makes room first, so that the new run has something to do when ReturnResource cuts it
        // off.
        point.ResetCharacter(Monster);
        point.SpawnCharacter(Monster);
        point.ReturnResource();
        _field.Run(0.5f);
        Assert.Equal((0, false), (point.CharacterList.Count, point.Waiting));
    }

    [Fact]
    public void While_the_boss_is_there_waves_wait_a_whole_cool_time()
    {
        var point = Add(new SpawnPoint { SpawnCount = 1, SpawnCoolTime = 2f, AutoSpawn = true, MapRankGID = 11 });
        point.Object.AddComponent(new SpawnPointGroup { UnitType = eDefineUnitType.NormalMonster }).SetSpawnPointList();
        _field.Run(0.1f);
        // Takes away the only character, so that the point has a reason to spawn again.
        point.ResetCharacter(point.CharacterList[0]);

        WorldManager.Instance.BossRemainTimerEnabled = true;
        // Five seconds are well over the cool time of two, yet nothing may come. Once the timer is
        // off the two seconds count from the start: none after 1.8, one after 2.2.
        _field.Run(5f);
        Assert.Empty(point.CharacterList);
        WorldManager.Instance.BossRemainTimerEnabled = false;
        _field.Run(1.8f);
        Assert.Empty(point.CharacterList);
        _field.Run(0.4f);
        Assert.Single(point.CharacterList);
    }

    [Theory]
    [InlineData(eDefineUnitType.NPC, Monster, 0)]
    [InlineData(eDefineUnitType.NPC, Npc, 1)]
    [InlineData(eDefineUnitType.None, Npc, 1)]
    [InlineData(eDefineUnitType.None, 1100601, 0)]
    [InlineData(eDefineUnitType.None, 12345, 0)]
    public void Points_take_only_their_own_kind(eDefineUnitType type, long id, int count)
    {
        var point = Add(new SpawnPoint { SpawnCount = 1, SpawnCoolTime = 0f });
        // The group gives the point its unit type. NPC turns a monster away, while None takes an
        // NPC but neither the hero 1100601 nor the id 12345.
        point.Object.AddComponent(new SpawnPointGroup { UnitType = type }).SetSpawnPointList();
        point.SpawnCharacter(id);
        // No time is allowed to pass here, so the first character has to be made within the call
        // itself.
        Assert.Equal(count, point.CharacterList.Count);
    }

    [Theory]
    [InlineData(1, 10, 0)]
    [InlineData(-1, 0, 10)]
    [InlineData(0, 2, 2)]
    public void New_characters_look_where_the_point_says(int direction, int leastRight, int leastLeft)
    {
        // Direction 1 makes all ten look right and -1 all ten left, while 0 mixes them, with at
        // least two each way.
        var point = Add(new SpawnPoint { Direction = direction, SpawnCount = 10, SpawnCoolTime = 0f });
        // The pause keeps the characters from turning towards a target before they are counted,
        // but doesn't stop the point from making them.
        WorldManager.Instance.SetPause(true);
        point.SpawnCharacter(Monster);
        _field.Run(0.5f);
        var right = point.CharacterList.Count(static character => character.FaceDirectionIsRight);
        Assert.True(right >= leastRight && 10 - right >= leastLeft, $"{right} look to the right");
    }

    [Fact]
    public void The_party_keeps_its_place_unless_it_is_reset()
    {
        var leader = CharacterManager.Instance.MyLeader!;
        // Away from GroundView.StartX, so that keeping the place and being reset give different
        // results.
        leader.WarpNavMesh(new Vector3(150f, 0f, -80f));
        FieldGame.Map.SpawnHero(reset: false);
        Assert.Equal(150f, leader.Object.Position.X);
        FieldGame.Map.SpawnHero(reset: true);
        Assert.Equal(GroundView.StartX, leader.Object.Position.X);
    }

    [Fact]
    public void A_new_level_leaves_a_strengthened_hero_in_full_health()
    {
        // The id of a state, not an amount: the accessory that carries it adds 1 to the highest
        // health, as the last check shows.
        const long moreHealth = 110;
        var leader = CharacterManager.Instance.MyLeader!;
        PlayerGame.Add(new TableAccessory { ID = 991, StateID = moreHealth });
        DataManager.Instance.UpdateAccessory(leader.HeroData!.TID, [991]);
        // Only the data rises here, and SpawnHero has to bring the character's level and health up
        // to it.
        leader.HeroData.Level++;
        FieldGame.Map.SpawnHero(reset: false);
        var stat = leader.SimulationCharacter!.Stat;
        Assert.Equal((leader.HeroData.Level, stat.GetSrcStat(eDefineStatType.Health) + 1f, 1f), (leader.GetLevel(), stat.MaxHealth, stat.CurrentHpRatio));
    }

    [Fact]
    public void Any_hero_who_stands_leads_in_place_of_a_fallen_leader()
    {
        var characters = CharacterManager.Instance;
        var fallen = characters.MyLeader!;
        // Marked in the data alone, so it is SpawnHero that has to notice the fall and choose
        // another leader.
        fallen.HeroData!.SetStatus(eHeroStatus.Death);
        FieldGame.Map.SpawnHero(reset: false);
        Assert.NotEqual(fallen, characters.MyLeader);
        Assert.False(fallen.Object.IsActive);
        // The new leader follows nobody of the party and the fallen one is off the field, so both
        // are left out.
        Assert.All(characters.MyHeroList.Where(hero => hero != characters.MyLeader && hero != fallen),
            hero => Assert.Equal(characters.MyLeader, hero.FollowTarget));
    }

    public void Dispose() => _field.Dispose();

    /// <summary>
    /// Gives each point an object of its own in the running scene, so that Run drives it.
    /// </summary>
    private SpawnPoint Add(SpawnPoint point)
    {
        var target = new SceneObject("SpawnPoint") { LocalPosition = new Vector3(10f, 0f, -100f) };
        _field.Game.Host.Scene.Add(target);
        return target.AddComponent(point);
    }
}
