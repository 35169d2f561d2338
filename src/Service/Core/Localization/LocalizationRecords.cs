namespace Korvath.Service;

/// <summary>The languages of the SDK, by the numbers under which a choice is stored.</summary>
public enum Language
{
    /// <summary>The device decides.</summary>
    System,
    Korean,
    Japanese,
    English,
    Thai,
    ChineseSimplified,
    ChineseTraditional,
    Turkish,
    Arabic,
    French,
    Italian,
    German,
    Spanish,
    Portuguese,
    Indonesian,
    Russian,
    Dutch,
    Vietnamese,
    Greek,
    Norwegian,
    Danish,
    Romanian,
    Swedish,
    SpanishLatinAmerica,
    Czech,
    PortugueseBrazil,
    Polish,
    Finnish,
    Hindi,
}

/// <summary>One language; an empty record stands for none.</summary>
public record struct LocalizationLanguage
{
    /// <summary>What the publisher's servers call it.</summary>
    public string? LanguageCode { get; set; }

    /// <summary>Its locale, such as "de_DE".</summary>
    public string? DefaultSystemLanguageCode { get; set; }

    /// <summary>The codes with which a device asks for it.</summary>
    public string[]? SystemLanguageCodes { get; set; }

    public Language Language { get; set; }

    /// <summary>The system's language, when none of the codes fits.</summary>
    public string? EngineLanguage { get; set; }

    /// <summary>Written from right to left.</summary>
    public bool Rtl { get; set; }

    /// <summary>Where its texts are; "es-419" falls back to "es".</summary>
    public string? LocalizationFolderName { get; set; }

    /// <summary>A face of the look.</summary>
    public string? RegularFont { get; set; }

    /// <inheritdoc cref="RegularFont"/>
    public string? BoldFont { get; set; }

    public readonly bool IsValid => !string.IsNullOrEmpty(LanguageCode);

    public readonly bool ContainsSystemLanguageCode(string code) =>
        SystemLanguageCodes is not null && Array.Exists(SystemLanguageCodes, known => known.Equals(code, StringComparison.OrdinalIgnoreCase));
}

/// <summary>All languages that the SDK speaks. The first that fits counts.</summary>
public sealed class LocalizationLanguageTable
{
    public const string Path = "Localization/LocalizationLanguageTable";

    public LocalizationLanguage[]? Items { get; set; }

    public Language FallbackLanguage { get; set; }

    public string? FallbackLocalizationFolderName { get; set; }

    public bool TryGetItem(Language language, out LocalizationLanguage item) =>
        Find(known => language != Language.System && known.Language == language, out item);

    /// <param name="engineLanguage">The system's language; empty when it is unknown.</param>
    public bool TryGetItemByEngineLanguage(string? engineLanguage, out LocalizationLanguage item) =>
        Find(known => !string.IsNullOrEmpty(engineLanguage) && engineLanguage.Equals(known.EngineLanguage, StringComparison.OrdinalIgnoreCase), out item);

    /// <summary>Looks for the whole code first, then for ever less of it.</summary>
    public bool TryGetItem(string? systemLanguageCode, out LocalizationLanguage item)
    {
        for (var code = systemLanguageCode?.Replace('_', '-') ?? ""; code != ""; code = LocalizationUtility.WithoutLastPart(code))
        {
            if (Find(known => known.ContainsSystemLanguageCode(code), out item)) return true;
        }
        item = default;
        return false;
    }

    private bool Find(Predicate<LocalizationLanguage> fits, out LocalizationLanguage item)
    {
        var place = Items is null ? -1 : Array.FindIndex(Items, fits);
        item = place < 0 ? default : Items![place];
        return place >= 0;
    }
}

/// <summary>The texts of one module in one language.</summary>
public sealed class LocalizationStringTableData
{
    public string? Language { get; set; }

    public LocalizationStringTableDataItem[]? Items { get; set; }
}

public record struct LocalizationStringTableDataItem
{
    public string Key { get; set; }

    public string Value { get; set; }
}

/// <summary>The texts of all modules in the current language; the first one to bring a key keeps it.</summary>
public sealed class LocalizationStringTable
{
    private readonly Dictionary<string, string> _texts = new(StringComparer.Ordinal);

    public bool SetLocalizedString(string key, string value) => _texts.TryAdd(key, value);

    public bool TryGetLocalizedString(string? key, out string? value)
    {
        value = null;
        return key is not null && _texts.TryGetValue(key, out value);
    }

    public string? GetLocalizedString(string? key, string? fallback) => TryGetLocalizedString(key, out var value) ? value : fallback;

    public void Clear() => _texts.Clear();
}

public static class LocalizationUtility
{
    public static bool IsLanguageCodeValid(string? code) => !string.IsNullOrEmpty(code);

    /// <summary>"pt" for "pt-BR", nothing for "pt".</summary>
    internal static string WithoutLastPart(string code) => code[..Math.Max(0, code.LastIndexOf('-'))];
}
