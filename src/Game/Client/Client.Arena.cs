/*
 * Sends the player's arena requests and takes in what the server tells about standings, fights and
 * season rewards. Handlers first write to the player's data and then raise an event or show the
 * fight, so that whoever reacts reads the new state.
 */
namespace Network;

/// <summary>The arena. Its fights are fought by the server and only shown here.</summary>
public sealed partial class Client
{
    public bool ReqArenaDetail(eDefineArenaType arenaType) => Send(new ReqArenaDetail { Type = arenaType });

    public bool ReqArenaEnter(eDefineArenaType arenaType, int presetNum)
    {
        // A request that couldn't be sent leaves the earlier copy untouched.
        if (!Send(new ReqArenaEnter { Type = arenaType, PresetNumber = (short)presetNum, Count = 1 })) return false;
        // The result is shown against what was before it.
        Player.CopyArenaTotalData();
        return true;
    }

    private void AnsArenaDetail(AnsArenaDetail message)
    {
        Player.ArenaTotalData.SetData(message.Arena);
        Player.ArenaDailyArenaToken = message.ArenaDailyArenaToken;
        Raise(EventType.ArenaLobbyUpdate);
    }

    private void NtfArenaResult(NtfArenaResult message)
    {
        Player.AddArenaData(message);
        Quests.UpdateQuest(eDefineConditionType.ChallengeArena, (long)Player.ArenaType, 1);
        // The result is already stored when the fight is shown; EnterArena is handed over as the
        // way in.
        ShowFight(eDefineMapType.Arena, Player.EnterArena);
    }

    private void NtfArenaRewardInfo(NtfArenaRewardInfo message)
    {
        Player.ArenaSeasonResult = message;
        GameEvents.ArenaSeasonReward.Raise(message.PrevArena, message.CurrentArena);
    }
}
