/*
 * Checks what the server's platform side answers over HTTP: pages in a language, offers of
 * festivals, logs and refusals. Most tests start a TestServer and hand a request straight to
 * Platform.Answer, so no socket is needed; Ask does this for GET requests with an optional cookie.
 * Two tests also play a game on the same server, because what is said or done there changes the
 * answers. The last test sends its requests through PageHandler and PlatformListener, the ways
 * that are open to browsers.
 */
using System.IO.Compression;
using System.Net;
using System.Text;
using System.Text.Json.Nodes;
using Honeymoor.Server.Platform;

namespace Honeymoor.Server.Tests.Platform;

public sealed class PageTests
{
    private const string Host = "https://platform.example";

    /// <summary>
    /// The cookie brings the language, and each page must hold both texts. In the second case the
    /// query's "ko" wins over the cookie's "de". An unknown language such as "xx", or one that
    /// looks like a path such as "../de", gives the English page instead of an error.
    /// </summary>
    [Theory]
    [InlineData("de", "guide/drovel", "<h1>Anleitung</h1>", "Aufstellung")]
    [InlineData("de", "offer/17101?KVLanguage=ko", "<a href=\"kvdrovel://kvwebview/close\">좋아요, 가요</a>", "<section>")]
    [InlineData("xx", "support", "<h1>Help</h1>", "log.txt")]
    [InlineData("../de", "offer/0", "<h1>This festival is over.</h1>", "lang=\"en\"")]
    public async Task EveryPageIsInThePlayersLanguage(string language, string path, string first, string second)
    {
        await using var server = await TestServer.Create();
        // Escaped, "../de" travels as "..%2Fde", so the server has to decode the cookie before it
        // can judge the language.
        var answer = await Ask(server, $"{Host}/pages/{path}", $"KVLanguage={Uri.EscapeDataString(language)}");
        var page = await answer.Content.ReadAsStringAsync();
        Assert.Contains(first, page);
        Assert.Contains(second, page);
    }

    [Fact]
    public async Task WhatPlayersHaveTypedStaysText()
    {
        await using var server = await TestServer.Create();
        await using var game = await server.Connect();
        await game.LogIn("1");
        await game.Create("Marn");
        await game.Send(new ReqChat { Message = "<script>alert(1)</script>" });
        // Waiting for the chat to come back makes sure that the server has taken it in. Without
        // this the page could be asked for too early, and the test would fail by chance.
        await game.Next<NtfChat>();
        var page = await (await Ask(server, $"{Host}/pages/forum/world")).Content.ReadAsStringAsync();
        Assert.Contains("&lt;script&gt;", page);
        // The tag is left open to catch attributes too. This also means that the page can't have a
        // script of its own without breaking the test.
        Assert.DoesNotContain("<script", page);
    }

    /// <summary>The page that keeps the language leads to this server's pages alone, where it was asked, and keeps no token.</summary>
    [Theory]
    [InlineData($"{Host}/pages/guide/drovel#cont/m1", "http://127.0.0.1:5000/pages/guide/drovel#cont/m1")]
    [InlineData("https://evil.example/pages/support?a=1", "http://127.0.0.1:5000/pages/support?a=1")]
    [InlineData("https://evil.example/", null)]
    [InlineData("javascript:alert(1)", null)]
    public async Task TheCookiePageLeadsNowhereElse(string target, string? location)
    {
        await using var server = await TestServer.Create();
        var answer = await Ask(server, $"http://127.0.0.1:5000/pages/cookie?KVGameToken=secret&KVLanguage=de&redirect_url={Uri.EscapeDataString(target)}");
        // A missing header gives null here, so one comparison covers both outcomes. In the second
        // case the foreign host is replaced by the one that was asked, while path and query stay;
        // a target without a page below /pages/ gives 404 and no Location.
        Assert.Equal(location, answer.Headers.Location?.OriginalString);
        Assert.Equal(location is null ? HttpStatusCode.NotFound : HttpStatusCode.Found, answer.StatusCode);
        // The text of all response headers is searched, so the token may stand neither in the new
        // address nor in a cookie that is set.
        Assert.DoesNotContain("secret", answer.Headers.ToString());
    }

