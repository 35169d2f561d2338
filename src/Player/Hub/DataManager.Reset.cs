/*
 * Empties the player's state at two depths: ResetForTitle drops a handful of things,
 * ClearServerData nearly all that the server's messages filled in. Neither calls the other, and
 * both empty the mail and notice lists. State added to another part of DataManager outlives a
 * reconnection unless it is also cleared here.
 */
using Orv;

namespace Honeymoor.Game.Player;

public sealed partial class DataManager
{
    /// <summary>Forgets what was going on in the game that was played before the title. What lies on this device stays.</summary>
    public void ResetForTitle()
    {
        ResetArenaReplay();
        PopUpPackageData.ResetData();
        ResetAdvList();
        ResetADRemoveData();
        MailDataList.Clear();
        NoticeDataList.Clear();
        CarnivalDatas.Clear();
    }

    /// <summary>
    /// Forgets what the game server reported, before the next connection. The device's save, the archives and the
    /// selected player stay.
    /// </summary>
    public void ClearServerData()
    {
        BrevansDataList.Clear();
        HeroDataList.Clear();
        HeroDataDict.Clear();
        ClearFormationData();
        FormationBattlePower.Clear();
        FormationReviveRequested = false;
        // Only the dictionary is emptied. Until SetInfluenceData runs again, GetInfluenceList
        // makes the lines of a panel anew at level 0, while line objects handed out earlier keep
        // their level.
        InfluenceDataList.Clear();
        _ownSave = null;
        ItemsByType.Clear();
        _boxCheckList.Clear();
        // Lowered together with the emptying, or SaveBoxCheckList would write the empty list over
        // the stored one in the next late frame.
        _boxCheckListChanged = false;
        Items = null;
        RankUpCompleted = true;
        MaxTeamCapacity = 0;
        ClearGlobalBuff();
        MonsterEssences.Reset();
        _runeInventory.Clear();
        ReadAdvMailList.Clear();
        MailDataList.Clear();
        NoticeDataList.Clear();
        ArenaLobbyPopupReserved = false;
        TowerLobbyPopupReserved = false;
        TowerLevelSeen = 0;
        DungeonLobbyPopupReserved = false;
        QuickMatchPlaying = false;
        ShowAllShopProduct = false;
        ShowAllPopupPackage = false;
        ResetCollectionList();
        PetDictionary.Clear();
        ResetNpcDataList();
        CostumeDataList.Clear();
        CostumeDataListByHero.Clear();
        ResetTraitMasteryInfo();
        _masteries.Clear();
        _masteryPresets.Clear();
        CurrentMasteryPreset = 0;
        ResetRelics();
        MonsterResearchDatas.Clear();
        MonsterResearchRewardDatas.Clear();
        ResetGachaData();
        ResetShopData();
        PassDataList.Clear();
        ResetAttendaceList();
        BossRushData.ClearData();
        // Replaced and not emptied, so whoever kept the old object still sees the old values and
        // has to read the property again.
        ChaosRuinData = new ChaosRuinData();
        ArenaTotalData = new ArenaTotalData();
        ArenaSeasonResult = null;
        CrewData = new CrewData();
        AccuCountData = new AccuCountData();
        (RankRewardValue, RankRewardDateTime, RankRewardReqDateTime) = (0, default, default);
        (HasNewMail, HasNewNotice) = (false, false);
        _contentsOpenList.Clear();
        DungeonData.Reset();
        AnnounceData.Reset();
    }
}
