namespace Shared.StaticData.Infos;

/// <summary>The one record of tuning values that client and server share. Distances are map units, times are seconds unless the name says otherwise.</summary>
public sealed class TableConstant : ISpecificInfo
{
    /// <summary>Width of the screen that the user interface is drawn for.</summary>
    public int ResolutionX { get; set; }

    /// <summary>Height of the screen that the user interface is drawn for.</summary>
    public int ResolutionY { get; set; }

    /// <summary>Distance from the world's pivot point within which a character's head-up display is shown; compared squared (SqrHudDistance).</summary>
    public float HudDistance { get; set; }

    /// <summary>Distance from the leading hero within which a positioned effect sound plays; compared squared (SqrSfxDistance).</summary>
    public float SfxDistance { get; set; }

    /// <summary>Distance added to StoppingDistance when a character's return to its place is decided (SqrReturnDistance gives its square).</summary>
    public float ReturnDistance { get; set; }

    /// <summary>
    /// Distance from its return point beyond which a returning follower speeds up by ReturnFollowerSpeed; compared squared
    /// (SqrReturnSpeedupDistance).
    /// </summary>
    public float ReturnSpeedupDistance { get; set; }

    /// <summary>Stopping distance of moving view characters, pets and spawn points; compared squared (SqrStoppingDistance).</summary>
    public float StoppingDistance { get; set; }

    /// <summary>Rows of the formation grid (field and labyrinth).</summary>
    public int FormationRowCount { get; set; }

    /// <summary>Columns of the formation grid (labyrinth).</summary>
    public int FormationColCount { get; set; }
    public int FormationHeroCount { get; set; }

    /// <summary>Spacing of formation places; compared squared (SqrFormationDistance).</summary>
    public float FormationDistance { get; set; }

    /// <summary>Distance of a pet from its hero; compared squared (SqrFormationDistance_Pet).</summary>
    public float FormationDistance_Pet { get; set; }
    public int HitPercent { get; set; }

    /// <summary>Constant of the miss test that compares the attacker's hit with the target's dodge.</summary>
    public int HitConstant { get; set; }

    /// <summary>Factor on the move speed of a returning character that follows nobody.</summary>
    public float ReturnMoveSpeed { get; set; }

    /// <summary>Factor on the followed character's speed for a returning follower beyond ReturnSpeedupDistance.</summary>
    public float ReturnFollowerSpeed { get; set; }
    public float BattleStateTime { get; set; }

    /// <summary>Health regeneration period given to a battle character when its level is set.</summary>
    public float HealthRegenTime { get; set; }
    public float WorldMapWidth { get; set; }
    public float WorldMapHeight { get; set; }

    /// <summary>World map popup: units a second that a held arrow key moves it.</summary>
    public float WorldMapDeltaMove { get; set; }

    /// <summary>World map popup: zoom step.</summary>
    public float WorldMapDeltaScale { get; set; }

    /// <summary>World map popup: largest zoom.</summary>
    public float WorldMapMaxScale { get; set; }

    /// <summary>Seconds between two keep-alive messages once logged in.</summary>
    public float KeepAlivePacketTime { get; set; }
    [RowRef(typeof(TableSound))] public long TitleBgmID { get; set; }

    /// <summary>Camera data number used for the entrance of a field boss.</summary>
    public int BossCameraNum { get; set; }
    public int EventMonsterCameraNum { get; set; }

    /// <summary>Idle count of the pause action of view characters.</summary>
    public int SemiPauseIdleCount { get; set; }

    /// <summary>Radius around a death position within which drops land.</summary>
    public float DropRadius { get; set; }

    /// <summary>Time an NPC speech bubble stays up.</summary>
    public float NpcDialogShowTime { get; set; }

    /// <summary>Length of the formation gauge animation.</summary>
    public float FormationGaugeTime { get; set; }

    /// <summary>Joystick time after which a formation move is cancelled.</summary>
    public float FormationCancelJoystickTime { get; set; }

    /// <summary>Hold time before an upgrade button starts repeating.</summary>
    public float ButtonContinuousClickStartDelay { get; set; }

    /// <summary>Repeat interval of a held upgrade button.</summary>
    public float ButtonContinuousClickInterval { get; set; }

    /// <summary>Double-tap window of formation slots.</summary>
    public float DoubleClickTime { get; set; }

    /// <summary>Cool time after a formation drag.</summary>
    public float DragCoolTime { get; set; }

    /// <summary>Long-press time of formation cells and long-press triggers.</summary>
    public float HoldingPressTime { get; set; }

