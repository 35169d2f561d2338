/*
 * Tries the e-mail accounts of the platform: the pages for signing up, signing in and changing a
 * password, the tokens they hand out, and the link between such an account and a player. Requests
 * go straight to Platform.Answer without a network. Page is for forms that must be turned down and
 * returns the page, while Enter is for forms that must succeed and returns the values from the
 * address the game is sent to. Both go through Send. Time passes only when a test moves the
 * server's clock.
 */
using System.Net;
using System.Text.Json;
using System.Web;

namespace Honeymoor.Server.Tests.Platform;

/// <summary>Accounts that are known by an e-mail address, asked as games and browsers ask.</summary>
public sealed class MailTests
{
    private const string Host = "https://platform.example";
    private const string Address = "marn@example.com";
    private const string Password = "acorns and honey";
    /// <summary>
    /// Enter swaps the word "phone" for the name of another device, so it may stand nowhere else in
    /// this path.
    /// </summary>
    private const string Login = "/pages/emailauth/login?language=en&gameCode=drovel&kvDeviceKey=phone";

    [Fact]
    public async Task APasswordOpensTheAccountAndNothingElseDoes()
    {
        await using var server = await TestServer.Create();
        Assert.Contains("The two passwords differ.", await Page(server, "sign-up", Address, Password, "acorns"));
        // The six letters of "acorns" match each other but are too short, so only the length can
        // be the reason.
        Assert.Contains("8 to 128", await Page(server, "sign-up", Address, "acorns", "acorns"));
        Assert.Contains("an e-mail address", await Page(server, "sign-up", "marn", Password, Password));
        var first = await Enter(server, "sign-up", Address, Password, Password);
        // Capital letters make no other address.
        Assert.Contains("has an account already", await Page(server, "sign-up", "MARN@example.com", Password, Password));
        // A wrong password and an unknown address get the same words, so the page doesn't tell
        // which addresses have accounts.
        Assert.Contains("don&#39;t match", await Page(server, "sign-in", Address, "acorns and money"));
        Assert.Contains("don&#39;t match", await Page(server, "sign-in", "nobody@example.com", Password));
        var second = await Enter(server, "sign-in", Address, Password);
        Assert.Equal(first["userKey"], second["userKey"]);
        Assert.Equal(("0", Address, "3600"), (second["resultCode"], second["emailAddress"], second["expiresIn"]));
        // Whoever reads the file finds no password and no way in.
        await server.Server.DisposeAsync();
        // Latin1 turns each byte into one character, so plain text can be found in a file that is
        // otherwise binary. The server has ended before, so the file is complete.
        var file = System.Text.Encoding.Latin1.GetString(await File.ReadAllBytesAsync(server.DatabaseFile));
        // Finding the address shows that the search works. Without it, the missing secrets below
        // would prove nothing.
        Assert.Contains(Address, file);
        foreach (var secret in (string?[])[Password, first["refreshToken"], second["refreshToken"], second["accessToken"]]) Assert.DoesNotContain(secret!, file);
    }

    /// <summary>Five slips are free. After that the right password has to wait as well, and others don't.</summary>
    [Fact]
    public async Task GuessingGetsSlower()
    {
        await using var server = await TestServer.Create();
        await Enter(server, "sign-up", Address, Password, Password);
        await Enter(server, "sign-up", "wim@example.com", Password, Password);
        // The sixth slip is still answered like the others, but it is the first that makes the
        // next attempt wait.
        for (var slip = 1; slip <= 6; slip++) Assert.Contains("don&#39;t match", await Page(server, "sign-in", Address, "a guess"));
        Assert.Contains("Wait a moment", await Page(server, "sign-in", Address, Password));
        await Enter(server, "sign-in", "wim@example.com", Password);
        // Two seconds are enough to wait out the sixth slip.
        server.Clock.Advance(TimeSpan.FromSeconds(2));
        await Enter(server, "sign-in", Address, Password);
        // The sign-in before has cleared the count. Otherwise this slip would be the seventh and
        // the right password would have to wait again.
        Assert.Contains("don&#39;t match", await Page(server, "sign-in", Address, "a guess"));
        await Enter(server, "sign-in", Address, Password);
    }

