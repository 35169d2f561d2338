/*
 * Builds the tree of controls that surrounds a web page, and the small controls it consists of.
 * Build creates the parts, stacks title bar, page view and controller bar in the panel, hangs the
 * loose buttons on the panel's edges, and adds WebViewUI and WebViewDialog as components to a root
 * that is still inactive. Clicks are passed on to WebViewUI's callbacks, while WebViewUI drives
 * the parts the other way: it shows or hides them and picks one of the two button placements.
 */
using System.Numerics;
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Engine.Ui;
using Honeymoor.Engine.Ui.Kit;

namespace Korvath.Service.Internal;

/// <summary>What the frame around a page is made of.</summary>
public sealed class WebViewParts
{
    /// <summary>Below the SDK's message boxes and toasts, which pages may bring up.</summary>
    private const int DrawOrder = 190;

    /// <summary>
    /// In canvas units, like the other sizes here; WebViewUI converts from points before it calls
    /// in.
    /// </summary>
    private const float Gap = 20f;

    public Dim DimBackground { get; } = new();

    public Plate OpaqueBackground { get; } = new("page.violet");

    public Plate Panel { get; } = new("sheet") { Name = "Panel", Anchor = Anchor.Center, Padding = 10f };

    public WebViewTitleBar TitleBar { get; } = new();

    /// <summary>Carries the web page, and nothing else.</summary>
    public Control Browser { get; } = new("Browser") { ClipsChildren = true, ClipCorner = 24f };

    public Plate ContentsBackground { get; } = new("well.row") { Name = "Background" };

    public WebViewProgressBar Progress { get; } = new();

    public NetworkErrorUI NetworkError { get; } = new();

    public WebViewControllerBar ControllerBar { get; } = new();

    public RoundButton CloseButton { get; } = new("x", ButtonKind.Danger)
    {
        Name = "Close", Width = 100f, Floats = true, Anchor = Anchor.TopRight,
    };

    public RoundButton FloatingBack { get; } = new("back")
    {
        Name = "Back", Width = 100f, Floats = true, Anchor = Anchor.BottomLeft,
    };

    public Toggle NotShowToday { get; } = new() { IsCheckBox = true };

    public Plate NotShowTodayRow { get; } = new("well.row")
    {
        Name = "NotShowToday", Padding = new Edges(28f, 14f), Floats = true, Anchor = Anchor.BottomRight, MostWidth = 700f,
    };

    /// <summary>Buttons stand above and below the page, or beside it where the screen lies.</summary>
    public void PutButtons(bool isLandscape)
    {
        // Y grows downwards, and a pivot is the button's own point that is laid on its anchor.
        // Lying screen: the close button's top left corner goes 20 to the right of the panel's top
        // right corner. Upright: its bottom right corner goes 20 above that corner.
        var gap = isLandscape ? new Vector2(Gap, 0f) : new Vector2(0f, -Gap);
        (CloseButton.Pivot, CloseButton.Offset) = (isLandscape ? Vector2.Zero : Vector2.One, gap);
        (FloatingBack.Pivot, FloatingBack.Offset) = (Vector2.One - CloseButton.Pivot, -gap);
        (NotShowTodayRow.Pivot, NotShowTodayRow.Offset) = (new(1f, 0f), new(0f, Gap));
    }

    /// <summary>Beside a page that fills the screen there is no room, so buttons float on it.</summary>
    /// <param name="edges">What notches and bars take of the screen.</param>
    public void PutButtonsOnPage(Edges edges)
    {
        // Right and bottom are negative because they lead inwards from their anchors. With a top
        // edge of 100 the close button starts at 120; with a right edge of 0 it ends 20 before the
        // panel's side.
        var (left, top, right, bottom) = (edges.Left + Gap, edges.Top + Gap, -edges.Right - Gap, -edges.Bottom - Gap);
        (CloseButton.Pivot, CloseButton.Offset) = (new(1f, 0f), new(right, top));
        (FloatingBack.Pivot, FloatingBack.Offset) = (new(0f, 1f), new(left, bottom));
        (NotShowTodayRow.Pivot, NotShowTodayRow.Offset) = (new(1f, 1f), new(right, bottom));
    }

