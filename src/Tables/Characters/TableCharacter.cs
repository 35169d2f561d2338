namespace Shared.StaticData.Infos;

/// <summary>One combatant or figure: hero, monster, boss, object or non-player character.</summary>
public sealed partial class TableCharacter : StaticInfoBase
{
    /// <summary>The hero that everybody begins with.</summary>
    public const long FirstHero = 1100601;

    /// <summary>A beaten lord comes back as a neighbour, whose id is this much higher.</summary>
    public const long NeighbourIDs = 50_000_000;

    public eDefineUnitType Type { get; set; }
    [TextId] public string NameTID { get; set; } = "";
    [AssetKey] public string Template { get; set; } = "";
    public string Skin { get; set; } = "A";
    public int Tier { get; set; } = 1;
    [RowRef(typeof(TableLevel), nameof(TableLevel.GroupID))] public long LevelLink { get; set; }

    /// <summary>Monster level group used in the labyrinth (looked up with the floor).</summary>
    [RowRef(typeof(TableLabyrinthMonsterLevel), nameof(TableLabyrinthMonsterLevel.GroupID))] public long LabyrinthLevelLink { get; set; }
    [RowRef(typeof(TablePackage))] public long PackageID { get; set; }

    /// <summary>Count of that grant; a grant exists when PackageID is not 0 and PackageCount is above 0.</summary>
    public long PackageCount { get; set; }
    public int CoolTime { get; set; }

    /// <summary>Kind of passive bonus that a field NPC gives.</summary>
    public eDefineMasteryType PassiveType { get; set; }
    public int PassiveValue { get; set; }
    [RowRef(typeof(TableCharacterCostume))] public long DefaultCostumeID { get; set; }
    [RowRef(typeof(TablePackage))] public long ConversionPackage { get; set; }
    public float AttackInterval { get; set; } = 1;
    public bool Aggressive { get; set; }
    [TextId] public string DialogString01 { get; set; } = "";
    [TextId] public string DialogString02 { get; set; } = "";
    [TextId] public string DialogString03 { get; set; } = "";
    [RowRef(typeof(TableSkill))] public long BasicSkill01 { get; set; } = -1;
    [RowRef(typeof(TableSkill))] public long ActiveSkill01 { get; set; } = -1;
    [RowRef(typeof(TableSkill))] public long ActiveSkill02 { get; set; } = -1;
    [RowRef(typeof(TableSkill))] public long ActiveSkill03 { get; set; } = -1;
    [RowRef(typeof(TableSkill))] public long ActiveSkill04 { get; set; } = -1;
    [RowRef(typeof(TableSkill))] public long ActiveSkill05 { get; set; } = -1;
    [RowRef(typeof(TableSkill))] public long ActiveSkill06 { get; set; } = -1;
    [RowRef(typeof(TableSkill))] public long ActiveSkill07 { get; set; } = -1;
    [RowRef(typeof(TableSkill))] public long ActiveSkill08 { get; set; } = -1;
    [RowRef(typeof(TableSkill))] public long ActiveSkill09 { get; set; } = -1;
    [RowRef(typeof(TableSkill))] public long ActiveSkill10 { get; set; } = -1;
    [RowRef(typeof(TableSkill))] public long Critical { get; set; } = -1;

    /// <summary>Body radius used by hit tests.</summary>
    public float Radius { get; set; } = 1;
    public eDefineKeyword Keyword_Race { get; set; }
    public eDefineKeyword Keyword_Weapon { get; set; }
    public eDefineKeyword Keyword_Party { get; set; }
    public eDefineKeyword Keyword_CombatStyle { get; set; }

    /// <summary>Scale of the skeletal display in lobbies.</summary>
    public float DisplayScale { get; set; } = 1;
    [AssetKey] public string Icon { get; set; } = "";
    [AssetKey] public string FullImage { get; set; } = "";
    public float ImageScale { get; set; } = 1;
    public int LocationX { get; set; }
    public int LocationY { get; set; }
    [AssetKey] public string PartyIcon { get; set; } = "";
    public float ProfileScale { get; set; } = 1;
    public int ProfileLocationX { get; set; }
    public int ProfileLocationY { get; set; }
    [AssetKey] public string SkeletonIllustImage { get; set; } = "";

    /// <summary>Whose monster-essence slots name the essences this monster yields.</summary>
    [RowRef(typeof(TablePackage))] public long MonsterEssenceLink { get; set; } = -1;
    [TextId] public string NPCDescriptionTID { get; set; } = "";
    public eDefineNPCType NPCType { get; set; }

