/*
 * Turns the text of a link into an object whose Execute does the work later. The public overloads
 * settle whether the asking page may use the publisher's actions, Read sorts by scheme, Find by
 * host within the game's own scheme, and FindAction and FindOwnAction by path. A caller gets null
 * for a text that is no link or an unknown action, the shared Invalid for a link that is refused
 * or lacks something, or else a link ready to execute.
 */
using System.Collections.Specialized;
using System.Globalization;

namespace Korvath.Service.Internal;

/// <summary>
/// Reads what a link of a page asks for, and does none of it. Every page may close itself and open others; what belongs to
/// the player and the game is for the publisher's own.
/// </summary>
public static class WebViewCreateDeepLink
{
    /// <summary>
    /// One instance serves all calls because it holds no state. It is returned instead of null so
    /// that a caller can tell a refused link from a text that is no link.
    /// </summary>
    private static readonly InvalidDeepLink Invalid = new();

    private static IService Service => ServiceFactory.GetService();

    /// <param name="dialog">Carries the page; none when the caller has made sure itself whose page it is.</param>
    /// <returns>None for what isn't a link, and for an action that the SDK doesn't know.</returns>
    public static IWebViewDeepLink? CreateDeepLink(IWebViewDialog? dialog, string? url) =>
        CreateDeepLink(dialog, url, dialog is null or IWebViewAsker { IsPublisherAsking: true });

    /// <summary>For a page that stands in no dialog of its own.</summary>
    /// <inheritdoc cref="CreateDeepLink(IWebViewDialog?, string?)"/>
    public static IWebViewDeepLink? CreateDeepLink(string? url, bool isPublisherAsking) => CreateDeepLink(null, url, isPublisherAsking);

    /// <summary>
    /// Without a dialog the first overload passes true for mayAsk, and a dialog that is no
    /// IWebViewAsker gets false. The answer is taken once, before reading, so a link has to be
    /// created while its page is still asking.
    /// </summary>
    private static IWebViewDeepLink? CreateDeepLink(IWebViewDialog? dialog, string? url, bool mayAsk)
    {
        using var call = TracedCall.Begin("WebViewDeepLinkFactory", "CreateDeepLink(dialog, url)");
        var link = Read(dialog, url, mayAsk);
        call.Answer("deepLink");
        return link;
    }

    private static IWebViewDeepLink? Read(IWebViewDialog? dialog, string? url, bool mayAsk)
    {
        if (url is null) return null;
        // Tested before parsing, so that Android gets the text just as the page wrote it. Without
        // Android an intent is Invalid, not null.
        if (url.StartsWith("intent:", StringComparison.Ordinal)) return Phone.Android is { } android ? new AndroidIntentDeepLink(android, url) : Invalid;
        if (!PublisherPages.TryParse(url, out var uri)) return null;
        var action = uri.AbsolutePath.Trim('/');
        var query = HttpUtility.ParseQueryString(uri.Query);
        if (uri.Scheme == $"kv{Service.GetConfiguration().GetGameCode()}") return Find(dialog, uri, action, query, mayAsk);
        // Any other scheme, web addresses among them, becomes a CustomDeepLink, which passes the
        // address to GameEngine.OpenUrl. None of these depends on mayAsk.
        return uri.Scheme switch
        {
            "market" => new GooglePlayDeepLink(uri),
            "itms-apps" => new AppStoreDeepLink(uri),
            _ => new CustomDeepLink(uri, action, query),
        };
    }

    private static IWebViewDeepLink? Find(IWebViewDialog? dialog, Uri uri, string action, NameValueCollection query, bool mayAsk)
    {
        var web = Service.GetWebView();
        var location = ReadNumber(query["location"]);
        // The host is put in lower case first, so a new case label has to be lower case too, or it
        // is never reached.
        switch (uri.Host.ToLowerInvariant())
        {
            case "commonwebview":
                using (var call = TracedCall.Begin("CommonWebViewDeepLink", "Create"))
                {
                    call.Answer("deepLink");
                    return query["url"] is { Length: > 0 } url ? Open(web.CreateCommonWebView(url)) : Invalid;
                }
            case "notice":
                return location is Notice.LOCATION_INTRO or Notice.LOCATION_IN_GAME ? Open(web.CreateNotice(location.Value)) : Invalid;
            case "customersupport":
                return action == "show" ? Open(web.CreateCustomerSupport()) : Invalid;
            case "forum":
                return ReadNumber(query["type"]) switch
                {
                    1 => Open(web.CreateForumOfficial()),
                    2 => Open(web.CreateForumGuild(query["guildId"])),
                    3 => Open(web.CreateForumIntro()),
                    _ => Invalid,
                };
            case "gameguide":
                return location == 19001 ? Open(query["menuid"] is { Length: > 0 } menu ? web.CreateGameGuide(menu) : web.CreateGameGuide()) : Invalid;
            case "coupon":
                return location == 21001 ? Open(web.CreateCoupon()) : Invalid;
            case "promotion":
                return location is { } place ? Open(web.CreatePromotion(place)) : Invalid;
            case KVWebViewDeepLink.HOST_NAME:
                return FindAction(dialog, uri, action.ToLowerInvariant(), query, mayAsk);
            case AppEventManagerDeepLink.HOST_NAME:
                return mayAsk ? new AppEventManagerDeepLink(dialog, Service.GetEvent(), uri) : Invalid;
            default:
                return new CustomDeepLink(uri, action, query);
        }

        // The captured action decides at Execute whether the contents show:
        // coupon/open?location=21001 gives a link that does nothing, coupon/show?location=21001
        // one that opens the page.
        WebViewContentsDeepLink Open(IWebViewContents contents) => new(action, contents);
    }

