/*
 * Holds the player's state for tests: a test writes the settable properties, and whoever has this
 * object as an IPlayerState reads the same values back. Nothing is computed, saved or counted
 * down, so a value changes only when somebody sets it.
 */
namespace Honeymoor.Game.Tests;

/// <summary>A player who has just what a test says.</summary>
public sealed class TestPlayer : IPlayerState
{
    public Announce Announcement { get; set; } = new();

    public Dictionary<eDefineGoods, long> Goods { get; } = [];

    public string CurrentServerAddress { get; set; } = "";

    public float MusicVolume { get; set; } = 1f;

    public float EffectVolume { get; set; } = 1f;

    public DateTime CurrentServerTime { get; set; }

    /// <summary>
    /// Hands out the very object in Announcement, so a NextExposeTime set through one is seen
    /// through the other.
    /// </summary>
    public IAnnouncement AnnounceData => Announcement;

    public bool ShowsWatermark { get; set; }

    public long LastSeenDialogEventTID { get; set; }

    public bool ForcedPlayDialogEvent { get; set; }

    public long MapRank { get; set; } = 1;

    public long MaxMapRank { get; set; } = 1;

    public long BattlePower { get; set; } = 1234;

    /// <summary>
    /// Goods that a test never entered count as 0, so only the needed ones must be filled in.
    /// </summary>
    public long GetGoods(eDefineGoods type) => Goods.GetValueOrDefault(type);

    public string GetGoodsString(eDefineGoods type) => GetGoods(type).ToString();

    public string GetGoodsTimerString(eDefineGoods type, bool total) => "";

    /// <summary>
    /// Every preset has the same power, whatever its type and number.
    /// </summary>
    public long? GetBattlePower(eDefinePresetType presetType, int presetNum) => BattlePower;

    public void SaveArena() { }

    public sealed class Announce : IAnnouncement
    {
        public string Message { get; init; } = "";

        public int IntervalSec { get; init; }

        public DateTime NextExposeTime { get; set; }

        public DateTime EndTime { get; init; }
    }
}
