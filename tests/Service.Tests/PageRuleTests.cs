/*
 * Runs the web view service against a browser in memory and checks who may use which link, which
 * pages are refused, and what is remembered, logged and told to the caller. The constructor starts
 * a signed-in game for each test. Open shows a page and returns it, so that a test can play the
 * page's part with Follow, Redirect or Say. ShowRefused does the same for pages that must not
 * open. States reach a Told listener only while the game runs, so Until or Run comes before the
 * checks. Pages that have closed stay in _web.Pages, so the places in it count on.
 */
using System.Globalization;
using System.Text.Json;
using Korvath.Service.Internal;
using Toggle = Honeymoor.Engine.Ui.Kit.Toggle;

namespace Honeymoor.Service.Tests;

/// <summary>Which pages may open, what they may ask for, and what is remembered and told of them.</summary>
public sealed class PageRuleTests : IDisposable
{
    private const string Stranger = "https://stranger.example.com/a";

    private readonly MemoryWebEngine _web = new();
    private readonly TestService _game;

    /// <summary>What was handed to the system.</summary>
    private readonly List<string> _opened = [];

    public PageRuleTests()
    {
        // Logging is switched on because several tests read _game.Lines.
        _game = new TestService(web: _web, useLog: true);
        // The clipboard and the device are replaced before Start, so nothing reaches the real
        // system. The quote in the text matters to the test that pastes it into a script.
        _game.Host.Runtime.Services.Add<IClipboard>(new PrivateClipboard { Text = "it's mine" });
        _game.Host.Runtime.Services.Add(new Device(_game.Folder, address =>
        {
            _opened.Add(address.OriginalString);
            return true;
        }));
        Assert.True(_game.Start().IsSuccess);
        SignIn("P1");
    }

    private string Host => _game.Listener.Address;

    /// <summary>
    /// Lies on the test's own server, which is what makes it count as one of the publisher's pages.
    /// </summary>
    private string Own => $"{Host}/pages/guide/drovel";

    private IWebView Pages => _game.Service.GetWebView();

    public void Dispose() => _game.Dispose();

    /// <summary>Everybody may open pages and close themselves; what belongs to the player is for the publisher's pages.</summary>
    [Theory]
    [InlineData("copy?text=taken", true)]
    [InlineData("paste?callback=shop.take", true)]
    [InlineData("alert?message=Hello", true)]
    [InlineData("reward?callback=done()", true)]
    [InlineData("sendlog?logId=1&logDetailId=2&logDes={\"a\":1}", true)]
    [InlineData("run?gamecode=other", true)]
    [InlineData("authenticate?a=1", true)]
    [InlineData("close", false)]
    [InlineData("show?url=https://example.com", false)]
    public void StrangersGetNothingOfThePlayers(string action, bool isForThePublisher)
    {
        var link = $"kvdrovel://kvwebview/{action}";
        // The same link is built for both kinds of asker, so a refusal can come only from who asks
        // and not from a mistake in the link.
        Assert.Equal(!isForThePublisher, WebViewCreateDeepLink.CreateDeepLink(new Asker(false), link) is not InvalidDeepLink);
        Assert.False(WebViewCreateDeepLink.CreateDeepLink(new Asker(true), link) is InvalidDeepLink);
    }

    [Fact]
    public void AStrangersPageAsksInVain()
    {
        var page = Open(Stranger);
        foreach (var link in (string[])["kvwebview/copy?text=taken", "kvwebview/paste?callback=take", "commonwebview/show?url=file:///etc/passwd", "kvwebview/run?gamecode=other"])
            page.Follow($"kvdrovel://{link}");
        // The publisher's page may stand in somebody else's, and what runs there runs for that one.
        page.Follow("kvdrovel://kvwebview/paste?callback=take", source: Host);
        page.Follow("file:///etc/passwd");
        page.Follow("calculator://open");
        // Links may take effect some frames later, so the checks for nothing having happened need
        // a few frames first.
        _game.Host.Run(5);
        Assert.Equal("it's mine", _game.Host.Runtime.Services.Get<IClipboard>().Text);
        Assert.DoesNotContain(page.Scripts, static script => script.Contains("take", StringComparison.Ordinal));
        Assert.Empty(_opened);
        // A second page would mean that the show link had been obeyed for a file address.
        Assert.Single(_web.Pages);
        Assert.False(page.IsDisposed);
    }

