/*
 * Puts the service into a described state, asks for one operation and checks the code that comes
 * back, the code in detail and whether that operation sent a request that SentRequests counts. A
 * row's first text picks a delegate from the table of operations, and its second is cut at commas
 * into steps that Prepare carries out from left to right. The web engine and the client id are
 * settled before the game starts, since they belong to its setup; the steps follow after the
 * start. Requests are counted from after the last step, so what the preparation sent doesn't weigh
 * on the outcome.
 */
namespace Honeymoor.Service.Tests;

/// <summary>Why nobody comes in: the code, what it carries in detail, and whether a server was asked.</summary>
public sealed class SignInRefusalTests
{
    /// <summary>
    /// Goes to a constant that a row names without a value, as "apisUrl" or "deviceUrl"; a row that
    /// needs another address writes "key=value".
    /// </summary>
    private const string Site = "https://apis.example";

    /// <summary>
    /// Brings all operations to one shape. Where a callback carries more than the result, the
    /// lambda drops the rest, so a row can judge nothing but the result.
    /// </summary>
    private delegate void Operation(TestService game, ResultDelegate<IResult> listener);

    /// <summary>Before, what was set up; then what is asked.</summary>
    private static readonly Dictionary<string, Operation> Operations = new()
    {
        ["google"] = static (game, listener) => Google(game).SignIn(listener),
        ["google back"] = static (game, listener) => Google(game).FinishSignIn(listener),
        ["google out"] = static (game, listener) => Google(game).SignOut(listener),
        ["apple"] = static (game, listener) => Apple(game).SignIn(listener),
        ["apple back"] = static (game, listener) => Apple(game).FinishSignIn(listener),
        ["apple out"] = static (game, listener) => Apple(game).SignOut(listener),
        ["apple revoke"] = static (game, listener) => Apple(game).Revoke(listener),
        ["games"] = static (game, listener) => game.Service.GetIDProvider<IPGSIDProvider>()!.SignIn(listener),
        ["games refresh"] = static (game, listener) => game.Service.GetIDProvider<IPGSIDProvider>()!.RefreshCredential(listener),
        ["games recall"] = static (game, listener) => game.Service.GetIDProvider<IPGSIDProvider>()!.RecallPlayerId(listener),
        ["mail"] = static (game, listener) => Mail(game).SignIn(listener),
        ["mail silent"] = static (game, listener) => Mail(game).SignInSilently(listener),
        ["mail manage"] = static (game, listener) => Mail(game).ManageAccount(listener),
        ["mail recovery"] = static (game, listener) => Mail(game).SetRecovery(listener),
        ["mail refresh"] = static (game, listener) => Mail(game).GetExtension().GetServer().GetAccessToken("r", (result, _) => listener(result)),
        ["mail password"] = static (game, listener) => Mail(game).GetExtension().GetServer().GetAccessToken("a", "b", (result, _) => listener(result)),
        ["mail account"] = static (game, listener) => Mail(game).GetExtension().GetServer().GetAccount("t", (result, _) => listener(result)),
        ["mail nobody"] = static (game, listener) => Mail(game).GetExtension().GetServer().GetAccount("", (result, _) => listener(result)),
        ["mail user"] = static (game, listener) => Mail(game).GetExtension().GetServer().GetUser("a@b", (result, _) => listener(result)),
        ["device"] = static (game, listener) => game.Service.GetAuth().GetDeviceRegistrationStatus((result, _) => listener(result)),
        ["device page"] = static (game, listener) => game.Service.GetAuth().ShowDeviceRegistration((result, _) => listener(result)),
        ["restriction"] = static (game, listener) => game.Service.GetAuth().GetRestrictionStatus((result, _, _) => listener(result)),
        ["restriction page"] = static (game, listener) => game.Service.GetAuth().ShowUnrestriction("WORKPLACE", listener),
        ["other restriction"] = static (game, listener) => game.Service.GetAuth().ShowUnrestriction("workplace", listener),
    };

