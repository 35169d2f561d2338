/*
 * Opens pages in the system's browser through OutsidePage and checks which states the caller is
 * told. Begin starts a game with a browser in memory and a Device that only notes the addresses
 * handed to the system. A page that isn't awaited closes a frame after it opened. An awaited one
 * stays open until its back link is fetched, which the test does in the browser's place.
 */
using Korvath.Service.Internal;

namespace Honeymoor.Service.Tests;

/// <summary>Pages in the system's browser, and what the game learns of them.</summary>
public sealed class OutsidePageTests
{
    private const string Site = "https://pages.example.com/";

    /// <summary>Its caller hears of both ends, one after the other, though nobody sees when the player closes it.</summary>
    [Fact]
    public void APageOutOfSightOpensAndCloses()
    {
        using var game = Begin(out _, out var opened);
        List<(UIViewState, long)> told = [];
        new OutsidePage(game.Service, isAwaited: false).Show((_, _, state) => told.Add((state, game.Host.Runtime.Clock.Frame)));
        game.Until(() => told.Count == 2);
        // Both states carry the frame they were told in: CLOSED must come exactly one frame after
        // OPENED, not in the same one.
        Assert.Equal([(UIViewState.OPENED, told[0].Item2), (UIViewState.CLOSED, told[0].Item2 + 1)], told);
        Assert.Single(opened);
    }

    [Fact]
    public async Task APageThatComesBackToBeClosedLeavesTheOneInTheGame()
    {
        await Task.Run(() =>
        {
            using var game = Begin(out var web, out var opened);
            Told inside = new(), outside = new();
            game.Service.GetWebView().CreateCommonWebView($"{Site}a").Show(inside.Hear);
            // Showing takes some frames, and the page in the game has to have its address before
            // the other one opens.
            game.Until(() => web.Pages is [{ Url.Length: > 0 }]);
            new OutsidePage(game.Service, isAwaited: true).Show(outside.Hear);
            game.Until(() => opened.Count > 0);

            var back = HttpUtility.ParseQueryString(new Uri(opened[0]).Query)["back"];
            using var browser = new HttpClient();
            // HttpClient can't follow a kvdrovel link, so the address given to the system must
            // hold one that can be fetched instead. Back is escaped twice, hence the second
            // unescaping.
            Assert.True(Task.Run(() => browser.GetAsync(Uri.UnescapeDataString(back!))).GetAwaiter().GetResult().IsSuccessStatusCode);
            game.Until(() => outside.IsOver);
            Assert.Equal([UIViewState.OPENED, UIViewState.CLOSED], outside.States);
            // A few more frames, in case the close request reaches the wrong page late.
            game.Host.Run(5);
            Assert.False(inside.IsOver || web.Pages[0].IsDisposed);
        });
    }

    private static TestService Begin(out MemoryWebEngine web, out List<string> opened)
    {
        web = new MemoryWebEngine();
        var game = new TestService(web: web);
        // An out parameter can't be captured by a lambda, so a local variable refers to the same
        // list.
        List<string> addresses = opened = [];
        game.Host.Runtime.Services.Add(new Device(game.Folder, address =>
        {
            addresses.Add(address.OriginalString);
            return true;
        }));
        Assert.True(game.Start().IsSuccess);
        // Only there pages may choose the system's browser.
        game.Service.GetDeviceInfo().GetExtension().SetOsCode(OsCode.Windows);
        return game;
    }

    /// <param name="isAwaited">The page leads back, by a link that asks to close it.</param>
    private sealed class OutsidePage(IService service, bool isAwaited) : SimpleWebViewContents(service, "Outside", "Outside")
    {
        /// <summary>
        /// EscapeDataString writes hex digits in capitals. The replacements make them small, like
        /// the %252f that GetUrlInfo adds, so the link reads
        /// kvdrovel%253a%252f%252fkvwebview%252fclose throughout.
        /// </summary>
        private static readonly string Back = Uri.EscapeDataString(Uri.EscapeDataString("kvdrovel://")).Replace("%253A", "%253a", StringComparison.Ordinal)
            .Replace("%252F", "%252f", StringComparison.Ordinal);

        public override bool UseExternalWebBrowserForPC => true;

        protected override WebViewRequest[] GetUrlInfo() => [new WebViewRequest($"{Site}b?back={Back}kvwebview%252fclose")];

        /// <summary>
        /// Without waiting, the base class opens the page and nobody learns of its end. Otherwise
        /// the listener becomes the dialog, which can report the closing when the link back is
        /// used.
        /// </summary>
        protected override bool CreateExternalBrowser(WebViewRequest request, out IWebViewDialog? dialog)
        {
            if (!isAwaited) return base.CreateExternalBrowser(request, out dialog);
            dialog = new WebViewExternalBrowserListener(request, "drovel");
            return true;
        }
    }
}
