/*
 * Drives the service's web pages against a browser kept in memory, and checks what the caller is
 * told, which pages are alive and which keys reach them. Tests take a started game from Begin,
 * show a page, with Told.Hear as the listener where the outcome matters, and let frames pass with
 * Until or Run before they assert, because a page opens and ends over several frames. They play
 * the browser's part through web.Pages, where a page keeps its place after it is disposed. Told
 * gathers the callbacks in order, and its IsOver tells a wait that the page has ended.
 */
using Honeymoor.Engine.Ui.Kit;
using Korvath.Service.Internal;

namespace Honeymoor.Service.Tests;

public sealed class PageTests
{
    private const string Site = "https://pages.example.com/";

    [Fact]
    public void APageOpensAndClosesOnce()
    {
        using var game = Begin(out var web);
        var told = new Told();
        game.Service.GetWebView().CreateCommonWebView($"{Site}a").Show(told.Hear);
        game.Until(() => told.States.Count > 0);
        Assert.Equal([UIViewState.OPENED], told.States);
        // The pattern fits a list of exactly one page with this address, so the wait goes on while
        // there is no page or its address is still another.
        game.Until(() => web.Pages is [{ Url: $"{Site}a" }]);
        Assert.True(web.Pages[0].UseScrollBar);
        Assert.True(game.Service.ContainsUi());
        Assert.True(game.Service.CloseLastUi());
        game.Until(() => told.IsOver);
        Assert.Equal([UIViewState.OPENED, UIViewState.CLOSED], told.States);
        Assert.True(web.Pages[0].IsDisposed);
        Assert.False(game.Service.ContainsUi());
        Assert.Empty(game.Host.Errors);
    }

    /// <summary>However it ends, the caller hears of one end, and the next page opens.</summary>
    [Theory]
    [InlineData("closed while it starts", UIViewState.CLOSED)]
    [InlineData("browser gone while it starts", UIViewState.FAILED)]
    [InlineData("browser gone later", UIViewState.CLOSED)]
    [InlineData("scene ends", UIViewState.CLOSED)]
    [InlineData("no address", UIViewState.FAILED)]
    [InlineData("page closes itself", UIViewState.CLOSED)]
    [InlineData("link closes it", UIViewState.CLOSED)]
    [InlineData("network gone", UIViewState.CLOSED)]
    public void EveryCallerHearsOfOneEnd(string how, UIViewState end)
    {
        using var game = Begin(out var web);
        // The wording of the case is part of the setup: the two names that end in "starts" turn
        // IsPrompt off, so that the page is still opening after the five frames below. A browser
        // lost then gives FAILED; one lost later gives CLOSED.
        web.IsPrompt = !how.EndsWith("starts", StringComparison.Ordinal);
        if (how == "network gone") web.FindTitle = static _ => null;
        var told = new Told();
        // NoAddress asks for an empty address and fails without help, which is why the switch
        // below has no branch for it.
        var page = how == "no address" ? new NoAddress(game.Service) : (IWebViewContents)game.Service.GetWebView().CreateCommonWebView($"{Site}a");
        page.Show(told.Hear);
        game.Host.Run(5);
        switch (how)
        {
            case "browser gone while it starts" or "browser gone later":
                web.Pages[0].Lose();
                break;
            case "scene ends":
                // The page has to end together with the scene that Begin loaded, though nobody
                // closes it.
                game.Host.Runtime.Scenes.Register("Next", static _ => { });
                game.Host.Runtime.Scenes.Load("Next");
                break;
            case "page closes itself":
                web.Pages[0].AskToClose();
                break;
            case "link closes it":
                web.Pages[0].Follow("kvdrovel://kvwebview/close");
                break;
            case "closed while it starts" or "network gone":
                game.Service.CloseLastUi();
                break;
        }
        game.Until(() => told.IsOver);
        Assert.Equal(end, told.States[^1]);
        // Ten more frames give a late second end the time to show up: OPENED, CLOSED, FAILED would
        // count as two.
        game.Host.Run(10);
        Assert.Equal(1, told.States.Count(static state => state is UIViewState.CLOSED or UIViewState.FAILED));

        // Two of the cases left this off. After "network gone" FindTitle still gives null, and the
        // next page has to report OPENED all the same.
        web.IsPrompt = true;
        var next = new Told();
        game.Service.GetWebView().CreateCommonWebView($"{Site}b").Show(next.Hear);
        game.Until(() => next.States.Count > 0);
        Assert.Equal([UIViewState.OPENED], next.States);
    }

