/*
 * Holds the picture and text of a help page together with its place, given by group, sub-group and
 * page number. Each row also carries the name texts of its group and sub-group.
 */
namespace Shared.StaticData.Infos;

/// <summary>One page of a help topic.</summary>
public sealed class TableHelp : StaticInfoBase
{
    public short Group { get; set; }
    [TextId] public string GroupNameTID { get; set; } = "";
    public short SubGroup { get; set; }
    [TextId] public string SubGroupNameTID { get; set; } = "";
    public short Page { get; set; }
    [AssetKey] public string HelpImageLink { get; set; } = "";
    [TextId] public string HelpDescTID { get; set; } = "";
}
