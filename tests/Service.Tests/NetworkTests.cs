/*
 * Checks how the network manager sends requests and turns failures into codes. Some tests talk to
 * TestService's own listener and switch on its Faults, others put a HeldServer in place of the
 * network, which holds each request until the test answers it. Callbacks arrive while the test
 * drives the game, so Until or Wait has to come between a request and the check of its result.
 */
using System.Net;
using System.Text;
using Honeymoor.Server.Platform;
using Korvath.Service.Core.Network.Internal;

namespace Honeymoor.Service.Tests;

public sealed class NetworkTests
{
    private const string Path = "/vexa2/v4/constants/korvaths/versions/5.0";

    /// <summary>
    /// Each row has a name, the fault, the code of the manager and the code after parsing. A
    /// manager code of 0 means that the transfer itself went well and only the body is at fault:
    /// "&lt;html&gt;" can't be parsed, while {"errorCode":7} can, but reports an error.
    /// </summary>
    public static TheoryData<string, Action<PlatformFaults>, int, int> Faults => new()
    {
        { "refused", static faults => faults.RefuseConnects = true, 20019010, 20010000 },
        { "late", static faults => faults.Delay = TimeSpan.FromSeconds(30), 20019010, 20010000 },
        { "cut", static faults => faults.CutAnswers = true, 20019010, 20010000 },
        { "oversized", static faults => faults.Body = new byte[9 << 20], 20019010, 20010000 },
        { "unreadable", static faults => faults.Body = "<html>"u8.ToArray(), 0, 40040000 },
        { "empty", static faults => faults.Body = [], 0, 40040000 },
        { "error status", static faults => faults.Status = HttpStatusCode.InternalServerError, 30059011, 30050000 },
        { "own error", static faults => faults.Body = """{"errorCode":7}"""u8.ToArray(), 0, 30050000 },
    };

    [Theory]
    [MemberData(nameof(Faults))]
    public void EveryFaultEndsInItsCode(string name, Action<PlatformFaults> fault, int managerCode, int code)
    {
        using var game = new TestService();
        // The late answer takes 30 seconds, so 2 make it time out. The other rows get 60, so that
        // their fault shows and not the time limit.
        game.Service.GetConfiguration().SetHttpTimeOutSec(name == "late" ? 2 : 60);
        fault(game.Server.Faults);
        var (answer, body) = Get(game, game.Listener.Address + Path);
        Assert.Equal(managerCode, answer.TotalCode);
        // Takes the manager's answer and the body together: a failed transfer keeps its kind of
        // code, and after a good one the body decides.
        Assert.False(NetworkManagerUtility.GetResultAndResponse<Vexa2Response>(answer, body, Vexa2Response.TryGetFromJsonBytearray, out var result, out _));
        Assert.Equal(code, result.TotalCode);
        // The place is free again.
        game.Server.Faults.RefuseConnects = true;
        game.Server.Faults.Delay = TimeSpan.Zero;
        // A request that still held its place could keep this one waiting. That it ends with the
        // code for a refused connection shows that it was sent.
        Assert.Equal(20019010, Get(game, game.Listener.Address + Path).Result.TotalCode);
    }

    /// <summary>
    /// An empty address has a code of its own. A missing scheme, plain http and a malformed host
    /// all end like a failed connection.
    /// </summary>
    [Theory]
    [InlineData("", 40029008)]
    [InlineData("platform", 20019010)]
    [InlineData("http://platform.invalid/", 20019010)]
    [InlineData("https://bad host/", 20019010)]
    public void RefusesAddressesThatNobodyShouldAsk(string url, int code)
    {
        using var game = new TestService();
        Assert.Equal(code, Get(game, url).Result.TotalCode);
    }

    [Fact]
    public async Task SendsInOrderAndNoMoreAtATimeThanItMay()
    {
        await Task.Run(() =>
        {
            var server = new HeldServer();
            using var game = new TestService(handler: server);
            game.Service.GetConfiguration().SetMaxHttpRequestProcessing(2);
            List<string> answered = [];
            for (var i = 1; i <= 5; i++)
            {
                // A fresh variable in each round: a callback that captured i would see its last
                // value, 6.
                var path = $"{i}";
                game.Service.GetNetworkManager().CreateGet($"https://platform.invalid/{path}", null, (IResult _, string _) => answered.Add(path));
            }
            game.Until(() => server.Waiting.Count == 2);
            // Twenty more frames give the manager the chance to send a third request, which it
            // must not take.
            game.Host.Run(20);
            Assert.Equal(["/1", "/2"], server.Waiting.Keys.Order());
            // The second is answered first, so the place that gets free must go to /3, the next in
            // line, and the callbacks must follow the answers, not the order of sending.
            server.Answer("/2");
            game.Until(() => server.Waiting.Count == 2 && server.Waiting.ContainsKey("/3"));
            server.Answer("/1");
            game.Until(() => server.Waiting.ContainsKey("/4"));
            foreach (var path in (string[])["/3", "/4", "/5"])
            {
                // Answer fails for a path that hasn't arrived, and /5 is sent only after another
                // has ended.
                game.Until(() => server.Waiting.ContainsKey(path));
                server.Answer(path);
            }
            game.Until(() => answered.Count == 5);
            Assert.Equal(["2", "1"], answered[..2]);
        });
    }

