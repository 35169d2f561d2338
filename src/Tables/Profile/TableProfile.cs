namespace Shared.StaticData.Infos;

/// <summary>One profile picture.</summary>
public sealed class TableProfile : StaticInfoBase
{
    [TextId] public string ProfileName { get; set; } = "";
    [TextId] public string ProfileDesc { get; set; } = "";
    [AssetKey] public string Icon { get; set; } = "";

    /// <summary>Not 0 when the player needs an item that links this row; 0 when everybody has it.</summary>
    public int Acquire { get; set; }
}
