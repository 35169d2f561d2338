namespace Shared.StaticData.Infos;

public sealed class TablePass : StaticInfoBase
{
    [TextId] public string TabTID { get; set; } = "";
    [TextId] public string TitleTID { get; set; } = "";
    [TextId] public string DescTID { get; set; } = "";
    [AssetKey] public string PassImage { get; set; } = "";

    /// <summary>Label of the measure.</summary>
    [TextId] public string ConditionTID { get; set; } = "";

    /// <summary>The measure of the player that moves the pass on.</summary>
    public eDefineConditionType ConditionType { get; set; }

    /// <summary>Id the measure refers to.</summary>
    public long ConditionID { get; set; }

    /// <summary>The product that opens the paid track.</summary>
    [RowRef(typeof(TableShopProduct))] public long ProductID { get; set; }
    [AssetKey] public string PassIconLink { get; set; } = "";
    public eDefinePassType PassType { get; set; } = eDefinePassType.Pass;

    /// <summary>Display order of the passes, ascending.</summary>
    public int Order { get; set; }
}
