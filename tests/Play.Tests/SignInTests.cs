/*
 * Plays account sign-in from end to end: a test sets up a Site, opens the game on one or more
 * machine folders, drives it with taps and waits, and compares the party or player ID that comes
 * out. Most tests answer the pages themselves through a MemoryWebEngine; those on ShownPage type
 * into a real browser. A door can be tapped only while the options or the choice of accounts is
 * open, so tests wait for one of them or call OpenAccount before OpenPage. Enter has to come
 * before Party, which reads the static Client and Player. That state is shared, so one play is
 * closed before the next one opens.
 */
using System.Text;
using Honeymoor.Engine;
using Honeymoor.Engine.Ui;
using Honeymoor.Game.Boot;
using Honeymoor.Game.Features.Settings.Accounts;
using Honeymoor.Game.Features.Settings.Options;
using Honeymoor.Game.Service;
using Honeymoor.Server.Platform;
using Honeymoor.Service.Tests;
using Korvath.CrashReporter.Mobile;
using Korvath.Service;

namespace Honeymoor.Play.Tests;

/// <summary>Players take their party to other machines, over real HTTP and sockets. Only the browser is played by the test.</summary>
public sealed class SignInTests
{
    /// <summary>
    /// TIDs of heroes that an admin command adds in the first test. They become part of the text
    /// from Party(), so its comparisons cover heroes gained in play and not just the player ID.
    /// </summary>
    private const long Bram = 1100601, Liri = 1101501;
    /// <summary>
    /// Each test brings up a Site with a server of its own, so the same address can be signed up
    /// again in every one of them.
    /// </summary>
    private const string Address = "marn@example.com";
    private const string Password = "acorns and honey";

    /// <summary>
    /// Goes through three visits: the guest at home links the account, a fresh machine signs in to
    /// it, and home opens once more with the files of the first visit.
    /// </summary>
    [Fact]
    public void A_guest_who_links_an_email_account_finds_the_party_on_another_machine()
    {
        // Disposing the site deletes the machine folders, so the search through the files at the
        // end has to happen inside this method, after the plays are closed.
        using var site = new Site();
        var home = site.AddMachine();
        string party;
        List<string> secrets = [Password];
        var web = new MemoryWebEngine();
        using (var play = site.Open(home, web))
        {
            Enter(play);
            // The assertion covers the sending only. The heroes reach Player.HeroDataList later,
            // hence the wait before the party is noted.
            foreach (var hero in (long[])[Liri, Bram]) Assert.True(Client.Send(new ReqAdminCommand { Type = eAdminCommandType.AddHero, Variable1 = hero, Variable2 = 1 }));
            play.Until(static () => Player.HeroDataList.Any(static hero => hero.TID == Liri) && Player.HeroDataList.Any(static hero => hero.TID == Bram));
            party = Party();
            secrets.AddRange(Link(play, web));
            // Linking must not swap the party: it is noted before Link and has to read the same
            // afterwards.
            Assert.Equal(party, Party());
            // A crash tells what came before it.
            KVCrashReporterMobile.LogHandledException(new InvalidOperationException("A test"));
        }

        // Page and OpenPage look at the last entry of web.Pages, so each visit gets an engine that
        // holds no pages from the visit before.
        web = new MemoryWebEngine();
        using (var play = site.Open(site.AddMachine(), web))
        {
            // A new folder knows no player, so the doors appear. The sign-in has to come before
            // Enter, which would otherwise go in as a guest.
            play.Until(static () => Find<AccountChannelPopup>() is not null);
            OpenPage(play, web).Submit("sign-in", ("address", Address), ("password", Password));
            Enter(play);
            Assert.Equal(party, Party());
        }

        // At home nobody has to sign in, and the account can be changed.
        web = new MemoryWebEngine();
        using (var play = site.Open(home, web))
        {
            Enter(play);
            Assert.Equal(party, Party());
            Assert.True(SignInManager.Instance.EmailManageEnabled);
            OpenAccount(play);
            play.Game.Host.SavePicture(Path.Combine(AppContext.BaseDirectory, "pictures", "SignIn", "options.png"));
            play.Tap(FindButton(Find<OptionPopup>()!.Control, "Manage e-mail account")!);
            // Page and not OpenPage, because the button has already asked for the page; OpenPage
            // could tap the e-mail door as well.
            var page = Page(play, web);
            Assert.Contains(Address, page.Load());
        }
        // This and the next check make sure that there is something to search: a crash report on
        // disk and log lines about the e-mail sign-in. Without them the search for secrets could
        // pass on nothing.
        Assert.NotEmpty(Directory.GetFiles(Path.Combine(home, "crashes")));
        Assert.Contains(site.Lines, static line => line.Contains("EmailAuth", StringComparison.Ordinal));
        foreach (var secret in secrets)
        {
            Assert.DoesNotContain(site.Lines, line => line.Contains(secret, StringComparison.Ordinal));
            // Latin-1 turns each byte into one character, so binary files can be searched like
            // text and an ASCII secret is found wherever its bytes stand in a row. The file's name
            // is the message if one turns up.
            foreach (var file in Directory.GetFiles(home, "*", SearchOption.AllDirectories))
                Assert.False(Encoding.Latin1.GetString(File.ReadAllBytes(file)).Contains(secret, StringComparison.Ordinal), file);
        }
    }

