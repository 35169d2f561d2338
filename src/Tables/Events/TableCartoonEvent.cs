namespace Shared.StaticData.Infos;

/// <summary>One cartoon of four panels, played when a map that names it is entered.</summary>
public sealed class TableCartoonEvent : StaticInfoBase
{
    /// <summary>Animation the cartoon popup plays; without one it plays its own.</summary>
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

    /// <summary>The picture of a panel, counted from 0; empty for no panel.</summary>
    public string GetCartoonImage(int index) => index switch
    {
        0 => CartoonImage1,
        1 => CartoonImage2,
        2 => CartoonImage3,
        3 => CartoonImage4,
        _ => "",
    };

    /// <summary>The effect of a panel, counted from 0; empty for none.</summary>
    public string GetCartoonEffect(int index) => index switch
    {
        0 => CartoonEffect1,
        1 => CartoonEffect2,
        2 => CartoonEffect3,
        3 => CartoonEffect4,
        _ => "",
    };
}
