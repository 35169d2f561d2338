namespace Shared.StaticData;

public sealed class DialogEventDataGroup : StaticDataGroup<TableDialogEvent>
{
    /// <summary>The event of exactly that moment, map and rank.</summary>
    public TableDialogEvent? FindTable(eDefineDialogEventType type, long mapID, long mapRank) => Rows.FirstWhere(
        (type, mapID, mapRank),
        static (row, wanted) => row.Type == (short)wanted.type && row.MapID == wanted.mapID && row.Rank == wanted.mapRank);
}
