namespace Honeymoor.Game.Player;

/// <summary>A map that the player has reached, and how far they got on it.</summary>
public sealed class MapData(long tID, long rank)
{
    public MapData(MapDataPacket packet) : this(packet.TID, packet.Rank) { }

    public long TID { get; } = tID;

    public long Rank { get; set; } = rank;

    public TableMap? TableData => TableManager.Instance.Get<TableMap>(TID);
}
