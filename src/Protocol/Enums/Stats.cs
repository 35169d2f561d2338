namespace Common;

/// <summary>The stats of a combatant.</summary>
public enum eDefineStatType
{
    None = 0,
    Health = 1,
    Attack = 2,
    Defense = 3,
    AttackSpeed = 4,
    MoveSpeed = 5,
    Hit = 6,
    Dodge = 7,
    CriticalRate = 8,
    CriticalFactor = 9,
    HealthRegen = 10,
    SearchRange = 11,
    IncreaseDamage = 12,
    CriticalRateResist = 13,
    IncreasedDamageTaken = 14,
    LethalRate = 15,
    ReductionRate = 16,
}

/// <summary>How a stat change applies: as a flat amount, a rate or a multiplier.</summary>
public enum eDefineCalculationType
{
    Value = 0,
    Rate = 1,
    Multiple = 2,
}

/// <summary>What the amount of a damage over time or a shield is measured against.</summary>
public enum eDefineValueType
{
    Constant = 0,
    User_ATK_Percent = 1,
    User_HP_Percent = 2,
    Target_HP_Percent = 3,
}
