namespace Common;

/// <summary>A content whose access the client asks the server for.</summary>
public enum eDefineContentsType
{
    None = 0,
    Mission = 1,
    Pass = 2,
    Dungeon = 101,
    Arena = 102,
    Tower = 103,
    ConquestRequest = 104,
    ChaosRuins = 105,
    BossRush = 106,
    SpecialDungeon = 107,
    LegendCostume = 108,
    ItemBoxUse = 109,
}

/// <summary>The contents in which a mastery applies.</summary>
[Flags]
public enum eContentsType
{
    None = 0,
    Field = 1,
    Arena = 2,
    Labyrinth = 4,
    Scenario = 8,
}

/// <summary>The kind of a map, and of a ranking board.</summary>
public enum eDefineMapType
{
    None = 0,
    Field = 1,
    Arena = 2,
    Labyrinth = 3,
    Dungeon = 4,
    Tower = 5,
    RuinsOfChaos = 6,
    BossRush = 7,
    Special = 8,
}

/// <summary>The mode a formation preset serves.</summary>
public enum eDefinePresetType
{
    None = 0,
    PresetField = 1,
    PresetArena = 11,
    PresetArenaOther = 12,
    PresetLabyrinth = 101,
    PresetDungeon = 201,
    PresetTower = 301,
    PresetRuin = 401,
    PresetBossRush = 501,
    PresetSpecialDungeon = 601,
}

/// <summary>The kind of a dungeon.</summary>
public enum eDefineDungeonType
{
    None = 0,
    Dungeon_Gold = 1,
    Dungeon_HeroExp = 2,
    Dungeon_Symbol = 3,
    Dungeon_Relic = 4,
    Dungeon_Pet = 5,
    Dungeon_Special = 6,
}

/// <summary>Daily or special dungeons.</summary>
public enum eDefineDungeonGroup
{
    None = 0,
    Dungeon_Daily = 1,
    Dungeon_Special = 2,
}

/// <summary>The moments on the field at which a dialog may play.</summary>
public enum eDefineDialogEventType
{
    None = 0,
    BossSpawned = 1,
    RankUp = 2,
    BossKilled = 3,
    GameStart = 4,
}

/// <summary>The kind of a profile frame.</summary>
public enum eDefineProfileFrameType
{
    None = 0,
    Default = 1,
    HallOfFame = 2,
}
