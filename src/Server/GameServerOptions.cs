using Honeymoor.Server.Platform;

namespace Honeymoor.Server;

/// <summary>What a server needs from whoever starts it.</summary>
public sealed class GameServerOptions
{
    public const int UsualPort = 14000;

    /// <summary>The folder with the game's tables.</summary>
    public required string ContentFolder { get; init; }

    /// <summary>Where accounts and players are kept. Made when it doesn't exist.</summary>
    public required string DatabaseFile { get; init; }

    /// <summary>Seals what the game reads before it trusts anybody; without it none of that is given out.</summary>
    public DocumentSeal? Seal { get; init; }

    /// <summary>The port to listen on; any free one when it is 0 or taken.</summary>
    public int Port { get; init; } = UsualPort;

    /// <summary>How long a server that stops listens to games that are leaving as well.</summary>
    public TimeSpan Farewell { get; init; }

    /// <summary>How long a message may be under way before the login.</summary>
    public TimeSpan StrangerMessageTime { get; init; } = TimeSpan.FromSeconds(10);

    /// <summary>How long a connection may last without a login: somebody may be typing a code.</summary>
    public TimeSpan StrangerTime { get; init; } = TimeSpan.FromMinutes(5);

    public TimeProvider Clock { get; init; } = TimeProvider.System;

    /// <summary>Decides drops and summons. Only the server may draw from it.</summary>
    public Random Random { get; init; } = new();

    /// <summary>Lets anybody in who names a player id.</summary>
    public bool IsDeveloperMode { get; init; }

    /// <summary>Takes lines about what went wrong; they hold no names and no secrets.</summary>
    public Action<string>? Log { get; init; }
}
