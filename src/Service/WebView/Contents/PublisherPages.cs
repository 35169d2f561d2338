using System.Text.RegularExpressions;

namespace Korvath.Service.Internal;

/// <summary>Tells the publisher's own pages from all others.</summary>
internal static class PublisherPages
{
    private static readonly TimeSpan Patience = TimeSpan.FromMilliseconds(100);

    private static readonly string[] Addresses =
    [
        "redirectCookieUrl", "noticeUrl", "webviewUrl", "consultUrl", "promotionUrl", "gameGuideUrl", "couponUrl", "forumWebViewUrl", "forumServerUrl", "authUrl",
        "coppaUrl", "ageGateUrl",
        "emailAuthViewUrl", "apisUrl", "deviceWebViewUrl", "unrestrictionWebViewUrl",
    ];

    private static IVexa2 Vexa2 => ServiceFactory.GetService().GetVexa2();

    /// <summary>
    /// Whether the host is one that the publisher's pattern names. The pattern must cover its end and begin with it, with
    /// a part of it or with the scheme: a host that only contains the publisher's name is somebody else's.
    /// </summary>
    public static bool MatchesPattern(string? url)
    {
        if (!TryParse(url, out var address) || !Vexa2.TryGetConstants("praxRegexPattern", out string? pattern) || string.IsNullOrEmpty(pattern)) return false;
        try
        {
            return Regex.IsMatch($"{address.Scheme}://{address.Host}", $@"(?<=^|://|\.)(?:{pattern})\z", RegexOptions.CultureInvariant, Patience);
        }
        catch (Exception error) when (error is ArgumentException or RegexMatchTimeoutException)
        {
            return false;
        }
    }

    /// <summary>Whether a page may use what belongs to the player and the game: it comes safely, and from the publisher.</summary>
    public static bool IsTrusted(string? url) =>
        TryParse(url, out var address) && UrlUtility.IsSafeServerUrl(address.AbsoluteUri)
        && (Array.Exists(Addresses, key => Vexa2.TryGetConstants(key, out string? known) && TryParse(known, out var own) && own.Authority == address.Authority)
            || MatchesPattern(url));

    /// <summary>An address that names its scheme; on some systems a plain path would count as one, too.</summary>
    public static bool TryParse(string? url, [System.Diagnostics.CodeAnalysis.NotNullWhen(true)] out Uri? address)
    {
        address = null;
        return url is not null && url.Contains(':', StringComparison.Ordinal) && !url.StartsWith('/') && Uri.TryCreate(url, UriKind.Absolute, out address);
    }
}
