using System.Globalization;
using Shared.StaticData;

namespace Honeymoor.Game.Player;

/// <summary>Presets of masteries, and the traits that were learned.</summary>
public sealed partial class DataManager
{
    private readonly SortedDictionary<int, MasteryData> _masteries = [];

    private readonly Dictionary<eContentsType, int> _masteryPresets = [];

    /// <summary>The plan that the field uses, and every content without one of its own.</summary>
    public int CurrentMasteryPreset { get; set; }

    /// <summary>The highest trait of each chain.</summary>
    public Dictionary<int, TableTraitMastery> TraitMasteryInfo { get; } = [];

    public void UpdateMastery(IReadOnlyList<MasteryDataPacket> records, int selectedPreset)
    {
        foreach (var record in records) GetMastery((int)record.Type).Apply(record);
        CurrentMasteryPreset = selectedPreset;
        InitMastery();
    }

    /// <summary>Makes sure that every preset exists and has a name.</summary>
    public void InitMastery()
    {
        for (var preset = 1; preset <= TableMastery.PlanCount; preset++)
        {
            var mastery = GetMastery(preset);
            if (string.IsNullOrWhiteSpace(mastery.MasteryName))
                mastery.ApplyName(string.Create(CultureInfo.InvariantCulture, $"{Texts.Find("UI_Mastery_Title_1")}{preset}"));
        }
    }

    /// <summary>Takes what the server tells of the plans that contents use.</summary>
    public void SetMasteryPresets(IReadOnlyList<(eContentsType Content, long Preset)> presets)
    {
        foreach (var (content, preset) in presets)
        {
            _masteryPresets[content] = (int)preset;
            if (content == eContentsType.Arena) ArenaMasteryNum = (int)preset;
        }
    }

    /// <summary>The plan that is in force in a content.</summary>
    public int GetMasteryPreset(eContentsType content) =>
        content == eContentsType.Field ? CurrentMasteryPreset : _masteryPresets.GetValueOrDefault(content, CurrentMasteryPreset);

    /// <summary>Chooses a mastery of its level. Other plans keep up: where they haven't come as far, they take the first of each level.</summary>
    public void ChooseMastery(int preset, TableMastery mastery)
    {
        GetMastery(preset).Apply(mastery.RequireLevel, mastery.ID);
        for (var other = 1; other <= TableMastery.PlanCount; other++)
        {
            var plan = GetMastery(other);
            while (plan.GetNextSelectableLevel() is var next && next != plan.GetMaxSelectedLevel() && next <= mastery.RequireLevel
                && Tables.Group<MasteryDataGroup>()?.FindLevel(next) is [var first, ..])
                plan.Apply(next, first.ID);
        }
    }

    public MasteryData GetMastery(int preset)
    {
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
            if (Tables.Get<TableTraitMastery>(tID) is { } row) TraitMasteryInfo[row.Group] = row;
        }
    }

    public TableTraitMastery? GetCurrentTraitMasteryInfo(int groupID) => TraitMasteryInfo.GetValueOrDefault(groupID);

    public List<TableTraitMastery> GetCurrentTraitMasteryList() => [.. TraitMasteryInfo.Values];

    public int GetTraitMasteryInfoTotalCount() => TraitMasteryInfo.Values.Sum(static row => row.Index + 1);
}