    /// <summary>Nothing changes until the player has said so.</summary>
    [Fact]
    public void An_account_with_another_party_asks_before_it_opens()
    {
        // Two guests play on two machines. The first links the address, and the second, who has a
        // party already, then signs in to it and must be asked.
        using var site = new Site();
        string first;
        var web = new MemoryWebEngine();
        using (var play = site.Open(site.AddMachine(), web))
        {
            Enter(play);
            first = Party();
            Link(play, web);
        }

        web = new MemoryWebEngine();
        using (var play = site.Open(site.AddMachine(), web))
        {
            Enter(play);
            var second = Party();
            OpenAccount(play);

            // The page answers, and the account server doesn't any more.
            OpenPage(play, web).Submit("sign-in", ("address", Address), ("password", Password));
            // The order matters: set before Submit, the fault could stop the page itself, and the
            // failure would say nothing about the step after it.
            site.Server.Server.Platform.Faults.RefuseConnects = true;
            play.Until(static () => SignInManager.Instance.AuthStep == SignInManager.EAuthStep.FAILED);
            var toast = GlobalManager.Instance.GetLastScene()!.Roots.Select(static root => root.GetComponentInChildren<ToastMessage>()).First(static found => found is not null)!;
            Assert.Contains("can't sign you in", FindControl<Notice>(toast.Control)!.Text.Text);
            // The rounds below need the server again.
            site.Server.Server.Platform.Faults.RefuseConnects = false;
            // Round 1 taps Cancel and round 2 Sign out. Reaching the question a second time also
            // shows that a refusal leaves the way to the account open.
            for (var attempt = 1; attempt <= 2; attempt++)
            {
                OpenPage(play, web).Submit("sign-in", ("address", Address), ("password", Password));
                play.Until(static () => Find<AccountLinkConfirmPopup>() is not null);
                // That nothing has changed means little right after the question appears, so the
                // game settles before the party and the link are checked.
                play.Settle();
                Assert.Equal(second, Party());
                Assert.False(ZED5Manager.Instance.TryGetLinkedChannel(IDProviderConstants.EMAIL_CHANNEL_CODE));
                play.Tap(FindButton(Find<AccountLinkConfirmPopup>()!.Control, attempt == 1 ? "Cancel" : "Sign out")!);
            }
            play.Until(static () => Find<AccountChannelPopup>() is not null);
            // Whoever closes the page chooses again.
            OpenPage(play, web);
            // The release of the key alone closes the page; no press goes before it.
            play.Game.Runtime.Input.Release(Key.Back);
            play.Until(() => web.Pages[^1].IsDisposed && SignInManager.Instance.AuthStep == SignInManager.EAuthStep.IDPROVIDERLISTBUILDER_SHOW);
            OpenPage(play, web).Submit("sign-in", ("address", Address), ("password", Password));
            Enter(play);
            // The second machine now holds the party of the first one, not the one it began with.
            Assert.Equal(first, Party());
        }
    }

