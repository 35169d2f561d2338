/*
 * Describes a visual effect as plain data: its template asset, scale, animation and bone names,
 * offsets and a linked effect. A column that the data leaves out keeps the default set here, such
 * as a scale of 1.
 */
namespace Shared.StaticData.Infos;

/// <summary>One visual effect.</summary>
public sealed class TableEffect : StaticInfoBase
{
    [AssetKey] public string Template { get; set; } = "";
    public int Type { get; set; }
    public float Scale { get; set; } = 1;
    /// <summary>
    /// The default is the word None and not an empty string, so a test for emptiness doesn't catch
    /// it.
    /// </summary>
    public string AniName { get; set; } = "None";
    public string BoneName { get; set; } = "";

    /// <summary>Whether the effect follows the bone's flip.</summary>
    public bool BoneFlip { get; set; } = true;
    public bool Loop { get; set; }
    public int OffsetType { get; set; } = 1;
    public float OffsetX { get; set; }
    public float OffsetY { get; set; }
    [AssetKey] public string LinkEffect { get; set; } = "";
}
