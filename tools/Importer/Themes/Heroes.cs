/*
 * Writes the hero tables: a character row and 300 level rows for each hero, then the level-up
 * costs, grades and team sizes, which are shared by tier or by account rank. Level computes stats
 * from the base values in the hero's sheet row and is public, so other importers can file the same
 * growth under a group and level of their own. LevelUps and Level both run to MaxLevel, which
 * keeps costs and stats the same length.
 */
using Honeymoor.Importer.Design;
using Honeymoor.Importer.Output;

namespace Honeymoor.Importer.Themes;

/// <summary>The heroes, what their levels and grades give and cost, and how many of them go out.</summary>
public static class Heroes
{
    private const int MaxLevel = 300;

    /// <summary>Health, attack, defense and recovery grow by a share of the base and by compounding; nothing else does.</summary>
    private const double LevelShare = 0.06;
    private const double LevelCompound = 1.011;

    private const double FirstLevelUpCost = 8;
    private const double LevelUpShare = 0.1;
    private const double LevelUpCompound = 1.0475;
    /// <summary>
    /// Indexed by tier, from 0. Its length also decides for how many tiers LevelUps writes rows, so
    /// a new tier needs a factor here.
    /// </summary>
    private static readonly double[] TierLevelUpFactors = [1, 1.1, 1.2, 1.35, 1.55, 1.8];

    /// <summary>
    /// The same four stats that Level multiplies by the grade bonus; change both together.
    /// </summary>
    private static readonly eDefineStatType[] GradeStats =
        [eDefineStatType.Health, eDefineStatType.Attack, eDefineStatType.Defense, eDefineStatType.HealthRegen];

    public static void Import(DesignFolder design, GameContent content)
    {
        // Keyed by the tier as text. Every tier that a hero has needs exactly one card: a missing
        // or doubled one throws.
        var spareCards = design.Sheet("spare-cards").ToDictionary(static card => card["Tier"], static card => card["Hero"]);
        foreach (var hero in design.Sheet("heroes"))
        {
            content.Add(Character(hero, spareCards[hero["Tier"]], content));
            content.AddAll(Enumerable.Range(1, MaxLevel).Select(level => Level(hero, level)));
        }
        content.AddAll(LevelUps());
        content.AddAll(design.Sheet("grades").Select(Grade));
        content.AddAll(TeamSizes(design));
    }

    private static TableCharacter Character(SheetRow hero, string spareCard, GameContent content)
    {
        // Characters.Create comes first because it makes the row; what follows sets the fields
        // that heroes need on top.
        var row = Characters.Create(hero, eDefineUnitType.Hero, "Hero", content);
        row.Tier = hero.Int("Tier");
        row.Keyword_Weapon = hero.Enum<eDefineKeyword>("Weapon");
        row.Keyword_Party = hero.Enum<eDefineKeyword>("Band");
        row.ConversionPackage = content.Packages.Of(spareCard);
        row.DefaultCostumeID = Costumes.Everyday(hero.ID);
        row.SkeletonIllustImage = AssetKey.Figure(hero["Figure"]);
        row.FullImage = AssetKey.Figure(hero["Figure"]);
        row.PartyIcon = AssetKey.Portrait(hero["Figure"]);
        return row;
    }

    /// <summary>A hero's stats at a level, with the share that a grade adds; filed under another group and level if named.</summary>
    public static TableLevel Level(SheetRow hero, int level, double gradeBonus = 0, long group = 0, int rowLevel = 0)
    {
        // The rowLevel only changes where the row is filed; growth below still follows level. With
        // rowLevel 0 the two are the same.
        var row = Characters.Level(hero, rowLevel == 0 ? level : rowLevel, group);
        // Level 1 without a bonus gives exactly 1. Level 11 gives 1.6 * 1.011^10, about 1.785
        // times the base, and a bonus of 0.1 lifts that by another tenth.
        var growth = (1 + LevelShare * (level - 1)) * Math.Pow(LevelCompound, level - 1) * (1 + gradeBonus);
        row.Health = Numbers.Round(hero.Double("Health") * growth);
        row.Attack = Numbers.Round(hero.Double("Attack") * growth);
        row.Defense = Numbers.Round(hero.Double("Defense") * growth);
        row.HealthRegen = Numbers.Round(hero.Double("HealthRegen") * growth);
        return row;
    }

    /// <summary>
    /// Six tiers of 300 levels make 1800 rows. The last level of a tier has no next level and costs
    /// nothing, which is written as 0 in both fields.
    /// </summary>
    private static IEnumerable<TableHeroTier> LevelUps() =>
        from tier in Enumerable.Range(0, TierLevelUpFactors.Length)
        from level in Enumerable.Range(1, MaxLevel)
        let isLast = level == MaxLevel
        select new TableHeroTier
        {
            ID = LevelUpID(tier, level),
            Tier = tier,
            Level = level,
            NextLevel = isLast ? 0 : LevelUpID(tier, level + 1),
            HeroExpCost = isLast ? 0 : LevelUpCost(tier, level),
            LevelResetType = eDefineGoods.HeroEXPStone,
            LevelResetValue = 1,
        };

    /// <summary>
    /// Tier 0 level 1 is 1001 and tier 5 level 300 is 6300. Tiers stay apart as long as levels have
    /// at most three digits.
    /// </summary>
    private static int LevelUpID(int tier, int level) => (tier + 1) * 1000 + level;

    /// <summary>
    /// The price of going from this level to the next. Tier 2 at level 2 pays 8 * 1.2 * 1.1 *
    /// 1.0475 = 11.06, rounded to 11.
    /// </summary>
    private static long LevelUpCost(int tier, int level) => (long)Math.Round(
        FirstLevelUpCost * TierLevelUpFactors[tier] * (1 + LevelUpShare * (level - 1)) * Math.Pow(LevelUpCompound, level - 1));

    /// <summary>
    /// Tier 1 grade 3 gets ID 203. A bonus of 0 leaves the stat list empty; any other is given to
    /// the four grade stats alike.
    /// </summary>
    private static TableHeroGrade Grade(SheetRow row) => new()
    {
        ID = (row.Int("Tier") + 1) * 100 + row.Int("Grade"),
        Tier = row.Int("Tier"),
        Grade = row.Int("Grade"),
        HeroCost = row.Int("HeroCost"),
        PotentialPowerSlot = row.Int("PotentialPowerSlot"),
        TableData = row.Float("Bonus") == 0
            ? []
            : [.. GradeStats.Select(stat => new TableHeroGrade.HeroGradeTableElement { GradeStatusType = stat, GradeStatusWeight = row.Float("Bonus") })],
    };

    /// <summary>A row for each rank from which one hero more may join.</summary>
    private static IEnumerable<TableTeamSlotOpen> TeamSizes(DesignFolder design)
    {
        // The filter below reads this variable anew for each rank, because Where runs lazily while
        // the loop raises it. Team sizes 1, 1, 2, 2, 3 therefore give three rows. Collecting the
        // ranks into a list first would let them all through, and the sheet must list them in
        // ascending order.
        var size = 0;
        foreach (var rank in design.Sheet("ranks").Where(rank => rank.Int("TeamSize") > size))
        {
            size = rank.Int("TeamSize");
            yield return new TableTeamSlotOpen { ID = size, UnLockFieldRank = rank.Long("Rank"), TeamCapacity = size };
        }
    }
}
