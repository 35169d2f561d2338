using Honeymoor.Server.Requests;
using Honeymoor.Server.State;
using Shared.Util;

namespace Honeymoor.Server.Rules;

/// <summary>The chaos ruins: one boss who can't be beaten, only hurt. The neighbours try it, too.</summary>
internal static class Ruins
{
    public const byte Open = 1;
    public const byte Closed = 2;

    /// <summary>There is one record, that of the running week.</summary>
    private const long Key = 0;

    /// <summary>Each level of damage adds a fifth to the reward.</summary>
    private const double GainPerLevel = 0.2;

    /// <summary>The ruins of the running week. They follow each other in a circle, each for its own number of weeks.</summary>
    public static TableChaosRuins Row(Turn turn)
    {
        var rows = turn.World.Rows<TableChaosRuins>();
        var row = rows.FirstOrDefault() ?? throw new Refusal(eErrorCode.IlligalChaosRuinsNotLoad);
        var week = Period.StartOf(eDefineRefreshTime.Weekly, CountedWeek.OfRuins(turn).Shift(turn.Now)).Ticks / (TimeSpan.TicksPerDay * 7)
            % Math.Max(1, rows.Sum(ruins => ruins.ChangeWeekCount));
        for (; week >= row.ChangeWeekCount; row = turn.World.Tables.Get<TableChaosRuins>(row.ChangeNextID) ?? rows[0])
            week -= Math.Max(1, row.ChangeWeekCount);
        return row;
    }

    /// <summary>The week's results are counted for an hour.</summary>
    public static byte State(Turn turn) => CountedWeek.OfRuins(turn).IsCounting(turn.Now) ? Closed : Open;

    /// <summary>The best score of the running week.</summary>
    public static long BestScore(Turn turn) =>
        turn.Player.Ruins.Find(Key) is { } record && !CountedWeek.OfRuins(turn).HasPassed(record.Time, turn.Now) ? record.Score : 0;

    public static NtfChaosRuinsResult Fight(Turn turn, short formation)
    {
        if (State(turn) == Closed) throw new Refusal(eErrorCode.IlligalChaosRuinsSeasonProceeding);
        var row = Row(turn);
        var map = turn.World.Tables.Get<TableMap>(row.MapID) ?? throw new Refusal(eErrorCode.IlligalChaosRuinsNotLoad);
        turn.Purse.Pay((eDefineGoods)row.MetaID, row.Value, eErrorCode.IlligalChaosRuinsNotLoad);
        var places = turn.World.Group<ChaosRuinPositionDataGroup>();
        var area = new Rect(
            map.ServerLocationLimitValue_Z_Max, map.ServerLocationLimitValue_Z_Min,
            map.ServerLocationLimitValue_X_Min, map.ServerLocationLimitValue_X_Max);
        var simulator = Fights.Prepare(turn);
        var heroes = Fights.LineUp(turn, eDefinePresetType.PresetRuin, formation, slot =>
            places.FindPosition(row.SpawnGroupID, ISlotPosition.OwnSide, slot) is { } place ? (place.Position_X, place.Position_Z) : default);
        var battle = simulator.InitRuin(area, row.ID, heroes, Strength.Of(turn.World, turn.Player));
        simulator.RunToEnd(Fights.StepsIn(row.BattleTime));

        var before = BestScore(turn);
        var score = (long)Math.Round(battle.AccureTotalDamage / turn.World.Constants.ChaosRuinsScoreValue);
        turn.Player.Ruins.Set(new RuinRecord(Key, Math.Max(before, score), turn.Now));
        turn.Count(eDefineAccuCountDataType.ChaosRuinsClearCount, 1);
        var result = new NtfChaosRuinsResult
        {
            TID = row.ID,
            Score = score,
            BeforeScore = before,
            Rank = RankOf(turn, Math.Max(before, score)),
            Archived = true,
        };
        foreach (var (type, id, amount) in turn.Rewards.Read(row.BaseRewardID).ToList())
            turn.Rewards.Grant(result.Reward, type, id, (long)(amount * (1 + GainPerLevel * battle.ProgressLevel)));
        Fights.MoveLog(simulator, result.Commands);
        return result;
    }

    public static int RankOf(Turn turn, long score) => 1 + Neighbours(turn).Count(neighbour => neighbour.Score > score);

    /// <summary>What the neighbours would do at their levels.</summary>
    public static IEnumerable<(TableArenaBot Row, long Score)> Neighbours(Turn turn)
    {
        var time = Row(turn).BattleTime;
        return Arena.Neighbours(turn, eDefineArenaType.Arena)
            .Select(neighbour => (neighbour, (long)(Fights.DamageOf(turn, neighbour, time) / turn.World.Constants.ChaosRuinsScoreValue)));
    }

    /// <summary>Sends the reward for the place that the player had when the week ended.</summary>
    /// <returns>Whether a letter was written.</returns>
    public static bool Settle(Turn turn)
    {
        if (turn.Player.Ruins.Find(Key) is not { } record || !CountedWeek.OfRuins(turn).HasPassed(record.Time, turn.Now)) return false;
        turn.Player.Ruins.Remove(Key);
        var players = Neighbours(turn).Count() + 1;
        var rank = RankOf(turn, record.Score);
        if (turn.World.Group<ChaosRuinsRankRewardDataGroup>().FindData(rank, players) is not { } reward) return false;
        Letters.Write(turn, Letters.RuinsWeek, reward.RewardID);
        turn.Send(new AnsChaosRuinsReward { TID = reward.RewardID, Rank = rank, Score = record.Score, Rate = (double)rank / players });
        return true;
    }
}
