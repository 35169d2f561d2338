namespace Honeymoor.Game.Framework;

/// <summary>The player's data as the framework needs it. The hub of the player's state puts itself under this type into the services of the running game.</summary>
public interface IPlayerState
{
    /// <summary>Address of the chosen game server; empty before the choice.</summary>
    string CurrentServerAddress { get; }

    /// <summary>From 0 to 1.</summary>
    float MusicVolume { get; }

    /// <summary>Effects and sounds of the interface, from 0 to 1.</summary>
    float EffectVolume { get; }

    DateTime CurrentServerTime { get; }

    IAnnouncement AnnounceData { get; }

    /// <summary>The configuration wants this player's screen marked.</summary>
    bool ShowsWatermark { get; }

    long LastSeenDialogEventTID { get; set; }

    /// <summary>Dialogs of the field play again though they were seen.</summary>
    bool ForcedPlayDialogEvent { get; }

    long MaxMapRank { get; }

    void SaveArena();
}
