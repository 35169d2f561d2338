namespace Honeymoor.Game;

/// <summary>
/// What the events of the game carry. An event with arguments is raised and read through its line here; some come in several
/// forms, each with a line of its own, or also without arguments. Those of the framework stand in <see cref="FrameworkEvents"/>.
/// </summary>
public static class GameEvents
{
    /// <summary>Kind, id and description of a reward that wants to be explained. The kind is an <see cref="eDefineMetaType"/>.</summary>
    public static readonly GameEvent<int, long, string> RewardToolTip = new(EventType.RewardToolTip);

    public static readonly GameEvent<long> ShowHelp = new(EventType.ShowHelp);

    /// <summary>Told with the last page that was read.</summary>
    public static readonly GameEvent<long> HelpClosed = new(EventType.HelpClosed);

    /// <summary>The story that has ended.</summary>
    public static readonly GameEvent<long> CutSceneClosed = new(EventType.CutSceneClosed);

    /// <summary>Where to go, an <see cref="eDefineUiMoveType"/>, and the part of the game that it is about.</summary>
    public static readonly GameEvent<int, long> QuestShortcut = new(EventType.QuestShortcut);

    /// <summary>The part of the game that is open from now on.</summary>
    public static readonly GameEvent<long> ContentsOpen = new(EventType.ContentsOpen);

    /// <summary>The popup that a quest was waiting for.</summary>
    public static readonly GameEvent<long> Popup = new(EventType.Popup);

    // Field
    /// <summary>The map and the rank that the server has set; without them the party begins its rank anew.</summary>
    public static readonly GameEvent<long, long> MapRankUpdate = new(EventType.MapRankUpdate);
    public static readonly GameEvent<RewardResultPacket> MapRankUp = new(EventType.MapRankUp);

    /// <summary>The number of the boss's button, and the boss.</summary>
    public static readonly GameEvent<int, long> BossMonsterSpawn = new(EventType.BossMonsterSpawn);
    public static readonly GameEvent<long> HeroDeath = new(EventType.HeroDeath);

    /// <summary>What fell, before the server has counted it.</summary>
    public static readonly GameEvent<RewardResultPacket> FakeDropUpdate = new(EventType.FakeDropUpdate);
    public static readonly GameEvent<long> AddBuff = new(EventType.AddBuff);
    public static readonly GameEvent<long> RemoveBuff = new(EventType.RemoveBuff);

    /// <summary>Whether the field can do without its ornaments.</summary>
    public static readonly GameEvent<bool> Optimize = new(EventType.Optimize);

    /// <summary>Minutes and what they have brought.</summary>
    public static readonly GameEvent<int, RewardResultPacket> AfkPopup = new(EventType.AfkPopup);

    // Rewards
    /// <summary>The keeper's level before and now, and what it brings.</summary>
    public static readonly GameEvent<long, long, RewardResultPacket> BrevanLevelUp = new(EventType.BrevanLevelUp);

    /// <summary>What was given, and the pass.</summary>
    public static readonly GameEvent<RewardResultPacket, long> PassRewarded = new(EventType.PassRewarded);
    public static readonly GameEvent<RewardData> CollectionRewarded = new(EventType.CollectionRewarded);

    /// <summary>The puppet show, its step, and what it brought.</summary>
    public static readonly GameEvent<long, int, RewardResultPacket> AdvRewared = new(EventType.AdvRewared);
    public static readonly GameEvent<RewardData> MailReward = new(EventType.MailReward);
    public static readonly GameEvent<RewardData> BossRushWorldReward = new(EventType.BossRushWorldReward);

    /// <summary>The opened box, 0 for none, and what was in it.</summary>
    public static readonly GameEvent<long, RewardResultPacket> GachaResult = new(EventType.GachaResult);

    /// <summary>The wheel, the field where it stops, and what that brings.</summary>
    public static readonly GameEvent<eDefineRouletteType, long, RewardResultPacket> RouletteResult = new(EventType.RouletteResult);

    // Quests and missions
    /// <summary>Quests and how often each was done.</summary>
    public static readonly GameEvent<IReadOnlyList<(long TID, int Count)>> QuestReward = new(EventType.QuestReward);
    public static readonly GameEvent<IReadOnlyList<(long TID, int Count)>> MissionReward = new(EventType.MissionReward);
    public static readonly GameEvent<long> MissionProgressReward = new(EventType.MissionProgressReward);

    /// <summary>Missions and how often each was done, and the bonuses.</summary>
    public static readonly GameEvent<IReadOnlyList<(long TID, int Count)>, IReadOnlyList<long>> MissionAllReward = new(EventType.MissionAllReward);