    /// <summary>Who has begun anew signs in at the old account's door, and is asked there once more.</summary>
    [Fact]
    public void An_account_that_is_being_deleted_still_opens_after_a_new_game()
    {
        // One machine throughout: the account is linked, its deletion asked for, a new game
        // chosen, and then the same account is signed in to and kept.
        using var site = new Site();
        var web = new MemoryWebEngine();
        using var play = site.Open(site.AddMachine(), web);
        Enter(play);
        var party = Party();
        Link(play, web);
        // Link opens the options and leaves them open, so they are closed before AccountTests
        // takes over.
        UIManager.Instance.RootCanvas!.GetComponentInChildren<GameWidget>()!.CloseAllPopup();
        AccountTests.CloseAccount(play);

        // The second tap comes before the title has asked the publisher anything.
        var faults = site.Server.Server.Platform.Faults;
        (faults.Place, faults.Delay) = ("cdn", TimeSpan.FromSeconds(2));
        var question = Find<AccountDeleteCancelPopup>()!.Control;
        // The account is linked by now, so the question must not speak of a guest.
        Assert.Null(FindControl<Label>(question, static label => label.Text.Contains("guest", StringComparison.Ordinal)));
        // The place is noted once, before the first tap. The second tap then lands on the same
        // spot even if the button has gone by then.
        var place = FindButton(question, "New game")!.CanvasBounds;
        for (var tap = 1; tap <= 2; tap++) play.Game.Host.Tap(place.MidX, place.MidY);
        faults.Delay = TimeSpan.Zero;
        play.Until(static () => Find<AccountChannelPopup>() is not null);
        // The second tap must not have left or raised another question.
        Assert.Null(Find<AccountDeleteCancelPopup>());

        OpenPage(play, web).Submit("sign-in", ("address", Address), ("password", Password));
        play.Until(static () => Find<AccountDeleteCancelPopup>() is not null);
        AccountTests.KeepAccount(play);
        Enter(play);
        // The same party shows that choosing a new game did not cost the old account its heroes.
        Assert.Equal(party, Party());
    }

    /// <summary>
    /// Signs in twice: 61 minutes over the terms lead back to the doors without an error message,
    /// and a second sign-in with no reading time goes through.
    /// </summary>
    [Fact]
    public void Whoever_reads_the_terms_for_more_than_an_hour_proves_once_more_who_they_are()
    {
        using var site = new Site();
        site.AddAccount(Address, Password);
        // Set before the game opens, since Agree waits for the dialogs of these terms.
        site.Server.Server.Platform.Terms = TermsData.Read(Path.Combine(AppContext.BaseDirectory, "content", "platform", "terms.json"));
        var web = new MemoryWebEngine();
        using var play = site.Open(site.AddMachine(), web);
        play.Until(static () => Find<AccountChannelPopup>() is not null);
        OpenPage(play, web).Submit("sign-in", ("address", Address), ("password", Password));
        Agree(reading: TimeSpan.FromMinutes(61));
        // Waits for either outcome, so that an unwanted message fails at the assertion below and
        // not by running out of time.
        play.Until(static () => SignInManager.Instance.AuthStep == SignInManager.EAuthStep.IDPROVIDERLISTBUILDER_SHOW || Message is not null);
        Assert.Null(Message);

        OpenPage(play, web).Submit("sign-in", ("address", Address), ("password", Password));
        Agree(reading: TimeSpan.Zero);
        Enter(play);
        Assert.True(ZED5Manager.Instance.TryGetLinkedChannel(IDProviderConstants.EMAIL_CHANNEL_CODE));

        // The reading time goes to the first dialog only. The one for children and their parents
        // follows it and is agreed to after half a second.
        void Agree(TimeSpan reading)
        {
            TermsTests.Agree(play, reading);
            play.Until(() => TermsTests.FindDialog(play, "For children and their parents") is not null);
            play.Game.Host.RunSeconds(0.5f);
            play.Tap(FindButton(TermsTests.FindDialog(play, "For children and their parents")!, "Agree")!);
        }
    }

