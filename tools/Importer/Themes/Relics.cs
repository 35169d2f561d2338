/*
 * Builds the tables for relics and ancient relics: the items, their effect at each level, the cost
 * of raising them and the pools they are drawn from. Import runs the two halves one after the
 * other, and they share only the sheets' layout and the constants at the top. Level rows hold the
 * total effect at that level, not the gain over the one before. Many row IDs are packed from a
 * parent ID and a level, which limits how large the lower part may grow.
 */
using Honeymoor.Importer.Design;
using Honeymoor.Importer.Output;

namespace Honeymoor.Importer.Themes;

/// <summary>Relics, which grow by copies of themselves, and ancient relics, which grow by clues.</summary>
public static class Relics
{
    /// <summary>
    /// With these four numbers the chance stays at 1000 through level 4, is 950 at level 5 and
    /// falls by 50 a level until it rests at 500 from level 14 on.
    /// </summary>
    private const int SureUpToLevel = 5;
    private const int LostPerLevel = 50;
    private const int LowestChance = 500;
    private const int Sure = 1000;

    /// <summary>
    /// Clue costs start from this base and grow by CluesPerLevel: level 1 costs 15, level 4 costs
    /// 30 and level 6 costs 40.
    /// </summary>
    private const int FirstClues = 10;
    private const int CluesPerLevel = 5;

    /// <summary>Each so many levels one costs pieces instead, so that they keep a use when all relics are found.</summary>
    private const int LevelsPerPieces = 5;
    /// <summary>
    /// Multiplied by the level itself, not by the count of piece levels: level 5 costs 150 pieces
    /// and level 10 costs 300.
    /// </summary>
    private const int PiecesPerLevel = 30;
    private const long ResetRubies = 100;

    public static void Import(DesignFolder design, GameContent content)
    {
        ImportRelics(design, content);
        ImportAncientRelics(design, content);
    }

    private static void ImportRelics(DesignFolder design, GameContent content)
    {
        var relics = design.Sheet("relics");
        foreach (var relic in relics)
        {
            content.Add(new TableRelic
            {
                ID = relic.ID,
                RelicType = eDefineRelicType.Relic,
                Tier = (short)relic.Int("Tier"),
                NameTID = content.Texts.Add("Relic", "Name", relic.ID, relic["Name"]),
                Icon = AssetKey.Icon(relic["Icon"]),
            });
            // The ID leaves two digits for the level, so relic 12 at level 3 becomes 1203. A
            // MaxLevel above 99 would run into the IDs of the next relic.
            content.AddAll(Enumerable.Range(1, relic.Int("MaxLevel")).Select(level => new TableRelicLevel
            {
                ID = relic.ID * 100 + level,
                RelicID = relic.ID,
                Level = level,
                TableData =
                [
                    new TableRelicLevel.Element
                    {
                        DescTID = Stats.GainText(content),
                        Type = relic.Enum<eDefineStateType>("Type"),
                        LinkedID = relic.Long("LinkedID"),
                        Value = Numbers.Round(relic.Double("PerLevel") * level),
                    },
                ],
            }));
        }
        foreach (var tier in design.Sheet("relic-tiers"))
        {
            var (goods, price) = content.Packages.Price(tier["SellPrice"]);
            // The table reaches as far as the highest MaxLevel among relics of this tier. Tiers
            // are compared as text, so both sheets must write them alike, and a tier without a
            // relic makes Max throw.
            var maxLevel = relics.Where(relic => relic["Tier"] == tier["Tier"]).Max(relic => relic.Int("MaxLevel"));
            // The tier is raised by one in the ID so that tier 0 starts at 101 instead of 1. The
            // chance counts from level + 1, the level being aimed for: level 4 gives 1000 - 50 *
            // 0, level 5 gives 1000 - 50 * 1. The copies needed equal the level, while the sell
            // price is the same at all levels of a tier.
            content.AddAll(Enumerable.Range(1, maxLevel).Select(level => new TableReinforceRelic
            {
                ID = (tier.Int("Tier") + 1) * 100 + level,
                RelicType = eDefineRelicType.Relic,
                Tier = (short)tier.Int("Tier"),
                Level = level,
                RelicCost = level,
                SuccessRate = Math.Max(LowestChance, Sure - LostPerLevel * Math.Max(0, level + 1 - SureUpToLevel)),
                SellPriceType = (short)goods,
                SellPriceValue = price,
            }));
        }
        foreach (var summon in design.Sheet("relic-summons"))
        {
            var (goods, price) = content.Packages.Price(summon["Price"]);
            content.Add(new TableRelicGacha
            {
                ID = summon.Long("Level"),
                Level = summon.Int("Level"),
                LevelUpCount = summon.Int("LevelUpCount"),
                RelicTier = summon.Int("HighestTier"),
                PriceGoodsType = goods,
                PriceValue = (int)price,
            });
            // Both tier bounds are inclusive, so a summon level whose lowest and highest tier are
            // equal draws from that one tier. The ID keeps four digits for the relic: summon level
            // 2 and relic 15 give 20015, so relic IDs must stay below 10,000.
            content.AddAll(relics
                .Where(relic => relic.Int("Tier") >= summon.Int("LowestTier") && relic.Int("Tier") <= summon.Int("HighestTier"))
                .Select(relic => new TableRelicGachaPool
                {
                    ID = summon.Long("Level") * 10_000 + relic.ID,
                    RelicGachaLevel = summon.Int("Level"),
                    PackageID = content.Packages.Of(new Reward(eDefineMetaType.Relic, relic.ID, 1)),
                }));
        }
    }

