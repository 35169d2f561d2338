/*
 * Runs a browser inside a control and swaps it for an error notice when a page fails. Load keeps
 * the address and Begin replaces any earlier browser with a new one, whose events decide which of
 * the two is visible. The nested Feeder ties the browser to the control's life: it updates it each
 * frame and shuts it down when the control is destroyed.
 */
using Honeymoor.Engine.Ui;

namespace Korvath.Service.Internal;

/// <summary>A web page as a part of a dialog. Where it can't be reached, a notice stands in for it and lets the player try again.</summary>
internal sealed class TermsPage : Control
{
    private const float UsualHeight = 1180f;

    private readonly NetworkErrorUI _networkError = new();
    private WebViewBrowser? _browser;
    private Control? _view;
    private string _url = "";
    private bool _isLost;

    public TermsPage() : base("Page")
    {
        Grow = 1f;
        _networkError.OnRefreshEvent += Refresh;
        Add(new Plate("well.row"));
        Add(_networkError);
        AddComponent(new Feeder(this));
    }

    /// <summary>Told with each link that is no page, and whether it comes from the publisher.</summary>
    public Action<string, bool>? LinkFollowed { get; set; }

    public void Load(string? url)
    {
        _url = url ?? "";
        Begin();
    }

    public void Refresh()
    {
        // A lost browser can't be told to reload, so a new one is started with the kept address.
        // Before the first Load there is no browser, and nothing happens.
        if (_isLost) Begin();
        else _browser?.SendReloadEvent();
    }

    protected override SKSize MeasureContent(float widthLimit) => new(widthLimit, UsualHeight);

    private void Begin()
    {
        End();
        var (browser, view) = (_browser = new WebViewBrowser(), _view = new Control("Browser") { ClipsChildren = true, ClipCorner = 24f });
        Add(view);
        // The handlers are attached before Initialize, so that none of its events is missed.
        // Navigation waits for OnInitialized.
        browser.OnInitialized += () => browser.SendNavigateEvent(_url);
        browser.OnPageStartLoad += () => ShowNetworkError(false);
        browser.OnPageLoaded += () => ShowNetworkError(false);
        browser.OnPageFailed += () => ShowNetworkError(true);
        browser.OnLost += () =>
        {
            _isLost = true;
            ShowNetworkError(true);
        };
        // The flag is true only if both the browser's source and the asking page pass the check.
        browser.OnDeepLinkInvoked += link => LinkFollowed?.Invoke(link, PublisherPages.IsTrusted(browser.Source) && PublisherPages.IsTrusted(browser.AskingPage));
        browser.Initialize(view, useScrollBar: true);
        ShowNetworkError(false);
    }

    private void End()
    {
        // Cleared here, so that the next Refresh reloads the new browser and doesn't build yet
        // another.
        _isLost = false;
        _browser?.CleanBrowser();
        _browser?.Shutdown();
        _view?.Destroy();
        (_browser, _view) = (null, null);
    }

    private void ShowNetworkError(bool show)
    {
        // The view is hidden whenever the notice shows, and the other way round; before the first
        // Load there is no view to switch.
        _view?.SetActive(!show);
        _networkError.ShowNetworkError(show);
    }

    private sealed class Feeder(TermsPage page) : Component
    {
        protected override void OnFrame() => page._browser?.Update();

        protected override void OnDestroyed() => page.End();
    }
}
