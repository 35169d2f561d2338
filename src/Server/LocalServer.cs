using Honeymoor.Server.Platform;

namespace Honeymoor.Server;

/// <summary>The server that comes with the game and runs beside it, on threads of its own.</summary>
public static class LocalServer
{
    /// <param name="dataFolder">Where the player's state is kept.</param>
    /// <param name="contentFolder">Where the game's tables are.</param>
    /// <param name="seal">Closes what the game reads before it signs in.</param>
    /// <param name="log">Takes lines about what went wrong.</param>
    /// <param name="isDeveloper">Does what the developers' console asks.</param>
    public static GameServer Start(
        string dataFolder, string contentFolder, DocumentSeal seal, Action<string>? log = null, bool isDeveloper = false) => new(new GameServerOptions
    {
        IsDeveloperMode = isDeveloper,
        ContentFolder = contentFolder,
        DatabaseFile = Path.Combine(dataFolder, "Server.db"),
        Seal = seal,
        Farewell = TimeSpan.FromSeconds(2),
        Log = log,
    });
}
