/*
 * Opens a page whose address the caller supplies, after checking it in CheckPossibleToOpen. The
 * checks form one chain in which a single branch runs, so the listener is given either a refusal
 * with its code or one request. An address that matches the pattern goes through the redirect page
 * with the cookies; others are opened as they are.
 */
namespace Korvath.Service.Internal;

/// <summary>Any page that the game or a link names.</summary>
public sealed class CommonWebView(IService service, string? url)
    : WebViewContents(service, "CommonWebView", "Korvath.Service.WebView.CommonWebView.Internal.CommonWebView"), ICommonWebView
{
    /// <summary>A page without ties to the game can as well open in the system's browser, where the game can't show it.</summary>
    public override bool UseExternalWebBrowserForPC => !Service.GetWebView().IsWebViewSupported();

    protected override WebViewConfiguration GetContentsConfigurationInternal() =>
        WebViewConfiguration.Create(useFloatingBackButton: true, useScrollBar: !Service.GetDeviceInfo().IsMobile(), name: Name);

    protected override WebViewConfiguration OverrideVexa2ConfigurationInternal(WebViewConfiguration configuration)
    {
        // The overrides take the configuration by ref and may put another in its place, so the
        // variable has to be returned and not the argument.
        var changed = WebViewConfiguration.Create(configuration);
        WebViewContentsOverrideVexa2.OverrideStrokeColor(ref changed);
        WebViewContentsOverrideVexa2.OverrideUseFloatingBackButton("commonWebViewFloatingBackButton", ref changed);
        return changed;
    }

    protected override void CheckPossibleToOpen(ResultDelegate<IResult, WebViewRequest[]?> listener)
    {
        var trace = CheckTrace;
        trace.Log("Url", url);
        // Links come from pages, and only the game itself opens files.
        var isValid = IsFromDeepLink() ? UrlUtility.IsValidHttpOrHttpsUrl(url) : UrlUtility.IsValidHttpOrHttpsOrFileUrl(url);
        // The order decides the code: an empty address is invalid too, but gets 30044701 here and
        // not 30044702. Links skip the check for today, so a page hidden for the day still opens
        // from one. If no redirect address is to be had, the page is opened directly and not
        // refused.
        if (string.IsNullOrEmpty(url)) Refuse(listener, trace, "IsUrlNotEmpty", 30044701, "url is empty");
        else if (!isValid) Refuse(listener, trace, "IsUrlValid", ResultFactory.CreateResult(30044702, "url is invalid", 0, url));
        else if (!IsFromDeepLink() && !IsPossibleToShowToday(url)) Refuse(listener, trace, "IsPossibleToShowToday", 10034703, "Not show today");
        else if (!IsUrlMatchPraxRegexPattern(url) || !TryGetRedirectCookieUrl(out var redirectCookieUrl)) Accept(listener, trace, new WebViewRequest(url));
        else if (TryCreateUrl(redirectCookieUrl, url, GetCookies(), out var page)) Accept(listener, trace, new WebViewRequest(page, url));
        else Refuse(listener, trace, "IsUrlValid", ResultFactory.CreateResult(ErrorType.UNKNOWN, "url is invalid", 0, page));
    }
}