    /// <summary>The page needs the publisher, not the game server.</summary>
    [Fact]
    public void An_account_that_is_added_at_the_title_stays_when_the_connection_drops_meanwhile()
    {
        using var site = new Site();
        var web = new MemoryWebEngine();
        using var play = site.Open(site.AddMachine(), web);
        play.Until(static () => Find<AccountChannelPopup>() is not null);
        Find<AccountChannelPopup>()!.Panel.OnClickGuest();
        play.Until(static () => Title is { IsReady: true });
        // Taken from ZED5Manager, as the guest is still at the title. The last line compares it
        // with the ID under which the client plays in the end.
        var guest = ZED5Manager.Instance.PID;
        Title!.OnClickAccount();
        play.Until(static () => Find<AccountChannelPopup>() is not null);
        var page = OpenPage(play, web);
        // The page is open already when the connection goes, and two seconds pass before it is
        // sent, so the sign-up falls into the time after the drop.
        Client.DisconnectClient(reconnectEnabled: true);
        play.Game.Host.RunSeconds(2f);
        page.Submit("sign-up", ("address", Address), ("password", Password), ("repeated", Password));
        play.Until(static () => ZED5Manager.Instance.TryGetLinkedChannel(IDProviderConstants.EMAIL_CHANNEL_CODE));
        Enter(play);
        Assert.Equal(guest, Client.PID);
    }

    /// <summary>Whoever has asked for the end of their account may be gone when it is granted.</summary>
    [Fact]
    public void An_account_stays_when_the_end_of_another_one_is_granted_late()
    {
        using var site = new Site();
        site.AddAccount(Address, Password);
        var web = new MemoryWebEngine();
        using var play = site.Open(site.AddMachine(), web);
        Enter(play);
        var faults = site.Server.Server.Platform.Faults;
        (faults.Place, faults.Delay) = ("withdraw/register", TimeSpan.FromSeconds(2));
        // The answer to this request is held back for two seconds, while the sign-out follows at
        // once. It therefore belongs to a player who has left.
        ZED5Manager.Instance.TryWithdraw();
        ZED5Manager.Instance.SignOut();
        GlobalManager.Instance.LoadScene(GlobalManager.TitleScene);
        play.Until(static () => Find<AccountChannelPopup>() is not null);
        OpenPage(play, web).Submit("sign-in", ("address", Address), ("password", Password));
        Enter(play);

        // The log tells when the late answer has come back. Checking for the popup any earlier
        // would pass without testing anything.
        play.Until(() => site.Lines.Any(static line => line.Contains("RequestWithdraw | Return", StringComparison.Ordinal)));
        play.Settle();
        // Gives a popup that the answer might raise the time to appear.
        play.Game.Host.RunSeconds(1f);
        Assert.Null(Find<AccountDeleteConfirmPopup>());
    }

    /// <summary>In the player's own browser: a wrong password leaves the page open, the right one closes it.</summary>
    [Fact]
    public void Players_sign_in_on_a_page_within_the_game()
    {
        using var site = new Site();
        // The browser still writes there when the game is over.
        using var browser = new ChromiumEngine(Directory.CreateTempSubdirectory("honeymoor-web-").FullName, new HttpClientHandler());
        RealBrowser.Require(browser);
        // The account is made with a played browser on one machine, so the real browser on the
        // next machine only has to sign in.
        using (var play = site.Open(site.AddMachine(), new MemoryWebEngine { FindTitle = static _ => "" }))
        {
            Enter(play);
            // Gets back the engine that was handed to Open one step above, as no variable holds
            // it.
            Link(play, (MemoryWebEngine)ServiceHost.Current.Settings.WebEngine!);
        }
        using (var play = site.Open(site.AddMachine(), browser))
        {
            play.Until(static () => Find<AccountChannelPopup>() is not null);
            play.Tap(Door("email"));
            var page = new ShownPage(play);
            // Type returns once another page has loaded, so the refusal has to arrive as a page of
            // its own. The sign-in step then shows that the game still waits for the browser.
            page.Type(Address, "wrong password");
            page.Save("refused");
            Assert.Equal(SignInManager.EAuthStep.IDPROVIDER_SIGNIN, SignInManager.Instance.AuthStep);

            // Closed by hand it leads back to the doors, where the player tries again.
            play.Game.Runtime.Input.Release(Key.Back);
            play.Until(() => !page.IsOpen && SignInManager.Instance.AuthStep == SignInManager.EAuthStep.IDPROVIDERLISTBUILDER_SHOW);
            // Language and window size change while no page is open, so the next one is opened
            // under both.
            ServiceFactory.GetService().GetLocalization().SetLanguage(Language.German);
            play.Game.Host.Resize(540, 1200);
            play.Game.Host.Run(2);
            play.Tap(Door("email"));
            page = new ShownPage(play);
            page.Save("German");
            page.Type(Address, Password);
            play.Until(static () => ZED5Manager.Instance.TryGetLinkedChannel(IDProviderConstants.EMAIL_CHANNEL_CODE));
            Assert.False(page.IsOpen);
        }
    }

