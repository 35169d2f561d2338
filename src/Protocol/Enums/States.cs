namespace Common;

/// <summary>The states a skill, projectile, buff or mechanism attaches.</summary>
public enum eDefineStateType
{
    None = 0,
    Heal = 1,
    StatusDelta = 2,
    CrowdControl = 3,
    DotDamage = 4,
    Mechanism = 5,
    Knockback = 6,
    Teleport = 7,
    Shield = 8,
    Immune = 9,
    Barrier = 10,
    Block = 11,
    Revival = 12,
    Vampiric = 13,
    Undying = 14,
    KeywordChange = 15,
    SkillCooldown = 16,
    AddBuff = 100,
    Taunt = 102,
    Stealth = 103,
    SkillCooldownReset = 104,
    RemoveBuff = 200,
    RemoveDebuff = 201,
}

/// <summary>Who receives a state.</summary>
public enum eDefineStateApplyTarget
{
    None = 0,
    SkillUser = 1,
    Target = 2,
    Team_All = 3,
    SkillHit = 4,
}

/// <summary>When the state of a skill attaches.</summary>
public enum eDefineStateStartTiming
{
    Always = 0,
    SkillUse = 1,
}

/// <summary>The category of a buff.</summary>
public enum eDefineBuffCategory
{
    None = 0,
    Buff = 1,
    DeBuff = 2,
    Unremovable = 3,
    ItemBuff = 4,
}
