namespace Honeymoor.Game.Player;

/// <summary>The settings of this device, alike for every account on it. Without a save nothing is stored.</summary>
public sealed partial class DataManager
{
    private delegate ref T Place<T>(SaveData save);

    public float MusicVolume
    {
        get => _saveData?.musicVolume ?? 0.5f;
        set
        {
            if (Change(static save => ref save.musicVolume, value)) SoundManager.Instance.SetMusicVolume(value);
        }
    }

    /// <summary>Of effects and sounds of the interface.</summary>
    public float EffectVolume
    {
        get => _saveData?.effectVolume ?? 0.5f;
        set
        {
            if (Change(static save => ref save.effectVolume, value)) ApplyEffectVolume();
        }
    }

    public bool SleepMode { get => _saveData?.sleepMode ?? true; set => Change(static save => ref save.sleepMode, value); }

    public bool DamageFont { get => _saveData?.damageFont ?? true; set => Change(static save => ref save.damageFont, value); }

    public bool SkillEffect { get => _saveData?.skillEffect ?? true; set => Change(static save => ref save.skillEffect, value); }

    /// <summary>The same switch, as the view of battles knows it.</summary>
    public bool EnableEffect { get => SkillEffect; set => SkillEffect = value; }

    public bool IsLowSpec { get => _saveData?.IsLowSpec ?? false; set => Change(static save => ref save.IsLowSpec, value); }

    /// <summary>Frames a second.</summary>
    public int FrameRate
    {
        get => _saveData?.FrameRate ?? Player.SaveData.DefaultFrameRate;
        set
        {
            if (!Change(static save => ref save.FrameRate, value)) return;
            _saveData!.FrameRateChanged = true;
            Runtime.Services.Get<Device>().FrameRate = value;
        }
    }

    /// <summary>The frame rate was chosen once, so nothing else may choose it.</summary>
    public bool FrameRateChanged => _saveData?.FrameRateChanged ?? false;

    /// <summary>The player last selected on this device; their own settings and archives go by it.</summary>
    public long BrevansID
    {
        get => _saveData?.brevansID ?? 0;
        set
        {
            if (Change(static save => ref save.brevansID, value)) _ownSave = null;
        }
    }

    /// <summary>The chosen formation of the field.</summary>
    public int FormationNum { get => _saveData?.formationNum ?? 0; set => Change(static save => ref save.formationNum, value); }

    public bool QuestPanelFolded { get => _saveData?.questPanelFolded ?? false; set => Change(static save => ref save.questPanelFolded, value); }

    public bool UserProfilePanelFolded
    {
        get => _saveData?.userProfilePanelFolded ?? false;
        set => Change(static save => ref save.userProfilePanelFolded, value);
    }

    /// <summary>The camera chosen for maps of the present kind; 0 without a map.</summary>
    public int CameraNum
    {
        get => World?.MapTable is { } map ? _saveData?.CameraDict.GetValueOrDefault(map.MapType) ?? 0 : 0;
        set
        {
            if (_saveData is null || World?.MapTable is not { } map) return;
            if (_saveData.CameraDict.TryGetValue(map.MapType, out var old) && old == value) return;
            _saveData.CameraDict[map.MapType] = value;
            SaveData();
        }
    }

    /// <summary>The id of a <see cref="TableLanguage"/> row. One that isn't offered, or that no font here has, becomes English.</summary>
    public int LanguageID
    {
        get => field == 0 ? field = PrefsManager.GetLanguage() : field;
        set
        {
            if (value == LanguageID) return;
            field = Tables.Get<TableLanguage>(value) is { Option: true } ? Languages.OrEnglish(value) : PrefsManager.English;
            Service?.SetLanguage(field);
            PrefsManager.SetLanguage(field);
            StartRoutine(LoadText());
        }
    }

    public string LanguageCode => Tables.Get<TableLanguage>(LanguageID)?.Code is { Length: > 0 } code ? code : "en";

    public string LanguageName => Tables.Get<TableLanguage>(LanguageID)?.Name is { Length: > 0 } name ? name : "English";

    private bool Change<T>(Place<T> place, T value) => _saveData is not null && Change(ref place(_saveData), value);

    private bool Change<T>(ref T place, T value)
    {
        if (EqualityComparer<T>.Default.Equals(place, value)) return false;
        place = value;
        SaveData();
        return true;
    }

    private void ApplyEffectVolume()
    {
        SoundManager.Instance.SetEffectVolume(EffectVolume);
        SoundManager.Instance.SetUIVolume(EffectVolume);
    }

    /// <summary>Brings the texts of the chosen language: all of them once the game has its tables, and till they are there the old ones stay.</summary>
    private static IEnumerator<Wait> LoadText()
    {
        if (Tables.IsInit) yield return Wait.For(Tables.LoadTextAsync());
        else Tables.LoadText();
        Dispatch(EventType.Language);
    }
}
