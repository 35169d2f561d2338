/*
 * Wires a dialog's events to overridable handlers and then shows it. Show registers the listeners
 * first; the dialog's show event runs OnOpen and then LoadUrl, while links, rewards and closing
 * come back through virtual methods that by default execute the link or raise the public event. An
 * in-game WebViewDialog gets more wiring: it asks before it closes, and its frame asks here for
 * zoom, size, padding and ratio. Derived classes change behaviour by overriding these methods.
 */
namespace Korvath.Service.Internal;

/// <summary>
/// Joins a dialog to the contents that it shows: loads the page, follows its links, and decides what happens when it is asked
/// to close. What is derived logs what the player does, or asks for another size.
/// </summary>
public class WebViewDialogController(IWebViewContents contents, IWebViewDialog dialog, WebViewRequest urlInfo) : IWebViewDialogController
{
    public ResultDelegate<WebViewDialogController>? OnOpenEvent { get; set; }

    public ResultDelegate<WebViewDialogController, string>? OnRewardEvent { get; set; }

    /// <summary>Carries what the page hands back.</summary>
    public ResultDelegate<WebViewDialogController, string?>? OnCloseEvent { get; set; }

    public WebViewRequest UrlInfo => urlInfo;

    public IWebViewContents Contents => contents;

    public IWebViewDialog Dialog => dialog;

    public void AddOnOpenEvent(ResultDelegate<WebViewDialogController> listener) => OnOpenEvent += listener;

    public void AddOnRewardEvent(ResultDelegate<WebViewDialogController, string> listener) => OnRewardEvent += listener;

    public void AddOnCloseEvent(ResultDelegate<WebViewDialogController, string?> listener) => OnCloseEvent += listener;

    public virtual void Show()
    {
        // The listeners have to stand before dialog.Show() below: WebViewExternalBrowser raises
        // its show and close events inside that very call, and would find nobody to tell.
        dialog.SetOnShowEvent(_ =>
        {
            OnOpen();
            LoadUrl();
        });
        dialog.SetOnDeepLinkEvent((sender, url) =>
        {
            // When CreateDeepLink gives null, the address is passed over and nothing runs.
            if (WebViewCreateDeepLink.CreateDeepLink(sender, url) is { } link) OnDeepLink(link);
        });
        dialog.SetOnRewardEvent((_, value) => OnReward(value));
        dialog.SetOnCloseEvent((_, closeData) => OnClose(closeData));
        dialog.SetOnUrlUpdatedEvent(OnUrlUpdated);
        if (dialog is WebViewDialog inGame)
        {
            // Asking and closing are two steps: OnWillClose may refuse, and only its true leads on
            // to Close.
            inGame.SetOnAskCloseEvent((_, notShowToday, closeType) =>
            {
                if (OnWillClose(notShowToday, closeType)) Close();
            });
            // These are added to what the frame already has, and a Func with several handlers
            // gives the result of the last one added.
            inGame.Ui.OnGetWebViewZoomEvent += GetWebViewZoom;
            inGame.Ui.OnGetWebViewSizeEvent += GetWebViewSize;
            inGame.Ui.OnGetWebViewMinSizeEvent += GetWebViewMinSize;
            inGame.Ui.OnGetWebViewPaddingEvent += GetPadding;
            inGame.Ui.OnGetRatioEvent += GetRatio;
        }
        dialog.Show();
    }

    public void Close() => dialog.Close();

    /// <summary>Marks the page as put away for today, if the player wants that.</summary>
    public bool SaveNotShowToday(bool saveNotShowToday)
    {
        // With nothing to save the answer is true as well; only an invalid request gives false.
        // The mark is kept under RedirectUrl.
        if (!saveNotShowToday) return true;
        if (!urlInfo.IsValid) return false;
        (ServiceFactory.GetService().GetWebView() as IWebViewExtension)?.GetUserData().SetNotShowToday(urlInfo.RedirectUrl);
        return true;
    }

    protected virtual void LoadUrl() => dialog.LoadUrl(urlInfo);

    protected virtual void OnUrlUpdated(string url) { }

    protected virtual float GetWebViewZoom(Int2 scaledScreenSize, bool useDim)
    {
        var device = ServiceFactory.GetService().GetDeviceInfo();
        // Systems other than Windows get 0, the same value that WebViewUI.GetZoom gives when no
        // handler is set.
        return device.GetOsCode() == OsCode.Windows ? UIUtility.GetUiScaleFactorWindows(device.GetScaleFactor(), device.GetScreenSize()) : 0f;
    }

    protected virtual Int2 GetWebViewSize(Int2 viewportSize, Int2 canvasScaleScreenSize, float uiScaleFactor, bool useDim) =>
        WebViewLayout.GetSizeOfWebView(viewportSize, canvasScaleScreenSize, uiScaleFactor, useDim);

    protected virtual Int2 GetWebViewMinSize(Int2 canvasScaleScreenSize) => default;

    /// <summary>None for the usual one.</summary>
    protected virtual EdgeOffsets? GetPadding() => null;

    protected virtual float GetRatio(Int2 screenSize) => WebViewLayout.GetRatioOfWebView(screenSize);

    protected virtual void OnOpen() => OnOpenEvent?.Invoke(this);

    protected virtual void OnDeepLink(IWebViewDeepLink deepLink) => deepLink.Execute();

    protected virtual void OnReward(string value) => OnRewardEvent?.Invoke(this, value);

    /// <returns>Whether the dialog may close.</returns>
    protected virtual bool OnWillClose(bool notShowToday, WebViewCloseType closeType)
    {
        // The result is dropped on purpose of the flow here: a mark that can't be saved doesn't
        // keep the dialog open.
        SaveNotShowToday(notShowToday);
        return true;
    }

    protected virtual void OnClose(string? data) => OnCloseEvent?.Invoke(this, data);
}
