using Shared.StaticData;
using Shared.StaticData.Infos;

namespace Honeymoor.Game.Framework;

/// <summary>Tells the asset service how the game's own assets are made.</summary>
public static class GameAssets
{
    /// <summary>Key and label of the design tables.</summary>
    public const string Tables = "Table2";

    /// <summary>The table of languages, for the time before the others are loaded.</summary>
    public const string Languages = "Table/Design/" + nameof(TableLanguage);

    /// <summary>Together with the code of a language, the key of its texts.</summary>
    public const string Texts = "Table_";

    public static void Register(Engine.Assets assets, ContentFolder content)
    {
        assets.Register(Tables, content.ReadGameTables, inBackground: true, Tables);
        assets.Register(Languages, () => content.ReadTable(nameof(TableLanguage)) ?? "{}", inBackground: true);
        foreach (var code in content.LanguageCodes) assets.Register(Texts + code, () => content.ReadTexts(code), inBackground: true);
    }
}
