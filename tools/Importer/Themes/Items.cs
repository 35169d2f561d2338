/*
 * Fills the tables for goods, bag items and boxes. Import makes a basic row for each item, lets
 * AddPotion or AddDish complete it from the effects sheet, and only then adds it. Heals, buffs and
 * stat changes are filed under the item's own ID, which is also the LinkID of potions and dishes,
 * so the ID alone connects them. Boxes come last, grouped by box number, and become either chances
 * or choices.
 */
using Honeymoor.Importer.Design;
using Honeymoor.Importer.Output;

namespace Honeymoor.Importer.Themes;

/// <summary>Goods, and what lies in the bag: potions, dishes, boxes, chat signs, portraits and frames.</summary>
public static class Items
{
    private const int MaxStack = 9999;

    /// <summary>All potions share one pause.</summary>
    private const int PotionPause = 1;

    /// <summary>Every dish has a buff group of its own, so that different dishes work side by side.</summary>
    private const long FirstDishGroup = 1000;

    public static void Import(DesignFolder design, GameContent content)
    {
        content.AddAll(design.Sheet("goods").Select((goods, position) => Goods(goods, position, content)));

        // Keyed by item ID. Only potions and dishes look themselves up, so one of those without an
        // effect row throws, while other items may go without.
        var effects = design.Sheet("item-effects").ToDictionary(effect => effect.ID);
        foreach (var item in design.Sheet("items"))
        {
            var type = item.Enum<eDefineItemType>("ItemType");
            var row = Item(item, type, content);
            if (type == eDefineItemType.Potion) AddPotion(row, effects[item.ID], content);
            if (type == eDefineItemType.Cooking) AddDish(row, item, effects[item.ID], content);
            content.Add(row);
        }
        foreach (var box in design.Sheet("boxes").GroupBy(row => row.Long("Box"))) AddBox([.. box], design, content);
    }

    /// <summary>
    /// Goods that stack to 1 or less stay out of the goods list. The list follows the order of the
    /// sheet.
    /// </summary>
    private static TableGoods Goods(SheetRow goods, int position, GameContent content) => new()
    {
        ID = goods.ID,
        GoodsName = content.Texts.Add("Goods", "Name", goods.ID, goods["Name"]),
        GoodsDesc = content.Texts.Add("Goods", "Desc", goods.ID, goods["Text"]),
        MaxStack = goods.Long("MaxStack"),
        MaxRegen = goods.Long("MaxRegen"),
        RegenTime = goods.Int("RegenTime"),
        RefreshTime = goods.Enum<eDefineRefreshTime>("RefreshTime"),
        IconResource = AssetKey.Icon(goods["Icon"]),
        IsViewGoodsList = goods.Long("MaxStack") > 1,
        ListOrder = (short)(position + 1),
    };

    /// <summary>
    /// Compares types by their numeric value, so the order of the enum matters: from Emotionicon
    /// on, an item stacks to 1 and links to what the sheet names; those before it stack to 9999 and
    /// link to their own ID.
    /// </summary>
    private static TableItem Item(SheetRow item, eDefineItemType type, GameContent content) => new()
    {
        ID = item.ID,
        ItemType = type,
        ListOrder = (int)item.ID,
        MaxStack = type >= eDefineItemType.Emotionicon ? 1 : MaxStack,
        Tier = item.Int("Tier"),
        LinkID = type >= eDefineItemType.Emotionicon ? item.Int("LinkID") : (int)item.ID,
        ItemNameTID = content.Texts.Add("Item", "Name", item.ID, item["Name"]),
        ItemDescriptionTID = content.Texts.Add("Item", "Desc", item.ID, $"{Stats.Capitalise(item["Effect"])}. {item["Text"]}"),
        IconLink = AssetKey.Icon(item["Icon"]),
        IsViewProbBtn = type == eDefineItemType.Box,
    };

    /// <summary>
    /// The category is the same for all potions, but the length of the pause comes from the one
    /// that was drunk. The Heal row takes the item's ID, to which the item's LinkID points.
    /// </summary>
    private static void AddPotion(TableItem row, SheetRow effect, GameContent content)
    {
        row.GlobalCoolCategory = PotionPause;
        row.GlobalCoolTime = effect.Int("Seconds");
        content.Add(new Heal { ID = row.ID, IsPercent = true, Value = effect.Float("Heals"), Duration = 1, Interval = -1, EffectID = Effects.Heal });
    }

