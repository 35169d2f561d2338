/*
 * Gives each kind of news on the event bus its number. EventManager.DispatchEvent writes the value
 * into an EventData beside the arguments and hands the record to the active listeners one after
 * another; the bus doesn't filter by kind, so a listener compares the value itself. Nothing here
 * ties a value to its arguments: GameEvent declarations do that for some, and otherwise a mismatch
 * shows only when EventData.Get throws while the event is read. The numbers run without a gap from
 * 0 to 268, between None below and End above. Two names with one number are one event to the bus.
 */
namespace Honeymoor.Framework;

/// <summary>What happened. Each event's arguments are part of its meaning: their order and exact types hold between sender and listeners.</summary>
public enum EventType
{
    /// <summary>
    /// What an EventData holds until Init gives it a kind. It has to be set expressly there,
    /// because the default of this enum is 0, which is Language.
    /// </summary>
    None = -1,
    /// <summary>
    /// The lower bound, and the same value as Language. Dispatching Begin would therefore renew the
    /// texts through UIManager and reach listeners as a change of language, and the name printed
    /// for 0 in a log may be either of the two.
    /// </summary>
    Begin = 0,

    /// <summary>The texts of another language are there.</summary>
    Language = 0,

    // Options
    MusicVolume = 1,
    EffectVolume = 2,

    // The player's entity
    GeneratePID = 3,
    BrevansList = 4,
    BrevansSelect = 5,
    BrevansCreate = 6,
    BrevansCreateDuplication = 7,
    BrevansCreateNameLimitTime = 8,
    BrevansRename = 9,

    // World and camera
    Pause = 10,
    /// <summary>
    /// Carries one bool. A listener that reads it through FrameworkEvents.Loading gets an
    /// ArgumentException if it was sent without one; the bus logs that and goes on to the next
    /// listener.
    /// </summary>
    Loading = 11,
    TimeScale = 12,
    /// <summary>
    /// Sent without arguments at the end of every CameraManager.OnCompleteSequence, also when no
    /// story had the camera or the world is still held for others in the scene. Hearing it once
    /// doesn't prove that the scene is over.
    /// </summary>
    CameraSequenceComplete = 13,

    // Account
    AccountFlow = 14,
    AccountChannelRefresh = 15,
    AccountChannelPopup = 16,
    AccountChannelLinkPopup = 17,
    AccountDeleteCancelPopup = 18,
    AccountDeleteCancelConfirmPopup = 19,
    AccountDeleteConfirmPopup = 20,
    AccountLinkConfirmPopup = 21,
    AuthCanceled = 22,
    /// <summary>
    /// Carries one bool. Null can't stand in for it: EventData.Get lets null through only for types
    /// that can be null.
    /// </summary>
    DownloadCanceled = 23,
    DuplicateLogin = 24,
    DailyReset = 25,

    // Field and heroes
    ExitMap = 26,
    EnterMap = 27,
    HeroDeath = 28,
    HeroRevive = 29,
    HeroReviveReq = 30,
    LeaderDeath = 31,
    HeroSpawn = 32,
    MonsterSpawn = 33,
    NPCSpawn = 34,
    BrevansUpdate = 35,
    HeroUpdate = 36,
    FormationUpdate = 37,
    ItemLogUpdate = 38,
    FakeDropUpdate = 39,
    BrevanLevelUp = 40,
    GoodsUpdate = 41,
    FormationPopupreserve = 42,
    QuickSlotUpdate = 43,
    AnnounceUpdate = 44,
    ContentsOpen = 45,

    // Popups of heroes and formation
    Popup = 46,
    /// <summary>
    /// Carries the group as an int. Arguments travel boxed and are matched by exact type, so a long
    /// with the same number is refused when it is read.
    /// </summary>
    ClosePopupByGroupID = 47,
    /// <summary>
    /// Carries a string and then a long. When sent straight over the bus, a size written as 5 is
    /// boxed as an int and fails at Get&lt;long&gt;(1); raising it through
    /// FrameworkEvents.DownloadPopup widens it to long first.
    /// </summary>
    DownloadPopup = 48,
    OpenHeroRevivePopup = 49,
    HeroInformationSelectNextHero = 50,
    HeroInformationSelectPrevHero = 51,
    OpenHeroInformationDirectly = 52,
    ShowHeroInformation = 53,
    ShowHeroCostume = 54,
    ShowHeroIllust = 55,
    ShowPotential = 56,
    ShowPotentialProbability = 57,
    ShowPotentialSetting = 58,
    UpdatePotential = 59,
    PotentialAuto = 60,
    ShowAccessory = 61,
    OpenFormationPopup = 62,
    OpenPartyDetailPopup = 63,
    OpenAccountSlotOpenPopup = 64,
    OpenHeroUpgradeResultPopup = 65,
    OpenHeroLevelResetPopup = 66,
    OpenHeroDecomposeResultPopup = 67,
    HeroLevelResetComplete = 68,
    FullScreenPopupOpen = 69,
    FullScreenPopupClose = 70,

