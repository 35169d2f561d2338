/*
 * Numbers the lists, conditions, shortcut screens and lifetime counters used around quests. The
 * values are written out, so members can be reordered freely, but changing a number changes the
 * meaning of data that holds it. In each enum 0 is None, which is also what an unset field holds.
 * The enums number independently, so a value means nothing without its enum.
 */
namespace Common;

/// <summary>The list a quest or mission belongs to.</summary>
public enum eDefineQuestType
{
    None = 0,
    DailyMission = 1,
    WeeklyMission = 2,
    MonthlyMission = 3,
    PassMission = 4,
    RepeatMission = 5,
    AchievementsMission = 6,
    /// <summary>
    /// The jump from 6 to 101 keeps the quests in a range apart from the mission lists.
    /// </summary>
    GuideQuest = 101,
    ScenarioQuest = 102,
}

/// <summary>What a quest, pass or perk counts or waits for. Values from 110 are steps of scripted quests.</summary>
public enum eDefineConditionType
{
    None = 0,
    KillSpecificMonster = 1,
    KillTypeMonster = 2,
    UseSpecificItem = 3,
    UseTypeItem = 4,
    OwnSpecificEssence = 5,
    OwnSpecificItem = 6,
    VisitNPC = 7,
    VisitSpecificArea = 8,
    LevelUpRank = 9,
    LevelUpHero = 10,
    LevelUpInfluence = 11,
    LevelUpArtifact = 12,
    LevelUpTryArtifact = 13,
    RunSummon = 14,
    WatchAD = 15,
    MissionComplete = 16,
    LevelUpBrevans = 17,
    LootingSpecificEssence = 18,
    LootingSpecificItem = 19,
    ChallengeArena = 20,
    ChallengeLabyrinth = 21,
    ChallengeInstantDungeon = 22,
    TouchUI = 23,
    ChallengeEventSummon = 24,
    FormationAddNew = 25,
    FormationNumber = 26,
    ConnectTime = 27,
    DayAccess = 28,
    AllHeroSum = 29,
    LevelUpEssence = 30,
    PromoteHero = 31,
    BuyCostume = 32,
    MasteryUnlock = 33,
    RelicSummon = 34,
    ShopBuy = 35,
    RankMove = 36,
    CostumeEquip = 37,
    MoveCharacter = 38,
    DungeonClear = 39,
    EventSummonClear = 40,
    /// <summary>
    /// The highest value below this range is 40, so a comparison with 110 separates scripted steps
    /// from the rest, as long as new ordinary conditions stay under 110.
    /// </summary>
    ObjectSummon = 110,
    ObjectDelete = 111,
    MoveCamera = 120,
    CutSceneStart = 130,
    PortraitStart = 140,
    PortraitEnd = 141,
    PopUpStart = 150,
}

/// <summary>Area conditions of older quest data.</summary>
public enum eQuestConditionType
{
    None = 0,
    /// <summary>
    /// Shares 8 with eDefineConditionType.VisitSpecificArea, so a cast keeps the meaning here. The
    /// 102 below has no member there, and C# would cast it to an undefined value without an
    /// exception.
    /// </summary>
    AreaArrival = 8,
    EventAreaArrival = 102,
}

/// <summary>The screen a shortcut opens.</summary>
public enum eDefineUiMoveType
{
    None = 0,
    /// <summary>
    /// 10 to 12 are tabs of one popup, so the value selects the tab as well as the screen.
    /// </summary>
    InvenPopupPotionTab = 10,
    InvenPopupCookTab = 11,
    InvenPopupExpendablesTab = 12,
    RankControlPopup = 20,
    QuickSlotSelectPopup = 30,
    HeroListPopup = 100,
    FormationPopup = 200,
    InfluencePopup = 300,
    MonsterLabPopup = 310,
    MasteryPopup = 320,
    RelicPopup = 330,
    DungeonListPopup = 400,
    Pvp5vs5Popup = 410,
    TowerPopup = 420,
    DailyCookPopup = 500,
    MissionPopupDailyTab = 510,
    RequestPopup = 520,
    SeasonPassPopup = 530,
    SummonPopup = 600,
    PetSummonPopup = 601,
    ChaosPopup = 700,
    BossRushPopup = 701,
}

/// <summary>A player's lifetime counters.</summary>
public enum eDefineAccuCountDataType
{
    None = 0,
    HeroGradeUp = 1,
    HeroPotentialPower = 2,
    PetLevelUp = 3,
    ChaosRuinsClearCount = 4,
    BossRushClearCount = 5,
    SpecialConditionADCount = 6,
}
