/*
 * Runs ChromiumEngine with a real browser on pages that the nested Pages handler makes up in
 * memory. The first test goes through the whole game: it taps the controls of Page in a web view
 * and waits for their effects in the log or the clipboard. The others use the engine alone, to see
 * pages come back after a crash and to see which of several programs gets started. There, Opens
 * tells by the page's events whether a browser came up.
 */
using System.Diagnostics;
using System.Globalization;
using System.Net;
using System.Runtime.CompilerServices;
using Honeymoor.Server.Platform;
using Korvath.Service.Internal;

namespace Honeymoor.Service.Tests;

/// <summary>The player's own browser, with pages that only the game can reach.</summary>
public sealed class BrowserPageTests
{
    /// <summary>
    /// Names under .invalid never resolve, so a page can reach the browser only through the handler
    /// given to the engine.
    /// </summary>
    private const string Host = "https://platform.honeymoor.invalid";
    /// <summary>
    /// Another origin than Host, for the frame. Page spells the address out again, so both have to
    /// change together.
    /// </summary>
    private const string Stranger = "https://stranger.invalid";

    /// <summary>Ends at once.</summary>
    private const string Broken = "/bin/false";

    /// <summary>Says something by a message, then has a link of the game's scheme, one to a new window, a field to type in, and a list to choose from.</summary>
    private const string Page = """
        <!doctype html><meta charset="utf-8"><meta name="viewport" content="width=device-width"><title>Begin</title>
        <style>body{margin:0} a,input,button,select{display:block;box-sizing:border-box;width:100%;height:60px}</style>
        <a href="kvdrovel://kvwebview/copy?text=honey">copy</a>
        <button onclick="document.title='tapped '+innerWidth">tap</button>
        <input oninput="document.title=value">
        <a href="/pages/second" target="_blank">next</a>
        <button onclick="cefQuery({request:'SEND_MESSAGE_TO_SDK_CODE{&quot;deepLink&quot;:&quot;kvdrovel://kvwebview/copy?text=said&quot;}'})">say</button>
        <a href="/pages/leave">leave</a>
        <iframe src="https://stranger.invalid/frame" style="display:block;width:100%;height:60px;border:0"></iframe>
        <script>onblur=()=>document.title='the frame has the keyboard'</script>
        <select onchange="document.title='chose '+value"><option onfocus="document.title='at '+value">one<option onfocus="document.title='at '+value">two</select>
        """;

    /// <summary>
    /// Each control in Page is 60 pixels high and there is no margin, so the middle of row n lies
    /// at 60n - 30: the copy link at 30, the tap button at 90, and so on to the list at 450. A new
    /// row shifts all those below it.
    /// </summary>
    [Fact]
    public void PagesSpeakFollowLinksAndTakeTapsAndTexts()
    {
        var folder = Directory.CreateTempSubdirectory("honeymoor-web-").FullName;
        var browser = new ChromiumEngine(folder, new Pages(), Host, Stranger);
        RealBrowser.Require(browser);
        var platform = new PlatformHandler(new PlatformServer(Path.Combine(AppContext.BaseDirectory, "content")));
        using var game = new TestService(handler: platform, host: Host, web: browser);
        var clipboard = new PrivateClipboard();
        // Each copy link carries a text of its own, so the clipboard shows which one has got
        // through.
        game.Host.Runtime.Services.Add<IClipboard>(clipboard);
        Assert.True(game.Start().IsSuccess);
        var told = new Told();
        game.Service.GetWebView().CreateCommonWebView($"{Host}/pages/first").Show(told.Hear);
        game.Until(() => Has("OnTitleChanged : Begin"));
        game.Until(() => Has("OnLoadProgressFinished"));

        Tap(30f);
        game.Until(() => clipboard.Text == "honey");
        Tap(90f);
        game.Until(() => Has("OnTitleChanged : tapped 360"));
        Tap(150f);
        // Text still being composed has to give way to the final one: the title must become 한ü,
        // not 하한ü. Each event gets a frame of its own.
        game.Host.Runtime.Input.Push(new TextEvent("하", IsComposing: true));
        game.Host.Run(1);
        game.Host.Runtime.Input.Push(new TextEvent("한ü", IsComposing: false));
        game.Host.Run(1);
        game.Until(() => Has("OnTitleChanged : 한ü"));
        // Skips the link at 210, which leads away from this page and is tapped last.
        Tap(270f);
        game.Until(() => clipboard.Text == "said");
        // A server that leads to such a link means the same.
        Tap(330f);
        game.Until(() => clipboard.Text == "led");
        // The one in the frame may ask, and gets nothing; the page takes taps all the same.
        Tap(390f);
        game.Until(() => Has("OnUrlChanged : kvdrovel://kvwebview/copy/?***"));
        // Means something only after the wait above: before the frame's link was handled, the
        // clipboard would hold the old text anyway.
        Assert.Equal("led", clipboard.Text);
        // It hears of the tap apart from the page, and would take the keyboard from the list.
        game.Until(() => Has("OnTitleChanged : the frame has the keyboard"));
        Tap(450f);
        game.Until(() => Has("OnTitleChanged : at one"));
        game.Host.Runtime.Input.Press(Key.Down);
        game.Host.Run(1);
        game.Host.Runtime.Input.Release(Key.Down);
        game.Until(() => Has("OnTitleChanged : at two"));
        game.Host.Runtime.Input.Press(Key.Enter);
        game.Until(() => Has("OnTitleChanged : chose two"));
        // The first page has already logged a finished load, so only a higher count shows that the
        // second is done.
        var loads = CountLoads();
        Tap(210f);
        // A page has its title before it takes taps.
        game.Until(() => Has("OnTitleChanged : Second") && CountLoads() > loads);
        Tap(90f);
        game.Until(() => Has("OnTitleChanged : still here"));
        game.Service.CloseLastUi();
        game.Until(() => told.IsOver);
        Assert.Equal([UIViewState.OPENED, UIViewState.CLOSED], told.States);
        Assert.Empty(game.Host.Errors);

        // Searches all lines since the start, so a step can only wait for a text that no earlier
        // step has logged. This is why the controls set different titles.
        bool Has(string text) => game.Lines.Any(line => line.Contains(text, StringComparison.Ordinal));

        int CountLoads() => game.Lines.Count(static line => line.Contains("OnLoadProgressFinished", StringComparison.Ordinal));

        // Takes y in the page's own pixels and taps the middle of that row. With a page 360 wide
        // in a view 720 wide, 90 becomes 180 in the view, which ToCanvas then turns into a place
        // on the canvas.
        void Tap(float y)
        {
            game.Host.Run(1, draw: true);
            var view = game.Host.Scene.Roots.Concat(game.Host.Runtime.Scenes.Persistent.Roots)
                .Select(static root => root.GetComponentInChildren<WebViewDialog>()).First(static dialog => dialog is not null)!.Ui.Browser;
            var place = view.ToCanvas(new SKPoint(view.Bounds.Width / 2f, y * view.Bounds.Width / WebPageSize.Width));
            game.Host.Tap(place.X, place.Y);
        }
    }