    /// <summary>Text of the character's targeting rule.</summary>
    [TextId] public string TargetTextID { get; set; } = "";
    [TextId] public string BossTooltip { get; set; } = "";

    public TableSkill? BasicSkillTable { get; private set; }

    public TableSkill? CriticalSkillTable { get; private set; }

    /// <summary>The active skills that exist. A position in this list is a skill's number, not that of its column.</summary>
    public List<TableSkill> ActiveSkillTables { get; private set; } = [];

    /// <summary>Race, weapon, party and combat style, zeros included.</summary>
    public eDefineKeyword[] Keywords { get; private set; } = new eDefineKeyword[4];

    /// <summary>The speech lines that have a text.</summary>
    public List<string> DialogTextList { get; } = [];

    public bool IsHero => Type == eDefineUnitType.Hero;
    public bool IsNormalMonster => Type == eDefineUnitType.NormalMonster;
    public bool IsNPC => Type == eDefineUnitType.NPC;
    public bool IsBossMonster => Type == eDefineUnitType.BossMonster;
    public bool IsEventMonster => Type == eDefineUnitType.EventMonster;
    public bool IsObject => Type == eDefineUnitType.Object;
    public bool IsMonsterHero => Type == eDefineUnitType.TowerMonster;

    /// <summary>Whether this is a monster of the field; those of the tower and the chaos ruins aren't.</summary>
    public bool IsMonster => IsNormalMonster || IsBossMonster || IsEventMonster;

    public TableSkill? ActiveSkillTable => ActiveSkillTables.At(0);

    public override void PostProcess(StaticDataContext context)
    {
        BasicSkillTable = context.Get<TableSkill>(BasicSkill01);
        CriticalSkillTable = context.Get<TableSkill>(Critical);
        ActiveSkillTables = [];
        for (var i = 0; i < 10; i++)
        {
            if (context.Get<TableSkill>(GetActiveSkill(i)) is { } skill) ActiveSkillTables.Add(skill);
        }
        Keywords = [Keyword_Race, Keyword_Weapon, Keyword_Party, Keyword_CombatStyle];
        DialogTextList.Clear();
        DialogTextList.AddRange(new[] { DialogString01, DialogString02, DialogString03 }.Where(id => !string.IsNullOrEmpty(id)));
    }

    /// <summary>The essences that a monster yields must exist.</summary>
    public override bool Verify(StaticDataContext context)
    {
        if (MonsterEssenceLink <= 0) return true;
        if (context.Get<TablePackage>(MonsterEssenceLink) is not { } essences) return false;
        for (var i = 0; i < TablePackage.MaxMetaCount; i++)
        {
            if (essences.GetMetaType(i) == eDefineMetaType.MonsterEssence && !context.Has<TableMonsterEssence>(essences.GetMetaID(i)))
                return false;
        }
        return true;
    }

    /// <summary>The skill id in the n-th column, counted from 0; -1 for none.</summary>
    public long GetActiveSkill(int num) => num switch
    {
        0 => ActiveSkill01,
        1 => ActiveSkill02,
        2 => ActiveSkill03,
        3 => ActiveSkill04,
        4 => ActiveSkill05,
        5 => ActiveSkill06,
        6 => ActiveSkill07,
        7 => ActiveSkill08,
        8 => ActiveSkill09,
        9 => ActiveSkill10,
        _ => -1,
    };

    /// <summary>The skill of a kind; for active, passive and aura skills the one at that number, if it is of that kind.</summary>
    public TableSkill? GetSkillTable(eDefineSkillType skillType, int skillNum) => skillType switch
    {
        eDefineSkillType.Attack_Critical => CriticalSkillTable,
        eDefineSkillType.Attack_Normal => BasicSkillTable,
        _ => ActiveSkillTables.At(skillNum) is { } skill && skill.SkillType == skillType ? skill : null,
    };

    public bool HasSkill(eDefineSkillType skillType) => skillType switch
    {
        eDefineSkillType.Attack_Critical => CriticalSkillTable is not null,
        eDefineSkillType.Attack_Normal => BasicSkillTable is not null,
        _ => ActiveSkillTables.FirstWhere(skillType, static (skill, wanted) => skill.SkillType == wanted) is not null,
    };

    /// <summary>Any of the speech lines; empty for a character that doesn't speak.</summary>
    public string GetRandDialogTextID(Random random) =>
        DialogTextList.Count == 0 ? "" : DialogTextList[random.Next(DialogTextList.Count)];
}
