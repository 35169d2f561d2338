using Korvath.CrashReporter.Integrated;

namespace Honeymoor.Service.Tests
{
    /// <summary>A game in a process of its own, which ends with an error on a thread that nobody watches.</summary>
    internal static class DyingGame
    {
        /// <summary>Names the folder of the game's files; set for that process alone.</summary>
        public const string Folder = "HONEYMOOR_DYING_GAME";

        public static void Play(string folder)
        {
            using var game = new TestService(folder);
            KVCrashReportSDK.Init("drovel");
            KVCrashReportSDK.SetUserKey("player-17");
            for (var i = 1; i <= 3; i++) KVCrashReportSDK.LeaveBreadcrumb($"step {i}.");
            var thread = new Thread(static () => throw new InvalidOperationException("Nobody catches this."));
            thread.Start();
            thread.Join();
        }
    }
}

/// <summary>The runtime calls this before the program itself, when it is started with the name of this assembly as its hook.</summary>
internal static class StartupHook
{
    public static void Initialize()
    {
        if (Environment.GetEnvironmentVariable(Honeymoor.Service.Tests.DyingGame.Folder) is not { } folder) return;
        Honeymoor.Service.Tests.DyingGame.Play(folder);
        Environment.Exit(0);
    }
}
