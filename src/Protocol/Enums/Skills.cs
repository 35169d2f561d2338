namespace Common;

/// <summary>The kind of a skill.</summary>
public enum eDefineSkillType
{
    None = 0,
    Attack_Normal = 1,
    Attack_Critical = 2,
    Skill_Active = 3,
    Skill_Passive = 4,
    Skill_Aura = 5,
}

/// <summary>How a state changes a cool time: the full one or what is left, by a rate or a value.</summary>
public enum eDefineSkillCooldownType
{
    None = 0,
    SkillCooldownType_Max_Rate = 1,
    SkillCooldownType_Max_Value = 2,
    SkillCooldownType_Now_Rate = 3,
    SkillCooldownType_Now_Value = 4,
}

/// <summary>How a skill picks its target. Values from 101 look only within its range.</summary>
public enum eDefineTargetingCondition
{
    None = 0,
    Enemy_All = 1,
    Team_All = 2,
    Enemy_LowestHP = 3,
    Team_LowestHP = 4,
    SkillRange_Enemy_All = 101,
    SkillRange_Team_All = 102,
    SkillRange_Enemy_LowestHP = 103,
    SkillRange_Team_LowestHP = 104,
}

/// <summary>The point a range is measured from.</summary>
public enum eDefineRangeType
{
    None = 0,
    SkillUser = 1,
    Target = 2,
}

/// <summary>The shape of a projectile: the first two hit one target, the others an area.</summary>
public enum eDefineProjectileType
{
    ProjectileType_Single = 0,
    ProjectileType_Missile = 1,
    ProjectileType_Circle = 2,
    ProjectileType_Rectangle = 3,
}

/// <summary>The variant of a circular area.</summary>
public enum eDefineCircleType
{
    CircleType_0 = 0,
    CircleType_1 = 1,
    CircleType_2 = 2,
}

/// <summary>How an area collects its targets.</summary>
public enum eDefineHitType
{
    None = 0,
    MultiTarget = 1,
}

/// <summary>Where the effect or sound of a hit plays.</summary>
public enum eDefineHitEffectTarget
{
    This = 0,
    Target = 1,
    World = 2,
    ThisDirectionTargetPos = 3,
}