    /// <summary>The browser sends what changes, and not all of that.</summary>
    [Fact]
    public void APageStaysInSightAndOneThatBreaksLoadsAgain()
    {
        using var browser = new ChromiumEngine(Directory.CreateTempSubdirectory("honeymoor-web-").FullName, new Pages(), Host);
        RealBrowser.Require(browser);
        using var page = browser.Open();
        WebLoadProgress? load = null;
        page.LoadProgressChanged += (progress, _) => load = progress;
        // The handlers are attached before Resize, so that they are there for what follows it.
        page.Initialized += () => page.Load($"{Host}/frame");
        page.Resize(new WebPageSize(640, 1f));
        Until(() => load == WebLoadProgress.Finished);
        LookForAWhile();

        page.Load("chrome://crash");
        // Waiting for the failure also replaces the old Finished in load, which would otherwise
        // end the next wait at once.
        Until(() => load == WebLoadProgress.Failed);
        page.Reload();
        Until(() => load == WebLoadProgress.Finished);
        LookForAWhile();

        // A page that no longer changes has to go on giving pictures, so one alone wouldn't do.
        void LookForAWhile()
        {
            for (var picture = 0; picture < 5; picture++) Until(HasPicture);
        }

        bool HasPicture()
        {
            using var picture = page.TakePicture();
            return picture is not null;
        }

        // The compiler passes the condition's source text as awaited, so a failure names what was
        // waited for.
        static void Until(Func<bool> condition, [CallerArgumentExpression(nameof(condition))] string awaited = "") =>
            Assert.True(SpinWait.SpinUntil(condition, TimeSpan.FromMinutes(1)), $"It never came to {awaited}.");
    }

