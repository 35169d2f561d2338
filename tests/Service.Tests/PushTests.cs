/*
 * Follows push messages from the game's call to the request that reaches the server, and back to
 * the result code the listener hears. PushServerDouble sits in the network layer: it notes
 * requests below /push/ and answers as the test has set, while the rest goes to a real platform
 * server in memory. A phone double supplies registration ids and shows which messages were
 * planned. Most tests sign in, register and then change one thing, since what a call does depends
 * on what was registered before. Without a phone, the calls end before any request.
 */
using System.Globalization;
using System.Net;
using System.Text;
using System.Text.Json;
using Honeymoor.Server.Platform;
using Korvath.Service.Internal;

namespace Honeymoor.Service.Tests;

public sealed class PushTests
{
    private const string Token = "eyJhbGciOiJub25lIn0.eyJleHAiOjF9.c2ln";

    [Fact]
    public void ADeviceRegistersWhenThereIsSomethingNewToTell()
    {
        var (phone, server) = (new PhoneDouble(), new PushServerDouble());
        using var game = new TestService(handler: server, android: phone);
        var (push, player) = (game.Service.GetPush(), game.Service.GetPlayer());
        // Nobody is signed in yet, so registering fails with a code of its own.
        Assert.Equal(30049905, game.Wait<IResult>(push.RegisterPush).TotalCode);
        SignIn(game, "KR");
        // The game hasn't asked for messages yet.
        player.SetWorldId("w1");
        // Some frames pass so that a registration set off by the world id would have shown itself.
        game.Host.Run(5);
        Assert.Empty(server.Asked);

        Assert.Equal(0, game.Wait<IResult>(push.RegisterPush).TotalCode);
        var request = Assert.Single(server.Asked);
        Assert.Equal(("POST https://platform.invalid/push/v4/devices", $"drovel A {Token}"), (request.Address, request.Headers));
        var deviceKey = game.Service.GetDeviceInfo().GetKvDeviceKey();
        // The order of the members is fixed too, since whole texts are compared. Country, time
        // zone, language and version depend on the machine and are asked from the service. In
        // 1000110 the last three digits are notice, game and night: the first two are on, night is
        // off.
        Assert.Equal(
            $$"""{"playerId":"player-17","deviceKey":"{{deviceKey}}","registrationId":"phone-1","agreements":1000110,"osType":0,"geoLocation":"{{player.GetCountryCode()}}","joinedCountry":"KR","timeZone":"{{game.Service.GetDeviceInfo().GetTimeZoneForDaylightSavingTime()}}","locale":"{{game.Service.GetLocalization().GetLanguageCode()}}","region":"AS","worldId":"w1","sdkVersion":"SDK 5.0.5.0","moduleVersion":"push","gameVersion":"{{game.Service.GetDeviceInfo().GetApplicationVersion()}}","operateType":"U"}""",
            request.Body);
        Assert.True(push.IsRegistered());
        ((IPlayerSetter)player).SetAccessToken(Token + "2");
        // A new access token alone is nothing to tell: the call succeeds, but the server still has
        // been asked once.
        Assert.Equal(0, game.Wait<IResult>(push.RegisterPush).TotalCode);
        Assert.Single(server.Asked);

        // An empty world takes the device out of the old one, hence "D w1". Waiting for each
        // request before the next change keeps the two steps apart and their order certain.
        player.SetWorldId("");
        game.Until(() => server.Asked.Count == 2);
        player.SetWorldId("w2");
        game.Until(() => server.Asked.Count == 3);
        Assert.Equal(["U w1", "D w1", "U w2"], server.Asked.Select(static asked => $"{asked.Member("operateType")} {asked.Member("worldId")}"));
        // Each of the three requests, the removal included, leaves one record with this id. They
        // may arrive later than the requests, so the test waits for them.
        game.Until(() => server.Logs.Records.Count(static log => log.GetProperty("I_LogId").GetInt32() == 401) == 3);

        game.Reset();
        Assert.False(push.IsRegistered());
        Assert.Empty(phone.Texts);
    }

