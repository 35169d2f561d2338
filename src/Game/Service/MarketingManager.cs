/*
 * Turns moments of play into named events for the attribution and analytics services that the
 * running game has registered. Callers report a change or an action; SendEventCompare then picks
 * thresholds that were just crossed, SendEventEqual picks exact matches, and other methods send
 * directly. They all end in SendEvent, which looks the services up at each call and passes over
 * those that are absent. The toAnalytics flag only holds back analytics, not attribution. The one
 * changing field is the last download progress, so other methods depend on callers for correct old
 * and new values.
 */
namespace Honeymoor.Game.Service;

/// <summary>Tells services of measurement, if there are any, how far players come: each moment is an event with a fixed name.</summary>
public sealed partial class MarketingManager(Runtime runtime) : IMarketing
{
    private const int FirstLevel = 10;
    private const int LevelStep = 30;
    private const int LastLevel = 999;

    /// <summary>
    /// Places 0 to 32 stand for levels 10, 40, 70 and so on up to 970, and place 33 for 999.
    /// LevelUp computes these places, so a change of step or count must be made in both.
    /// </summary>
    private static readonly string[] LevelEventKeys =
        [.. Enumerable.Range(0, 33).Select(static place => $"level_achieved_{FirstLevel + place * LevelStep}"), $"level_achieved_{LastLevel}"];

    private static readonly (string Name, int Capacity)[] TeamEvents = [("open_deck_5", 5), ("open_deck_7", 7), ("open_deck_10", 10)];
    private static readonly (string Name, long Rank)[] RankEvents = [.. ((int[])[12, 24, 63, 103, 148, 198, 254]).Select(static rank => ($"rank_up_{rank}", (long)rank))];

    private static readonly (string Name, eDefineDungeonType Type)[] DungeonEvents =
    [
        ("play_dungeon_gold", eDefineDungeonType.Dungeon_Gold),
        ("play_dungeon_experience", eDefineDungeonType.Dungeon_HeroExp),
        ("play_dungeon_brevanage", eDefineDungeonType.Dungeon_Symbol),
    ];

    /// <summary>
    /// The progress reported last, as a fraction from 0 to 1. ResourceDownload sets it back to 0 so
    /// that the next download can cross the thresholds again.
    /// </summary>
    private float _prevPercent;

    public void Init()
    {
        // Without registered settings, attribution starts with the default values of
        // BuildSettings.
        var settings = runtime.Services.Find<BuildSettings>() ?? new BuildSettings();
        runtime.Services.Find<IAttribution>()?.Init(settings.AttributionDevKey, settings.AttributionAppID);
    }

    public void SetUserID(string playerID)
    {
        runtime.Services.Find<ISecondAttribution>()?.SetUserID(playerID);
        runtime.Services.Find<IAttribution>()?.SetUserID(playerID);
        runtime.Services.Find<IAnalytics>()?.SetUserID(playerID);
    }

    public void CreatePID(string playerID) => SendEvent("create_pid", toAnalytics: true, "pid", playerID);

    public void Login(string playerID) => SendEvent("login", toAnalytics: true, "pid", playerID);

    public void LevelUp(long oldLevel, long newLevel)
    {
        // Nothing is left to send once 999 was reached before, and nothing is due yet below 10.
        if (oldLevel >= LastLevel || newLevel < FirstLevel) return;
        // The last key doesn't fit the step of 30: for 999 the division gives 32, the place of
        // 970, and for much higher levels it would point past the array.
        var last = newLevel >= LastLevel ? LevelEventKeys.Length - 1 : (newLevel - FirstLevel) / LevelStep;
        // The 1 skips the milestone that the old level had already reached. From 39 to 75, first
        // is 29 / 30 + 1 = 1 and last is 65 / 30 = 2, so 40 and 70 are sent. If no milestone lies
        // between, first exceeds last and the loop doesn't run.
        var first = oldLevel < FirstLevel ? 0 : (oldLevel - FirstLevel) / LevelStep + 1;
        for (var place = first; place <= last; place++) SendEvent(LevelEventKeys[place], toAnalytics: true);
    }

    public void MaxMapRankUpdated(long oldRank, long newRank)
    {
        foreach (var (name, rank) in RankEvents) SendEventCompare(name, oldRank, newRank, rank, toAnalytics: true);
    }

    public void TeamCapacityChanged(int oldCapacity, int newCapacity)
    {
        foreach (var (name, capacity) in TeamEvents) SendEventCompare(name, oldCapacity, newCapacity, capacity, toAnalytics: false);
    }

    /// <summary>Each third tier counts, and each third of these, from the first on, for analytics, too.</summary>
    public void UpdateArenaTier(int tier)
    {
        // Attribution hears of 3, 6, 9 and so on to 39; analytics only of 3, 12, 21, 30 and 39,
        // which leave 3 when divided by 9.
        if (tier is >= 3 and <= 39 && tier % 3 == 0) SendEvent($"pvp_tier_{tier}", toAnalytics: tier % 9 == 3);
    }

    public void UpdateGachaLevel(int oldLevel, int newLevel) => SendSummonLevels("gacha_hero_level_achieved_", oldLevel, newLevel);

    public void UpdatePetGachaLevel(int oldLevel, int newLevel) => SendSummonLevels("gacha_pet_level_achieved_", oldLevel, newLevel);

