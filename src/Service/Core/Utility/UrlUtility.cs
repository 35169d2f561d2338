/*
 * Builds addresses from segments and query values, and tests text against lists of allowed
 * prefixes. The checks rest on one another: IsValidUrl needs well-formed absolute text and a
 * matching prefix, the HTTP checks choose the prefixes for it, and IsSafeServerUrl then looks at
 * scheme and host. Nothing here keeps state.
 */
using System.Text;

namespace Korvath.Service.Core.Utility;

/// <summary>Puts addresses together and checks them.</summary>
public static class UrlUtility
{
    public const string PREFIX_HTTP = "http://";
    public const string PREFIX_HTTPS = "https://";
    public const string PREFIX_FILE = "file://";
    public const string PREFIX_DATA = "data:";

    /// <summary>Joins segments with single slashes.</summary>
    public static string Combine(params string?[]? segments)
    {
        if (segments is not { Length: > 0 }) return "";
        // Loses trailing slashes alone, so the two slashes inside a scheme stay.
        var url = new StringBuilder((segments[0] ?? "").TrimEnd('/'));
        // A null or empty segment still adds its slash: "a", null, "b" gives "a//b".
        foreach (var segment in segments.AsSpan(1)) url.Append('/').Append(segment?.Trim('/'));
        return url.ToString();
    }

    /// <summary>Adds a query; values are encoded, names are not.</summary>
    public static string CombineQuery(string path, IReadOnlyDictionary<string, string?>? query)
    {
        // The path must not hold a query yet, because the first pair starts with '?' whatever the
        // path contains.
        var url = new StringBuilder(path);
        var mark = '?';
        foreach (var (name, value) in query ?? new Dictionary<string, string?>())
        {
            url.Append(mark).Append(name).Append('=').Append(HttpUtility.UrlEncode(value));
            mark = '&';
        }
        return url.ToString();
    }

    public static bool IsValidUrl(string? url, params string[] prefixes) =>
        !string.IsNullOrEmpty(url) && Uri.IsWellFormedUriString(url, UriKind.Absolute) && IsValidPrefix(url, prefixes);

    public static bool IsValidHttpOrHttpsUrl(string? url) => IsValidUrl(url, PREFIX_HTTPS, PREFIX_HTTP);

    public static bool IsValidHttpOrHttpsOrFileUrl(string? url) => IsValidUrl(url, PREFIX_HTTPS, PREFIX_HTTP, PREFIX_FILE);

    public static bool IsDataUrl(string? url) => url?.StartsWith(PREFIX_DATA, StringComparison.Ordinal) ?? false;

    public static bool IsValidPrefix(string url, params string[] prefixes) =>
        Array.Exists(prefixes, prefix => url.StartsWith(prefix, StringComparison.Ordinal));

    /// <summary>Whether a server may be asked there: what goes to another machine must be encrypted.</summary>
    public static bool IsSafeServerUrl(string? url) =>
        IsValidHttpOrHttpsUrl(url) && new Uri(url!) is var address && (address.Scheme == Uri.UriSchemeHttps || address.IsLoopback);
}
