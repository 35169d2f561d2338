/*
 * Keeps two separate pieces of player state: numbered mastery presets, and one learned trait row
 * for each chain. UpdateMastery applies the records to the presets and lets InitMastery fill the
 * gaps; MasteryToPacket turns them back into packets. SetMasteryData only adds to or overwrites
 * the traits, so ResetTraitMasteryInfo must run first where a new list is to replace the old one.
 */
using System.Globalization;

namespace Honeymoor.Game.Player;

/// <summary>Presets of masteries, and the traits that were learned.</summary>
public sealed partial class DataManager
{
    private const int MasteryPresetCount = 5;

    /// <summary>
    /// Sorted by preset number, so MasteryToPacket lists the presets in ascending order.
    /// </summary>
    private readonly SortedDictionary<int, MasteryData> _masteries = [];

    public int CurrentMasteryPreset { get; set; }

    /// <summary>The highest trait of each chain.</summary>
    public Dictionary<int, TableTraitMastery> TraitMasteryInfo { get; } = [];

    public void UpdateMastery(IReadOnlyList<MasteryDataPacket> records, int selectedPreset)
    {
        foreach (var record in records) GetMastery((int)record.Type).Apply(record);
        CurrentMasteryPreset = selectedPreset;
        // Comes after the records, so names they bring stay and only blank ones get a default.
        InitMastery();
    }

    /// <summary>Makes sure that every preset exists and has a name.</summary>
    public void InitMastery()
    {
        for (var preset = 1; preset <= MasteryPresetCount; preset++)
        {
            var mastery = GetMastery(preset);
            if (string.IsNullOrWhiteSpace(mastery.MasteryName))
                mastery.ApplyName(string.Create(CultureInfo.InvariantCulture, $"{Texts.Find("UI_Mastery_Title_1")}{preset}"));
        }
    }

    public MasteryData GetMastery(int preset)
    {
        // A number not seen before gets a new preset here, so even a read can add an entry that
        // MasteryToPacket then includes.
        if (!_masteries.TryGetValue(preset, out var mastery)) _masteries.Add(preset, mastery = new MasteryData());
        return mastery;
    }

    public MasteryData GetCurrentMastery() => GetMastery(CurrentMasteryPreset);

    /// <summary>All presets as the server takes them.</summary>
    public List<MasteryDataPacket> MasteryToPacket() =>
        [.. _masteries.Select(static entry => new MasteryDataPacket { Type = entry.Key, Name = entry.Value.MasteryName, Members = entry.Value.ToList() })];

    public Dictionary<int, string> GetMasteryTabTexts() => _masteries.ToDictionary(static entry => entry.Key, static entry => entry.Value.MasteryName);

    public void UpdateMasteryUnlockLevel(long unlockLevel)
    {
        BrevansData.MasteryLevel = unlockLevel;
        Dispatch(EventType.MasterySkillUnlockUpdate);
    }

    public void ResetTraitMasteryInfo() => TraitMasteryInfo.Clear();

    /// <summary>Takes learned traits; of one chain the last one counts.</summary>
    public void SetMasteryData(IReadOnlyList<long>? tIDs)
    {
        foreach (var tID in tIDs ?? [])
        {
            // An id without a row is skipped. Index is not compared, so the order of the list
            // decides which row of a Group stays.
            if (Tables.Get<TableTraitMastery>(tID) is { } row) TraitMasteryInfo[row.Group] = row;
        }
    }

    public TableTraitMastery? GetCurrentTraitMasteryInfo(int groupID) => TraitMasteryInfo.GetValueOrDefault(groupID);

    public List<TableTraitMastery> GetCurrentTraitMasteryList() => [.. TraitMasteryInfo.Values];

    /// <summary>
    /// Each row adds its Index plus one: chains at Index 2 and 0 give 3 + 1 = 4.
    /// </summary>
    public int GetTraitMasteryInfoTotalCount() => TraitMasteryInfo.Values.Sum(static row => row.Index + 1);
}
