/*
 * Holds what an accessory type shows, grants and costs at one level; AccessoryDataGroup groups
 * these rows by AccessoryType.
 */
namespace Shared.StaticData.Infos;

/// <summary>One level of one accessory type.</summary>
public sealed class TableAccessory : StaticInfoBase
{
    public eDefineAccessoryType AccessoryType { get; set; }
    [TextId] public string NameTID { get; set; } = "";
    public int Level { get; set; }
    [AssetKey] public string Icon { get; set; } = "";
    [RowRef(typeof(StatusDelta))] public long StateID { get; set; }
    /// <summary>
    /// The goods in which PriceValue is counted.
    /// </summary>
    public eDefineGoods PriceGoodsType { get; set; }
    public long PriceValue { get; set; }
}
