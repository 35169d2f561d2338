using Honeymoor.Server.Requests;
using Honeymoor.Server.State;
using Shared.Simulation;

namespace Honeymoor.Server.Rules;

/// <summary>Matches against the neighbours, who fight at the strength that their score stands for.</summary>
internal static class Arena
{
    /// <summary>How many players a ranking names.</summary>
    public const int ShownRanks = 100;

    /// <summary>Points won against somebody far below, and what an equal or better one adds; the same for points lost.</summary>
    private const double LeastWin = 18, WinSpan = 12, LeastLoss = 8, LossSpan = 10;

    /// <summary>A lead of so many points wins ten times out of eleven.</summary>
    private const double DecisiveLead = 400;

    /// <summary>
    /// How many points higher the next opponent stands after a victory, and lower after a defeat. So a player wins about seven of
    /// ten fights, however fast the party grows.
    /// </summary>
    private const double StepUp = 75, StepDown = 175;

    /// <summary>How many neighbours of about the same strength come into question.</summary>
    private const int Circle = 15;

    public static ArenaRecord Find(Turn turn, eDefineArenaType type) => FindOf(turn, turn.Player, type);

    public static ArenaRecord FindOf(Turn turn, Player player, eDefineArenaType type) =>
        player.Arena.Find((long)type) ?? new ArenaRecord((long)type, Score: FirstScore(turn), Day: turn.Now);

    /// <summary>During this hour the week is counted, and nobody can fight.</summary>
    public static bool IsSettling(Turn turn) => CountedWeek.OfArena(turn).IsCounting(turn.Now);

    /// <summary>The best of the last season, and when it ended.</summary>
    public static (DateTime End, List<(long KID, string Name, long Profile, long Frame, int Level)> Best) DescribeFame(Turn turn)
    {
        const int places = 10;
        var season = SeasonOf(turn, turn.Now);
        var (own, entity) = (Find(turn, eDefineArenaType.Arena), turn.Player.Entity);
        var players = Neighbours(turn, eDefineArenaType.Arena)
            .Select(neighbour => (KID: -neighbour.ID, Name: neighbour.BrevansName, Profile: neighbour.BrevansProfile, Frame: 0L, Level: neighbour.BrevansLevel,
                Score: neighbour.ArenaTierScore));
        if (own.LastScore > 0 && own.LastSeason == season - 1)
            players = players.Append((KID: turn.Player.ID, entity.Name, Profile: entity.PortraitID, Frame: entity.FrameID, Level: (int)entity.Level, Score: own.LastScore));
        return (SeasonCalendar.FirstDay + season * SeasonCalendar.Season + CountedWeek.OfArena(turn).Turn,
            [.. players.OrderByDescending(static player => player.Score).Take(places)
                .Select(static player => (player.KID, player.Name, player.Profile, player.Frame, player.Level))]);
    }

    public static TableArenaSeason FindSeason(Turn turn, eDefineArenaType type) =>
        turn.World.Rows<TableArenaSeason>().FirstOrDefault(season => season.ArenaType == type) ?? throw new Refusal(eErrorCode.IlligalArenaType);

    public static int RankOf(Turn turn, eDefineArenaType type, double score) => 1 + Neighbours(turn, type).Count(neighbour => neighbour.ArenaTierScore > score);

    public static IEnumerable<TableArenaBot> Neighbours(Turn turn, eDefineArenaType type) =>
        turn.World.Rows<TableArenaBot>().Where(neighbour => neighbour.ArenaType == type);

    /// <summary>Tokens earned today.</summary>
    public static int TokensToday(Turn turn, ArenaRecord record) => record.Day.Date == Period.Latest(record.Day, turn.Now).Date ? record.Tokens : 0;

    public static ArenaDataPacket ToPacket(Turn turn, ArenaRecord record)
    {
        var type = (eDefineArenaType)record.ID;
        return new ArenaDataPacket
        {
            TID = FindSeason(turn, type).ID,
            Win = record.Wins,
            Lose = record.Losses,
            Score = record.Score,
            Rank = RankOf(turn, type, record.Score),
        };
    }

