using System.Diagnostics;
using System.Globalization;
using Honeymoor.Engine;
using static Honeymoor.Bench.Game.LocalGame;

namespace Honeymoor.Bench.Game;

/// <summary>
/// Opens every popup over the field twice, for a player who has everything, and names those that make the game stutter: by the
/// longest frame between the tap and a popup that stands.
/// </summary>
/// <remarks>
/// Start it on a quiet machine with <c>dotnet run -c Release --project bench -- screens</c>. It takes some minutes, since what is
/// painted beside the game needs real time. The processor draws at half size.
/// </remarks>
public static class ScreensRun
{
    private const float Frame = 1f / 60f;

    /// <summary>Seconds in which a popup opens, with all its movements, and in which it closes.</summary>
    private const float Opening = 0.8f, Closing = 0.4f;

    /// <summary>Seconds that the server's answer may take before a popup that waits for one.</summary>
    private const float LongestWait = 5f;

    /// <summary>Milliseconds that the longest frame of a first opening may take, and that of a later one.</summary>
    private const double MostAtFirst = 50, MostLater = 20;

    /// <returns>The program's exit code: 1 when a popup is slow.</returns>
    public static async Task<int> Play()
    {
        await using var game = new LocalGame(isDeveloperMode: true);
        await game.Server.Ready;
        // Somebody sees the game, so what opens is painted ahead.
        game.Host.Runtime.Services.Get<Device>().Graphics = "memory";
        game.Enter();
        GrowRich(game);
        // From here on the server answers while the game goes on, as in a window.
        game.Host.BeforeFrame = null;
        Run(game, 5f);

        var hub = UIManager.Instance.RootCanvas!.GetComponentInChildren<GameWidget>()!.Hub;
        var popups = hub.Popups.ToList();
        var slow = 0;
        foreach (var (time, limit) in new[] { ("first", MostAtFirst), ("second", MostLater) })
        {
            var times = popups.ConvertAll(popup => (Popup: popup, Longest: Open(game, hub, popup)));
            times.Sort(static (one, other) => other.Longest.CompareTo(one.Longest));
            var above = times.FindAll(opening => opening.Longest > limit);
            Console.WriteLine(string.Create(CultureInfo.InvariantCulture,
                $"{time} openings of {times.Count} popups: longest frame {times[0].Longest:F0} ms, median {times[times.Count / 2].Longest:F0} ms, {above.Count} above {limit:F0} ms"));
            foreach (var (popup, longest) in above) Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"  {longest,4:F0} ms  {popup}"));
            slow += above.Count;
        }
        return slow > 0 ? 1 : 0;
    }

    private static void GrowRich(LocalGame game)
    {
        game.GrowUp();
        game.Command(eAdminCommandType.AllItems, 50);
        game.Command(eAdminCommandType.AllRune, 3);
        game.Command(eAdminCommandType.AllPet, 3);
        game.Command(eAdminCommandType.AllRelic, 5);
        game.Command(eAdminCommandType.AllAncientRelic, 5);
        game.Command(eAdminCommandType.AllMonsterEssence, 100);
        game.Command(eAdminCommandType.AllProfile, 1);
        game.Command(eAdminCommandType.IncreaseRuby, 1_000_000);
        game.Command(eAdminCommandType.IncreaseGold, 1_000_000_000);
        game.Command(eAdminCommandType.AddMail, 20);
    }

    /// <returns>Milliseconds of the longest frame.</returns>
    private static double Open(LocalGame game, PopupHub hub, HudPopup id)
    {
        game.Until(static () => Client.IsIdle, "the server didn't answer");
        var start = Stopwatch.GetTimestamp();
        hub.OpenPopup(id);
        var tapped = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        // What the tap does belongs to the frame after it.
        var longest = tapped + RunFrame(game);
        for (var waited = 0f; hub.Get(id) is { IsActive: false } && waited < LongestWait; waited += Frame) longest = Math.Max(longest, RunFrame(game));
        longest = Math.Max(longest, Run(game, Opening));
        hub.CloseAllPopup();
        if (hub.Get(id) is { IsActive: true } open) open.ClosePopup();
        Run(game, Closing);
        return longest;
    }

    private static double Run(LocalGame game, float seconds)
    {
        var longest = 0.0;
        for (var left = seconds; left > 0f; left -= Frame) longest = Math.Max(longest, RunFrame(game));
        return longest;
    }

    /// <summary>What is painted beside the game gets as much time for it as in a window.</summary>
    private static double RunFrame(LocalGame game)
    {
        var start = Stopwatch.GetTimestamp();
        game.Host.Run(1, Frame, draw: true);
        var taken = Stopwatch.GetElapsedTime(start);
        if (TimeSpan.FromSeconds(Frame) - taken is { Ticks: > 0 } left) Thread.Sleep(left);
        return taken.TotalMilliseconds;
    }
}