    /// <summary>Also one that nobody has tapped yet. Many keyboards write signs such as @ together with the control key.</summary>
    [Fact]
    public void KeysReachThePage()
    {
        using var game = Begin(out var web);
        game.Service.GetWebView().CreateCommonWebView($"{Site}a").Show(null);
        game.Until(() => web.Pages is [{ Url.Length: > 0 }]);
        game.Host.Runtime.Input.Press(Key.PageDown);
        game.Host.Run(1);
        // Control stays down while the text arrives. The sign has to reach the page as text, and
        // Control itself must leave no entry among the keys.
        game.Host.Runtime.Input.Press(Key.Control);
        game.Host.Runtime.Input.Push(new TextEvent("@", IsComposing: false));
        game.Host.Run(1);
        Assert.Equal(["PageDown", "@"], web.Pages[0].Keys);
    }

    /// <summary>A tap on a button beside the page takes the keyboard from it.</summary>
    [Fact]
    public void KeysReachThePageAlsoAfterItsButtons()
    {
        using var game = Begin(out var web);
        var page = game.Service.GetWebView().CreateCommonWebView($"{Site}a");
        page.SetConfiguration(WebViewConfiguration.Create(useControllerBar: true));
        page.Show(null);
        game.Until(() => web.Pages is [{ Url.Length: > 0 }]);
        // A second address gives the page a history, a and then b. Back has to come first in the
        // loop: it leads to a, and only from there can Forward lead to b.
        web.Pages[0].Load($"{Site}b");
        game.Host.Run(5);
        // Single throws unless exactly one canvas has a root of this name, so a page left open
        // twice would end the test here.
        var frame = game.Host.Runtime.ScreenParts.OfType<Honeymoor.Engine.Ui.Canvas>().Single(static canvas => canvas.Root.Name == "WebView").Root;
        var bar = (WebViewControllerBar)frame.Find("Panel/Contents/ControllerBar")!;
        foreach (var (button, place) in ((RoundButton, string)[])[(bar.Back, "a"), (bar.Forward, "b")])
        {
            game.Host.Tap(button.CanvasBounds.MidX, button.CanvasBounds.MidY);
            game.Until(() => web.Pages[0].Url == Site + place);
            game.Host.Runtime.Input.Press(Key.PageDown);
            game.Host.Run(1);
            // The key is let go so that the next round presses it anew. One press after each of
            // the two buttons makes the two entries expected below.
            game.Host.Runtime.Input.Release(Key.PageDown);
            game.Host.Run(5);
        }
        Assert.Equal(["PageDown", "PageDown"], web.Pages[0].Keys);
    }

    /// <summary>The input method hands over a syllable that has its place in the page already. A Mac takes back a letter before it writes another.</summary>
    [Fact]
    public void ATapLeavesASyllableWhereItWasWrittenAndKeysKeepTheirOrder()
    {
        using var game = Begin(out var web);
        game.Service.GetWebView().CreateCommonWebView($"{Site}a").Show(null);
        game.Until(() => web.Pages is [{ Url.Length: > 0 }]);
        var input = game.Host.Runtime.Input;
        input.Push(new TextEvent("하", IsComposing: true));
        game.Host.Run(1);
        // The tap falls in the middle of the screen while the syllable is still being composed.
        // The empty composing text and the final one that follow must not write it a second time,
        // so it is expected once, in first place.
        game.Host.Tap(Screen.Width / 2f, Screen.LeastHeight / 2f);
        input.Push(new TextEvent("", IsComposing: true));
        input.Push(new TextEvent("하", IsComposing: false));
        // Two texts with a key between them arrive within one frame. Were texts and keys handed on
        // in separate groups, Backspace would no longer stand between "e" and "é" and would take
        // away the wrong letter.
        input.Push(new TextEvent("e", IsComposing: false));
        input.Press(Key.Backspace);
        input.Push(new TextEvent("é", IsComposing: false));
        game.Host.Run(1);
        Assert.Equal(["하", "e", "Backspace", "é"], web.Pages[0].Keys);
    }

    [Fact]
    public void OfTwoThatAreAskedForAtOnceOneOpens()
    {
        using var game = Begin(out var web);
        Told first = new(), second = new();
        game.Service.GetWebView().CreateCommonWebView($"{Site}a").Show(first.Hear);
        // No frame passes between the two requests, so the second comes before the first has
        // reported that it is open.
        game.Service.GetWebView().CreateCommonWebView($"{Site}b").Show(second.Hear);
        game.Until(() => second.IsOver && first.States.Count > 0);
        Assert.Equal([UIViewState.OPENED], first.States);
        Assert.Equal([UIViewState.FAILED], second.States);
        // Hear adds to States and Results together, so entry 0 here belongs to the FAILED above.
        Assert.Equal("Failed to add webview controller", second.Results[0].Message);
        Assert.Single(web.Pages);
    }

