/*
 * Holds an arena standing as plain values that are overwritten together, from a packet or from
 * another instance.
 */
namespace Honeymoor.Game.Player;

/// <summary>How the player stands in an arena.</summary>
public sealed class ArenaTotalData
{
    /// <summary>The season.</summary>
    public long TID { get; set; }

    public int Win { get; set; }

    public int Lose { get; set; }

    public int Draw { get; set; }

    public double Score { get; set; }

    public int Rank { get; set; }

    public void SetData(ArenaDataPacket packet) =>
        (TID, Win, Lose, Draw, Score, Rank) = (packet.TID, packet.Win, packet.Lose, packet.Draw, packet.Score, packet.Rank);

    /// <summary>
    /// Copies values, so the snapshot in ArenaTotalData_Temp keeps its old rank when ArenaTotalData
    /// changes later.
    /// </summary>
    public void CopyData(ArenaTotalData other) =>
        (TID, Win, Lose, Draw, Score, Rank) = (other.TID, other.Win, other.Lose, other.Draw, other.Score, other.Rank);
}
