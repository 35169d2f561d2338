/*
 * Plays a new player's start against a local server and prints how it went. Play first runs one
 * long session minute by minute, then days of two visits each, with the connection closed in
 * between. Newcomer makes the moves and collects news, income and results; the methods here only
 * read those and the player's data, and print them. Report puts the design's expectation beside a
 * milestone. The totals in Newcomer keep growing, so a day's share is the difference between two
 * counts.
 */
using System.Globalization;
using Honeymoor.Play.Tests;
using static Honeymoor.Bench.Game.LocalGame;

namespace Honeymoor.Bench.Game;

/// <summary>A new player's first hour and month against the game's own server, faster than life, beside what the game design expects.</summary>
/// <remarks>Start it with <c>dotnet run -c Release --project bench -- newcomer 60 1 30</c>: 60 minutes, the first of all chances, 30 days.</remarks>
public static class NewcomerRun
{
    /// <summary>Each thing that is new gets a line for so long.</summary>
    private const float SecondsInDetail = 3600;

    /// <summary>
    /// BetweenVisits is shortened by the same amount, so a day stays at 24 hours: twice 11:50 away
    /// and 0:10 in play.
    /// </summary>
    private const float SecondsPerVisit = 600f;
    private const int RanksPerLord = 20;

    /// <summary>With the visits a day in all, so that two of them fall on each date.</summary>
    private static readonly TimeSpan BetweenVisits = TimeSpan.FromHours(12) - TimeSpan.FromSeconds(SecondsPerVisit);
    /// <summary>
    /// Days on which a full report and the belongings are printed. The others get one line.
    /// </summary>
    private static readonly int[] MilestoneDays = [1, 3, 7, 14, 30, 60, 90];
    /// <summary>
    /// Minutes of the first session that get a report. Those without an entry in Design, such as 5,
    /// are printed without a comparison.
    /// </summary>
    private static readonly int[] Milestones = [1, 5, 10, 15, 30, 60];

    /// <summary>From the table of the pacing in the game design.</summary>
    private static readonly Dictionary<string, string> Design = new()
    {
        ["1 min"] = "rank 3  3 heroes, level 10  power 5,300  11 summons",
        ["10 min"] = "rank 14  4 heroes, level 22  power 15,000  58 summons",
        ["60 min"] = "rank 35  6 heroes, level 36  power 54,000  123 summons",
        ["1 days"] = "rank 45",
        ["3 days"] = "rank 68",
        ["7 days"] = "rank 96",
        ["14 days"] = "rank 120",
        ["30 days"] = "rank 154",
        ["90 days"] = "rank 205",
    };

    /// <param name="arguments">How many minutes, 60 if it isn't said, the seed of all chances, and days with two short visits each.</param>
    /// <returns>The program's exit code.</returns>
    public static async Task<int> Play(string[] arguments)
    {
        // Anything that isn't a whole number throws here, before a game is started.
        var numbers = arguments.Select(static text => int.Parse(text, CultureInfo.InvariantCulture)).ToArray();
        // Missing numbers count as 0. For minutes, 0 or less becomes 60; a seed of 0 is used as it
        // is; 0 days leaves out the visits. So "5" alone means five minutes, seed 0 and no days.
        var (minutes, seed, days) = (numbers.ElementAtOrDefault(0) is > 0 and var some ? some : 60, numbers.ElementAtOrDefault(1),
            numbers.ElementAtOrDefault(2));
        await using var game = new LocalGame(seed);
        await game.Server.Ready;
        game.Enter();
        // The newcomer moves the game on through this call, one frame at a time, and chooses the
        // length of each frame.
        var newcomer = new Newcomer(seconds => game.Host.Run(1, seconds));
        // Index of the first piece of news not yet looked at. It only moves forward, so nothing is
        // printed twice, and later news is passed over without a line.
        var told = 0;
        for (var minute = 1; minute <= minutes; minute++)
        {
            // Takes a point in time, not a duration, hence the minute times 60.
            newcomer.PlayUntil(minute * 60f);
            for (; told < newcomer.News.Count; told++)
            {
                if (newcomer.News[told].Time <= SecondsInDetail) Console.WriteLine($"  {Time(newcomer.News[told].Time)}  {newcomer.News[told].What}");
            }
            if (Milestones.Contains(minute)) Report($"{minute} min", newcomer);
        }
        // Stands before the days, so "in all" means the first session.
        Console.WriteLine($"longest time without anything new: {LongestWait(newcomer, 300f)} in the first five minutes, {LongestWait(newcomer, minutes * 60f)} in all");
        TellIncome(newcomer);
        // Sorted, so that the lords are listed by rank.
        var visitsBefore = new SortedDictionary<long, int>();
        for (var day = 1; day <= days; day++)
        {
            // Taken before both visits, so that TellDay shows what the whole day brought.
            var before = Count(newcomer);
            for (var visit = 0; visit < 2; visit++)
            {
                // Returns only once the client is back in play, so the newcomer can act right
                // away.
                game.Return(BetweenVisits);
                newcomer.ComeBack();
                // Now is read after the return, so each visit lasts ten minutes whatever came
                // before it.
                newcomer.PlayUntil(newcomer.Now + SecondsPerVisit);
                // A highest rank that divides by 20 is taken as waiting before a lord. Each visit
                // that ends there counts as half a day: three visits ending at rank 40 are printed
                // as "40: 1.5".
                if (Player.MaxMapRank % RanksPerLord == 0) visitsBefore[Player.MaxMapRank] = visitsBefore.GetValueOrDefault(Player.MaxMapRank) + 1;
            }
            TellDay(day, before, Count(newcomer));
            if (!MilestoneDays.Contains(day)) continue;
            Report($"{day} days", newcomer);
            TellBelongings();
        }
        if (days > 0)
        {
            TellIncome(newcomer);
            Console.WriteLine($"days before each lord: {string.Join(", ", visitsBefore.Select(static lord => $"{lord.Key}: {lord.Value / 2f}"))}");
        }
        // A fault that came up repeatedly is printed once. Faults don't change the exit code.
        foreach (var fault in game.Faults.Concat(game.Host.Errors).Distinct()) Console.WriteLine(fault);
        return 0;
    }

