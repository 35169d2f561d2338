namespace Shared.StaticData.Infos;

public sealed class TableRelic : StaticInfoBase
{
    public eDefineRelicType RelicType { get; set; }

    /// <summary>The relic's tier; selects its reinforce rows.</summary>
    public short Tier { get; set; }
    [TextId] public string NameTID { get; set; } = "";
    [AssetKey] public string Icon { get; set; } = "";
}