    [Fact]
    public void ThePublishersPageUsesWhatItIsGiven()
    {
        var told = new Told();
        var page = Open(Own, told);
        page.Follow("kvdrovel://kvwebview/paste?callback=shop.take");
        // Besides following a link, a page can send a message: one prefix is followed by JSON that
        // holds the link, the other by the bare link.
        page.Say("SEND_MESSAGE_TO_SDK_CODE{\"deepLink\":\"kvdrovel://kvwebview/reward?callback=done()\"}");
        page.Say("ON_DEEP_LINK_CLICKkvdrovel://kvwebview/run?gamecode=other");
        _game.Until(() => told.IsOver);
        Assert.Contains(@"shop.take('it\u0027s mine');", page.Scripts);
        Assert.Contains("done();", page.Scripts);
        // Nothing asks to close the page, so the CLOSED at the end comes from the run link, which
        // leaves for the other game.
        Assert.Equal([UIViewState.OPENED, UIViewState.REWARDED, UIViewState.CLOSED], told.States);
        Assert.Equal(["kvother://"], _opened);
    }

    /// <summary>What it asks for happens once, and the page counts as loaded when it is there: only then it can speak to the game.</summary>
    [Fact]
    public void APageMayFollowALinkWhileItLoads()
    {
        // The engine asks for the title while the page loads, so the link is followed before
        // loading has ended.
        _web.FindTitle = url =>
        {
            _web.Pages[^1].Follow($"kvdrovel://kvwebview/show?url={Stranger}/shop");
            return url;
        };
        var page = Open(Own);
        _game.Host.Run(5);
        // Exactly one entry: a link that was handled during loading must not be handled again
        // afterwards.
        Assert.Equal([$"{Stranger}/shop"], _opened);
        // This script gives the page its way to speak to the game. It must still arrive although a
        // link interrupted the loading.
        Assert.Contains(page.Scripts, static script => script.Contains("sendMessageToSDK", StringComparison.Ordinal));
    }

    /// <summary>Sign-in leads over other sites, and ends with a link by which the publisher's server hands back what came of it.</summary>
    [Fact]
    public void TheWayBackFromOtherSitesIsThePublishers()
    {
        var page = Open(Stranger);
        // Redirect names the site that sends the browser on, here the stranger itself, so its data
        // must be ignored.
        page.Redirect(Stranger, "kvdrovel://kvwebview/authenticate?who=stranger");
        _game.Host.Run(2);
        KVWebViewAuthenticateDeepLink.GetAuthenticateData(out var data);
        Assert.Null(data);
        // The page on view is still the stranger's, but the publisher redirects, and for signing
        // in that is enough.
        page.Redirect(Own, "kvdrovel://kvwebview/authenticate?who=publisher");
        // The other site is still on view, and must not get what is on the clipboard.
        page.Redirect(Own, "kvdrovel://kvwebview/paste?callback=take");
        _game.Host.Run(2);
        KVWebViewAuthenticateDeepLink.GetAuthenticateData(out data);
        Assert.Equal("publisher", data?["who"]);
        Assert.DoesNotContain(page.Scripts, static script => script.Contains("take", StringComparison.Ordinal));
    }

    /// <summary>Names are equal whatever their case, and a value without a name belongs to nobody.</summary>
    [Fact]
    public void ANameThatComesTwiceKeepsAllItsValues()
    {
        WebViewCreateDeepLink.CreateDeepLink(new Asker(true), "kvdrovel://kvwebview/authenticate?a=1&A=2&b");
        KVWebViewAuthenticateDeepLink.GetAuthenticateData(out var data);
        // The first spelling, "a", stays as the name, and the values are joined by a comma. "b"
        // has no equals sign, so it is a value without a name and is dropped.
        Assert.Equal([KeyValuePair.Create<string, string?>("a", "1,2")], data!);
    }

