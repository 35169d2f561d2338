/*
 * Checks signing in with Google, Apple and Play Games while doubles stand in for the phones'
 * libraries. Begin puts one PhoneDouble behind all three providers and chooses the operating
 * system before the service starts; tests that need a server also pass SentRequests, whose answers
 * are looked up by path. The tests then compare the codes that game.Wait brings back with what the
 * double noted in Calls, with the stored credential or with the body that was sent. The values the
 * doubles hand out, such as "apple-code", turn up again in those credentials and bodies, so both
 * places have to change together.
 */
namespace Honeymoor.Service.Tests;

/// <summary>Accounts elsewhere on phones, with doubles of the phones' own libraries.</summary>
public sealed class PhoneSignInTests
{
    [Fact]
    public void GooglesLibraryIsAskedOnceUntilThePlayerSignsOut()
    {
        // Inside this class the name means the nested double, which hides the Android one of the
        // same namespace.
        var library = new PhoneDouble();
        using var game = Begin(OsCode.Android, library);
        var google = game.Service.GetIDProvider<IGoogleIDProvider>()!;
        Assert.Equal((1, false), (google.Tier, google.IsFinishSignInSupported()));
        library.Fails = true;
        Assert.Equal(30040309, game.Wait<IResult>(google.SignIn).TotalCode);
        library.Fails = false;
        // The failure before must not be remembered, so the first round reaches the library. The
        // second is answered without it.
        for (var i = 0; i < 2; i++) Assert.Equal(0, game.Wait<IResult>(google.SignIn).TotalCode);
        Assert.Equal(0, game.Wait<IResult>(google.SignOut).TotalCode);
        Assert.Equal(0, game.Wait<IResult>(google.SignIn).TotalCode);
        // Four sign-ins and one sign-out leave four entries: the failure, one "google" for the two
        // rounds of the loop, the sign-out, and a new "google" because signing out forgot the
        // first.
        Assert.Equal(["google fails", "google", "google out", "google"], library.Calls);
        Assert.True(game.Service.GetChannelManager().TryGetCredential(29, out var credential));
        Assert.Equal("""{"channelCode":29,"googlePlayerId":"","googleIdToken":"google-token","googleClientId":"client"}""", credential!.ToJsonString(false));
    }

    /// <summary>A host that brings the library itself needs no more than three calls.</summary>
    [Fact]
    public void GooglesOwnLibraryMayAnswerFromAnyThread()
    {
        using var game = new TestService();
        var library = new LibraryDouble();
        // The library is registered before Start, and SetMobileNative is not called, so the
        // sign-in goes through IGoogleSignIn. Begin would put the PhoneDouble in its place.
        game.Host.Runtime.Services.Add<IGoogleSignIn>(library);
        game.Service.GetDeviceInfo().GetExtension().SetOsCode(OsCode.Android);
        Assert.True(game.Start().IsSuccess);
        var google = game.Service.GetIDProvider<IGoogleIDProvider>()!;
        Assert.Equal(0, game.Wait<IResult>(google.SignIn).TotalCode);
        // An exception from the library's task has to arrive as a result, with the same code as a
        // refusal by the native library in the test above.
        library.Error = new OperationCanceledException();
        Assert.Equal(30040309, game.Wait<IResult>(google.SignIn).TotalCode);
        Assert.Equal(0, game.Wait<IResult>(google.SignOut).TotalCode);
        Assert.True(library.IsSignedOut);
    }

    /// <summary>Apple says how it stands with whoever signed in before; only some have to do so again.</summary>
    [Theory]
    [InlineData(AppleIDProviderMobileNativeCredentialState.Authorized, 0, 1)]
    [InlineData(AppleIDProviderMobileNativeCredentialState.Revoked, 0, 2)]
    [InlineData(AppleIDProviderMobileNativeCredentialState.NotFound, 0, 2)]
    [InlineData(AppleIDProviderMobileNativeCredentialState.Transferred, 10020000, 1)]
    public void AppleVouchesForThoseItKnows(AppleIDProviderMobileNativeCredentialState state, int code, int logins)
    {
        var library = new PhoneDouble { State = state };
        using var game = Begin(OsCode.iOS, library);
        var apple = game.Service.GetIDProvider<IAppleIDProvider>()!;
        Assert.Equal(0, game.Wait<IResult>(apple.SignIn).TotalCode);
        // The first sign-in succeeds in every state, as there is nobody yet to vouch for. The
        // state decides the second: Authorized passes without a login, Revoked and NotFound log in
        // again, and Transferred fails without trying, which leaves one login.
        Assert.Equal(code, game.Wait<IResult>(apple.SignIn).TotalCode);
        Assert.Equal(logins, library.Calls.Count(static call => call == "apple"));
    }