    /// <summary>
    /// An offer depends on the place in the game, on when the player last saw it and on how long
    /// the player has been here. The times around the festival's start are taken from the first
    /// answer, so the test holds for whatever start the server gives.
    /// </summary>
    [Fact]
    public async Task AFestivalIsOfferedOnceAndInOnePlace()
    {
        await using var server = await TestServer.Create();
        var offer = Assert.Single((await AskOffers(5, 0))!);
        Assert.Equal(17101, (int)offer!["seq"]!);
        Assert.Equal("PID", (string)offer["exposureType"]!);
        // The same question from location 1 gets an empty list, not a missing one.
        Assert.Empty((await AskOffers(1, 0))!);
        // Seen one unit after the start counts as seen; one unit before it belongs to an earlier
        // festival, and the offer comes again.
        Assert.Empty((await AskOffers(5, (long)offer["startDateTime"]! + 1))!);
        // Whoever saw it last year hasn't seen this one.
        Assert.Single((await AskOffers(5, (long)offer["startDateTime"]! - 1))!);

        // Newcomers have enough to look at.
        await using var game = await server.Connect();
        await game.LogIn("1");
        await game.Create("Marn");
        Assert.Empty((await AskOffers(5, 0))!);
        // Player 1 was unknown until now and got the offer. Once created, the player gets none
        // until the server's clock has gone on by a day.
        server.Clock.Advance(TimeSpan.FromDays(1));
        Assert.Single((await AskOffers(5, 0))!);

        // Asks as player 1, who saw festival 17101 at the given time; 0 stands for long ago. If
        // the answer has no list, the cast gives null and the assertions of the callers fail.
        async Task<JsonArray?> AskOffers(int location, long seen)
        {
            var question = $$"""{"playerId":"1","location":{{location}},"exposureData":[{"playerId":"1","exposures":[{"seq":17101,"dates":[{{seen}}]}]}]}""";
            var answer = await server.Server.Platform.Answer(
                new HttpRequestMessage(HttpMethod.Post, $"{Host}/promotion/v1") { Content = new StringContent(question, Encoding.UTF8) }, default);
            return JsonNode.Parse(await answer.Content.ReadAsStringAsync())!["promotion"]!["webviews"] as JsonArray;
        }
    }

    /// <summary>
    /// The four bodies are a list instead of an object, a text instead of a number, JSON that
    /// breaks off, and JSON that is well formed but padded with 1,048,576 spaces. The last can thus
    /// be refused for its size alone.
    /// </summary>
    [Fact]
    public async Task WhatNobodyWouldAskIsRefused()
    {
        await using var server = await TestServer.Create();
        foreach (var question in (string[])["[1]", "{\"location\":\"five\"}", "{", $"{{\"location\":5{new string(' ', 1 << 20)}}}"])
        {
            var request = new HttpRequestMessage(HttpMethod.Post, $"{Host}/promotion/v1") { Content = new StringContent(question) };
            Assert.Equal(HttpStatusCode.BadRequest, (await server.Server.Platform.Answer(request, default)).StatusCode);
        }
        // A refusal is an ordinary answer, so the server may write nothing down about it.
        Assert.Empty(server.Lines);
    }

    /// <summary>Over a real connection a body may break in the middle, whatever it is for.</summary>
    [Theory]
    [InlineData("/pages/emailauth/login")]
    [InlineData("/auth/v1/sign-up")]
    [InlineData("/promotion/v1")]
    [InlineData("/log")]
    public async Task ABodyInBrokenChunksIsRefused(string path)
    {
        await using var server = await TestServer.Create();
        var request = new HttpRequestMessage(HttpMethod.Post, Host + path) { Content = new BrokenContent() };
        Assert.Equal(HttpStatusCode.BadRequest, (await server.Server.Platform.Answer(request, default)).StatusCode);
        Assert.Empty(server.Lines);
    }