    [Fact]
    public async Task ADeviceStaysSignedInUntilThePasswordChanges()
    {
        await using var server = await TestServer.Create();
        var home = await Enter(server, "sign-up", Address, Password, Password);
        var away = await Enter(server, "sign-in", Address, Password, device: "tablet");
        Assert.Equal(home["userKey"], await Refresh(home, "phone"));
        // A refresh token only works with the device it was given to.
        Assert.Null(await Refresh(home, "tablet"));
        // Each use renews a refresh token. The phone's is used after 100 days and again after 200,
        // and still works, while the tablet's lies unused for all 200 and has run out.
        server.Clock.Advance(TimeSpan.FromDays(100));
        Assert.NotNull(await Refresh(home, "phone"));
        server.Clock.Advance(TimeSpan.FromDays(100));
        Assert.NotNull(await Refresh(home, "phone"));
        Assert.Null(await Refresh(away, "tablet"));

        // The clock has moved far past the first access tokens, so managing the account needs a
        // fresh one.
        var token = (await Enter(server, "sign-in", Address, Password, device: "tablet"))["accessToken"]!;
        var manage = $"/pages/emailauth/manage?language=en&gameCode=drovel&kvDeviceKey=tablet&accessToken={token}";
        Assert.Contains("is noted", await Post(manage, ("action", "second"), ("address", "spare@example.com"), ("password", Password)));
        // A valid access token isn't enough to change the password; the present one has to be
        // right too.
        Assert.Contains("don&#39;t match", await Post(manage, ("action", "password"), ("new", "a new password"), ("password", "a guess")));
        Assert.Contains("is changed", await Post(manage, ("action", "password"), ("new", "a new password"), ("password", Password)));
        // The phone's token was good a moment ago, so it is the new password that ended it.
        Assert.Null(await Refresh(home, "phone"));
        await Enter(server, "sign-in", Address, "a new password");
        // The access token of the tablet, where the password was changed, still works after the
        // change.
        var profile = await Post("/1.1/email/user/get-profile", ("accessToken", token));
        Assert.Contains("\"subMailAddress\":\"spare@example.com\"", profile);
        // One missing character at the end makes the token worthless.
        Assert.Contains("\"resultCode\":401", await Post("/1.1/email/user/get-profile", ("accessToken", token[..^1])));
        // Two hours is more than the 3600 seconds an access token lasts, so even the right
        // password no longer helps on this page.
        server.Clock.Advance(TimeSpan.FromHours(2));
        Assert.Contains("Sign in again", await Post(manage, ("action", "password"), ("new", Password), ("password", "a new password")));

        // Returns the account's key, or null when the answer has none, which is how a refused
        // token shows here.
        async Task<string?> Refresh(System.Collections.Specialized.NameValueCollection tokens, string device)
        {
            var answer = JsonDocument.Parse(await Post(
                $"/oauth/email/access_token?client_id=x&device_key={device}&grant_type=refresh_token&token={Uri.EscapeDataString(tokens["refreshToken"]!)}")).RootElement;
            return answer.TryGetProperty("user_key", out var key) ? key.GetString() : null;
        }

        async Task<string> Post(string path, params (string, string)[] form) => await (await Send(server, path, form)).Content.ReadAsStringAsync();
    }

