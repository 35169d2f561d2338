namespace Shared.StaticData.Infos;

/// <summary>One relic summon level.</summary>
public sealed class TableRelicGacha : StaticInfoBase
{
    public int Level { get; set; }

    /// <summary>Progress needed at this level to reach the next summon level.</summary>
    public int LevelUpCount { get; set; }
    public int RelicTier { get; set; }
    public eDefineGoods PriceGoodsType { get; set; }
    public int PriceValue { get; set; }
}
