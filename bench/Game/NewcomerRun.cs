using System.Globalization;
using Common;
using Honeymoor.Game.Framework;
using Honeymoor.Play.Tests;
using static Honeymoor.Bench.Game.LocalGame;

namespace Honeymoor.Bench.Game;

/// <summary>
/// A new player's first hours against the game's own server, faster than life, beside what the game design expects.
/// </summary>
/// <remarks>Start it with <c>dotnet run -c Release --project bench -- newcomer 60</c>, where 60 is the number of minutes.</remarks>
public static class NewcomerRun
{
    /// <summary>Each thing that is new gets a line for so long.</summary>
    private const float SecondsInDetail = 900;

    private static readonly int[] Milestones = [1, 5, 10, 15, 20, 25, 30, 35, 40, 50, 60];

    /// <summary>From the table of the pacing in the game design.</summary>
    private static readonly Dictionary<int, string> Design = new()
    {
        [1] = "rank 3  3 heroes, level 10  power 5 K  13 K gold an hour  11 summons",
        [10] = "rank 14  4 heroes, level 22  power 15 K  21 K gold an hour  58 summons",
        [60] = "rank 35  6 heroes, level 36  power 54 K  32 K gold an hour  123 summons",
    };

    /// <param name="arguments">How many minutes, 60 if it isn't said, and the seed of all chances.</param>
    /// <returns>The program's exit code.</returns>
    public static async Task<int> Play(string[] arguments)
    {
        var minutes = arguments.Length > 0 ? int.Parse(arguments[0], CultureInfo.InvariantCulture) : 60;
        await using var game = new LocalGame("newcomer", arguments.Length > 1 ? int.Parse(arguments[1], CultureInfo.InvariantCulture) : 1);
        await game.Server.Ready;
        game.Enter();
        var newcomer = new Newcomer(game.RunFrame);
        var told = 0;
        for (var minute = 1; minute <= minutes; minute++)
        {
            var falls = game.Ledger.Payments;
            newcomer.PlayUntil(minute * 60f);
            for (; told < newcomer.News.Count; told++)
            {
                if (newcomer.News[told].Time <= SecondsInDetail) Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"  {Time(newcomer.News[told].Time)}  {newcomer.News[told].What}"));
            }
            if (!Milestones.Contains(minute)) continue;
            Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{minute} min: rank {Player.MaxMapRank}  {Heroes().Count} heroes, level {Heroes().Max()}  power {Player.GetBattlePower(eDefinePresetType.PresetField, Player.FormationNum)}  {newcomer.SummonCount} summons  {newcomer.LostFights} lost fights  {game.Ledger.Payments - falls} falls a minute  {Player.BrevansData.GetGoods(eDefineGoods.Ruby)} rubies  guide {Honeymoor.Game.Features.Economy.Quests.QuestManager.Instance.FindQuestData(eDefineQuestType.GuideQuest)?.QuestTable?.QuestOrder}"));
            if (Design.TryGetValue(minute, out var expected)) Console.WriteLine($"   design: {expected}");
        }
        var gaps = newcomer.News.Select(static news => news.Time).Where(static time => time < 300f).Prepend(0f).Append(300f).ToList();
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"longest time without anything new in the first five minutes: {gaps.Zip(gaps.Skip(1), static (a, b) => b - a).Max():0} s"));
        foreach (var fault in game.Faults.Concat(game.Host.Errors).Distinct()) Console.WriteLine(fault);
        return 0;

        static List<long> Heroes() => [.. Player.GetFormationData(eDefinePresetType.PresetField, Player.FormationNum).HeroDict.Keys.Select(static hero => Player.FindHeroData(hero)?.Level ?? 0)];
    }

    private static string Time(float seconds) => TimeSpan.FromSeconds(seconds).ToString(@"m\:ss", CultureInfo.InvariantCulture);
}
