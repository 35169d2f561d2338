/*
 * Runs one web page for its owner and turns the page's raw events into the owner's. Initialize
 * opens the page, puts it on a WebViewHost and queues its events for the main thread, where they
 * are dropped if _page has changed meanwhile. Progress, address and title then lead to OnLoadPage,
 * which picks the outcome by the kind of Url and swallows repeats. CleanBrowser clears _page,
 * after which the calls that need a page do nothing.
 */
using System.Globalization;

namespace Korvath.Service.Internal;

public enum UrlType
{
    Normal,
    Executable,
    /// <summary>
    /// Whatever fits none of the other kinds.
    /// </summary>
    DeepLink,
    Data,
}

public delegate void JavaScriptQuery(string message);

/// <summary>
/// A web page on a control of its owner. It tells pages from links, raises the page's events on the game's thread, and takes
/// the keyboard to it. The owner subscribes, calls <see cref="Initialize"/>, then <see cref="Update"/> once a frame, and
/// <see cref="CleanBrowser"/> and <see cref="Shutdown"/> at the end.
/// </summary>
public sealed partial class WebViewBrowser
{
    /// <summary>
    /// Copied to the page when it reports ready. Scripts added after that do not reach it.
    /// </summary>
    private readonly List<string> _pageLoadScripts = [];
    private WebViewHost? _host;
    private IWebPage? _page;
    /// <summary>
    /// True from Initialize until the first title or outcome. Meanwhile a starting load doesn't ask
    /// for the history.
    /// </summary>
    private bool _visitedFirst;

    public event Action? OnInitialized;

    /// <summary>There is no browser, or it is gone.</summary>
    public event Action? OnLost;
    public event Action? OnPageStartLoad;
    public event Action? OnProgressStarted;
    public event Action<float>? OnProgressUpdated;
    /// <summary>
    /// Raised on failure as well as on success, before the event that tells the outcome.
    /// </summary>
    public event Action? OnProgressFinished;
    public event Action? OnPageLoaded;
    public event Action? OnPageFailed;
    public event Action<string>? OnDeepLinkInvoked;
    public event Action<string>? OnTitleUpdated;
    public event Action<string>? OnUrlUpdated;
    public event Action<bool>? OnPageCanBack;
    public event Action<bool>? OnPageCanForward;
    public event Action? OnClose;
    public event JavaScriptQuery? OnJavaScriptQuery;

    public bool Loading { get; private set; }

    /// <summary>How the last load that counted went.</summary>
    public bool LoadResult { get; private set; }

    /// <summary>
    /// The address last told by an event, and for a moment that of a followed link. PageUrl asks
    /// the page itself instead.
    /// </summary>
    public string Url { get; private set; } = "";

    /// <summary>The address of the page that asks, while a link or a message of it is told.</summary>
    public string Source { get; private set; } = "";

    /// <summary>The whole page that <see cref="Source"/> stands in.</summary>
    public string AskingPage { get; private set; } = "";

    /// <summary>The address of the page that fills the view.</summary>
    public string PageUrl => _page?.Url ?? "";

    private static Honeymoor.Engine.Log Log => ServiceHost.Current.Runtime.Log;

    public static UrlType GetUrlType(string? url) =>
        UrlUtility.IsDataUrl(url) ? UrlType.Data
        : UrlUtility.IsValidHttpOrHttpsUrl(url) || IsFile(url) ? UrlType.Normal
        : url?.EndsWith(".exe", StringComparison.Ordinal) ?? false ? UrlType.Executable
        : UrlType.DeepLink;

