/*
 * Describes the frame of a page as a set of options that outside code changes only through
 * methods. One Create builds a valid configuration from options, the other makes an independent
 * copy; the Set methods then change single values and report whether the input was taken. As this
 * is a struct, they change the variable they are called on: called on a readonly field or a
 * property's result, they change a copy that is then lost.
 */
namespace Korvath.Service;

/// <summary>How a page is framed. The default value stands for none; <see cref="Create(in WebViewConfiguration)"/> then gives the usual one.</summary>
public record struct WebViewConfiguration
{
    /// <summary>
    /// A default argument of Create, like the constant below. The compiler writes such values into
    /// the calling code, so a change reaches callers in other assemblies only once they are
    /// rebuilt.
    /// </summary>
    public const bool USE_SCROLL_BAR = false;
    public const bool USE_NATIVE_2D = true;

    /// <summary>
    /// Comes out as #FFCC00FF, since 0.8 of 255 is 204. Create falls back on it when it gets no
    /// valid colour.
    /// </summary>
    public static readonly WebViewColor DEFAULT_STROKE_COLOR = new(1f, 0.8f, 0f, 1f);
    public static readonly WebViewColor BLUE_STROKE_COLOR = new(0f, 0.42f, 0.8f, 1f);

    /// <summary>
    /// Null in a default value until the first entry is set. Plain assignment of the struct copies
    /// only the reference, so both copies share their entries. The generated equality compares the
    /// reference too, so equal entries in two different dictionaries make two configurations
    /// unequal.
    /// </summary>
    private Dictionary<string, string?>? _userData;

    /// <summary>
    /// Set by Create alone. A default value stays invalid however many options are set on it, and
    /// copying it with Create gives the usual configuration without those options.
    /// </summary>
    public bool IsValid { get; private set; }

    /// <summary>A panel over the dimmed game; else the page fills the screen.</summary>
    public bool UseDim { get; private set; }

    /// <summary>
    /// Off by default, while UseTitleBarClose is on; turning on the bar alone leaves its other
    /// switches off.
    /// </summary>
    public bool UseTitleBar { get; private set; }

    /// <summary>The title bar has the buttons, in place of the panel's edge.</summary>
    public bool UseTitleBarButtons { get; private set; }

    public bool UseTitleBarBack { get; private set; }

    public bool UseTitleBarMinimize { get; private set; }

    public bool UseTitleBarClose { get; private set; }

    /// <summary>Stands in place of the page's own title.</summary>
    public string? TitleBarTitle { get; private set; }

    /// <summary>Of the progress bar.</summary>
    public WebViewColor StrokeColor { get; private set; }

    public bool UseFloatingBackButton { get; private set; }

    public bool UseProgressBar { get; private set; }

    /// <summary>Lets the player put the page away for the rest of the day.</summary>
    public bool UseNotShowToday { get; private set; }

    /// <summary>
    /// Off by default, but the five button switches below are on, so turning on the bar is enough
    /// to have them all set.
    /// </summary>
    public bool UseControllerBar { get; private set; }

    public bool UseControllerBarBack { get; private set; }

    public bool UseControllerBarForward { get; private set; }

    public bool UseControllerBarRefresh { get; private set; }

    public bool UseControllerBarBrowser { get; private set; }

    public bool UseControllerBarShare { get; private set; }

    public bool UseTransparentBackground { get; private set; }

    public bool UseScrollBar { get; private set; }

    public bool UseZoom { get; private set; }

    /// <summary>Whatever the one who shows the page wants to keep with it.</summary>
    public readonly IReadOnlyDictionary<string, string?> UserData => _userData ?? [];

    public bool UseNative2D { get; private set; }

    /// <summary>For developers.</summary>
    public string? Name { get; private set; }

    /// <summary>
    /// An invalid strokeColor is replaced, so a created configuration starts with a valid colour.
    /// The user data is copied, so later changes to the caller's dictionary don't reach it.
    /// </summary>
    public static WebViewConfiguration Create(
        bool useDim = true, bool useTitleBar = false, bool useTitleBarButtons = false, bool useTitleBarBack = false,
        bool useTitleBarMinimize = false, bool useTitleBarClose = true, string? titleBarTitle = null, WebViewColor strokeColor = default,
        bool useFloatingBackButton = false, bool useProgressBar = true, bool useNotShowToday = false, bool useControllerBar = false,
        bool useControllerBarBack = true, bool useControllerBarForward = true, bool useControllerBarRefresh = true,
        bool useControllerBarBrowser = true, bool useControllerBarShare = true, bool useTransparentBackground = false,
        bool useScrollBar = USE_SCROLL_BAR, bool useZoom = true, IReadOnlyDictionary<string, string?>? userData = null,
        bool useNative2D = USE_NATIVE_2D, string? name = null) => new()
    {
        IsValid = true,
        UseDim = useDim,
        UseTitleBar = useTitleBar,
        UseTitleBarButtons = useTitleBarButtons,
        UseTitleBarBack = useTitleBarBack,
        UseTitleBarMinimize = useTitleBarMinimize,
        UseTitleBarClose = useTitleBarClose,
        TitleBarTitle = titleBarTitle,
        StrokeColor = strokeColor.IsValid ? strokeColor : DEFAULT_STROKE_COLOR,
        UseFloatingBackButton = useFloatingBackButton,
        UseProgressBar = useProgressBar,
        UseNotShowToday = useNotShowToday,
        UseControllerBar = useControllerBar,
        UseControllerBarBack = useControllerBarBack,
        UseControllerBarForward = useControllerBarForward,
        UseControllerBarRefresh = useControllerBarRefresh,
        UseControllerBarBrowser = useControllerBarBrowser,
        UseControllerBarShare = useControllerBarShare,
        UseTransparentBackground = useTransparentBackground,
        UseScrollBar = useScrollBar,
        UseZoom = useZoom,
        _userData = Copy(userData),
        UseNative2D = useNative2D,
        Name = name,
    };