    [Fact]
    public async Task SendsHeadersAndBodiesAsTheyAreMeant()
    {
        var headers = new Dictionary<string, string?> { ["GameCode"] = "Müller", ["Empty"] = null, ["Content-Language"] = "de" };
        using var get = new HttpRequestGet("https://platform.invalid/", headers).CreateRequest();
        // A null value is sent as an empty one. Content-Language belongs to a body, which a GET
        // doesn't have, so it is left out.
        Assert.Equal([("GameCode", "Müller"), ("Empty", "")], get.Headers.Select(header => (header.Key, header.Value.Single())));
        Assert.Null(get.Content);
        using var form = new HttpRequestPostBodyParameters("https://platform.invalid/", headers, new Dictionary<string, string?> { ["a b"] = "ä&c" }).CreateRequest();
        // Form encoding, with a space as "+", "ä" as its two UTF-8 bytes and "&" escaped, so that
        // it doesn't start another field.
        Assert.Equal("a+b=%c3%a4%26c", await form.Content!.ReadAsStringAsync());
        Assert.Equal("application/x-www-form-urlencoded", form.Content.Headers.ContentType?.MediaType);
        // A line break in a value must throw, or "C: d" would become a header of its own.
        Assert.Throws<FormatException>(() => new HttpRequestGet("https://platform.invalid/", new Dictionary<string, string?> { ["A"] = "b\r\nC: d" }).CreateRequest());
    }

    /// <summary>
    /// The answer is compared as a whole: quotes around it are accepted, a trailing space isn't.
    /// </summary>
    [Theory]
    [InlineData("OK", 0)]
    [InlineData("\"ok\"", 0)]
    [InlineData("OK ", 30059007)]
    public async Task PostsLogsPacked(string answer, int code)
    {
        await Task.Run(() =>
        {
            var server = new HeldServer { Text = answer };
            using var game = new TestService(handler: server);
            var logs = (INetworkManagerLog)game.Service.GetNetworkManager();
            IResult? result = null;
            logs.CreateLog("https://platform.invalid/log", new LogRequest(new LogWrapper { LogId = 4 }), 5, told => result = told);
            game.Until(() => server.Waiting.ContainsKey("/log"));
            server.Answer("/log");
            game.Until(() => result is not null);
            Assert.Equal(code, result!.TotalCode);
            // LastBody is already unpacked, so this shows both the "body=" in front and that the
            // content was sent as gzip.
            Assert.StartsWith("body={\"I_LogId\":4,", server.LastBody, StringComparison.Ordinal);
        });
    }

    /// <summary>
    /// Turns the callback into a return value, with the game running until it comes. The parameter
    /// type byte[] picks the overload that hands out the raw body.
    /// </summary>
    private static (IResult Result, byte[]? Body) Get(TestService game, string url) => game.Wait<(IResult, byte[]?)>(listener =>
        game.Service.GetNetworkManager().CreateGet(url, null, (IResult result, byte[]? body) => listener((result, body))));

    /// <summary>Answers when it is told to.</summary>
    private sealed class HeldServer : HttpMessageHandler
    {
        /// <summary>
        /// Requests by path, from their arrival until Answer takes them out. Two at the same path
        /// would replace each other, so the tests give each its own.
        /// </summary>
        public System.Collections.Concurrent.ConcurrentDictionary<string, TaskCompletionSource<HttpResponseMessage>> Waiting { get; } = new();

        public string Text { get; init; } = "";

        public string LastBody { get; private set; } = "";

        public void Answer(string path)
        {
            Assert.True(Waiting.TryRemove(path, out var request));
            request.SetResult(new HttpResponseMessage { Content = new StringContent(Text, Encoding.UTF8) });
        }

        protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellationToken)
        {
            // Expects a body to be gzip. It is read before the request is entered in Waiting, so
            // whoever sees the path there can rely on LastBody.
            if (request.Content is { } content)
            {
                await using var packed = new System.IO.Compression.GZipStream(await content.ReadAsStreamAsync(cancellationToken), System.IO.Compression.CompressionMode.Decompress);
                LastBody = await new StreamReader(packed).ReadToEndAsync(cancellationToken);
            }
            // Continuations run elsewhere, so SetResult in Answer doesn't run the network code on
            // the test's own thread.
            var answer = new TaskCompletionSource<HttpResponseMessage>(TaskCreationOptions.RunContinuationsAsynchronously);
            Waiting[request.RequestUri!.AbsolutePath] = answer;
            return await answer.Task;
        }
    }
}
