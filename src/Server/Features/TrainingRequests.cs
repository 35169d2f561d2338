/*
 * Raises a stat on a training board to the level asked for and takes the gold for the steps
 * between. Train checks that the board is open for the player's highest field rank, prices the
 * steps, pays, and stores the new level.
 */
using Honeymoor.Server.Requests;
using Honeymoor.Server.Rules;
using Honeymoor.Server.State;

namespace Honeymoor.Server.Features;

/// <summary>Stats bought with gold on the training boards.</summary>
internal static class TrainingRequests
{
    public static void AddTo(RequestTable table) => table.Add<ReqUpgradeInfluence>(Train);

    private static void Train(Turn turn, ReqUpgradeInfluence request)
    {
        if (turn.World.Tables.Get<TableInfluence>(request.TID) is not { } board || board.UnLockFieldRank > Climb.HighestRank(turn)
            || board.TableData.Find(line => line.StatusType == request.Type) is not { } row)
            throw new Refusal(eErrorCode.IlligalInfluence);
        // A stat that was never trained has no record and starts at level 0.
        var level = turn.Player.Trainings.Find(Training.KeyOf(board.ID, request.Type))?.Level ?? 0;
        if (request.Level <= level || request.Level > row.MaxLV) throw new Refusal(eErrorCode.IlligalInfluencePriceLevel);
        // Steps are priced by the level they start from: going from 2 to 5 sums the costs of steps
        // 2, 3 and 4.
        var price = Enumerable.Range(level, request.Level - level)
            .Sum(step => TableInfluence.CalculateCost(row.FirstReinforceCost, row.CostRate, step));
        // Of all refusals only this one makes the game give back the gold that it has already taken off.
        turn.Purse.Pay(eDefineGoods.Gold, price, eErrorCode.IlligalInfluencePriceLevel);
        turn.Player.Trainings.Set(new Training(board.ID, request.Type, request.Level, row.MaxLV));
        turn.Quests.Count(eDefineConditionType.LevelUpInfluence, board.ID, request.Level - level, request.Level, (long)request.Type);
        turn.Send(new AnsUpgradeInfluence { TID = board.ID, Type = request.Type, Level = request.Level });
    }
}
