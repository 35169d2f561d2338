namespace Honeymoor.Battle.Tests.Simulation;

/// <summary>Fights of a party against the boss of a rank, with the real skills and at any strength.</summary>
/// <param name="tables">The game's own design data.</param>
internal sealed class BossTrials(StaticDataContext tables)
{
    private const long BossTicks = 2400;

    /// <summary>Whether the boss falls in his 60 seconds, to a party whose combined power is raised to so much.</summary>
    /// <param name="level">Of all heroes.</param>
    public bool Beats(IReadOnlyList<long> party, int level, double power, int rank)
    {
        var growth = (float)(power / party.Sum(hero => GetPower(hero, level)));
        var map = tables.Group<MapDataGroup>()!.GetTableByRegionRank(rank)!;
        var boss = tables.Group<RegionRankDataGroup>()!.FindTable(map.ID, (short)eDefineUnitType.BossMonster, rank)[0].MobID;
        return Trial.Wins(tables, party, level, growth, BossTicks, context =>
        {
            context.SetMapRank(map.ID, rank);
            context.AddCharacter(TeamType.Team2, boss, 1, 0, 0, 0, new Vector3(110, 0, -80));
        });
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