    [Theory]
    [InlineData("https://korvath.example", true)]
    [InlineData("https://shop.korvath.example", true)]
    [InlineData("https://evilkorvath.example", false)]
    [InlineData("https://korvath.example.evil.com", false)]
    public void OnlyThePublishersHostsLearnWhoPlays(string url, bool isKnown)
    {
        // The pattern alone would be found in all four addresses. The last two must fail because
        // the match has to begin at a whole part of the host name and reach its end.
        _game.Service.GetVexa2().GetExtension().SetConstants("praxRegexPattern", @"korvath\.example");
        Assert.Equal(isKnown, Open(url).Url.Contains("KVGameToken=secret-token-123", StringComparison.Ordinal));
    }

    /// <summary>Marks end at midnight where the player is, also in summer.</summary>
    [Theory]
    [InlineData("2026-07-10T21:30Z", "2026-07-10T21:59Z", true)]
    [InlineData("2026-07-10T21:30Z", "2026-07-10T22:01Z", false)]
    [InlineData("2026-12-10T21:30Z", "2026-12-10T22:30Z", true)]
    [InlineData("2026-12-10T21:30Z", "2026-12-10T23:01Z", false)]
    public void APagePutAwayForTodayStaysAwayUntilMidnight(string marked, string asked, bool isAway)
    {
        // Berlin is two hours ahead of UTC in July and one in December, so midnight falls on
        // 22:00Z and 23:00Z. A fixed offset would fail one of the two pairs.
        _game.Clock.Zone = TimeZoneInfo.FindSystemTimeZoneById("Europe/Berlin");
        var rules = ((IWebViewExtension)Pages).GetUserData();
        _game.Clock.Now = DateTimeOffset.Parse(marked, CultureInfo.InvariantCulture);
        // Marked with a slash at the end and asked for without it: both are the same page. Another
        // letter at the end makes it a different one.
        rules.SetNotShowToday(Stranger + "/");
        _game.Clock.Now = DateTimeOffset.Parse(asked, CultureInfo.InvariantCulture);
        Assert.Equal(isAway, rules.IsNotShowToday(Stranger));
        Assert.False(rules.IsNotShowToday(Stranger + "b"));
    }

    /// <summary>The server offers a festival once, each page is logged under its own name, and what closes itself can be put away, too.</summary>
    [Fact]
    public void OffersShowOneAfterTheOtherAndKeepTheirNames()
    {
        OfferThree();
        var told = new Told();
        Pages.CreatePromotion(5).Show(told.Hear);
        foreach (var (place, name) in ((int, string)[])[(0, "a"), (1, "b"), (2, "c")])
        {
            // An offer opens only after the one before it has closed, so each page is awaited at
            // its own place in the list.
            _game.Until(() => _web.Pages.Count > place && _web.Pages[place].Url.EndsWith(name, StringComparison.Ordinal));
            // Ticks the box for not showing the page again today, before the page closes itself
            // through its link.
            if (name == "b") Find<Toggle>(_game.Host.Scene.Roots).IsOn = true;
            _web.Pages[place].Follow("kvdrovel://kvwebview/close");
        }
        _game.Until(() => told.IsOver);
        Assert.Equal([UIViewState.OPENED, UIViewState.CLOSED], told.States);
        var closed = _game.Lines.Where(static line => line.Contains(" 102-15", StringComparison.Ordinal)).ToArray();
        Assert.Equal(3, closed.Length);
        // The keys follow the order of showing, a, b, c, and not that of the server's list, which
        // begins with 7. The comma after the key keeps 8 from matching a longer number.
        foreach (var (line, page, order) in closed.Zip([8, 9, 7], [1, 2, 3]))
        {
            Assert.Contains($"\"PopupKey\":{page},", line, StringComparison.Ordinal);
            Assert.Contains($"\"view_order\":{order}", line, StringComparison.Ordinal);
        }
        // Page 9 is "b", the one with the ticked box, and the entry is kept under the player's id.
        Assert.Contains("\"seq\":9", Korvath.Service.Preferences.GetString(PromotionHistoryData.KEY_OPEN_HISTORY, ["P1"])!, StringComparison.Ordinal);

        var again = new Told();
        Pages.CreatePromotion(5).Show(again.Hear);
        _game.Until(() => again.States.Count > 0);
        // Three pages have been shown before, so the new one is the fourth. "a" comes again,
        // because it was closed without being put away.
        Assert.Equal("a", _web.Pages[3].Url[^1..]);
        // Closes the page from outside this time, not by a link of its own. "b" is put away, so
        // the next page must be "c".
        _web.Pages[3].AskToClose();
        _game.Until(() => _web.Pages is [_, _, _, _, { Url.Length: > 0 }]);
        Assert.Equal("c", _web.Pages[4].Url[^1..]);
    }

