/*
 * Lists the bonuses for claimed missions by quest type, and pays each out once. A Mark under the
 * bonus ID records the payment; List reads it as 1 and Claim as a reason to give nothing.
 */
using Honeymoor.Server.Requests;
using Honeymoor.Server.State;

namespace Honeymoor.Server.Rules;

/// <summary>Bonuses for a number of claimed missions of a kind.</summary>
internal static class Missions
{
    public static AnsMissionCompletes List(Turn turn) => new()
    {
        Completes = [.. turn.World.Rows<TableMissionCompleteBonus>().GroupBy(row => row.QuestType).Select(kind => new MissionCompleteDataPacket
        {
            Type = kind.Key,
            Completes = [.. kind.Select(row => (row.ID, (byte)(turn.Player.MissionBonuses.Find(row.ID) is null ? 0 : 1)))],
        })],
    };

    /// <returns>Null when the bonus isn't due.</returns>
    public static RewardResultPacket? Claim(Turn turn, long id)
    {
        // An unknown bonus, one already taken and one with too few claimed missions all end in
        // null.
        if (turn.World.Tables.Get<TableMissionCompleteBonus>(id) is not { } bonus || turn.Player.MissionBonuses.Find(id) is not null
            || turn.Quests.CountClaimed(bonus.QuestType) < bonus.CompleteCount)
            return null;
        turn.Player.MissionBonuses.Set(new Mark(id));
        return turn.Rewards.Grant(bonus.Reward);
    }
}
