using Honeymoor.Importer.Design;
using Honeymoor.Importer.Output;

namespace Honeymoor.Importer.Themes;

/// <summary>What the rows of heroes, monsters and bosses have in common.</summary>
public static class Characters
{
    /// <summary>The level groups carry the ids of their characters, and a level's row the group and the level.</summary>
    private const long LevelsPerGroup = 1000;

    private const long TwinStep = 10_000_000;

    /// <summary>Where fighters of the field come back.</summary>
    public enum Mode
    {
        BossRush = 2,
        Tower = 3,
        SpecialDungeon = 4,
        Neighbour = 5,
    }

    public static TableCharacter Create(SheetRow row, eDefineUnitType type, string theme, GameContent content)
    {
        var skills = row.Longs("Skills");
        return new TableCharacter
        {
            ID = row.ID,
            Type = type,
            NameTID = content.Texts.Add(theme, "Name", row.ID, row["Name"]),
            NPCDescriptionTID = content.Texts.Add(theme, "Line", row.ID, row["Line"]),
            TargetTextID = content.Texts.Add("Character", "Target", "Nearest", "Goes for the nearest enemy."),
            Template = AssetKey.Figure(row["Figure"]),
            Icon = AssetKey.Portrait(row["Figure"]),
            LevelLink = row.ID,
            BasicSkill01 = row.Long("BasicSkill"),
            Critical = row.Long("Critical"),
            ActiveSkill01 = Skill(0),
            ActiveSkill02 = Skill(1),
            ActiveSkill03 = Skill(2),
            ActiveSkill04 = Skill(3),
            ActiveSkill05 = Skill(4),
            ActiveSkill06 = Skill(5),
            Keyword_CombatStyle = row.Enum<eDefineKeyword>("Style"),
            Keyword_Race = row.Enum<eDefineKeyword>("Race"),
        };

        long Skill(int slot) => slot < skills.Length ? skills[slot] : -1;
    }

    /// <summary>
    /// A fighter who appears again in a mode, with the same looks, words and skills but levels of his own. His id is the
    /// original's with a digit before it.
    /// </summary>
    public static TableCharacter Twin(SheetRow original, Mode mode, eDefineUnitType type, string theme, GameContent content)
    {
        var row = Create(original, type, theme, content);
        row.ID = TwinID(original.ID, mode);
        row.LevelLink = row.ID;
        row.PartyIcon = row.Icon;
        return row;
    }

    public static long TwinID(long original, Mode mode) => (int)mode * TwinStep + original;

    /// <summary>The stats of a sheet row as the row of one level, in the group of the same id unless another is named.</summary>
    public static TableLevel Level(SheetRow row, int level, long group = 0) => new()
    {
        ID = (group == 0 ? row.ID : group) * LevelsPerGroup + level,
        GroupID = group == 0 ? row.ID : group,
        Level = level,
        Health = row.Float("Health"),
        Attack = row.Float("Attack"),
        Defense = row.Float("Defense"),
        AttackSpeed = row.Float("AttackSpeed"),
        MoveSpeed = row.Float("MoveSpeed"),
        Hit = row.Float("Hit"),
        Dodge = row.Float("Dodge"),
        CriticalRate = row.Float("CriticalRate"),
        CriticalFactor = row.Float("CriticalFactor"),
        HealthRegen = row.Float("HealthRegen"),
        SearchRadius = row.Float("SearchRadius"),
    };

    /// <summary>A level of a fighter whose strength a mode sets; the rest is that of the field's bosses.</summary>
    public static TableLevel Boss(long group, int level, double health, double attack, double defense) => new()
    {
        ID = group * LevelsPerGroup + level,
        GroupID = group,
        Level = level,
        Health = Numbers.Round(health),
        Attack = Numbers.Round(attack),
        Defense = Numbers.Round(defense),
        AttackSpeed = 8000,
        MoveSpeed = 10,
        Hit = 100,
        Dodge = 90,
        CriticalRate = 300,
        CriticalFactor = 15000,
        HealthRegen = 0,
        SearchRadius = 60,
    };

    /// <summary>
    /// The row that makes a group grow with the map rank: each stat is multiplied by it once a rank, so every stat that
    /// doesn't grow is 1, also those that are 0 or 50 in other rows.
    /// </summary>
    public static TableLevel Growth(long group, float health, float attack, float defense) => new()
    {
        ID = group * LevelsPerGroup,
        GroupID = group,
        Level = 0,
        Health = health,
        Attack = attack,
        Defense = defense,
        SearchRadius = 1,
        CriticalRateResist = 1,
        LethalRate = 1,
        ReductionRate = 1,
    };
}
