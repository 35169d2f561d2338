/*
 * Joins the research sheet with the monsters sheet and writes an essence and a research row for
 * each line, then one reward row per world. Names, lines and pictures come from the monster,
 * numbers from the research line. Essence and EssencePackage answer other importers' question of
 * what a monster yields by searching the sheet itself, so they don't depend on Import having run.
 * Essence throws when a monster has no research line, and also when it has more than one.
 */
using Honeymoor.Importer.Design;
using Honeymoor.Importer.Output;

namespace Honeymoor.Importer.Themes;

/// <summary>The monster lab: what monsters leave behind and what studying it gives.</summary>
public static class Research
{
    /// <summary>
    /// Upper limit for the stack of an essence, the same for each of them.
    /// </summary>
    private const long MaxStack = 999_999;

    public static void Import(DesignFolder design, GameContent content)
    {
        // Indexed by ID for the lookup below. A research line that names a monster missing here
        // stops the import with a KeyNotFoundException.
        var monsters = design.Sheet("monsters").ToDictionary(monster => monster.ID);
        foreach (var research in design.Sheet("research"))
        {
            var monster = monsters[research.Long("Monster")];
            // The essence row is written once per research line, so two lines must not name the
            // same essence, or its ID would appear twice. Its texts are keyed by the essence, not
            // by the research line.
            content.Add(new TableMonsterEssence
            {
                ID = research.Long("Essence"),
                Stackability = 1,
                MaxStack = MaxStack,
                Tier = 1,
                EssenceNameTID = content.Texts.Add("Essence", "Name", research["Essence"], research["EssenceName"]),
                EssenceDescriptionTID = content.Texts.Add("Essence", "Desc", research["Essence"],
                    $"The {monster["Name"]} leaves this when it goes home. For the lab."),
                IconLink = AssetKey.Essence(monster["Figure"]),
            });
            // The description is the monster's own line from the monsters sheet, so changing it
            // there changes the lab's text too. MaxLevel has to fit in a short.
            content.Add(new TableMonsterResearch
            {
                ID = research.ID,
                MapGroupID = research.Long("World"),
                NameTID = content.Texts.Add("Research", "Name", research.ID, research["Name"]),
                DescriptionTID = content.Texts.Add("Research", "Desc", research.ID, monster["Line"]),
                LinkedID = research.Long("LinkedID"),
                PerLevelValue = research.Float("PerLevelValue"),
                EssenceID = research.Long("Essence"),
                MaxLevelRewardID = content.Packages.Of(research["MaxLevelReward"]),
                MaxLevel = (short)research.Int("MaxLevel"),
                DefaultCost = research.Long("DefaultCost"),
                PerLevelCost = research.Long("PerLevelCost"),
                Image = AssetKey.Portrait(monster["Figure"]),
                MoveFieldRank = research.Long("MoveFieldRank"),
            });
        }
        // The reward steps don't depend on the world: each world gets the same list of total
        // levels and rewards.
        var steps = design.Sheet("research-rewards");
        // The worlds are taken from the research lines, so a world without research gets no reward
        // row. Distinct keeps it to one row per world, which matters because the world number
        // serves as the row ID.
        foreach (var world in design.Sheet("research").Select(research => research.Long("World")).Distinct())
        {
            content.Add(new TableMonsterResearchReward
            {
                ID = world,
                MapGroupID = world,
                TableData = [.. steps.Select(step => new TableMonsterResearchReward.Element
                {
                    Level = (short)step.Int("TotalLevel"),
                    RewardID = content.Packages.Of(step["Reward"]),
                })],
            });
        }
    }

    /// <summary>The essence that a monster yields.</summary>
    public static long Essence(DesignFolder design, long monster) =>
        design.Sheet("research").SingleOrDefault(research => research.Long("Monster") == monster)?.Long("Essence")
        ?? throw new InvalidDataException($"research.csv has no essence of monster {monster}");

    /// <summary>The package with the essence that a monster yields.</summary>
    public static long EssencePackage(DesignFolder design, long monster, GameContent content) =>
        content.Packages.Of(new Reward(eDefineMetaType.MonsterEssence, Essence(design, monster), 1));
}