    [Fact]
    public async Task AppleIsToldWhenAnAccountEnds()
    {
        // On a thread of the pool no synchronization context of the test runner is set, so work
        // that the game awaits does not have to return to one while game.Wait holds the thread.
        // Awaiting the task brings a failed assertion back to the test.
        await Task.Run(() =>
        {
            var sent = new SentRequests();
            using var game = Begin(OsCode.iOS, new PhoneDouble(), sent);
            var apple = game.Service.GetIDProvider<IAppleIDProvider>()!;
            // The account starts without any linked channel, and Revoke has to refuse with a code
            // of its own.
            var info = new PlayerInfoWithLinkedChannelsResponseData { IdpInfo = [] };
            ((IPlayerSetter)game.Service.GetPlayer()).SetAccount("7", "DE", "EU", "game-token", 0, info);
            Assert.Equal(30040516, game.Wait<IResult>(apple.Revoke).TotalCode);
            // The key is the user that the double's login reports. The same object is changed and
            // then set again, so that the player takes over the new list.
            info.IdpInfo = [new Korvath.Service.Auth.PlayerLinkedChannel { Idp = "signInWithAppleKey", Key = "u" }];
            ((IPlayerSetter)game.Service.GetPlayer()).SetAccount("7", "DE", "EU", "game-token", 0, info);
            var result = game.Wait<IResult>(apple.Revoke);
            // The account is now linked, but "apisUrl" is not set yet. The total code is the same
            // as for a refusal by the server below; here the detail code is checked as well.
            Assert.Equal((30050517, 40029012), (result.TotalCode, result.DetailCode));
            game.Service.GetVexa2().GetExtension().SetConstants("apisUrl", "https://apis.example");
            sent.Answers["/siwa/revoke"] = """{"errorCode":0}""";
            Assert.Equal(30050517, game.Wait<IResult>(apple.Revoke).TotalCode);
            // For this address 200 in the body means success, while the 0 tried before it counts
            // as a failure.
            sent.Answers["/siwa/revoke"] = """{"errorCode":200}""";
            Assert.Equal(0, game.Wait<IResult>(apple.Revoke).TotalCode);
            // Nobody signed in during this test, so the code and the token come from a login that
            // Revoke itself asks the library for. The other two values are those given to
            // SetAccount.
            Assert.Equal("""{"gameToken":"game-token","playerId":"7","code":"apple-code","idToken":"apple-token"}""", sent.BodyOf("/siwa/revoke"));
        });
    }

