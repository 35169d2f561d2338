namespace Common;

/// <summary>The kind of a character.</summary>
public enum eDefineUnitType
{
    None = 0,
    Hero = 1,
    NormalMonster = 2,
    NPC = 3,
    BossMonster = 4,
    EventMonster = 5,
    Object = 6,
    TowerMonster = 7,
    ChaosRuinsBossMonster = 8,
    ChaosRuinsNormalMonster = 9,
}

/// <summary>What a non-player character offers.</summary>
public enum eDefineNPCType
{
    FieldNPC = 0,
    LabyrinthShop = 1,
    LabyrinthPortal = 2,
    FieldNPCDrop = 3,
    FieldNPCAFK = 4,
}

/// <summary>A hero's state on the field.</summary>
public enum eHeroStatus
{
    None = -1,
    Alive = 0,
    Death = 1,
}
