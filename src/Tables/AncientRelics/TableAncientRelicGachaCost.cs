namespace Shared.StaticData.Infos;

/// <summary>The summon price for a number of ancient relics held.</summary>
public sealed class TableAncientRelicGachaCost : StaticInfoBase
{
    /// <summary>Number of ancient relics the player holds.</summary>
    public int ConditionQuantityheld { get; set; }

    /// <summary>Goods paid per summon.</summary>
    public eDefineGoods GoodsType { get; set; }

    /// <summary>Price per summon.</summary>
    public long GoodsValue { get; set; }
}
