namespace Korvath.Service;

/// <summary>Shows the publisher's pages in the game.</summary>
public interface IWebView;

public interface IWebViewSetPlayerId
{
    void SetPlayerId(string playerId);
}

/// <summary>What the display rules of pages remember of a player.</summary>
public interface IWebViewUserData
{
    string GetHashedPlayerId();

    /// <summary>Begins anew for another player.</summary>
    void Clear(string hashedPlayerId);
    int GetCurrentSkipCount();
    void SetCurrentSkipCount(int count);
    int GetSkipCount();
}
