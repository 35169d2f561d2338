/*
 * Fills the one constants record of the content, first by reflection from the constants sheet and
 * then with values that other sheets and Effects determine. The second step runs later, so it
 * overwrites whatever the sheet says for those members.
 */
using System.Text.Json;
using Honeymoor.Importer.Design;
using Honeymoor.Importer.Output;

namespace Honeymoor.Importer.Themes;

/// <summary>The tuning record. The sheet names its members; a name that the record doesn't have is an error.</summary>
public static class Constants
{
    public static void Import(DesignFolder design, GameContent content)
    {
        var names = new HashSet<string>();
        foreach (var row in design.Sheet("constants"))
        {
            // Without this check the later of two rows would silently win.
            if (!names.Add(row["Name"])) throw new InvalidDataException($"{row["Name"]} stands here a second time");
            // The lookup is by exact name, upper and lower case included.
            var constant = typeof(TableConstant).GetProperty(row["Name"]) ?? throw new InvalidDataException($"There is no constant {row["Name"]}");
            // Values are read as JSON of the member's type. Lower case turns a sheet's TRUE into
            // the true that JSON knows, but it also lowers the letters of any quoted text.
            constant.SetValue(content.Constants, JsonSerializer.Deserialize(row["Value"].ToLowerInvariant(), constant.PropertyType));
        }

        // Shown as the most that a day brings.
        content.Constants.EventSummonCount = content.Constants.EventSummonChallengeValue =
            design.Sheet("goods").Find("Key", "request").Int("MaxRegen");
        // The gifts of the start sheet become one package, and the record keeps only its id.
        content.Constants.CreateGoodsID = content.Packages.Of(
            [.. design.Sheet("start").Select(gift => new Reward(gift.Enum<eDefineMetaType>("Kind"), gift.ID, gift.Long("Count")))]);
        // These are the ids under which Effects.Import adds its rows.
        content.Constants.Effect_Revival = Effects.Revival;
        content.Constants.Effect_Vampiric = Effects.Vampiric;
        content.Constants.Effect_Undying = Effects.Undying;
        content.Constants.Effect_Taunt = Effects.Taunt;
        content.Constants.Effect_Stealth = Effects.Stealth;
        content.Constants.ChaosRuinsLevelUpMonsterEffectID = Effects.LevelUp;
    }
}
