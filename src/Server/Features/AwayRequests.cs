/*
 * Previews and pays the reward for time away. The preview only lists what AwayReward values, while
 * both claims run through Claim and differ in answer type and factor.
 */
using Honeymoor.Server.Requests;
using Honeymoor.Server.Rules;

namespace Honeymoor.Server.Features;

/// <summary>Shows and grants what came in while the player was gone.</summary>
internal static class AwayRequests
{
    public static void AddTo(RequestTable table)
    {
        table.Add<ReqAfkPrevReward>((turn, _) =>
        {
            var answer = new AnsAfkPrevReward { AfkMin = AwayReward.Minutes(turn) };
            answer.Reward.Rewards.AddRange(AwayReward.Value(turn)
                .Select(line => new RewardResultPacket.Reward { Type = line.Type, TID = line.ID, Amount = line.Amount }));
            turn.Send(answer);
        });
        table.Add<ReqAfkReward>((turn, _) => Claim(turn, new AnsAfkReward(), 1));
        // A bonus value of 0.5 would give a factor of 1.5.
        table.Add<ReqAfkAdvReward>((turn, _) => Claim(turn, new AnsAfkAdvReward(), 1 + turn.World.Constants.AFKBonusValue));
    }

    private static void Claim(Turn turn, AnsAfkReward answer, double factor)
    {
        // Read before the claim, so that the answer shows the minutes that were checked. Zero
        // minutes are refused, and nothing is claimed.
        answer.AfkMin = AwayReward.Minutes(turn);
        if (answer.AfkMin == 0) throw new Refusal(eErrorCode.IlligalAfkTime);
        answer.Reward = AwayReward.Claim(turn, factor);
        turn.Send(answer);
    }
}
