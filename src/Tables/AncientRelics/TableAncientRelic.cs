namespace Shared.StaticData.Infos;

/// <summary>One ancient relic.</summary>
public sealed class TableAncientRelic : StaticInfoBase
{
    [TextId] public string NameTID { get; set; } = "";
    [AssetKey] public string Icon { get; set; } = "";
}
