using Honeymoor.Server.Requests;
using Honeymoor.Server.State;

namespace Honeymoor.Server.Rules;

/// <summary>The boss rush: as many lords as the heroes can beat, one after the other.</summary>
internal static class Rush
{
    /// <summary>There is one record, that of the latest season in which the player fought.</summary>
    private const long Key = 0;

    public static TableBossRushSeason? FindSeason(Turn turn) =>
        turn.World.Rows<TableBossRushSeason>().FirstOrDefault(season => season.StartDay <= turn.Now && turn.Now < season.EndDay);

    /// <summary>How the player does in the season; a new season begins at nothing.</summary>
    public static RushRecord Find(Turn turn, TableBossRushSeason season) =>
        turn.Player.Rushes.Find(Key) is { } record && record.Start == season.StartDay ? record : new RushRecord(Key, season.StartDay);

    /// <exception cref="Refusal">The season is being counted or rests.</exception>
    public static (TableBossRushSeason Season, TableBossRush Row) FindOpen(Turn turn)
    {
        var season = FindSeason(turn) ?? throw new Refusal(eErrorCode.IlligalBossrushSeasonDisable);
        if (turn.Now >= season.RestDay) throw new Refusal(eErrorCode.IlligalBossrushResetTime);
        return (season, turn.World.Tables.Get<TableBossRush>(season.BossRushID) ?? throw new Refusal(eErrorCode.IlligalBossrushSeason));
    }

    public static NtfBossRushResult Fight(Turn turn, short formation)
    {
        var (season, row) = FindOpen(turn);
        Pay(turn, row);
        var places = turn.World.Group<TableBossRushPositionGroup>();
        var simulator = Fights.Prepare(turn);
        var heroes = Fights.LineUp(turn, eDefinePresetType.PresetBossRush, formation, slot => places.FindPosition(ISlotPosition.OwnSide, slot));
        if (!simulator.InitBossRush(season.ID, heroes, Strength.Of(turn.World, turn.Player)))
            throw new Refusal(eErrorCode.IlligalBossrushSeason);
        simulator.RunToEnd(Fights.StepsIn(row.BattleTime / 1000.0));

        var battle = simulator.Context;
        var isLastBeaten = battle.GetWinTeam() == TeamType.Team1;
        var beaten = isLastBeaten ? battle.Phase : battle.Phase - 1;
        // The battle's own ratio also counts those who fell before.
        var standing = battle.GetTeam(TeamType.Team2)?.Find(static lord => !lord.IsDead);
        var score = ScoreOf(turn, row, beaten, isLastBeaten ? 0 : 1 - (standing?.Stat.CurrentHpRatio ?? 0));
        var result = Keep(turn, season, row, beaten, score, isSweep: false);
        result.Archived = true;
        Fights.MoveLog(simulator, result.Commands);
        return result;
    }

    /// <summary>Takes the best run of the season once more.</summary>
    public static NtfBossRushResult Sweep(Turn turn)
    {
        var (season, row) = FindOpen(turn);
        var best = Find(turn, season);
        if (best.BestPhase == 0) throw new Refusal(eErrorCode.IlligalBossrushSweep);
        Pay(turn, row);
        return Keep(turn, season, row, best.BestPhase, best.BestScore, isSweep: true);
    }

    /// <summary>How far the neighbours get: the last lord that falls, and the points of the season. They use every ticket.</summary>
    public static IEnumerable<(TableArenaBot Row, int Phase, long Score)> Neighbours(Turn turn, TableBossRushSeason season)
    {
        if (turn.World.Tables.Get<TableBossRush>(season.BossRushID) is not { } row) yield break;
        var days = ((turn.Now < season.RestDay ? turn.Now : season.RestDay.AddTicks(-1)) - season.StartDay).Days + 1;
        var runs = days * Math.Max(1, (turn.World.Tables.Get<TableGoods>(row.CostMetaID)?.MaxRegen ?? 0) / Math.Max(1, row.CostValue));
        var lords = (turn.World.Group<BossRushMonsterDataGroup>().FindGroupData(row.MonsterGID) ?? []).OrderBy(lord => lord.Phase)
            .Select(lord => (lord.Phase, Health: Fights.LevelOf(turn, lord.MonsterID, 1)?.Health ?? 1)).ToList();
        foreach (var neighbour in Arena.Neighbours(turn, eDefineArenaType.Arena))
        {
            var damage = Fights.DamageOf(turn, neighbour, row.BattleTime / 1000.0);
            var beaten = lords.TakeWhile(lord => (damage -= lord.Health) >= 0).Count();
            var share = beaten < lords.Count ? 1 + damage / lords[beaten].Health : 0;
            yield return (neighbour, beaten, runs * ScoreOf(turn, row, beaten, share));
        }
    }

