using System.Text.Json;

namespace Korvath.Service.Internal;

// What happens in the page.
internal sealed partial class ChromiumPage
{
    private const string Binding = "honeyTell";

    private const float BegunPart = 0.3f;
    private const float ReadPart = 0.7f;

    /// <summary>
    /// A list to choose from would open in a window of its own, which nobody sees, so it unfolds in the page. Until somebody uses it,
    /// it looks as the page wants.
    /// </summary>
    private const string UnfoldLists = """
        select:not([multiple], [size]:not([size="0"], [size="1"])) {
            &::picker(select) { appearance: base-select !important; }
            &:is(:active, :focus-visible, :open) {
                appearance: base-select !important;
                &::picker-icon { display: none; }
            }
        }
        """;

    /// <summary>
    /// Gives pages their way to the game, and keeps links of other schemes from the browser: it would ask somebody who sees
    /// nothing of it, and the page would take no more taps.
    /// </summary>
    private const string Bridge = $$"""
        (() => {
            const tell = window.{{Binding}};
            window.cefQuery = query => { tell('m' + query.request); if (query.onSuccess) query.onSuccess(''); };
            if (window === window.top) {
                window.close = () => tell('c');
                let title;
                const look = () => { if (document.title !== title) tell('t' + (title = document.title)); };
                addEventListener('DOMContentLoaded', () => {
                    look();
                    if (document.head) new MutationObserver(look).observe(document.head, { childList: true, characterData: true, subtree: true });
                });
            }
            navigation.addEventListener('navigate', event => {
                const url = event.destination.url;
                if (/^(https?|file|data|blob|about|javascript):/i.test(url)) return;
                event.preventDefault();
                tell('l' + url);
            });
            const unfold = new CSSStyleSheet();
            unfold.replaceSync(`{{UnfoldLists}}`);
            document.adoptedStyleSheets.push(unfold);
        })();
        """;

    /// <summary>Whose scripts run in a context: needed to tell who speaks.</summary>
    private readonly Dictionary<(string Session, int Context), string> _origins = [];

    private bool _hasFailed;

    /// <summary>Ends when the page knows all of it. One that moves on before that would tell nothing.</summary>
    private async Task SetUp(string session)
    {
        List<Task> told = [];
        void Tell(string method, object? parameters = null) => told.Add(_link!.Ask(session, method, parameters));
        Tell("Page.enable");
        Tell("Runtime.enable");
        Tell("Runtime.addBinding", new { name = Binding });
        Tell("Page.addScriptToEvaluateOnNewDocument", new { source = Bridge });
        Tell("Fetch.enable", new { patterns = Patterns() });
        // Pages of other sites that stand in this one run apart, and need the same.
        Tell("Target.setAutoAttach", new { autoAttach = true, waitForDebuggerOnStart = true, flatten = true });
        Tell("Runtime.runIfWaitingForDebugger");
        if (session == _session)
        {
            Tell("Emulation.setTouchEmulationEnabled", new { enabled = true });
            // A browser without a window says so to every site, and some then refuse it.
            var version = await _link!.Ask("", "Browser.getVersion").ConfigureAwait(false);
            if (version.ValueKind == JsonValueKind.Object && version.GetProperty("userAgent").GetString() is { } name)
                Tell("Emulation.setUserAgentOverride", new { userAgent = name.Replace("Headless", "", StringComparison.Ordinal) });
        }
        await Task.WhenAll(told).ConfigureAwait(false);
    }

