using Common;

namespace Honeymoor.Framework;

/// <summary>
/// The player's data as the framework needs it. The hub of the player's state puts itself under this type into the services
/// of the running game.
/// </summary>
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

    /// <summary>The rank that is being played, at most <see cref="MaxMapRank"/>.</summary>
    long MapRank { get; }

    long MaxMapRank { get; }

    long GetGoods(eDefineGoods type);

    /// <summary>The amount as the interface shows it.</summary>
    string GetGoodsString(eDefineGoods type);

    /// <summary>Time until one more has grown back, or until all have; empty for goods that don't.</summary>
    string GetGoodsTimerString(eDefineGoods type, bool total);

    /// <summary>Combat power of a formation; none when there is no such formation. Modes with a chosen preset show that one, whatever the number.</summary>
    long? GetBattlePower(eDefinePresetType presetType, int presetNum);

    void SaveArena();
}