    /// <summary>A server in the same program has no port: the browser's questions reach it through the game.</summary>
    [Fact]
    public void The_page_opens_beside_a_server_of_the_games_own()
    {
        // The site provides the server and the account, but the game is started by Visit and not
        // by site.Open, which would give it network addresses.
        using var site = new Site();
        site.AddAccount(Address, Password);
        // The browser still writes there when the game is over.
        using var play = Visit(site.Server, new Game.Tests.TestGame(folder: Directory.CreateTempSubdirectory("honeymoor-web-").FullName), runtime =>
        {
            // Takes the platform itself where site.Open passes on its address.
            PlatformService.Begin(runtime, site.Server.Server.Platform, site.Server.Seal, hasPages: true);
            Honeymoor.Game.Title.TitleScene.Begin(runtime);
        });
        RealBrowser.Require(ServiceHost.Current.Settings.WebEngine);
        play.Until(static () => Find<AccountChannelPopup>() is not null);
        play.Tap(Door("email"));
        new ShownPage(play).Type(Address, Password);
        // The account can be managed only once it is signed in, so both the step and the flag are
        // awaited before ManageAccount.
        play.Until(static () => SignInManager.Instance is { AuthStep: SignInManager.EAuthStep.SUCCESS, EmailManageEnabled: true });
        ServiceFactory.GetService().GetIDProvider<IEmailAuth>()!.ManageAccount(null);
        new ShownPage(play).Save("manage");
    }

    /// <summary>The player may install one, or come in by another door.</summary>
    [Fact]
    public void The_door_of_email_accounts_says_that_it_needs_a_browser()
    {
        using var site = new Site();
        using var play = site.Open(site.AddMachine(), new MemoryWebEngine { IsAvailable = false });
        play.Until(static () => Find<AccountChannelPopup>() is not null);
        play.Tap(Door("email"));
        // At the title the refusal comes as a message with a button. In the field, further down,
        // the same door answers with a toast and the step FAILED.
        play.Until(static () => Message is not null);
        play.Game.Host.RunSeconds(1f, draw: true);
        play.Game.Host.SavePicture(Path.Combine(AppContext.BaseDirectory, "pictures", "SignIn", "no browser.png"));
        Assert.NotNull(FindControl<Label>(Message!.Control, static label => label.Text.Contains("Chromium", StringComparison.Ordinal)));
        play.Tap(FindControl<Button>(Message!.Control)!);
        Enter(play);

        // Whoever plays already reads it there.
        OpenAccount(play);
        play.Tap(Door("email"));
        play.Until(static () => SignInManager.Instance.AuthStep == SignInManager.EAuthStep.FAILED);
        var toast = GlobalManager.Instance.GetLastScene()!.Roots.Select(static root => root.GetComponentInChildren<ToastMessage>()).First(static found => found is not null)!;
        Assert.Contains("Chromium", FindControl<Notice>(toast.Control)!.Text.Text);
    }

