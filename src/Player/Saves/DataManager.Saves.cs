namespace Honeymoor.Game.Player;

/// <summary>The three files of this device: settings, arena fights and mail.</summary>
public sealed partial class DataManager
{
    private SaveFile<SaveData> _settingsFile = null!;
    private SaveFile<ArenaSaveData> _arenaFile = null!;
    private SaveFile<MailSaveData> _mailFile = null!;
    private SaveData? _saveData;

    /// <summary>The archive of arena fights; none until it is read, a moment after the start.</summary>
    public ArenaSaveData? ArenaSaveData { get; private set; }

    /// <summary>The archive of mail; none until it is read, a moment after the start.</summary>
    public MailSaveData? MailSaveData { get; private set; }

    /// <summary>Reads the settings, applies them, and begins to read the archives.</summary>
    public void LoadData()
    {
        _saveData = _settingsFile.Read();
        if (_saveData is not null) PrefsManager.SetFloat(PrefsManager.KeyType.MusicVolume, MusicVolume);
        else
        {
            _saveData = new SaveData();
            IsFirstOpen = true;
            if (!PrefsManager.HasLanguage) Service?.SetLanguage(PrefsManager.GetInitLanguage());
        }
        StartRoutine(LoadDataAsync());
        Languages.NoteMissingFont();
        Tables.LoadText();
        SoundManager.Instance.SetMusicVolume(MusicVolume);
        ApplyEffectVolume();
        Runtime.Services.Get<Device>().FrameRate = FrameRate;
        Dispatch(EventType.Language);
    }

    /// <summary>Stores the settings at the end of the frame.</summary>
    public void SaveData() => _settingsFile.Reserve();

    private void OpenSaveFiles()
    {
        var tables = TableManager.Instance;
        var folder = Runtime.Services.Get<Device>().DataFolder;
        var password = Settings.SavePassword;
        _settingsFile = new SaveFile<SaveData>(tables, Path.Combine(folder, "Save.sav"), password);
        _arenaFile = new SaveFile<ArenaSaveData>(tables, Path.Combine(folder, "ArenaSave.sav"), password, ArenaFormat.Create(Runtime.Log));
        _mailFile = new SaveFile<MailSaveData>(tables, Path.Combine(folder, "MailSave.sav"), password);
    }

    private IEnumerator<Wait> LoadDataAsync()
    {
        var (arena, mail) = (new ArenaSaveData(), new MailSaveData());
        yield return Wait.For(Task.Run(() =>
        {
            arena = _arenaFile.Read() ?? arena;
            mail = _mailFile.Read() ?? mail;
        }));
        // Fights of another version might end differently when they are shown.
        var version = Runtime.Services.Get<Device>().Version;
        if (arena.Version != version)
        {
            arena.Clear();
            arena.Version = version;
        }
        (ArenaSaveData, MailSaveData) = (arena, mail);
    }

    private void WriteReservedSaves()
    {
        var now = Clock.RealTime;
        if (_saveData is not null && _settingsFile.Write(_saveData, now)) PrefsManager.SetFloat(PrefsManager.KeyType.MusicVolume, MusicVolume);
        if (ArenaSaveData is not null && _arenaFile.IsReserved) _ = _arenaFile.WriteInBackground(ArenaSaveData.Copy, now);
        if (MailSaveData is not null) _mailFile.Write(MailSaveData, now);
    }

    /// <summary>Stores everything that is still waiting, as the program ends.</summary>
    private void FlushSaves()
    {
        SaveArena();
        if (_saveData is not null) _settingsFile.Write(_saveData, double.MaxValue);
        if (ArenaSaveData is not null) _arenaFile.Write(ArenaSaveData, double.MaxValue);
        if (MailSaveData is not null) _mailFile.Write(MailSaveData, double.MaxValue);
        SaveBoxCheckList();
        Tables.FlushSaves();
    }
}