    /// <summary>A copy that can be changed on its own; the usual configuration in place of none.</summary>
    public static WebViewConfiguration Create(in WebViewConfiguration configuration) =>
        configuration.IsValid ? configuration with { _userData = Copy(configuration.UserData) } : Create();

    /// <summary>
    /// Returns true like the other setters that accept any value; false is left for refused input,
    /// as in SetStrokeColor and SetUserData.
    /// </summary>
    public bool SetUseDim(bool useDim)
    {
        UseDim = useDim;
        return true;
    }

    public bool SetUseTitleBar(bool useTitleBar)
    {
        UseTitleBar = useTitleBar;
        return true;
    }

    public bool SetUseTitleBarButtons(bool useTitleBarButtons)
    {
        UseTitleBarButtons = useTitleBarButtons;
        return true;
    }

    public bool SetUseTitleBarBack(bool useTitleBarBack)
    {
        UseTitleBarBack = useTitleBarBack;
        return true;
    }

    public bool SetUseTitleBarMinimize(bool useTitleBarMinimize)
    {
        UseTitleBarMinimize = useTitleBarMinimize;
        return true;
    }

    public bool SetUseTitleBarClose(bool useTitleBarClose)
    {
        UseTitleBarClose = useTitleBarClose;
        return true;
    }

    public bool SetTitleBarTitle(string? titleBarTitle)
    {
        TitleBarTitle = titleBarTitle;
        return true;
    }

    /// <returns>False for no colour, which changes nothing.</returns>
    public bool SetStrokeColor(WebViewColor strokeColor)
    {
        // Refusing the default value keeps the colour valid once Create has set it: with #FFCC00FF
        // in place, SetStrokeColor(default) returns false and #FFCC00FF stays.
        if (strokeColor.IsValid) StrokeColor = strokeColor;
        return strokeColor.IsValid;
    }

    public bool SetUseFloatingBackButton(bool useFloatingBackButton)
    {
        UseFloatingBackButton = useFloatingBackButton;
        return true;
    }

    public bool SetUseProgressBar(bool useProgressBar)
    {
        UseProgressBar = useProgressBar;
        return true;
    }

    public bool SetUseNotShowToday(bool useNotShowToday)
    {
        UseNotShowToday = useNotShowToday;
        return true;
    }

    public bool SetUseControllerBar(bool useControllerBar)
    {
        UseControllerBar = useControllerBar;
        return true;
    }

    public bool SetUseControllerBarBack(bool useControllerBarBack)
    {
        UseControllerBarBack = useControllerBarBack;
        return true;
    }

    public bool SetUseControllerBarForward(bool useControllerBarForward)
    {
        UseControllerBarForward = useControllerBarForward;
        return true;
    }

    public bool SetUseControllerBarRefresh(bool useControllerBarRefresh)
    {
        UseControllerBarRefresh = useControllerBarRefresh;
        return true;
    }

    public bool SetUseControllerBarBrowser(bool useControllerBarBrowser)
    {
        UseControllerBarBrowser = useControllerBarBrowser;
        return true;
    }

    public bool SetUseControllerBarShare(bool useControllerBarShare)
    {
        UseControllerBarShare = useControllerBarShare;
        return true;
    }

    public bool SetUseTransparentBackground(bool useTransparentBackground)
    {
        UseTransparentBackground = useTransparentBackground;
        return true;
    }

    public bool SetUseScrollBar(bool useScrollBar)
    {
        UseScrollBar = useScrollBar;
        return true;
    }

    public bool SetUseZoom(bool useZoom)
    {
        UseZoom = useZoom;
        return true;
    }

    public bool SetUserData(string? key, string? value)
    {
        // A dictionary throws on a null key, and an empty key is refused along with it; a null
        // value is stored.
        if (string.IsNullOrEmpty(key)) return false;
        (_userData ??= [])[key] = value;
        return true;
    }

    public bool SetUserData(IReadOnlyDictionary<string, string?>? userData)
    {
        // Adds to the entries already there and overwrites equal keys; nothing is removed. Entries
        // with an empty key are skipped without a sign in the return value, which is false only
        // for a null dictionary; an empty one gives true.
        foreach (var (key, value) in userData ?? new Dictionary<string, string?>()) SetUserData(key, value);
        return userData is not null;
    }

    public bool SetUseNative2D(bool useNative2D)
    {
        UseNative2D = useNative2D;
        return true;
    }

    public bool SetName(string? name)
    {
        Name = name;
        return true;
    }

    /// <summary>
    /// Gives a new dictionary in either case, so configurations made by Create don't share entries.
    /// </summary>
    private static Dictionary<string, string?> Copy(IReadOnlyDictionary<string, string?>? userData) => userData is null ? [] : new(userData);
}