    /// <summary>Makes a sleeping dialog of them.</summary>
    public static Control Build()
    {
        var parts = new WebViewParts();
        // The label and its toggle go into one row, which WebViewUI shows or hides as a whole.
        var notToday = new Label { Kind = TextKind.Body, Size = 32f, Fit = TextFit.Shrink, Anchor = Anchor.Middle };
        notToday.AddComponent(new LocalizationText { Key = "webview.notshowtoday" });
        parts.NotShowToday.Anchor = Anchor.Center;
        var circle = new Image("auto") { Width = 110f, Height = 110f, Anchor = Anchor.Center };
        circle.AddComponent(new WebViewProgressCircle());
        // The circle belongs to the background, so hiding the background hides the circle with it.
        parts.ContentsBackground.Add(circle);
        parts.NotShowTodayRow.Add(new Row { Gap = 20f, Children = [notToday, parts.NotShowToday] });
        parts.Panel.Add(new Column("Contents")
        {
            Children =
            [
                parts.TitleBar,
                new Control("View") { Grow = 1f, Children = [parts.ContentsBackground, parts.Browser, parts.NetworkError, parts.Progress] },
                parts.ControllerBar,
            ],
        });
        foreach (var edge in (Control[])[parts.CloseButton, parts.FloatingBack, parts.NotShowTodayRow]) parts.Panel.Add(edge);
        Control root = new("WebView") { Children = [parts.OpaqueBackground, parts.DimBackground, parts.Panel] };
        // Put to sleep before the components are added; the root stays inactive when it is
        // returned, and the caller has to wake it.
        root.SetActive(false);
        root.AddComponent(new Canvas(DrawOrder));
        var ui = new WebViewUI(parts);
        // Each handler reads the callback at the moment of the click, so callbacks can be set or
        // replaced after Build. Several buttons share one callback: both close buttons, all three
        // back buttons, and refresh with the retry button of the error view.
        parts.CloseButton.Clicked += () => ui.OnSelectCloseEvent?.Invoke();
        parts.FloatingBack.Clicked += () => ui.OnSelectFloatingBackEvent?.Invoke();
        parts.TitleBar.CloseButton.Clicked += () => ui.OnSelectCloseEvent?.Invoke();
        parts.TitleBar.BackButton.Clicked += () => ui.OnSelectFloatingBackEvent?.Invoke();
        parts.NetworkError.OnRefreshEvent += () => ui.OnSelectRefreshEvent?.Invoke();
        parts.ControllerBar.Back.Clicked += () => ui.OnSelectFloatingBackEvent?.Invoke();
        parts.ControllerBar.Forward.Clicked += () => ui.OnSelectForwardEvent?.Invoke();
        parts.ControllerBar.Refresh.Clicked += () => ui.OnSelectRefreshEvent?.Invoke();
        parts.ControllerBar.Browser.Clicked += () => ui.OnSelectBrowserEvent?.Invoke();
        parts.ControllerBar.Share.Clicked += () => ui.OnSelectShareEvent?.Invoke();
        root.AddComponent(ui);
        // The dialog gets the same root and WebViewUI that were just joined, so the two work on
        // one tree.
        root.AddComponent(new WebViewDialog(root, ui));
        return root;
    }
}

/// <summary>The page's title with buttons at its sides.</summary>
public sealed class WebViewTitleBar : Control
{
    /// <summary>
    /// SetTitle cuts longer titles to this length. Null, or any text that is a well-formed absolute
    /// URI, becomes an empty title instead.
    /// </summary>
    private const int LongestTitle = 50;

    private readonly LocalizationText _title = new();
    /// <summary>
    /// The side margin of 110 keeps the text off the buttons: each takes an offset of 10 and a
    /// width of 76, so it ends at 86 and leaves 24 free.
    /// </summary>
    private readonly Label _label = new() { Kind = TextKind.Head, Size = 36f, Fit = TextFit.Shrink, Align = TextAlign.Center, Margin = new Edges(110f, 0f) };

    public WebViewTitleBar() : base("TitleBar")
    {
        Height = 96f;
        _label.AddComponent(_title);
        Add(_label);
        Add(BackButton);
        Add(CloseButton);
    }

    public RoundButton BackButton { get; } = new("back") { Name = "TitleBack", Width = 76f, Anchor = Anchor.MiddleLeft, Offset = new(10f, 0f) };

    public RoundButton CloseButton { get; } = new("x", ButtonKind.Danger) { Name = "TitleClose", Width = 76f, Anchor = Anchor.MiddleRight, Offset = new(-10f, 0f) };

    public void Set(bool useTitleBar, bool showButton, in WebViewConfiguration configuration)
    {
        SetActive(useTitleBar);
        // A button needs both the caller's consent and its own setting.
        BackButton.SetActive(showButton && configuration.UseTitleBarBack);
        CloseButton.SetActive(showButton && configuration.UseTitleBarClose);
        // Without a configured title the present text stays, so laying the bar out again doesn't
        // wipe a title that the page has given.
        if (!string.IsNullOrEmpty(configuration.TitleBarTitle)) SetTitle(configuration.TitleBarTitle);
    }

    /// <summary>Pages without a title give their address for one, which nobody wants to read.</summary>
    public void SetTitle(string? title) =>
        _title.SetText(title is null || Uri.IsWellFormedUriString(title, UriKind.Absolute) ? "" : LocalizationText.Cut(title, LongestTitle));

