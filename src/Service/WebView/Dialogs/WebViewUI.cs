/*
 * Decides which bars, buttons and backgrounds surround a page and computes the panel's place and
 * size. SetConfiguration only stores the settings; Show resets the frame to a fresh page and ends
 * in RefreshSize, which reads the system, switches the parts and lets Place do the layout. The
 * sizes come from the OnGet callbacks, with WebViewLayout or fixed values as fallback. A change of
 * the object's transform runs RefreshSize again. Reckoning is done in points and turned into
 * canvas units when it is applied to the parts.
 */
using Honeymoor.Engine.Ui;

namespace Korvath.Service.Internal;

/// <summary>
/// The frame around a page: which of its bars and buttons show, and how large the page is. The game's canvas is a phone's
/// screen, so sizes are reckoned in a phone's points, as pages are laid out.
/// </summary>
public sealed class WebViewUI(WebViewParts parts) : Component
{
    /// <summary>
    /// Divides canvas units into points and multiplies points back. If it were 3, a canvas 1170
    /// units wide would be reckoned as 390 points.
    /// </summary>
    private const float UnitsPerPoint = Screen.Width / WebPageSize.Width;

    private WebViewConfiguration _configuration;
    private OsCode _osCode;
    private Developer? _developer;
    private Int2 _canvasScaleScreenSize;
    private bool _isProgress;

    public Action? OnSelectFloatingBackEvent { get; set; }

    public Action? OnSelectCloseEvent { get; set; }

    public Action? OnSelectRefreshEvent { get; set; }

    public Action? OnSelectForwardEvent { get; set; }

    public Action? OnSelectBrowserEvent { get; set; }

    public Action? OnSelectShareEvent { get; set; }

    public Func<Int2, Int2, float, bool, Int2>? OnGetWebViewSizeEvent { get; set; }

    public Func<Int2, Int2>? OnGetWebViewMinSizeEvent { get; set; }

    public Func<EdgeOffsets?>? OnGetWebViewPaddingEvent { get; set; }

    public Func<Int2, float>? OnGetRatioEvent { get; set; }

    public Func<Int2, bool, float>? OnGetWebViewZoomEvent { get; set; }

    /// <summary>Where the page stands.</summary>
    public Control Browser => parts.Browser;

    public NetworkErrorUI NetworkError => parts.NetworkError;

    /// <summary>
    /// Every system but iOS and Android counts as a desktop. The value is only as fresh as the last
    /// RefreshSize, which reads the system.
    /// </summary>
    public bool IsDesktop => _osCode is not (OsCode.iOS or OsCode.Android);

    /// <summary>
    /// Phones always dim; a desktop does so only with a valid configuration that asks for it. No
    /// dim therefore means a desktop with a page that fills the screen.
    /// </summary>
    public bool UseDim => _configuration is { IsValid: true, UseDim: true } || !IsDesktop;

    /// <summary>The player wants the page away for the rest of the day.</summary>
    public bool NotShowToday => parts.NotShowToday.IsOn;

    /// <summary>What notches and system bars hide of a page that fills the screen, in points.</summary>
    public EdgeOffsets WebViewSafeAreaMargin { get; private set; } = new(0, 0, 0, 0);

    /// <summary>
    /// Nothing on screen changes until Show or RefreshSize is called, so this has to come before
    /// them.
    /// </summary>
    public void SetConfiguration(WebViewConfiguration configuration) => _configuration = configuration;

    public void Show()
    {
        StopProgress();
        ShowNetworkError(false);
        ShowTitleText(false);
        // A configured title wins over the empty one in SetTitleText, so this clears only what the
        // last page left.
        SetTitleText("");
        SetCanGoBack(false);
        // The box is cleared for each showing, so an old tick can't count for a new page.
        parts.NotShowToday.SetSilently(false);
        RefreshSize();
    }

    public void ShowNetworkError(bool show)
    {
        // Page and error view take turns, so exactly one of them is switched on after this call.
        parts.Browser.SetActive(!show);
        parts.NetworkError.ShowNetworkError(show);
    }

    public void ShowContentsBackground(bool show) => parts.ContentsBackground.SetActive(show && !_configuration.UseTransparentBackground);

    public void ShowTitleText(bool show) => parts.TitleBar.ShowTitle(show);

    public void SetTitleText(string? title) => parts.TitleBar.SetTitle(string.IsNullOrEmpty(_configuration.TitleBarTitle) ? title : _configuration.TitleBarTitle);

    public void StartProgress() => ShowProgress(true);

    public void StopProgress() => ShowProgress(false);

