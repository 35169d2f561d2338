/*
 * Tests how the e-mail sign-in stores, reuses and gives up its refresh token, and when it asks for
 * a second address. Begin starts a game whose requests are answered from SentRequests and whose
 * web pages live in MemoryWebEngine; SignIn then goes through the page by following links as the
 * page would. After that the tests set players directly through IPlayerSetter, so that no login
 * server is needed. Results are compared by TotalCode, where 0 is success.
 */
using Honeymoor.Engine.Ui;
using Honeymoor.Engine.Ui.Kit;

namespace Honeymoor.Service.Tests;

/// <summary>What the game keeps of an e-mail account, and what it asks its owner.</summary>
public sealed class EmailAccountTests
{
    /// <summary>
    /// A complete answer of the page except for loginType, which SignIn adds for its second
    /// attempt.
    /// </summary>
    private const string Told = "kvdrovel://kvwebview/authenticate?resultCode=0&emailAddress=marn%40example.com&userKey=key&accessToken=mail-access&refreshToken=mail-refresh&expiresIn=3600";

    /// <summary>The question comes at most once in three days, however it was answered.</summary>
    [Theory]
    [InlineData(Language.English, "Cancel", "Add it")]
    [InlineData(Language.German, "Abbrechen", "Eintragen")]
    [InlineData(Language.Korean, "취소", "등록하기")]
    public async Task PlayersAreAskedForASecondAddressNowAndThen(Language language, string no, string yes)
    {
        await Task.Run(() =>
        {
            using var game = Begin(out var web);
            game.Service.GetLocalization().SetLanguage(language);
            var mail = SignIn(game, web);
            List<int> told = [];
            mail.SetRecovery(result => told.Add(result.TotalCode));
            game.Until(() => game.Service.ContainsUi());
            foreach (var height in (int[])[960, 1200])
            {
                game.Host.Resize(540, height);
                game.Host.RunSeconds(0.5f, 0.05f, draw: true);
                game.Host.SavePicture(Path.Combine(AppContext.BaseDirectory, "pictures", "Recovery", $"{language}{height}.png"));
                Assert.Empty(LayoutInspector.FindFaults(game.Host.Runtime.ScreenParts.OfType<Canvas>().Last()));
            }
            Tap(no);
            game.Until(() => told.Count == 1);
            mail.SetRecovery(result => told.Add(result.TotalCode));
            game.Until(() => told.Count == 2);
            // Exactly three days later the question has to come again. The request just before
            // came too early and was answered without a dialog.
            game.Clock.Now += TimeSpan.FromHours(72);
            mail.SetRecovery(result => told.Add(result.TotalCode));
            game.Until(() => game.Service.ContainsUi());
            game.Host.RunSeconds(0.5f, 0.05f, draw: true);
            Tap(yes);
            game.Until(() => web.Pages[^1].Url.Contains("/pages/emailauth/manage?", StringComparison.Ordinal));
            // Closing the page counts as success, whether or not an address was entered.
            game.Service.CloseLastUi();
            game.Until(() => told.Count == 3);
            // One code for each request: the first is the refusal by button, the second came
            // within three days of the question, and the third ended with the page.
            Assert.Equal([30010220, 30040219, 0], told);
            Assert.Empty(game.Host.Errors);

            void Tap(string text)
            {
                var button = Find(game.Host.Runtime.ScreenParts.OfType<Canvas>().Last().Root, text)!;
                game.Host.Tap(button.CanvasBounds.MidX, button.CanvasBounds.MidY);
            }
        });
    }

    /// <summary>The refresh token is kept for players who are linked with the account, and for nobody after them.</summary>
    [Fact]
    public async Task TheAccountIsKeptForItsPlayerAlone()
    {
        await Task.Run(() =>
        {
            using var game = Begin(out var web);
            var sent = (SentRequests)game.Host.Runtime.Services.Get<ServiceSettings>().Handler;
            // The answer to any request for a new access token. Its user_key is the one that the
            // players below are linked with or not.
            sent.Answers["access_token"] = """{"access_token":"a","refresh_token":"b","user_key":"key"}""";
            var mail = SignIn(game, web);
            // Right after the sign-in a guest may still use the token, though no channel is linked
            // yet. Linking the same key to the player "marn" keeps it usable.
            Play("guest");
            Assert.Equal(0, Silently());
            Play("marn", ("mailUserKey", "key"));
            Assert.Equal(0, Silently());
            // Somebody else signs in: a guest, and a player of another account.
            game.Wait<IResult>(game.Service.GetChannelManager().SignOut);
            Play("next guest");
            Assert.Equal(30040225, Silently());
            Play("wim", ("mailUserKey", "other"));
            Assert.Equal(30040225, Silently());
            // The two refusals before mustn't have deleted the token: its owner gets it back after
            // others have played on the device.
            Play("marn", ("mailUserKey", "key"));
            Assert.Equal(0, Silently());

            // Sets the player as a login would. Without channels the list is empty, which makes a
            // guest.
            void Play(string player, params (string Idp, string Key)[] channels) => ((IPlayerSetter)game.Service.GetPlayer()).SetAccount(
                player, "DE", "EU", $"token of {player}", 0, new PlayerInfoWithLinkedChannelsResponseData
                {
                    IdpInfo = [.. channels.Select(static channel => new Korvath.Service.Auth.PlayerLinkedChannel { Idp = channel.Idp, Key = channel.Key })],
                });

            int Silently() => game.Wait<IResult>(mail.SignInSilently).TotalCode;
        });
    }

