using Honeymoor.Importer.Design;
using Honeymoor.Importer.Output;

namespace Honeymoor.Importer.Themes;

/// <summary>What the rows of heroes, monsters and bosses have in common.</summary>
public static class Characters
{
    /// <summary>The level groups carry the ids of their characters, and a level's row the group and the level.</summary>
    private const long LevelsPerGroup = 1000;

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

    /// <summary>The stats of a sheet row as the row of one level.</summary>
    public static TableLevel Level(SheetRow row, int level) => new()
    {
        ID = row.ID * LevelsPerGroup + level,
        GroupID = row.ID,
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
