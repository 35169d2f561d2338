namespace Shared.StaticData.Infos;

/// <summary>One node of a trait mastery chain.</summary>
public sealed class TableTraitMastery : StaticInfoBase
{
    public int Group { get; set; }

    /// <summary>Position key within the chain (sorted ascending).</summary>
    public int Order { get; set; }

    /// <summary>Replaced after load by the node's 0-based position in its sorted chain.</summary>
    public int Index { get; set; }

    /// <summary>Player level needed to buy the node.</summary>
    public int RequireLevel { get; set; }
    public eDefineMasteryType Type { get; set; }

    /// <summary>The effect amount of this node alone.</summary>
    public float Value { get; set; }
    [RowRef(typeof(StatusDelta))] public long LinkID { get; set; }
    [AssetKey] public string IconLink { get; set; } = "";
    [TextId] public string MasteryTitleTID { get; set; } = "";
    [TextId] public string MasteryDescriptionTID { get; set; } = "";
    public eDefineGoods PriceGoodsType { get; set; }
    public int PriceValue { get; set; }

    public TableTraitMastery? PreviousTraitMastery { get; internal set; }

    public TableTraitMastery? NextTraitMastery { get; internal set; }

    /// <summary>
    /// What the chain gives up to and including this node. The key is the stat change, or the effect for effects
    /// that change no stat.
    /// </summary>
    public List<(long Key, float Total)> AccrueStatValues { get; internal set; } = [];
}
