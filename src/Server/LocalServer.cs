using System.Security.Cryptography;

namespace Honeymoor.Server;

/// <summary>The server that comes with the game and runs beside it, on threads of its own.</summary>
public static class LocalServer
{
    /// <summary>Starts a server that only knows this start's token.</summary>
    /// <param name="dataFolder">Where the player's state is kept.</param>
    /// <param name="contentFolder">Where the game's tables are.</param>
    /// <param name="log">Takes lines about what went wrong.</param>
    public static (GameServer Server, string Token) Start(string dataFolder, string contentFolder, Action<string>? log = null)
    {
        var token = Convert.ToHexString(RandomNumberGenerator.GetBytes(32));
        var server = new GameServer(new GameServerOptions
        {
            ContentFolder = contentFolder,
            DatabaseFile = Path.Combine(dataFolder, "Server.db"),
            Token = token,
            Farewell = TimeSpan.FromSeconds(2),
            Log = log,
        });
        return (server, token);
    }
}