    [Fact]
    public void AnOfferKeepsItsNameWhenTheOneBeforeItEndedWithItsScene()
    {
        OfferThree();
        // A scene of its own, so that loading it again later ends the first offer together with
        // its scene.
        _game.Host.Runtime.Scenes.Register("Any", static _ => { });
        _game.Host.Runtime.Scenes.Load("Any");
        _game.Host.Run(1);
        Pages.CreatePromotion(5).Show(null);
        _game.Until(() => _web.Pages is [{ Url.Length: > 0 }]);
        // The first page goes with its scene and not through its own closing. The second must
        // still open, and be logged under its own key.
        _game.Host.Runtime.Scenes.Load("Any");
        _game.Until(() => _web.Pages is [_, { Url.Length: > 0 }]);
        var opened = _game.Lines.Last(static line => line.Contains(" 102-32", StringComparison.Ordinal));
        // 9 is the key of "b", the second offer. An 8 here would mean that the name of the first
        // had stuck.
        Assert.Contains("\"PopupKey\":9,", opened, StringComparison.Ordinal);
    }

    /// <summary>Why a page doesn't open, as the game and the publisher read it.</summary>
    [Theory]
    [InlineData("promotion 0", 40024609)]
    [InlineData("promotion 1001", 40024609)]
    [InlineData("promotion 1", 30044602)]
    [InlineData("promotion 3", 30054608)]
    [InlineData("notice 10001", 30044101)]
    [InlineData("coupon", 30044503)]
    [InlineData("guild", 30044412)]
    [InlineData("intro", 30054409)]
    [InlineData("web", 30044701)]
    [InlineData("web ftp://example.com", 30044702)]
    [InlineData("web /etc/passwd", 30044702)]
    [InlineData("signed out: promotion 5", 30064601)]
    [InlineData("signed out: notice 10002", 30064104)]
    [InlineData("signed out: guide", 30064303)]
    [InlineData("signed out: coupon", 30064502)]
    [InlineData("signed out: forum", 30064401)]
    public void EveryRefusalSaysWhy(string what, int totalCode)
    {
        // The constructor has signed the player in, so these rows sign out again before the page
        // is asked for.
        if (what.StartsWith("signed out: ", StringComparison.Ordinal)) ((IPlayerSetter)_game.Service.GetPlayer()).Clear();
        // Takes what follows the prefix, or the whole text if there is none. Addresses aren't cut,
        // since their colon has no space after it.
        Assert.Equal(totalCode, ShowRefused(what.Split(": ")[^1]).TotalCode);
    }

