namespace Network;

/// <summary>The rankings as screens show them. Whoever keeps them puts itself under this type into the services of the running game.</summary>
public interface IRankingStore
{
    /// <summary>Somebody on the list of a mode; none when they aren't on it.</summary>
    RankedPlayer? FindPlayer(eDefineMapType mapType, long kID);

    void RefreshMyFieldRanking(AnsFieldRank message);

    /// <summary>Fills the player's own entry from what the game knows already.</summary>
    void RefreshMyRanking(eDefineMapType mapType);

    void RefreshFieldRankingList(AnsFieldRanks message);

    void RefreshArenaRankingList(AnsArenaRanks message);

    void RefreshBossRushRankingList(AnsBossRushRanks message);

    void RefreshChaosRuinRankingList(AnsChaosRuinsRanks message);

    void RefreshHallOfFameRankingList(AnsFameRanks message);

    /// <summary>Shows the rewards of a mode with those up to a step as taken.</summary>
    void RefreshRewardList(eDefineMapType mapType, int step);

    /// <summary>Keeps a reward until the screen shows it.</summary>
    void ReserveReward(eDefineMapType mapType, RewardResultPacket reward);
}

/// <summary>Another player as lists show them.</summary>
/// <param name="ProfileTID">Their picture.</param>
/// <param name="ProfileFrameTID">What it hangs in.</param>
public sealed record RankedPlayer(string Name, long Level, long ProfileTID, long ProfileFrameTID = 0);