    /// <summary>Runs one match and keeps its outcome.</summary>
    public static NtfArenaResult Fight(Turn turn, eDefineArenaType type, short formation)
    {
        var record = Find(turn, type);
        var season = FindSeason(turn, type);
        // Scores from before opponents were chosen so run ahead of the party.
        var match = record.Match > 0 ? record.Match : (FirstScore(turn) + record.Score) / 2;
        var enemy = PickEnemy(turn, type, match);
        var simulator = Fights.Prepare(turn);
        var hasWon = Run(turn, simulator, type, formation, enemy, record.Score);

        var chance = 1 / (1 + Math.Pow(10, (enemy.ArenaTierScore - record.Score) / DecisiveLead));
        var score = hasWon
            ? record.Score + LeastWin + WinSpan * (1 - chance)
            : Math.Max(0, record.Score - LeastLoss - LossSpan * chance);
        var (reward, tokens) = Pay(turn, season, hasWon ? season.ArenaRewardWin : season.ArenaRewardLose, TokensToday(turn, record));
        turn.Player.Arena.Set(record with
        {
            Wins = record.Wins + (hasWon ? 1 : 0),
            Losses = record.Losses + (hasWon ? 0 : 1),
            Score = score,
            Tokens = tokens,
            Day = Period.Latest(record.Day, turn.Now),
            Match = Math.Clamp(match + (hasWon ? StepUp : -StepDown), FirstScore(turn), Neighbours(turn, type).Max(neighbour => neighbour.ArenaTierScore)),
        });
        var rank = RankOf(turn, type, score);
        if (turn.World.Group<ArenaTierDataGroup>().GetTable(rank, score) is { } tier && tier.ID > turn.Player.Entity.ArenaTopTier)
            turn.Player.Entity = turn.Player.Entity with { ArenaTopTier = (int)tier.ID };
        var result = new NtfArenaResult
        {
            Type = type,
            EnemyName = enemy.BrevansName,
            EnemyProfile = enemy.BrevansProfile,
            EnemyLevel = enemy.BrevansLevel,
            EnemyRank = RankOf(turn, type, enemy.ArenaTierScore),
            EnemyScore = enemy.ArenaTierScore,
            ResultType = (int)(hasWon ? TeamType.Team1 : TeamType.Team2),
            Rank = rank,
            Score = score,
            BeforeScore = record.Score,
            Reward = reward,
            ArenaDailyArenaToken = tokens,
            Archived = true,
        };
        Fights.MoveLog(simulator, result.Commands);
        return result;
    }

    /// <summary>Sends the reward for a finished week, and begins a new season when the old one is over.</summary>
    /// <returns>Whether letters were written.</returns>
    public static bool Settle(Turn turn)
    {
        var hasPaid = false;
        foreach (var record in turn.Player.Arena.All.ToList())
        {
            var isSeasonOver = SeasonOf(turn, turn.Now) > SeasonOf(turn, record.Day);
            if (record.Wins + record.Losses == 0
                || (!isSeasonOver && !CountedWeek.OfArena(turn).HasPassed(record.Day, turn.Now)))
                continue;
            hasPaid = true;
            var type = (eDefineArenaType)record.ID;
            var tier = turn.World.Group<ArenaTierDataGroup>().GetTable(RankOf(turn, type, record.Score), record.Score);
            WriteLetter(turn, eDefineArenaRewardType.ArenaReward_Weekly, tier);
            if (!isSeasonOver)
            {
                turn.Player.Arena.Set(record with { Tokens = TokensToday(turn, record), Day = turn.Now });
                continue;
            }
            WriteLetter(turn, eDefineArenaRewardType.ArenaReward_Season, tier);
            var next = new ArenaRecord(record.ID, Score: tier?.ArenaTierResetScore ?? FirstScore(turn), Day: turn.Now,
                LastScore: record.Score, LastSeason: SeasonOf(turn, record.Day), Match: record.Match);
            turn.Player.Arena.Set(next);
            turn.Send(new NtfArenaRewardInfo { PrevArena = ToPacket(turn, record), CurrentArena = ToPacket(turn, next) });
        }
        return hasPaid;
    }