    private static IWebViewDeepLink? FindAction(IWebViewDialog? dialog, Uri uri, string action, NameValueCollection query, bool mayAsk)
    {
        switch (action)
        {
            case KVWebViewShowDeepLink.ACTION_NAME:
                return query["url"] is { Length: > 0 } url ? new KVWebViewShowDeepLink(url) : Invalid;
            case KVWebViewCloseDeepLink.ACTION_NAME:
                return new KVWebViewCloseDeepLink(dialog as WebViewExternalBrowserListener);
            case KVWebViewInprogressDeepLink.ACTION_NAME:
                return new KVWebViewInprogressDeepLink();
            // Keep this list in step with the cases of FindOwnAction. Its default builds the
            // restriction link, so a name added here alone would be treated as a restriction.
            case KVWebViewRunDeepLink.ACTION_NAME or KVWebViewRewardDeepLink.ACTION_NAME or KVWebViewCopyTextDeepLink.ACTION_NAME
                or KVWebViewPasteTextDeepLink.ACTION_NAME or KVWebViewSendLogDeepLink.ACTION_NAME or KVWebViewAuthenticateDeepLink.ACTION_NAME
                or KVWebViewAlertDeepLink.ACTION_NAME or CoppaDeepLink.ACTION_NAME or KVWebViewDeviceRegistraionDeepLink.ACTION_NAME
                or KVWebViewRestrictionDeepLink.ACTION_NAME:
                return mayAsk ? FindOwnAction(dialog, action, query) : Invalid;
            default:
                Complain(uri, query);
                return null;
        }
    }

    /// <summary>What only the publisher's pages may ask for.</summary>
    private static IWebViewDeepLink FindOwnAction(IWebViewDialog? dialog, string action, NameValueCollection query)
    {
        // Scripts run in the page on view, which need not be the one that asks, hence this second
        // test beside mayAsk. Where it fails, pasting is Invalid, while a reward link is still
        // made, without a page.
        var page = dialog is IWebViewAsker { IsPublisherShown: true } ? dialog as IWebViewExecuteJavaScript : null;
        switch (action)
        {
            case KVWebViewRunDeepLink.ACTION_NAME:
                return dialog is not null && query["gamecode"] is { Length: > 0 } gameCode ? new KVWebViewRunDeepLink(dialog, gameCode) : Invalid;
            case KVWebViewRewardDeepLink.ACTION_NAME:
                return dialog is IWebViewExecuteOnReward onReward ? new KVWebViewRewardDeepLink(page, onReward, query["callback"]) : Invalid;
            case KVWebViewCopyTextDeepLink.ACTION_NAME:
                return query["text"] is { Length: > 0 } text ? new KVWebViewCopyTextDeepLink(text) : Invalid;
            case KVWebViewPasteTextDeepLink.ACTION_NAME:
                return page is not null && PageFunction.TryParse(query["callback"], out var function) ? new KVWebViewPasteTextDeepLink(page, function) : Invalid;
            case KVWebViewSendLogDeepLink.ACTION_NAME:
                // All three parts are needed. A missing or unreadable one makes the link Invalid,
                // so no partial log is sent.
                return ReadNumber(query["logId"]) is { } logId && ReadNumber(query["logDetailId"]) is { } logDetailId
                    && JsonComplex.TryGetFromJson(query["logDes"], out Dictionary<string, object?>? logData) && logData is not null
                        ? new KVWebViewSendLogDeepLink(logId, logDetailId, logData)
                        : Invalid;
            case KVWebViewAlertDeepLink.ACTION_NAME:
                return query["message"] is { Length: > 0 } message ? new KVWebViewAlertDeepLink(message) : Invalid;
            case CoppaDeepLink.ACTION_NAME:
                // The var pattern just names the number: status=3 is Invalid, status=1 passes 1,
                // and a missing or unreadable status passes -1.
                return ReadNumber(query["status"]) is var status && status == 3 ? Invalid : new CoppaDeepLink(status ?? -1);
            case KVWebViewAuthenticateDeepLink.ACTION_NAME:
                return new KVWebViewAuthenticateDeepLink(ReadAll(query));
            case KVWebViewDeviceRegistraionDeepLink.ACTION_NAME:
                return new KVWebViewDeviceRegistraionDeepLink(ReadAll(query));
            default:
                return new KVWebViewRestrictionDeepLink(ReadAll(query));
        }
    }

    /// <summary>
    /// Takes digits with an optional leading sign, whatever the player's language: "-5" gives -5,
    /// while " 5", "1,000", an empty text and 3000000000, which overflows an int, give null.
    /// </summary>
    private static int? ReadNumber(string? text) => int.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number) ? number : null;

    /// <summary>A name that comes twice has all its values, with commas in between.</summary>
    private static Dictionary<string, string?> ReadAll(NameValueCollection query) =>
        query.AllKeys.OfType<string>().ToDictionary(static name => name, name => query[name]);

    private static void Complain(Uri uri, NameValueCollection query)
    {
        var log = ServiceHost.Current.Runtime.Log;
        log.Warning($"Host : {uri.Host}");
        log.Warning($"AbsolutePath : {uri.AbsolutePath}");
        log.Warning($"LocalPath : {uri.LocalPath}");
        // The query goes through Redaction.Hide, here and below, since it can carry values that
        // don't belong in a log.
        log.Warning($"Query : {Redaction.Hide(uri.Query)}");
        foreach (var name in query.AllKeys) log.Warning($"{name} : {Redaction.Hide(name, query[name])}");
    }
}
