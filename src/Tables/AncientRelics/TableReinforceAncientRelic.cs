namespace Shared.StaticData.Infos;

/// <summary>The goods cost of reinforcing from one level.</summary>
public sealed class TableReinforceAncientRelic : StaticInfoBase
{
    public int Level { get; set; }
    public List<AncientRelicCostElement> AncientRelicCost { get; set; } = [];

    public sealed class AncientRelicCostElement
    {
        public eDefineGoods GoodsType { get; set; }
        public long GoodsValue { get; set; }
    }
}
