/*
 * Drives one tab of the engine's browser by commands and events over a ChromiumLink. The
 * constructor starts Begin in the background; it waits for the first Resize, has the engine start
 * the browser, opens and attaches a tab, sets it up and raises Initialized. Until _link is set,
 * Post sends nothing and Ask gives an empty answer, so Load belongs after Initialized. Pictures
 * pass through _picture, from which TakePicture removes them. Dispose may come at any point of the
 * start, and _isOver tells Begin and KeepPictures to stop.
 */
using System.Text.Json;

namespace Korvath.Service.Internal;

/// <summary>A page of the player's browser. What is asked of it before it is ready waits in line.</summary>
internal sealed partial class ChromiumPage : IWebPage
{
    private const string Blank = "about:blank";
    private const int PictureQuality = 90;

    private static readonly TimeSpan PictureWait = TimeSpan.FromSeconds(1);

    private readonly ChromiumEngine _engine;
    /// <summary>
    /// Continuations run asynchronously so that the start of the browser doesn't run inside the
    /// caller's Resize.
    /// </summary>
    private readonly TaskCompletionSource<WebPageSize> _firstSize = new(TaskCreationOptions.RunContinuationsAsynchronously);
    private ChromiumLink? _link;
    private string _target = "";
    private string _session = "";
    /// <summary>
    /// Changes hands by Interlocked.Exchange, so a picture has one owner: TakePicture passes it to
    /// the caller, and Dispose frees only one that nobody took.
    /// </summary>
    private SKImage? _picture;
    private WebPageSize _size;
    /// <summary>
    /// KeepPictures clears it before each wait and starts the pictures anew if it is still clear
    /// afterwards.
    /// </summary>
    private volatile bool _isDrawn;
    private volatile bool _isOver;

    public ChromiumPage(ChromiumEngine engine)
    {
        _engine = engine;
        // Begin can't get past its wait before the first Resize, so handlers added before that
        // call miss neither Initialized nor Lost.
        _ = Task.Run(Begin);
    }

    public event Action? Initialized;
    public event Action? Lost;
    public event Action<WebConsoleLine>? ConsoleMessageLogged;
    public event Action<WebLoadProgress, float>? LoadProgressChanged;
    public event Action? PageLoadFailed;
    public event Action<string>? TitleChanged;
    public event Action<string>? UrlChanged;
    public event Action<WebMessage>? LinkFollowed;
    public event Action<WebMessage>? MessageEmitted;
    public event Action? CloseRequested;

    public string Url { get; private set; } = "";

    public bool UseScrollBar { get; set; }

    public IList<string> PageLoadScripts { get; } = [];

    public void Load(string url, IReadOnlyDictionary<string, string?>? headers = null)
    {
        // Stored before the navigation, whose paused request takes them. A null also drops headers
        // that an earlier Load left unused.
        _headers = headers;
        // Registered before navigating, so that the scripts run in the new document. The browser
        // keeps them for later documents, so the list is emptied lest the next Load register them
        // twice.
        foreach (var script in PageLoadScripts) Post("Page.addScriptToEvaluateOnNewDocument", new { source = script });
        PageLoadScripts.Clear();
        _ = Navigate(_engine.Shorten(url));
    }

    public void Reload() => Post("Page.reload");

    public void GoBack() => _ = Go(-1);

    public void GoForward() => _ = Go(1);

    public async Task<bool> CanGoBack() => await FindEntry(-1) is not null;

    public async Task<bool> CanGoForward() => await FindEntry(1) is not null;

    public async Task<string> ExecuteJavaScript(string script)
    {
        var answer = await Ask("Runtime.evaluate", new { expression = script, returnByValue = true, userGesture = true });
        // Gives "" without an answer, and also for undefined, which comes without a value. Others
        // are turned into text by JsonElement: 1+1 gives "2", and 1<2 gives "True" with a capital.
        return answer.ValueKind == JsonValueKind.Object && answer.GetProperty("result").TryGetProperty("value", out var value) ? value.ToString() : "";
    }

    public void Resize(WebPageSize size)
    {
        _size = size;
        // The first size only wakes Begin, which applies _size itself later; from the second on it
        // is sent at once. One that comes while the browser starts isn't lost, as Begin reads the
        // newest _size.
        if (!_firstSize.TrySetResult(size)) SetSize(size);
    }

    public SKImage? TakePicture() => Interlocked.Exchange(ref _picture, null);

    public void Dispose()
    {
        if (_isOver) return;
        // Set before anything is taken down, so that a start still under way sees it and no Lost
        // is raised for a page closed on purpose. The check above lets the engine be left only
        // once.
        _isOver = true;
        _firstSize.TrySetCanceled();
        Interlocked.Exchange(ref _picture, null)?.Dispose();
        if (_link is { } link)
        {
            link.Ended -= OnEnded;
            link.Forget(_session);
            link.Post("", "Target.closeTarget", new { targetId = _target });
        }
        _engine.Leave();
    }

