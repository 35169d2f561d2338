namespace Shared.StaticData.Infos;

/// <summary>One combatant or figure: hero, monster, boss, object or non-player character.</summary>
public sealed class TableCharacter : StaticInfoBase
{
    public eDefineUnitType Type { get; set; }
    [TextId] public string NameTID { get; set; } = "";
    [AssetKey] public string Template { get; set; } = "";
    /// <summary>Skin of the skeletal animation asset.</summary>
    public string Skin { get; set; } = "A";
    public int Tier { get; set; } = 1;
    /// <summary>The character's level stats.</summary>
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
    /// <summary>The hero's default costume.</summary>
    [RowRef(typeof(TableCharacterCostume))] public long DefaultCostumeID { get; set; }
    [RowRef(typeof(TablePackage))] public long ConversionPackage { get; set; }
    public float AttackInterval { get; set; } = 1;
    public bool Aggressive { get; set; }
    [TextId] public string DialogString01 { get; set; } = "";
    [TextId] public string DialogString02 { get; set; } = "";
    [TextId] public string DialogString03 { get; set; } = "";
    /// <summary>The normal attack.</summary>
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
    /// <summary>Animated illustration asset.</summary>
    [AssetKey] public string SkeletonIllustImage { get; set; } = "";
    /// <summary>Whose monster-essence slots name the essences this monster yields.</summary>
    [RowRef(typeof(TablePackage))] public long MonsterEssenceLink { get; set; } = -1;
    [TextId] public string NPCDescriptionTID { get; set; } = "";
    public eDefineNPCType NPCType { get; set; }
    /// <summary>Text of the character's targeting rule.</summary>
    [TextId] public string TargetTextID { get; set; } = "";
    [TextId] public string BossTooltip { get; set; } = "";
}
