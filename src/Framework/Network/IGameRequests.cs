namespace Honeymoor.Framework;

/// <summary>
/// What the player's state asks the game server by itself. The client puts itself under this type into the services of
/// the running game. Each request tells whether it went out; one that didn't is asked again later.
/// </summary>
public interface IGameRequests
{
    bool ReqSelectBrevans(long kID);

    bool ReqEnterMap(long tID, long rank);

    /// <summary>Asks for the offers that the player has earned.</summary>
    bool ReqCheckPopUpPackage();

    /// <summary>Asks for the player's lifetime counters.</summary>
    bool ReqAccCounts();

    bool ReqUpdateQuest(List<(long TID, long Count)> tIDs);

    bool ReqRewardQuest(List<long> tIDs);
}
