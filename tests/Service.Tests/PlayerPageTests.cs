/*
 * Plays the web pages on which a player removes a device or lifts a restriction, without a
 * browser. Begin starts a signed-in game on an in-memory web engine; a test opens a page through
 * the auth service, waits for its address and follows a link as the page would. The link's query
 * decides whether the page closes and which result the listener hears. The restriction status
 * needs no page: there a handler in front of the network answers for one kind after the other.
 */
namespace Honeymoor.Service.Tests;

/// <summary>The pages about devices and restrictions, which speak by links.</summary>
public sealed class PlayerPageTests
{
    private const string Site = "https://pages.example";

    /// <summary>What the page says, whether that closes it, and whether the player has to sign out then.</summary>
    [Theory]
    [InlineData("register", "", true, false)]
    [InlineData("error", "", true, false)]
    [InlineData("delete", "TRUE", true, true)]
    [InlineData("delete", "perhaps", false, false)]
    [InlineData("look", "", false, false)]
    public void WhoeverTakesTheirDeviceAwayIsSignedOut(string done, string isConnected, bool closes, bool needToSignOut)
    {
        using var game = Begin(out var web);
        List<(int, bool)> told = [];
        game.Service.GetAuth().ShowDeviceRegistration((result, signOut) => told.Add((result.TotalCode, signOut)));
        // The page may be there before it has an address, so both are waited for. The pattern also
        // fails if a second page opens.
        game.Until(() => web.Pages is [{ Url.Length: > 0 }]);
        // AllKeys keeps the order of the address, so this fixes the order of the parameters as
        // well as their names.
        Assert.Equal(
            "playerId accessToken deviceKey countryCode language gameCode deviceName osType kvDeviceKey deviceIp buildCode joinedCountryCode",
            string.Join(' ', HttpUtility.ParseQueryString(new Uri(web.Pages[0].Url).Query).AllKeys));
        web.Pages[0].Follow($"kvdrovel://kvwebview/device-registration?ExecutionType={done}&IsConnected={isConnected}");
        game.Host.Run(5);
        Assert.Equal(closes, told.Count == 1);
        // A link that closes nothing leaves the listener waiting. Closing the page by hand then
        // reports 0 without a sign-out, which is why the rows "perhaps" and "look" expect false.
        if (!closes) game.Service.CloseLastUi();
        game.Until(() => told.Count == 1);
        Assert.Equal((0, needToSignOut), told[0]);
    }

    [Theory]
    [InlineData("", 30017913)]
    [InlineData("?ExecutionType=error", 30057914)]
    [InlineData("?Other=1", 10020000)]
    [InlineData("?ExecutionType=done", 0)]
    public void ARestrictionEndsOnItsPage(string said, int code)
    {
        using var game = Begin(out var web);
        List<int> told = [];
        game.Service.GetAuth().ShowUnrestriction("WORKPLACE", result => told.Add(result.TotalCode));
        game.Until(() => web.Pages is [{ Url.Length: > 0 }]);
        // The row without a link stands for a player who just closes the page and gets 30017913.
        // With a link, the code depends on ExecutionType: error gives 30057914, a missing one
        // 10020000, and done gives 0.
        if (said.Length > 0) web.Pages[0].Follow($"kvdrovel://kvwebview/restriction{said}");
        game.Host.Run(5);
        // This runs in each row, also where the link has already brought the result. The list must
        // still hold one code, so closing again tells nothing more.
        game.Service.CloseLastUi();
        game.Until(() => told.Count > 0);
        Assert.Equal([code], told);
    }

    /// <summary>One kind after the other is asked for, until one says yes.</summary>
    [Theory]
    [InlineData("A,B,C", "0 Restricted B")]
    [InlineData("A,C", "0 Unrestricted ")]
    public async Task TheFirstRestrictionCounts(string types, string told)
    {
        await Task.Run(() =>
        {
            var handler = new RestrictionServer();
            using var game = new TestService(handler: handler, host: TestService.Local);
            Prepare(game);
            game.Service.GetVexa2().GetExtension().SetConstants("restrictionType", types);
            var heard = "";
            game.Service.GetAuth().GetRestrictionStatus((result, data, type) => heard = $"{result.TotalCode} {data.Status} {type}");
            // The listener writes at least a code and a status, so a text that is no longer empty
            // means it was called. For "A,B,C" the type heard is B; for "A,C" nobody says yes and
            // the type stays empty.
            game.Until(() => heard.Length > 0);
            Assert.Equal(told, heard);
        });
    }

    /// <summary>
    /// The caller owns the game and has to dispose it. The engine comes back through the out
    /// parameter because the test needs its pages to follow links.
    /// </summary>
    private static TestService Begin(out MemoryWebEngine web)
    {
        web = new MemoryWebEngine();
        var game = new TestService(web: web);
        game.Host.Runtime.Scenes.Register("Empty", static _ => { });
        game.Host.Runtime.Scenes.Load("Empty");
        Prepare(game);
        return game;
    }

    private static void Prepare(TestService game)
    {
        // The service has to be started before constants and account are set. The account goes
        // straight into the player's setter, so no sign-in takes place.
        Assert.True(game.Start().IsSuccess);
        foreach (var page in (string[])["deviceWebViewUrl", "unrestrictionWebViewUrl", "restrictionUrl"]) game.Service.GetVexa2().GetExtension().SetConstants(page, Site);
        ((IPlayerSetter)game.Service.GetPlayer()).SetAccount("1", "DE", "EU", "token", 0, null);
    }

    private sealed class RestrictionServer() : DelegatingHandler(ServiceSettings.CreateNetworkHandler())
    {
        /// <summary>
        /// Just the status path is answered here; the rest travels on to the inner handler. The
        /// query must be exactly "?type=B" to get status 1, which reads as Restricted, while other
        /// kinds get 2, Unrestricted. Three braces mark the inserted value, so the single ones stay
        /// part of the JSON.
        /// </summary>
        protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellationToken) =>
            request.RequestUri!.AbsolutePath != "/restriction/status"
                ? base.SendAsync(request, cancellationToken)
                : Task.FromResult(new HttpResponseMessage
                {
                    Content = new StringContent($$$"""{"errorCode":0,"resultData":{"status":{{{(request.RequestUri.Query == "?type=B" ? 1 : 2)}}}}}"""),
                });
    }
}
