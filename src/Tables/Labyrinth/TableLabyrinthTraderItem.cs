namespace Shared.StaticData.Infos;

/// <summary>One ware.</summary>
public sealed class TableLabyrinthTraderItem : StaticInfoBase
{
    public int TraderItemGroup { get; set; }
    public int TraderItemPoportion { get; set; }
    public eDefineMetaType TraderItemType { get; set; }
    [MetaRef(nameof(TraderItemType))] public long TraderItemID { get; set; }
    public long TraderItemValue { get; set; }

    /// <summary>The currency of the price; the trader popup shows its icon.</summary>
    public eDefineGoods LabyrinthPriceType { get; set; }
    public long PriceValue { get; set; }
}