    /// <summary>The official forum's server has no codes of its own, so its status isn't given for one.</summary>
    [Theory]
    [InlineData("forum", 0)]
    [InlineData("intro", 503)]
    public void AnErrorsStatusIsTold(string forum, int detailCode)
    {
        _game.Server.Faults.Status = System.Net.HttpStatusCode.ServiceUnavailable;
        var result = ShowRefused(forum);
        // Both pages fail with the same code. Only the intro passes the status 503 on as its
        // detail.
        Assert.Equal((30054408, detailCode), (result.TotalCode, result.DetailCode));
    }

    /// <summary>News come up by themselves only for players who know the game, and only when there are any.</summary>
    [Theory]
    [InlineData("{\"rtnCode\":-1,\"totalCount\":3}", 0)]
    [InlineData("{\"rtnCode\":0,\"totalCount\":0}", 30054109)]
    [InlineData("{\"totalCount\":3}", 40044107)]
    [InlineData("{\"rtnCode\":5,\"totalCount\":3}", 30054108)]
    public void NewsComeUpWhenThereAreAny(string answer, int totalCode)
    {
        ((IWebViewExtension)Pages).GetUserData().SetCurrentSkipCount(4);
        _game.Server.Faults.Body = System.Text.Encoding.UTF8.GetBytes(answer);
        // Code -1 isn't an error: the news open if there are any. A missing rtnCode makes the
        // answer unreadable, and another code such as 5 is passed on as the detail.
        var told = new Told();
        Pages.CreateNotice(10001).Show(told.Hear);
        // Waits for the first state and not for the end, because a page that opened stays open.
        _game.Until(() => told.States.Count > 0);
        Assert.Equal(totalCode, told.Results[0].TotalCode);
        if (totalCode == 30054108) Assert.Equal(5, told.Results[0].DetailCode);
    }

    [Fact]
    public void NoLogLineHoldsAToken()
    {
        var page = Open(Own);
        // Three ways for the token to reach the log: the page's own console, an unknown link, and
        // the address of a page that is given the player's token.
        page.Log("https://pages.example.com/?KVGameToken=secret-token-123");
        page.Follow("kvdrovel://kvwebview/nosuch?token=secret-token-123");
        Pages.CreateNotice(Notice.LOCATION_IN_GAME).Show(null);
        _game.Host.Run(10);
        // Without any line the next check would pass and prove nothing.
        Assert.NotEmpty(_game.Lines);
        Assert.DoesNotContain(_game.Lines, static line => line.Contains("secret-token", StringComparison.Ordinal));
    }

    [Fact]
    public void WithoutABrowserPlainPagesOpenInTheSystems()
    {
        _web.IsAvailable = false;
        Told plain = new(), notice = new();
        Pages.CreateCommonWebView(Stranger).Show(plain.Hear);
        Pages.CreateNotice(Notice.LOCATION_IN_GAME).Show(notice.Hear);
        // A page handed to the system is over soon after, so both listeners come to an end
        // although no page is shown in the game.
        _game.Until(() => plain.IsOver && notice.IsOver);
        Assert.Equal([Stranger], _opened);
        Assert.Equal([UIViewState.OPENED, UIViewState.CLOSED], plain.States);
        // A notice isn't a plain page and can't go to the system's browser, so it fails with a
        // message.
        Assert.Equal((ErrorType.UNKNOWN, "install webview plugin"), (notice.Results[0].TotalCode, notice.Results[0].Message));
    }

    /// <summary>The server has three pages to show, "a" to "c" in this order, whose keys are 8, 9 and 7.</summary>
    private void OfferThree()
    {
        // The lowest priority number comes first, so 1, 3 and 5 give the keys 8, 9 and 7. The list
        // is in another order on purpose, to show that the pages are sorted.
        var offers = new[] { Offer(7, 5, "c"), Offer(8, 1, "a"), Offer(9, 3, "b") };
        // The body stays set for later requests, so a second call gets the same three offers, and
        // a page that is missing then was left out by the game.
        _game.Server.Faults.Body = JsonSerializer.SerializeToUtf8Bytes(new
        {
            errorCode = 0, promotion = new { exposedDate = _game.Clock.Now.ToUnixTimeMilliseconds(), webviews = offers },
        });

        static object Offer(int seq, int priority, string name) => new
        {
            seq, priority, type = "html", location = 5, url = $"https://offers.example.com/{name}", todayEnable = true, exposureType = "PID", endDateTime = 1L,
        };
    }

