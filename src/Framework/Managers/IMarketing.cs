using Common;

namespace Honeymoor.Framework;

/// <summary>Whoever counts what players achieve. Its manager puts itself under this type into the services of the running game.</summary>
public interface IMarketing
{
    void Init();

    /// <summary>Names the player in all that follows.</summary>
    void SetUserID(string playerID);

    /// <summary>Somebody signed in for the first time.</summary>
    void CreatePID(string playerID);

    void Login(string playerID);

    void LevelUp(long oldLevel, long newLevel);

    void UpdateArenaTier(int tier);

    void MaxMapRankUpdated(long oldRank, long newRank);

    void TeamCapacityChanged(int oldCapacity, int newCapacity);

    void UpdateGachaLevel(int oldLevel, int newLevel);

    void UpdatePetGachaLevel(int oldLevel, int newLevel);

    /// <summary>The last bonus for missions of one kind was taken.</summary>
    void ReceiveMissionCompleteAllReward();

    void QuestComplete(long questID);

    /// <summary>Counts the rare heroes among rewards.</summary>
    void ReceiveRewards(IReadOnlyList<RewardResultPacket.Reward> rewards);

    /// <summary>A summon was paid for.</summary>
    void RequestGachaPickUp();

    /// <summary>A relic summon was paid for.</summary>
    void RequestRelicPickUp();

    void VisitShop();

    void ReceiveDailyShopReward(short purchaseDay);

    /// <summary>The last dish of the day was taken.</summary>
    void ReceiveDailyCookAllReward();

    void PlayDungeon(eDefineDungeonType type);

    /// <summary>No monster can be called any more today.</summary>
    void ReceiveSummonMonsterAllReward();
}
