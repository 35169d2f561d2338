/*
 * Takes the game's reports on quests and pays out rewards for quests and missions. turn.Quests
 * holds the progress and does the claiming, while Missions handles the bonus for completed
 * missions. Reward and ClaimAll first bring presence and quests up to date, so that progress due
 * by now counts towards the claim.
 */
using Honeymoor.Server.Requests;
using Honeymoor.Server.Rules;

namespace Honeymoor.Server.Features;

/// <summary>Progress and rewards of quests and missions.</summary>
internal static class QuestRequests
{
    public static void AddTo(RequestTable table)
    {
        table.Add<ReqQuest>((turn, _) => turn.Send(Entrance.ListQuests(turn.Player)));
        table.Add<ReqUpdateQuest>(Update);
        table.Add<ReqRewardQuest>(Reward);
        table.Add<ReqMissionCompleteReward>(ClaimBonus);
        table.Add<ReqRewardMissionAll>(ClaimAll);
    }

    private static void Update(Turn turn, ReqUpdateQuest request)
    {
        var answer = new AnsUpdateQuest();
        foreach (var (id, count) in request.TIDs)
        {
            // Ids the player has no quest for are skipped without a refusal.
            if (turn.Quests.Find(id) is { } quest) turn.Quests.Report(quest, count);
        }
        turn.Quests.CatchUp();
        // The answer tells them all, also those whose count didn't move.
        turn.Player.Quests.ForgetNews();
        // Read again after CatchUp, so the counts are the final ones. OfType drops the nulls of
        // unknown ids.
        answer.Quests.AddRange(request.TIDs.Select(entry => turn.Quests.Find(entry.TID)).OfType<State.QuestLine>().Select(Packets.ToPacket));
        turn.Send(answer);
    }

    private static void Reward(Turn turn, ReqRewardQuest request)
    {
        var answer = new AnsRewardQuest();
        Presence.Count(turn);
        turn.Quests.CatchUp();
        foreach (var id in request.TIDs.Distinct())
        {
            // Claim tells how many times the reward was given; a quest that gave nothing is left
            // out of the answer.
            if (turn.Quests.Claim(id) is > 0 and var times) answer.TIDs.Add((id, times));
        }
        if (answer.TIDs.Count == 0) throw new Refusal(eErrorCode.IlligalQuestReward);
        turn.Answer(answer);
    }

    private static void ClaimBonus(Turn turn, ReqMissionCompleteReward request)
    {
        // Null means that nothing could be claimed.
        if (Missions.Claim(turn, request.TID) is not { } reward) throw new Refusal(eErrorCode.IlligalMissionCompleteCount);
        turn.Answer(new AnsMissionCompleteReward { TID = request.TID, Reward = reward });
    }

    private static void ClaimAll(Turn turn, ReqRewardMissionAll request)
    {
        Presence.Count(turn);
        turn.Quests.CatchUp();
        var answer = new AnsRewardMissionAll();
        // The filter does the claiming while AddRange runs through it, so it must be run through
        // just once. Only ids that paid out reach the answer.
        answer.MissionTIDs.AddRange(request.MissionTIDs.Distinct().Where(id => turn.Quests.Claim(id) > 0));
        answer.MissionCompleteTIDs.AddRange(request.MissionCompleteTIDs.Distinct().Where(id => Missions.Claim(turn, id) is not null));
        // One success in either list is enough; the rest is silently left out.
        if (answer.MissionTIDs.Count == 0 && answer.MissionCompleteTIDs.Count == 0) throw new Refusal(eErrorCode.IlligalQuestReward);
        turn.Answer(answer);
    }
}
