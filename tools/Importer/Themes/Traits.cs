/*
 * Writes a row for each mastery type, then a row for each trait, registering their texts in the
 * shared content on the way. The masteries, keyed by type, serve both passes: they name the types
 * and supply the wording of trait descriptions.
 */
using Honeymoor.Importer.Design;
using Honeymoor.Importer.Output;

namespace Honeymoor.Importer.Themes;

/// <summary>The Keeper's traits, learnt chain by chain.</summary>
public static class Traits
{
    public static void Import(DesignFolder design, GameContent content)
    {
        // A type listed twice in the sheet makes ToDictionary throw.
        var masteries = design.Sheet("masteries").ToDictionary(mastery => mastery.Enum<eDefineMasteryType>("Type"));
        content.AddAll(masteries.Select(mastery => new TableMasteryType
        {
            ID = (long)mastery.Key,
            NameTID = content.Texts.Add("Mastery", "Name", (int)mastery.Key, mastery.Value["Name"]),
        }));

        foreach (var trait in design.Sheet("traits"))
        {
            var type = trait.Enum<eDefineMasteryType>("Type");
            // Stat traits take their description from Stats. Other traits build it from the
            // mastery's name, so their type must have a row in the masteries sheet or the lookup
            // throws.
            var isStat = type == eDefineMasteryType.StatusDelta;
            // One price cell yields both the goods type and the amount.
            var (goods, price) = content.Packages.Price(trait["Price"]);
            content.Add(new TableTraitMastery
            {
                ID = trait.ID,
                Group = trait.Int("Group"),
                Order = trait.Int("Order"),
                RequireLevel = trait.Int("RequireLevel"),
                Type = type,
                Value = trait.Float("Value"),
                LinkID = trait.Long("LinkID"),
                IconLink = AssetKey.Icon(trait["Icon"]),
                MasteryTitleTID = content.Texts.Add("Trait", "Name", trait.ID, trait["Name"]),
                MasteryDescriptionTID = isStat
                    ? Stats.GainText(content)
                    : content.Texts.Add("Mastery", "Gain", (int)type, masteries[type]["Name"] + " +{0}"),
                PriceGoodsType = goods,
                PriceValue = (int)price,
            });
        }
    }
}
