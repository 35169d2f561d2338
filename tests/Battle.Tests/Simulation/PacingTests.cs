using Shared.Simulation;
using Shared.Util;

namespace Honeymoor.Battle.Tests.Simulation;

/// <summary>
/// The curve of the game's first year says how strong a player is when he reaches a rank. With that strength, and
/// without a single lucky summon, a party chosen for the boss must beat it in its 60 seconds; with far less it must not.
/// </summary>
public sealed class PacingTests
{
    private const long BossTicks = 2400;

    private static readonly Rect Ground = new(Top: -40, Bottom: -120, Left: 0, Right: 200);

    public static TheoryData<int, double, int, long[]> Curve => new()
    {
        { 10, 1.03e4, 17, [1101301, 1101101, 1100701, 1101201] },
        { 50, 2.62e5, 73, [1102001, 1100501, 1102201, 1101101, 1101501, 1100901, 1100701] },
        { 100, 3.20e6, 134, [1102101, 1100501, 1101501, 1102201, 1102401, 1101201, 1101901, 1100701] },
        { 150, 2.22e7, 181, [1100201, 1100801, 1101501, 1101101, 1102201, 1101901, 1100701, 1101201, 1100901] },
        { 200, 1.24e8, 222, [1102101, 1101501, 1102201, 1101101, 1101901, 1102401, 1101201, 1100701, 1101601, 1100901] },
        { 250, 5.83e8, 264, [1100801, 1101101, 1100501, 1101501, 1102201, 1100701, 1100901, 1101901, 1102401, 1101201] },
    };

    [Theory]
    [MemberData(nameof(Curve))]
    public void TheBossOfARankFitsTheCurve(int rank, double power, int level, long[] party)
    {
        var enough = (float)(power / party.Sum(hero => GetPower(hero, level)));

        Assert.True(Beats(party, level, enough, rank), "the stated strength does not suffice");
        Assert.False(Beats(party, level, enough * 0.4f, rank), "the boss is far too weak");
    }

    /// <summary>Growth beyond levels lifts health, attack and defense alike.</summary>
    private static bool Beats(long[] party, int level, float growth, int rank)
    {
        var map = GameData.Tables.GetGroup<TableMap>()!.GetList()
            .Find(row => row.MapType == eDefineMapType.Field && row.StartRank <= rank && rank <= row.MaxRank)!;
        var boss = GameData.Tables.Group<RegionRankDataGroup>()!
            .FindTable(map.ID, (short)eDefineUnitType.BossMonster, rank)[0].MobID;
        var simulator = new LocalSimulator(GameData.Tables, seed: 1);
        simulator.Prepare(Ground);
        simulator.Context.SetMapRank(map.ID, rank);
        (eDefineStatType, float)[] grown =
        [
            (eDefineStatType.Health, growth), (eDefineStatType.Attack, growth), (eDefineStatType.Defense, growth),
        ];
        for (var place = 0; place < party.Length; place++)
        {
            var style = (int)GameData.Tables.Get<TableCharacter>(party[place])!.Keyword_CombatStyle;
            var position = new Vector3(70 - style * 7, 0, -94 + place % 5 * 7);
            simulator.Context.AddCharacter(TeamType.Team1, party[place], level, 0, 0, 0, position, statCelibrate: grown);
        }

        simulator.Context.AddCharacter(TeamType.Team2, boss, 1, 0, 0, 0, new Vector3(110, 0, -80));
        simulator.Begin(delaySkills: false);
        simulator.RunToEnd(BossTicks);
        return simulator.Context.GetTeam(TeamType.Team2)![0].IsDead;
    }

    private static double GetPower(long hero, int level)
    {
        var row = GameData.Tables.Get<TableCharacter>(hero)!;
        var stats = GameData.Tables.Group<LevelDataGroup>()!.FindTable(row.LevelLink, level)!;
        var critical = stats.CriticalRate / 10000 * (stats.CriticalFactor / 10000 - 1) + 1;
        return Weight(eDefineStatType.Attack) * stats.Attack * stats.AttackSpeed / 10000 * critical
            + Weight(eDefineStatType.Health) * stats.Health
            + Weight(eDefineStatType.Defense) * stats.Defense;

        static double Weight(eDefineStatType stat) => GameData.Tables.Get<TableStat>((long)stat)!.CombatPowerWeight;
    }
}
