/*
 * Writes the pets with their stats, and for each tier the tables of grades and levels. Pets refer
 * to their tier only, so all pets of a tier share the same costs and caps. GradeCopies drives both
 * tables: its length sets the number of grades and, through the cap per grade, the highest level.
 */
using Honeymoor.Importer.Design;
using Honeymoor.Importer.Output;

namespace Honeymoor.Importer.Themes;

/// <summary>The pets and what raises them.</summary>
public static class Pets
{
    private const double FirstLevelUpCost = 40;
    private const double LevelUpCompound = 1.09;

    /// <summary>From this level on the price rises faster, so that treats last as long as the pets are few.</summary>
    private const int SteepFrom = 20;
    private const double SteepCompound = 1.17;
    private const int FirstLevelCap = 10;
    private const int LevelsPerGrade = 10;
    private const float GainPerGrade = 0.2f;

    /// <summary>The copies that each grade costs; the last grade has no next.</summary>
    private static readonly int[] GradeCopies = [1, 2, 3, 5, 8, 0];

    public static void Import(DesignFolder design, GameContent content)
    {
        // Matched by the text of the tier, so the sheet must have one spare card for each tier
        // that a pet uses; a missing tier or a doubled one throws.
        var spareCards = design.Sheet("spare-cards").ToDictionary(static card => card["Tier"], static card => card["Pet"]);
        content.AddAll(design.Sheet("pets").Select(pet => new TablePet
        {
            ID = pet.ID,
            Tier = pet.Enum<eDefineTier>("Tier"),
            PetName = content.Texts.Add("Pet", "Name", pet.ID, pet["Name"]),
            Template = AssetKey.Figure(pet["Figure"]),
            Icon = AssetKey.Portrait(pet["Figure"]),
            Portrait = AssetKey.Figure(pet["Figure"]),
            ImageScale = 1,
            ConversionPackageID = (int)content.Packages.Of(spareCards[pet["Tier"]]),
            PetStat = [.. Stats.Bonuses(pet["Stats"]).Select(bonus => new TablePet.PetStatElement
            {
                DefineStateType = eDefineStateType.StatusDelta,
                LinkedID = bonus.StatusDelta,
                DefaultValue = bonus.Value,
                PerLevelValue = bonus.PerLevel,
            })],
        }));

        foreach (var tier in Enum.GetValues<eDefineTier>())
        {
            // Grades and levels count from the same base but are rows of different types. Levels
            // end at 60, so they stay below the next tier's hundred.
            var id = ((int)tier + 1) * 100;
            content.AddAll(GradeCopies.Select((copies, grade) => new TablePetGrade
            {
                ID = id + grade,
                Tier = tier,
                Grade = grade,
                PetCostGrade = copies,
                DefaultValueWeight = Numbers.Round(GainPerGrade * grade),
                MaxLevel = FirstLevelCap + LevelsPerGrade * grade,
            }));

            // Equals the MaxLevel of the last grade: 10 + 10 * 5 = 60. That level costs 0, as
            // nothing follows it.
            var maxLevel = FirstLevelCap + LevelsPerGrade * (GradeCopies.Length - 1);
            content.AddAll(Enumerable.Range(1, maxLevel).Select(level => new TablePetLevel
            {
                ID = id + level,
                Tier = tier,
                Level = level,
                PetCostExp = level == maxLevel ? 0 : LevelUpCost(level),
            }));
        }
    }

    /// <summary>
    /// The gentle factor stops growing at SteepFrom and the steep one takes over: level 1 costs 40,
    /// level 20 costs 206 and level 21 costs 241.
    /// </summary>
    private static int LevelUpCost(int level) => (int)Math.Round(FirstLevelUpCost * Math.Pow(LevelUpCompound, Math.Min(level, SteepFrom) - 1)
        * Math.Pow(SteepCompound, Math.Max(0, level - SteepFrom)));
}
