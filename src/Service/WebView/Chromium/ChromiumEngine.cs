using System.Net.Sockets;
using System.Text.Json;

namespace Korvath.Service;

/// <summary>
/// Shows pages with the Chromium, Chrome or Edge that the player has. It starts with the first page, keeps what pages store
/// in a folder of its own, and ends a minute after the last one. Where it has been it forgets: addresses may say who plays.
/// </summary>
public sealed class ChromiumEngine : IWebEngine
{
    private static readonly TimeSpan RestAfterLastPage = TimeSpan.FromMinutes(1);
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(5);

    /// <summary>What the browser notes of the addresses it was given and of what was typed, in files and folders of the profile or of its one user.</summary>
    private static readonly string[] Notes =
    [
        "History", "History-journal", "Top Sites", "Top Sites-journal", "Web Data", "Web Data-journal", "Sessions", "Sessions_Encrypted", "Cache",
        "segmentation_platform",
    ];

    private readonly string _profileFolder;
    private readonly SemaphoreSlim _starting = new(1);
    private readonly Lock _counting = new();
    private readonly List<(string Domain, string Name, string Value)> _cookies = [];
    private Internal.ChromiumProcess? _process;
    private Internal.ChromiumLink? _link;
    private Task _ending = Task.CompletedTask;
    private float _scale;
    private volatile string[] _programs = Internal.ChromiumProcess.Find();
    private int _pages;
    private int _uses;
    private bool _hasRun;
    private volatile bool _isOver;

    /// <param name="profileFolder">Made when the browser first starts.</param>
    /// <param name="handler">Answers for the hosts that only the game can reach.</param>
    /// <param name="ownHosts">Such as "https://platform.example.com".</param>
    public ChromiumEngine(string profileFolder, HttpMessageHandler handler, params string[] ownHosts)
    {
        _profileFolder = profileFolder;
        Client = new HttpMessageInvoker(handler, disposeHandler: false);
        OwnHosts = ownHosts;
    }

    public bool IsAvailable => _programs.Length > 0 && !_isOver;

    /// <summary>Done when the browser that was stopped last is gone, and where it has been is forgotten.</summary>
    public Task Ended => _ending;

    /// <summary>Takes out of a page's address what its server doesn't ask for.</summary>
    public Func<string, string> Shorten { get; init; } = static url => url;

    /// <summary>The browsers that may be able to show pages, the best one first: the player's own, unless others are named.</summary>
    public IReadOnlyList<string> Programs
    {
        get => _programs;
        init => _programs = [.. value];
    }

    /// <summary>A browser that says nothing for so long after its start counts as one that can't start.</summary>
    public TimeSpan StartPatience { get; init; } = TimeSpan.FromMinutes(1);

    internal HttpMessageInvoker Client { get; }

    internal IReadOnlyList<string> OwnHosts { get; }

    public IWebPage Open()
    {
        lock (_counting)
        {
            _pages++;
            _uses++;
        }
        return new Internal.ChromiumPage(this);
    }

    /// <summary>Before the browser runs, cookies wait for it.</summary>
    public async Task<bool> SetCookie(string domain, string name, string value)
    {
        var link = _link;
        if (link is null or { IsOver: true })
        {
            lock (_counting) _cookies.Add((domain, name, value));
            return true;
        }
        return await SetCookie(link, domain, name, value).ConfigureAwait(false);
    }

    public void Dispose()
    {
        _isOver = true;
        Stop();
        Client.Dispose();
    }

    /// <summary>The running browser, started if need be.</summary>
    internal async Task<Internal.ChromiumLink> Start(float scale)
    {
        await _starting.WaitAsync().ConfigureAwait(false);
        try
        {
            // A window of another size wants pictures of another size, which the browser only learns when it starts.
            if (_link is { IsOver: false } && _pages == 1 && MathF.Abs(_scale - scale) > 0.01f) Stop();
            if (_link is { IsOver: false } running) return running;
            if (_isOver) throw new IOException("The game is over.");
            await _ending.ConfigureAwait(false);
            // The last game may have ended before its browser.
            ForgetAddresses();
            Directory.CreateDirectory(_profileFolder);
            TakeFolder();
            _scale = scale;
            var (process, link) = await StartFirst().ConfigureAwait(false);
            link.Listen("", CloseOtherWindows);
            link.Post("", "Browser.setDownloadBehavior", new { behavior = "deny" });
            (string Domain, string Name, string Value)[] waiting;
            lock (_counting)
            {
                waiting = [.. _cookies];
                _cookies.Clear();
            }
            foreach (var (domain, name, value) in waiting) await SetCookie(link, domain, name, value).ConfigureAwait(false);
            (_process, _link) = (process, link);
            if (_isOver) Stop();
            return link;
        }
        finally
        {
            _starting.Release();
        }

        void CloseOtherWindows(string session, string method, JsonElement what)
        {
            // A link to a new window makes a second page, and the first one shows no more pictures while it stands.
            if (method == "Target.targetCreated" && what.GetProperty("targetInfo") is var target && target.TryGetProperty("openerId", out _))
                _link?.Post("", "Target.closeTarget", new { targetId = target.GetProperty("targetId").GetString() });
        }
    }