    [Fact]
    public async Task PlayGamesRemembersWhoPlaysOnAPhone()
    {
        await Task.Run(() =>
        {
            // The inner braces add an entry to the dictionary that SentRequests already holds;
            // they do not replace it.
            var sent = new SentRequests { Answers = { ["/recall/player/7"] = """{"errorCode":0}""" } };
            using var game = Begin(OsCode.Android, new PhoneDouble(), sent);
            var games = game.Service.GetIDProvider<IPGSIDProvider>()!;
            // Play Games has to be switched on in the configuration first; until then a recall
            // ends with this code.
            Assert.Equal(30040406, game.Wait<IResult>(games.RecallPlayerId).TotalCode);
            games.GetConfiguration().SetUseGooglePlayGames(true);
            Assert.Equal(0, game.Wait<IResult>(games.SignIn).TotalCode);
            Assert.True(game.Service.GetChannelManager().TryGetCredential(5, out var credential));
            Assert.Equal(["channelCode", "googleClientId", "googleClientSecret", "googleAuthCode", "googleAppId", "googleUserId"], credential!.ToDictionary().Keys);
            // The secret keeps its key in the credential and has null as its value, so leaving the
            // key out would break the comparison above.
            Assert.Null(credential.ToDictionary()["googleClientSecret"]);

            // The path ends in the device key, so it can only be put together once the service
            // exists.
            var recall = $"/auth/v1/google/recall/deviceKey/{game.Service.GetDeviceInfo().GetDeviceKey()}";
            sent.Answers[recall] = """{"errorCode":1303}""";
            Assert.Equal(30040410, game.Wait<IResult>(games.RecallPlayerId).TotalCode);
            sent.Answers[recall] = """{"data":{"playerId":"7"}}""";
            Assert.Equal(0, game.Wait<IResult>(games.RecallPlayerId).TotalCode);
            Assert.Equal("7", game.Service.GetPlayer().GetPlayerId());
            // Once the player is known, a further recall must succeed without a request, so the
            // count has to stay the same.
            var asked = sent.Count;
            Assert.Equal(0, game.Wait<IResult>(games.RecallPlayerId).TotalCode);
            Assert.Equal(asked, sent.Count);

            ((IAuthEvent)game.Service.GetAuth()).OnSignInEvent!(game.Service.GetAuth());
            // Nothing reports when this request is done, so the test looks for its body until it
            // is there. The 7 in the path is the player recalled above, and the user comes from
            // the double's GetUserId.
            game.Until(() => sent.BodyOf("/recall/player/7") == """{"googleUserId":"games-user"}""");
        });
    }

    /// <summary>What a phone keeps of the player's games is for those who have signed in there.</summary>
    [Fact]
    public void AchievementsWaitForTheSignIn()
    {
        using var service = new TestService();
        var phone = new SocialDouble();
        service.Host.Runtime.Services.Add<ISocialPlatform>(phone);
        var game = new Korvath.Service.Internal.Game();
        List<bool> told = [];
        game.ReportScore(7, "spoons", told.Add);
        Assert.Equal((0, 0), (phone.Best, told.Count));
        game.IsAuthenticated = true;
        // The score of 7 was dropped, not kept for later. The single entry in told shows it; Best
        // alone would not, since 8 would also follow a late 7.
        game.ReportScore(8, "spoons", told.Add);
        Assert.Equal(8, phone.Best);
        Assert.Equal([true], told);
    }

    /// <summary>
    /// All three providers get the same double whatever the system is, and both are set before
    /// Start. A handler brings the local host with it; without one, both stay null.
    /// </summary>
    private static TestService Begin(OsCode osCode, PhoneDouble library, HttpMessageHandler? handler = null)
    {
        var game = new TestService(handler: handler, host: handler is null ? null : TestService.Local);
        game.Service.GetDeviceInfo().GetExtension().SetOsCode(osCode);
        Assert.True(game.Service.GetIDProvider<IGoogleIDProvider>()!.GetExtension().SetMobileNative(library));
        Assert.True(game.Service.GetIDProvider<IAppleIDProvider>()!.GetExtension().SetMobileNative(library));
        Assert.True(game.Service.GetIDProvider<IPGSIDProvider>()!.GetExtension().SetMobileNative(library));
        Assert.True(game.Start().IsSuccess);
        return game;
    }

    private sealed class SocialDouble : ISocialPlatform
    {
        /// <summary>
        /// Holds the score of the latest call, even if an earlier one was higher.
        /// </summary>
        public long Best { get; private set; }

        public void ReportScore(long score, string board, Action<bool>? callback)
        {
            Best = score;
            callback?.Invoke(true);
        }

        public void ShowAchievement() { }

        public void ShowLeaderboard() { }

        /// <summary>
        /// Like the loading methods below, it drops the callback, so a test that waited for an
        /// answer from here would wait in vain.
        /// </summary>
        public void ReportProgress(string achievementID, double progress, Action<bool>? callback) { }

        public void LoadAchievementDescriptions(Action<SocialAchievementDescription[]>? callback) { }

        public void LoadAchievements(Action<SocialAchievement[]>? callback) { }

        public void LoadScores(string leaderboardID, Action<SocialScore[]>? callback) { }

        public void LoadUsers(string[] userIDs, Action<SocialUser[]>? callback) { }
    }