    private IResult ShowRefused(string what)
    {
        // Only a text of exactly two parts has an argument. "web" alone asks for an empty address,
        // and "promotion" and "notice" need a number, or int.Parse throws.
        var (name, argument) = what.Split(' ') is [var one, var more] ? (one, more) : (what, "");
        IWebViewContents contents = name switch
        {
            "promotion" => Pages.CreatePromotion(int.Parse(argument, CultureInfo.InvariantCulture)),
            "notice" => Pages.CreateNotice(int.Parse(argument, CultureInfo.InvariantCulture)),
            "coupon" => Pages.CreateCoupon(),
            "guide" => Pages.CreateGameGuide(),
            "forum" => Pages.CreateForumOfficial(),
            "intro" => Pages.CreateForumIntro(),
            "guild" => Pages.CreateForumGuild(argument),
            _ => Pages.CreateCommonWebView(argument),
        };
        var told = new Told();
        contents.Show(told.Hear);
        _game.Until(() => told.IsOver);
        // FAILED must be the only state: a refused page is told neither as opened nor as closed.
        Assert.Equal([UIViewState.FAILED], told.States);
        return told.Results[0];
    }

    /// <summary>
    /// Gives the player the token that other tests look for in addresses and log lines.
    /// </summary>
    private void SignIn(string playerId) =>
        ((IPlayerSetter)_game.Service.GetPlayer()).SetAccount(playerId, "DE", "EU", "secret-token-123", 0, null);

    private MemoryWebPage Open(string url, Told? told = null)
    {
        Pages.CreateCommonWebView(url).Show((told ?? new Told()).Hear);
        // Looks at the last page, whichever that is. With a page already open the wait could end
        // on the old one, so the tests call this once and before any other page.
        _game.Until(() => _web.Pages is [.., { Url.Length: > 0 }]);
        return _web.Pages[^1];
    }

    /// <summary>
    /// Searches level by level and takes the last match on the highest level that has one. The
    /// object has to exist, since only a match ends the search.
    /// </summary>
    private static T Find<T>(IEnumerable<SceneObject> among) where T : SceneObject
    {
        var found = among.ToArray();
        return found.OfType<T>().LastOrDefault() ?? Find<T>(found.SelectMany(static one => one.Children));
    }

    /// <summary>
    /// A dialog that does nothing but offers what the links ask of one, so the flag alone decides
    /// whether a link is valid. The page that asks and the page on view always belong to the same
    /// side here; the tests with real pages cover the mixed cases.
    /// </summary>
    private sealed class Asker(bool isPublisher) : IWebViewDialog, IWebViewAsker, IWebViewExecuteJavaScript, IWebViewExecuteOnReward
    {
        public bool IsPublisherAsking => isPublisher;

        public bool IsPublisherShown => isPublisher;

        public void SetOnShowEvent(ResultDelegate<IWebViewDialog>? listener) { }

        public void SetOnDeepLinkEvent(ResultDelegate<IWebViewDialog, string>? listener) { }

        public void SetOnRewardEvent(ResultDelegate<IWebViewDialog, string>? listener) { }

        public void SetOnCloseEvent(ResultDelegate<IWebViewDialog, string?>? listener) { }

        public void SetOnUrlUpdatedEvent(Action<string>? listener) { }

        public WebViewConfiguration GetConfiguration() => default;

        public bool SetConfiguration(WebViewConfiguration configuration) => false;

        public void OnBackButtonPressed() { }

        public void Show() { }

        public bool LoadUrl(WebViewRequest request) => false;

        public void AskClose(WebViewCloseType closeType, string? closeData) { }

        public void Close() { }

        public void ExecuteJavaScript(string script) { }

        public void OnReward(string value) { }
    }
}