    [Fact]
    public void ThePlayerChoosesWhichMessagesCome()
    {
        var server = new PushServerDouble();
        // The space and the ampersand show the escaping: the id stays as it is in a JSON body and
        // becomes a+b%26c in a query.
        using var game = new TestService(handler: server, android: new PhoneDouble { RegistrationID = "a b&c" });
        SignIn(game, "DE");
        var push = game.Service.GetPush();
        // The device isn't registered yet, so there is nothing to set the choice on.
        Assert.Equal(30048023, Set(AllowType.On, AllowType.None, AllowType.None));
        // This must come before registering to be sent along. Notice becomes 0, and the two kinds
        // given as None keep their starting 1, which makes 1000011.
        push.SetInitialPushAllow(AllowType.Off, AllowType.None, AllowType.None);
        game.Wait<IResult>(push.RegisterPush);
        Assert.Equal("1000011", server.Asked[^1].Member("agreements"));

        // None means no change, so the game's kind is missing from the body and isn't sent as
        // false.
        Assert.Equal(0, Set(AllowType.On, AllowType.None, AllowType.Off));
        Assert.Equal(
            ("POST https://platform.invalid/push/v1/push/allow", """{"serviceCode":"drovel","userKey":"player-17","registrationId":"a b&c","allowNoticePush":true,"allowNightNoticePush":false}"""),
            (server.Asked[^1].Address, server.Asked[^1].Body));
        // Local messages are no choice the server keeps, so this kind is refused with a code of
        // its own.
        Assert.Equal(40028024, game.Wait<IResult>(listener => push.SetPushAllow(PushType.Local, AllowType.On, listener)).TotalCode);

        server.Answer = """{"success":true,"errorCode":0,"resultData":{"allowNoticePush":true,"allowGamePush":false,"allowNightNoticePush":true}}""";
        Assert.Equal((0, new AllowTypes(AllowType.On, AllowType.Off, AllowType.On)), Get());
        Assert.Equal("GET https://platform.invalid/push/v1/push/allow?serviceCode=drovel&userKey=player-17&registrationId=a+b%26c", server.Asked[^1].Address);
        // An answer without its data counts as a failure, even with error code 0, and the listener
        // gets the default choices.
        server.Answer = """{"errorCode":0}""";
        Assert.Equal((30058017, default), Get());

        // What the server has agreed to goes along with the next registration; what it refused doesn't.
        Assert.Equal(30058028, Set(AllowType.Off, AllowType.Off, AllowType.Off));
        server.Answer = PushServerDouble.Fine;
        game.Service.GetPlayer().SetWorldId("w1");
        game.Until(() => server.Asked[^1].Member("worldId") == "w1");
        // The start was 1000011; the accepted call turned notice on and night off, which gives
        // 1000110. The choices read in between (on, off, on) would have given 1000101 and the
        // refused ones 1000000, so neither was taken over.
        Assert.Equal("1000110", server.Asked[^1].Member("agreements"));

        int Set(AllowType notice, AllowType gameMessages, AllowType night) =>
            game.Wait<IResult>(listener => push.SetAllPushAllow(notice, gameMessages, night, listener)).TotalCode;

        (int, AllowTypes) Get()
        {
            // Wait returns just the result, so the choices leave through this variable. It's set
            // before the listener is called, and the tuple reads it after Wait has returned.
            var allowed = default(AllowTypes);
            return (game.Wait<IResult>(listener => push.GetPushAllow((result, found) =>
            {
                allowed = found;
                listener(result);
            })).TotalCode, allowed);
        }
    }

    [Theory]
    [InlineData(null, HttpStatusCode.OK, 20018007, 20018015, 20018026)]
    [InlineData("<html>", HttpStatusCode.OK, 40048008, 40048016, 40048027)]
    [InlineData("""{"success":false,"errorCode":7}""", HttpStatusCode.OK, 30058009, 30058017, 30058028)]
    [InlineData(PushServerDouble.Fine, HttpStatusCode.BadGateway, 30058009, 30058017, 30058028)]
    public void EachFailureHasItsCode(string? answer, HttpStatusCode status, int registering, int getting, int setting)
    {
        var server = new PushServerDouble();
        using var game = new TestService(handler: server, android: new PhoneDouble());
        SignIn(game, "DE");
        var push = game.Service.GetPush();
        // Registering once with a good answer lets the later calls get past the check for a
        // registered device. The region then changes from AS to EU, because without news
        // RegisterPush would return 0 and never ask the server.
        game.Wait<IResult>(push.RegisterPush);
        (server.Answer, server.Status) = (answer, status);
        ((IPlayerSetter)game.Service.GetPlayer()).SetRegion("EU");
        // The calls run in this order. The failed registration doesn't undo the earlier one, so
        // reading and setting still reach the server and fail with their own codes.
        var results = (IResult[])
        [
            game.Wait<IResult>(push.RegisterPush),
            game.Wait<IResult>(listener => push.GetPushAllow((result, _) => listener(result))),
            game.Wait<IResult>(listener => push.SetPushAllow(PushType.Night, AllowType.On, listener)),
        ];
        Assert.Equal([registering, getting, setting], results.Select(static result => result.TotalCode));
        // A bad status becomes the detail code even though the body claims success. With status
        // OK, the code 30058009 marks the row whose body says errorCode 7, and that 7 is passed
        // on.
        if (status != HttpStatusCode.OK) Assert.All(results, static result => Assert.Equal(502, result.DetailCode));
        else if (registering == 30058009) Assert.All(results, static result => Assert.Equal(7, result.DetailCode));
    }

