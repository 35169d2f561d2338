namespace Honeymoor.Game.Framework;

/// <summary>Whoever counts what players achieve. Its manager puts itself under this type into the services of the running game.</summary>
public interface IMarketing
{
    void Login(string playerID);

    void LevelUp(long oldLevel, long newLevel);

    void UpdateArenaTier(int tier);

    void MaxMapRankUpdated(long oldRank, long newRank);

    void TeamCapacityChanged(int oldCapacity, int newCapacity);

    void UpdateGachaLevel(int oldLevel, int newLevel);

    void UpdatePetGachaLevel(int oldLevel, int newLevel);

    /// <summary>The last bonus for missions of one kind was taken.</summary>
    void ReceiveMissionCompleteAllReward();
}
