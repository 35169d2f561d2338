using Shared.StaticData;

namespace Honeymoor.Game.Player;

/// <summary>The formations of every mode, by number from 0.</summary>
public sealed partial class DataManager
{
    public Dictionary<eDefinePresetType, List<FormationData>> FormationDataDict { get; } = [];

    /// <summary>The formation that the server holds as chosen.</summary>
    public Dictionary<eDefinePresetType, int> FormationSelectedNumDict { get; } = [];

    /// <summary>The battle power that was last shown for each mode.</summary>
    public Dictionary<eDefinePresetType, long> FormationBattlePower { get; } = [];

    /// <summary>The fallen party is about to be revived, so its end isn't told again.</summary>
    public bool FormationReviveRequested { get; set; }

    /// <summary>How many heroes may fight together; grows along the field.</summary>
    public int MaxTeamCapacity { get; private set; }

    /// <summary>A formation. One that was never saved is the field's chosen one, whatever that is by now.</summary>
    public FormationData GetFormationData(eDefinePresetType type, int num)
    {
        if (FindSavedFormation(type, num) is { } saved) return saved;
        var name = FormationData.DefaultName(num);
        return FindSavedFormation(eDefinePresetType.PresetField, FormationNum) is { } field ? new FormationData(field) { Name = name } : new FormationData(name);
    }

    /// <summary>Copies to be edited; <see cref="SetFormationDatas"/> takes them back.</summary>
    public List<FormationData> GetFormationDatas(eDefinePresetType type, int least = 0) =>
        [.. Enumerable.Range(0, Math.Max(GetFormationList(type).Count, least)).Select(num => new FormationData(GetFormationData(type, num)))];

    public void SetFormationDatas(eDefinePresetType type, IReadOnlyList<FormationData> presets)
    {
        var stored = GetFormationList(type);
        for (var i = 0; i < presets.Count; i++)
        {
            if (i < stored.Count) stored[i].CopyFrom(presets[i]);
            else stored.Add(new FormationData(presets[i]));
        }
    }

    public void SetFormationData(eDefinePresetType type, int num, FormationData? preset)
    {
        var stored = GetStoredFormation(type, num);
        if (preset is not null) stored.CopyFrom(preset);
    }

    /// <summary>Without slots the formation is only made sure to exist.</summary>
    public void SetFormationData(eDefinePresetType type, int num, string name = "", IReadOnlyList<(long HeroTID, short Slot)>? slots = null)
    {
        var stored = GetStoredFormation(type, num);
        if (slots is not null) stored.SetFormation(name, slots);
    }

    public void ClearFormationData()
    {
        FormationDataDict.Clear();
        FormationSelectedNumDict.Clear();
    }

    /// <summary>Takes the formations of one mode from the server. Those of the field that have no name go by their numbers.</summary>
    public void AddFormationData(PresetDataPacket record)
    {
        var type = (eDefinePresetType)record.Type;
        var isField = type == eDefinePresetType.PresetField;
        var presets = new List<FormationData>(record.Preset.Count);
        FormationDataDict[type] = presets;
        FormationSelectedNumDict[type] = record.PresetNumber;
        if (isField) FormationNum = record.PresetNumber;
        foreach (var (name, slots) in record.Preset)
        {
            var preset = new FormationData();
            preset.SetFormation(isField && name.Length == 0 && slots.Count > 0 ? FormationData.DefaultName(presets.Count) : name, slots);
            presets.Add(preset);
        }
    }

    /// <summary>The most heroes in any formation of the field.</summary>
    public int GetLargestFieldFormation() =>
        FormationDataDict.GetValueOrDefault(eDefinePresetType.PresetField)?.Select(static preset => preset.HeroDict.Count).DefaultIfEmpty().Max() ?? 0;

    public void CalculateMaxTeamCapacity()
    {
        var old = MaxTeamCapacity;
        MaxTeamCapacity = Tables.Group<TeamSlotOpenDataGroup>()?.GetCapacity(MaxMapRank) ?? 0;
        if (old == 0 || old == MaxTeamCapacity) return;
        Marketing?.TeamCapacityChanged(old, MaxTeamCapacity);
        Dispatch(EventType.OpenAccountSlotOpenPopup);
    }

    /// <summary>The battle power of the formation that fights on the present map, as last shown.</summary>
    public long GetCurrentMapBattlePower() => FormationBattlePower.GetValueOrDefault(CurrentMapType switch
    {
        eDefineMapType.Field => eDefinePresetType.PresetField,
        eDefineMapType.Arena => eDefinePresetType.PresetArena,
        eDefineMapType.Dungeon => eDefinePresetType.PresetDungeon,
        eDefineMapType.Tower => eDefinePresetType.PresetTower,
        eDefineMapType.BossRush => eDefinePresetType.PresetBossRush,
        eDefineMapType.Special => eDefinePresetType.PresetSpecialDungeon,
        _ => eDefinePresetType.None,
    });

    /// <summary>
    /// The combined power of a formation's heroes, kept for the reports of battles. Modes with a chosen formation count
    /// that one, whatever the number. None while nobody can count it.
    /// </summary>
    public long? GetBattlePower(eDefinePresetType presetType, int presetNum)
    {
        if (Runtime.Services.Find<IHeroPower>() is not { } counter) return null;
        var power = 0L;
        foreach (var tID in GetFormationData(presetType, GetSelectedFormationNum(presetType) ?? presetNum).HeroDict.Keys)
        {
            if (FindHeroData(tID) is { } hero) power += counter.GetPower(hero, presetType);
        }
        return FormationBattlePower[presetType] = power;
    }

    private int? GetSelectedFormationNum(eDefinePresetType presetType) => presetType switch
    {
        eDefinePresetType.PresetField => FormationNum,
        eDefinePresetType.PresetArena or eDefinePresetType.PresetArenaOther => ArenaFormationNum,
        eDefinePresetType.PresetDungeon or eDefinePresetType.PresetSpecialDungeon => DungeonFormationNum,
        eDefinePresetType.PresetTower => TowerFormationNum,
        eDefinePresetType.PresetBossRush => BossRushFormationNum,
        _ => null,
    };

    private FormationData? FindSavedFormation(eDefinePresetType type, int num) =>
        FormationDataDict.GetValueOrDefault(type)?.ElementAtOrDefault(num) is { IsSaved: true } saved ? saved : null;

    private FormationData GetStoredFormation(eDefinePresetType type, int num)
    {
        var presets = GetFormationList(type);
        while (presets.Count <= num) presets.Add(new FormationData());
        return presets[num];
    }

    private List<FormationData> GetFormationList(eDefinePresetType type)
    {
        if (!FormationDataDict.TryGetValue(type, out var presets)) FormationDataDict.Add(type, presets = []);
        return presets;
    }
}
