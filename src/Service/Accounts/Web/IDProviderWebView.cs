using System.Collections.Specialized;

namespace Korvath.Service.Internal;

/// <summary>Signs in on a page within the game.</summary>
internal sealed class IDProviderWebView<TResponse>(IDProviderWeb<TResponse> page, Func<string, IDProviderWebViewContents> open) : IAccountSignIn<TResponse>
    where TResponse : struct
{
    public void Initialize(ResultDelegate? listener) => listener?.Invoke();

    public void Reset(ResultDelegate? listener) => listener?.Invoke();

    public bool IsFinishSignInSupported() => false;

    public void SignIn(ResultDelegate<IResult, TResponse>? listener)
    {
        if (page.FindObstacle(out var url) is { } obstacle)
        {
            listener?.Invoke(obstacle, default);
            return;
        }
        open(url).Show((result, said, state) =>
        {
            var response = default(TResponse);
            if (state == UIViewState.CLOSED) result = Take(said.Data, out response);
            if (state is UIViewState.CLOSED or UIViewState.FAILED) listener?.Invoke(result, response);
        });
    }

    public void SignOut(ResultDelegate<IResult>? listener) => listener?.Invoke(page.NotSupported);

    public void FinishSignIn(ResultDelegate<IResult, TResponse>? listener) => listener?.Invoke(page.NotSupported, default);

    private IResult Take(string? data, out TResponse response)
    {
        response = default;
        Dictionary<string, string?>? read = null;
        // Players who close the page leave nothing; a page that ends with an empty text has failed.
        if (data != "" && !JsonComplex.TryGetFromJson(data, out read)) return ResultFactory.CreateResult(30010504, "user canceled");
        var said = new NameValueCollection();
        foreach (var (name, value) in read ?? []) said[name] = value;
        return page.Accept(said, out response, (30050505, "resultCode is invalid"));
    }
}

/// <summary>The page of a provider within the game; it closes itself with what it has to say.</summary>
internal sealed class IDProviderWebViewContents(IService service, string redirectUrl, string? constantsPrefix = null)
    : WebViewContents(service, NAME, "IDProviderWebViewContents")
{
    private const string NAME = "WebIDP";

    public override WebViewDialogController CreateWebViewDialogControllerInternal(IWebViewDialog dialog, WebViewRequest request) =>
        new IDProviderWebViewDialogController(this, dialog, request);

    protected override WebViewConfiguration GetContentsConfigurationInternal() => WebViewConfiguration.Create(useFloatingBackButton: true, name: NAME);

    protected override WebViewConfiguration ApplyConfiguration() => GetContentsConfigurationInternal();

    protected override WebViewConfiguration OverrideVexa2ConfigurationInternal(WebViewConfiguration configuration)
    {
        var changed = WebViewConfiguration.Create(configuration);
        if (constantsPrefix is null) return changed;
        WebViewContentsOverrideVexa2.OverrideStrokeColor(ref changed, $"{constantsPrefix}StrokeColor");
        WebViewContentsOverrideVexa2.OverrideUseDim(ref changed, $"{constantsPrefix}UseDim");
        WebViewContentsOverrideVexa2.OverrideUseFloatingBackButton($"{constantsPrefix}UseFloatingBackButton", ref changed);
        return changed;
    }

    protected override void CheckPossibleToOpen(ResultDelegate<IResult, WebViewRequest[]?> listener)
    {
        var trace = CheckTrace;
        if (!Service.GetWebView().IsWebViewSupported()) Refuse(listener, trace, "IsWebViewSupported", ErrorType.UNKNOWN, "install webview plugin");
        else if (!TryGetRedirectCookieUrl(out var redirectCookieUrl))
            Refuse(listener, trace, "IsRedirectCookieUrlValid", ErrorType.UNKNOWN, "failed to get redirect cookie url");
        else if (!TryCreateUrl(redirectCookieUrl, redirectUrl, GetCookies(), out var url))
            Refuse(listener, trace, "IsUrlValid", ErrorType.UNKNOWN, "failed to create url");
        else Accept(listener, trace, new WebViewRequest(url, redirectUrl));
    }

    private sealed class IDProviderWebViewDialogController(IWebViewContents contents, IWebViewDialog dialog, WebViewRequest request)
        : WebViewDialogController(contents, dialog, request)
    {
        protected override void OnDeepLink(IWebViewDeepLink deepLink)
        {
            base.OnDeepLink(deepLink);
            if (deepLink is not KVWebViewAuthenticateDeepLink) return;
            KVWebViewAuthenticateDeepLink.GetAuthenticateData(out var data);
            Dialog.AskClose(WebViewCloseType.DeepLink, JsonComplex.ToJson(data));
        }
    }
}