    private void OnEvent(string session, string method, JsonElement what)
    {
        if (_isOver) return;
        switch (method)
        {
            case "Page.screencastFrame":
                TakeFrame(what);
                break;
            case "Page.frameStartedLoading" when IsWhole(what.GetProperty("frameId")):
                _hasFailed = false;
                LoadProgressChanged?.Invoke(WebLoadProgress.Started, 0f);
                break;
            case "Page.frameNavigated" when IsWhole(what.GetProperty("frame").GetProperty("id")):
                MoveTo(what.GetProperty("frame"));
                break;
            case "Page.navigatedWithinDocument" when IsWhole(what.GetProperty("frameId")):
                Url = what.GetProperty("url").GetString()!;
                UrlChanged?.Invoke(Url);
                break;
            case "Page.domContentEventFired" when session == _session:
                LoadProgressChanged?.Invoke(WebLoadProgress.Updated, ReadPart);
                break;
            case "Page.frameStoppedLoading" when IsWhole(what.GetProperty("frameId")) && Url.Length > 0:
                LoadProgressChanged?.Invoke(_hasFailed ? WebLoadProgress.Failed : WebLoadProgress.Finished, 1f);
                break;
            case "Inspector.targetCrashed" when session == _session:
                LoadProgressChanged?.Invoke(WebLoadProgress.Failed, 1f);
                break;
            case "Page.windowOpen":
                OpenHere(what.GetProperty("url").GetString()!);
                break;
            case "Page.javascriptDialogOpening":
                // Nobody sees it, and the page waits for its end.
                Post("Page.handleJavaScriptDialog", new { accept = what.GetProperty("type").GetString() is "alert" or "beforeunload" });
                break;
            case "Runtime.executionContextCreated":
                var context = what.GetProperty("context");
                _origins[(session, context.GetProperty("id").GetInt32())] = context.GetProperty("origin").GetString()!;
                break;
            case "Runtime.executionContextDestroyed":
                _origins.Remove((session, what.GetProperty("executionContextId").GetInt32()));
                break;
            case "Runtime.bindingCalled" when what.GetProperty("name").GetString() == Binding:
                Hear(what.GetProperty("payload").GetString()!, _origins.GetValueOrDefault((session, what.GetProperty("executionContextId").GetInt32()), ""));
                break;
            case "Runtime.consoleAPICalled":
                TellConsole(what);
                break;
            case "Fetch.requestPaused":
                _ = AnswerRequest(session, what.Clone());
                break;
            case "Target.attachedToTarget":
                var inner = what.GetProperty("sessionId").GetString()!;
                _link!.Listen(inner, OnEvent);
                _ = SetUp(inner);
                break;
            case "Target.detachedFromTarget":
                _link!.Forget(what.GetProperty("sessionId").GetString()!);
                break;
        }
    }

    private bool IsWhole(JsonElement frameId) => frameId.GetString() == _target;

    private void MoveTo(JsonElement frame)
    {
        _hasFailed = frame.TryGetProperty("unreachableUrl", out var unreachable);
        var fragment = frame.TryGetProperty("urlFragment", out var end) ? end.GetString() : "";
        Url = _hasFailed ? unreachable.GetString()! : frame.GetProperty("url").GetString() + fragment;
        if (Url == Blank) return;
        UrlChanged?.Invoke(Url);
        LoadProgressChanged?.Invoke(WebLoadProgress.Updated, BegunPart);
    }

    private void TakeFrame(JsonElement frame)
    {
        Post("Page.screencastFrameAck", new { sessionId = frame.GetProperty("sessionId").GetInt32() });
        using var bitmap = SKBitmap.Decode(frame.GetProperty("data").GetBytesFromBase64());
        if (bitmap is null) return;
        _isDrawn = true;
        bitmap.SetImmutable();
        Interlocked.Exchange(ref _picture, SKImage.FromBitmap(bitmap))?.Dispose();
    }

    private void OpenHere(string url)
    {
        if (UrlUtility.IsValidHttpOrHttpsUrl(url)) _ = Navigate(url);
        // Which of the pages here has asked isn't known, so it counts as nobody's.
        else if (PublisherPages.TryParse(url, out _)) FollowLink(url, "");
    }

    private void Hear(string payload, string origin)
    {
        if (payload.Length == 0) return;
        var said = payload[1..];
        if (payload[0] == 'm') MessageEmitted?.Invoke(new WebMessage(said, origin, Url));
        else if (payload[0] == 'l') FollowLink(said, origin);
        else if (payload[0] == 't') TitleChanged?.Invoke(said);
        else if (payload[0] == 'c') CloseRequested?.Invoke();
    }

    /// <param name="page">The whole page that the link belongs to; the one on view when none is given.</param>
    private void FollowLink(string link, string source, string? page = null)
    {
        // Only the game itself opens files.
        if (!link.StartsWith("file:", StringComparison.OrdinalIgnoreCase)) LinkFollowed?.Invoke(new WebMessage(link, source, page ?? Url));
    }

    private void TellConsole(JsonElement what)
    {
        var words = what.GetProperty("args").EnumerateArray().Select(static word => word.TryGetProperty("value", out var value) ? value.ToString() : "…");
        var line = what.TryGetProperty("stackTrace", out var trace) && trace.GetProperty("callFrames") is var frames && frames.GetArrayLength() > 0
            ? frames[0].GetProperty("lineNumber").GetInt32()
            : 0;
        ConsoleMessageLogged?.Invoke(new WebConsoleLine(what.GetProperty("type").GetString()!, line, string.Join(' ', words)));
    }
}