    public static int RankOf(Turn turn, TableBossRushSeason season, long score) =>
        1 + Neighbours(turn, season).Count(neighbour => neighbour.Score > score);

    /// <summary>The season, and how the player does in it.</summary>
    public static AnsBossRush Describe(Turn turn, TableBossRushSeason season)
    {
        var record = Find(turn, season);
        return new AnsBossRush { Data = ToPacket(season, record), Rank = record.TotalScore > 0 ? RankOf(turn, season, record.TotalScore) : 0 };
    }

    /// <summary>The rewards that the points of a season open, from the first to the last.</summary>
    public static List<TableBossRushScoreReward> StepsOf(Turn turn, TableBossRushSeason season) =>
        turn.World.Group<BossRushScoreRewardDataGroup>().FindGroupData(turn.World.Tables.Get<TableBossRush>(season.BossRushID)?.ScoreRewardGID ?? 0) ?? [];

    /// <summary>
    /// Sends the rewards that the player had earned but not taken when the season ended. The record stays: if only the machine's
    /// clock was wrong, the season goes on.
    /// </summary>
    /// <returns>Whether a letter was written.</returns>
    public static bool Settle(Turn turn)
    {
        if (turn.Player.Rushes.Find(Key) is not { } record || record.Start == FindSeason(turn)?.StartDay) return false;
        // The row of a season that is over has moved on by whole cycles.
        var season = turn.World.Rows<TableBossRushSeason>()
            .FirstOrDefault(season => (season.StartDay - record.Start).Ticks % SeasonCalendar.Cycle.Ticks == 0);
        if (season is null) return false;
        var due = StepsOf(turn, season).FindAll(step => step.ID > record.RewardID && step.NeedScore <= record.TotalScore);
        if (due.Count == 0) return false;
        foreach (var step in due) Letters.Write(turn, Letters.RushSeason, step.PackageID);
        turn.Player.Rushes.Set(record with { RewardID = due[^1].ID });
        return true;
    }

    private static BossRushDataPacket ToPacket(TableBossRushSeason season, RushRecord record) => new()
    {
        SeasonTID = season.ID,
        Phase = record.Phase,
        LatestScore = record.Score,
        TotalScore = record.TotalScore,
        WorldScore = record.TotalScore,
        BestPhase = record.BestPhase,
        BestScore = record.BestScore,
        ScoreRewardTID = record.RewardID,
        LatestClearTime = TimeSpan.Zero,
        BestClearTime = TimeSpan.Zero,
    };

    private static NtfBossRushResult Keep(Turn turn, TableBossRushSeason season, TableBossRush row, int phase, long score, bool isSweep)
    {
        var record = Find(turn, season);
        record = record with
        {
            Phase = phase,
            Score = score,
            TotalScore = record.TotalScore + score,
            BestPhase = Math.Max(record.BestPhase, phase),
            BestScore = Math.Max(record.BestScore, score),
        };
        turn.Player.Rushes.Set(record);
        turn.Count(eDefineAccuCountDataType.BossRushClearCount, 1);
        var result = new NtfBossRushResult { Data = ToPacket(season, record), IsSweep = isSweep, Rank = RankOf(turn, season, record.TotalScore) };
        if (turn.World.Group<BossRushRewardDataGroup>().FindGroupData(row.RewardGID)?.Find(reward => reward.Phase == phase) is { } reward)
        {
            result.RewardID = reward.ID;
            foreach (var package in new[] { reward.PackageID_1, reward.PackageID_2, reward.PackageID_3 })
                turn.Rewards.Grant(result.Reward, package);
        }
        return result;
    }

    /// <summary>The score of the last lord who fell, and a share of the next one's for what he has suffered.</summary>
    private static long ScoreOf(Turn turn, TableBossRush row, int beaten, double share)
    {
        var phases = turn.World.Group<BossRushRewardDataGroup>().FindGroupData(row.RewardGID) ?? [];
        var score = phases.Find(phase => phase.Phase == beaten)?.Score ?? 0;
        var next = phases.Find(phase => phase.Phase == beaten + 1)?.Score ?? score;
        return score + (long)((next - score) * share);
    }

    private static void Pay(Turn turn, TableBossRush row) => turn.Purse.Pay((eDefineGoods)row.CostMetaID, row.CostValue, eErrorCode.IlligalGoodsPrice);
}
