namespace Shared.StaticData.Infos;

public sealed class TableChatEmoticon : StaticInfoBase
{
    [AssetKey] public string Emoticon { get; set; } = "";

    /// <summary>Not 0 when the player needs an item that links this row; 0 when everybody has it.</summary>
    public int Acquire { get; set; }
}
