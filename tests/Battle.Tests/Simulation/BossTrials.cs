using Shared.Simulation;
using Shared.Util;

namespace Honeymoor.Battle.Tests.Simulation;

/// <summary>Fights of a party against the boss of a rank, with the real skills and at any strength.</summary>
/// <param name="tables">The game's own design data.</param>
internal sealed class BossTrials(StaticDataContext tables)
{
    private const long BossTicks = 2400;

    private static readonly Rect Ground = new(Top: -40, Bottom: -120, Left: 0, Right: 200);

    /// <summary>Whether the boss falls in his 60 seconds, to a party whose combined power is raised to so much.</summary>
    /// <param name="level">Of all heroes. Growth beyond levels lifts health, attack and defense alike.</param>
    public bool Beats(IReadOnlyList<long> party, int level, double power, int rank)
    {
        var growth = (float)(power / party.Sum(hero => GetPower(hero, level)));
        var map = tables.Group<MapDataGroup>()!.GetTableByRegionRank(rank)!;
        var boss = tables.Group<RegionRankDataGroup>()!.FindTable(map.ID, (short)eDefineUnitType.BossMonster, rank)[0].MobID;
        var simulator = new LocalSimulator(tables, seed: 1);
        simulator.Prepare(Ground);
        simulator.Context.SetMapRank(map.ID, rank);
        (eDefineStatType, float)[] grown =
        [
            (eDefineStatType.Health, growth), (eDefineStatType.Attack, growth), (eDefineStatType.Defense, growth),
        ];
        for (var place = 0; place < party.Count; place++)
        {
            var style = (int)tables.Get<TableCharacter>(party[place])!.Keyword_CombatStyle;
            var position = new Vector3(70 - style * 7, 0, -94 + place % 5 * 7);
            simulator.Context.AddCharacter(TeamType.Team1, party[place], level, 0, 0, 0, position, statCelibrate: grown);
        }
        simulator.Context.AddCharacter(TeamType.Team2, boss, 1, 0, 0, 0, new Vector3(110, 0, -80));
        simulator.Begin(delaySkills: false);
        simulator.RunToEnd(BossTicks);
        return simulator.Context.GetTeam(TeamType.Team2)![0].IsDead;
    }

    /// <summary>The least share of a power at which the party wins, to two digits; 4 when even that doesn't suffice.</summary>
    public double LeastShare(IReadOnlyList<long> party, int level, double power, int rank)
    {
        var (lost, won) = (0.05, 4.0);
        while (won / lost > 1.03)
        {
            var share = Math.Sqrt(lost * won);
            if (Beats(party, level, power * share, rank)) won = share;
            else lost = share;
        }
        return won;
    }

    private double GetPower(long hero, int level)
    {
        var row = tables.Get<TableCharacter>(hero)!;
        var stats = tables.Group<LevelDataGroup>()!.FindTable(row.LevelLink, level)!;
        var critical = stats.CriticalRate / 10000 * (stats.CriticalFactor / 10000 - 1) + 1;
        return Weight(eDefineStatType.Attack) * stats.Attack * stats.AttackSpeed / 10000 * critical
            + Weight(eDefineStatType.Health) * stats.Health
            + Weight(eDefineStatType.Defense) * stats.Defense;

        double Weight(eDefineStatType stat) => tables.Get<TableStat>((long)stat)!.CombatPowerWeight;
    }
}
