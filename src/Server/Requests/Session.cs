using Honeymoor.Server.State;

namespace Honeymoor.Server.Requests;

/// <summary>Who sits at the other end of a connection.</summary>
internal sealed class Session
{
    /// <summary>0 before the login.</summary>
    public long AccountID { get; set; }

    /// <summary>Who logged in later has more.</summary>
    public long LoginNumber { get; set; }

    /// <summary>An account that proved who it is but is about to be closed; 0 for none.</summary>
    public long ClosingAccountID { get; set; }

    /// <summary>The player in play; null before one is chosen.</summary>
    public Player? Player { get; set; }

    /// <summary>Whom a developer wants to meet in the arena; 0 for anybody.</summary>
    public long ArenaEnemyID { get; set; }

    public bool IsLoggedIn => AccountID != 0;

    /// <summary>
    /// The account plays elsewhere by now. What this connection still had to say comes too late: the other one has been told
    /// the state without it.
    /// </summary>
    public volatile bool IsOver;

    /// <summary>The keys that the connection's secure messages must carry.</summary>
    public required IPacketKeyGenerator Keys { get; init; }
}