    public void Initialize(Honeymoor.Engine.Ui.Control parent, bool useScrollBar)
    {
        _visitedFirst = true;
        if (ServiceHost.Current.Settings.WebEngine is not { IsAvailable: true } engine)
        {
            // _page and _host stay null on this way out. The owner hears of it through the same
            // queue as of a page that is lost later.
            EngineMainThreadDispatcher.Enqueue(() => OnLost?.Invoke());
            return;
        }
        _page = engine.Open();
        _page.UseScrollBar = useScrollBar;
        _host = new WebViewHost(_page, ServiceFactory.GetService().GetConfiguration().GetScrollingSensitivityFactor());
        parent.Add(_host);
        // The handlers keep this local to compare with _page, which may have changed by the time
        // they run.
        var page = _page;
        OnGameThread(page, handler => page.Initialized += handler, () =>
        {
            // Before OnInitialized, because its handler may start the first load, and the scripts
            // must be set by then.
            foreach (var script in _pageLoadScripts) page.PageLoadScripts.Add(script);
            OnInitialized?.Invoke();
        });
        OnGameThread(page, handler => page.Lost += handler, () => OnLost?.Invoke());
        OnGameThread(page, handler => page.PageLoadFailed += handler, () =>
        {
            Note("OnPageLoadFailed", Url);
            OnLoadPage(false);
        });
        OnGameThread(page, handler => page.CloseRequested += handler, () => OnClose?.Invoke());
        OnGameThread<string>(page, handler => page.TitleChanged += handler, OnTitleChanged);
        OnGameThread<string>(page, handler => page.UrlChanged += handler, OnUrlChanged);
        OnGameThread<WebMessage>(page, handler => page.MessageEmitted += handler, message => Hear(message, () => OnJavaScriptQuery?.Invoke(message.Text)));
        // A link counts as a page that can't be loaded. The page that has it stays, and may be on its way itself.
        OnGameThread<WebMessage>(page, handler => page.LinkFollowed += handler, link => Hear(link, () =>
        {
            // For "app:buy" on a loaded page this keeps the page's address, false and true.
            // Started sets Loading, so the outcome below isn't taken for a repeat; Url becomes
            // "app:buy", so OnLoadPage raises OnDeepLinkInvoked. Then the three values are put
            // back.
            var before = (Url, Loading, LoadResult);
            OnLoadProgressChanged(WebLoadProgress.Started, 0f);
            OnUrlChanged(link.Text);
            // For a data link OnUrlChanged has already told the failure, and this call is
            // swallowed as a repeat.
            OnLoadPage(false);
            (Url, Loading, LoadResult) = before;
        }));
        OnGameThread<WebConsoleLine>(page, handler => page.ConsoleMessageLogged += handler, line =>
            Note("OnConsoleMessageLogged", string.Create(CultureInfo.InvariantCulture, $"[{line.Level}]{line.Line}: {line.Message}")));
        // Two arguments don't fit OnGameThread, so its queueing and its check are written out
        // here.
        page.LoadProgressChanged += (kind, progress) => EngineMainThreadDispatcher.Enqueue(() =>
        {
            if (_page == page) OnLoadProgressChanged(kind, progress);
        });
    }

    /// <summary>Takes the keyboard, so that keys scroll a page that nobody has tapped yet.</summary>
    public void Focus()
    {
        if (_host is not null) Honeymoor.Engine.Ui.Interaction.Of(_host.Runtime).SetFocus(_host);
    }

    /// <summary>
    /// Adds to the earlier scripts and doesn't replace them; null adds nothing.
    /// </summary>
    public void SetPageLoadScripts(List<string>? scripts) => _pageLoadScripts.AddRange(scripts ?? []);

    public void SetActive(bool active) => _host?.SetActive(active);

    public void SendNavigateEvent(string url, IReadOnlyDictionary<string, string?>? headers = null) => _page?.Load(url, headers);

    /// <summary>Loads the page again; from the page of an error it goes back to the one that failed.</summary>
    public void SendReloadEvent()
    {
        if (UrlUtility.IsDataUrl(Url)) _page?.GoBack();
        else _page?.Reload();
    }

    public void SendGoBackEvent()
    {
        _page?.GoBack();
        // Asks right away; a title or an outcome that comes later asks again.
        RefreshWebViewHistory();
    }

    public void SendGoForwardEvent()
    {
        _page?.GoForward();
        RefreshWebViewHistory();
    }

    /// <summary>
    /// The task is dropped, so an exception goes unnoticed here. Await SendExecuteJSEventByTask to
    /// see it.
    /// </summary>
    public void ExecuteJavaScript(string script, Action<string>? callback = null) => _ = SendExecuteJSEventByTask(script, callback);

    public async Task SendExecuteJSEventByTask(string script, Action<string>? callback)
    {
        // Without a page the callback is not called at all.
        if (_page is null) return;
        var result = await _page.ExecuteJavaScript(script);
        callback?.Invoke(result);
    }

    /// <summary>Nobody hears whether that worked; whoever loads a page next waits for it.</summary>
    public static Task SetCookie(string domain, string key, string? value) =>
        ServiceHost.Current.Settings.WebEngine?.SetCookie(domain, key, value ?? "") ?? Task.CompletedTask;

    public void RefreshWebViewHistory()
    {
        _ = Ask(static page => page.CanGoBack(), can => OnPageCanBack?.Invoke(can));
        _ = Ask(static page => page.CanGoForward(), can => OnPageCanForward?.Invoke(can));
    }

    public void CleanBrowser()
    {
        var page = _page;
        // Cleared before Dispose, so that events still queued, or raised while the page closes,
        // fail the check against _page and are dropped.
        _page = null;
        page?.Dispose();
        _host?.Forget();
    }

    public void Shutdown()
    {
        // Lets go of the subscribers of these five events, so the owner's handlers are no longer
        // called through them.
        OnJavaScriptQuery = null;
        OnPageLoaded = null;
        OnPageStartLoad = null;
        OnPageCanBack = null;
        OnPageCanForward = null;
    }

