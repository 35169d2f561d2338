namespace Honeymoor.Game;

/// <summary>
/// What the events of the game carry. An event with arguments gets its line here when somebody first reads it; it is then
/// raised and read through that line.
/// </summary>
public static class GameEvents
{
    /// <summary>Kind, id and description of a reward that wants to be explained. The kind is an <see cref="eDefineMetaType"/>.</summary>
    public static readonly GameEvent<int, long, string> RewardToolTip = new(EventType.RewardToolTip);

    public static readonly GameEvent<long> ShowHelp = new(EventType.ShowHelp);

    /// <summary>Told with the last page that was read.</summary>
    public static readonly GameEvent<long> HelpClosed = new(EventType.HelpClosed);

    // Account
    /// <summary>Whether the choice of channels is wanted, to sign in or to add one.</summary>
    public static readonly GameEvent<bool> AccountChannelPopup = new(EventType.AccountChannelPopup);
    public static readonly GameEvent<bool> AccountChannelLinkPopup = new(EventType.AccountChannelLinkPopup);

    /// <summary>Whether the account server has answered, what it said of a deletion, and when that takes effect.</summary>
    public static readonly GameEvent<bool, int, string> AccountDeleteCancelPopup = new(EventType.AccountDeleteCancelPopup);

    /// <summary>The player has closed the choice of channels, or opened it again.</summary>
    public static readonly GameEvent<bool> AuthCanceled = new(EventType.AuthCanceled);

    /// <summary>The label and the bytes of what has to be downloaded.</summary>
    public static readonly GameEvent<string, long> DownloadPopup = new(EventType.DownloadPopup);
    public static readonly GameEvent<bool> DownloadCanceled = new(EventType.DownloadCanceled);

    // Arena
    public static readonly GameEvent<ArenaDataPacket, ArenaDataPacket> ArenaSeasonReward = new(EventType.ArenaSeasonReward);

    // Heroes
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

    // Monster lab
    public static readonly GameEvent<IReadOnlyList<(long TID, int Level, int Gain)>> MonsterLabLevelUp = new(EventType.MonsterLabLevelUp);
    public static readonly GameEvent<RewardData> MonsterLabRewarded = new(EventType.MonsterLabRewarded);

    /// <summary>A group of maps.</summary>
    public static readonly GameEvent<long> MonsterLabRegionSelect = new(EventType.MonsterLabRegionSelect);

    /// <summary>The rank where a monster lives.</summary>
    public static readonly GameEvent<long> MonsterLabMoveToRank = new(EventType.MonsterLabMoveToRank);
    public static readonly GameEvent<RewardData> MonsterLabNpcTooltip = new(EventType.MonsterLabNpcTooltip);

    // Labyrinth
    /// <summary>True when somebody comes near, false when he leaves.</summary>
    public static readonly GameEvent<bool> LabyrinthApproachPortal = new(EventType.Labyrinth_ApproachPortal);
    public static readonly GameEvent<bool> LabyrinthApproachShop = new(EventType.Labyrinth_ApproachShop);

    /// <summary>Score and rewards of the run.</summary>
    public static readonly GameEvent<double, RewardResultPacket> LabyrinthReturn = new(EventType.Labyrinth_Return);
    public static readonly GameEvent<long> LabyrinthBuyItem = new(EventType.Labyrinth_BuyItem);

    // Dungeons, tower and chaos ruins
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
}
