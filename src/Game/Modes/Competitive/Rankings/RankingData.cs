/*
 * Holds what is known of each ranked mode: the player's own entry, the leaders and the reward
 * steps, with the hall of fame in a list of its own. Server answers and player data come in
 * through the Refresh methods, which mostly overwrite entries in place, and screens read the same
 * live objects through the getters. Reward steps are read from the static tables when
 * RefreshRewardList first runs for a mode; before that GetRewardList gives an empty list and
 * FindMyStep finds nothing.
 */
using Honeymoor.Game.Modes.Competitive.Arena;
using Network;
using Shared.StaticData;
using static Honeymoor.Game.Modes.Competitive.Rankings.RankingRewardDataElement;

namespace Honeymoor.Game.Modes.Competitive.Rankings;

/// <summary>What the server has told of all rankings: who leads them, where the player stands, and what that pays.</summary>
public sealed class RankingData
{
    /// <summary>
    /// Each of these modes gets its Ranking up front and none is added later, so a failed lookup
    /// means a mode without a ranking, not one whose data is still to come.
    /// </summary>
    private static readonly eDefineMapType[] Modes = [eDefineMapType.Field, eDefineMapType.Arena, eDefineMapType.RuinsOfChaos, eDefineMapType.BossRush];

    private readonly Dictionary<eDefineMapType, Ranking> _rankings = Modes.ToDictionary(static mode => mode, static mode => new Ranking(mode));
    private readonly List<HallOfFameRankingDataElement> _hallOfFame = [];

    public static RankingData Instance => GlobalManager.Instance.Runtime.Services.Get<RankingData>();

    /// <summary>Which ranking has paid last.</summary>
    public eDefineMapType RewardType { get; private set; }

    /// <summary>What it has paid, until the next time.</summary>
    public RewardData ReservedReward { get; private set; } = new();

    private static DataManager Player => DataManager.Instance;

    private static long OwnKID => NetworkManager.Instance.Client.KID;

    /// <summary>The best of a mode, in the order of their places; none for a mode without a ranking.</summary>
    public IReadOnlyList<RankingDataElement>? GetList(eDefineMapType mapType) => _rankings.GetValueOrDefault(mapType)?.Leaders;

    /// <summary>
    /// This is the live entry, which exists from the start with rank 0. A later refresh changes it
    /// for whoever still holds it.
    /// </summary>
    public RankingDataElement? GetMyRanking(eDefineMapType mapType) => _rankings.GetValueOrDefault(mapType)?.Mine;

    public IReadOnlyList<RankingRewardDataElement>? GetRewardList(eDefineMapType mapType) => _rankings.GetValueOrDefault(mapType)?.Rewards;

    /// <summary>The step that the player stands on. Whoever has a place in the ruins gets at least what the last one pays.</summary>
    public RankingRewardDataElement? FindMyStep(eDefineMapType mapType)
    {
        if (GetRewardList(mapType) is not { } steps) return null;
        // IsCurrent is false for arena steps, so that mode ends with null. In the ruins a player
        // with a place that no listed bracket matches falls to the last step in table order, while
        // rank 0 gives null.
        return steps.FirstOrDefault(static step => step.IsCurrent)
            ?? (mapType == eDefineMapType.RuinsOfChaos && Player.ChaosRuinData.Rank > 0 ? steps.LastOrDefault() : null);
    }

    /// <summary>Whether something waits to be taken. Modes that pay by letter have nothing to take.</summary>
    public static bool IsRewardDue(eDefineMapType mapType) => mapType switch
    {
        eDefineMapType.Field => Player.IsRankRewardEnabled(),
        eDefineMapType.Arena => ArenaTiers.HasReward(),
        _ => false,
    };

    public HallOfFameRankingDataElement? GetHallOfFameRankingData(long rank) => _hallOfFame.Find(entry => entry.Rank == rank);

    /// <summary>The best league whose reward was taken.</summary>
    public RankingRewardDataElement? GetLastReceivedReward() =>
        _rankings[eDefineMapType.Arena].Rewards.FindLast(static step => step.Step == Player.BrevansData.ArenaRewardTier);

    /// <summary>Somebody on the list of a mode. The player may look at himself too, whether he is among the best or not.</summary>
    public RankedPlayer? FindPlayer(eDefineMapType mapType, long kID)
    {
        if (!_rankings.TryGetValue(mapType, out var ranking)) return null;
        // The result is built from the values of this moment, because Rebuild may soon give the
        // same entry to somebody else.
        return (ranking.Leaders.Find(entry => entry.KID == kID) ?? (kID == OwnKID ? ranking.Mine : null))?.ToPlayer();
    }

