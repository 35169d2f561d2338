namespace Shared.StaticData.Infos;

public sealed class TableProfileFrame : StaticInfoBase
{
    public int Order { get; set; }
    public eDefineProfileFrameType ProfileFrameType { get; set; }
    public int ConditionValue { get; set; }
    [TextId] public string ProfileFrameName { get; set; } = "";
    [TextId] public string ProfileFrameDesc { get; set; } = "";
    [AssetKey] public string Icon { get; set; } = "";

    /// <summary>Not 0 when the player needs an item that links this row; 0 when everybody has it.</summary>
    public int Acquire { get; set; }
}