    [Fact]
    public void ADesktopGetsNoMessages()
    {
        var server = new PushServerDouble();
        // No phone is given, which makes this a desktop to the push code.
        using var game = new TestService(handler: server);
        SignIn(game, "DE");
        var push = game.Service.GetPush();
        Assert.Equal(
            [30048002, 30048011, 30048019],
            [
                game.Wait<IResult>(push.RegisterPush).TotalCode,
                game.Wait<IResult>(listener => push.GetPushAllow((result, _) => listener(result))).TotalCode,
                game.Wait<IResult>(listener => push.SetPushAllow(PushType.Game, AllowType.On, listener)).TotalCode,
            ]);
        // Planning a message gives -1 in place of a number, and there is nothing to cancel.
        Assert.Equal((-1, false), (push.SetLocalPush(60, 1, new PushPayload("text", "title")), push.CancelLocalPush(1)));
        Assert.Equal(NotificationSetting.None, game.Wait<NotificationSetting>(push.GetNotificationSetting));
        Assert.Equal(NotificationPermission.None, game.Wait<NotificationPermission>(push.RequestNotificationPermission));
        Assert.Empty(server.Asked);
    }

    /// <summary>
    /// Behind the leading 1 stand notice, game and night, with 1 for on. None keeps the digit:
    /// 1000111 with game off gives 1000101. A number below 1000000 isn't read digit by digit but
    /// counts as 1000000, so 0 with notice on gives 1000100.
    /// </summary>
    [Theory]
    [InlineData(1000111, AllowType.None, AllowType.Off, AllowType.None, 1000101)]
    [InlineData(1000110, AllowType.Off, AllowType.None, AllowType.On, 1000011)]
    [InlineData(999999, AllowType.None, AllowType.None, AllowType.None, 1000000)]
    [InlineData(0, AllowType.On, AllowType.None, AllowType.None, 1000100)]
    public void AnswersFitInOneNumber(int before, AllowType notice, AllowType game, AllowType night, int after) =>
        Assert.Equal(after, Push.GetPushAllowCode(before, new AllowTypes(notice, game, night)));

    [Fact]
    public void AndroidShowsMessagesInTime()
    {
        var phone = new PhoneDouble();
        using var game = new TestService(handler: new PushServerDouble(), android: phone);
        game.Start();
        var push = game.Service.GetPush();
        Assert.Equal(1, push.SetLocalPush(3600, 7, new PushPayload("text", "title")));
        push.SetLocalPush(60, 8, new PushPayload("text", null, "game://a", "picture", "icon", "big title", "big text", new Dictionary<string, object?> { ["a"] = 1 }));
        // The phone takes the big text before the big title, the reverse of the payload. A missing
        // title becomes an empty text and missing data an empty object.
        Assert.Equal(["text|title|7|3600|||{}|||", "text||8|60|game://a|picture|{\"a\":1}|icon|big text|big title"], phone.Planned.Values);
        // Cancelling takes the number SetLocalPush returned, here 1, and not the 7 passed to it.
        // The second try finds nothing.
        Assert.Equal((true, false), (push.CancelLocalPush(1), push.CancelLocalPush(1)));
        push.CancelAllLocalPush();
        Assert.Empty(phone.Planned);

        push.SetForegroundPush(PushType.Game, true);
        push.SetForegroundPush(PushType.Night, true);
        // Two kinds are switched on, but just one of the four reads true afterwards.
        Assert.Equal([false, true, false, false], Enum.GetValues<PushType>().Select(push.GetForegroundPush));
        phone.Permission = -1;
        Assert.Equal(NotificationPermission.Denied, game.Wait<NotificationPermission>(push.RequestNotificationPermission));

        // The phone's own code finds there what its logs have to say.
        game.Service.GetPlayer().SetCharacterId("12");
        Assert.Equal(("drovel", "0", "https://platform.invalid/log"), (phone.Texts["GameCode"], phone.Texts["PCSeq"], phone.Texts["LogURL"]));
    }

