namespace Shared.StaticData.Infos;

public sealed class TableCollection : StaticInfoBase
{
    /// <summary>Hero collection or pet collection.</summary>
    public eDefineCollectionType DefineCollectionType { get; set; }

    /// <summary>Display order within its kind.</summary>
    public int Order { get; set; }
    [TextId] public string CollectionName { get; set; } = "";

    /// <summary>The banner is one background image instead of member portraits.</summary>
    public bool IsBGUse { get; set; }
    [AssetKey] public string BGResource { get; set; } = "";
}
