namespace Korvath.Service.Internal;

/// <summary>The community's forum.</summary>
public abstract class Forum(IService service, string typeName)
    : WebViewContents(service, "Forum", $"Korvath.Service.WebView.Forum.Internal.{typeName}"), IForum, IForumExtension
{
    private protected static readonly AnswerCodes Codes = new(30044405, "forumServerUrl is null or empty", 20014406, 40044407, 30054408);

    private const string CallTypeWindows = "9";
    private const string CallTypeDefault = "0";

    protected IForumServer Server { get; } = new ForumServer(service);

    public override bool UseExternalWebBrowserForPC => true;

    public IForumServer GetServer() => Server;

    protected override WebViewConfiguration GetContentsConfigurationInternal() =>
        WebViewConfiguration.Create(useFloatingBackButton: true, strokeColor: WebViewConfiguration.BLUE_STROKE_COLOR, name: Name);

    protected override WebViewConfiguration OverrideVexa2ConfigurationInternal(WebViewConfiguration configuration) => configuration;

    /// <summary>The forum has one look, whatever the game sets.</summary>
    protected override WebViewConfiguration ApplyConfiguration() => GetContentsConfigurationInternal();

    protected override Dictionary<string, string?> GetCookies()
    {
        var cookies = base.GetCookies();
        cookies["callType"] = Service.GetDeviceInfo().GetOsCode() == OsCode.Windows && UseExternalWebBrowserForPC ? CallTypeWindows : CallTypeDefault;
        return cookies;
    }

    /// <returns>False when the check is over: the reason is told.</returns>
    private protected bool TryBegin(ResultDelegate<IResult, WebViewRequest[]?> listener, Trace trace, out string forumWebViewUrl)
    {
        forumWebViewUrl = "";
        if (!IsSignedIn()) Refuse(listener, trace, "IsSignedIn", 30064401, "gameToken is null or empty");
        else if (!Service.GetVexa2().TryGetConstants("forumWebViewUrl", out string? url))
            Refuse(listener, trace, "IsForumWebViewUrlValid", 30044410, "forumWebViewUrl is null or empty");
        else
        {
            forumWebViewUrl = url ?? "";
            return true;
        }
        return false;
    }

    private protected WebViewRequest CreateRequest(string forumWebViewUrl, string? place, Dictionary<string, string?> cookies)
    {
        var redirectUrl = forumWebViewUrl.Length == 0 ? "" : UrlUtility.Combine(forumWebViewUrl, place);
        TryGetRedirectCookieUrl(out var redirectCookieUrl);
        TryCreateUrl(redirectCookieUrl, redirectUrl, cookies, out var url);
        return new WebViewRequest(url, redirectUrl);
    }
}

/// <summary>Greets the player with the forum, once they know the game.</summary>
public sealed class Intro(IService service) : Forum(service, "Intro")
{
    public override bool UseExternalWebBrowserForPC => false;

    protected override WebViewConfiguration ApplyConfiguration()
    {
        var configuration = GetContentsConfigurationInternal();
        if (TryGetLocalConfiguration(out var local)) configuration.SetUseNotShowToday(local.UseNotShowToday);
        return configuration;
    }

    protected override void CheckPossibleToOpen(ResultDelegate<IResult, WebViewRequest[]?> listener)
    {
        var trace = CheckTrace;
        if (!TryBegin(listener, trace, out var forumWebViewUrl)) return;
        var cookies = GetCookies();
        Server.GetExist(new ForumServerRequestHeaders(cookies), Service.GetConfiguration().GetGameCode(), (result, response) =>
        {
            if (!result.IsSuccess)
            {
                RefuseAnswer(listener, trace, result, Codes);
                return;
            }
            if (!response.Exist)
            {
                Refuse(listener, trace, "IsServerGetExistResponseExist", ResultFactory.CreateResult(30054409, "Forum does not exist", (IDetailResult)result));
                return;
            }
            var request = CreateRequest(forumWebViewUrl, response.CafeId, cookies);
            var isPast = IsCurrentSkipCountGreaterThanSkipCount(out var current, out var limit);
            trace.Log("SkipCount", $"{current}/{limit}");
            if (IsFromDeepLink()) Accept(listener, trace, request);
            else if (!isPast) Refuse(listener, trace, "IsCurrentSkipCountGreaterThanSkipCount", 30044402, "SkipCount is lower than MaxSkipCount");
            else if (!IsPossibleToShowToday(request.RedirectUrl)) Refuse(listener, trace, "IsPossibleToShowToday", 10034404, "Not show today");
            else Accept(listener, trace, request);
        });
    }
}

public sealed class Official(IService service) : Forum(service, "Official")
{
    protected override void CheckPossibleToOpen(ResultDelegate<IResult, WebViewRequest[]?> listener)
    {
        var trace = CheckTrace;
        if (!TryBegin(listener, trace, out var forumWebViewUrl)) return;
        var cookies = GetCookies();
        Server.GetOfficialCafeId(new ForumServerRequestHeaders(cookies), (result, response) =>
        {
            if (result.IsSuccess) Accept(listener, trace, CreateRequest(forumWebViewUrl, response.CafeId, cookies));
            // The official forum's codes are texts, and an answer's status isn't one of them.
            else if (result.TotalCode == ErrorType.SERVER_ERROR)
                RefuseAnswer(listener, trace, ResultFactory.CreateResult(ErrorType.SERVER_ERROR, 0, result.DetailRawData), Codes);
            else RefuseAnswer(listener, trace, result, Codes);
        });
    }
}

/// <summary>The part of the forum that belongs to a crew.</summary>
public sealed class Guild(IService service, string? guildId) : Forum(service, "Guild")
{
    protected override void CheckPossibleToOpen(ResultDelegate<IResult, WebViewRequest[]?> listener)
    {
        var trace = CheckTrace;
        if (IsSignedIn() && string.IsNullOrEmpty(guildId)) Refuse(listener, trace, "IsGuildIdNotEmpty", 30044412, "guildId is null or empty");
        else if (TryBegin(listener, trace, out var forumWebViewUrl))
            Accept(listener, trace, CreateRequest(forumWebViewUrl, $"{Service.GetConfiguration().GetGameCode()}_{guildId}", GetCookies()));
    }
}
