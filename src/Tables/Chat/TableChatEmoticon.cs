namespace Shared.StaticData.Infos;

public sealed class TableChatEmoticon : StaticInfoBase
{
    [AssetKey] public string Emoticon { get; set; } = "";

    /// <summary>As for TableProfile, with inventory items of type Emotionicon; the emoticon list shows only the available ones.</summary>
    public int Acquire { get; set; }
}
