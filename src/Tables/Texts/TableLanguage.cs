namespace Shared.StaticData.Infos;

/// <summary>One language of the game; the row id is what the player's settings store.</summary>
public sealed class TableLanguage : StaticInfoBase
{
    /// <summary>The language code used in the text resource paths and the text label.</summary>
    public string Code { get; set; } = "";

    /// <summary>The language's name as shown in the language list.</summary>
    public string Name { get; set; } = "";

    /// <summary>Whether the language is offered in the options' language list and may be chosen.</summary>
    public bool Option { get; set; }

    /// <summary>The name of the title image of this language.</summary>
    public string TitleImage { get; set; } = "";
}