    /// <summary>The library answers each question from a thread of its own, or only one of several, or twice.</summary>
    [Fact]
    public void WhoeverWaitsForATokenHearsOnce()
    {
        var phone = new PhoneDouble { AnswersByHand = true };
        using var game = new TestService(handler: new PushServerDouble(), android: phone);
        var native = game.Service.GetPush().GetExtension().GetNative();
        List<string> told = [];
        native.RequestRemotePushToken(answer => told.Add($"first {answer.Token}"));
        native.RequestRemotePushToken(answer => told.Add($"second {answer.Token}"));
        // The second question is answered first, and its token goes to both listeners in the order
        // they asked. The late answer "b" then finds nobody waiting.
        phone.Waiting[1]("""{"code":0,"granted":2,"token":"a"}""");
        phone.Waiting[0]("""{"code":0,"granted":2,"token":"b"}""");
        game.Host.Run(2);
        Assert.Equal(["first a", "second a"], told);
        // The earlier answers are used up, so this asks the library again. An answer without a
        // code is reported as -999, written with the invariant culture so that the minus sign is
        // the same on every machine.
        native.RequestRemotePushToken(answer => told.Add(string.Create(CultureInfo.InvariantCulture, $"{answer.ResultCode} {answer.Message}")));
        phone.Waiting[2]("""{"token":"c"}""");
        game.Host.Run(2);
        Assert.Equal("-999 Response parsing error : code is empty", told[2]);
    }

    /// <summary>
    /// Start has to succeed before the account is set. The region AS is what a registration sends
    /// until a test changes it.
    /// </summary>
    private static void SignIn(TestService game, string joinedCountry)
    {
        Assert.True(game.Start().IsSuccess);
        ((IPlayerSetter)game.Service.GetPlayer()).SetAccount("player-17", joinedCountry, "AS", Token, 1, null);
    }

    /// <summary>The publisher's platform, but for what belongs to messages: that is noted, and answered as a test says.</summary>
    private sealed class PushServerDouble : HttpMessageHandler
    {
        public const string Fine = """{"success":true,"errorCode":0}""";

        private readonly PlatformServer _platform = new(Path.Combine(AppContext.BaseDirectory, "content"));

        public List<Question> Asked { get; } = [];

        public LogRoute Logs => _platform.Logs;

        /// <summary>None when nobody can be reached.</summary>
        public string? Answer { get; set; } = Fine;

        public HttpStatusCode Status { get; set; } = HttpStatusCode.OK;

        protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellationToken)
        {
            if (!request.RequestUri!.AbsolutePath.StartsWith("/push/", StringComparison.Ordinal)) return await _platform.Answer(request, cancellationToken);
            // A missing header becomes an empty text, so the three values keep their places.
            var headers = string.Join(' ', ((string[])["GameCode", "BuildCode", "AccessToken"])
                .Select(name => request.Headers.TryGetValues(name, out var values) ? string.Concat(values) : ""));
            // The question is noted before the answer is chosen, so a request that finds nobody is
            // counted as well.
            Asked.Add(new Question(
                $"{request.Method} {request.RequestUri.AbsoluteUri}", headers, request.Content is { } body ? await body.ReadAsStringAsync(cancellationToken) : ""));
            // HttpClient raises this exception when a connection fails, so the service meets the
            // same case as without a network.
            if (Answer is null) throw new HttpRequestException("Nobody is there.");
            return new HttpResponseMessage(Status) { Content = new StringContent(Answer, Encoding.UTF8, "application/json") };
        }
    }

    private sealed record Question(string Address, string Headers, string Body)
    {
        /// <summary>
        /// The body has to be a JSON object; the empty body of a GET would throw. A member that
        /// isn't there reads as an empty text.
        /// </summary>
        public string Member(string name) => JsonSerializer.Deserialize<Dictionary<string, JsonElement>>(Body)!.GetValueOrDefault(name).ToString();
    }
}