    internal void Leave()
    {
        int use;
        lock (_counting)
        {
            _pages--;
            use = ++_uses;
        }
        _ = StopLater();

        async Task StopLater()
        {
            await Task.Delay(RestAfterLastPage).ConfigureAwait(false);
            bool isIdle;
            lock (_counting) isIdle = _pages == 0 && _uses == use;
            if (isIdle) Stop();
        }
    }

    private static async Task<bool> SetCookie(Internal.ChromiumLink link, string domain, string name, string value) =>
        (await link.Ask("", "Storage.setCookies", new { cookies = new[] { new { name, value, domain, path = "/" } } }).ConfigureAwait(false)).ValueKind == JsonValueKind.Object;

    /// <summary>Passes over browsers that can't start, then and later. One that has run may do so again, whatever ended it.</summary>
    private async Task<(Internal.ChromiumProcess Process, Internal.ChromiumLink Link)> StartFirst()
    {
        while (_programs is [var program, .. var others])
        {
            if (await TryStart(program).ConfigureAwait(false) is { } started)
            {
                _hasRun = true;
                return started;
            }
            if (_hasRun) throw new IOException("The browser has run before and doesn't now.");
            _programs = others;
        }
        throw new IOException("There is no browser that can.");
    }

    /// <returns>None when the browser ends, or has to be ended, before it has answered anything.</returns>
    private async Task<(Internal.ChromiumProcess Process, Internal.ChromiumLink Link)?> TryStart(string program)
    {
        try
        {
            var process = Internal.ChromiumProcess.Start(program, _profileFolder, _scale);
            var link = new Internal.ChromiumLink(process);
            var answer = link.Ask("", "Target.setDiscoverTargets", new { discover = true });
            if (await Task.WhenAny(answer, Task.Delay(StartPatience)).ConfigureAwait(false) != answer) process.Kill();
            if ((await answer.ConfigureAwait(false)).ValueKind == JsonValueKind.Object) return (process, link);
            link.Dispose();
        }
        catch (Exception error) when (error is IOException or System.ComponentModel.Win32Exception)
        {
            // The system doesn't let it run.
        }
        return null;
    }

    private void Stop()
    {
        var (link, process) = (_link, _process);
        (_link, _process) = (null, null);
        if (link is not null && process is not null) _ending = End(link, process);
    }

    /// <summary>Asked to close, the browser writes down what pages store; the broken pipe would end it without that.</summary>
    private async Task End(Internal.ChromiumLink link, Internal.ChromiumProcess process)
    {
        link.Post("", "Browser.close");
        if (!await process.HasEnded(Patience).ConfigureAwait(false)) process.Kill();
        link.Dispose();
        ForgetAddresses();
    }

    private void ForgetAddresses()
    {
        foreach (var folder in (string[])[_profileFolder, Path.Combine(_profileFolder, "Default")])
        {
            foreach (var name in Notes) Delete(Path.Combine(folder, name));
        }
    }

    /// <summary>
    /// A power cut leaves the browser's lock behind. The next browser sees that by itself, unless the machine has another name by then:
    /// it takes the lock for one of another machine, and doesn't start.
    /// </summary>
    private void TakeFolder()
    {
        // Whoever has the lock listens here, as long as they live.
        if (new FileInfo(Path.Combine(_profileFolder, "SingletonSocket")).LinkTarget is { } address && IsAnswered(address))
            throw new IOException("Another browser has the folder.");
        Delete(Path.Combine(_profileFolder, "SingletonLock"));
    }

    private static bool IsAnswered(string address)
    {
        using var caller = new Socket(AddressFamily.Unix, SocketType.Stream, ProtocolType.Unspecified);
        try
        {
            caller.Connect(new UnixDomainSocketEndPoint(address));
            return true;
        }
        catch (SocketException)
        {
            return false;
        }
    }

    private static void Delete(string path)
    {
        try
        {
            if (Directory.Exists(path)) Directory.Delete(path, recursive: true);
            else if (File.Exists(path)) File.Delete(path);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // The browser still has the file open; the next start tries again.
        }
    }
}
