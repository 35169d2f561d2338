/*
 * Carries three contents between server and player data: chaos ruins, boss rush and the roulette.
 * Requests only send; what comes back is handled by the Ans and Ntf methods, which store it and
 * then raise an event for the views. Results of fights arrive complete with the commands of the
 * fight, which are stored before ShowFight is called, since the fight is shown from what the
 * server has decided.
 */
namespace Network;

/// <summary>Chaos ruins and boss rush, whose fights the server fights, and the roulette.</summary>
public sealed partial class Client
{
    public bool ReqChaosRuinsSeason() => Send(new ReqChaosRuinsSeason());

    public bool ReqChaosRuinsDetail() => Send(new ReqChaosRuinsDetail());

    public bool ReqChaosRuinsReward(long tID) => Send(new ReqChaosRuinsReward { TID = tID });

    /// <summary>
    /// The preset number travels as a short, so it must stay within that range.
    /// </summary>
    public bool ReqChaosRuinsEnter(int presetNum) => Send(new ReqChaosRuinsEnter { PresetNumber = (short)presetNum });

    public bool ReqBossRush() => Send(new ReqBossRush());

    public bool ReqBossRushEnter(int presetNum) => Send(new ReqBossRushEnter { PresetNumber = (short)presetNum });

    /// <summary>Takes the reward of the last fight again, without one.</summary>
    public bool ReqBossRushSweep() => Send(new ReqBossRushSweep { Count = 1 });

    public bool ReqBossRushWorldReward(long tID) => Send(new ReqBossRushWorldReward { TID = tID });

    public bool ReqGetRouletteInfo() => Send(new ReqGetRouletteInfo());

    public bool ReqPlayRoulette() => Send(new ReqPlayRoulette());

    private void AnsChaosRuinsSeason(AnsChaosRuinsSeason message)
    {
        // Only the season and its state come with this answer; rank and scores keep their values
        // until a detail answer or a result brings them.
        Player.ChaosRuinData.TID = message.TID;
        Player.ChaosRuinData.State = message.State;
        Raise(EventType.ChaosRuinLobbyUpdate);
    }

    private void AnsChaosRuinsDetail(AnsChaosRuinsDetail message)
    {
        Player.ChaosRuinData.TID = message.TID;
        Player.ChaosRuinData.State = message.State;
        Player.ChaosRuinData.Rank = message.Rank;
        // The server's value is taken as it is, even when it is lower than the stored one, unlike
        // after a fight.
        Player.ChaosRuinData.HighestScore = message.Score;
        Raise(EventType.ChaosRuinLobbyUpdate);
    }

    private void AnsChaosRuinsReward(AnsChaosRuinsReward message)
    {
        // Kept in the player's data as well as raised, so that it can still be read after the
        // event has passed.
        Player.ChaosRuinData.SeasonReward = (message.TID, message.Rank, message.Score, message.Rate);
        GameEvents.ChaosRuinSeasonReward.Raise(message.TID, message.Rank, message.Score, message.Rate);
    }

    private void NtfChaosRuinsResult(NtfChaosRuinsResult message)
    {
        // Without its row there is no map to show the fight on.
        if (Tables.Get<TableChaosRuins>(message.TID) is not { } row) return;
        var ruins = Player.ChaosRuinData;
        ruins.TID = message.TID;
        // The lists are emptied and filled again, so commands and rewards of an earlier fight
        // don't mix with this one.
        ruins.CommandList.Clear();
        ruins.CommandList.AddRange(message.Commands);
        ruins.Reward.Clear();
        ruins.Reward.Add(message.Reward);
        ruins.Rank = message.Rank;
        ruins.Score = message.Score;
        // The best score only rises here: with 900 stored, a score of 700 leaves 900, and 1,200
        // makes it 1,200. Score itself is always that of the last fight.
        ruins.HighestScore = Math.Max(ruins.HighestScore, message.Score);
        ShowFight(eDefineMapType.RuinsOfChaos, () => Player.SwitchMap(row.MapID));
        Player.AccuCountData.AddCount(eDefineAccuCountDataType.ChaosRuinsClearCount, 1);
    }

    private void AnsBossRush(AnsBossRush message)
    {
        Player.BossRushData.SetRank(message.Rank);
        Player.BossRushData.SetData(message.Data);
        Raise(EventType.BossRushLobbyUpdate);
    }

    private void NtfBossRushResult(NtfBossRushResult message)
    {
        var rush = Player.BossRushData;
        rush.SetRank(message.Rank);
        rush.SetData(message.Data);
        rush.SetReward(message.Reward);
        rush.SetCommand(message.Commands);
        Raise(EventType.BossRushLobbyUpdate);
        // A sweep has no fight to show, so its reward is announced at once; otherwise the fight is
        // entered. The data above is stored in both cases, and the clear count below grows by one
        // in both.
        if (message.IsSweep) Raise(EventType.BossRushReward);
        else ShowFight(eDefineMapType.BossRush, Player.EnterBossRush);
        Player.AccuCountData.AddCount(eDefineAccuCountDataType.BossRushClearCount, 1);
    }

    private void AnsBossRushWorldReward(AnsBossRushWorldReward message)
    {
        // Stored before the event, so that a view which redraws on it finds the reward's id
        // already set.
        Player.BossRushData.SetScoreRewardTID(message.TID);
        GameEvents.BossRushWorldReward.Raise(new RewardData(message.Reward));
    }

    private void AnsGetRouletteInfo(AnsGetRouletteInfo message)
    {
        Player.RouletteData.Update(message);
        Raise(EventType.RouletteUpdate);
    }

    private void AnsPlayRouletteResult(AnsPlayRouletteResult message)
    {
        // The result also renews the roulette's data, so no separate ReqGetRouletteInfo is sent
        // after a play. Only the event differs: it carries the reward that was drawn.
        Player.RouletteData.Update(message);
        GameEvents.RouletteResult.Raise(message.RouletteType, message.ResultRouletteRewardID, message.Reward);
    }
}