    /// <summary>
    /// The text in front is also the key into Design, so it must match exactly, as "10 min" or "7
    /// days" do. Otherwise the design line is left out.
    /// </summary>
    private static void Report(string after, Newcomer newcomer)
    {
        // A hero without data counts as level 0. The formation must hold at least one hero,
        // because Max throws on an empty list.
        var levels = Player.GetFormationData(eDefinePresetType.PresetField,
            Player.FormationNum).HeroDict.Keys.Select(static hero => Player.FindHeroData(hero)?.Level ?? 0).ToList();
        var step = QuestManager.Instance.FindQuestData(eDefineQuestType.GuideQuest)?.QuestTable?.QuestOrder;
        Console.WriteLine($"{after}: rank {Player.MaxMapRank}  {levels.Count} heroes, level {levels.Max()}  power {Player.GetBattlePower(eDefinePresetType.PresetField, Player.FormationNum):N0}  {newcomer.SummonCount} summons  {newcomer.LostFights} lost fights  guide step {step}");
        if (Design.TryGetValue(after, out var expected)) Console.WriteLine($"  design: {expected}");
    }

    /// <summary>
    /// Totals up to now, for TellDay to subtract. Gold is summed from the income and not from what
    /// is held, so spending doesn't lower it.
    /// </summary>
    private static (long Gold, int Levels, int Victories, int Defeats) Count(Newcomer newcomer) =>
        (newcomer.Income[eDefineGoods.Gold].Sum(static entry => entry.Amount), Trainings().Sum(static line => line.Level), newcomer.ArenaVictories, newcomer.ArenaDefeats);

    /// <summary>All lines of the open boards.</summary>
    private static IEnumerable<InfluenceData> Trainings() =>
        TableManager.Instance.Rows<TableInfluence>().Where(static board => board.UnLockFieldRank <= Player.MaxMapRank)
            .SelectMany(static board => Player.GetInfluenceList(board.ID) ?? []);

    /// <summary>Whether there was something to save for, a contest that could be lost, and nothing asked that couldn't be done.</summary>
    private static void TellDay(int day, (long Gold, int Levels, int Victories, int Defeats) before, (long Gold, int Levels, int Victories, int Defeats) after)
    {
        // Covers only boards that are open at this rank, so the number can rise overnight when a
        // new board opens.
        var left = Trainings().Sum(static line => (line.TableData?.MaxLV ?? 0) - line.Level);
        // Missions that are neither rewarded nor ready for their reward. One that only waits to be
        // collected isn't listed.
        var undone = (QuestManager.Instance.FindQuestDataList(eDefineQuestType.DailyMission) ?? [])
            .Where(static mission => !mission.RewardCompleted && !mission.IsMissionCompleteEnabled()).Select(static mission => Texts.Find(mission.QuestTable!.TitleTID));
        Console.WriteLine($"day {day}: rank {Player.MaxMapRank}  gold {Player.BrevansData.GetGoods(eDefineGoods.Gold):N0} held, {after.Gold - before.Gold:N0} earned  trained {after.Levels - before.Levels} levels, {left} left  arena {after.Victories - before.Victories} won, {after.Defeats - before.Defeats} lost  undone: {string.Join(", ", undone)}");
    }

    /// <summary>
    /// Goods of which the player has none are left out.
    /// </summary>
    private static void TellBelongings() => Console.WriteLine($"  held: {string.Join(", ", Enum.GetValues<eDefineGoods>()
        .Where(static goods => Player.BrevansData.GetGoods(goods) > 0).Select(static goods => $"{Player.BrevansData.GetGoods(goods):N0} {goods}"))}");

    /// <summary>
    /// Adds up everything since the start, so the list after the last day includes the first
    /// session.
    /// </summary>
    private static void TellIncome(Newcomer newcomer)
    {
        foreach (var goods in newcomer.Income)
        {
            // A double, so that the shares below are fractions. Entries under one percent are left
            // out: of 20,000 in all, 200 is shown and 150 is not.
            var sum = (double)goods.Sum(static entry => entry.Amount);
            Console.WriteLine($"{sum:N0} {goods.Key}: {string.Join(", ", goods.Where(entry => entry.Amount >= sum / 100).Select(entry => $"{entry.Source} {entry.Amount / sum:P0}"))}");
        }
    }

    /// <summary>
    /// Finds the widest gap between neighbouring news, which must be in order of time. The start
    /// and the end count as news too, so silence there isn't missed. News at 20, 50 and 200 seconds
    /// with an end at 300 gives gaps of 20, 30, 150 and 100, printed as "2:30 from 0:50 on".
    /// </summary>
    private static string LongestWait(Newcomer newcomer, float until)
    {
        var times = newcomer.News.Select(static news => news.Time).Where(time => time < until).Prepend(0f).Append(until).ToList();
        var (from, to) = times.Zip(times.Skip(1)).MaxBy(static pair => pair.Second - pair.First);
        return $"{Time(to - from)} from {Time(from)} on";
    }

    private static string Time(float seconds) => TimeSpan.FromSeconds(seconds).ToString(@"m\:ss", CultureInfo.InvariantCulture);
}