    // Pets
    PetUpdate = 71,
    OpenPetUpgradeResultPopup = 72,
    OpenPetDecomposeResultPopup = 73,
    ShowPetInformation = 74,
    ShowPetCostume = 75,
    ShowPetIllust = 76,
    ShowPetStat = 77,

    // Tooltips, help and scenes
    RewardToolTip = 78,
    ShowBuffList = 79,
    ShowItemBoxProbability = 80,
    ShowItemSelectBox = 81,
    ShowItemSelectBoxList = 82,
    ShowHelp = 83,
    HelpClosed = 84,
    CutSceneClosed = 85,
    ShowTotalRubyInformation = 86,

    // Arena
    ArenaLobbyPopup = 87,
    ArenaLobbyUpdate = 88,
    ArenaResult = 89,
    ArenaReplay = 90,
    ShowArenaShop = 91,
    ArenaSeasonReward = 92,
    ArenaStatistics = 93,
    ArenaNextBattle = 94,
    ArenaEnterFailed = 95,
    ArenaCanSkipChange = 96,

    // Costumes
    ShowCostumePurchasePopup = 97,
    CostumeUpdate = 98,
    CostumeEquip = 99,
    CostumeSelect = 100,

    // Stories and quests
    CutscenePopup = 101,
    SleepModePopup = 102,
    SleepModePopupClosed = 103,
    AfkPopup = 104,
    QuestUpdate = 105,
    QuestShortcut = 106,
    QuestComplete = 107,
    QuestReward = 108,
    MissionReward = 109,
    MissionProgressReward = 110,
    MissionAllReward = 111,

    // Maps
    MapRankUp = 112,
    MapRankUpdate = 113,
    MapRankUpdateComplete = 114,
    /// <summary>
    /// Carries two longs, the map before the rank. As both have the same type, swapped arguments
    /// pass each check and send the wrong numbers on.
    /// </summary>
    MapRankChange = 115,
    MapInitialized = 116,
    /// <summary>
    /// Comes in two forms, a long alone or a long with a bool. TryRead tells them apart by the
    /// exact count and types: [5L, false] fits PortraitDialogSwitch but not PortraitDialog. Plain
    /// Read of the short form looks only at the first argument and would take an ending
    /// conversation for a beginning one.
    /// </summary>
    PortraitDialog = 117,

    // Growth, items and skills
    InfluenceFakeLevelUp = 118,
    InfluenceUpdate = 119,
    ItemUpdate = 120,
    ItemCoolTimeUpdate = 121,
    GachaResult = 122,
    UseItem = 123,
    AddBuff = 124,
    RemoveBuff = 125,
    UseActiveSkill = 126,
    PartyInfoPanel = 127,

    // Masteries
    MasteryUpdate = 128,
    MasterySkillSelected = 129,
    MasterySkillUnlock = 130,
    MasterySkillUnlockUpdate = 131,
    MasteryTabNameChanged = 132,
    MasterySettingChanged = 133,
    MasteryBundleSelected = 134,
    MasterySkillBundleUnlock = 135,
    MasteryResetComplete = 136,

    // Relics
    RelicUpdate = 137,
    RelicUpgradeSuccess = 138,
    RelicUpgradeFailed = 139,
    RelicDecompose = 140,
    RelicPickUp = 141,
    RelicSummonLevelUp = 142,
    ApplyRelicStat = 143,
    RelicReset = 144,
    AncientRelicUpdate = 145,
    AncientRelicPickUp = 146,
    AncientRelicUpgradeSuccess = 147,
    AncientRelicReset = 148,
    AncientRelicFix = 149,
    AncientRelicReserveFix = 150,

    // Monster lab
    MonsterLabUpdate = 151,
    MonsterLabRegionSelect = 152,
    MonsterLabLevelUp = 153,
    MonsterLabRewarded = 154,
    MonsterLabCompleteRewarded = 155,
    MonsterLabMoveToRank = 156,
    MonsterLabNpcTooltip = 157,

    // Bosses and events on the field
    BossMonsterSpawn = 158,
    BossMonsterSpawnedEvent = 159,
    /// <summary>
    /// CameraManager sends it without arguments when the scene that ends used the constant table's
    /// BossCameraNum. By then the camera has its former preset back, the semi-pause is lifted and
    /// the quest is updated; CameraSequenceComplete follows it.
    /// </summary>
    BossMonsterSpawnedComplete = 160,
    BossMonsterTimeOut = 161,
    EventMonsterSpawn = 162,
    EventMonsterSpawnedCompelete = 163,
    EventMonsterTimeOut = 164,
    EventMonsterRewarded = 165,
    CheckAutoBossMonsterSpawn = 166,
    WarpToBossMonster = 167,

