/*
 * Opens the list of news and logs what the player does in it. CheckPossibleToOpen first wants a
 * sign-in and two addresses; at the intro, unless a link asked for it, the skip count, the check
 * for today and the number of news must also allow it. That number is asked of the server, so the
 * listener may be answered only after the method has returned, through AnswerCount.
 * NoticeWebViewDialogController then notes the time of opening and logs clicks and the closing.
 */
namespace Korvath.Service.Internal;

/// <summary>The list of the publisher's news.</summary>
public sealed class Notice(IService service, int location)
    : WebViewContents(service, "Notice", "Korvath.Service.WebView.Notice.Internal.Notice"), INotice
{
    /// <summary>Before the game begins: news come up by themselves there, so they wait until the player knows the game.</summary>
    public const int LOCATION_INTRO = 10001;
    /// <summary>
    /// Skips the checks of the intro, as does any other value than LOCATION_INTRO.
    /// </summary>
    public const int LOCATION_IN_GAME = 10002;

    /// <summary>
    /// Used only when the request for the count fails; a count of zero has its own code in
    /// AnswerCount.
    /// </summary>
    private static readonly AnswerCodes CountCodes = new(30044105, "webviewUrl is null or empty", 20014106, 40044107, 30054108);

    private readonly NoticeServer _server = new();

    public override WebViewDialogController CreateWebViewDialogControllerInternal(IWebViewDialog dialog, WebViewRequest request) =>
        new NoticeWebViewDialogController(this, dialog, request);

    protected override WebViewConfiguration GetContentsConfigurationInternal() => WebViewConfiguration.Create(useFloatingBackButton: true, name: Name);

    protected override WebViewConfiguration OverrideVexa2ConfigurationInternal(WebViewConfiguration configuration)
    {
        var changed = WebViewConfiguration.Create(configuration);
        WebViewContentsOverrideVexa2.OverrideStrokeColor(ref changed);
        WebViewContentsOverrideVexa2.OverrideUseTitleBar(ref changed);
        WebViewContentsOverrideVexa2.OverrideUseDim(ref changed);
        WebViewContentsOverrideVexa2.OverrideUseFloatingBackButton("noticeFloatingBackButton", ref changed);
        return changed;
    }

    protected override void CheckPossibleToOpen(ResultDelegate<IResult, WebViewRequest[]?> listener)
    {
        var trace = CheckTrace;
        if (!IsSignedIn())
        {
            Refuse(listener, trace, "IsSignedIn", 30064104, "gameToken is null or empty");
            return;
        }
        if (!TryGetRedirectCookieUrl(out var redirectCookieUrl))
        {
            Refuse(listener, trace, "IsRedirectCookieUrlValid", ErrorType.UNKNOWN, "redirectCookieUrl from VEXA2 is invalid");
            return;
        }
        if (!Service.GetVexa2().TryGetUrlConstants("noticeUrl", out var noticeUrl))
        {
            Refuse(listener, trace, "IsNoticeUrlValid", 30044110, "noticeUrl is null or empty");
            return;
        }
        var redirectUrl = UrlUtility.Combine(noticeUrl, Service.GetConfiguration().GetGameCode(), "list");
        // Built before the location is looked at, because both the direct way and the one through
        // the count accept this same request.
        var request = new WebViewRequest(CreateUrl(redirectCookieUrl, redirectUrl, GetCookies()), redirectUrl);
        // Here the short way ends: in the game, or from a link, the list opens without asking the
        // server, even if it turns out to be empty.
        if (location != LOCATION_INTRO || IsFromDeepLink())
        {
            Accept(listener, trace, request);
            return;
        }
        var isPast = IsCurrentSkipCountGreaterThanSkipCount(out var current, out var limit);
        // Logged before the decision, so that the trace shows both numbers for a refusal too.
        trace.Log("SkipCount", $"{current}/{limit}");
        // The checks that need no request to the notice server come first, so it is asked only
        // when the list could really be shown.
        if (!isPast) Refuse(listener, trace, "IsCurrentSkipCountGreaterThanSkipCount", 30044101, "SkipCount is lower than MaxSkipCount");
        else if (!IsPossibleToShowToday(redirectUrl)) Refuse(listener, trace, "IsPossibleToShowToday", 10034103, "Not show today");
        else _server.RequestNoticeCount((result, response) => AnswerCount(listener, trace, request, result, response));
    }

    private static void AnswerCount(
        ResultDelegate<IResult, WebViewRequest[]?> listener, Trace trace, WebViewRequest request, IResult result, NoticeCountResponse response)
    {
        // Success has to be checked before the count is read: a failed request is refused with
        // CountCodes, while a good answer with a count of 0 is refused as having no news.
        if (!result.IsSuccess) RefuseAnswer(listener, trace, result, CountCodes);
        else if (response.TotalCount == 0) Refuse(listener, trace, "HasNoticeCount", 30054109, "Notice does not exist");
        else Accept(listener, trace, request);
    }
}

/// <summary>Tells the publisher which news the player reads, and for how long.</summary>
public sealed class NoticeWebViewDialogController(IWebViewContents contents, IWebViewDialog dialog, WebViewRequest urlInfo)
    : WebViewDialogController(contents, dialog, urlInfo)
{
    /// <summary>
    /// A timestamp in milliseconds, in UTC; 0 until OnOpen has run. OnClose hands it to the log.
    /// </summary>
    private long _openedNoticeTime;

    protected override void OnOpen()
    {
        base.OnOpen();
        _openedNoticeTime = DateTimeUtility.ToTimestampMilliseconds(DateTimeUtility.UtcNow);
    }

    protected override void OnDeepLink(IWebViewDeepLink deepLink)
    {
        base.OnDeepLink(deepLink);
        // Only these kinds of links count as a click, and they are logged with 0, as no single
        // notice is known here.
        if (deepLink is KVWebViewShowDeepLink or KVWebViewRunDeepLink or GooglePlayDeepLink or AppStoreDeepLink or AppEventManagerDeepLink or WebViewContentsDeepLink)
            WebViewLog.SendClickedNotice(0);
    }

    protected override void OnUrlUpdated(string url)
    {
        if (!PublisherPages.TryParse(url, out var address)) return;
        if (!ServiceFactory.GetService().GetVexa2().TryGetUrlConstants("noticeUrl", out var noticeUrl)) return;
        // The comparison minds the case, and addresses outside the notice pages log nothing. The
        // key needs a filled "v" in the query: with it, a fragment "#a/55" gives 55, while "#a/"
        // or one without a slash gives 0.
        if (address.AbsoluteUri.StartsWith(noticeUrl!, StringComparison.Ordinal)) WebViewLog.SendClickedNotice(FindNoticeKey(address));
    }

    protected override void OnClose(string? data)
    {
        // Logged before the base class closes the dialog.
        WebViewLog.SendClosedNotice(_openedNoticeTime);
        base.OnClose(data);
    }

    /// <summary>A page of one notice names it at the end of its fragment.</summary>
    private static int FindNoticeKey(Uri address) =>
        !string.IsNullOrEmpty(HttpUtility.ParseQueryString(address.Query)["v"]) && address.Fragment.LastIndexOf('/') is >= 0 and var end
        && int.TryParse(address.Fragment[(end + 1)..], System.Globalization.NumberStyles.AllowLeadingSign, Helpers.InvariantCulture, out var key)
            ? key
            : 0;
}