    [Fact]
    public void APageThatALinkOpensTakesOverTheCaller()
    {
        using var game = Begin(out var web);
        var told = new Told();
        game.Service.GetWebView().CreateCommonWebView($"{Site}a").Show(told.Hear);
        game.Until(() => web.Pages is [{ Url.Length: > 0 }]);
        web.Pages[0].Follow($"kvdrovel://commonwebview/show?url={Uri.EscapeDataString($"{Site}b")}");
        game.Until(() => web.Pages is [_, { Url: $"{Site}b" }]);
        Assert.True(web.Pages[0].IsDisposed);
        // The caller hears neither a CLOSED for the first page nor a second OPENED; its one CLOSED
        // comes when the page that took over is closed.
        Assert.Equal([UIViewState.OPENED], told.States);
        game.Service.CloseLastUi();
        game.Until(() => told.IsOver);
        game.Host.Run(5);
        Assert.Equal([UIViewState.OPENED, UIViewState.CLOSED], told.States);
    }

    /// <summary>With all its bars and buttons, and in place of a page that can't be reached.</summary>
    [Theory]
    [InlineData(Language.English, false)]
    [InlineData(Language.German, true)]
    [InlineData(Language.Korean, true)]
    public void TheFrameIsWholeInEveryLanguage(Language language, bool isReached)
    {
        using var game = Begin(out var web);
        game.Service.GetLocalization().SetLanguage(language);
        web.FindTitle = url => isReached ? "Ein ziemlich langer Titel, der kaum in die Zeile passt" : null;
        // The first value only goes into the name of the picture: German, "Whole" and 1200 give
        // "GermanWhole1200.png".
        foreach (var (frame, configuration) in ((string, WebViewConfiguration)[])
        [
            ("", WebViewConfiguration.Create(useTitleBar: true, useControllerBar: true, useNotShowToday: true)),
            ("Whole", WebViewConfiguration.Create(useDim: false, useTitleBar: true, useTitleBarButtons: true, useTitleBarBack: true, useControllerBar: true)),
            ("Bare", WebViewConfiguration.Create(useDim: false, useFloatingBackButton: true, useNotShowToday: true)),
        ])
        {
            var page = game.Service.GetWebView().CreateCommonWebView($"{Site}a");
            page.SetConfiguration(configuration);
            page.Show(null);
            // The size changes while the page is open, so the second round also checks that an
            // open frame lays itself out again.
            foreach (var height in (int[])[960, 1200])
            {
                game.Host.Resize(540, height);
                game.Host.RunSeconds(0.4f, 0.05f, draw: true);
                game.Host.SavePicture(Path.Combine(AppContext.BaseDirectory, "pictures", $"Page/{language}{frame}{height}.png"));
                Assert.Empty(Honeymoor.Engine.Ui.LayoutInspector.FindFaults(game.Host.Runtime.ScreenParts.OfType<Honeymoor.Engine.Ui.Canvas>().Last()));
            }
            // An open page that has come to rest must not allocate in its frames. The measure
            // comes after the loop, when the layout for the last size is done.
            Assert.Equal(0, Allocations.Of(() => game.Host.Run(2)));
            game.Service.CloseLastUi();
            game.Host.Run(5);
        }
    }

    /// <summary>
    /// The browser has to be handed over when the service is built, and an empty scene is loaded
    /// before Start. The caller owns the game and disposes it.
    /// </summary>
    private static TestService Begin(out MemoryWebEngine web)
    {
        web = new MemoryWebEngine();
        var game = new TestService(web: web);
        game.Host.Runtime.Scenes.Register("Empty", static _ => { });
        game.Host.Runtime.Scenes.Load("Empty");
        Assert.True(game.Start().IsSuccess);
        return game;
    }

    /// <summary>
    /// The list of requests has one entry whose address is empty, which is not the same as an empty
    /// list.
    /// </summary>
    private sealed class NoAddress(IService service) : SimpleWebViewContents(service, "Auth", "NoAddress")
    {
        protected override WebViewRequest[] GetUrlInfo() => [new WebViewRequest("")];
    }
}

/// <summary>What the caller of a page hears.</summary>
internal sealed class Told
{
    public List<UIViewState> States { get; } = [];

    public List<IResult> Results { get; } = [];

    public WebViewResponse Response { get; private set; }

    /// <summary>
    /// Only the last state counts: an empty list and OPENED alone give false, OPENED followed by
    /// CLOSED gives true.
    /// </summary>
    public bool IsOver => States is [.., UIViewState.CLOSED or UIViewState.FAILED];

    /// <summary>
    /// Each call adds one entry to both lists, so equal indexes belong to the same call, while
    /// Response keeps only the latest.
    /// </summary>
    public void Hear(IResult result, WebViewResponse response, UIViewState state)
    {
        States.Add(state);
        Results.Add(result);
        Response = response;
    }
}
