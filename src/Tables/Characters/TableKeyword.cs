namespace Shared.StaticData.Infos;

/// <summary>One keyword; the row id is the <see cref="eDefineKeyword"/> value.</summary>
public sealed class TableKeyword : StaticInfoBase
{
    [TextId] public string KeywordName { get; set; } = "";
    [AssetKey] public string KeywordIcon { get; set; } = "";
}