    /// <summary>
    /// Expects the name and description texts to be set already, since the buff shows the same ones
    /// as the item.
    /// </summary>
    private static void AddDish(TableItem row, SheetRow item, SheetRow effect, GameContent content)
    {
        var buff = new TableBuff
        {
            ID = row.ID,
            GroupID = FirstDishGroup + row.ID,
            OrderID = 1,
            NameTID = row.ItemNameTID,
            DescriptionTID = row.ItemDescriptionTID,
            BuffIcon = AssetKey.Icon(item["Icon"]),
            Category = (int)eDefineBuffCategory.ItemBuff,
            MaxStack = 1,
            DurationSec = effect.Float("Seconds"),
            AddMasteryType = effect.Enum<eDefineMasteryType>("Mastery"),
        };
        // A dish works in one of two ways: with no stat it raises a mastery, otherwise it changes
        // a stat. The Value column serves both.
        var stat = effect.Enum<eDefineStatType>("StatType");
        if (stat == eDefineStatType.None)
        {
            // The mastery value goes into the plain field and into the list, and both must agree.
            buff.AddMasteryValue = effect.Float("Value");
            buff.Mastery = [new MasteryTable { AddMasteryType = buff.AddMasteryType, AddMasteryValue = buff.AddMasteryValue }];
        }
        else
        {
            // The state refers to the StatusDelta added just below by the item's ID, so neither is
            // of use without the other.
            buff.States = [new StateTable { Type = eDefineStateType.StatusDelta, ID = row.ID }];
            content.Add(new StatusDelta
            {
                ID = row.ID,
                Group = -1,
                StatType = stat,
                CalculationType = effect.Enum<eDefineCalculationType>("CalculationType"),
                Value = effect.Float("Value"),
            });
        }
        content.Add(buff);
    }

    /// <summary>A box with weights is drawn from, one without lets the player choose.</summary>
    private static void AddBox(IReadOnlyList<SheetRow> rows, DesignFolder design, GameContent content)
    {
        // Counts packages, not sheet rows. If the first row of box 500 stands for three heroes,
        // they take 50001 to 50003 and the next row starts at 50004. Beyond 99 packages the IDs
        // reach into those of box 501.
        var number = 0;
        foreach (var row in rows)
        {
            // The word "hero" stands for any hero of the row's tier and unfolds into a package for
            // each; other rewards make a single one.
            var packages = row["Gives"] == "hero" ? HeroCards(row["Tier"], design, content) : [content.Packages.Of(row["Gives"])];
            foreach (var package in packages)
            {
                number++;
                var id = row.Long("Box") * 100 + number;
                // Decided row by row, so a box should have weights in all of its rows or in none.
                // An empty cell means choice; a 0 would still be a draw.
                if (row["Weight"].Length == 0)
                {
                    content.Add(new TableSelectBox { ID = id, GroupID = row.Long("Box"), Order = number, PackageID = package });
                    continue;
                }
                // The row's weight is shared among its packages in whole numbers: 100 over three
                // heroes gives 33 each. The weight should be at least the number of heroes, or the
                // share becomes 0.
                content.Add(new TableRandomBox
                {
                    ID = id,
                    RandomBoxGroup = row.Long("Box"),
                    SubGroup = 1,
                    Rate = row.Int("Weight") / packages.Count,
                    Reward = package,
                    CountMin = row.Int("CountMin"),
                    CountMax = row.Int("CountMax"),
                });
            }
        }
    }

    /// <summary>
    /// A tier without heroes gives an empty list, and the box then gets nothing from that row.
    /// </summary>
    private static List<long> HeroCards(string tier, DesignFolder design, GameContent content) =>
        [.. design.Sheet("heroes")
            .Where(hero => hero["Tier"] == tier)
            .Select(hero => content.Packages.Of(new Reward(eDefineMetaType.Hero, hero.ID, 1)))];
}
