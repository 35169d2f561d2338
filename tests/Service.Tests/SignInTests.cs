/*
 * Takes Google and Apple sign-ins through a browser double, from opening the page to the request
 * that carries the proof, and checks the list of ways in on the screen. SignIn answers once the
 * page is open; the page then calls an address on this machine, and FinishSignIn hands out what it
 * said, once. Fetch on the channel manager sends the credential, which SentRequests keeps for
 * comparison. Begin has to set the client id before the start and the address of the pages after
 * it.
 */
using System.Net;
using System.Text.Json;
using Honeymoor.Engine.Ui;
using Honeymoor.Engine.Ui.Kit;

namespace Honeymoor.Service.Tests;

/// <summary>Accounts elsewhere, with a double in place of the browser or the phone's library and everything else real.</summary>
public sealed class SignInTests
{
    /// <summary>
    /// Set as "apisUrl" in Begin, and expected at the front of the address that the browser is
    /// given.
    /// </summary>
    private const string Site = "https://apis.example";

    /// <summary>The page sends the player back to this machine, and what it says reaches the platform's server with the next question there.</summary>
    [Theory]
    [InlineData("Google", "/auth/google/drovel?clientId=web-client&buildCode=A", "idToken=secret-proof",
        """{"channelCode":29,"googlePlayerId":"","googleIdToken":"secret-proof","googleClientId":"web-client"}""")]
    [InlineData("Apple", "/applegw/v1/auth/siwa/drovel?buildCode=A", "user=u1&authorizationCode=secret-code&identityToken=secret-proof",
        """{"channelCode":26,"user":"u1","authorizationCode":"secret-code","identityToken":"secret-proof"}""")]
    public async Task WhoeverComesBackFromTheBrowserIsProved(string name, string page, string said, string credential)
    {
        await Task.Run(() =>
        {
            var sent = new SentRequests();
            using var game = Begin(sent);
            var browser = new BrowserDouble(game);
            var provider = Find(game, name);
            Assert.True(((IIDProviderFinishSignIn)provider).IsFinishSignInSupported());

            // Success here means no more than that the page was opened; nobody has come back yet.
            Assert.Equal(0, game.Wait<IResult>(provider.SignIn).TotalCode);
            Assert.StartsWith($"{Site}{page}&resultUrl=http", browser.Address, StringComparison.Ordinal);
            // Strangers find nothing, and the wait goes on; of two answers the first one counts.
            var back = browser.WayBack;
            // Same host and port but another path, with a proof that would otherwise do. It has to
            // get 404 without using up the wait, or the right answer below would come too late.
            Assert.Equal(HttpStatusCode.NotFound, browser.Return($"{new Uri(back).GetLeftPart(UriPartial.Authority)}/guessed?resultCode=200&{said}"));
            Assert.Equal(HttpStatusCode.OK, browser.Return($"{back}?resultCode=200&resultMessage=fine&{said}"));
            // Null, since no status comes back any more. The proof differs, "other-proof" for
            // "secret-proof", so that a second answer wrongly taken would show in the credential
            // below.
            Assert.Null(browser.Return($"{back}?resultCode=200&{said.Replace("secret", "other", StringComparison.Ordinal)}"));
            game.Host.Run(2);
            Assert.Equal(0, game.Wait<IResult>(((IIDProviderFinishSignIn)provider).FinishSignIn).TotalCode);
            // Sends the request whose body is read next; until then the proof has stayed on this
            // machine.
            game.Wait<IResult>(listener => game.Service.GetChannelManager().Fetch(provider.ChannelCode, listener));
            // Raw text is compared, so the order of the members and the lack of spaces count as
            // well as the values.
            Assert.Equal(credential, JsonDocument.Parse(sent.BodyOf("/auth/v1/fetch-player")!).RootElement.GetProperty("credential").GetRawText());

            // The answer was used up by the first call, so this one is told the same as if nobody
            // had come back.
            Assert.Equal(30059021, game.Wait<IResult>(((IIDProviderFinishSignIn)provider).FinishSignIn).TotalCode);
            // Looks through the log lines, which is why Begin turns the log on.
            AssertNothingTold(game, "secret-proof", "secret-code");
        });
    }

