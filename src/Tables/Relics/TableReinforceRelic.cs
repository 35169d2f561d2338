namespace Shared.StaticData.Infos;

/// <summary>One reinforce step of a tier.</summary>
public sealed class TableReinforceRelic : StaticInfoBase
{
    /// <summary>Relic kind (not part of any index key).</summary>
    public eDefineRelicType RelicType { get; set; }
    public short Tier { get; set; }

    /// <summary>The relic level the step starts from (an owned relic uses the row of its tier and current level).</summary>
    public int Level { get; set; }

    /// <summary>Copies of the relic (its stack) the reinforce consumes.</summary>
    public long RelicCost { get; set; }

    /// <summary>Success chance in tenths of a percent (shown × 0.1 as a percentage).</summary>
    public int SuccessRate { get; set; }

    /// <summary>The goods (a TableGoods id) paid for selling a copy.</summary>
    [RowRef(typeof(TableGoods))] public short SellPriceType { get; set; }
    /// <summary>Amount paid per copy.</summary>
    public long SellPriceValue { get; set; }
}