    private static void ImportAncientRelics(DesignFolder design, GameContent content)
    {
        var relics = design.Sheet("ancient-relics");
        foreach (var relic in relics)
        {
            content.Add(new TableAncientRelic
            {
                ID = relic.ID,
                NameTID = content.Texts.Add("AncientRelic", "Name", relic.ID, relic["Name"]),
                Icon = AssetKey.Icon(relic["Icon"]),
            });
            content.AddAll(Enumerable.Range(1, relic.Int("MaxLevel")).Select(level => new TableAncientRelicLevel
            {
                ID = relic.ID * 100 + level,
                AncientRelicID = relic.ID,
                Level = level,
                TableData =
                [
                    new TableAncientRelicLevel.Element
                    {
                        DescTID = Stats.GainText(content),
                        Type = eDefineStateType.StatusDelta,
                        LinkedID = relic.Long("LinkedID"),
                        Value = Numbers.Round(relic.Double("PerLevel") * level),
                    },
                ],
            }));
            // Ancient relics have a single pool at level 1, so the relic's own ID is enough as the
            // row ID.
            content.Add(new TableAncientRelicGachaPool
            {
                ID = relic.ID,
                RelicGachaLevel = 1,
                PackageID = content.Packages.Of(new Reward(eDefineMetaType.AncientRelic, relic.ID, 1)),
            });
        }
        // One cost table serves all ancient relics, so it runs to the highest MaxLevel among them.
        // Levels divisible by five ask for pieces, the others for clues. An empty sheet would make
        // Max throw.
        content.AddAll(Enumerable.Range(1, relics.Max(relic => relic.Int("MaxLevel"))).Select(level => new TableReinforceAncientRelic
        {
            ID = level,
            Level = level,
            AncientRelicCost =
            [
                level % LevelsPerPieces == 0
                    ? new() { GoodsType = eDefineGoods.AncientRelicPiece, GoodsValue = PiecesPerLevel * level }
                    : new() { GoodsType = eDefineGoods.AncientClues, GoodsValue = FirstClues + CluesPerLevel * level },
            ],
        }));

        // The row ID is one above the number held, so the line for holding none gets ID 1. Two
        // lines with the same Held value would get the same ID.
        foreach (var summon in design.Sheet("ancient-summons"))
        {
            var (goods, price) = content.Packages.Price(summon["Price"]);
            content.Add(new TableAncientRelicGachaCost
            {
                ID = summon.Long("Held") + 1,
                ConditionQuantityheld = summon.Int("Held"),
                GoodsType = goods,
                GoodsValue = price,
            });
        }
        // Covers any number of locked relics from none to all of them, hence one row more than
        // there are relics. The price rises by 100 rubies with each lock: 100 with none locked,
        // 400 with three.
        content.AddAll(Enumerable.Range(0, relics.Count + 1).Select(locked => new TableAncientRelicResetCost
        {
            ID = locked + 1,
            ConditionQuantityLock = locked,
            GoodsType = eDefineGoods.Ruby,
            GoodsValue = ResetRubies * (locked + 1),
        }));
    }
}