    /// <summary>A browser writes down every address that it is given, and some say who plays.</summary>
    [Fact]
    public void What_the_browser_notes_opens_no_account()
    {
        using var site = new Site();
        var folder = Directory.CreateTempSubdirectory("honeymoor-web-").FullName;
        string[] secrets;
        ChromiumEngine? browser = null;
        using (var play = Visit(site.Server, new Game.Tests.TestGame(folder: folder), runtime =>
        {
            // The engine is created in here, and the variable outside keeps it for the wait after
            // the play has been closed.
            browser = PlatformService.Begin(runtime, site.Server.Server.Platform, site.Server.Seal, hasPages: true);
            Honeymoor.Game.Title.TitleScene.Begin(runtime);
        }))
        {
            RealBrowser.Require(browser);
            Enter(play);
            var service = ServiceFactory.GetService();
            // Read after Enter, when a player is signed in and has an access token.
            secrets = [service.GetPlayer().GetAccessToken()!, service.GetDeviceInfo().GetDeviceKey()!, service.GetDeviceInfo().GetKvDeviceKey()!];
            service.GetWebView().CreateNotice(10002).Show(null);
            new ShownPage(play).Save("news");
            // A first look while the browser is still running, with the news page open.
            AssertNothingNoted();
            service.CloseLastUi();
            play.Game.Host.RunSeconds(1f);

            // This one's address names the device.
            service.GetIDProvider<IEmailAuth>()!.SignIn(null);
            var page = new ShownPage(play);
            page.Save("after the news");
            page.Type(Address, Password);
        }
        // The browser may write until it has ended, so the second look waits for that.
        Do(() => browser!.Ended);
        // The address and password are typed on the last page only. AssertNothingNoted reads the
        // variable and not a copy, so its second call searches for all five.
        secrets = [.. secrets, Address, Password];
        AssertNothingNoted();
        // What it encrypts opens to whoever has the folder.
        Assert.Empty(Directory.GetDirectories(folder, "Sessions*", SearchOption.AllDirectories));

        void AssertNothingNoted()
        {
            // Goes through all subfolders but leaves out links, which could lead out of the folder
            // or to nothing.
            foreach (var file in Directory.GetFiles(folder, "*", new EnumerationOptions { RecurseSubdirectories = true, AttributesToSkip = FileAttributes.ReparsePoint }))
            {
                var text = Encoding.Latin1.GetString(Read(file));
                Assert.DoesNotContain(secrets, secret => text.Contains(secret, StringComparison.Ordinal));
            }
        }

        // The browser has some of them open, and throws others away meanwhile.
        static byte[] Read(string file)
        {
            try
            {
                // Sharing for writing and deleting lets the file be opened while the browser holds
                // it or is about to remove it.
                using var stream = new FileStream(file, FileMode.Open, FileAccess.Read, FileShare.ReadWrite | FileShare.Delete);
                var bytes = new byte[stream.Length];
                // A file may shrink after its length was taken. The read then stops early without
                // an exception, and the rest of the array stays zero.
                stream.ReadAtLeast(bytes, bytes.Length, throwOnEndOfStream: false);
                return bytes;
            }
            catch (IOException)
            {
                // A file that has vanished or is locked counts as empty and is passed over. Other
                // exceptions, such as missing rights, still fail the test.
                return [];
            }
        }
    }

    /// <summary>The player signs in there in the system's browser, comes back and says so. A publisher who knows Google is played by the test.</summary>
    [Fact]
    public void An_account_with_Google_leads_to_a_party_of_its_own()
    {
        using var site = new Site();
        // Switched on before the game opens, as Site does for e-mail accounts.
        site.Server.Server.Documents.Configuration["EnableSignInGoogle"] = true;
        using var play = site.Open(site.AddMachine(), new MemoryWebEngine(), new GooglePublisher(site));
        ServiceFactory.GetService().GetIDProvider<IGoogleIDProvider>()!.GetConfiguration().SetClientIdWeb("web-client");
        Uri? opened = null;
        // Takes the place of the device, with the same data folder. It notes the address and
        // reports success, so no browser of the system opens.
        play.Game.Runtime.Services.Add(new Device(play.Game.Runtime.Services.Get<Device>().DataFolder, address => (opened = address) is not null));
        play.Until(static () => Find<AccountChannelPopup>() is not null);
        ServiceFactory.GetService().GetVexa2().GetExtension().SetConstants("apisUrl", "https://apis.example");
        play.Tap(Door("google"));
        play.Until(() => opened is not null && ServiceFactory.GetService().ContainsUi());
        // The address carries the place to which the browser is to return; the test calls it with
        // the proof, as the browser would.
        var back = System.Web.HttpUtility.ParseQueryString(opened!.Query)["resultUrl"];
        Assert.Equal("You can go back to the game.", Do(() => new HttpClient().GetStringAsync($"{back}?resultCode=200&idToken={GooglePublisher.Proof}")));
        var question = play.Game.Runtime.Scenes.Persistent.Roots.Concat(GlobalManager.Instance.GetLastScene()!.Roots)
            .Select(static root => root.GetComponentInChildren<Korvath.Service.Internal.Popup>()).First(static popup => popup is not null)!;
        // This tap is the player saying that they are back from the browser.
        play.Tap(FindControl<Button>((Control)question.Object)!);
        Enter(play);
        Assert.Equal(GooglePublisher.Player, Client.PID);
    }

