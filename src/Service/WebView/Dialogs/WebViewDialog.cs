/*
 * Runs a browser in a frame of the game and reports to listeners what its page does. Show wires
 * the frame's buttons and queues the browser's start; when the browser is ready the show listener
 * hears it, and browser events then drive the progress bar, title and background. Links, whether
 * followed or sent as a message, end in OnDeepLink. Ending takes two steps: AskClose passes the
 * wish on with its reason, and Close tears down and hands back the last close data. The
 * configuration and PageLoadScripts are read while showing, so set them before Show.
 */
using System.Globalization;
using Honeymoor.Engine.Ui;

namespace Korvath.Service.Internal;

/// <summary>
/// Shows a page within the game: a browser in a frame of the game's kit. Whatever wants to close it asks, and the one who
/// shows it closes it or doesn't.
/// </summary>
public sealed partial class WebViewDialog(Control root, WebViewUI ui)
    : Component, IWebViewDialog, IWebViewExecuteJavaScript, IWebViewExecuteOnReward, IWebViewFailure, IWebViewAsker, ICloseUi
{
    private readonly WebViewBrowser _browser = new();
    private WebViewConfiguration _configuration;
    private ResultDelegate<IWebViewDialog>? _shown;
    private ResultDelegate<IWebViewDialog, string>? _linked;
    private ResultDelegate<IWebViewDialog, string>? _rewarded;
    private ResultDelegate<IWebViewDialog, string?>? _closed;
    private ResultDelegate<IWebViewDialog, bool, WebViewCloseType>? _askedToClose;
    /// <summary>
    /// Each AskClose overwrites this, also with null, so the close listener gets what the last
    /// request brought.
    /// </summary>
    private string? _closeData;
    private string _url = "";
    private bool _canGoBack;
    /// <summary>
    /// False until progress has finished. OnPageLoaded reads it, because a page may report itself
    /// loaded while progress still runs.
    /// </summary>
    private bool _isLoaded;
    private bool _isReady;
    private bool _isClosed;

    public bool HasFailed { get; private set; }

    /// <summary>How many pages have loaded so far, one after the other.</summary>
    public int LoadedPages { get; private set; }

    public WebViewUI Ui => ui;

    /// <summary>Run on every page; to be filled before the dialog shows.</summary>
    public List<string> PageLoadScripts { get; } = [];

    /// <summary>
    /// Both addresses have to be the publisher's, so a foreign frame in a publisher's page fails,
    /// and so does a publisher's frame in a foreign page.
    /// </summary>
    public bool IsPublisherAsking => PublisherPages.IsTrusted(_browser.Source) && PublisherPages.IsTrusted(_browser.AskingPage);

    public bool IsPublisherShown => PublisherPages.IsTrusted(_browser.PageUrl);

    private static IService Service => ServiceFactory.GetService();

    private static IUiContainer Container => Service.GetCommonUi().GetExtension().GetUiContainer();

    private static bool IsPhone => Service.GetDeviceInfo().IsMobile();

    public void SetOnShowEvent(ResultDelegate<IWebViewDialog>? listener) => _shown = listener;

    public void SetOnDeepLinkEvent(ResultDelegate<IWebViewDialog, string>? listener) => _linked = listener;

    public void SetOnRewardEvent(ResultDelegate<IWebViewDialog, string>? listener) => _rewarded = listener;

    public void SetOnCloseEvent(ResultDelegate<IWebViewDialog, string?>? listener) => _closed = listener;

    /// <param name="listener">Hears whether the page is to be put away for today, and why it closes.</param>
    public void SetOnAskCloseEvent(ResultDelegate<IWebViewDialog, bool, WebViewCloseType>? listener) => _askedToClose = listener;

    /// <summary>
    /// Adds a listener where the other setters replace theirs. One added before Show hears a new
    /// address before _url holds it.
    /// </summary>
    public void SetOnUrlUpdatedEvent(Action<string>? listener) => _browser.OnUrlUpdated += listener;

    public WebViewConfiguration GetConfiguration() => _configuration;

    public bool SetConfiguration(WebViewConfiguration configuration)
    {
        // An invalid configuration is dropped and the former one stays.
        if (configuration.IsValid) _configuration = configuration;
        return configuration.IsValid;
    }

    public void OnBackButtonPressed()
    {
        if (_canGoBack && !IsPhone) GoBack();
        else AskClose();
    }

    public void Show()
    {
        ui.SetConfiguration(_configuration);
        // Handlers are added on every call, so Show is to be called once; after a second call one
        // press would act twice.
        ui.OnSelectCloseEvent += AskClose;
        ui.OnSelectFloatingBackEvent += GoBack;
        ui.OnSelectRefreshEvent += Refresh;
        ui.OnSelectForwardEvent += GoForward;
        ui.OnSelectBrowserEvent += () => GameEngine.OpenUrl(_url);
        ui.OnSelectShareEvent += Share;
        root.SetActive(true);
        ui.Show();
        ui.ShowContentsBackground(true);
        Container.Add(this);
        EngineMainThreadDispatcher.Enqueue(() =>
        {
            // Close may have come before the queue gets here; root is then destroyed and no
            // browser may start.
            if (!_isClosed) StartBrowser();
        });
    }

    public bool LoadUrl(WebViewRequest request)
    {
        const string type = "Korvath.Service.WebView.Engine.WebViewDialog", method = "LoadUrl(urlInfo)";
        using var call = TracedCall.Begin(type, method);
        if (call.Fails(request.IsValid, "urlInfo is null") || call.Fails(!_isClosed, "webViewBrowser is null")) return false;
        var trace = new Trace(type, method);
        trace.Log("Load.URL", request.Url);
        trace.Log("Load.RedirectURL", request.RedirectUrl);
        foreach (var (name, value) in request.Headers ?? new Dictionary<string, string?>()) trace.Log($"Load.Headers.{name}", value);
        // Cookies are logged by name alone, which keeps their values out of the trace.
        foreach (var name in request.Cookies?.Keys ?? []) trace.Log($"Load.Cookies.{name}");
        ui.Show();
        // Not awaited: true means that the request was taken, and the outcome arrives through the
        // browser's events.
        _ = Load(request);
        call.Answer(SequenceDiagram.GetReturnMessage(true));
        return true;
    }

    public void AskClose(WebViewCloseType closeType, string? closeData)
    {
        _closeData = closeData;
        _askedToClose?.Invoke(this, ui.NotShowToday, closeType);
    }

    public void AskClose() => AskClose(WebViewCloseType.Default, null);

    public void Close()
    {
        if (_isClosed) return;
        // Set before the teardown, because destroying root can raise OnDestroyed, which calls
        // Close again; the flag ends that second call, so the listener hears of one closing.
        _isClosed = true;
        _browser.CleanBrowser();
        _browser.Shutdown();
        Container.Remove(this);
        root.SetActive(false);
        root.Destroy();
        _closed?.Invoke(this, _closeData);
    }

    /// <summary>For the back key.</summary>
    public void Close(ResultDelegate? listener)
    {
        // The listener hears that closing was asked for, not that the dialog has closed.
        AskClose();
        listener?.Invoke();
    }

    public void ExecuteJavaScript(string script) => _browser.ExecuteJavaScript(script);

    public void OnReward(string value) => _rewarded?.Invoke(this, value);

    protected override void OnFrame() => _browser.Update();

    // The scene that it stands on has ended.
    protected override void OnDestroyed() => Close();

    private async Task Load(WebViewRequest request)
    {
        if (request.Cookies is { Count: > 0 } cookies && PublisherPages.TryParse(request.Url, out var address))
        {
            // Cookies are set one after the other and before navigating, so that the first request
            // can carry them. The dialog may close during these waits, hence the test that
            // follows.
            foreach (var (name, value) in cookies) await WebViewBrowser.SetCookie(address.IdnHost, name, value);
        }
        if (!_isClosed) _browser.SendNavigateEvent(request.Url ?? "", request.Headers);
    }

    private void GoBack()
    {
        _browser.SendGoBackEvent();
        _browser.Focus();
    }

    private void GoForward()
    {
        _browser.SendGoForwardEvent();
        _browser.Focus();
    }

    private void Refresh()
    {
        _browser.SendReloadEvent();
        ui.ShowNetworkError(false);
        ui.ShowContentsBackground(false);
        _browser.Focus();
    }

    private void Share()
    {
        if (Runtime.Services.Find<IClipboard>() is { } clipboard) clipboard.Text = _url;
        var localization = Service.GetLocalization();
        Service.GetCommonUi().CreateToastBuilder()
            .SetUseRtl(localization.GetLocalizationLanguage().Rtl).SetMessage(localization.GetLocalizedString("webview.urlcopied")).Show();
    }

    private void StartBrowser()
    {
        // The handlers are attached before Initialize, so that none of its events is missed.
        _browser.OnInitialized += () =>
        {
            _isReady = true;
            _shown?.Invoke(this);
        };
        _browser.OnLost += () =>
        {
            // Set before Close, whose listener may read it: a browser lost while starting gives
            // true, one lost after OnInitialized gives false.
            HasFailed = !_isReady;
            Close();
        };
        _browser.OnPageStartLoad += () =>
        {
            ui.ShowNetworkError(false);
            ui.ShowContentsBackground(true);
        };
        _browser.OnProgressStarted += () =>
        {
            SetLoading(true);
            ui.StartProgress();
        };
        _browser.OnProgressUpdated += progress =>
        {
            SetLoading(true);
            ui.SetProgress(progress);
        };
        _browser.OnProgressFinished += () =>
        {
            SetLoading(false);
            LoadedPages++;
            ui.StopProgress();
        };
        _browser.OnPageLoaded += OnPageLoaded;
        _browser.OnPageFailed += () =>
        {
            ui.ShowNetworkError(true);
            ui.ShowContentsBackground(false);
            ui.ShowTitleText(false);
        };
        _browser.OnTitleUpdated += title => ui.SetTitleText(title);
        _browser.OnUrlUpdated += url => _url = url;
        _browser.OnPageCanBack += can =>
        {
            // Keeps the real state for OnBackButtonPressed, while on phones the frame is told that
            // going back is possible either way.
            _canGoBack = can;
            ui.SetCanGoBack(can || IsPhone);
        };
        _browser.OnPageCanForward += can => ui.SetCanGoForward(can || IsPhone);
        _browser.OnClose += AskClose;
        _browser.OnDeepLinkInvoked += OnDeepLink;
        _browser.OnJavaScriptQuery += OnMessage;
        _browser.SetPageLoadScripts(PageLoadScripts);
        _browser.Initialize(ui.Browser, _configuration.UseScrollBar);
        _browser.Focus();
    }

    private void SetLoading(bool loading)
    {
        _isLoaded = !loading;
        ui.SetCanLeavePage(!loading);
    }

    private void OnPageLoaded()
    {
        ui.ShowNetworkError(false);
        ui.ShowContentsBackground(false);
        ui.ShowTitleText(true);
        if (!_configuration.UseScrollBar) ExecuteJavaScript(JSConstant.REMOVE_SCROLL_BAR);
        // With the prefix in place of %s, sendMessageToSDK('abc') reaches OnMessage as
        // SEND_MESSAGE_TO_SDK_CODEabc, where the prefix is cut off again. A new page is a new
        // document, so this runs after every load.
        ExecuteJavaScript(JSConstant.SEND_MESSAGE_SDK_PC.Replace("%s", SendMessageToSdk, StringComparison.Ordinal));
        if (!_isLoaded) return;
        if (IsPhone && !ui.UseDim) SetCutout(ui.WebViewSafeAreaMargin);
        // Pages that were made for large screens are drawn larger there.
        if (Service.GetDeviceInfo().GetOsCode() == OsCode.Windows && _configuration.UseZoom
            && Service.GetVexa2().TryGetConstants("useWebScale", out bool isScaled) && isScaled && ui.GetZoom() is not 0f and var zoom)
        {
            // The invariant culture writes 1.5 where some languages write 1,5, which a script
            // would read as a zoom of 1. A zoom of 0 never gets here.
            ExecuteJavaScript(string.Create(CultureInfo.InvariantCulture, $"document.body.style.zoom = {zoom};"));
        }
    }

    /// <summary>Tells pages that want to know how much of their edge is hidden.</summary>
    private void SetCutout(EdgeOffsets margin)
    {
        // The larger side serves for both, which keeps the page centred: top 0, left 44, right 0
        // and bottom 21 give "0px 44px 21px 44px".
        var side = Math.Max(margin.Left, margin.Right);
        var text = string.Create(CultureInfo.InvariantCulture, $"{margin.Top}px {side}px {margin.Bottom}px {side}px");
        // A page without a setCutout function is left alone; calling it untested would throw
        // there.
        ExecuteJavaScript($"if ((typeof setCutout) === 'function') setCutout('{text}');");
    }
}