    /// <summary>Summon result presentation: time of the hidden-card stage.</summary>
    public float GachaHideProduction { get; set; }

    /// <summary>Summon result presentation: time of the fake-card stage.</summary>
    public float GachaFakeProduction { get; set; }

    /// <summary>Longest counted away time in minutes; a notification follows when it is reached.</summary>
    public int MaxAfkMinute { get; set; }

    /// <summary>Smallest away time in minutes for which the away-reward popup opens.</summary>
    public int MinAfkMinute { get; set; }
    public int AfkGoodsIntervalMilliSec { get; set; }
    public int AfkEventGoodsIntervalMilliSec { get; set; }
    [RowRef(typeof(TableMap))] public long CreateMapID { get; set; }
    [RowRef(typeof(TableInfluence))] public long CreateInfluenceID { get; set; }

    /// <summary>Time after which reward and result popups close by themselves.</summary>
    public float RewardPopupAutoCancelTime { get; set; }
    public int LabyrinthTicketMaxChargeValue { get; set; }
    public int LabyrinthContinueCount { get; set; }
    public int LabyrinthFatigueFloorUseValue { get; set; }
    public int LabyrinthFatigueWarnningValue { get; set; }
    public float LabyrinthFatiguePenaltyRatio { get; set; }
    public int LabyrinthFloorLimitTime { get; set; }
    public int LabyrinthReturnSelectItemCount { get; set; }
    public int LabyrinthFailSelectItemCount { get; set; }
    public float LabyrinthFailCoinWeight { get; set; }
    public int LabyrinthDefaultMaxSlotCount { get; set; }
    public int LabyrinthAddMaxSlotCount { get; set; }
    public float StiffDuration { get; set; }

    /// <summary>The state that counts as stiff.</summary>
    [RowRef(typeof(CrowdControl))] public long StiffStateID { get; set; }

    /// <summary>Battle time of a field boss.</summary>
    public int FeudBossTime { get; set; }
    public int ArenaSeasonSettlementDay { get; set; }
    public int ArenaSeasonSettlementStart { get; set; }
    public int ArenaSeasonSettlementEnd { get; set; }
    public int ArenaTicketMaxChargeValue { get; set; }
    public int ArenaBattleTime { get; set; }
    public int ArenaRewardWin { get; set; }
    public int ArenaRewardLose { get; set; }

    /// <summary>Most arena results kept in the local arena archive.</summary>
    public int ArenaArchiveResultMaxStack { get; set; }

    /// <summary>Most quick matches chosen at once.</summary>
    public int ArenaQuickMatchLimit { get; set; }

    /// <summary>Most arena tickets bought at once.</summary>
    public int ArenaTicketBuyLimit { get; set; }
    public double RatingGapConstant { get; set; }
    public double WeightConstant { get; set; }
    public double ArenaMatchResultWin { get; set; } = 1;
    public double ArenaMatchResultLose { get; set; }
    public int PresetSlotMax { get; set; } = 5;

    /// <summary>Skill delay factor given to the arena, boss-rush and test simulations.</summary>
    public float ArenaSkillDelayPercentage { get; set; } = 1;
    public int TestBoxSellPrice { get; set; }

    /// <summary>Step delay of the quick-match progress popup.</summary>
    public float QuickMatchDelayTime { get; set; }

    /// <summary>Most boxes opened in one use.</summary>
    public int RandomBoxUsageLimits { get; set; }

    /// <summary>Time after which the game-over popup restarts by itself.</summary>
    public float GameOverRestartTime { get; set; }

    /// <summary>Combat power above which the power is shown in its short form.</summary>
    public long BattlePowerShorten { get; set; }
    [RowRef(typeof(TableADReward), nameof(TableADReward.ADRewardGroupID))] public long ADRewardID_DailyCook { get; set; }

    /// <summary>Time between two tips in sleep mode.</summary>
    public float SleepModeTIPResetTime { get; set; }
    public float RollingNoticeShortTextTime { get; set; }
    public float RollingNoticeLongTextTime { get; set; }

    /// <summary>Enables the upgrade buttons of the hero and pet screens.</summary>
    public bool EnableDecomposeCard { get; set; }
    [RowRef(typeof(TableEffect))] public long Effect_Revival { get; set; }
    [RowRef(typeof(TableEffect))] public long Effect_Vampiric { get; set; }
    [RowRef(typeof(TableEffect))] public long Effect_Undying { get; set; }
    [RowRef(typeof(TableEffect))] public long Effect_Taunt { get; set; }
    [RowRef(typeof(TableEffect))] public long Effect_Stealth { get; set; }

