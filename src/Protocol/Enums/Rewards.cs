/*
 * Defines the kinds, currencies, drops and item types by which rewards and costs are described. An
 * eDefineMetaType is read first and decides how the id beside it is understood: with Goods, id 2
 * is Gold in eDefineGoods. The drop and item enums have numberings of their own, so values must be
 * mapped member by member between enums, not cast.
 */
namespace Common;

/// <summary>What a reward, cost, slot or link refers to; the id beside it names the thing within that kind.</summary>
public enum eDefineMetaType
{
    None = 0,
    Goods = 1,
    Item = 2,
    Hero = 3,
    MonsterEssence = 4,
    Relic = 5,
    NPC = 6,
    CharacterCostume = 7,
    Rune = 8,
    Pet = 9,
    Buff = 10,
    AncientRelic = 11,
    LabyrinthPerk = 100,
    LabyrinthInstantItem = 101,
    LabyrinthHero = 102,
    Pass = 200,
    Attendance = 201,
    Gacha = 300,
    AD = 400,
    ADRemove = 401,
    Free = 500,
    Stat = 1000,
    /// <summary>
    /// Distinct from Goods, so a test for Goods alone does not match it.
    /// </summary>
    GoodsAsync = 19999,
}

/// <summary>The currencies and tickets a player holds as counters.</summary>
public enum eDefineGoods
{
    None = 0,
    Ruby = 1,
    Gold = 2,
    BrevansExp = 3,
    CloverTicket = 4,
    LabyrinthCoin = 5,
    GladiatorToken = 6,
    PassToken = 7,
    HeroExp = 8,
    TraitMasteryToken = 9,
    PetExp = 10,
    ChargedRuby = 11,
    HeroEXPStone = 12,
    CostumeTicket = 13,
    Dice = 14,
    RouletteTicket = 15,
    AccessoryPiece = 16,
    AncientClues = 17,
    /// <summary>
    /// The number in the name is not part of the value: the member ending in 10 is 102 and the one
    /// ending in 30 is 103, so an id cannot be computed from a draw count.
    /// </summary>
    FreeGacha_Daily_1 = 101,
    FreeGacha_Daily_10 = 102,
    FreeGacha_Daily_30 = 103,
    GachaTiket_Hero = 201,
    RelicPiece = 202,
    GachaTiket_Pet = 203,
    GachaTiket_Hero_PickUp = 204,
    GachaTiket_Pet_PickUp = 205,
    AncientRelicPiece = 206,
    LabyrinthTicket = 300,
    ArenaTicket = 301,
    DungeonTiket_Gold = 401,
    DungeonTiket_HeroExp = 402,
    DungeonTiket_Symbol = 403,
    DungeonTiket_Relic = 404,
    DungeonTiket_Pet = 405,
    Request = 501,
    ChaosRuinsTicket = 502,
    BossRushTicket = 503,
    EventCoin = 601,
    EventCoin_2 = 602,
    EventCoin_3 = 603,
    EventCoin_4 = 604,
    EventCoin_5 = 605,
    EventCoin_6 = 606,
    RegendCostumeTicket_1 = 701,
    RegendCostumeTicket_2 = 702,
    RegendCostumeTicket_3 = 703,
    GoldCapsule = 1001,
    HeroExpCapsule = 1002,
    KorvathTicket = 9999,
}

/// <summary>What one row of a field drop yields.</summary>
public enum eDefineDropType
{
    /// <summary>
    /// Gold is 3 here but 2 in eDefineGoods, where 3 is BrevansExp, so a direct cast would swap the
    /// two. HeroExp is 5 here and 8 there.
    /// </summary>
    None = 0,
    Package = 1,
    BrevansExp = 2,
    Gold = 3,
    MonsterEssence = 4,
    HeroExp = 5,
    RelicPiece = 6,
}

/// <summary>The kind of an inventory item.</summary>
public enum eDefineItemType
{
    None = 0,
    Potion = 1,
    Cooking = 2,
    Box = 3,
    SelectBox = 4,
    Emotionicon = 5,
    Profile = 6,
    ProfileFrame = 7,
}