    /// <summary>The account server's own numbers for who may link what.</summary>
    [Fact]
    public async Task AnAccountBelongsToOnePlayer()
    {
        await using var server = await TestServer.Create();
        var (marn, wim) = (await Enter(server, "sign-up", Address, Password, Password), await Enter(server, "sign-up", "wim@example.com", Password, Password));
        var (first, second) = (await SignUp("one"), await SignUp("two"));
        // The account exists but has no player yet, which has a number of its own.
        Assert.Equal(1203, await Ask("fetch-player", marn));
        Assert.Equal(0, await Ask($"link-player/{first.Player}", marn, first.Token));
        // Linking the same pair again changes nothing and is no error.
        Assert.Equal(0, await Ask($"link-player/{first.Player}", marn, first.Token));
        // Here the player already has another account, and in the next line the account already
        // has another player. The two get different numbers.
        Assert.Equal(1204, await Ask($"link-player/{first.Player}", wim, first.Token));
        Assert.Equal(1201, await Ask($"link-player/{second.Player}", marn, second.Token));
        // The token is genuine but belongs to the second player, so it may not link the first.
        // This is checked before the links are, or the answer would be 1204.
        Assert.Equal(1100, await Ask($"link-player/{first.Player}", wim, second.Token));
        Assert.Equal(0, await Ask("fetch-player", marn));
        // A player's token proves nothing about an e-mail account, nor the other way round.
        Assert.Equal(1100, await Ask("fetch-player", new() { ["accessToken"] = first.Token }));
        Assert.Equal(1100, await Ask($"link-player/{first.Player}", wim, marn["accessToken"]!));
        // A new password signs the player out everywhere but where it was set.
        Assert.Equal(0, await SignIn("one"));
        // The second device gets in through the e-mail account instead of as a guest. It also
        // names the key its web pages use, as SignIn does.
        Assert.Equal(0, (await Json("sign-in", $$$"""{"deviceKey":"far","kvDeviceKey":"far-pages","credential":{"channelCode":20,"channelAccessToken":"{{{marn["accessToken"]}}}"}}""")).GetProperty("errorCode").GetInt32());
        Assert.Equal(0, await SignIn("far"));
        // The page is opened with the key of the first device's pages. That ties the change to
        // this device, so it stays signed in while the other one gets 1202.
        var manage = $"/pages/emailauth/manage?kvDeviceKey=one-pages&accessToken={marn["accessToken"]}";
        Assert.Contains("is changed", await (await Send(server, manage, ("action", "password"), ("new", "a new password"), ("password", Password))).Content.ReadAsStringAsync());
        Assert.Equal(0, await SignIn("one"));
        Assert.Equal(1202, await SignIn("far"));
        // Whoever comes in by another door leaves the guest's to a new player.
        Assert.NotEqual(first.Player, (await SignUp("one")).Player);

        // Asks for the first player whatever the device is, and sends the device's key for its web
        // pages along with its own.
        async Task<int> SignIn(string device) =>
            (await Json("sign-in", $$"""{"deviceKey":"{{device}}","kvDeviceKey":"{{device}}-pages","playerId":"{{first.Player}}"}""")).GetProperty("errorCode").GetInt32();

        async Task<(string Player, string Token)> SignUp(string device)
        {
            var player = (await Json("sign-up", $$"""{"deviceKey":"{{device}}"}""")).GetProperty("resultData").GetProperty("playerInfo").GetProperty("player").GetProperty("playerId").GetString()!;
            var token = (await Json("sign-in", $$"""{"deviceKey":"{{device}}","playerId":"{{player}}"}""")).GetProperty("resultData").GetProperty("accessToken").GetString()!;
            return (player, token);
        }

        // The e-mail account's token goes into the body and the player's into the header. That
        // lets the tests mix tokens of different owners, or leave the player's out.
        async Task<int> Ask(string path, System.Collections.Specialized.NameValueCollection account, string token = "") =>
            (await Json(path, $$$"""{"credential":{"channelCode":20,"channelAccessToken":"{{{account["accessToken"]}}}"}}""", token)).GetProperty("errorCode").GetInt32();

        // Returns the whole answer, because errors are told by a number in the JSON and the
        // callers read it from there.
        async Task<JsonElement> Json(string path, string body, string token = "")
        {
            var request = new HttpRequestMessage(HttpMethod.Post, $"{Host}/auth/v1/{path}") { Content = new StringContent(body), Headers = { { "AccessToken", token } } };
            return JsonDocument.Parse(await (await server.Server.Platform.Answer(request, default)).Content.ReadAsStringAsync()).RootElement;
        }
    }

