using Honeymoor.Server.Requests;
using Honeymoor.Server.Rules;

namespace Honeymoor.Server.Features;

/// <summary>The wheel of fortune.</summary>
internal static class WheelRequests
{
    public static void AddTo(RequestTable table)
    {
        table.Add<ReqGetRouletteInfo>((turn, _) => turn.Send(Wheel.Describe(turn)));
        // The boards take turns by themselves; the one that is asked for is today's.
        table.Add<ReqChangeRouletteBoard>((turn, _) =>
        {
            var today = Wheel.Describe(turn);
            turn.Send(new AnsChangeRouletteBoard { RouletteGroupId = today.RouletteGroupId, TotalPlayCount = today.TotalPlayCount });
        });
        table.Add<ReqPlayRoulette>((turn, _) => turn.Answer(Wheel.Spin(turn)));
    }
}
