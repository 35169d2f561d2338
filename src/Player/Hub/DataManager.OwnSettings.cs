/*
 * Keeps one player's choices in the record that the device's save holds for them. Most properties
 * read a field through Own and write it through ChangeOwn, which hands a reference to that field
 * to Change, the same routine the device-wide settings use to compare, store and save. The
 * formation and mastery numbers are read from BrevansSaveData instead, whose record has been
 * through PrepareData. Without a save the getters answer with the value after the ?? and the
 * setters do nothing.
 */
namespace Honeymoor.Game.Player;

/// <summary>What each player chose on this device, by <see cref="BrevansID"/>.</summary>
public sealed partial class DataManager
{
    /// <summary>
    /// Holds the record once PrepareData has run on it. Setting another BrevansID or calling
    /// ClearServerData empties it, so the next read of BrevansSaveData fetches and prepares again.
    /// </summary>
    private BrevansSaveData? _ownSave;

    /// <summary>
    /// Returns a reference into the record, so one routine can both compare and overwrite a member
    /// of type T. That works for fields but not for ordinary get/set properties.
    /// </summary>
    private delegate ref T OwnPlace<T>(BrevansSaveData save);

    /// <summary>The present player's choices, complete with one entry for each kind of dungeon and arena; none without a save.</summary>
    public BrevansSaveData? BrevansSaveData
    {
        get
        {
            // Nothing is cached while there is no save, so a read after the save has been opened
            // still gets its record.
            if (_ownSave is not null || _saveData is null) return _ownSave;
            _ownSave = _saveData.GetBrevansData();
            _ownSave.PrepareData();
            return _ownSave;
        }
    }

    /// <summary>Dialogs of the field play again though they were seen.</summary>
    public bool ForcedPlayDialogEvent { get => Own?.ForcedPlayDialogEvent ?? false; set => ChangeOwn(static own => ref own.ForcedPlayDialogEvent, value); }

    /// <summary>The item in the quick slot; 0 for none.</summary>
    public long QuickSlotRegistItemTID { get => Own?.QuickSlotRegistItemTID ?? 0; set => ChangeOwn(static own => ref own.QuickSlotRegistItemTID, value); }

    public bool QuickSlotAutoUse { get => Own?.QuickSlotAutoUse ?? false; set => ChangeOwn(static own => ref own.QuickSlotAutoUse, value); }

    /// <summary>The share of health at which the quick slot is used.</summary>
    public float QuickSlotAutoUseRatio { get => Own?.QuickSlotAutoUseRatio ?? 0.5f; set => ChangeOwn(static own => ref own.QuickSlotAutoUseRatio, value); }

    public int QuickSlotAutoUsePriority { get => Own?.QuickSlotAutoUsePriority ?? 0; set => ChangeOwn(static own => ref own.QuickSlotAutoUsePriority, value); }

    public bool QuickSlotAutoUseOnlyBoss
    {
        get => Own?.QuickSlotAutoUseOnlyBoss ?? false;
        set => ChangeOwn(static own => ref own.QuickSlotAutoUseOnlyBoss, value);
    }

    /// <summary>The last map whose entrance was celebrated.</summary>
    public long LastestEntryMapID { get => Own?.LastestEntryMapID ?? 0; set => ChangeOwn(static own => ref own.LastestEntryMapID, value); }

    /// <summary>
    /// The true after ?? counts only while there is no save. With one, the record's own field
    /// answers, so changing the value here alone doesn't change what a player with a record sees.
    /// </summary>
    public bool ShowExistHeroOnly { get => Own?.ShowExistHeroOnly ?? true; set => ChangeOwn(static own => ref own.ShowExistHeroOnly, value); }

    public bool ShowExistPetOnly { get => Own?.ShowExistPetOnly ?? true; set => ChangeOwn(static own => ref own.ShowExistPetOnly, value); }

    public bool SkipNewHeroPlay { get => Own?.SkipNewHeroPlay ?? false; set => ChangeOwn(static own => ref own.SkipNewHeroPlay, value); }

    public bool IsADRemoveEnabled { get => Own?.IsADRemoveEnabled ?? false; set => ChangeOwn(static own => ref own.IsADRemoveEnabled, value); }

    /// <summary>Rewarded advertisements watched so far.</summary>
    public int WatchADCount { get => Own?.WatchADCount ?? 0; set => ChangeOwn(static own => ref own.WatchADCount, value); }

    public long LastSeenDialogEventTID { get => Own?.LastSeenDialogEventTID ?? 0; set => ChangeOwn(static own => ref own.LastSeenDialogEventTID, value); }

    /// <summary>
    /// Stored apart from DungeonAutoPlaying and TowerAutoPlaying, so switching one leaves the other
    /// two as they were.
    /// </summary>
    public bool AutoPlaying { get => Own?.AutoPlaying ?? true; set => ChangeOwn(static own => ref own.AutoPlaying, value); }