    // Summon
    GachaDataUpdate = 168,
    SelectSummonGroup = 169,
    SummonGroupLevelUp = 170,
    ShowSummonResult = 171,
    ShowSummonNewHero = 172,
    ShowSummonLevelInformation = 173,
    EndSummonCardOpen = 174,
    ShowSummonProbability = 175,
    GachaRewardResult = 176,
    GachaCostumeUpdate = 177,
    GachaCostumeReward = 178,
    GachaCostumeRewardEffect = 179,
    GachaCostumeNewMark = 180,

    // Labyrinth
    Labyrinth_SpawnBox = 181,
    Labyrinth_SpawnPortal = 182,
    Labyrinth_ApproachPortal = 183,
    Labyrinth_ApproachShop = 184,
    Labyrinth_StartTimer = 185,
    Labyrinth_TimeOut = 186,
    Labyrinth_ChangeFloor = 187,
    Labyrinth_Return = 188,
    Labyrinth_BuyItem = 189,

    // Runes and chat
    Rune_OpenPopup = 190,
    Rune_Update = 191,
    Chat_Update = 192,
    Chat_Block_Update = 193,
    UpdateInventoryRedDot = 194,

    // Dungeons, boss rush, tower and chaos ruins
    DungeonLobbyUpdate = 195,
    DungeonReward = 196,
    DungeonPassUnlock = 197,
    DungeonPassUpdate = 198,
    BossRushLobbyUpdate = 199,
    BossRushReward = 200,
    BossRushWorldReward = 201,
    TowerReward = 202,
    TowerNextFloor = 203,
    TowerLobbyUpdate = 204,
    ChaosRuinLobbyUpdate = 205,
    ChaosRuinSeasonReward = 206,

    // Mail and notices
    MailUpdate = 207,
    MailReward = 208,
    ShowNotice = 209,
    NoticeUpdate = 210,
    NoticeUnreadToRead = 211,

    // Shop
    ShopProductUpdate = 212,
    TryShopPurchaseItem = 213,
    ShopPurchaseComplete = 214,
    ShopPurchaseFailed = 215,
    ShopDailyReward = 216,
    NoticeRemoveADPackage = 217,
    ShopPopupProductUpdate = 218,
    ShopProductExpired = 219,
    ShopNewMarkUpdate = 220,

    // Ranking and formations
    Ranking_ReceiveMyRank = 221,
    Ranking_ReceiveRanks = 222,
    Ranking_ReceiveReward = 223,
    Ranking_ReloadReward = 224,
    PlayerFormationPopup = 225,
    PlayerFormationUpdate = 226,

    // Passes and collections
    PassDataUpdate = 227,
    PassRewarded = 228,
    ShowCollectionInformation = 229,
    ShowCollectionEntireStat = 230,
    CollectionRewarded = 231,
    SelectNextCollectionInformation = 232,
    SelectPrevCollectionInformation = 233,
    OpenCollectionDirectly = 234,

    // Advertisements, attendance and carnivals
    AdvUpdate = 235,
    AdvRewared = 236,
    AdvRemoveUpdate = 237,
    AttendanceUpdate = 238,
    AttendanceReward = 239,
    CarnivalMissionUpdate = 240,
    CarnivalMissionRewarded = 241,
    CarnivalProductPurchased = 242,
    CarnivalEventExpired = 243,
    OpenContentsEventPopup = 244,
    OpenCarnivalPopup = 245,
    OpenBossRushPopup = 246,
    OpenChaosRuinPopup = 247,
    OpenSpecialDungeonPopup = 248,

    // Roulette and accessories
    RouletteUpdate = 249,
    RouletteResult = 250,
    AccessoryUpdate = 251,
    AccessoryLevelUp = 252,

    // Crews
    ShowCreateCrewPopup = 253,
    ShowJoinCrewPopup = 254,
    ShowCrewListPopup = 255,
    ShowCrewMemberDetailPopup = 256,
    UpdateCrewPopup = 257,
    UpdateCrewTab = 258,
    UpdateCrewSettingPopup = 259,
    UpdateCrewSearchPopup = 260,
    UpdateCrewChat = 261,
    UpdateCrewMember = 262,
    InitCrewChatRedDot = 263,

    // Program
    Optimize = 264,
    Reconnect = 265,
    HideWidget = 266,
    EnableDamageMeter = 267,
    OTP = 268,

    /// <summary>
    /// One past the last event, 268, and so the excluded upper bound of a walk from Begin. An event
    /// added after OTP takes 269 and moves this to 270; left alone, the two would be one value.
    /// </summary>
    End = 269,
}
