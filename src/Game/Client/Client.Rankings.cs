/*
 * Fetches rankings and rewards and passes them to RankingData, which the screens read after a
 * Ranking event. The handlers fill RankingData or Player first and raise the event last, since the
 * event itself carries no data. Formations of a ranker take another way: they travel inside a game
 * event and aren't stored here. ReqRank and ReqTopRanks choose by map type, as modes differ in
 * what has to be asked for.
 */
using Honeymoor.Game.Modes.Competitive.Rankings;

namespace Network;

/// <summary>Rankings, the formations of those who lead them, and the rewards for one's own place.</summary>
public sealed partial class Client
{
    /// <summary>The player's own place. Some modes have told it already.</summary>
    public void ReqRank(eDefineMapType mapType)
    {
        switch (mapType)
        {
            case eDefineMapType.Field:
                Send(new ReqFieldRank());
                break;
            // Nothing is sent for these modes. The place is refreshed from data already in the
            // game and the event follows at once, within this call, so a listener must be ready
            // before it asks.
            case eDefineMapType.Arena or eDefineMapType.RuinsOfChaos or eDefineMapType.BossRush:
                RankingData.Instance.RefreshMyRanking(mapType);
                Raise(EventType.Ranking_ReceiveMyRank);
                break;
        }
    }

    /// <summary>
    /// False means that nothing went out, either because Send failed or because the mode has no
    /// list here. No answer should be waited for then.
    /// </summary>
    public bool ReqTopRanks(eDefineMapType mapType) => mapType switch
    {
        eDefineMapType.Field => Send(new ReqFieldRanks()),
        eDefineMapType.Arena => Send(new ReqArenaRanks { Type = eDefineArenaType.Arena }),
        eDefineMapType.RuinsOfChaos => ReqChaosRuinsRanks(),
        eDefineMapType.BossRush => ReqBossRushRanks(),
        _ => false,
    };

    public bool ReqBossRushRanks() => Send(new ReqBossRushRanks());

    public bool ReqChaosRuinsRanks() => Send(new ReqChaosRuinsRanks());

    public bool ReqFameRanks() => Send(new ReqFameRanks());

    public bool ReqFieldDailyRewardRank()
    {
        // The time of asking is noted only when the request went out, so a failed attempt leaves
        // the earlier time standing.
        if (!Send(new ReqFieldDailyRewardRank())) return false;
        Player.RankRewardReqDateTime = Player.CurrentServerTime;
        return true;
    }

    public bool ReqFieldDailyReward() => Send(new ReqFieldDailyReward());

    /// <summary>Only the arena has rewards that are claimed step by step.</summary>
    public bool ReqRankingReward(eDefineMapType type, int step) => type == eDefineMapType.Arena && Send(new ReqArenaTierReward { Tier = step });

    public bool ReqFieldRankerDetail(long kID) => Send(new ReqFieldRankerDetail { KID = kID });

    public bool ReqArenaRankerDetail(long kID) => Send(new ReqArenaRankerDetail { KID = kID });

    public bool ReqBossRushRankerDetail(long kID) => Send(new ReqBossRushRankerDetail { KID = kID });

    public bool ReqChaosRuinsRankerDetail(long kID) => Send(new ReqChaosRuinsRankerDetail { KID = kID });

    private void AnsFieldDailyRewardRank(AnsFieldDailyRewardRank message)
    {
        Player.RankRewardValue = message.Rank;
        Player.RankRewardDateTime = message.RewardTime;
        Raise(EventType.Ranking_ReloadReward);
    }

    private void AnsFieldDailyReward(AnsFieldDailyReward message)
    {
        // The reward is put aside before the event, so that whoever handles the event can collect
        // it.
        RankingData.Instance.ReserveReward(eDefineMapType.Field, message.Reward);
        // The answer brings no time that is used here, so the current server time stands for the
        // moment of the claim. AnsFieldDailyRewardRank later overwrites it with the time the
        // server tells.
        Player.RankRewardDateTime = Player.CurrentServerTime;
        Raise(EventType.Ranking_ReceiveReward);
    }

    private void AnsFieldRank(AnsFieldRank message)
    {
        RankingData.Instance.RefreshMyFieldRanking(message);
        Raise(EventType.Ranking_ReceiveMyRank);
    }

    private void AnsFieldRanks(AnsFieldRanks message)
    {
        RankingData.Instance.RefreshFieldRankingList(message);
        Raise(EventType.Ranking_ReceiveRanks);
    }

    private void AnsArenaRanks(AnsArenaRanks message)
    {
        RankingData.Instance.RefreshArenaRankingList(message);
        Raise(EventType.Ranking_ReceiveRanks);
    }

    private void AnsBossRushRanks(AnsBossRushRanks message)
    {
        RankingData.Instance.RefreshBossRushRankingList(message);
        Raise(EventType.Ranking_ReceiveRanks);
    }

    private void AnsChaosRuinsRanks(AnsChaosRuinsRanks message)
    {
        // The total is stored before the own place is refreshed, so the refresh can already use
        // it. ReqRank sends nothing for this mode; it raises Ranking_ReceiveMyRank, and
        // Ranking_ReceiveRanks follows once the list is filled.
        Player.ChaosRuinData.TotalRank = message.TotalRanks;
        ReqRank(eDefineMapType.RuinsOfChaos);
        RankingData.Instance.RefreshChaosRuinRankingList(message);
        Raise(EventType.Ranking_ReceiveRanks);
    }

    /// <summary>
    /// Unlike the other lists, this one raises no event here.
    /// </summary>
    private void AnsFameRanks(AnsFameRanks message) => RankingData.Instance.RefreshHallOfFameRankingList(message);

    private void AnsArenaTierReward(AnsArenaTierReward message)
    {
        RankingData.Instance.RefreshRewardList(eDefineMapType.Arena, message.Tier);
        // List, reward and reached tier are all in place before the event, which names none of
        // them.
        RankingData.Instance.ReserveReward(eDefineMapType.Arena, message.Reward);
        Player.BrevansData.ArenaRewardTier = message.Tier;
        Raise(EventType.Ranking_ReceiveReward);
    }

    private void AnsFieldRankerDetail(AnsFieldRankerDetail message)
    {
        // A ranker without formations raises no event, so a screen that asked must not depend on
        // one coming.
        if (message.Detail.Formations.Count > 0) GameEvents.FieldFormation.Raise(message.KID, message.Detail);
    }

    private void AnsArenaRankerDetail(AnsArenaRankerDetail message)
    {
        if (message.Detail.Formations.Count > 0) GameEvents.ArenaFormation.Raise(message.KID, message.Detail);
    }

    private void AnsBossRushRankerDetail(AnsBossRushRankerDetail message) => ShowFormations(message);

    private void AnsChaosRuinsRankerDetail(AnsChaosRuinsRankerDetail message) => ShowFormations(message);

    private static void ShowFormations(FieldFormationDataPacket message)
    {
        // The first argument is 0 and not the ranker's KID, so listeners can't tell by it whose
        // formations these are.
        if (message.Formations.Count > 0) GameEvents.ModeFormation.Raise(0, message.Formations);
    }
}
