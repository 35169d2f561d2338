namespace Common;

/// <summary>The rarity tier of heroes, pets, runes and potentials.</summary>
public enum eDefineTier
{
    Tier_0 = 0,
    Tier_1 = 1,
    Tier_2 = 2,
    Tier_3 = 3,
    Tier_4 = 4,
    Tier_5 = 5,
}

/// <summary>Relic or ancient relic.</summary>
public enum eDefineRelicType
{
    None = 0,
    Relic = 1,
    AncientRelic = 2,
}

/// <summary>What a rune grants.</summary>
public enum eDefineRuneType
{
    None = 0,
    RuneType_Status = 1,
    RuneType_CrowdControl = 2,
    RuneType_Keyword = 3,
}

/// <summary>The slot of an accessory.</summary>
public enum eDefineAccessoryType
{
    None = 0,
    Earring = 1,
    Ring = 2,
    Necklace = 3,
    brooch = 4,
}

/// <summary>Hero or pet collection.</summary>
public enum eDefineCollectionType
{
    None = 0,
    Collection_Hero = 1,
    Collection_Pet = 2,
}

/// <summary>What a collection asks of its members.</summary>
public enum eDefineCollectionCondition
{
    None = 0,
    CollectionCondition_Level = 1,
    CollectionCondition_Grade = 2,
}

/// <summary>Relic effects of older data.</summary>
public enum eRelicType
{
    StatusDelta = 0,
    SkillCooltimeReduce = 1,
}

/// <summary>The effect of a mastery.</summary>
public enum eDefineMasteryType
{
    None = 0,
    StatusDelta = 1,
    TeamCapacity = 2,
    FieldDropGold = 3,
    FieldDropHeroExp = 4,
    AFKRewardGold = 5,
    AFKRewardHeroExp = 6,
    SkillCoolTimeReduce = 7,
    EventCoolTimeReduce = 8,
    FieldDropPackage = 9,
    FieldDropMonsterEssence = 10,
    FieldDropRelicPiece = 11,
}

/// <summary>Mastery effects of older data.</summary>
public enum eMasteryType
{
    None = 0,
    StatusDelta = 1,
    TeamCapacity = 2,
    FieldDropGold = 3,
    FieldDropOrb = 4,
    AFKRewardGold = 5,
    AFKRewardOrb = 6,
    SkillCoolTimeReduce = 7,
    EventCoolTimeReduce = 8,
}