    public void RefreshMyFieldRanking(AnsFieldRank message)
    {
        // Name, level and face come from local player data; only the places and the score come
        // from the message.
        var mine = TakeMine(eDefineMapType.Field);
        (mine.Rank, mine.FieldRank, mine.Score) = (message.Rank, message.FieldRank, message.HeroGrade);
    }

    /// <summary>Fills the player's own entry from what the game knows already.</summary>
    public void RefreshMyRanking(eDefineMapType mapType)
    {
        // TakeMine indexes the dictionary directly and would throw for a mode without a ranking.
        if (!_rankings.ContainsKey(mapType)) return;
        // For the field the switch below assigns the numbers to themselves, so the places from
        // RefreshMyFieldRanking stay and only name, level and face are renewed.
        var mine = TakeMine(mapType);
        (mine.Rank, mine.Score, mine.TotalRank) = mapType switch
        {
            eDefineMapType.Arena => (Player.ArenaTotalData.Rank, Player.ArenaTotalData.Score, 0L),
            eDefineMapType.BossRush => ((int)Player.BossRushData.BossRushRank, Player.BossRushData.BossRushTotalScore, 0L),
            eDefineMapType.RuinsOfChaos => ((int)Player.ChaosRuinData.Rank, Player.ChaosRuinData.HighestScore, Player.ChaosRuinData.TotalRank),
            _ => (mine.Rank, mine.Score, mine.TotalRank),
        };
    }

    /// <summary>
    /// Values are matched by position, not by name. Two neighbours of the same type could be
    /// swapped here and it would still compile.
    /// </summary>
    public void RefreshFieldRankingList(AnsFieldRanks message) => Rebuild(eDefineMapType.Field, message.Details, static (entry, line) =>
    {
        (entry.KID, entry.Rank, entry.Name, entry.ProfileTID, entry.ProfileFrameTID, entry.Level, entry.FieldRank, entry.Score) = line;
    });

    public void RefreshArenaRankingList(AnsArenaRanks message) => Rebuild(eDefineMapType.Arena, message.Details, static (entry, line) =>
    {
        (entry.KID, entry.Rank, entry.Name, entry.ProfileTID, entry.ProfileFrameTID, entry.Level, entry.Score) = line;
    });

    /// <summary>
    /// The seventh value of a line is dropped, but its position must stay, or the score would be
    /// read from the wrong place.
    /// </summary>
    public void RefreshBossRushRankingList(AnsBossRushRanks message) => Rebuild(eDefineMapType.BossRush, message.Details, static (entry, line) =>
    {
        (entry.KID, entry.Rank, entry.Name, entry.ProfileTID, entry.ProfileFrameTID, entry.Level, _, entry.Score) = line;
    });

    public void RefreshChaosRuinRankingList(AnsChaosRuinsRanks message) => Rebuild(eDefineMapType.RuinsOfChaos, message.Details, (entry, line) =>
    {
        (entry.KID, entry.Rank, entry.Name, entry.ProfileTID, entry.ProfileFrameTID, entry.Level, entry.Score) = line;
        // Each entry carries the same total, since ScoreNote works from a single entry: place 5 of
        // 200 becomes 2.50%.
        entry.TotalRank = message.TotalRanks;
    });

    public void RefreshHallOfFameRankingList(AnsFameRanks message)
    {
        // These records are immutable, so the list is filled with new ones instead of reusing
        // entries as Rebuild does.
        _hallOfFame.Clear();
        _hallOfFame.AddRange(message.Details.Select(static line => new HallOfFameRankingDataElement(
            line.KID, line.Rank, line.Name, line.Level, line.ProfileTID, DataManager.ValidFrameTID(line.ProfileFrameTID), line.ClearTime)));
    }

    /// <summary>Shows the rewards of a mode with those up to a step as taken.</summary>
    public void RefreshRewardList(eDefineMapType mapType, int step)
    {
        if (!_rankings.TryGetValue(mapType, out var ranking)) return;
        // An empty list counts as not read yet. Once filled, the same elements stay, and only
        // their Type changes on later calls.
        if (ranking.Rewards.Count == 0) ranking.Rewards.AddRange(ReadRewards(mapType));
        foreach (var reward in ranking.Rewards)
        {
            // On the field with step 2 and MaxMapRank 30, steps 1 and 2 are Received, a third from
            // rank 25 is Completable and a fourth from rank 40 is Locked. The arena compares tier
            // numbers in the same way; the ruins never show Received.
            reward.Type = mapType switch
            {
                eDefineMapType.Field => StateOf(reward.Step <= step, reward.MinFieldRank <= Player.MaxMapRank),
                eDefineMapType.Arena => StateOf(reward.Step <= step, reward.Step <= Player.BrevansData.ArenaTopTier),
                _ => StateOf(isReceived: false, reward.IsCurrent),
            };
        }
        // Only the field's step is written back to the player's data; for other modes the argument
        // affects nothing but the states above.
        if (mapType == eDefineMapType.Field) Player.BrevansData.FieldRankRewardStep = step;
    }

