namespace Korvath.Service.Core.Localization;

/// <inheritdoc cref="ILocalization"/>
public sealed class Localization : ILocalization, ILocalizationEvent, IInitialize, IReset
{
    private const string SavedLanguageKey = "Korvath.Localization.Language";

    private readonly IDeviceInfo _deviceInfo;
    private readonly LocalizationStringTable _stringTable = new();
    private readonly List<LoadedStringTableInfo> _loadedStringTableInfoList = [];
    private readonly LocalizationLanguageTable? _languageTable = ServiceResources.Load<LocalizationLanguageTable>(LocalizationLanguageTable.Path);
    private LocalizationLanguage _language;
    private bool _initialized;

    public Localization(IDeviceInfo deviceInfo)
    {
        _deviceInfo = deviceInfo;
        SetLocalizationLanguage(SavedLanguage);
    }

    public NotificationDelegate<ILocalization>? OnChangeLanguageEvent { get; set; }

    private static Language SavedLanguage
    {
        get => (Language)Preferences.GetInt(SavedLanguageKey);
        set
        {
            Preferences.SetInt(SavedLanguageKey, (int)value);
            Preferences.Save();
        }
    }

    public Language GetLanguage() => _language.IsValid ? _language.Language : SavedLanguage;

    public string? GetLocaleCode() => _language.DefaultSystemLanguageCode;

    public string? GetLanguageCode() => _language.LanguageCode;

    public LocalizationLanguage GetLocalizationLanguage() => _language;

    public Language GetSystemLanguage() => TryGetSystemLanguage(out var language) ? language.Language : Language.System;

    public bool SetLanguage(Language language)
    {
        if (!_initialized || !SetLocalizationLanguage(language)) return false;
        _stringTable.Clear();
        foreach (var table in _loadedStringTableInfoList) Load(table);
        SavedLanguage = language;
        OnChangeLanguageEvent?.Invoke(this);
        return true;
    }

    public string? GetLocalizedString(string? key) => _stringTable.GetLocalizedString(key, null);

    public bool TryGetLocalizedString(string? key, out string? text) => _stringTable.TryGetLocalizedString(key, out text);

    public bool SetLocalizedStrings(string path, string assetName)
    {
        var table = new LoadedStringTableInfo(path, assetName);
        if (!_initialized || !Load(table)) return false;
        _loadedStringTableInfoList.Remove(table);
        _loadedStringTableInfoList.Add(table);
        return true;
    }

    public void Initialize() => _initialized = true;

    public void Reset()
    {
        _loadedStringTableInfoList.Clear();
        _stringTable.Clear();
        Preferences.Reset(SavedLanguageKey);
        SetLocalizationLanguage(SavedLanguage);
        _initialized = false;
    }

    private bool SetLocalizationLanguage(Language language)
    {
        if (!(language == Language.System ? TryGetSystemLanguage(out var found) : TryGetLanguage(language, out found))) return false;
        _language = found;
        return true;
    }

    private bool TryGetSystemLanguage(out LocalizationLanguage language)
    {
        language = default;
        return _languageTable is { } table
            && (table.TryGetItem(_deviceInfo.GetDeviceLanguageCode(), out language)
                || table.TryGetItemByEngineLanguage(_deviceInfo.GetDeviceEngineLanguage(), out language)
                || table.TryGetItem(table.FallbackLanguage, out language));
    }

    private bool TryGetLanguage(Language chosen, out LocalizationLanguage language)
    {
        language = default;
        return _languageTable is { } table && (table.TryGetItem(chosen, out language) || table.TryGetItem(table.FallbackLanguage, out language));
    }

    private bool Load(LoadedStringTableInfo table)
    {
        if (!_language.IsValid) return false;
        for (var folder = _language.LocalizationFolderName ?? ""; folder != ""; folder = LocalizationUtility.WithoutLastPart(folder))
        {
            if (Load(table, folder)) return true;
        }
        return _languageTable?.FallbackLocalizationFolderName is { } fallback && Load(table, fallback);
    }

    private bool Load(LoadedStringTableInfo table, string folder)
    {
        if (ServiceResources.Load<LocalizationStringTableData>($"{table.Path}/{folder}/{table.AssetName}") is not { } data) return false;
        foreach (var item in data.Items ?? []) _stringTable.SetLocalizedString(item.Key, item.Value);
        return true;
    }

    private readonly record struct LoadedStringTableInfo(string Path, string AssetName);
}