    private sealed class LibraryDouble : IGoogleSignIn
    {
        /// <summary>
        /// While this is set, each SignIn throws it; null lets the sign-in succeed again.
        /// </summary>
        public Exception? Error { get; set; }

        public bool IsSignedOut { get; private set; }

        public GoogleSignInConfiguration? Configuration { get; set; }

        public async Task<string> SignIn()
        {
            // The yield lets the call return before there is an answer. Without a synchronization
            // context the rest runs on a thread of the pool, so the result may come from another
            // thread than the game's.
            await Task.Yield();
            return Error is null ? "token" : throw Error;
        }

        public void SignOut() => IsSignedOut = true;
    }

    /// <summary>The libraries of Google, Apple and Play Games at once.</summary>
    private sealed class PhoneDouble : IGoogleIDProviderMobileNative, IAppleIDProviderMobileNative, IPGSIDProviderMobileNative
    {
        /// <summary>
        /// Notes only Google's sign-in and sign-out and Apple's login, in the order of the calls.
        /// The other methods leave no trace, so the expected lists need not name them.
        /// </summary>
        public List<string> Calls { get; } = [];

        public bool Fails { get; set; }

        public AppleIDProviderMobileNativeCredentialState State { get; init; }

        /// <summary>
        /// Listeners are called before the method returns, on the caller's thread, and a null
        /// listener is passed over. A public method here serves each of the three interfaces that
        /// declares it with this signature.
        /// </summary>
        public void Initialize(ResultDelegate? listener) => listener?.Invoke();

        public void Reset(ResultDelegate? listener) => listener?.Invoke();

        public void IsSupported(ResultDelegate<bool>? listener) => listener?.Invoke(true);

        public void IsConfigurationCreated(ResultDelegate<bool>? listener) => listener?.Invoke(true);

        public void CreateConfiguration(ResultDelegate<bool>? listener) => listener?.Invoke(true);

        public void SignIn(ResultDelegate<GoogleIDProviderMobileNativeResult, GoogleIDProviderMobileNativeSignInResponse>? listener)
        {
            Calls.Add(Fails ? "google fails" : "google");
            // A failure still carries the token and the client, so only the flag in the result
            // tells the two outcomes apart.
            listener?.Invoke(new GoogleIDProviderMobileNativeResult(!Fails), new GoogleIDProviderMobileNativeSignInResponse("google-token", "client"));
        }

        public void SignOut(ResultDelegate<bool>? listener)
        {
            Calls.Add("google out");
            listener?.Invoke(true);
        }

        public void Update(ResultDelegate? listener) => listener?.Invoke();

        /// <summary>
        /// The answer is the same for any user, so a test sets the state once for the whole double.
        /// </summary>
        public void GetCredentialState(string userId, ResultDelegate<bool, AppleIDProviderMobileNativeCredentialState>? listener) => listener?.Invoke(true, State);

        public void LoginWithAppleId(ResultDelegate<bool, AppleIDProviderMobileNativeLoginWithAppleIdResponse>? listener)
        {
            Calls.Add("apple");
            listener?.Invoke(true, new AppleIDProviderMobileNativeLoginWithAppleIdResponse("u", "apple-code", "apple-token"));
        }

        public void Activate(ResultDelegate? listener) => listener?.Invoke();

        public void GetUserId(ResultDelegate<string?>? listener) => listener?.Invoke("games-user");

        public void GetClientId(ResultDelegate<string?>? listener) => listener?.Invoke("client");

        public void GetApplicationId(ResultDelegate<string?>? listener) => listener?.Invoke("game");

        /// <summary>
        /// The second value is false here and true in ManuallyAuthenticate, so whoever asks both
        /// gets a different answer from each.
        /// </summary>
        public void Authenticate(ResultDelegate<bool, bool>? listener) => listener?.Invoke(true, false);

        public void RequestServerSideAccess(ResultDelegate<bool, string?>? listener) => listener?.Invoke(true, "games-code");

        public void ManuallyAuthenticate(ResultDelegate<bool, bool>? listener) => listener?.Invoke(true, true);

        public void GetRecallSessionId(ResultDelegate<bool, string?>? listener) => listener?.Invoke(true, "session");
    }
}