    /// <summary>Whoever sends logs all night doesn't fill the memory.</summary>
    [Fact]
    public async Task OnlyTheLatestLogsAreKept()
    {
        // Each batch unpacks to a little over 1 MiB, so twelve are more than the server is allowed
        // to keep.
        const int batches = 12;
        await using var server = await TestServer.Create();
        for (var i = 0; i < batches; i++)
        {
            using var packed = new MemoryStream();
            // The zip is closed at the end of this statement, before ToArray is called. Otherwise
            // its last bytes would be missing from the body.
            await using (var zip = new GZipStream(packed, CompressionLevel.Fastest, leaveOpen: true))
                await zip.WriteAsync(Encoding.UTF8.GetBytes($$"""body={"I_GameCode":"{{new string('a', 1 << 20)}}","I_LogDes":[{"I_LogKey":"{{i}}"}]}"""));
            var request = new HttpRequestMessage(HttpMethod.Post, $"{Host}/log") { Content = new ByteArrayContent(packed.ToArray()) };
            Assert.Equal(HttpStatusCode.OK, (await server.Server.Platform.Answer(request, default)).StatusCode);
        }
        var kept = server.Server.Platform.Logs.Records.Select(static record => record.GetProperty("I_LogKey").GetString()).ToArray();
        // Of twelve records at least two and at most eight may remain: old ones have to go, but
        // not all except the newest.
        Assert.InRange(kept.Length, 2, 8);
        // Records stand in the order they came, so the last must be that of batch 11.
        Assert.Equal($"{batches - 1}", kept[^1]);
    }

    /// <summary>Any page of the web could ask in the player's name.</summary>
    [Theory]
    [InlineData("/pages/support", HttpStatusCode.OK)]
    [InlineData("/forum/cafe/officialCafeId", HttpStatusCode.NotFound)]
    [InlineData("/pages/../forum/cafe/officialCafeId", HttpStatusCode.NotFound)]
    public async Task BrowsersGetPagesAlone(string path, HttpStatusCode status)
    {
        await using var server = await TestServer.Create();
        // The invoker is needed because a handler's own SendAsync can't be called from outside.
        using var browser = new HttpMessageInvoker(new PageHandler(server.Server.Platform));
        Assert.Equal(status, (await browser.SendAsync(new HttpRequestMessage(HttpMethod.Get, Host + path), default)).StatusCode);
        // The same path is asked again over a real connection. "/pages/../forum" is shortened to
        // "/forum" by Uri before it is sent, so beginning with "/pages/" in the text doesn't help.
        using var listener = new PlatformListener(server.Server.Platform, hasPagesOnly: true);
        using var client = new HttpClient();
        Assert.Equal(status, (await client.GetAsync(listener.Address + path)).StatusCode);
    }

    /// <summary>
    /// Without a cookie no header is added at all, which differs from sending an empty one.
    /// </summary>
    private static Task<HttpResponseMessage> Ask(TestServer server, string address, string cookie = "")
    {
        var request = new HttpRequestMessage(HttpMethod.Get, address);
        if (cookie.Length > 0) request.Headers.Add("Cookie", cookie);
        return server.Server.Platform.Answer(request, default);
    }

    /// <summary>
    /// Fails as soon as somebody reads the body, with the exception that a listener throws for a
    /// bad chunk. The request itself arrives whole, so the server has to catch the failure where it
    /// reads.
    /// </summary>
    private sealed class BrokenContent : HttpContent
    {
        protected override Task SerializeToStreamAsync(Stream stream, TransportContext? context) => throw new HttpListenerException(400, "Cannot parse chunk size.");

        /// <summary>
        /// False means that the length is unknown, as with a body in chunks; nobody can refuse it
        /// by its length beforehand.
        /// </summary>
        protected override bool TryComputeLength(out long length)
        {
            length = 0;
            return false;
        }
    }
}
