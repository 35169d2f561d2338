/*
 * Lists the season's passes and claims their rewards; Passes does the work, and Claim here checks
 * the pass and refuses an empty result.
 */
using Honeymoor.Server.Requests;
using Honeymoor.Server.Rules;

namespace Honeymoor.Server.Features;

/// <summary>The season's passes.</summary>
internal static class PassRequests
{
    public static void AddTo(RequestTable table)
    {
        table.Add<ReqPassList>((turn, _) => turn.Send(Passes.List(turn)));
        table.Add<ReqPassReward>(Claim);
    }

    private static void Claim(Turn turn, ReqPassReward request)
    {
        if (turn.World.Tables.Get<TablePass>(request.Data.TID) is not { } pass) throw new Refusal(eErrorCode.IlligalPassTID);
        var reward = Passes.Claim(turn, pass, request.Data.Step1, request.Data.Step2);
        if (reward.RewardCount == 0) throw new Refusal(eErrorCode.EmptyPass);
        // Passes.Find is asked after the claim, so the packet describes the pass as the claim left
        // it.
        turn.Answer(new AnsPassReward { Data = Packets.ToPacket(Passes.Find(turn, pass.ID)), Reward = reward });
    }
}
