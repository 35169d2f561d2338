/*
 * Keeps one player's choices and seen markers, which SaveData holds by player and stores with the
 * device's settings. Flags and plain numbers are bare fields, while the formation and mastery
 * properties read and write a dictionary entry under the dungeon or arena kind that DataManager
 * currently holds. Changes made through Store, Prepare, Add or Toggle call DataManager.SaveData,
 * which only reserves a later write of the whole settings record. The set of weekend offers lives
 * in memory and reserves nothing.
 */
using System.Text.Json.Serialization;

namespace Honeymoor.Game.Player;

/// <summary>What one player chose on this device. Its members are named as in the file.</summary>
public sealed class BrevansSaveData
{
    /// <summary>
    /// Assigning one of these fields reserves no write by itself; the new value reaches the file
    /// only with a write that something reserves through DataManager.SaveData.
    /// </summary>
    public bool IsADRemoveEnabled;
    public int WatchADCount;
    public bool AutoPlaying;
    public bool DungeonAutoPlaying = true;
    public bool TowerAutoPlaying = true;
    public int InfluenceMultipleIndex;
    public long LastestEntryMapID;
    public bool ForcedPlayDialogEvent;
    public bool ShowExistHeroOnly = true;
    public bool ShowExistPetOnly;
    public bool SkipNewHeroPlay;
    public long SelectedSummonHeroCategoryTID;
    public long SelectedSummonPetCategoryTID;
    public long LastSeenDialogEventTID;
    public int HeroInformationPanelView = 1;
    public bool UseCompressSummonResultView;
    public bool SkipRouletteResult;
    public bool SkipGachaCostumeResult;
    public long GachaCostumeNewTID;
    public long QuickSlotRegistItemTID;
    public bool QuickSlotAutoUse = true;
    public float QuickSlotAutoUseRatio = 0.5f;
    public int QuickSlotAutoUsePriority;
    public bool QuickSlotAutoUseOnlyBoss;
    public int TowerFormationNum;
    public int BossRushFormationNum;
    public int ChaosRuinFormationNum;
    public int SpecialDungeonFormationNum;
    public Dictionary<eDefineDungeonType, int> DungeonFormationNumDict = [];
    public Dictionary<eDefineArenaType, int> ArenaFormationNumDict = [];
    public Dictionary<eDefineArenaType, int> ArenaMasteryNumDict = [];
    public List<long> HelpTIDList = [];
    public List<long> QuestGuideHelpTIDList = [];
    public List<long> QuestGuideCutSceneTIDList = [];
    public List<long> ShopDisableNewMarkTIDList = [];
    public List<long> AncientRelicReserveLockTIDList = [];
    public List<eDefineRelicType> RelicShowOwnedOnlyTypeList = [];

    /// <summary>Offers of this weekend that were shown since the start of the program; each run shows them again.</summary>
    private readonly HashSet<long> _packageWeekendLoginOpened = [];

    /// <summary>For the present kind of dungeon.</summary>
    [JsonIgnore]
    public int DungeonFormationNum
    {
        // A kind without an entry reads as 0, the same number that PrepareData enters.
        get => DungeonFormationNumDict.GetValueOrDefault(DataManager.Instance.DungeonData.CurrentDungeonType);
        set => Store(DungeonFormationNumDict, DataManager.Instance.DungeonData.CurrentDungeonType, value);
    }

    /// <summary>For the present kind of arena.</summary>
    [JsonIgnore]
    public int ArenaFormationNum
    {
        get => ArenaFormationNumDict.GetValueOrDefault(DataManager.Instance.ArenaType);
        set => Store(ArenaFormationNumDict, DataManager.Instance.ArenaType, value);
    }

