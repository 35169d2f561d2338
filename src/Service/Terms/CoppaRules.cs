using System.Globalization;

namespace Korvath.Service.Internal;

/// <summary>Which rules about children hold where the player is.</summary>
internal sealed class CoppaRules
{
    public CoppaRules(IService service)
    {
        var vexa2 = service.GetVexa2();
        var country = service.GetPlayer().GetCountryCode()?.Trim() ?? "";
        CoppaAge = FindCoppaAge(vexa2, country);
        IsCoppaCountry = vexa2.TryGetConstants("useCoppa", out bool useCoppa) && useCoppa && CoppaAge > 0;
        var switchKey = service.GetDeviceInfo().GetOsCode() switch
        {
            OsCode.Android => "useAgeGateAndroid",
            OsCode.iOS => "useAgeGateiOS",
            _ => null,
        };
        IsAgeGateCountry = switchKey is not null && vexa2.TryGetConstants(switchKey, out bool useAgeGate) && useAgeGate && !IsRestricted(vexa2, country);
        AdultAge = vexa2.TryGetConstants("ageGateAdultAge", out int adultAge) ? adultAge : -1;
        DefaultDate = vexa2.TryGetConstants("coppaDefaultDate", out string? text)
            && DateTime.TryParse(text, CultureInfo.InvariantCulture, DateTimeStyles.None, out var date) ? date : default;
    }

    /// <summary>Parents must agree before a child may play.</summary>
    public bool IsCoppaCountry { get; }

    /// <summary>Nobody may follow children through other programs.</summary>
    public bool IsAgeGateCountry { get; }

    /// <summary>From this age on nobody has to ask their parents; -1 where there is no such rule.</summary>
    public int CoppaAge { get; }

    /// <summary>The same for <see cref="IsAgeGateCountry"/>.</summary>
    public int AdultAge { get; }

    /// <summary>Stands in the fields for the birthday; the first of all days for none.</summary>
    public DateTime DefaultDate { get; }

    private static int FindCoppaAge(IVexa2 vexa2, string country)
    {
        if (!vexa2.TryGetConstants("coppaCountries", out string? text) || !JsonComplex.TryGetFromText(text, out Dictionary<string, int>? ages) || ages is null)
            return -1;
        foreach (var (name, age) in ages)
        {
            if (name.Trim() == country) return age;
        }
        return -1;
    }

    /// <summary>The list is written like one of a script, with brackets and quotes.</summary>
    private static bool IsRestricted(IVexa2 vexa2, string country) =>
        vexa2.TryGetConstants("ageGateRestrictedCountries", out string? text)
        && (text ?? "").Split(',').Any(name => name.Trim(' ', '[', ']', '\'', '"') == country);
}
