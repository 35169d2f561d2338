/*
 * Records when each page was shown, grouped by location, then by player or character id, then by
 * page sequence. AddHistory walks down these levels and creates what is missing on the way, while
 * GetExposureData hands out the entries of one location. RemoveExpiredHistory judges pages by the
 * dates in PromotionEndDateListData. It saves the history itself, as does the AddHistory that
 * takes pages; the other AddHistory leaves saving to its caller.
 */
namespace Korvath.Service.Internal;

/// <summary>
/// Which offers the player has seen, where and when. The server chooses by it what to offer next. Each player has their own;
/// it is read anew for each use and written whole.
/// </summary>
public sealed class PromotionHistoryData
{
    public const string KEY_OPEN_HISTORY = "Korvath.Promotion.OpenHistory";
    public const string KEY_OPEN_HISTORY_V1 = "Promotion_open_history3";

    /// <summary>How long a page is remembered after its end, in milliseconds.</summary>
    public const long HISTORY_KEEP_PERIOD = 2592000000;

    /// <summary>
    /// Assigning null gives an empty list, so the searches below need no null check.
    /// </summary>
    public List<LocationHistoryData> LocationHistory { get; set => field = value ?? []; } = [];

    private static IPlayer Player => ServiceFactory.GetService().GetPlayer();

    public static PromotionHistoryData Load() => PromotionStore.Load<PromotionHistoryData>(KEY_OPEN_HISTORY);

    public static void Migrate(string playerId) => PromotionStore.Migrate(KEY_OPEN_HISTORY_V1, KEY_OPEN_HISTORY, playerId);

    public static void Reset() => Preferences.Reset(KEY_OPEN_HISTORY);

    public void Save() => PromotionStore.Save(KEY_OPEN_HISTORY, this);

    /// <summary>What the server is told: the player's record first, then the character's.</summary>
    public IPromotionExposureData[] GetExposureData(int location, string playerId, string characterId)
    {
        if (LocationHistory.Find(known => known.Location == location) is not { } history) return [];
        // Ends up with zero to two entries: an id with no history at this location is left out,
        // not returned with an empty list.
        List<IPromotionExposureData> exposures = [];
        // The array is new, but its elements are the same SequenceHistoryData objects, so dates
        // added later show up in exposures already handed out.
        if (history.Find(playerId) is { } ofPlayer) exposures.Add(new PromotionExposureDataPID { PlayerId = playerId, Exposures = [.. ofPlayer.SequenceHistory] });
        if (history.Find(characterId) is { } ofCharacter) exposures.Add(new PromotionExposureDataCID { CharacterId = characterId, Exposures = [.. ofCharacter.SequenceHistory] });
        return [.. exposures];
    }

    /// <summary>Notes that pages are shown now.</summary>
    public void AddHistory(IReadOnlyList<PromotionWebViewResultData> pages, long exposedDate)
    {
        foreach (var page in pages)
        {
            // The match is exact. Any other type, null included, gives a null id, and the page
            // leaves no trace in the history.
            var id = page.ExposureType switch
            {
                "PID" => Player.GetPlayerId(),
                "CID" => Player.GetCharacterId() ?? "",
                _ => null,
            };
            if (id is not null) AddHistory(page.Location, id, page.Sequence, [exposedDate]);
        }
        Save();
    }

    public void AddHistory(int location, string id, int sequence, IReadOnlyList<long> dates)
    {
        if (LocationHistory.Find(known => known.Location == location) is not { } history)
            LocationHistory.Add(history = new LocationHistoryData { Location = location });
        history.AddHistory(id, sequence, dates);
    }