    /// <summary>Newcomers begin where a season in the lowest tier leads back to.</summary>
    private static double FirstScore(Turn turn) => turn.World.Rows<TableArenaTier>().Min(static tier => tier.ArenaTierResetScore);

    private static long SeasonOf(Turn turn, DateTime time) => SeasonCalendar.SeasonOf(CountedWeek.OfArena(turn).Shift(time));

    private static void WriteLetter(Turn turn, eDefineArenaRewardType type, TableArenaTier? tier)
    {
        if (turn.World.Group<TableArenaRewardGroup>().GetTableByType(type)?.Find(reward => (long)reward.ArenaTier == tier?.ID) is { } reward)
            Letters.Write(turn, reward.MailDataID, reward.PackageID);
    }

    private static bool Run(Turn turn, LocalSimulator simulator, eDefineArenaType type, short formation, TableArenaBot enemy, double score)
    {
        var places = turn.World.Group<TableArenaPositionGroup>();
        var mode = type == eDefineArenaType.Arena ? eDefinePresetType.PresetArena : eDefinePresetType.PresetArenaOther;
        var tier = turn.World.Group<ArenaTierDataGroup>().GetTable(RankOf(turn, type, score), score);
        var enemies = enemy.ArenaBotData.Select(hero =>
        {
            var (x, z) = places.FindPosition(ISlotPosition.EnemySide, hero.Slot);
            return new HeroEntry(hero.Character, hero.Level, hero.Grade, 0, 0, null, x, z);
        });
        simulator.InitArena(
            Fights.LineUp(turn, mode, formation, slot => places.FindPosition(ISlotPosition.OwnSide, slot)),
            Strength.Of(turn.World, turn.Player, eContentsType.Arena) with { StatCalibrate = SideBonuses.Calibrate(tier?.MyStatCalibrate ?? []) },
            enemies,
            new SideBonuses { StatCalibrate = [.. SideBonuses.Calibrate(tier?.EnemyStatCalibrate ?? []), .. Fights.GrowthOf(enemy)] });
        return simulator.RunToEnd(Fights.StepsIn(turn.World.Constants.ArenaBattleTime)) == TeamType.Team1;
    }

    private static TableArenaBot PickEnemy(Turn turn, eDefineArenaType type, double match)
    {
        if (turn.Session.ArenaEnemyID is not 0 and var wanted && Neighbours(turn, type).FirstOrDefault(neighbour => -neighbour.ID == wanted) is { } chosen)
            return chosen;
        var circle = Neighbours(turn, type).OrderBy(neighbour => Math.Abs(neighbour.ArenaTierScore - match)).Take(Circle).ToList();
        return circle.Count > 0 ? circle[turn.World.Random.Next(circle.Count)] : throw new Refusal(eErrorCode.IlligalArenaEnter);
    }

    /// <summary>
    /// The season's own goods come up to an amount a day. They are the first line of the reward even when there are none left: the
    /// game shows that line as theirs.
    /// </summary>
    private static (RewardResultPacket Reward, int Tokens) Pay(Turn turn, TableArenaSeason season, long package, int tokens)
    {
        var reward = new RewardResultPacket { Rewards = [new RewardResultPacket.Reward { Type = eDefineMetaType.Goods, TID = season.ArenaRewardGoodsID }] };
        foreach (var (type, id, amount) in turn.Rewards.Read(package).ToList())
        {
            var isToken = type == eDefineMetaType.Goods && id == season.ArenaRewardGoodsID;
            var granted = isToken ? Math.Min(amount, season.ArenaRewardGoodsMax - tokens) : amount;
            turn.Rewards.Grant(reward, type, id, granted);
            if (isToken) tokens += (int)Math.Max(0, granted);
        }
        return (reward, tokens);
    }
}
