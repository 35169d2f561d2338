namespace Common;

/// <summary>Hero or pet summon.</summary>
public enum eDefineGachaType
{
    None = 0,
    Gacha_Hero = 1,
    Gacha_Pet = 2,
}

/// <summary>How many draws a summon price buys. The value is an index, not the count.</summary>
public enum eDefineSummonType
{
    None = 0,
    SummonCount_1 = 1,
    SummonCount_10 = 2,
    SummonCount_30 = 3,
    SummonCount_300 = 4,
}

/// <summary>The roulette wheel.</summary>
public enum eDefineRouletteType
{
    None = 0,
    Normal = 1,
    Gold = 2,
}
