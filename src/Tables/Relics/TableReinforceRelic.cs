namespace Shared.StaticData.Infos;

/// <summary>One reinforce step of a tier.</summary>
public sealed class TableReinforceRelic : StaticInfoBase
{
    public eDefineRelicType RelicType { get; set; }
    public short Tier { get; set; }

    /// <summary>The relic level the step starts from (an owned relic uses the row of its tier and current level).</summary>
    public int Level { get; set; }

    /// <summary>Copies of the relic (its stack) the reinforce consumes.</summary>
    public long RelicCost { get; set; }

    /// <summary>Success chance in tenths of a percent (shown × 0.1 as a percentage).</summary>
    public int SuccessRate { get; set; }

    /// <summary>The goods paid for selling a copy.</summary>
    [RowRef(typeof(TableGoods))] public short SellPriceType { get; set; }
    public long SellPriceValue { get; set; }
}