    /// <summary>Keeps a reward until the screen shows it.</summary>
    public void ReserveReward(eDefineMapType mapType, RewardResultPacket reward) => (RewardType, ReservedReward) = (mapType, new RewardData(reward));

    /// <summary>
    /// Received wins over reached, so a step that was taken cannot become takable again through
    /// progress.
    /// </summary>
    private static StepState StateOf(bool isReceived, bool isReached) =>
        isReceived ? StepState.Received : isReached ? StepState.Completable : StepState.Locked;

    /// <summary>
    /// Field steps are numbered from 1 in row order, so a step of 0 means that none was taken.
    /// Arena steps use the tier's ID, which must stay comparable with ArenaRewardTier. Ruins steps
    /// keep 0, as they are told apart by TableData.
    /// </summary>
    private static IEnumerable<RankingRewardDataElement> ReadRewards(eDefineMapType mapType) => mapType switch
    {
        eDefineMapType.Field => TableManager.Instance.Rows<TableFieldRankReward>().Select(static (row, i) => new RankingRewardDataElement(eDefineMapType.Field)
        {
            Step = i + 1, PackageTID = row.Reward, ConditionalTID = row.TitleTID, MinFieldRank = row.RequireFieldRank, MaxFieldRank = row.MaxFieldRank,
        }),
        eDefineMapType.Arena => (TableManager.Instance.Group<ArenaTierDataGroup>()?.ListByReward ?? []).Select(static row => new RankingRewardDataElement(eDefineMapType.Arena)
        {
            Step = (int)row.ID, PackageTID = row.PackageID, ConditionalTID = row.ArenaTierName, DisplayRating = row.DisplayRating,
        }),
        eDefineMapType.RuinsOfChaos => TableManager.Instance.Rows<TableChaosRuinsRankReward>().Select(static row => new RankingRewardDataElement(eDefineMapType.RuinsOfChaos)
        {
            PackageTID = row.RewardID, ConditionalTID = row.DescTID, TableData = row,
        }),
        _ => [],
    };

    /// <summary>
    /// Renews who the player is and leaves rank and scores as they were, for the caller to set. The
    /// mode must be one of Modes.
    /// </summary>
    private RankingDataElement TakeMine(eDefineMapType mapType)
    {
        var (mine, entity) = (_rankings[mapType].Mine, Player.BrevansData);
        (mine.KID, mine.Name, mine.Level, mine.ProfileTID, mine.ProfileFrameTID) = (OwnKID, entity.Name, entity.Level, entity.TID, entity.FrameTID);
        return mine;
    }

    /// <summary>Entries are used again, so that a ranking that is looked at often leaves no garbage.</summary>
    private void Rebuild<T>(eDefineMapType mapType, List<T> lines, Action<RankingDataElement, T> fill)
    {
        // With 5 leaders and 2 lines, entries 0 and 1 are overwritten and 3 are removed; with 3
        // leaders and 5 lines, two are added. An empty answer clears the list.
        var leaders = _rankings[mapType].Leaders;
        for (var i = 0; i < lines.Count; i++)
        {
            if (i == leaders.Count) leaders.Add(new RankingDataElement(mapType));
            fill(leaders[i], lines[i]);
            // This has to follow fill, which has just written the frame as the server sent it.
            leaders[i].ProfileFrameTID = DataManager.ValidFrameTID(leaders[i].ProfileFrameTID);
        }
        // The loop leaves at least as many leaders as lines, so the number to remove is never
        // negative.
        leaders.RemoveRange(lines.Count, leaders.Count - lines.Count);
    }

    /// <summary>
    /// The lists are never replaced, only their contents, so a list handed out by a getter follows
    /// later refreshes.
    /// </summary>
    private sealed class Ranking(eDefineMapType mapType)
    {
        public RankingDataElement Mine { get; } = new(mapType);

        public List<RankingDataElement> Leaders { get; } = [];

        public List<RankingRewardDataElement> Rewards { get; } = [];
    }
}
