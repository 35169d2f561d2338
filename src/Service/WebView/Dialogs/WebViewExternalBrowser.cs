/*
 * Opens the address in the system's browser and raises the show and close events from within Show,
 * so both listeners have to be set before it is called.
 */
namespace Korvath.Service.Internal;

/// <summary>Hands a page to the system's browser. What happens there is out of sight, so it counts as closed at once.</summary>
public sealed class WebViewExternalBrowser(WebViewRequest urlInfo) : IWebViewDialog, IWebViewFailure
{
    private ResultDelegate<IWebViewDialog>? _shown;
    private ResultDelegate<IWebViewDialog, string?>? _closed;

    public bool HasFailed { get; private set; }

    public void SetOnShowEvent(ResultDelegate<IWebViewDialog>? listener) => _shown = listener;

    public void SetOnDeepLinkEvent(ResultDelegate<IWebViewDialog, string>? listener) { }

    public void SetOnRewardEvent(ResultDelegate<IWebViewDialog, string>? listener) { }

    public void SetOnCloseEvent(ResultDelegate<IWebViewDialog, string?>? listener) => _closed = listener;

    public void SetOnUrlUpdatedEvent(Action<string>? listener) { }

    public WebViewConfiguration GetConfiguration() => default;

    public bool SetConfiguration(WebViewConfiguration configuration) => false;

    public void OnBackButtonPressed() { }

    public void Show()
    {
        using var call = TracedCall.Begin(nameof(WebViewExternalBrowser), "Show()");
        // OpenUrl runs only if SequenceDiagram.Return() is true; otherwise HasFailed is false and
        // the show event still follows. A missing address is passed on as an empty string.
        HasFailed = SequenceDiagram.Return() && !GameEngine.OpenUrl(urlInfo.Url ?? "");
        if (!HasFailed) _shown?.Invoke(this);
        // Raised after a failure too, so whoever waits for the close is always released; there is
        // no data to hand back.
        _closed?.Invoke(this, null);
        call.Answer(SequenceDiagram.GetReturnMessage());
    }

    /// <summary>
    /// The address came with the constructor, so a later request is turned down.
    /// </summary>
    public bool LoadUrl(WebViewRequest request) => false;

    public void AskClose(WebViewCloseType closeType, string? closeData) { }

    public void Close() { }
}
