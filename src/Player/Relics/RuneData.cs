namespace Honeymoor.Game.Player;

/// <summary>A kind of rune in the inventory.</summary>
public sealed class RuneData(long tID, long stack)
{
    public long TID { get; } = tID;

    public long Stack { get; internal set; } = stack;

    public TableRune? Table { get; } = TableManager.Instance.Get<TableRune>(tID);
}
