/*
 * Checks a battle in which a boss grows with the damage he takes, monsters keep joining him and
 * buffs are thrown on a timer. Begin writes the rows for one hero, one boss and one monster kind,
 * sets up the simulator and returns it with the ChaosRuinData that follows the battle. The tests
 * then deal damage by hand or step the simulator, and read that data or the commands.
 */
using Shared.Command;
using Shared.Observer;
using Shared.Simulation;

namespace Honeymoor.Battle.Tests.Observer;

public sealed class ChaosRuinTests
{
    private const long Ruin = 1;

    private readonly Battlefield _field = new();

    /// <summary>A monster every two seconds: the first at the 81st step, since 80 steps stay just below.</summary>
    [Fact]
    public void Monsters_keep_coming()
    {
        var (simulator, _) = Begin(battleTime: 60);
        var entered = new List<long>();
        simulator.Context.OnCommandRaised += command =>
        {
            if (command is SpawnedMonsterCommand) entered.Add(command.Tick);
        };

        // 250 steps reach past the third entry at 241 but end before a fourth would be due at 321.
        Step(simulator, 250);

        Assert.Equal([81, 161, 241], entered);
    }

    /// <summary>Two gains of one stat count together, and a buff that was thrown once reaches also who comes later.</summary>
    [Fact]
    public void Later_monsters_have_grown_with_the_boss()
    {
        var (simulator, data) = Begin(battleTime: 60);
        var boss = simulator.Context.GetCharacter(data.BossSerialKey)!;
        // 1501 damage lifts the boss to level 3. Each gain is then 0.1 + 2 * 0.1 = 0.3, and the
        // monster's two rows make 0.6, which the command carries as 60.
        boss.Stat.DamageHp(1501, boss, simulator.Context.GetTeam(TeamType.Team1)![0], Shared.Actor.HitType.Hit, 1);

        // The buff is thrown after one second and the first monster enters after two, so it finds
        // the buff already there.
        Step(simulator, 81);

        var entered = Assert.Single(simulator.SavedCommands!.OfType<SpawnedMonsterCommand>());
        var (stat, growth) = Assert.Single(entered.AccrueStatusDeltaList);
        Assert.Equal((eDefineStatType.Attack, 60), (stat, MathF.Round(growth, 3)));
        Assert.Equal([1L], entered.AttachBuffList);
        Assert.Equal(data.BossSerialKey, entered.BuffGeneratorSerial);
    }

    /// <summary>Damage to the boss and the level it reaches, with bands of 1 to 3 and 4 to 5.</summary>
    [Theory]
    [InlineData(999, 0, 1)]
    [InlineData(1000, 1, 1)]
    [InlineData(1400, 2, 1)]
    [InlineData(1501, 3, 1)]
    [InlineData(2500, 4, 2)]
    [InlineData(1000000, 5, 2)]
    public void Damage_is_the_level_of_the_boss(float damage, int level, long band)
    {
        var (simulator, data) = Begin(battleTime: 60);
        var boss = simulator.Context.GetCharacter(data.BossSerialKey)!;
        var hero = simulator.Context.GetTeam(TeamType.Team1)![0];
        var attack = boss.Stat.Attack;

        boss.Stat.DamageHp(damage, boss, hero, Shared.Actor.HitType.Hit, 1);
        // Hero and boss start 160 apart, so this update adds no hit of the hero's to the total.
        simulator.Update();

        // At level 0 the first band is already set, and 1000000 damage stops at level 5, the
        // MaxLevel of the last band.
        Assert.Equal((damage, level, band), (data.AccureTotalDamage, data.ProgressLevel, data.LevelTID));
        Assert.False(boss.IsDead);
        // The boss has a single gain row in each band, so level 5 gives 0.4 + 0.1 = 0.5, or 1.5
        // times the attack read before the hit.
        Assert.Equal(level == 0 ? attack : attack * (1 + 0.1f * level), boss.Stat.Attack, 0.01f);
    }

    [Fact]
    public void The_end_of_the_time_is_a_defeat()
    {
        var (simulator, data) = Begin(battleTime: 2);

        Assert.Equal(TeamType.Team2, simulator.RunToEnd());
        // Steps after the end must not add to the time, which stays at the full two seconds.
        Step(simulator, 10);

        Assert.Equal(2, data.TotalTime);
    }