    /// <summary>Only the game itself opens files.</summary>
    private static bool IsFile(string? url) => UrlUtility.IsValidUrl(url, UrlUtility.PREFIX_FILE);

    /// <summary>
    /// Lines for the log go through here, so that addresses, titles and console texts pass
    /// Redaction.Hide first. New ones should do the same.
    /// </summary>
    private static void Note(string what, string text) => Log.Info($"WebView.{what} : {Redaction.Hide(text)}");

    private async Task Ask(Func<IWebPage, Task<bool>> question, Action<bool> answered)
    {
        if (_page is not { } page) return;
        var answer = await question(page);
        // The page may have been cleaned up during the wait; its answer is then dropped.
        if (_page == page) answered(answer);
    }

    /// <summary>
    /// An event can't be handed over as a value, so the caller passes a lambda that subscribes. The
    /// page is compared when the queue runs, not when the event is raised, which also stops what
    /// was queued before CleanBrowser.
    /// </summary>
    private void OnGameThread(IWebPage page, Action<Action> subscribe, Action handle) => subscribe(() => EngineMainThreadDispatcher.Enqueue(() =>
    {
        if (_page == page) handle();
    }));

    private void OnGameThread<T>(IWebPage page, Action<Action<T>> subscribe, Action<T> handle) => subscribe(what => EngineMainThreadDispatcher.Enqueue(() =>
    {
        if (_page == page) handle(what);
    }));

    private void Hear(WebMessage message, Action tell)
    {
        (Source, AskingPage) = (message.Source, message.Page);
        // Source and AskingPage hold only during this call. A handler that goes on later has to
        // copy them first.
        tell();
        (Source, AskingPage) = ("", "");
    }

    private void OnLoadProgressChanged(WebLoadProgress kind, float progress)
    {
        switch (kind)
        {
            case WebLoadProgress.Started:
                Loading = true;
                OnPageStartLoad?.Invoke();
                OnProgressStarted?.Invoke();
                if (!_visitedFirst) RefreshWebViewHistory();
                break;
            // Progress counts only while Url is a web page or a file, so a data page reports none.
            // It sets Loading again, so the outcome that follows isn't taken for a repeat.
            case WebLoadProgress.Updated when GetUrlType(Url) == UrlType.Normal:
                Loading = true;
                OnProgressUpdated?.Invoke(progress);
                break;
            case WebLoadProgress.Finished or WebLoadProgress.Failed:
                Note($"OnLoadProgress{kind}", Url);
                OnLoadPage(kind == WebLoadProgress.Finished);
                break;
        }
    }

    private void OnUrlChanged(string url)
    {
        // Set first, because OnLoadPage reads it to choose the outcome.
        Url = url;
        Note("OnUrlChanged", url);
        var type = GetUrlType(url);
        // A data address stands for a page of an error, so the load has failed as soon as it
        // shows. For a link or an executable only Url changes here.
        if (type == UrlType.Data) OnLoadPage(false);
        else if (type == UrlType.Normal) OnUrlUpdated?.Invoke(url);
    }

    private void OnTitleChanged(string title)
    {
        // Goes by the page that fills the view, not by Url.
        var type = GetUrlType(PageUrl);
        if (type == UrlType.Data)
        {
            OnLoadPage(false);
            OnTitleUpdated?.Invoke("");
        }
        else if (type == UrlType.Normal)
        {
            OnTitleUpdated?.Invoke(title);
            Note("OnTitleChanged", title);
        }
        _visitedFirst = false;
        RefreshWebViewHistory();
    }

    /// <returns>False for an outcome that only repeats the last one.</returns>
    private bool OnLoadPage(bool success)
    {
        // One failure may come both as Failed and as PageLoadFailed: the first sets Loading and
        // LoadResult to false, the second finds them so and stops here. Both are false at the very
        // start, too, so a failure counts only once a load has begun.
        if (!Loading && LoadResult == success) return false;
        (Loading, LoadResult) = (false, success);
        OnProgressFinished?.Invoke();
        switch (GetUrlType(Url))
        {
            case UrlType.Normal when success:
                OnPageLoaded?.Invoke();
                break;
            // A normal address gets here only without success, a data address with either result.
            case UrlType.Normal or UrlType.Data:
                OnPageFailed?.Invoke();
                break;
            case UrlType.Executable:
                // For executables and deep links success isn't looked at: they are handed on, not
                // shown.
                GameEngine.OpenUrl(Url);
                break;
            default:
                OnDeepLinkInvoked?.Invoke(Url);
                break;
        }
        _visitedFirst = false;
        RefreshWebViewHistory();
        return true;
    }
}
