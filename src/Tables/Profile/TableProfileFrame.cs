namespace Shared.StaticData.Infos;

public sealed class TableProfileFrame : StaticInfoBase
{
    public int Order { get; set; }
    public eDefineProfileFrameType ProfileFrameType { get; set; }
    public int ConditionValue { get; set; }
    [TextId] public string ProfileFrameName { get; set; } = "";
    [TextId] public string ProfileFrameDesc { get; set; } = "";
    [AssetKey] public string Icon { get; set; } = "";

    /// <summary>As for TableProfile, with inventory items of type ProfileFrame.</summary>
    public int Acquire { get; set; }
}
