namespace Korvath.Service.Internal;

/// <summary>The base of every page that the SDK shows. What is derived adds its frame, its rules and its addresses.</summary>
public abstract partial class WebViewContents : IWebViewContents, IWebViewContentsFromDeepLink
{
    private const string ShowMethod = "Show(listener)";

    private protected const string CheckMethod = "CheckPossibleToOpen(listener)";

    private WebViewConfiguration _localConfiguration;
    private bool _fromDeepLink;

    protected WebViewContents(IService service, string name, string typeName) => (Service, Name, TypeName) = (service, name, typeName);

    protected WebViewContents(string name, string typeName) : this(ServiceFactory.GetService(), name, typeName) { }

    public virtual bool UseExternalWebBrowserForPC => false;

    public ResultDelegate<IResult, WebViewResponse, UIViewState>? Listener { get; set; }

    /// <summary>Under which the game gives all pages of a kind their frame.</summary>
    public string Name { get; }

    public string TypeName { get; }

    public IService Service { get; }

    private protected Trace CheckTrace => new(TypeName, CheckMethod);

    public WebViewConfiguration GetDefaultConfiguration() => GetContentsConfigurationInternal();

    public void SetConfiguration(WebViewConfiguration localConfiguration) => _localConfiguration = localConfiguration;

    public void Show(ResultDelegate<IResult, WebViewResponse, UIViewState>? listener)
    {
        var showing = new Showing(this, listener);
        StaticRoutine.StartRoutine(Steps.Guard(showing.Run(), error => showing.Fail(ResultFactory.CreateResult(ErrorType.EXCEPTION, error.Message))));
    }

    public virtual bool IsFromDeepLink() => _fromDeepLink;

    public void SetFromDeepLink(bool fromDeepLink) => _fromDeepLink = fromDeepLink;

    /// <summary>Creates what joins a dialog to one of this contents' requests.</summary>
    public virtual WebViewDialogController CreateWebViewDialogControllerInternal(IWebViewDialog dialog, WebViewRequest request) => new(this, dialog, request);

    /// <summary>The contents' own frame; the default value for none.</summary>
    protected abstract WebViewConfiguration GetContentsConfigurationInternal();

    /// <summary>Applies what the publisher changes from afar.</summary>
    protected abstract WebViewConfiguration OverrideVexa2ConfigurationInternal(WebViewConfiguration configuration);

    /// <summary>Answers once: with the pages to open one after the other, or with the reason why none may.</summary>
    protected abstract void CheckPossibleToOpen(ResultDelegate<IResult, WebViewRequest[]?> listener);

    /// <summary>The frame set for this page counts first, then the one that the game set for all of its name.</summary>
    protected virtual WebViewConfiguration ApplyConfiguration() =>
        TryGetLocalConfiguration(out var configuration) || Service.GetWebView().TryGetDefaultConfiguration(Name, out configuration)
        || (configuration = GetContentsConfigurationInternal()).IsValid
            ? configuration
            : WebViewConfiguration.Create();

    protected bool TryGetLocalConfiguration(out WebViewConfiguration configuration)
    {
        configuration = _localConfiguration;
        return configuration.IsValid;
    }

    protected virtual bool CreateExternalBrowser(WebViewRequest request, out IWebViewDialog? dialog) =>
        WebViewDialogFactory.CreateExternalBrowser(request, out dialog);

    protected virtual bool CreateDialog(WebViewRequest request, WebViewConfiguration configuration, out IWebViewDialog? dialog) =>
        WebViewDialogFactory.CreateDialog(request, configuration, out dialog);

    /// <summary>Phones have no browser beside the game, and consoles nothing else.</summary>
    protected bool UseExternalBrowser() => Service.GetDeviceInfo().GetOsCode() is OsCode.Windows or OsCode.PlayStation && UseExternalWebBrowserForPC;

    protected bool IsSignedIn() => Service.GetPlayer().IsSignedIn();

    protected bool IsPossibleToShowToday(string? url) => GetUserData() is { } userData && !userData.IsNotShowToday(url);