    /// <param name="given">Constants as "key=value", what the page says as "?query", a server's answer as "path:body", or a state by its name.</param>
    [Theory]
    [InlineData("google", "", 30040303)]
    [InlineData("google", "apisUrl,no browser", 40019020)]
    [InlineData("google back", "apisUrl", 30059021)]
    [InlineData("google back", "apisUrl,?resultCode=500&resultMessage=no", 30050301, 500, "no")]
    [InlineData("google back", "apisUrl,?resultCode=0200&idToken=t", 30050301, 200)]
    [InlineData("google back", "apisUrl,?resultCode=x&resultMessage=M", 30050301, 0, "M")]
    [InlineData("google back", "apisUrl,?resultCode=200", 30050305, 200)]
    [InlineData("google back", "apisUrl,?resultCode=200&idToken=t", 30040306)]
    [InlineData("google out", "", 30020302)]
    [InlineData("apple", "", 30040502)]
    [InlineData("apple back", "apisUrl,?resultCode=400", 30050511, 400)]
    [InlineData("apple back", "apisUrl,?resultCode=200&identityToken=t", 30050506, 200)]
    [InlineData("apple back", "apisUrl,?resultCode=200&user=u", 30050507, 200)]
    [InlineData("apple out", "", 30020501)]
    [InlineData("apple revoke", "player", 30020512)]
    [InlineData("games", "", 30020401)]
    [InlineData("games refresh", "", 30020401)]
    [InlineData("games recall", "", 30020405)]
    [InlineData("mail", "no web", 10020000)]
    [InlineData("mail", "no client", 40010203)]
    [InlineData("mail", "client with a line feed", 40020204)]
    [InlineData("mail", "emailAuthViewUrl=ftp://mail.example", 10020000)]
    [InlineData("mail", "emailAuthViewUrl=http://mail.example", 10020000)]
    [InlineData("mail silent", "", 30060229)]
    [InlineData("mail silent", "player", 30040225)]
    [InlineData("mail manage", "", 30060212)]
    [InlineData("mail recovery", "showRecoveryEmail=perhaps", 40010213)]
    [InlineData("mail recovery", "showRecoveryEmail=FALSE", 40010214)]
    [InlineData("mail recovery", "", 30060216)]
    [InlineData("mail refresh", "no client", 40010203)]
    [InlineData("mail refresh", "access_token:{\"errorCode\":7}", 40040227, 0, "{\"errorCode\":7}", true)]
    [InlineData("mail refresh", "access_token:{\"errorCode\":7;\"access_token\":\"a\";\"refresh_token\":\"b\";\"user_key\":\"c\"}", 30050228, 7, null, true)]
    [InlineData("mail refresh", "access_token:{\"access_token\":\"a\";\"refresh_token\":\"\";\"user_key\":\"c\"}", 30050228, 0, null, true)]
    [InlineData("mail password", "access_token:{\"access_token\":\"a\";\"refresh_token\":\"b\";\"user_key\":\"\"}", 30050000, 0, null, true)]
    [InlineData("mail account", "get-profile:{\"resultCode\":401}", 30050223, 401, null, true)]
    [InlineData("mail account", "get-profile:{}", 40040222, 200, null, true)]
    [InlineData("mail account", "get-profile:{\"resultCode\":200}", 0, 200, null, true)]
    [InlineData("mail nobody", "", 30060216)]
    [InlineData("mail user", "user:{\"resultCode\":20002}", 30050000, 0, null, true)]
    [InlineData("device", "", 30067802)]
    [InlineData("device", "player", 30047803)]
    [InlineData("device", "player,deviceUrl,status:{\"errorCode\":5}", 30057806, 5, null, true)]
    [InlineData("device", "player,deviceUrl,status:{\"errorCode\":0;\"resultData\":{\"status\":3}}", 0, 0, "{\"status\":3}", true)]
    [InlineData("device page", "player", 30047810)]
    [InlineData("restriction", "player", 30047903)]
    [InlineData("restriction", "player,restrictionUrl", 30047904)]
    [InlineData("restriction", "player,restrictionUrl,restrictionType=A,status:?", 40047906, 200, "?", true)]
    [InlineData("restriction page", "player", 30047911)]
    [InlineData("other restriction", "player,unrestrictionWebViewUrl", 10020000)]
    public async Task EveryRefusalSaysWhy(string operation, string given, int code, int detail = 0, string? raw = null, bool isSent = false)
    {
        // The game is made, driven and disposed of inside this one task; awaiting it hands a
        // failed assertion on to the test.
        await Task.Run(() =>
        {
            // Requests for which no answer is set go on to the real network handler, so a row that
            // expects a server's words has to bring them as "path:body".
            var sent = new SentRequests();
            // The whole text is compared here, so "no web" can't be joined with other steps in a
            // row.
            using var game = new TestService(handler: sent, host: TestService.Local, web: new MemoryWebEngine { IsAvailable = given != "no web" });
            // The configuration is changed before Start. Both conditions below look at the
            // beginning of the text, so they have to come first in a row.
            var mail = Mail(game).GetConfiguration();
            if (given.StartsWith("no client", StringComparison.Ordinal)) mail.SetClientIdWindows("");
            // "no client" doesn't begin with "client", so one row never meets both conditions.
            // This one keeps the configured id and adds a line feed, so the id is there but
            // malformed.
            if (given.StartsWith("client", StringComparison.Ordinal)) mail.SetClientIdWindows($"{mail.GetClientIdWindows()}\n");
            Assert.True(game.Start().IsSuccess);
            game.Service.GetIDProviders();
            // "no browser" is looked for anywhere in the text, so it may follow other steps.
            // Prepare gets it too, finds no form that fits and does nothing, as with "no web" and
            // "no client".
            var browser = new BrowserDouble(game) { IsBroken = given.Contains("no browser", StringComparison.Ordinal) };
            // Order matters: "apisUrl" has to stand before a "?query", because that step signs in
            // at once, and signing in without the address is refused, as the first row shows. An
            // empty text gives no steps.
            foreach (var part in given.Split(',', StringSplitOptions.RemoveEmptyEntries)) Prepare(game, sent, browser, operation, part);
            // Taken after the steps, because a "?query" step has already run a sign-in of its own.
            var before = sent.Count;

            var result = game.Wait<IResult>(listener => Operations[operation](game, listener));
            // The three are compared as one, so a failure shows them together. The defaults are
            // checked as well: a row that gives no detail demands 0, and one that leaves out
            // isSent demands that no counted request went out.
            Assert.Equal((code, detail, isSent), (result.TotalCode, result.DetailCode, sent.Count > before));
            // Null means that the row says nothing about the raw data, not that it has to be null.
            if (raw is not null) Assert.Equal(raw, result.DetailRawData);
            // A refusal has to arrive as a result; an error noted by the host fails the row even
            // if the codes are right.
            Assert.Empty(game.Host.Errors);
        });
    }

