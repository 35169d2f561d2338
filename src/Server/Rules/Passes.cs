/*
 * Shows how far the player is on each pass and pays out its steps. Find makes up a new pass where
 * no record exists, without storing it. Claim compares the steps asked for with the marks on the
 * pass, grants those in between and then moves the marks.
 */
using Honeymoor.Server.Requests;
using Honeymoor.Server.State;

namespace Honeymoor.Server.Rules;

/// <summary>Albums with two rows of rewards, one free and one that is bought.</summary>
internal static class Passes
{
    public static AnsPassList List(Turn turn) => new() { PassList = [.. turn.World.Rows<TablePass>().Select(row => Packets.ToPacket(Find(turn, row.ID)))] };

    public static Pass Find(Turn turn, long id) => turn.Player.Passes.Find(id) ?? new Pass(id);

    /// <summary>Grants the steps of both rows up to those that are asked for.</summary>
    /// <exception cref="Refusal">A step isn't reached, or the second row isn't open.</exception>
    public static RewardResultPacket Claim(Turn turn, TablePass row, int freeStep, int paidStep)
    {
        var pass = Find(turn, row.ID);
        // Asking again for a paid step that was claimed already doesn't need an open second row.
        if (paidStep > pass.PaidStep && !pass.IsPaid) throw new Refusal(eErrorCode.IlligalPassUnlock);
        var steps = turn.World.Group<PassOrderDataGroup>().GetOrderList(row.ID) ?? [];
        // Without any steps the last is 0, so that whatever is above 0 gets refused.
        var last = steps.Select(step => step.Order).DefaultIfEmpty().Max();
        if (freeStep > last || paidStep > last) throw new Refusal(freeStep > last ? eErrorCode.MaxPass1 : eErrorCode.MaxPass2);
        var reached = Achievements.ValueOf(turn, row.ConditionType, row.ConditionID) ?? 0;
        var reward = new RewardResultPacket();
        foreach (var step in steps)
        {
            // With FreeStep at 2 and a request for 5, steps 3, 4 and 5 are due.
            var isFreeDue = step.Order > pass.FreeStep && step.Order <= freeStep;
            var isPaidDue = step.Order > pass.PaidStep && step.Order <= paidStep;
            if ((isFreeDue || isPaidDue) && step.ConditionValue > reached)
                throw new Refusal(isFreeDue ? eErrorCode.IlligalPassStep1Condition : eErrorCode.IlligalPassStep2Condition);
            if (isFreeDue && step.FreeRewardType == eDefinePassRewardType.PackageReward) turn.Rewards.Grant(reward, step.FreeReward);
            if (isPaidDue && step.PassRewardType == eDefinePassRewardType.PackageReward) turn.Rewards.Grant(reward, step.PassReward);
        }
        // The higher mark stays, or a request for a lower step would make claimed ones due again.
        turn.Player.Passes.Set(pass with { FreeStep = Math.Max(pass.FreeStep, freeStep), PaidStep = Math.Max(pass.PaidStep, paidStep) });
        return reward;
    }
}