    [Theory]
    [InlineData(-1, 1)]
    [InlineData(2, 5)]
    public void Buffs_are_thrown_at_their_time(float repeatTime, int times)
    {
        var (simulator, _) = Begin(battleTime: 60, repeatTime);
        var thrown = 0;
        simulator.Context.OnCommandRaised += command => thrown += command is ChaosRuinBuffCommand ? 1 : 0;

        // 400 steps are ten seconds. A repeat time of 2 throws at about 1, 3, 5, 7 and 9 seconds,
        // while -1 throws once.
        Step(simulator, 400);

        Assert.Equal(times, thrown);
    }

    /// <summary>Monsters enter one tick earlier in a replay; what the boss took stays the same.</summary>
    [Fact]
    public void A_replay_agrees_on_the_damage()
    {
        var (simulator, data) = Begin(battleTime: 30);
        simulator.RunToEnd();
        var replay = Replay.Create(_field.Tables, Battlefield.Area, simulator.SavedCommands!);
        var damage = 0f;
        replay.OnDamaged += (target, _, amount, _, _) => damage += target!.Serial == data.BossSerialKey ? amount : 0;

        Replay.Begin(replay);
        while (replay.Tick < simulator.Context.Tick) replay.Update(Context.UPDATE_INTERVAL);
        // Without this line two totals of zero would also agree.
        Assert.True(data.AccureTotalDamage > 1000);
        Assert.Equal(data.AccureTotalDamage, damage);
    }

    private static void Step(LocalSimulator simulator, int steps)
    {
        for (var step = 0; step < steps; step++) simulator.Update();
    }

    private (LocalSimulator Simulator, ChaosRuinData Data) Begin(int battleTime, float repeatTime = -1)
    {
        var hero = _field.AddKind(changeStats: stats => (stats.Health, stats.Attack) = (100000, 300));
        var boss = _field.AddKind();
        var monster = _field.AddKind();
        _field.Add(new TableBuff { ID = 1, GroupID = 1, DurationSec = 1 });
        _field.Add(new TableChaosRuins
        {
            ID = Ruin,
            BattleTime = battleTime,
            MonsterInfo = [new() { MonsterID = boss.ID, SpawnGroupID = 1 }, new() { MonsterID = monster.ID, SpawnGroupID = 2 }],
            ChaosRuinsBuff = [new() { BuffID = 1, StanbyTime = 1, RepeatTime = repeatTime }],
        });
        // SpawnGroupID joins a kind to its place. Group 2 alone has a repeat time, so the boss
        // enters once while monsters keep coming.
        _field.Add(
            new TableChaosRuinsPosition { ID = 1, Team = 2, SpawnGroupID = 1, Position_X = 80 },
            new TableChaosRuinsPosition { ID = 2, Team = 2, SpawnGroupID = 2, Position_X = 90, SpawnRepeatTime = 2 });
        _field.Add(Band(1, 1, 3, 1000), Band(2, 4, 5, 2500));
        var simulator = new LocalSimulator(_field.Tables);
        var data = simulator.InitRuin(Battlefield.Area, Ruin, [new HeroEntry(hero.ID, 1, 0, 0, 0, null, -80, 0)], null);
        return (simulator, data);

        TableChaosRuinsLevel Band(long id, int first, int last, long damage) => new()
        {
            ID = id,
            MinLevel = first,
            MaxLevel = last,
            RequireBossDamageValue = damage,
            AddLevelRequireBossDamageWeight = 0.5f,
            LevelUpMonster = [Growth(boss.ID, first), Growth(monster.ID, first), Growth(monster.ID, first)],
        };

        // The weight starts at 0.1 times the first level of the band, so growth runs on evenly:
        // level 3 gives 0.1 + 0.2, level 4 starts at 0.4.
        static TableChaosRuinsLevel.LevelUpInfo Growth(long kind, int first) => new()
        {
            MonsterID = kind,
            StatusType = eDefineStatType.Attack,
            StatusWeight = 0.1f * first,
            AddLevelStatusWeight = 0.1f,
        };
    }
}