    // Items and shops
    /// <summary>The item whose contents are wanted.</summary>
    public static readonly GameEvent<long> ShowItemBoxProbability = new(EventType.ShowItemBoxProbability);
    public static readonly GameEvent<long> ShowItemSelectBox = new(EventType.ShowItemSelectBox);
    public static readonly GameEvent<long> ShowItemSelectBoxList = new(EventType.ShowItemSelectBoxList);
    public static readonly GameEvent<ShopProductData> TryShopPurchaseItem = new(EventType.TryShopPurchaseItem);

    /// <summary>Product and what it brought.</summary>
    public static readonly GameEvent<long, RewardData> ShopPurchaseComplete = new(EventType.ShopPurchaseComplete);
    public static readonly GameEvent<long> ShopProductExpired = new(EventType.ShopProductExpired);

    /// <summary>The day of the weekly reward, and what it brought.</summary>
    public static readonly GameEvent<short, RewardData> ShopDailyReward = new(EventType.ShopDailyReward);
    public static readonly GameEvent<ShopProductData> NoticeRemoveADPackage = new(EventType.NoticeRemoveADPackage);

    // Summons
    /// <summary>The banner that is wanted, its level or its chances.</summary>
    public static readonly GameEvent<long> SelectSummonGroup = new(EventType.SelectSummonGroup);
    public static readonly GameEvent<long> ShowSummonLevelInformation = new(EventType.ShowSummonLevelInformation);
    public static readonly GameEvent<long> ShowSummonProbability = new(EventType.ShowSummonProbability);

    /// <summary>What was drawn, and the banner.</summary>
    public static readonly GameEvent<GachaRewardResultPacket, long> ShowSummonResult = new(EventType.ShowSummonResult);
    public static readonly GameEvent<RewardResultPacket> GachaRewardResult = new(EventType.GachaRewardResult);

    /// <summary>The hero, and whether the player didn't have it before.</summary>
    public static readonly GameEvent<long, bool> ShowSummonNewHero = new(EventType.ShowSummonNewHero);

    // Account
    /// <summary>Whether the choice of channels is wanted, to sign in or to add one.</summary>
    public static readonly GameEvent<bool> AccountChannelPopup = new(EventType.AccountChannelPopup);
    public static readonly GameEvent<bool> AccountChannelLinkPopup = new(EventType.AccountChannelLinkPopup);

    /// <summary>Whether the account server has answered, what it said of a deletion, and when that takes effect.</summary>
    public static readonly GameEvent<bool, int, string> AccountDeleteCancelPopup = new(EventType.AccountDeleteCancelPopup);

    /// <summary>The player has closed the choice of channels, or opened it again.</summary>
    public static readonly GameEvent<bool> AuthCanceled = new(EventType.AuthCanceled);

    // Arena
    public static readonly GameEvent<ArenaDataPacket, ArenaDataPacket> ArenaSeasonReward = new(EventType.ArenaSeasonReward);

    // Heroes
    /// <summary>The hero that has changed; none for several.</summary>
    public static readonly GameEvent<long> HeroUpdate = new(EventType.HeroUpdate);

    /// <summary>Whether the list has changed, and not only what stands in it.</summary>
    public static readonly GameEvent<bool> HeroListUpdate = new(EventType.HeroUpdate);
    public static readonly GameEvent<bool> PetListUpdate = new(EventType.PetUpdate);

    public static readonly GameEvent<HeroData> ShowHeroInformation = new(EventType.ShowHeroInformation);

    /// <summary>The same, and the list of heroes opens below it.</summary>
    public static readonly GameEvent<HeroData> OpenHeroInformationDirectly = new(EventType.OpenHeroInformationDirectly);

    /// <summary>The hero that is shown now.</summary>
    public static readonly GameEvent<long> HeroInformationSelectNextHero = new(EventType.HeroInformationSelectNextHero);
    public static readonly GameEvent<long> HeroInformationSelectPrevHero = new(EventType.HeroInformationSelectPrevHero);
    public static readonly GameEvent<long> ShowHeroIllust = new(EventType.ShowHeroIllust);
    public static readonly GameEvent<PetData> ShowPetInformation = new(EventType.ShowPetInformation);

    /// <summary>Heroes with their new grades.</summary>
    public static readonly GameEvent<List<(long TID, short Grade)>> OpenHeroUpgradeResultPopup = new(EventType.OpenHeroUpgradeResultPopup);
    public static readonly GameEvent<List<(long TID, short Grade)>> OpenPetUpgradeResultPopup = new(EventType.OpenPetUpgradeResultPopup);
    public static readonly GameEvent<long> OpenHeroLevelResetPopup = new(EventType.OpenHeroLevelResetPopup);
    public static readonly GameEvent<RewardData> HeroLevelResetComplete = new(EventType.HeroLevelResetComplete);
    public static readonly GameEvent<RewardData> OpenHeroDecomposeResultPopup = new(EventType.OpenHeroDecomposeResultPopup);
    public static readonly GameEvent<RewardData> OpenPetDecomposeResultPopup = new(EventType.OpenPetDecomposeResultPopup);

