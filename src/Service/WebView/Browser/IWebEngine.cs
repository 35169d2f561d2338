namespace Korvath.Service;

/// <summary>Makes the pages that the SDK shows within the game.</summary>
public interface IWebEngine : IDisposable
{
    /// <summary>Whether this machine can show any.</summary>
    bool IsAvailable { get; }

    /// <summary>Makes an empty page. It is ready when it says so.</summary>
    IWebPage Open();

    /// <summary>Keeps a value for a site, for all pages.</summary>
    Task<bool> SetCookie(string domain, string name, string value);
}

/// <summary>
/// A web page without a window. Its events come from any thread. Places and sizes are in the page's own points, of which it
/// is always <see cref="WebPageSize.Width"/> wide.
/// </summary>
public interface IWebPage : IDisposable
{
    event Action? Initialized;

    /// <summary>The browser is gone, or never came; the page is of no use any more.</summary>
    event Action? Lost;
    event Action<WebConsoleLine>? ConsoleMessageLogged;

    /// <summary>How far a load has come; the number, from 0 to 1, counts for <see cref="WebLoadProgress.Updated"/>.</summary>
    event Action<WebLoadProgress, float>? LoadProgressChanged;
    event Action? PageLoadFailed;
    event Action<string>? TitleChanged;

    event Action<string>? UrlChanged;

    /// <summary>A link of another scheme was followed. The page stays where it is.</summary>
    event Action<WebMessage>? LinkFollowed;

    /// <summary>The page, or one that stands in it, says something to the game.</summary>
    event Action<WebMessage>? MessageEmitted;
    event Action? CloseRequested;

    /// <summary>The address of the whole page.</summary>
    string Url { get; }

    /// <summary>Shows while a page scrolls how long it is; set before the page is ready.</summary>
    bool UseScrollBar { get; set; }

    /// <summary>Run at the beginning of every page; set before the first load.</summary>
    IList<string> PageLoadScripts { get; }

    /// <param name="headers">For this request alone.</param>
    void Load(string url, IReadOnlyDictionary<string, string?>? headers = null);
    void Reload();
    void GoBack();
    void GoForward();
    Task<bool> CanGoBack();
    Task<bool> CanGoForward();

    /// <returns>The result as text.</returns>
    Task<string> ExecuteJavaScript(string script);

    /// <summary>A key by its name, such as "Backspace", or one typed character.</summary>
    void SendKey(string keyOrCharacter);
    void SendPointer(WebPointer pointer);
    void Resize(WebPageSize size);

    /// <summary>What the player has marked in the page.</summary>
    Task<string> GetSelectedText();
    void DeleteSelectedText();
    void SelectAll();
    void InsertText(string text);

    /// <summary>The latest picture, which then belongs to the caller; none while nothing has changed.</summary>
    SKImage? TakePicture();
}

public enum WebLoadProgress
{
    Started,
    Updated,
    Finished,
    Failed,
}

public readonly record struct WebConsoleLine(string Level, int Line, string Message);

/// <param name="Source">The address of the page that speaks, or whose server led to the link.</param>
/// <param name="Page">The whole page that it stands in; itself when it was to become the whole page.</param>
public readonly record struct WebMessage(string Text, string Source, string Page);

/// <param name="Height">In points.</param>
/// <param name="Scale">Pixels for each point.</param>
public readonly record struct WebPageSize(int Height, float Scale)
{
    /// <summary>As on a phone.</summary>
    public const int Width = 360;
}

/// <param name="IsFinger">Fingers scroll by dragging, the mouse marks text.</param>
/// <param name="WheelPoints">How far the wheel scrolls down.</param>
public readonly record struct WebPointer(PointerAction Action, float X, float Y, bool IsFinger, float WheelPoints = 0f);