    /// <returns>What opens the account from now on.</returns>
    private static List<string> Link(Play play, MemoryWebEngine web)
    {
        // Needs a play that is in the field already, and leaves the options open when it returns.
        OpenAccount(play);
        var page = OpenPage(play, web);
        page.Submit("sign-up", ("address", Address), ("password", Password), ("repeated", Password));
        // Stops on failure too, so that the next line can report FailedResult where a wait for
        // success alone would just run out.
        play.Until(static () => SignInManager.Instance.AuthStep is SignInManager.EAuthStep.SUCCESS or SignInManager.EAuthStep.FAILED);
        Assert.True(SignInManager.Instance.AuthStep == SignInManager.EAuthStep.SUCCESS, $"{SignInManager.Instance.FailedResult}");
        Assert.True(ZED5Manager.Instance.TryGetLinkedChannel(IDProviderConstants.EMAIL_CHANNEL_CODE));
        return page.Tokens;
    }

    /// <summary>Taps through the title, as a guest when somebody has to choose.</summary>
    private static void Enter(Play play)
    {
        // Begun once and then awaited while the game runs; only when it is done does the way into
        // the field go on.
        var hand = LocalSignIn.Begin();
        play.Until(() => hand.IsDone);
        play.EnterField();
    }

    /// <summary>
    /// Works only in the field, where the GameWidget is. The options hold the same doors as the
    /// title's choice of accounts.
    /// </summary>
    private static void OpenAccount(Play play)
    {
        UIManager.Instance.RootCanvas!.GetComponentInChildren<GameWidget>()!.OnClickOption();
        play.Game.Host.RunSeconds(1f);
        Assert.NotNull(Find<OptionPopup>());
    }

    /// <summary>
    /// A door's button has no telling name itself, so it is found by the name of its parent. The
    /// options win if both popups exist, and one of the two has to be open.
    /// </summary>
    private static Button Door(string name)
    {
        var popup = Find<OptionPopup>() ?? (BasePopup?)Find<AccountChannelPopup>();
        return FindControl<Button>(popup!.Control, button => button.ParentControl is { } parent && parent.Name == name)!;
    }

    /// <summary>
    /// Looks at the last page only: after a closed page and an open one it returns the open one,
    /// and if the last is closed or has no address yet it goes on waiting.
    /// </summary>
    private static PlayedPage Page(Play play, MemoryWebEngine web)
    {
        play.Until(() => web.Pages is [.., { IsDisposed: false, Url.Length: > 0 }]);
        return new PlayedPage(web.Pages[^1]);
    }

    /// <summary>Taps the door of e-mail accounts, again if somebody was talking.</summary>
    private static PlayedPage OpenPage(Play play, MemoryWebEngine web)
    {
        play.Until(() =>
        {
            // Runs at each look until a page is there. Once the step is IDPROVIDER_SIGNIN the tap
            // has worked, and another one is held back.
            if (SignInManager.Instance.AuthStep != SignInManager.EAuthStep.IDPROVIDER_SIGNIN) play.Tap(Door("email"));
            return web.Pages is [.., { IsDisposed: false, Url.Length: > 0 }];
        });
        return new PlayedPage(web.Pages[^1]);
    }

    /// <summary>
    /// Joins the player ID, the BrevansID and the sorted hero TIDs with spaces. Sorting makes the
    /// order in HeroDataList irrelevant: 1101501 and 1100601 give "1100601 1101501" either way. The
    /// ID in front keeps two guests with the same heroes apart.
    /// </summary>
    private static string Party() => string.Join(' ', [Client.PID, $"{Player.BrevansID}", .. Player.HeroDataList.Select(static hero => $"{hero.TID}").Order()]);
}