    /// <summary>A hero of the party; the screens over a battle also send the fighter itself.</summary>
    public static readonly GameEvent<HeroData> OpenPartyDetailPopup = new(EventType.OpenPartyDetailPopup);
    public static readonly GameEvent<HeroData> OpenHeroRevivePopup = new(EventType.OpenHeroRevivePopup);

    /// <summary>The formation of another player, as the field's ranking, the arena's, those of the other modes or a crew know it.</summary>
    public static readonly GameEvent<long, FieldFormationDataPacket> FieldFormation = new(EventType.PlayerFormationPopup);
    public static readonly GameEvent<long, ArenaFormationDataPacket> ArenaFormation = new(EventType.PlayerFormationPopup);
    public static readonly GameEvent<int, List<FieldFormationDataPacket.Formation>> ModeFormation = new(EventType.PlayerFormationPopup);
    public static readonly GameEvent<long, CrewMatchData> CrewFormation = new(EventType.PlayerFormationPopup);

    /// <summary>True when steps that the game had shown ahead have to be shown anew.</summary>
    public static readonly GameEvent<bool> InfluenceUpdate = new(EventType.InfluenceUpdate);

    /// <summary>A hero of the party whom the player wants to let grow without leaving the fight.</summary>
    public static readonly GameEvent<HeroData> PartyInfoPanel = new(EventType.PartyInfoPanel);

    public static readonly GameEvent<HeroData> ShowPotential = new(EventType.ShowPotential);

    /// <summary>What a roll costs, and whether it would take a line of the best tier.</summary>
    public static readonly GameEvent<long, bool> ShowPotentialSetting = new(EventType.ShowPotentialSetting);

    /// <summary>The tier and the stats that automatic rolls look for; without stats any will do.</summary>
    public static readonly GameEvent<eDefineTier, IReadOnlyList<eDefineStatType>> PotentialAuto = new(EventType.PotentialAuto);

    // Costumes and accessories
    public static readonly GameEvent<HeroData> ShowHeroCostume = new(EventType.ShowHeroCostume);
    public static readonly GameEvent<long> CostumeUpdate = new(EventType.CostumeUpdate);
    public static readonly GameEvent<long> CostumeEquip = new(EventType.CostumeEquip);

    /// <summary>Rewards and the package of the draw.</summary>
    public static readonly GameEvent<RewardData, long> GachaCostumeRewardEffect = new(EventType.GachaCostumeRewardEffect);
    public static readonly GameEvent<RewardData> GachaCostumeReward = new(EventType.GachaCostumeReward);

    /// <summary>The hero whose accessories are wanted.</summary>
    public static readonly GameEvent<long> ShowAccessory = new(EventType.ShowAccessory);

    /// <summary>Hero and accessory.</summary>
    public static readonly GameEvent<long, long> AccessoryLevelUp = new(EventType.AccessoryLevelUp);

    // Collections
    public static readonly GameEvent<long> ShowCollectionInformation = new(EventType.ShowCollectionInformation);

    /// <summary>The hero or pet whose steps are wanted.</summary>
    public static readonly GameEvent<long> OpenCollectionDirectly = new(EventType.OpenCollectionDirectly);

    /// <summary>The collection that is shown now.</summary>
    public static readonly GameEvent<long> SelectNextCollectionInformation = new(EventType.SelectNextCollectionInformation);
    public static readonly GameEvent<long> SelectPrevCollectionInformation = new(EventType.SelectPrevCollectionInformation);

    // Masteries
    public static readonly GameEvent<long> MasterySkillUnlock = new(EventType.MasterySkillUnlock);

    /// <summary>The first and the last of several that were learnt at once.</summary>
    public static readonly GameEvent<long, long> MasterySkillBundleUnlock = new(EventType.MasterySkillBundleUnlock);

    /// <summary>What came back.</summary>
    public static readonly GameEvent<long> MasteryResetComplete = new(EventType.MasteryResetComplete);

    // Relics
    /// <summary>Group and number of copies that were sold.</summary>
    public static readonly GameEvent<long, long> RelicDecompose = new(EventType.RelicDecompose);

    /// <summary>Group, tries and successes of a level-up: at least one of them worked, or none.</summary>
    public static readonly GameEvent<long, int, int> RelicUpgradeSuccess = new(EventType.RelicUpgradeSuccess);
    public static readonly GameEvent<long, int, int> RelicUpgradeFailed = new(EventType.RelicUpgradeFailed);

    public static readonly GameEvent<RewardData> RelicPickUp = new(EventType.RelicPickUp);

    /// <summary>The summon level before and now.</summary>
    public static readonly GameEvent<int, int> RelicSummonLevelUp = new(EventType.RelicSummonLevelUp);

