namespace Shared.StaticData.Infos;

/// <summary>The reset price for a number of locked ancient relics.</summary>
public sealed class TableAncientRelicResetCost : StaticInfoBase
{
    /// <summary>Number of the player's ancient relics locked against the reset.</summary>
    public int ConditionQuantityLock { get; set; }
    public eDefineGoods GoodsType { get; set; }
    public long GoodsValue { get; set; }
}