    public void SetProgress(float progress)
    {
        if (_configuration.UseProgressBar) parts.Progress.SetProgress(progress);
    }

    public void SetCanGoBack(bool can)
    {
        // The floating button is left out when a visible bar already has a way back. It vanishes
        // when there is no way back, whereas the bar's own button merely gets disabled.
        parts.FloatingBack.SetActive(can && UsesFloatingBack);
        parts.ControllerBar.SetCanGoBack(can);
    }

    public void SetCanGoForward(bool can) => parts.ControllerBar.SetCanGoForward(can);

    /// <summary>Whether the page's address is worth handing on.</summary>
    public void SetCanLeavePage(bool can) => parts.ControllerBar.SetCanLeavePage(can);

    public float GetZoom() => OnGetWebViewZoomEvent?.Invoke(_canvasScaleScreenSize, UseDim) ?? 0f;

    /// <summary>Decides anew what shows, and where.</summary>
    public void RefreshSize()
    {
        // Has to come first, because UseDim and IsDesktop below depend on it.
        _osCode = ServiceFactory.GetService().GetDeviceInfo().GetOsCode();
        var (useDim, useTitleBar) = (UseDim, IsDesktop && _configuration.UseTitleBar);
        // The buttons outside the page show unless the title bar brings its own. On a dimmed
        // desktop with UseTitleBar on and UseTitleBarButtons off, the bar's buttons are hidden and
        // the outer close button shows; with both on it is the other way round.
        var showButtons = !useTitleBar || !_configuration.UseTitleBarButtons;
        parts.Progress.SetColor(_configuration.StrokeColor);
        parts.TitleBar.Set(useTitleBar, !useDim || _configuration.UseTitleBarButtons, _configuration);
        parts.ControllerBar.Set(UsesController, _configuration);
        // At most one of the two backgrounds is on, and neither if the page is to be transparent.
        parts.DimBackground.SetActive(useDim && !_configuration.UseTransparentBackground);
        parts.OpaqueBackground.SetActive(!useDim && !_configuration.UseTransparentBackground);
        // Without dim the title bar, if used, is always allowed its buttons, so the outer one
        // shows only when there is no title bar.
        parts.CloseButton.SetActive(useDim ? showButtons : !_configuration.UseTitleBar);
        parts.NotShowTodayRow.SetActive(_configuration.UseNotShowToday);
        // Comes last, since Place asks whether the title bar and controller bar are active to know
        // which edges they already cover.
        Place(useDim, useDim && showButtons);
    }

    /// <summary>
    /// InvokeOnStart is off because Show does the first layout itself.
    /// </summary>
    protected override void OnCreated() =>
        Object.AddComponent(new RectTransformEvent { InvokeOnStart = false, CheckWidthOfTransform = false, CheckHeightOfTransform = false, OnChange = RefreshSize });

    protected override void OnDestroyed()
    {
        // The developers' view hangs on an object of its own, which has to be destroyed
        // separately.
        if (_developer.Exists()) _developer.Object.Destroy();
    }

    /// <summary>
    /// The bar counts as used only if at least one of its buttons is; a bar without buttons stays
    /// hidden.
    /// </summary>
    private bool UsesController => _configuration is
    {
        UseControllerBar: true, UseControllerBarBack: true } or { UseControllerBar: true, UseControllerBarForward: true }
        or { UseControllerBar: true, UseControllerBarRefresh: true } or { UseControllerBar: true, UseControllerBarBrowser: true }
        or { UseControllerBar: true, UseControllerBarShare: true };

    /// <summary>Bars that have a way back need no second one.</summary>
    private bool UsesFloatingBack => _configuration.UseFloatingBackButton
        && !(UsesController && _configuration.UseControllerBarBack)
        && !(IsDesktop && _configuration is { UseTitleBar: true, UseTitleBarBack: true });

    private void ShowProgress(bool show)
    {
        _isProgress = show && _configuration.UseProgressBar;
        parts.Progress.SetActive(_isProgress);
        // Starts from zero on every change, so a new page doesn't begin with the last one's
        // progress.
        parts.Progress.SetProgress(0f);
    }