    private async Task Begin()
    {
        try
        {
            var size = await _firstSize.Task.ConfigureAwait(false);
            // Only the scale of the first size counts, because the browser keeps it as long as it
            // runs.
            var link = await _engine.Start(size.Scale).ConfigureAwait(false);
            var target = (await link.Ask("", "Target.createTarget", new { url = Blank }).ConfigureAwait(false)).GetProperty("targetId").GetString()!;
            var attached = await link.Ask("", "Target.attachToTarget", new { targetId = target, flatten = true }).ConfigureAwait(false);
            (_target, _session) = (target, attached.GetProperty("sessionId").GetString()!);
            // Events are listened to before SetUp, so that none raised by its commands is missed.
            link.Ended += OnEnded;
            link.Listen(_session, OnEvent);
            _link = link;
            // While the start runs, Dispose finds no link and can't close the tab, so it is closed
            // here. _link has to be set before this check: the other way round, a Dispose between
            // the two would close nothing.
            if (_isOver)
            {
                link.Post("", "Target.closeTarget", new { targetId = target });
                return;
            }
            await SetUp(_session).ConfigureAwait(false);
            SetSize(_size);
            // Pages laid out for phones can't do this themselves.
            Post("Emulation.setScrollbarsHidden", new { hidden = !UseScrollBar });
            // Only the page in front is drawn.
            Post("Page.bringToFront");
            await StartPictures().ConfigureAwait(false);
            // Keeps Initialized from being raised for a browser that ended during the set-up; the
            // exception is logged below and leads to Lost.
            if (link.IsOver) throw new IOException("The browser ended.");
            Initialized?.Invoke();
            // Not awaited, since it runs until the page is closed or the link ends.
            _ = KeepPictures();
        }
        catch (OperationCanceledException)
        {
            // Closed before it was ever shown.
        }
        catch (Exception error) when (error is IOException or InvalidOperationException or KeyNotFoundException or System.ComponentModel.Win32Exception)
        {
            ServiceHost.CurrentOrNone?.Runtime.Log.Warning($"The browser for web pages didn't start: {error.Message}");
            OnEnded();
        }
    }

    /// <summary>From now on a picture comes with each change, and one at once.</summary>
    private Task StartPictures() => Ask("Page.startScreencast", new { format = "jpeg", quality = PictureQuality });

    /// <summary>The browser leaves some pictures out, and of a page that stands still no other comes by itself.</summary>
    private async Task KeepPictures()
    {
        // Each round clears the mark and waits one second. If a picture came, nothing is done; if
        // not, the screencast is stopped and started, which brings a fresh one. A page that stands
        // still is thus drawn about once a second.
        while (!_isOver && _link is { IsOver: false })
        {
            _isDrawn = false;
            await Task.Delay(PictureWait).ConfigureAwait(false);
            if (_isDrawn) continue;
            // What runs doesn't start again.
            Post("Page.stopScreencast");
            await StartPictures().ConfigureAwait(false);
        }
    }

    private void OnEnded()
    {
        if (!_isOver) Lost?.Invoke();
    }

    private void SetSize(WebPageSize size)
    {
        // A height of 0 would switch the override off, so it isn't sent. The scale factor of 0
        // leaves the one that the browser was started with.
        if (size.Height > 0) Post("Emulation.setDeviceMetricsOverride", new { width = WebPageSize.Width, height = size.Height, deviceScaleFactor = 0, mobile = true });
    }

    private async Task Navigate(string url)
    {
        var answer = await Ask("Page.navigate", new { url });
        // Anything but an object means that no answer came, for instance because there is no link
        // yet. A page closed meanwhile reports no failure.
        if (answer.ValueKind != JsonValueKind.Object && !_isOver) PageLoadFailed?.Invoke();
    }

    private async Task Go(int steps)
    {
        if (await FindEntry(steps) is { } entry) Post("Page.navigateToHistoryEntry", new { entryId = entry });
    }

    /// <summary>A place of the history beside the current one; the empty page, with which all begin, doesn't count.</summary>
    private async Task<int?> FindEntry(int steps)
    {
        // With the entries blank, A and B and the current index 1, a step of -1 leads to the blank
        // page and gives null, while 1 gives the id of B. The id is returned and not the place,
        // because navigateToHistoryEntry asks for it.
        var history = await Ask("Page.getNavigationHistory");
        if (history.ValueKind != JsonValueKind.Object) return null;
        var (entries, place) = (history.GetProperty("entries"), history.GetProperty("currentIndex").GetInt32() + steps);
        if (place < 0 || place >= entries.GetArrayLength() || entries[place].GetProperty("url").GetString() == Blank) return null;
        return entries[place].GetProperty("id").GetInt32();
    }

    /// <summary>
    /// Without a link the answer is a default element of the kind Undefined, on which GetProperty
    /// throws; callers check for Object first.
    /// </summary>
    private Task<JsonElement> Ask(string method, object? parameters = null) =>
        _link?.Ask(_session, method, parameters) ?? Task.FromResult(default(JsonElement));

    private void Post(string method, object? parameters = null) => _link?.Post(_session, method, parameters);
}