    /// <summary>The account server takes its time, and the player has left meanwhile.</summary>
    [Fact]
    public async Task WhoeverLogsOutIsntSignedInByALateAnswer()
    {
        await Task.Run(() =>
        {
            using var game = Begin(out var web);
            var sent = (SentRequests)game.Host.Runtime.Services.Get<ServiceSettings>().Handler;
            sent.Answers["access_token"] = """{"access_token":"late","refresh_token":"late","user_key":"key"}""";
            var mail = SignIn(game, web);
            ((IPlayerSetter)game.Service.GetPlayer()).SetAccount("marn", "DE", "EU", "token", 0, null);
            List<int> told = [];
            // Only started here. The sign-out below runs to its end first, and the token that
            // arrives for the earlier player must end as USER_CANCELED.
            mail.SignInSilently(result => told.Add(result.TotalCode));
            game.Wait<IResult>(game.Service.GetChannelManager().SignOut);
            game.Until(() => told.Count > 0);
            Assert.Equal([ErrorType.USER_CANCELED], told);
            // The late token mustn't have left a credential behind either.
            Assert.False(game.Service.GetChannelManager().TryGetCredential(mail.ChannelCode, out _));
        });
    }

    /// <summary>Earlier versions left the token where everybody can read it, under one of two keys.</summary>
    [Theory]
    [InlineData("EmailAuthData_marn")]
    [InlineData("Korvath.EmailAuth.Data")]
    public async Task OldTokensMoveIntoTheProtectedStore(string key)
    {
        await Task.Run(() =>
        {
            using var game = Begin(out _);
            var sent = (SentRequests)game.Host.Runtime.Services.Get<ServiceSettings>().Handler;
            sent.Answers["access_token"] = """{"access_token":"a","refresh_token":"b","user_key":"key"}""";
            const string stored = """{"key":"EmailAuthData_marn","refreshToken":"old-refresh"}""";
            // The key that ends in "Data" is stored beneath the player's name, while the other one
            // carries the name in itself.
            if (key.EndsWith("Data", StringComparison.Ordinal)) Korvath.Service.Preferences.SetString(key, stored, ["marn"]);
            else Korvath.Service.Preferences.SetString(key, stored);
            Korvath.Service.Preferences.Save();
            ((IPlayerSetter)game.Service.GetPlayer()).SetAccount("marn", "DE", "EU", "token", 0, null);
            // Success shows that the old entry was found and used, as nobody has signed in on a
            // page in this test.
            Assert.Equal(0, game.Wait<IResult>(game.Service.GetIDProvider<IEmailAuth>()!.SignInSilently).TotalCode);
            // ContainsKey is asked both without and with the player's name, because the two old
            // keys lay in different places.
            Assert.False(Korvath.Service.Preferences.ContainsKey(key) || Korvath.Service.Preferences.ContainsKey(key, "marn"));
            // The token mustn't be readable in any file of the game. Latin1 turns each byte into
            // one character, so binary files can be searched for it too.
            foreach (var file in Directory.GetFiles(game.Folder, "*", SearchOption.AllDirectories))
                Assert.DoesNotContain("old-refresh", System.Text.Encoding.Latin1.GetString(File.ReadAllBytes(file)));
        });
    }

    private static TestService Begin(out MemoryWebEngine web)
    {
        // The userKey and the address agree with those in Told, so the profile fits the account
        // that signs in.
        var sent = new SentRequests
        {
            Answers = { ["get-profile"] = """{"resultCode":200,"resultData":{"userKey":"key","mailAddress":"marn@example.com","subMailAddress":""}}""" },
        };
        web = new MemoryWebEngine();
        var game = new TestService(handler: sent, host: TestService.Local, web: web);
        game.Host.Runtime.Scenes.Register("Empty", static _ => { });
        game.Host.Runtime.Scenes.Load("Empty");
        Assert.True(game.Start().IsSuccess);
        return game;
    }

    /// <summary>On the page, whose first answer lacks something.</summary>
    private static IEmailAuth SignIn(TestService game, MemoryWebEngine web)
    {
        var mail = game.Service.GetIDProvider<IEmailAuth>()!;
        // Two attempts: without loginType the sign-in ends with 10020000, and with it the same
        // link gives 0. Each has to open a page of its own.
        foreach (var (link, code) in ((string, int)[])[(Told, 10020000), ($"{Told}&loginType=email", 0)])
        {
            List<int> told = [];
            // Counted before the sign-in, so that the wait is for a new page and not for the one
            // of the attempt before. A page may exist before it has its address, hence the check
            // of the length.
            var pages = web.Pages.Count;
            mail.SignIn(result => told.Add(result.TotalCode));
            game.Until(() => web.Pages.Count > pages && web.Pages[^1].Url.Length > 0);
            // A refusal of the page, and a stranger's page, change nothing.
            web.Pages[^1].Follow("kvdrovel://kvwebview/authenticate?resultCode=1");
            // The link is the right one, but it is followed from another site's page and must be
            // ignored. The three frames after it give a wrongly accepted answer time to be told.
            web.Pages[^1].Follow(link, "https://stranger.example/");
            game.Host.Run(3);
            Assert.Empty(told);
            web.Pages[^1].Follow(link);
            game.Until(() => told.Count > 0);
            Assert.Equal([code], told);
        }
        return mail;
    }

    /// <summary>
    /// Searches depth first for an active button with exactly this text and stops at the first one;
    /// null if there is none. Inactive buttons are passed over, though their children are still
    /// searched.
    /// </summary>
    private static Button? Find(Control parent, string text) => parent.Children.OfType<Control>()
        .Select(child => child is Button { IsActive: true } button && button.Text == text ? button : Find(child, text)).FirstOrDefault(static found => found is not null);
}
