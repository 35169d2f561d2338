/*
 * Holds one monster essence: its tier and stacking values, with the text ids and icon path for
 * showing it.
 */
namespace Shared.StaticData.Infos;

public sealed class TableMonsterEssence : StaticInfoBase
{
    public byte Stackability { get; set; }
    public long MaxStack { get; set; }
    public long Tier { get; set; }
    [TextId] public string EssenceNameTID { get; set; } = "";
    [TextId] public string EssenceDescriptionTID { get; set; } = "";
    [AssetKey] public string IconLink { get; set; } = "";
}
