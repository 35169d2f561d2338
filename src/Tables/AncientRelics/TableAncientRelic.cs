/*
 * Holds an ancient relic's name and icon; TableAncientRelicLevel refers to it.
 */
namespace Shared.StaticData.Infos;

public sealed class TableAncientRelic : StaticInfoBase
{
    [TextId] public string NameTID { get; set; } = "";
    [AssetKey] public string Icon { get; set; } = "";
}
