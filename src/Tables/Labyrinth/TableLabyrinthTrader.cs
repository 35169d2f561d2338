namespace Shared.StaticData.Infos;

/// <summary>A trader that may appear on a band of floors.</summary>
public sealed class TableLabyrinthTrader : StaticInfoBase
{
    [RowRef(typeof(TableCharacter))] public long NPCID { get; set; }

    /// <summary>First floor; -1 for none.</summary>
    public int FloorMin { get; set; }

    /// <summary>Last floor; -1 for none.</summary>
    public int FloorMax { get; set; }
    public long TraderType { get; set; }
    public int TraderPoportion { get; set; }

    /// <summary>The ware groups it sells from.</summary>
    [RowRef(typeof(TableLabyrinthTraderItem), nameof(TableLabyrinthTraderItem.TraderItemGroup))] public List<int> TraderItemGroup { get; set; } = [];
}
