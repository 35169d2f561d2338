namespace Honeymoor.Framework;

/// <summary>What the events carry that the framework raises or reads itself. Those of the game stand in GameEvents.</summary>
public static class FrameworkEvents
{
    /// <summary>Whether the world is being changed, and the player waits.</summary>
    public static readonly GameEvent<bool> Loading = new(EventType.Loading);

    public static readonly GameEvent<int> ClosePopupByGroupID = new(EventType.ClosePopupByGroupID);

    /// <summary>The label and the bytes of what has to be downloaded.</summary>
    public static readonly GameEvent<string, long> DownloadPopup = new(EventType.DownloadPopup);
    public static readonly GameEvent<bool> DownloadCanceled = new(EventType.DownloadCanceled);

    /// <summary>The conversation that begins.</summary>
    public static readonly GameEvent<long> PortraitDialog = new(EventType.PortraitDialog);

    /// <summary>The same, and whether it begins; false ends the one that is shown.</summary>
    public static readonly GameEvent<long, bool> PortraitDialogSwitch = new(EventType.PortraitDialog);

    public static readonly GameEvent<long> CutscenePopup = new(EventType.CutscenePopup);

    /// <summary>The map and the rank where the party goes.</summary>
    public static readonly GameEvent<long, long> MapRankChange = new(EventType.MapRankChange);
}
