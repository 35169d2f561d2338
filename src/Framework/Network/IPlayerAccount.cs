namespace Honeymoor.Framework;

/// <summary>The account with which the player signed in. Whoever signs players in puts itself under this type into the services of the running game.</summary>
public interface IPlayerAccount
{
    string PID { get; }

    /// <summary>Proves to the game server that the account is the player's. Never to be logged.</summary>
    string AccessToken { get; }

    /// <summary>Makes sure that the proof still holds; to be run to its end before each login.</summary>
    /// <param name="failed">Called when nobody who gives a new proof could be reached; a login would be refused then.</param>
    IEnumerator<Wait> Renew(Action failed);

    /// <summary>Whether a proof is over, or ends so soon that <see cref="Renew"/> would bring a new one.</summary>
    bool IsEnding(string proof);

    /// <summary>What the publisher wants to know of the device, as one text.</summary>
    string CommonLog { get; }

    /// <summary>The group of servers that the account plays on, told by the game server.</summary>
    string ServerGroup { get; set; }
}