    private static IGoogleIDProvider Google(TestService game) => game.Service.GetIDProvider<IGoogleIDProvider>()!;

    private static IAppleIDProvider Apple(TestService game) => game.Service.GetIDProvider<IAppleIDProvider>()!;

    /// <summary>
    /// Also called before Start, to reach the configuration, so the provider has to be found by
    /// then.
    /// </summary>
    private static IEmailAuth Mail(TestService game) => game.Service.GetIDProvider<IEmailAuth>()!;

    private static void Prepare(TestService game, SentRequests sent, BrowserDouble browser, string operation, string given)
    {
        // Rows without this step ask with no account set, which often gives another code: "device"
        // expects 30067802 without a player and 30047803 with one.
        if (given == "player") ((IPlayerSetter)game.Service.GetPlayer()).SetAccount("1", "DE", "EU", "token", 0, null);
        else if (given.StartsWith('?'))
        {
            // The first word names the sign-in that belongs to the operation: "google back" runs
            // "google" first. Without it the browser would have no way back to call.
            game.Wait<IResult>(listener => Operations[operation.Split(' ')[0]](game, listener));
            // The step keeps its question mark and so serves as the query as it stands.
            // "?resultCode=0200&idToken=t" is expected to give 200 in detail, and
            // "?resultCode=x&resultMessage=M" gives 0.
            browser.Return(browser.WayBack + given);
            // Lets the host run before the operation asks for what the page said.
            game.Host.Run(2);
        }
        else if (given.Split(':', 2) is [var path, var answer] && !given.Contains('=')) sent.Answers[path] = answer.Replace(';', ',');
        else if (given.Split('=', 2) is [var key, var value]) game.Service.GetVexa2().GetExtension().SetConstants(key, value);
        else if (given.EndsWith("Url", StringComparison.Ordinal)) game.Service.GetVexa2().GetExtension().SetConstants(given, Site);
    }
}