    public static readonly GameEvent<RewardData> AncientRelicPickUp = new(EventType.AncientRelicPickUp);
    public static readonly GameEvent<long> AncientRelicUpgradeSuccess = new(EventType.AncientRelicUpgradeSuccess);
    public static readonly GameEvent<RewardData> AncientRelicReset = new(EventType.AncientRelicReset);
    public static readonly GameEvent<long> AncientRelicFix = new(EventType.AncientRelicFix);
    public static readonly GameEvent<long> AncientRelicReserveFix = new(EventType.AncientRelicReserveFix);

    // Guests of the field
    /// <summary>Summon and level.</summary>
    public static readonly GameEvent<long, short> EventMonsterSpawn = new(EventType.EventMonsterSpawn);
    public static readonly GameEvent<long, short> EventMonsterSpawnedCompelete = new(EventType.EventMonsterSpawnedCompelete);

    /// <summary>What it left, the summon, its level, and whether it was beaten without a fight.</summary>
    public static readonly GameEvent<RewardResultPacket, long, int, bool> EventMonsterRewarded = new(EventType.EventMonsterRewarded);

    // Monster lab
    public static readonly GameEvent<IReadOnlyList<(long TID, int Level, int Gain)>> MonsterLabLevelUp = new(EventType.MonsterLabLevelUp);
    public static readonly GameEvent<RewardData> MonsterLabRewarded = new(EventType.MonsterLabRewarded);

    /// <summary>A group of maps.</summary>
    public static readonly GameEvent<long> MonsterLabRegionSelect = new(EventType.MonsterLabRegionSelect);

    /// <summary>The rank where a monster lives.</summary>
    public static readonly GameEvent<long> MonsterLabMoveToRank = new(EventType.MonsterLabMoveToRank);
    public static readonly GameEvent<RewardData> MonsterLabNpcTooltip = new(EventType.MonsterLabNpcTooltip);

    // Labyrinth
    /// <summary>The trader who came; without one only the floor is cleared.</summary>
    public static readonly GameEvent<long> NPCSpawn = new(EventType.NPCSpawn);
    public static readonly GameEvent<long> LabyrinthSpawnPortal = new(EventType.Labyrinth_SpawnPortal);

    /// <summary>The box and what is in it.</summary>
    public static readonly GameEvent<long, RewardResultPacket> LabyrinthSpawnBox = new(EventType.Labyrinth_SpawnBox);

    /// <summary>True when somebody comes near, false when he leaves.</summary>
    public static readonly GameEvent<bool> LabyrinthApproachPortal = new(EventType.Labyrinth_ApproachPortal);
    public static readonly GameEvent<bool> LabyrinthApproachShop = new(EventType.Labyrinth_ApproachShop);

    /// <summary>Score and rewards of the run.</summary>
    public static readonly GameEvent<double, RewardResultPacket> LabyrinthReturn = new(EventType.Labyrinth_Return);
    public static readonly GameEvent<long> LabyrinthBuyItem = new(EventType.Labyrinth_BuyItem);

    // Dungeons, tower and chaos ruins
    public static readonly GameEvent<long> OpenSpecialDungeonPopup = new(EventType.OpenSpecialDungeonPopup);

    /// <summary>Rewards, and whether this level was beaten for the first time.</summary>
    public static readonly GameEvent<RewardData, bool> DungeonReward = new(EventType.DungeonReward);
    public static readonly GameEvent<int> DungeonPassUnlock = new(EventType.DungeonPassUnlock);
    public static readonly GameEvent<RewardData> TowerReward = new(EventType.TowerReward);

    /// <summary>Season, rank, score and share of the players that stand above.</summary>
    public static readonly GameEvent<long, long, long, double> ChaosRuinSeasonReward = new(EventType.ChaosRuinSeasonReward);

    // Festivals
    public static readonly GameEvent<long> OpenCarnivalPopup = new(EventType.OpenCarnivalPopup);
    public static readonly GameEvent<RewardData> CarnivalMissionRewarded = new(EventType.CarnivalMissionRewarded);
    public static readonly GameEvent<RewardData> CarnivalProductPurchased = new(EventType.CarnivalProductPurchased);

    // Crews
    public static readonly GameEvent<CrewSimpleDataElement> ShowJoinCrewPopup = new(EventType.ShowJoinCrewPopup);
    public static readonly GameEvent<long> UpdateCrewTab = new(EventType.UpdateCrewTab);

    /// <summary>True when the player himself did it.</summary>
    public static readonly GameEvent<bool> UpdateCrewMember = new(EventType.UpdateCrewMember);

    /// <summary>Whether heroes or pets have come, so that a list of them has to begin anew.</summary>
    public static bool HasListChanged(EventData data) =>
        (HeroListUpdate.TryRead(data, out var changed) || PetListUpdate.TryRead(data, out changed)) && changed;
}
