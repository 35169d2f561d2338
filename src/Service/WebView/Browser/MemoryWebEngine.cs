namespace Korvath.Service;

/// <summary>Pages without a browser, for tests: they load at once, and whoever plays the web lets them speak.</summary>
public sealed class MemoryWebEngine : IWebEngine
{
    private readonly List<MemoryWebPage> _pages = [];

    public bool IsAvailable { get; set; } = true;

    /// <summary>Whether a new page gets ready by itself.</summary>
    public bool IsPrompt { get; set; } = true;

    /// <summary>The title of an address; none for one that can't be reached.</summary>
    public Func<string, string?> FindTitle { get; set; } = static url => url;

    /// <summary>All pages that were ever opened.</summary>
    public IReadOnlyList<MemoryWebPage> Pages => _pages;

    /// <summary>By site and name.</summary>
    public Dictionary<(string Domain, string Name), string> Cookies { get; } = [];

    public IWebPage Open()
    {
        var page = new MemoryWebPage(this);
        _pages.Add(page);
        return page;
    }

    public Task<bool> SetCookie(string domain, string name, string value)
    {
        Cookies[(domain, name)] = value;
        return Task.FromResult(true);
    }

    public void Dispose() { }
}

/// <inheritdoc cref="MemoryWebEngine"/>
public sealed class MemoryWebPage(MemoryWebEngine engine) : IWebPage
{
    private readonly List<string> _history = [];
    private int _place = -1;

    public event Action? Initialized
    {
        add
        {
            if (engine.IsPrompt) value?.Invoke();
        }
        remove { }
    }

    public event Action? Lost;
    public event Action<WebConsoleLine>? ConsoleMessageLogged;
    public event Action<WebLoadProgress, float>? LoadProgressChanged;
    public event Action? PageLoadFailed;
    public event Action<string>? TitleChanged;
    public event Action<string>? UrlChanged;
    public event Action<WebMessage>? LinkFollowed;
    public event Action<WebMessage>? MessageEmitted;
    public event Action? CloseRequested;

    public string Url => _place >= 0 ? _history[_place] : "";

    public bool UseScrollBar { get; set; }

    public IList<string> PageLoadScripts { get; } = [];

    public IReadOnlyDictionary<string, string?>? Headers { get; private set; }

    /// <summary>Everything that was run in the page.</summary>
    public List<string> Scripts { get; } = [];

    /// <summary>What was typed, and the keys by name.</summary>
    public List<string> Keys { get; } = [];

    public List<WebPointer> Pointers { get; } = [];

    public WebPageSize Size { get; private set; }

    public string SelectedText { get; set; } = "";

    public bool IsDisposed { get; private set; }

    public void Lose() => Lost?.Invoke();

    public void Load(string url, IReadOnlyDictionary<string, string?>? headers = null)
    {
        Headers = headers;
        _history.RemoveRange(_place + 1, _history.Count - _place - 1);
        _history.Add(url);
        _place++;
        Show();
    }

    /// <summary>The page, or one that stands in it, leads to something that is no page.</summary>
    public void Follow(string link, string? source = null) => LinkFollowed?.Invoke(new WebMessage(link, source ?? Url, Url));

    /// <summary>A server leads from an address that was to be the next page to something that is no page.</summary>
    public void Redirect(string from, string link) => LinkFollowed?.Invoke(new WebMessage(link, from, from));

    public void Say(string message, string? source = null) => MessageEmitted?.Invoke(new WebMessage(message, source ?? Url, Url));

    public void Log(string message) => ConsoleMessageLogged?.Invoke(new WebConsoleLine("log", 1, message));

    public void AskToClose() => CloseRequested?.Invoke();

    public void Reload() => Show();

    public void GoBack() => Go(-1);

    public void GoForward() => Go(1);

    public Task<bool> CanGoBack() => Task.FromResult(_place > 0);

    public Task<bool> CanGoForward() => Task.FromResult(_place < _history.Count - 1);

    public Task<string> ExecuteJavaScript(string script)
    {
        Scripts.Add(script);
        return Task.FromResult("");
    }

    public void SendKey(string keyOrCharacter) => Keys.Add(keyOrCharacter);

    public void SendPointer(WebPointer pointer) => Pointers.Add(pointer);

    public void Resize(WebPageSize size) => Size = size;

    public Task<string> GetSelectedText() => Task.FromResult(SelectedText);

    public void DeleteSelectedText() => SelectedText = "";

    public void SelectAll() => Keys.Add("SelectAll");

    public void InsertText(string text) => Keys.Add(text);

    public SKImage? TakePicture() => null;

    public void Dispose() => IsDisposed = true;

    private void Go(int steps)
    {
        if (_place + steps < 0 || _place + steps >= _history.Count) return;
        _place += steps;
        Show();
    }

    private void Show()
    {
        LoadProgressChanged?.Invoke(WebLoadProgress.Started, 0f);
        UrlChanged?.Invoke(Url);
        if (engine.FindTitle(Url) is { } title)
        {
            LoadProgressChanged?.Invoke(WebLoadProgress.Updated, 0.5f);
            TitleChanged?.Invoke(title);
            LoadProgressChanged?.Invoke(WebLoadProgress.Finished, 1f);
        }
        else PageLoadFailed?.Invoke();
    }
}
