using System.Diagnostics;
using System.Globalization;
using Honeymoor.Game.Field;
using Honeymoor.Game.Modes;
using Honeymoor.Game.View.Pools;
using static Honeymoor.Bench.Game.LocalGame;

namespace Honeymoor.Bench.Game;

/// <summary>How long a frame takes on the field, and in the thick of fights of their own: ten against nine or ten neighbours, a lord, a ruler.</summary>
/// <remarks>Start it on a quiet machine with <c>dotnet run -c Release --project bench -- fight</c>. The processor draws at half size.</remarks>
public static class FightRun
{
    private const float Frame = 1f / 60f;

    /// <summary>Seconds until the sides have met and every image is made, and those that count.</summary>
    private const float Approach = 6f, Measured = 10f;

    /// <returns>The program's exit code: 1 when nobody fights on the field, or a usual frame takes too long.</returns>
    public static async Task<int> Play()
    {
        await using var game = new LocalGame(isDeveloperMode: true);
        await game.Server.Ready;
        game.Enter();
        game.GrowUp();
        eDefinePresetType[] presets = [eDefinePresetType.PresetField, eDefinePresetType.PresetArena, eDefinePresetType.PresetBossRush, eDefinePresetType.PresetRuin];
        foreach (var preset in presets)
        {
            List<(long, short)> party = [.. Player.HeroDataList.Take(Player.MaxTeamCapacity).Select(static (hero, slot) => (hero.TID, (short)slot))];
            game.Ask(() => Client.ReqSavePreset(preset, 0, "Ten", party));
        }
        if (!game.Host.RunUntil(static () => CharacterManager.Instance is { MyLeader: not null, MonsterList.Count: > 0 }, atMostSeconds: 60f))
        {
            Console.WriteLine("Nobody fights on the field.");
            return 1;
        }

        var slowest = Measure(game);
        foreach (var enter in new Func<bool>[]
        {
            static () => Client.ReqArenaEnter(eDefineArenaType.Arena, 0), static () => Client.ReqBossRushEnter(0), static () => Client.ReqChaosRuinsEnter(0),
        })
        {
            game.Ask(enter);
            game.Until(static () => FindScene() is { State: SimulationScene.Phase.Running }, "no fight began");
            slowest = Math.Max(slowest, Measure(game));
            game.Until(IsBack, "there was no way back");
        }
        return slowest > 1000 * Frame || !StaysSmall(game) ? 1 : 0;
    }

    /// <summary>Match after match in the same place, each half seen and then skipped: neither figures nor memory may pile up.</summary>
    private static bool StaysSmall(LocalGame game)
    {
        // By the first count the archive of old matches is full.
        const int matches = 80, first = 30;
        var (figures, memory) = (0, 0L);
        for (var match = 1; match <= matches; match++)
        {
            var before = Player.ArenaReplayData;
            game.Ask(static () => Client.ReqArenaEnter(eDefineArenaType.Arena, 0));
            game.Until(() => Player.ArenaReplayData != before && FindScene() is { State: SimulationScene.Phase.Running }, "no match began");
            game.Host.RunSeconds(20f, Frame);
            // Some are over by then, and the key would leave the arena.
            if (FindScene() is { State: SimulationScene.Phase.Running } scene) scene.EscapeScene();
            game.Until(static () => FindScene() is { State: SimulationScene.Phase.Waiting }, "a match didn't end");
            if (match is not (first or matches)) continue;
            var (figuresNow, memoryNow) = (ResourceManager.Instance.CharacterPool.View!.Children.Count, GC.GetTotalMemory(forceFullCollection: true));
            Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"after {match} matches {figuresNow} figures, {memoryNow / 1e6:F0} MB"));
            if (match == first) (figures, memory) = (figuresNow, memoryNow);
            else return figuresNow <= figures * 2 && memoryNow <= memory * 1.1;
        }
        return true;
    }

    /// <summary>Presses the back key, which skips a fight, closes its result and leads to the field. Only there another kind of fight begins.</summary>
    private static bool IsBack()
    {
        FindScene()?.EscapeScene();
        return FindScene() is null;
    }

    private static SimulationScene? FindScene() => UIManager.Instance.RootCanvas?.GetComponentInChildren<SimulationScene>();

    private static double Measure(LocalGame game)
    {
        game.Host.RunSeconds(Approach, Frame, draw: true);
        var fighters = CharacterManager.Instance.MyHeroList.Concat(CharacterManager.Instance.MonsterList).Count(static view => view.Object.IsActive);
        var times = new double[(int)(Measured / Frame)];
        for (var i = 0; i < times.Length; i++)
        {
            game.Host.Run(1, Frame, draw: true);
            times[i] = Stopwatch.GetElapsedTime(game.FrameStart).TotalMilliseconds;
        }
        Array.Sort(times);
        var median = times[times.Length / 2];
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{WorldManager.Instance.MapTable?.MapType,-12} {fighters,3} fighters  median {median:F1} ms, 99 of 100 below {times[times.Length * 99 / 100]:F1} ms"));
        return median;
    }
}