    /// <summary>A player who tries again has closed the first page, whatever it may still say.</summary>
    [Fact]
    public async Task TheSecondTryEndsTheFirst()
    {
        await Task.Run(() =>
        {
            using var game = Begin(new SentRequests());
            var browser = new BrowserDouble(game);
            var google = game.Service.GetIDProvider<IGoogleIDProvider>()!;
            game.Wait<IResult>(google.SignIn);
            // Kept now, because the second sign-in gives the browser a new way back.
            var first = browser.WayBack;
            game.Wait<IResult>(google.SignIn);
            Assert.Null(browser.Return($"{first}?resultCode=200&idToken=late-token"));
            game.Host.Run(2);
            Assert.Equal(30059021, game.Wait<IResult>(google.FinishSignIn).TotalCode);
            // The late token must not have become a credential either, whatever FinishSignIn says.
            Assert.False(game.Service.GetChannelManager().TryGetCredential(google.ChannelCode, out _));
        });
    }

    /// <summary>The SDK's own list of all ways in, one of which the player uses already.</summary>
    [Theory]
    [InlineData(Language.English, "Sign in with Google", "E-mail connected")]
    [InlineData(Language.German, "Mit Google anmelden", "E-Mail verbunden")]
    [InlineData(Language.Korean, "Google로 로그인", "이메일 연결됨")]
    public void EveryWayInHasItsDoor(Language language, string google, string mail)
    {
        using var game = new TestService();
        Assert.True(game.Start().IsSuccess);
        // Comes before the list is built, so that its texts are made in this language. The channel
        // linked below is what turns the mail button's text into "connected".
        game.Service.GetLocalization().SetLanguage(language);
        ((IPlayerSetter)game.Service.GetPlayer()).SetOrAddLinkedChannels([new PlayerLinkedChannel("mailUserKey", 20, "key")]);
        game.Service.GetChannelManager().GetExtension().CreateIdProviderListBuilder().SetItems(game.Service.GetIDProviders(), null).SetActiveButtons(true).Show();
        // The list stays open and is resized, so the second height also tests that it lays itself
        // out anew.
        foreach (var height in (int[])[960, 1200])
        {
            game.Host.Resize(540, height);
            // Half a second in steps of 0.05, with drawing, before the picture is taken and the
            // layout is judged.
            game.Host.RunSeconds(0.5f, 0.05f, draw: true);
            game.Host.SavePicture(Path.Combine(AppContext.BaseDirectory, "pictures", "Doors", $"{language}{height}.png"));
            Assert.Empty(LayoutInspector.FindFaults(game.Host.Runtime.ScreenParts.OfType<Canvas>().Last()));
        }
        // The search goes down the tree and stops at an active button, so nothing inside one is
        // counted twice.
        string[] texts = [.. ButtonsOf(game.Host.Runtime.ScreenParts.OfType<Canvas>().Last().Root)];
        Assert.Equal(5, texts.Length);
        // The two texts have to be among the five; the other three are free.
        Assert.Superset(new HashSet<string> { google, mail }, texts.ToHashSet());

        static IEnumerable<string> ButtonsOf(Control parent) =>
            parent.Children.OfType<Control>().SelectMany(child => child is Button { IsActive: true } button ? [button.Text] : ButtonsOf(child));
    }

    private static TestService Begin(HttpMessageHandler handler)
    {
        var game = new TestService(handler: handler, useLog: true, host: TestService.Local);
        game.Service.GetIDProvider<IGoogleIDProvider>()!.GetConfiguration().SetClientIdWeb("web-client");
        Assert.True(game.Start().IsSuccess);
        game.Service.GetVexa2().GetExtension().SetConstants("apisUrl", Site);
        return game;
    }

    /// <summary>
    /// A name other than "Google" gives Apple.
    /// </summary>
    private static IIDProvider Find(TestService game, string name) =>
        name == "Google" ? game.Service.GetIDProvider<IGoogleIDProvider>()! : game.Service.GetIDProvider<IAppleIDProvider>()!;

    private static void AssertNothingTold(TestService game, params string[] secrets)
    {
        foreach (var secret in secrets) Assert.DoesNotContain(game.Lines, line => line.Contains(secret, StringComparison.Ordinal));
    }
}
