namespace Shared.StaticData.Infos;

/// <summary>One profile picture.</summary>
public sealed class TableProfile : StaticInfoBase
{
    [TextId] public string ProfileName { get; set; } = "";
    [TextId] public string ProfileDesc { get; set; } = "";
    [AssetKey] public string Icon { get; set; } = "";

    /// <summary>0: always available; non-zero: available only while the player holds at least one inventory item of type Profile whose item row's LinkID is this row's id.</summary>
    public int Acquire { get; set; }
}
