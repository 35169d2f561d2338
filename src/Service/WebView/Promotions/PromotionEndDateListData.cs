/*
 * Keeps the end date of each page by its sequence number, so that PromotionHistoryData can tell
 * which pages to forget. Callers load the list, change it in memory and then call Save, since Set
 * and Remove write nothing themselves. PromotionStore reads and writes both this record and the
 * history.
 */
namespace Korvath.Service.Internal;

/// <summary>When the offers that the player has seen end.</summary>
public sealed class PromotionEndDateListData
{
    public const string KEY_END_DATE = "Korvath.Promotion.EndData.V2";
    public const string KEY_END_DATE_V1 = "Promotion_end_date";

    public List<PromotionEndDateData> EndDateList { get; set => field = value ?? []; } = [];

    public static PromotionEndDateListData Load() => PromotionStore.Load<PromotionEndDateListData>(KEY_END_DATE);

    public static void Migrate(string playerId) => PromotionStore.Migrate(KEY_END_DATE_V1, KEY_END_DATE, playerId);

    public static void Reset() => Preferences.Reset(KEY_END_DATE);

    public void Save() => PromotionStore.Save(KEY_END_DATE, this);

    /// <summary>
    /// Changes the entry in place when the sequence is known, which keeps one entry per sequence.
    /// </summary>
    public void Set(int sequence, long endDate)
    {
        if (EndDateList.Find(known => known.Sequence == sequence) is { } known) known.EndDate = endDate;
        else EndDateList.Add(new PromotionEndDateData { Sequence = sequence, EndDate = endDate });
    }

    public bool Remove(int sequence) => EndDateList.RemoveAll(known => known.Sequence == sequence) > 0;
}

public sealed class PromotionEndDateData
{
    public int Sequence { get; set; }

    /// <summary>Universal time in milliseconds.</summary>
    public long EndDate { get; set; }
}

/// <summary>Keeps a record for each player.</summary>
internal static class PromotionStore
{
    /// <summary>
    /// Asked anew on each call, so Load and Save follow a change of player.
    /// </summary>
    private static string PlayerId => ServiceFactory.GetService().GetPlayer().GetPlayerId();

    /// <summary>The current player's record; an empty one when there is none that can be read.</summary>
    public static T Load<T>(string key) where T : new() => Json.TryGetFromJson(Preferences.GetString(key, [PlayerId]), out T stored) ? stored : new T();

    public static void Save(string key, object record)
    {
        Preferences.SetString(key, Json.ToJson(record), [PlayerId]);
        Preferences.Save();
    }

    /// <summary>
    /// The old key carries the player id in its text, as in Promotion_end_date_42 for player 42;
    /// the new one takes it as a separate part.
    /// </summary>
    public static void Migrate(string oldKey, string key, string playerId) => Preferences.MigrateString($"{oldKey}_{playerId}", key, [playerId]);
}
