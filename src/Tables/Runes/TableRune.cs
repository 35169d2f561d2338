namespace Shared.StaticData.Infos;

public sealed class TableRune : StaticInfoBase
{
    /// <summary>The rune kind (status, crowd control, keyword); the rune list filters by it.</summary>
    public eDefineRuneType RuneType { get; set; }

    /// <summary>Tier (frame and background images).</summary>
    public eDefineTier RuneTier { get; set; }
    [TextId] public string RuneName { get; set; } = "";
    [AssetKey] public string RuneIcon { get; set; } = "";

    /// <summary>The states the rune attaches, in order.</summary>
    public List<Element> RuneEffect { get; set; } = [];

    public sealed class Element : StateTable
    {
        /// <summary>The description line of this state; a format text with up to three placeholders.</summary>
        [TextId] public string RuneDesc { get; set; } = "";
    }
}
