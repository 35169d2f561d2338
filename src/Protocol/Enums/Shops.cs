namespace Common;

/// <summary>The shop a row belongs to, and the tab of the shop screen.</summary>
public enum eDefineShopType
{
    None = 0,
    Default = 1,
    Daily = 2,
    VIP = 3,
    Gacha = 4,
    Costume = 5,
    Arena = 6,
    Dungeon = 7,
    Lbyrinth = 8,
    Pass = 9,
    PopUpPackage = 10,
    RewardCode = 11,
}

/// <summary>How a shop lays out its products.</summary>
public enum eDefineShopCategoryType
{
    None = 0,
    Checkerboard = 1,
    Package = 2,
    VIP = 3,
}

/// <summary>The badge on a shop product.</summary>
public enum eDefineTagImageType
{
    None = 0,
    New = 1,
    Hot = 2,
    Limit = 3,
    Event = 4,
    Sale = 5,
    Discount = 100,
}

/// <summary>The period over which purchases count against their limit.</summary>
public enum eDefinePurchaseLimitType
{
    None = 0,
    Daily = 1,
    Weekly = 2,
    Monthly = 3,
    Account = 4,
}

/// <summary>When a stock, a counter or a mission starts anew.</summary>
public enum eDefineRefreshTime
{
    None = 0,
    Daily = 1,
    Weekly = 2,
    Monthly = 3,
}

/// <summary>The progress that offers a popup package.</summary>
public enum eDefinePopUpPackageType
{
    None = 0,
    Stage = 1,
    Dungeon = 2,
    HeroLevel = 3,
    HeroGrade = 4,
    PetLevel = 5,
    PetGrade = 6,
    RelicLevel = 7,
    GachaLevel_Hero = 8,
    GachaLevel_Pet = 9,
    ArenaScore = 10,
    BrevansLevel = 11,
    GuideQuestClear = 12,
    TowerFloor = 13,
    InfluenceStep = 14,
    Roulette = 15,
    HeroPotentialPower = 16,
    PetLevelUp = 17,
    ChaosRuins = 18,
    ConditionAD = 19,
    BossRush = 20,
    AccessoryLevelUp = 21,
}

/// <summary>The places where a watched advertisement pays.</summary>
public enum eDefineADRewardType
{
    None = 0,
    DailyCook = 101,
    Mail_Daily = 201,
    Mail_Date = 202,
    Dungeon_Gold = 301,
    Dungeon_HeroExp = 302,
    Dungeon_Symbol = 303,
    Dungeon_Relic = 304,
    Dungeon_Pet = 305,
    ADShop_Product_1 = 401,
    ADShop_Product_2 = 402,
    ADShop_Product_3 = 403,
    ADShop_Product_4 = 404,
    ADShop_Product_5 = 405,
    ADShop_Product_6 = 406,
    DailyShop_Product_1 = 501,
    AFKReward = 601,
    EventSummon = 701,
    Ruins = 801,
    BossRush = 901,
}
