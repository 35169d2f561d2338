using Korvath.Service;

namespace Honeymoor.Game.Service;

// The game and the service number their languages differently.
public sealed partial class ZED5Manager
{
    /// <summary>Each start of the service tells it the language, so it needn't be there for that.</summary>
    public void SetLanguage(Language language)
    {
        if (ServiceHost.CurrentOrNone is not null && ServiceFactory.HasService()) Service?.GetLocalization().SetLanguage(language);
    }

    /// <param name="languageID">The id of a row of the game's languages.</param>
    public void SetLanguage(int languageID) => SetLanguage(FindLanguage(languageID));

    /// <summary>What the service calls a language of the game; English when it has no name of its own for it.</summary>
    internal static Language FindLanguage(int languageID) => languageID switch
    {
        1 => Language.Arabic,
        7 => Language.Czech,
        8 => Language.Danish,
        9 => Language.Dutch,
        13 => Language.Finnish,
        14 => Language.French,
        15 => Language.German,
        16 => Language.Greek,
        20 => Language.Indonesian,
        21 => Language.Italian,
        22 => Language.Japanese,
        23 => Language.Korean,
        26 => Language.Norwegian,
        27 => Language.Polish,
        28 => Language.Portuguese,
        29 => Language.Romanian,
        30 => Language.Russian,
        34 => Language.Spanish,
        35 => Language.Swedish,
        36 => Language.Thai,
        37 => Language.Turkish,
        39 => Language.Vietnamese,
        40 => Language.ChineseSimplified,
        41 => Language.ChineseTraditional,
        _ => Language.English,
    };
}