    /// <summary>The first one is broken, and the power went while the machine had another name.</summary>
    [Fact]
    public async Task ABrowserThatCannotStartIsPassedOver()
    {
        Assert.SkipWhen(OperatingSystem.IsWindows(), "Locks are links only elsewhere.");
        var (folder, program) = (Directory.CreateTempSubdirectory("honeymoor-web-").FullName, Path.Combine(Directory.CreateTempSubdirectory("honeymoor-web-").FullName, "browser"));
        // Shares its folder with the other engine below, so the two compete for one browser
        // profile.
        using var own = new ChromiumEngine(folder, new Pages(), Host);
        RealBrowser.Require(own);
        // What the browser has started itself may live on, and hold what the game hears it by.
        await File.WriteAllTextAsync(program, $"#!/bin/sh\nsleep 90 &\nexec '{own.Programs[0]}' \"$@\"\n", TestContext.Current.CancellationToken);
        // Windows was skipped above; this check is for the platform analyzer, which doesn't know
        // that.
        if (!OperatingSystem.IsWindows()) File.SetUnixFileMode(program, UnixFileMode.UserRead | UnixFileMode.UserExecute);
        // Chromium locks a profile by a link whose target is the machine's name and a process ID.
        // This one names another machine, as if left behind there.
        File.CreateSymbolicLink(Path.Combine(folder, "SingletonLock"), "elsewhere-1");
        using var browser = new ChromiumEngine(folder, new Pages(), Host) { Programs = [Broken, program] };
        Assert.True(await Opens(browser));

        // Another one takes nothing from a browser that lives, and may come later.
        Assert.Equal((false, true, true), (await Opens(own), own.IsAvailable, await Opens(browser)));

        // Whatever ends it costs no more than its pages.
        File.Delete(program);
        // Now both entries of Programs end at once, so no new browser can start after the kill.
        File.CreateSymbolicLink(program, Broken);
        // The ID is what follows the last hyphen, since a machine's name may hold hyphens too:
        // my-pc-1234 gives 1234. The script runs the browser by exec, which keeps the process ID.
        using (var process = Process.GetProcessById(int.Parse(new FileInfo(Path.Combine(folder, "SingletonLock")).LinkTarget!.Split('-')[^1], CultureInfo.InvariantCulture)))
        {
            // Ends this process alone; the sleep that the script started may live on.
            process.Kill();
            await process.WaitForExitAsync(TestContext.Current.CancellationToken);
        }
        Assert.Equal((false, true), (await Opens(browser), browser.IsAvailable));
        File.Delete(program);
        File.CreateSymbolicLink(program, own.Programs[0]);
        Assert.True(await Opens(browser));
    }

    [Fact]
    public async Task AGameWhoseBrowsersCannotStartHasNone()
    {
        Assert.SkipWhen(OperatingSystem.IsWindows(), "The silent one is a script.");
        var folder = Directory.CreateTempSubdirectory("honeymoor-web-").FullName;
        var silent = Path.Combine(folder, "silent");
        await File.WriteAllTextAsync(silent, "#!/bin/sh\nexec sleep 300\n", TestContext.Current.CancellationToken);
        if (!OperatingSystem.IsWindows()) File.SetUnixFileMode(silent, UnixFileMode.UserRead | UnixFileMode.UserExecute);
        // One program ends at once, the other runs on without a word, so only StartPatience gets
        // past it.
        using var browser = new ChromiumEngine(folder, new Pages(), Host) { Programs = [Broken, silent], StartPatience = TimeSpan.FromSeconds(1) };
        // The values are taken from left to right: the engine counts as available until an attempt
        // has failed with all its programs.
        Assert.Equal((true, false, false), (browser.IsAvailable, await Opens(browser), browser.IsAvailable));
    }

    /// <summary>
    /// The first of the two events decides, and TrySetResult ignores a later one. If neither comes
    /// within a minute, WaitAsync throws. The page is disposed on return, whatever the result.
    /// </summary>
    private static async Task<bool> Opens(ChromiumEngine browser)
    {
        var end = new TaskCompletionSource<bool>();
        using var page = browser.Open();
        page.Initialized += () => end.TrySetResult(true);
        page.Lost += () => end.TrySetResult(false);
        page.Resize(new WebPageSize(640, 1f));
        return await end.Task.WaitAsync(TimeSpan.FromMinutes(1), TestContext.Current.CancellationToken);
    }

    /// <summary>
    /// Answers by path alone, so Host and Stranger get the same pages. Other paths get a 404 with
    /// an empty body.
    /// </summary>
    private sealed class Pages : HttpMessageHandler
    {
        protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellationToken)
        {
            // The second page is the first with two texts replaced. If those change in Page,
            // Replace finds nothing and the test waits in vain.
            var page = request.RequestUri!.AbsolutePath switch
            {
                "/pages/first" => Page,
                "/pages/second" => Page.Replace("Begin", "Second", StringComparison.Ordinal).Replace("'tapped '+innerWidth", "'still here'", StringComparison.Ordinal),
                "/frame" => "<body style='margin:0'><a href='kvdrovel://kvwebview/copy/?text=stolen' style='display:block;height:60px'>steal</a>",
                _ => null,
            };
            var answer = new HttpResponseMessage(page is null ? HttpStatusCode.NotFound : HttpStatusCode.OK)
            {
                Content = new StringContent(page ?? "", System.Text.Encoding.UTF8, "text/html"),
            };
            // The switch knows no page for this path, so the 404 made above is turned into a
            // redirect here.
            if (request.RequestUri.AbsolutePath == "/pages/leave")
                (answer.StatusCode, answer.Headers.Location) = (HttpStatusCode.Found, new Uri("kvdrovel://kvwebview/copy?text=led"));
            return Task.FromResult(answer);
        }
    }
}
