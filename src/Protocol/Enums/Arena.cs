namespace Common;

/// <summary>The two arena boards; each has its own opponents, ranks and formation.</summary>
public enum eDefineArenaType
{
    None = 0,
    Arena = 1,
    ArenaOther = 2,
}

/// <summary>The tiers a player climbs in the arena.</summary>
public enum eDefineArenaTier
{
    None = 0,
    ArenaTier_1 = 1,
    ArenaTier_2 = 2,
    ArenaTier_3 = 3,
    ArenaTier_4 = 4,
    ArenaTier_5 = 5,
    ArenaTier_6 = 6,
    ArenaTier_7 = 7,
    ArenaTier_8 = 8,
    ArenaTier_9 = 9,
    ArenaTier_10 = 10,
    ArenaTier_11 = 11,
    ArenaTier_12 = 12,
    ArenaTier_13 = 13,
    ArenaTier_14 = 14,
    ArenaTier_15 = 15,
    ArenaTier_16 = 16,
    ArenaTier_17 = 17,
    ArenaTier_18 = 18,
    ArenaTier_19 = 19,
    ArenaTier_20 = 20,
    ArenaTier_21 = 21,
    ArenaTier_22 = 22,
    ArenaTier_23 = 23,
    ArenaTier_24 = 24,
    ArenaTier_25 = 25,
    ArenaTier_26 = 26,
    ArenaTier_27 = 27,
    ArenaTier_28 = 28,
    ArenaTier_29 = 29,
    ArenaTier_30 = 30,
    ArenaTier_31 = 31,
    ArenaTier_32 = 32,
    ArenaTier_33 = 33,
    ArenaTier_34 = 34,
    ArenaTier_35 = 35,
    ArenaTier_36 = 36,
    ArenaTier_37 = 37,
    ArenaTier_38 = 38,
    ArenaTier_39 = 39,
}

/// <summary>Whether a reward pays at the end of a season or of a week.</summary>
public enum eDefineArenaRewardType
{
    None = 0,
    ArenaReward_Season = 1,
    ArenaReward_Weekly = 2,
}

/// <summary>Where opponents are sought.</summary>
public enum eDefineMatchingType
{
    None = 0,
    MatchingType_All = 1,
    MatchingType_World = 2,
}

/// <summary>Whether a season runs or is being settled.</summary>
public enum eDefineProgressType
{
    None = 0,
    Proceeding = 1,
    Settling = 2,
}