    public void RequestGachaPickUp()
    {
        // Sends only while the data still shows level 1 without experience, so a call after the
        // data has moved on sends nothing. A missing entry gives null and doesn't match either.
        if (DataManager.Instance.GachaTypeDataList.GetValueOrDefault(eDefineGachaType.Gacha_Hero) is { Level: 1, Exp: 0 }) SendEvent("gacha_hero_first", toAnalytics: false);
    }

    public void RequestRelicPickUp()
    {
        // An empty relic collection and a level of at most 1 mark the first pick-up, so this too
        // must run before the relics are stored.
        if (DataManager.Instance is { BrevansData.RelicPickUpLevel: <= 1, RelicDataDictionary.Count: 0 }) SendEvent("gacha_relic_first", toAnalytics: false);
    }

    public void ReceiveRewards(IReadOnlyList<RewardResultPacket.Reward> rewards)
    {
        // Each hero counts by itself: two of tier 5 in one batch send the event twice. A hero
        // without a table row has a null tier and sends nothing.
        foreach (var reward in rewards)
        {
            if (reward.Type != eDefineMetaType.Hero) continue;
            var tier = TableManager.Instance.Get<TableCharacter>(reward.TID)?.Tier;
            if (tier == 5) SendEvent("gacha_hero_legend", toAnalytics: false);
            else if (tier == 4) SendEvent("gacha_hero_unique", toAnalytics: false);
        }
    }

    public void VisitShop() => SendEvent("visit_shop", toAnalytics: true);

    public void ReceiveMissionCompleteAllReward() => SendEvent("daily_mission_clear", toAnalytics: true);

    public void ReceiveDailyCookAllReward() => SendEvent("daily_cooking_clear", toAnalytics: true);

    public void ReceiveSummonMonsterAllReward() => SendEvent("supression_clear", toAnalytics: true);

    public void ReceiveDailyShopReward(short purchaseDay) => SendEventEqual("get_dailypurchase_7days", (short)7, purchaseDay, toAnalytics: true);

    public void PlayDungeon(eDefineDungeonType type)
    {
        foreach (var (name, counted) in DungeonEvents) SendEventEqual(name, counted, type, toAnalytics: true);
    }

    /// <summary>Follows the download of the game's content, from 0 to 1.</summary>
    public void Follow(ResourceManager resources)
    {
        // The handlers are added and not removed here, so following the same resources twice would
        // send each event twice.
        resources.DownloadStarted += () => ResourceDownload("cdn_download_start");
        resources.DownloadReported += ResourceDownloading;
        resources.DownloadFinished += () =>
        {
            ResourceDownload("cdn_download_finished");
            DataManager.Instance.Service?.SendFunnelGameLog(5, 0);
        };
    }

    internal void ResourceDownloading(float progress)
    {
        // One report may cross several marks: a jump from 0.2 to 0.6 sends 25p and 50p.
        SendEventCompare("cdn_download_25p", _prevPercent, progress, 0.25f, toAnalytics: false);
        SendEventCompare("cdn_download_50p", _prevPercent, progress, 0.5f, toAnalytics: false);
        SendEventCompare("cdn_download_75p", _prevPercent, progress, 0.75f, toAnalytics: false);
        // Stored only after the three comparisons, which all need the previous value.
        _prevPercent = progress;
    }

    private void ResourceDownload(string name)
    {
        SendEvent(name, toAnalytics: true);
        _prevPercent = 0f;
    }

    private void SendSummonLevels(string name, int oldLevel, int newLevel)
    {
        // From level 1 to 4 this sends 2, 3 and 4, of which analytics gets the even ones, 2 and 4.
        for (var level = 2; level <= 10; level++) SendEventCompare(name + level, oldLevel, newLevel, level, toAnalytics: level % 2 == 0);
    }

    /// <summary>On the step that reaches a threshold.</summary>
    private void SendEventCompare<T>(string name, T previous, T current, T threshold, bool toAnalytics) where T : IComparable<T>
    {
        // The old value must lie strictly below the threshold and the new one at or above it.
        // Starting from the threshold, or falling back, sends nothing.
        if (previous.CompareTo(threshold) < 0 && current.CompareTo(threshold) >= 0) SendEvent(name, toAnalytics);
    }

    private void SendEventEqual<T>(string name, T expected, T value, bool toAnalytics)
    {
        if (EqualityComparer<T>.Default.Equals(expected, value)) SendEvent(name, toAnalytics);
    }

    /// <param name="parameters">Keys and values in turn.</param>
    private void SendEvent(string name, bool toAnalytics, params string[] parameters)
    {
        (string Key, string Value)[] pairs = [.. parameters.Chunk(2).Select(static pair => (pair[0], pair[1]))];
        // Parameters must come in pairs with distinct keys: an odd count fails at pair[1], and a
        // repeated key makes ToDictionary throw. Without parameters this service gets null instead
        // of an empty dictionary.
        runtime.Services.Find<IAttribution>()?.SendEvent(name, pairs.Length == 0 ? null : pairs.ToDictionary());
        runtime.Services.Find<ISecondAttribution>()?.SendEvent(name, parameters);
        if (toAnalytics) runtime.Services.Find<IAnalytics>()?.LogEvent(name, pairs);
    }
}