    public bool DungeonAutoPlaying { get => Own?.DungeonAutoPlaying ?? true; set => ChangeOwn(static own => ref own.DungeonAutoPlaying, value); }

    public bool TowerAutoPlaying { get => Own?.TowerAutoPlaying ?? true; set => ChangeOwn(static own => ref own.TowerAutoPlaying, value); }

    public int InfluenceMultipleIndex { get => Own?.InfluenceMultipleIndex ?? 0; set => ChangeOwn(static own => ref own.InfluenceMultipleIndex, value); }

    public long SelectedSummonHeroCategoryTID
    {
        get => Own?.SelectedSummonHeroCategoryTID ?? 0;
        set => ChangeOwn(static own => ref own.SelectedSummonHeroCategoryTID, value);
    }

    public long SelectedSummonPetCategoryTID
    {
        get => Own?.SelectedSummonPetCategoryTID ?? 0;
        set => ChangeOwn(static own => ref own.SelectedSummonPetCategoryTID, value);
    }

    public int HeroInformationPanelView { get => Own?.HeroInformationPanelView ?? 1; set => ChangeOwn(static own => ref own.HeroInformationPanelView, value); }

    public bool UseCompressSummonResultView
    {
        get => Own?.UseCompressSummonResultView ?? false;
        set => ChangeOwn(static own => ref own.UseCompressSummonResultView, value);
    }

    public bool SkipRouletteResult { get => Own?.SkipRouletteResult ?? false; set => ChangeOwn(static own => ref own.SkipRouletteResult, value); }

    public bool SkipGachaCostumeResult { get => Own?.SkipGachaCostumeResult ?? false; set => ChangeOwn(static own => ref own.SkipGachaCostumeResult, value); }

    /// <summary>The last costume banner whose mark for new ones was seen.</summary>
    public long GachaCostumeNewTID { get => Own?.GachaCostumeNewTID ?? 0; set => ChangeOwn(static own => ref own.GachaCostumeNewTID, value); }

    /// <summary>The chosen formation for the present kind of dungeon.</summary>
    public int DungeonFormationNum
    {
        get => BrevansSaveData?.DungeonFormationNum ?? 0;
        set
        {
            // This goes through the record's own property and not through ChangeOwn, so the
            // comparison is made here: with 2 held, assigning 2 leaves the record untouched and
            // assigning 3 passes it on.
            if (BrevansSaveData is { } own && own.DungeonFormationNum != value) own.DungeonFormationNum = value;
        }
    }

    /// <summary>The chosen formation for the present kind of arena.</summary>
    public int ArenaFormationNum
    {
        get => BrevansSaveData?.ArenaFormationNum ?? 0;
        set
        {
            if (BrevansSaveData is { } own && own.ArenaFormationNum != value) own.ArenaFormationNum = value;
        }
    }

    /// <summary>The chosen masteries for the present kind of arena.</summary>
    public int ArenaMasteryNum
    {
        // Falls back to 1 without a save, where the formation numbers fall back to 0.
        get => BrevansSaveData?.ArenaMasteryNum ?? 1;
        set
        {
            if (BrevansSaveData is { } own && own.ArenaMasteryNum != value) own.ArenaMasteryNum = value;
        }
    }

    public int TowerFormationNum { get => BrevansSaveData?.TowerFormationNum ?? 0; set => ChangeOwn(static own => ref own.TowerFormationNum, value); }

    public int BossRushFormationNum { get => BrevansSaveData?.BossRushFormationNum ?? 0; set => ChangeOwn(static own => ref own.BossRushFormationNum, value); }

    public int ChaosRuinFormationNum
    {
        get => BrevansSaveData?.ChaosRuinFormationNum ?? 0;
        set => ChangeOwn(static own => ref own.ChaosRuinFormationNum, value);
    }

    /// <summary>
    /// Asks the save on each use, so unlike _ownSave there is nothing to drop when BrevansID
    /// changes. It skips PrepareData, and is therefore meant for plain fields, not for entries by
    /// kind of dungeon or arena.
    /// </summary>
    private BrevansSaveData? Own => _saveData?.GetBrevansData();

    /// <summary>
    /// Stores and saves only a real change. If QuickSlotAutoUsePriority is 0 and becomes 2, Change
    /// writes the 2 and calls SaveData; setting 2 again finds it equal and saves nothing. Without a
    /// record the value is dropped silently.
    /// </summary>
    private void ChangeOwn<T>(OwnPlace<T> place, T value)
    {
        // The ref must be passed on as it is: a local copy would be compared and changed while the
        // record kept its old value.
        if (Own is { } own) Change(ref place(own), value);
    }
}
