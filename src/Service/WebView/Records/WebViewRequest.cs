namespace Korvath.Service;

/// <summary>One page to open. The default value stands for none.</summary>
public record struct WebViewRequest
{
    public WebViewRequest(
        string? url, string? redirectUrl = null, IReadOnlyDictionary<string, string?>? headers = null, IReadOnlyDictionary<string, string?>? cookies = null)
    {
        (IsValid, Url, Headers, Cookies) = (true, url, headers, cookies);
        RedirectUrl = string.IsNullOrEmpty(redirectUrl) ? url : redirectUrl;
    }

    /// <summary>A page that is reached by way of another, which keeps the cookies for it.</summary>
    public WebViewRequest(string redirectCookieUrl, IReadOnlyDictionary<string, string?>? cookies, string redirectUrl)
    {
        var query = cookies is null ? [] : new Dictionary<string, string?>(cookies);
        query["redirect_url"] = redirectUrl;
        (IsValid, Url, RedirectUrl) = (true, UrlUtility.CombineQuery(redirectCookieUrl, query), redirectUrl);
    }

    /// <summary>What is loaded first.</summary>
    [JsonKey("url")]
    public string? Url { get; set; }

    /// <summary>Where that leads in the end; marks of the player are kept under it.</summary>
    [JsonKey("redirectUrl")]
    public string? RedirectUrl { get; set; }

    /// <summary>For the first request alone.</summary>
    [JsonKey("headers")]
    public IReadOnlyDictionary<string, string?>? Headers { get; set; }

    [JsonKey("isValid")]
    public bool IsValid { get; set; }

    /// <summary>Set before the page loads.</summary>
    [JsonKey("cookies")]
    public IReadOnlyDictionary<string, string?>? Cookies { get; set; }

    public static bool TryGetFromJsonText(string? json, out WebViewRequest request) => JsonComplex.TryGetFromJson(json, out request);

    public static string ToJsonString(WebViewRequest request) => request.ToJsonString();

    public readonly string ToJsonString(bool prettyPrint = false) => JsonComplex.ToJson(this, prettyPrint);
}
