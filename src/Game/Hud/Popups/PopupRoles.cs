namespace Honeymoor.Game.Hud;

/// <summary>A lobby that the list of events leads to.</summary>
public interface IEventLobby
{
    /// <summary>The list opens again when the lobby closes.</summary>
    bool OpenContentsEventPopup { get; set; }
}

/// <summary>What all such lobbies do.</summary>
public static class EventLobbies
{
    /// <summary>Leads back to the list when the player came from there.</summary>
    /// <param name="isClosed">Whether the lobby has closed; else it was only something that lay on it.</param>
    /// <returns><paramref name="isClosed"/>.</returns>
    public static bool AfterClosing(this IEventLobby lobby, bool isClosed)
    {
        var goesBack = lobby.OpenContentsEventPopup;
        lobby.OpenContentsEventPopup = false;
        if (isClosed && goesBack) EventManager.Instance.DispatchEvent(EventType.OpenContentsEventPopup);
        return isClosed;
    }
}

/// <summary>A lobby that belongs to one dungeon at a time.</summary>
public interface IDungeonLobby
{
    void SetData(long dungeonID);
}
