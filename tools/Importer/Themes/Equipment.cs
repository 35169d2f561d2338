/*
 * Turns the potential and accessory sheets into game tables. Import adds each potential and
 * accessory in two parts: a StatusDelta row that holds the stat change, built by StatChange, and a
 * row that points at it through the sheet's StatusDelta column. Prices, texts and icons are
 * resolved on the way. The slot costs and slot openings are plain lists numbered by their place in
 * the sheet.
 */
using Honeymoor.Importer.Design;
using Honeymoor.Importer.Output;

namespace Honeymoor.Importer.Themes;

/// <summary>What a single hero gains: potentials rolled with dice, and accessories.</summary>
public static class Equipment
{
    /// <summary>
    /// Must have an entry for each accessory type the sheet uses, since the lookup in Import throws
    /// on a missing key.
    /// </summary>
    private static readonly Dictionary<eDefineAccessoryType, string> AccessoryIcons = new()
    {
        [eDefineAccessoryType.Earring] = "earring",
        [eDefineAccessoryType.Ring] = "ring",
        [eDefineAccessoryType.Necklace] = "necklace",
        [eDefineAccessoryType.brooch] = "brooch",
    };

    public static void Import(DesignFolder design, GameContent content)
    {
        foreach (var potential in design.Sheet("potentials"))
        {
            content.Add(StatChange(potential));
            content.Add(new TableHeroPotentialPower
            {
                ID = potential.ID,
                Tier = potential.Int("Tier"),
                RateValue = potential.Int("RateValue"),
                OptionID = potential.Long("StatusDelta"),
                DescriptionTID = Stats.ValueText(content),
            });
        }
        // IDs follow the sheet's order, starting at 1, so inserting a row in the middle renumbers
        // those after it.
        content.AddAll(design.Sheet("potential-costs").Select((cost, index) => new TableHeroPotentialPowerCost
        {
            ID = index + 1,
            SlotFixValue = (short)cost.Int("Fixed"),
            DiceCost = cost.Long("Dice"),
        }));

        foreach (var accessory in design.Sheet("accessories"))
        {
            var type = accessory.Enum<eDefineAccessoryType>("AccessoryType");
            var (goods, price) = content.Packages.Price(accessory["Price"]);
            content.Add(StatChange(accessory));
            content.Add(new TableAccessory
            {
                ID = accessory.ID,
                AccessoryType = type,
                NameTID = content.Texts.Add("Accessory", "Name", (int)type, accessory["Name"]),
                Level = accessory.Int("Level"),
                Icon = AssetKey.Icon(AccessoryIcons[type]),
                StateID = accessory.Long("StatusDelta"),
                PriceGoodsType = goods,
                PriceValue = price,
            });
        }
        content.AddAll(design.Sheet("accessory-slots").Select((slot, index) => new TableAccessoryUnLock
        {
            ID = index + 1,
            HeroTier = slot.Enum<eDefineTier>("HeroTier"),
            AccessoryType = slot.Enum<eDefineAccessoryType>("AccessoryType"),
            HeroGrade = slot.Int("HeroGrade"),
        }));
    }

    /// <summary>
    /// The ID comes from the StatusDelta column, not from the row's own ID. OptionID and StateID
    /// read the same column, which is what ties the effect to its owner.
    /// </summary>
    private static StatusDelta StatChange(SheetRow row) => new()
    {
        ID = row.Long("StatusDelta"),
        Group = -1,
        StatType = row.Enum<eDefineStatType>("StatType"),
        CalculationType = row.Enum<eDefineCalculationType>("CalculationType"),
        Value = row.Float("Value"),
    };
}