    /// <summary>
    /// Only the opacity changes: the label keeps its text and can be shown again without setting it
    /// anew.
    /// </summary>
    public void ShowTitle(bool show) => _label.Opacity = show ? 1f : 0f;
}

/// <summary>Buttons that lead through the page, and out of it.</summary>
public sealed class WebViewControllerBar : Control
{
    /// <summary>
    /// WebViewUI also uses this height to lift the buttons that float on the page above the bar.
    /// </summary>
    public const float FullHeight = 110f;

    public WebViewControllerBar() : base("ControllerBar")
    {
        Height = FullHeight;
        RoundButton[] buttons = [Back, Forward, Refresh, Browser, Share];
        foreach (var button in buttons) button.Anchor = Anchor.Center;
        Add(new Row { Gap = 60f, Gather = 0.5f, Children = [.. buttons] });
        // Until the page reports otherwise there is nowhere to go and no address to hand on.
        // Refresh stays enabled from the start.
        SetCanGoBack(false);
        SetCanGoForward(false);
        SetCanLeavePage(false);
    }

    public RoundButton Back { get; } = new("back");

    public RoundButton Forward { get; } = new("next");

    public RoundButton Refresh { get; } = new("auto");

    public RoundButton Browser { get; } = new("send");

    public RoundButton Share { get; } = new("copy");

    public void Set(bool useControllerBar, in WebViewConfiguration configuration)
    {
        SetActive(useControllerBar);
        // Decides which buttons are seen; whether they can be pressed is kept apart in IsEnabled,
        // so a new layout doesn't disturb it.
        Back.SetActive(configuration.UseControllerBarBack);
        Forward.SetActive(configuration.UseControllerBarForward);
        Refresh.SetActive(configuration.UseControllerBarRefresh);
        Browser.SetActive(configuration.UseControllerBarBrowser);
        Share.SetActive(configuration.UseControllerBarShare);
    }

    public void SetCanGoBack(bool can) => Back.IsEnabled = can;

    public void SetCanGoForward(bool can) => Forward.IsEnabled = can;

    public void SetCanLeavePage(bool can) => Browser.IsEnabled = Share.IsEnabled = can;
}

/// <summary>How far a page has come, as a thin line above it.</summary>
public sealed class WebViewProgressBar : Control
{
    private readonly SKPaint _ink = new() { Color = SKColors.Gold };
    private float _progress;

    public WebViewProgressBar() : base("Progress")
    {
        Anchor = Anchor.Top;
        Height = 10f;
        SetActive(false);
    }

    public bool SetColor(WebViewColor color)
    {
        // An invalid colour leaves the last one in place, which is gold at first.
        if (color.IsValid) _ink.Color = WebViewColor.ToEngineColor(color);
        return color.IsValid;
    }

    public void SetProgress(float progress) => _progress = Math.Clamp(progress, 0f, 1f);

    /// <summary>
    /// The right edge follows the progress: at a width of 800 and a progress of 0.25 it lies at
    /// 200. At 0 nothing is to be seen.
    /// </summary>
    protected override void OnDraw(SKCanvas canvas, float opacity) => canvas.DrawRect(Box with { Right = Bounds.Width * _progress }, _ink);
}

/// <summary>Turns while there is nothing to see yet: the first page has to wait for its browser.</summary>
public sealed class WebViewProgressCircle : Component
{
    private const float DEGREE = 360f;

    /// <summary>Turns in a second.</summary>
    public float Speed { get; init; } = 1f;

    /// <summary>
    /// The remainder keeps the angle below a full turn: at Speed 1, a frame of 0.25 seconds adds 90
    /// degrees, so 350 becomes 440 and then 80.
    /// </summary>
    protected override void OnFrame() => Object.LocalTurn = (Object.LocalTurn + DEGREE * Speed * Clock.RealDelta) % DEGREE;
}

/// <summary>Stands in place of a page that can't be reached.</summary>
public sealed class NetworkErrorUI : Control
{
    public NetworkErrorUI() : base("NetworkError")
    {
        var message = new Label { Kind = TextKind.Body, Size = 38f, Fit = TextFit.Wrap, Align = TextAlign.Center };
        message.AddComponent(new LocalizationText { Key = "webview.networkerror" });
        // Retrying only raises the event. The view stays until ShowNetworkError(false) is called.
        var retry = new Button(kind: ButtonKind.Go) { Anchor = Anchor.TopCenter, OnClick = () => OnRefreshEvent?.Invoke() };
        Add(new Column { Anchor = Anchor.Middle, Padding = new Edges(60f, 0f), Gap = 40f, Children = [message, retry] });
        retry.AddComponent(new LocalizedButton { Key = "webview.retry" });
        SetActive(false);
    }

    /// <summary>The player wants to try once more.</summary>
    public Action? OnRefreshEvent { get; set; }

    public void ShowNetworkError(bool show) => SetActive(show);
}
