using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization;
using Honeymoor.Importer.Design;
using Honeymoor.Importer.Output;

namespace Honeymoor.Importer.Themes;

/// <summary>The tuning record. The sheet names its members; a name that the record doesn't have is an error.</summary>
public static class Constants
{
    private static readonly JsonSerializerOptions Options = new()
    {
        UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow,
    };

    public static void Import(DesignFolder design, GameContent content)
    {
        var record = new JsonObject();
        foreach (var row in design.Sheet("constants")) record.Add(row["Name"], JsonNode.Parse(row["Value"].ToLowerInvariant()));
        content.Constants = record.Deserialize<TableConstant>(Options)!;

        // Shown as the most that a day brings.
        content.Constants.EventSummonCount = content.Constants.EventSummonChallengeValue =
            design.Sheet("goods").Find("Key", "request").Int("MaxRegen");
        content.Constants.CreateGoodsID = content.Packages.Of(
            [.. design.Sheet("start").Select(gift => new Reward(gift.Enum<eDefineMetaType>("Kind"), gift.ID, gift.Long("Count")))]);
        content.Constants.Effect_Revival = Effects.Revival;
        content.Constants.Effect_Vampiric = Effects.Vampiric;
        content.Constants.Effect_Undying = Effects.Undying;
        content.Constants.Effect_Taunt = Effects.Taunt;
        content.Constants.Effect_Stealth = Effects.Stealth;
        content.Constants.ChaosRuinsLevelUpMonsterEffectID = Effects.LevelUp;
    }
}
