namespace Shared.StaticData.Infos;

/// <summary>The summon price for a number of ancient relics held.</summary>
public sealed class TableAncientRelicGachaCost : StaticInfoBase
{
    /// <summary>Number of ancient relics the player holds.</summary>
    public int ConditionQuantityheld { get; set; }
    public eDefineGoods GoodsType { get; set; }
    public long GoodsValue { get; set; }
}
