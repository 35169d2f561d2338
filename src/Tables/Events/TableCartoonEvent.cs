namespace Shared.StaticData.Infos;

/// <summary>One cartoon of four panels, played when a map that names it is entered.</summary>
public sealed class TableCartoonEvent : StaticInfoBase
{
    /// <summary>Animation the cartoon popup plays; when null the popup plays its own default.</summary>
    public string AnimationName { get; set; } = "";
    [AssetKey] public string CartoonImage1 { get; set; } = "";
    [AssetKey] public string CartoonImage2 { get; set; } = "";
    [AssetKey] public string CartoonImage3 { get; set; } = "";
    [AssetKey] public string CartoonImage4 { get; set; } = "";
    /// <summary>Path of the skeletal effect animation of panel 1.</summary>
    [AssetKey] public string CartoonEffect1 { get; set; } = "";
    [AssetKey] public string CartoonEffect2 { get; set; } = "";
    [AssetKey] public string CartoonEffect3 { get; set; } = "";
    [AssetKey] public string CartoonEffect4 { get; set; } = "";
}