    /// <summary>For the present kind of arena; presets of masteries count from 1.</summary>
    [JsonIgnore]
    public int ArenaMasteryNum
    {
        // The fallback of 1 matches PrepareData; the plain default would be 0, which lies below
        // the first preset.
        get => ArenaMasteryNumDict.GetValueOrDefault(DataManager.Instance.ArenaType, 1);
        set => Store(ArenaMasteryNumDict, DataManager.Instance.ArenaType, value);
    }

    /// <summary>Adds what the file has no entry for yet.</summary>
    public void PrepareData()
    {
        // Walking the enums also covers kinds that a stored record lacks: they get their starting
        // number, and choices already made stay. A second call finds them all present and reserves
        // nothing.
        foreach (var type in Enum.GetValues<eDefineDungeonType>()) Prepare(DungeonFormationNumDict, type, 0);
        foreach (var type in Enum.GetValues<eDefineArenaType>())
        {
            Prepare(ArenaFormationNumDict, type, 0);
            Prepare(ArenaMasteryNumDict, type, 1);
        }
    }

    public bool HasHelp(long tID) => HelpTIDList.Contains(tID);

    public void AddHelp(long tID) => Add(HelpTIDList, tID);

    public bool HasQuestGuideHelp(long tID) => QuestGuideHelpTIDList.Contains(tID);

    public void AddQuestGuideHelp(long tID) => Add(QuestGuideHelpTIDList, tID);

    public bool HasQuestGuideCutScene(long tID) => QuestGuideCutSceneTIDList.Contains(tID);

    public void AddQuestGuideCutScene(long tID) => Add(QuestGuideCutSceneTIDList, tID);

    /// <summary>
    /// The list holds products whose mark is switched off, so true here means that
    /// DataManager.ActiveShopNewMark passes the product over.
    /// </summary>
    public bool HasShopDisableNewMark(long tID) => ShopDisableNewMarkTIDList.Contains(tID);

    /// <returns>False when the mark was off already.</returns>
    public bool AddShopDisableNewMark(long tID) => Add(ShopDisableNewMarkTIDList, tID);

    public bool HasPackageWeekendLoginOpened(long tID) => _packageWeekendLoginOpened.Contains(tID);

    /// <returns>False when it was opened before.</returns>
    public bool AddPackageWeekendLoginOpened(long tID) => _packageWeekendLoginOpened.Add(tID);

    public bool HasAncientRelicReserveLock(long tID) => AncientRelicReserveLockTIDList.Contains(tID);

    public void ToggleAncientRelicReserveLock(long tID) => Toggle(AncientRelicReserveLockTIDList, tID);

    public bool HasRelicShowOwnedOnly(eDefineRelicType type) => RelicShowOwnedOnlyTypeList.Contains(type);

    public void ToggleRelicShowOwnedOnly(eDefineRelicType type) => Toggle(RelicShowOwnedOnlyTypeList, type);

    private static void Store<T>(Dictionary<T, int> numbers, T type, int value) where T : notnull
    {
        // Overwrites or creates the entry, and reserves a write even when the number is unchanged.
        numbers[type] = value;
        DataManager.Instance.SaveData();
    }

    private static void Prepare<T>(Dictionary<T, int> numbers, T type, int value) where T : notnull
    {
        // Only a real addition reserves a write. Several additions in a row still cost a single
        // one, since SaveFile counts the requests and one successful write settles them all.
        if (numbers.TryAdd(type, value)) DataManager.Instance.SaveData();
    }

    private static bool Add(List<long> list, long tID)
    {
        // Keeps each TID in the list once, and spares a write when nothing changes.
        if (list.Contains(tID)) return false;
        list.Add(tID);
        DataManager.Instance.SaveData();
        return true;
    }

    private static void Toggle<T>(List<T> list, T entry)
    {
        // Remove returns false for an absent entry, so one call works both ways: [5, 7] toggled
        // with 5 becomes [7], and toggled again [7, 5]. Membership comes back, the position
        // doesn't.
        if (!list.Remove(entry)) list.Add(entry);
        DataManager.Instance.SaveData();
    }
}