    /// <summary>Delay before the result popup of the arena, boss-rush and tower scenes.</summary>
    public float ArenaResultPopUpDelay { get; set; }
    public long ArenaTicketPrice { get; set; }

    /// <summary>Arena field bound, smallest x (camera and simulation).</summary>
    public float ArenaLocationLimitValue_X_Min { get; set; }

    /// <summary>Arena field bound, largest x.</summary>
    public float ArenaLocationLimitValue_X_Max { get; set; }

    /// <summary>Arena field bound, smallest z.</summary>
    public float ArenaLocationLimitValue_Z_Min { get; set; }

    /// <summary>Arena field bound, largest z.</summary>
    public float ArenaLocationLimitValue_Z_Max { get; set; }

    /// <summary>Automatic summon: delay before the cards open.</summary>
    public float GachaAutoDelay_Open { get; set; }

    /// <summary>Automatic summon: delay before the next summon.</summary>
    public float GachaAutoDelay_Restart { get; set; }

    /// <summary>Automatic summon: time until the new-hero popup closes.</summary>
    public float GachaAutoDelay_NewHeroPopupCloseTime { get; set; }

    /// <summary>Automatic summon in the scrolled result popup: delay before the next summon.</summary>
    public float GachaAutoDelay_Restart_2 { get; set; } = 1;
    public int GoldCapsuleMonsterValue { get; set; }
    public int HeroExpCapsuleMonsterValue { get; set; }

    /// <summary>Relic stack at or above which the relic screens stop offering its summon.</summary>
    public int RelicStackLimitGacha { get; set; }
    public int LoadPreviousChatValue { get; set; }
    public int MailStorageLimitValue { get; set; }

    /// <summary>Longest chat input.</summary>
    public int ChatTextLengthMax { get; set; }

    /// <summary>Most chat messages kept per chat list.</summary>
    public int ChatBoxLimitValue { get; set; }

    /// <summary>Most blocked chat users.</summary>
    public int ChatUserBlockLimitValue { get; set; }

    /// <summary>Least time between two chat messages.</summary>
    public float ChatWaitTime { get; set; }
    public long CreateGoodsID { get; set; }

    /// <summary>Relic summon: smallest count of the button for many. One at a time has its own.</summary>
    public int RelicAllGachaMinValue { get; set; }

    /// <summary>Relic summon: largest count.</summary>
    public int RelicAllGachaMaxValue { get; set; }

    /// <summary>First level-up step offered by the influence popup.</summary>
    public int InfluenceLevelupValue1 { get; set; } = 1;

    /// <summary>Second level-up step offered by the influence popup.</summary>
    public int InfluenceLevelupValue2 { get; set; } = 10;

    /// <summary>Third level-up step offered by the influence popup.</summary>
    public int InfluenceLevelupValue3 { get; set; } = 100;
    public eDefineGoods TraitMasteryResetGoodsType { get; set; }
    public long TraitMasteryResetGoodsValue { get; set; }
    public string JapanMoneyAndSettlementActLink { get; set; } = "";

    /// <summary>Quest whose reward leads to the store review prompt.</summary>
    [RowRef(typeof(TableQuest))] public long StoreReviewGuideQuestID { get; set; }
    public int NameChangeLimitHour { get; set; }

    /// <summary>Tier from which the summon result uses the hidden-card stage.</summary>
    public int GachaHideProductionTierCut { get; set; }

    /// <summary>Factor on the background sound volume while a popup layer covers the field.</summary>
    public float DecreaseBackgroundSFX { get; set; }

    /// <summary>Away reward bonus; the away-reward popup shows 1 plus it as the factor.</summary>
    public float AFKBonusValue { get; set; }
    [RowRef(typeof(TableADReward), nameof(TableADReward.ADRewardGroupID))] public long ADRewardID_AFKReward { get; set; }
    public int ResetTimeDailyCook { get; set; } = 8;

    /// <summary>Event summon count shown by the field boss button.</summary>
    public int EventSummonCount { get; set; }
    public int EventSummonMaxLevel { get; set; } = 30;

    /// <summary>Battle time of a summoned event monster.</summary>
    public float EventSummonBattleTime { get; set; } = 60;

    /// <summary>Challenge count of a suppression mission.</summary>
    public int EventSummonChallengeValue { get; set; } = 3;
    [RowRef(typeof(TableQuest))] public long DAUCheckQuestID { get; set; }
    public long ArenaMinimumVictoryPoints { get; set; }
    public long ArenaMaximumDefeatPoints { get; set; }