    /// <summary>Forgets pages that ended long ago.</summary>
    public void RemoveExpiredHistory(IReadOnlyList<PromotionWebViewResultData> pages, long exposedDate)
    {
        var ends = PromotionEndDateListData.Load();
        // The new end dates go in before the check, so a page whose end was moved later is judged
        // by the new date and keeps its history.
        foreach (var page in pages) ends.Set(page.Sequence, page.EndDateTime);
        // With an end of 1000, a page is still kept at 2592001000 and goes at 2592001001. FindAll
        // returns a separate list, so Remove can shorten EndDateList while this loop runs.
        foreach (var ended in ends.EndDateList.FindAll(page => page.EndDate + HISTORY_KEEP_PERIOD < exposedDate))
        {
            // The sequence is removed in every location and for every id, since an end date
            // belongs to the page alone.
            foreach (var id in LocationHistory.SelectMany(static location => location.IdHistory)) id.RemoveHistory(ended.Sequence);
            ends.Remove(ended.Sequence);
        }
        ends.Save();
        Save();
    }
}

public sealed class LocationHistoryData
{
    public int Location { get; set; }

    public List<IdHistoryData> IdHistory { get; set => field = value ?? []; } = [];

    public IdHistoryData? Find(string id) => id.Length == 0 ? null : IdHistory.Find(known => known.Id == id);

    /// <returns>False for nobody, whose history isn't kept.</returns>
    public bool AddHistory(string id, int sequence, IReadOnlyList<long> dates)
    {
        // Find returns null for an empty id as well as for an unknown one, so without this check
        // each such call would add another nameless entry.
        if (id.Length == 0) return false;
        if (Find(id) is not { } history) IdHistory.Add(history = new IdHistoryData { Id = id });
        history.AddHistory(sequence, dates);
        return true;
    }
}

/// <summary>What a player, or one of their characters, has seen.</summary>
public sealed class IdHistoryData
{
    public string Id { get; set; } = "";

    public List<SequenceHistoryData> SequenceHistory { get; set => field = value ?? []; } = [];

    public void AddHistory(int sequence, IReadOnlyList<long> dates)
    {
        if (SequenceHistory.Find(known => known.Seq == sequence) is not { } history) SequenceHistory.Add(history = new SequenceHistoryData { Seq = sequence });
        // Dates are appended as given, neither sorted nor checked for duplicates; their order
        // holds only if callers add them in order of time.
        history.Dates.AddRange(dates);
    }

    public bool RemoveHistory(int sequence) => SequenceHistory.RemoveAll(known => known.Seq == sequence) > 0;
}

public sealed class SequenceHistoryData
{
    /// <summary>The page.</summary>
    [JsonKey("seq")]
    public int Seq { get; set; }

    /// <summary>When it was shown, the oldest first.</summary>
    [JsonKey("dates")]
    public List<long> Dates { get; set => field = value ?? []; } = [];
}

public interface IPromotionExposureData
{
    string IdType { get; }
    string? Id { get; }
    int Count { get; }
    SequenceHistoryData Get(int index);
}

public sealed class PromotionExposureDataPID : IPromotionExposureData
{
    public const string ID_TYPE = "playerId";

    [JsonKey("playerId")]
    public string? PlayerId { get; set; }

    [JsonKey("exposures")]
    public SequenceHistoryData[]? Exposures { get; set; }

    public string IdType => ID_TYPE;

    public string? Id => PlayerId;

    public int Count => Exposures?.Length ?? 0;

    /// <summary>
    /// Needs a non-null Exposures and an index below Count. Count is 0 for null, so a loop bounded
    /// by Count doesn't get here without an array.
    /// </summary>
    public SequenceHistoryData Get(int index) => Exposures![index];
}

public sealed class PromotionExposureDataCID : IPromotionExposureData
{
    public const string ID_TYPE = "characterId";

    [JsonKey("characterId")]
    public string? CharacterId { get; set; }

    [JsonKey("exposures")]
    public SequenceHistoryData[]? Exposures { get; set; }

    public string IdType => ID_TYPE;

    public string? Id => CharacterId;

    public int Count => Exposures?.Length ?? 0;

    public SequenceHistoryData Get(int index) => Exposures![index];
}
