namespace Shared.StaticData.Infos;

/// <summary>The cost of one draw.</summary>
public sealed class TableGachaCostumeCost : StaticInfoBase
{
    [RowRef(typeof(TableGachaCostume))] public long GachaCostumeID { get; set; }
    public short GachaNumber { get; set; }
    [RowRef(typeof(TableGoods))] public long PriceGoodsID { get; set; }

    /// <summary>Amount paid; 0 is a free draw, which the field HUD marks as new.</summary>
    public long PriceGoodsValue { get; set; }
}