    /// <summary>Plays of one multiple roulette play.</summary>
    public int RouletteMultiCount { get; set; } = 10;

    /// <summary>Gold share in ten-thousandths shown by the roulette probability list (the rest, 10000 minus it, for the other outcome).</summary>
    public int RouletteGoldPercent { get; set; } = 1000;

    /// <summary>Roulette result grade at or above which the result takes the high-grade presentation.</summary>
    public int RouletteGradeStandard { get; set; } = 3;
    public eDefineGoods RouletteCostGoodsID { get; set; }
    public int RouletteCostCount { get; set; } = 100;
    [RowRef(typeof(TableEffect))] public long ChaosRuinsLevelUpMonsterEffectID { get; set; }

    /// <summary>Chaos ruins: damage per score point (score = damage divided by it, rounded).</summary>
    public long ChaosRuinsScoreValue { get; set; }
    public int ChaosRuinsSeasonSettlementDay { get; set; }
    public int ChaosRuinsSeasonSettlementStart { get; set; }
    public int ChaosRuinsSeasonSettlementEnd { get; set; }

    /// <summary>Length in seconds of the advertisement-removal sale notice.</summary>
    public int AdRemoveNoticeSaleSecondCount { get; set; } = 345600;
    [RowRef(typeof(TableShopProduct))] public int AdRemoveNoticeSaleProductID { get; set; } = 30100101;
    [RowRef(typeof(TableShopProduct))] public long SpecialConditionFreeAdProductID { get; set; }
    [RowRef(typeof(TableADRemove))] public long SpecialConditionAdRemoveID { get; set; }
    [RowRef(typeof(TableShopProduct))] public long SpecialConditionAdProductID01 { get; set; }
    [RowRef(typeof(TableShopProduct))] public long SpecialConditionAdProductID02 { get; set; }
    [RowRef(typeof(TableShopProduct))] public long SpecialConditionAdProductID03 { get; set; }

    /// <summary>Profile frame used when the player's frame is not valid.</summary>
    [RowRef(typeof(TableProfileFrame))] public long DefaultProfileFrameID { get; set; } = 1;
    public int ReturnUserReconnectionHour { get; set; }
    public int FieldHuntValue { get; set; } = 600;
    public long FieldDisableDropTimeSec { get; set; } = 60;
    public int FieldMapResetCount { get; set; } = 15;

    /// <summary>Constant of the lethal term of the total-damage formula.</summary>
    public int LethalFactorConstant { get; set; } = 13000;

    /// <summary>Constant of the reduction term of the total-damage formula.</summary>
    public int ReductionFactorConstant { get; set; } = 5000;
    [RowRef(typeof(TableShop))] public long AdRemoveCloseShopID { get; set; }

    /// <summary>Shop whose remaining time the advertisement-removal package shows.</summary>
    [RowRef(typeof(TableShop))] public long AdRemoveOpenShopID { get; set; }

    /// <summary>Most crews applied to at once.</summary>
    public int Crew_Max_Join { get; set; } = 3;
    public int Crew_Max_Member { get; set; } = 30;

    /// <summary>Rubies paid to create a crew.</summary>
    public long Crew_Make_RubyCost_Amount { get; set; } = 100;
    public int Crew_Secession_Cooltime_Hour { get; set; } = 24;

    /// <summary>Seconds between two crew searches.</summary>
    public int Crew_Find_Cooltime_Second { get; set; } = 20;
    public int Crew_Findlist_ConditionDate { get; set; } = 7;

    /// <summary>Refresh period of the recommended crew list.</summary>
    public float Crew_RecommendList_RefreshTime { get; set; } = 10;
    public int Crew_Exile_Cooltime_Day { get; set; } = 30;

    /// <summary>Longest crew chat input.</summary>
    public int CrewTextLengthMax { get; set; } = 100;

    public float SqrHudDistance => HudDistance * HudDistance;
    public float SqrSfxDistance => SfxDistance * SfxDistance;
    public float SqrReturnDistance => ReturnDistance * ReturnDistance;
    public float SqrReturnSpeedupDistance => ReturnSpeedupDistance * ReturnSpeedupDistance;
    public float SqrStoppingDistance => StoppingDistance * StoppingDistance;
    public float SqrFormationDistance => FormationDistance * FormationDistance;
    public float SqrFormationDistance_Pet => FormationDistance_Pet * FormationDistance_Pet;
}
