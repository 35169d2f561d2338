namespace Shared.StaticData.Infos;

/// <summary>One ware.</summary>
public sealed class TableLabyrinthTraderItem : StaticInfoBase
{
    public int TraderItemGroup { get; set; }

    /// <summary>The ware's weight in its group.</summary>
    public int TraderItemPoportion { get; set; }
    public eDefineMetaType TraderItemType { get; set; }

    /// <summary>The ware's id.</summary>
    [MetaRef(nameof(TraderItemType))] public long TraderItemID { get; set; }
    public long TraderItemValue { get; set; }

    /// <summary>The currency of the price; the trader popup shows its icon.</summary>
    public eDefineGoods LabyrinthPriceType { get; set; }
    public long PriceValue { get; set; }
}