    private void Place(bool useDim, bool showButtons)
    {
        var scale = CanvasMeasures.Of(Runtime);
        // Needs this component to sit on a Control, as it does on the root that WebViewParts.Build
        // makes.
        scale.Apply((Control)Object);
        var size = _canvasScaleScreenSize = new Int2(UIUtility.Round(scale.ScreenSize.X / UnitsPerPoint), UIUtility.Round(scale.ScreenSize.Y / UnitsPerPoint));
        var safeArea = new FloatRect(
            scale.SafeArea.X / UnitsPerPoint, scale.SafeArea.Y / UnitsPerPoint, scale.SafeArea.Width / UnitsPerPoint, scale.SafeArea.Height / UnitsPerPoint);
        var viewSize = OnGetWebViewSizeEvent?.Invoke(size, size, 1f, useDim) ?? new Int2(500, 500);
        // The fallback applies both when no handler is set and when the handler answers null.
        var padding = OnGetWebViewPaddingEvent?.Invoke() ?? WebViewLayout.GetPaddingOfWebView(useDim, size);
        var room = UIUtility.GetCanvasScaledSafeAreaAndPaddingOffsets(size, safeArea, padding, center: true);
        if (!useDim)
        {
            var both = room.SafeAreaOrPadding;
            // Edges are measured from the screen's centre, the upper one being Max.Y. An edge that
            // a bar covers gets 0, since the page doesn't reach it.
            WebViewSafeAreaMargin = new EdgeOffsets(
                Inset(size.X, both.Min.X), Inset(size.X, both.Max.X), parts.TitleBar.IsActive ? 0 : Inset(size.Y, both.Max.Y),
                parts.ControllerBar.IsActive ? 0 : Inset(size.Y, both.Min.Y));
            room.Screen.Apply(parts.Panel, UnitsPerPoint);
            PutButtonsOnPage();
            Explain(scale, room, new UiPanel(room.Screen, size, size), () => DeveloperTexts.ExplainWholePage(size, room.SafeAreaEdges));
            return;
        }
        WebViewSafeAreaMargin = new EdgeOffsets(0, 0, 0, 0);
        parts.PutButtons(UIUtility.IsLandscape(size));
        // On desktops, too, the box to tick stands below the page, where there is room for it.
        var margin = WebViewLayout.GetMarginOfWebView(useDim, showButtons || _configuration.UseNotShowToday, size);
        // Only the row with the box asks for extra margin here, scaled by the buttons' size for
        // this screen.
        var extraMargin = WebViewLayout.GetExtraMarginOfWebView(useDim, _configuration.UseNotShowToday, size, WebViewLayout.GetScaleOfWebViewButton(size));
        var panel = UIUtility.GetUiOffset(
            viewSize, OnGetWebViewMinSizeEvent?.Invoke(size) ?? default, OnGetRatioEvent?.Invoke(size) ?? 0f, margin, extraMargin, size, room.SafeArea,
            room.SafeAreaOrPadding);
        panel.Area.Apply(parts.Panel, UnitsPerPoint);
        Explain(
            scale, room, panel, () => DeveloperTexts.ExplainPage(size, viewSize, panel, room.SafeAreaEdges, padding, margin, extraMargin), padding, margin, extraMargin);
    }

    private void PutButtonsOnPage()
    {
        var margin = WebViewSafeAreaMargin;
        parts.PutButtonsOnPage(new Edges(
            margin.Left * UnitsPerPoint, margin.Top * UnitsPerPoint, margin.Right * UnitsPerPoint,
            parts.ControllerBar.IsActive ? WebViewControllerBar.FullHeight : margin.Bottom * UnitsPerPoint));
    }

    /// <summary>Shows developers what the page was given to stand on.</summary>
    private void Explain(
        UiScale scale, UiRoom room, UiPanel panel, Func<string> explain, EdgeOffsets? padding = null, EdgeOffsets? margin = null, EdgeOffsets? extraMargin = null)
    {
        var name = string.IsNullOrEmpty(_configuration.Name) ? "WebView" : _configuration.Name;
        // The text comes as a function, so it is built only when Follow agrees to show the view.
        if (!Developer.Follow(ref _developer, name, _configuration.UseNotShowToday ? "_notShowToday" : "")) return;
        _developer.Set(new DeveloperView(scale, room.Screen, panel.Area, DeveloperTexts.Describe("웹뷰 크기", panel.FinalSize, scale.Ui), explain())
        {
            Unit = UnitsPerPoint, Cutout = room.SafeAreaEdges, Padding = padding, Margin = margin, ExtraMargin = extraMargin, Screen = room.SafeAreaOrPaddingEdges,
        });
    }

    /// <summary>
    /// Turns a coordinate from the centre into a distance from the border: with a length of 800, an
    /// edge at -370 or 370 gives 400 - 370 = 30, and one at 400 gives 0.
    /// </summary>
    private static int Inset(int length, float edge) => UIUtility.Round(length / 2f - MathF.Abs(edge));
}