    /// <summary>Another site's form could sign the player in as somebody else, or guess in their name.</summary>
    [Fact]
    public async Task OnlyThePagesOwnFormsCount()
    {
        await using var server = await TestServer.Create();
        // The body hardly matters here, since the foreign origin alone has to be enough for a
        // refusal.
        var request = new HttpRequestMessage(HttpMethod.Post, Host + Login) { Content = new StringContent("action=sign-in"), Headers = { { "Origin", "https://evil.example" } } };
        Assert.Equal(HttpStatusCode.Forbidden, (await server.Server.Platform.AnswerPage(request, default)).StatusCode);
        // AnswerPage serves only the pages. The sign-up of the game's own interface, which Answer
        // does know, isn't found there.
        var other = new HttpRequestMessage(HttpMethod.Post, $"{Host}/auth/v1/sign-up") { Content = new StringContent("{}") };
        Assert.Equal(HttpStatusCode.NotFound, (await server.Server.Platform.AnswerPage(other, default)).StatusCode);
    }

    [Theory]
    [InlineData(Login)]
    [InlineData("/1.1/email/user/get-profile")]
    [InlineData("/oauth/email/access_token")]
    public async Task ABrokenFormIsRefused(string path)
    {
        await using var server = await TestServer.Create();
        // One body has a character set that doesn't exist, and the other is 32768 characters long,
        // with no fields in it.
        foreach (var (body, type) in ((string, string)[])[("action=sign-in", "text/plain; charset=nonsense"), (new string('a', 1 << 15), "text/plain")])
        {
            var request = new HttpRequestMessage(HttpMethod.Post, Host + path) { Content = new StringContent(body) };
            // StringContent sets a type of its own, which has to go before another can be put in.
            // The new one is added unchecked so that it arrives exactly as written.
            request.Content.Headers.Remove("Content-Type");
            request.Content.Headers.TryAddWithoutValidation("Content-Type", type);
            Assert.Equal(HttpStatusCode.BadRequest, (await server.Server.Platform.Answer(request, default)).StatusCode);
        }
        // The server has nothing to report either, so a broken form counts as an ordinary refusal.
        Assert.Empty(server.Lines);
    }

    /// <summary>
    /// Sends the form and makes sure it leads nowhere, so a sign-in that succeeds by mistake fails
    /// here. The text is HTML, which is why the tests look for &amp;#39; in place of an apostrophe.
    /// </summary>
    private static async Task<string> Page(TestServer server, string action, string address, string password, string? repeated = null)
    {
        var answer = await Send(server, Login, ("action", action), ("address", address), ("password", password), ("repeated", repeated ?? ""));
        Assert.Null(answer.Headers.Location);
        return await answer.Content.ReadAsStringAsync();
    }

    /// <summary>What the page tells the game.</summary>
    private static async Task<System.Collections.Specialized.NameValueCollection> Enter(
        TestServer server, string action, string address, string password, string? repeated = null, string device = "phone")
    {
        var page = Login.Replace("phone", device, StringComparison.Ordinal);
        var answer = await Send(server, page, ("action", action), ("address", address), ("password", password), ("repeated", repeated ?? ""));
        // Success is a redirect to an address that only the game can open. The query is cut off
        // for the comparison, as it holds the tokens, which differ each time.
        Assert.Equal("kvdrovel://kvwebview/authenticate", answer.Headers.Location?.GetLeftPart(UriPartial.Path));
        return HttpUtility.ParseQueryString(answer.Headers.Location!.Query);
    }

    /// <summary>
    /// Encodes the fields like a browser's form, so spaces in passwords and the sign in addresses
    /// arrive whole.
    /// </summary>
    private static Task<HttpResponseMessage> Send(TestServer server, string path, params (string Name, string Value)[] form) => server.Server.Platform.Answer(
        new HttpRequestMessage(HttpMethod.Post, Host + path) { Content = new FormUrlEncodedContent(form.Select(static field => KeyValuePair.Create(field.Name, field.Value))) },
        default);
}