    protected bool IsCurrentSkipCountGreaterThanSkipCount(out int current, out int limit)
    {
        (current, limit) = (0, 0);
        return GetUserData()?.IsCurrentSkipCountGreaterThanSkipCount(out current, out limit) ?? false;
    }

    protected IWebViewUserData? GetUserData() => (Service.GetWebView() as IWebViewExtension)?.GetUserData();

    private protected static void Refuse(ResultDelegate<IResult, WebViewRequest[]?> listener, Trace trace, string test, IResult result)
    {
        trace.Warn(test, false);
        trace.Return(result);
        listener(result, null);
    }

    private protected static void Refuse(ResultDelegate<IResult, WebViewRequest[]?> listener, Trace trace, string test, int totalCode, string message) =>
        Refuse(listener, trace, test, ResultFactory.CreateResult(totalCode, message));

    /// <summary>Tells why a server's answer is of no use.</summary>
    private protected static void RefuseAnswer(ResultDelegate<IResult, WebViewRequest[]?> listener, Trace trace, IResult result, in AnswerCodes codes)
    {
        var test = result.TotalCode switch
        {
            ErrorType.CLIENT_ERROR => "IsResultClientError",
            ErrorType.NETWORK_UNAVAILABLE => "IsResultNetworkError",
            ErrorType.JSON_PARSING_FAIL => "IsResultJsonParsingError",
            _ => "IsResultSuccess",
        };
        Refuse(listener, trace, test, codes.Judge(result));
    }

    private protected static void Accept(ResultDelegate<IResult, WebViewRequest[]?> listener, Trace trace, params WebViewRequest[] requests)
    {
        var result = trace.Return(ResultFactory.CreateResult(0));
        if (trace.IsOn) trace.Log("Return.Response", requests);
        listener(result, requests);
    }

    /// <summary>The last steps for a page of the publisher's: its address, and whether the player has put it away for today.</summary>
    private protected void AcceptPlatformPage(
        ResultDelegate<IResult, WebViewRequest[]?> listener, Trace trace, string redirectCookieUrl, string redirectUrl, int notTodayCode)
    {
        trace.Log("RedirectUrl", redirectUrl);
        if (!UrlUtility.IsValidHttpOrHttpsUrl(redirectUrl))
            Refuse(listener, trace, "IsRedirectUrlValid", ResultFactory.CreateResult(ErrorType.UNKNOWN, "redirectUrl is invalid", 0, redirectUrl));
        else if (!TryCreateUrl(redirectCookieUrl, redirectUrl, GetCookies(), out var url))
            Refuse(listener, trace, "IsUrlValid", ResultFactory.CreateResult(ErrorType.UNKNOWN, "url is invalid", 0, url));
        else if (!IsFromDeepLink() && !IsPossibleToShowToday(redirectUrl))
            Refuse(listener, trace, "IsPossibleToShowToday", notTodayCode, "Not show today");
        else Accept(listener, trace, new WebViewRequest(url, redirectUrl));
    }

    private bool IsPlatformSupported() =>
        Service.GetDeviceInfo().GetOsCode() is OsCode.iOS or OsCode.Android or OsCode.Windows
        || WebViewDialogFactory.IsCreateDialogMethodOverridden() || WebViewDialogFactory.IsCreateExternalBrowserMethodOverridden();

    private bool IsWebViewSupported() => Service.GetWebView().IsWebViewSupported() || WebViewDialogFactory.IsCreateDialogMethodOverridden();
}

/// <summary>Contents that know their pages at once and leave their frame to the usual one.</summary>
public abstract class SimpleWebViewContents(IService service, string name, string typeName) : WebViewContents(service, name, typeName)
{
    protected abstract WebViewRequest[] GetUrlInfo();

    protected override WebViewConfiguration GetContentsConfigurationInternal() => default;

    protected override WebViewConfiguration OverrideVexa2ConfigurationInternal(WebViewConfiguration configuration) => configuration;

    protected override void CheckPossibleToOpen(ResultDelegate<IResult, WebViewRequest[]?> listener) => listener(ResultFactory.CreateResult(0), GetUrlInfo());

    protected override WebViewConfiguration ApplyConfiguration() => GetContentsConfigurationInternal();
}
