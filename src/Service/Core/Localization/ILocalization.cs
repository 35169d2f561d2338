namespace Korvath.Service;

/// <summary>The SDK's own language and texts, apart from the game's.</summary>
public interface ILocalization
{
    Language GetLanguage();

    /// <summary>The locale of the current language; absent without one.</summary>
    string? GetLocaleCode();

    /// <summary>What servers and pages are told; absent without a language.</summary>
    string? GetLanguageCode();
    LocalizationLanguage GetLocalizationLanguage();

    /// <summary>What the device would choose.</summary>
    Language GetSystemLanguage();

    /// <summary>Chooses a language for good; <see cref="Language.System"/> leaves it to the device.</summary>
    bool SetLanguage(Language language);

    /// <summary>Absent when no table has the key.</summary>
    string? GetLocalizedString(string? key);
    bool TryGetLocalizedString(string? key, out string? text);

    /// <summary>Adds the texts of a module, also in languages that are chosen later.</summary>
    bool SetLocalizedStrings(string path, string assetName);
}

public interface ILocalizationEvent
{
    NotificationDelegate<ILocalization>? OnChangeLanguageEvent { get; set; }
}
