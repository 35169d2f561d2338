namespace Korvath.Service.Internal;

/// <summary>
/// Shows a page in the system's browser and follows the link with which it comes back, as a dialog within the game would.
/// In the page's address the way back stands as a link of the game's own scheme, encoded twice; an address of this machine
/// takes its place.
/// </summary>
public sealed class WebViewExternalBrowserListener(WebViewRequest redirectCookieUrlBuilder, string gameCode)
    : ExternalDesktopBrowserListener<string>, IWebViewDialog, IWebViewAsker
{
    private ResultDelegate<IWebViewDialog>? _shown;
    private ResultDelegate<IWebViewDialog, string>? _linked;
    private ResultDelegate<IWebViewDialog, string?>? _closed;
    private string? _closeData;

    /// <summary>Only the page that was opened knows the way back.</summary>
    public bool IsPublisherAsking => true;

    public bool IsPublisherShown => false;

    protected override bool InvokeListenerWhenOpen => false;

    public static string GetDeepLinkPrefix(string? gameCode) => $"kv{gameCode}://";

    public void SetOnShowEvent(ResultDelegate<IWebViewDialog>? listener) => _shown = listener;

    public void SetOnDeepLinkEvent(ResultDelegate<IWebViewDialog, string>? listener) => _linked = listener;

    public void SetOnRewardEvent(ResultDelegate<IWebViewDialog, string>? listener) { }

    public void SetOnCloseEvent(ResultDelegate<IWebViewDialog, string?>? listener) => _closed = listener;

    public void SetOnUrlUpdatedEvent(Action<string>? listener) { }

    public WebViewConfiguration GetConfiguration() => default;

    public bool SetConfiguration(WebViewConfiguration configuration) => false;

    public void OnBackButtonPressed() { }

    public void Show()
    {
        using var call = TracedCall.Begin(nameof(WebViewExternalBrowserListener), "Show()");
        Open((_, _) => Close());
        _shown?.Invoke(this);
        call.Answer(SequenceDiagram.GetReturnMessage());
    }

    public override void Open(ResultDelegate<IResult, string?>? listener)
    {
        using var call = TracedCall.Begin(nameof(WebViewExternalBrowserListener), "Open(listener)");
        base.Open(listener);
        call.Answer(SequenceDiagram.GetReturnMessage());
    }

    public bool LoadUrl(WebViewRequest request) => false;

    public void AskClose(WebViewCloseType closeType, string? closeData)
    {
        _closeData = closeData;
        Close();
    }

    public void Close()
    {
        Reset();
        // Whoever closes it last must not be told a second time.
        var closed = _closed;
        _closed = null;
        closed?.Invoke(this, _closeData);
    }

    protected override string? GetUrl()
    {
        var url = redirectCookieUrlBuilder.Url?.Replace(EncodeTwice(GetDeepLinkPrefix(gameCode)), EncodeTwice(GetListenerRedirectUrl() + "/"), StringComparison.Ordinal);
        KVLogger.LogI("WebViewExternalBrowserListener", "GetUrl()", "Url", url);
        return url;
    }

    protected override void ConvertToResponse(string responseUrl)
    {
        var address = GetListenerRedirectUrl() + "/";
        if (UrlUtility.IsValidHttpOrHttpsUrl(responseUrl) && responseUrl.StartsWith(address, StringComparison.Ordinal))
            _linked?.Invoke(this, GetDeepLinkPrefix(gameCode) + responseUrl[address.Length..]);
    }

    private static string EncodeTwice(string text) => HttpUtility.UrlEncode(HttpUtility.UrlEncode(text))!;
}
