using System.Globalization;

namespace Korvath.Service.Internal;

// What pages are told, and the way to them by the page that keeps it for them.
public abstract partial class WebViewContents
{
    /// <summary>What the publisher's pages want to know of the player, the game and the device.</summary>
    protected virtual Dictionary<string, string?> GetCookies()
    {
        var (player, device, configuration) = (Service.GetPlayer(), Service.GetDeviceInfo(), Service.GetConfiguration());
        var language = Service.GetLocalization().GetLanguageCode();
        var screen = device.GetScreenSize();
        var channels = new Dictionary<string, string?>();
        // Several channels may have the same code; the last one stands for them.
        foreach (var channel in ModelUtility.CreateArray(player.GetLinkedChannels()))
            channels[channel.ChannelCode.ToString(CultureInfo.InvariantCulture)] = channel.ChannelId;
        var cookies = new Dictionary<string, string?>
        {
            ["KVCity"] = player.GetCityName(),
            ["KVChannelUserID"] = JsonComplex.ToJson(channels),
            ["KVCountryCode"] = player.GetCountryCode(),
            ["KVDeviceKey"] = device.GetKvDeviceKey(),
            ["KVDeviceLanguage"] = language,
            ["KVDeviceModel"] = device.GetDeviceModel(),
            ["KVGameCode"] = configuration.GetGameCode(),
            ["KVGameToken"] = player.GetAccessToken(),
            ["KVJoinedCountryCode"] = player.GetJoinedCountryCode(),
            ["KVLanguage"] = language,
            ["KVLocalizedLevel"] = "1",
            ["KVManufacturer"] = device.GetManufacturer(),
            ["KVMarketType"] = configuration.GetMarket(),
            ["KVModel"] = device.GetModel(),
            ["KVNetworkStatus"] = device.GetNetworkKind(),
            ["KVOSVersion"] = device.GetOsVersion(),
            ["KVPlatform"] = device.GetPlatformName(),
            ["KVPlayerID"] = player.IsSignedIn() ? player.GetPlayerId() : "",
            ["KVRegion"] = player.GetRegion(),
            ["KVScreenSize"] = string.Create(CultureInfo.InvariantCulture, $"{screen.X}, {screen.Y}"),
            ["KVSDKVersion"] = ServiceConstants.Version,
            ["KVTimeZone"] = device.GetTimeZoneForDaylightSavingTime(),
            ["KVWebViewType"] = UseExternalBrowser() ? "browser" : "webview",
            ["KVWorld"] = player.GetWorldId(),
            ["KVBuildCode"] = configuration.GetBuildCode().ToString(),
        };
        if (player.GetCharacterId() is { Length: > 0 } characterId) cookies["KVCharacterID"] = characterId;
        return cookies;
    }

    /// <summary>The page that keeps the cookies and leads on. It gets the player's token, so it must be safe to ask.</summary>
    protected bool TryGetRedirectCookieUrl(out string url)
    {
        var isKnown = Service.GetVexa2().TryGetConstants("redirectCookieUrl", out string? text) && UrlUtility.IsSafeServerUrl(text);
        url = isKnown ? text! : "";
        return isKnown;
    }

    /// <summary>The way to a page by the one that keeps the cookies.</summary>
    protected static string CreateUrl(string redirectCookieUrl, string redirectUrl, IReadOnlyDictionary<string, string?>? parameters)
    {
        if (redirectCookieUrl.Length == 0) return redirectCookieUrl;
        var query = parameters is null ? [] : new Dictionary<string, string?>(parameters);
        query.Remove("redirect_url");
        // A new dictionary keeps the order once nothing was removed from it.
        return UrlUtility.CombineQuery(redirectCookieUrl, new Dictionary<string, string?>(query) { ["redirect_url"] = redirectUrl });
    }

    protected static bool TryCreateUrl(string redirectCookieUrl, string redirectUrl, IReadOnlyDictionary<string, string?>? parameters, out string url)
    {
        url = redirectUrl.Length == 0 ? redirectCookieUrl : CreateUrl(redirectCookieUrl, redirectUrl, parameters);
        return UrlUtility.IsValidHttpOrHttpsOrFileUrl(url);
    }

    /// <summary>Whether the page is one of the publisher's, which get to know who plays.</summary>
    protected static bool IsUrlMatchPraxRegexPattern(string? url) => PublisherPages.MatchesPattern(url);
}
