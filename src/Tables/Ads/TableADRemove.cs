namespace Shared.StaticData.Infos;

/// <summary>One ad-removal offer.</summary>
public sealed class TableADRemove : StaticInfoBase
{
    public eDefineRemoveADType RemoveADType { get; set; }

    /// <summary>The product that buys the removal.</summary>
    [RowRef(typeof(TableShopProduct))] public long ProductID { get; set; }

    /// <summary>Length of the removal in days.</summary>
    public int RemoveDate { get; set; }
    [TextId] public string NameTID { get; set; } = "";

    /// <summary>Description (the field name is spelled so).</summary>
    [TextId] public string DecriptionTID { get; set; } = "";
    [AssetKey] public string IconLink { get; set; } = "";
}
