/*
 * Leads the player from the start of the title, or from a lost login, to a standing login at the
 * game server. CoStartFlow is the spine: it clears old state, fetches the publisher's two
 * documents, waits for a server, signs the player in, loads resources and hands over to LogIn,
 * which calls Connect before each attempt. The steps share the flags of GlobalManager:
 * StartFlowPlaying holds while the way is being made, and Quitted, set with the message that ends
 * the game, is checked after sign-in, loading and login. Where a fresh beginning is needed,
 * StartFlow stops this run and starts another.
 */
using Honeymoor.Game.Field;
using Honeymoor.Game.View.Pools;
using Korvath.Service;
using Network;
using static Honeymoor.Game.Service.SignInManager;

namespace Honeymoor.Game.Title;

// From the start, or a lost connection, to a login at the game server.
public sealed partial class TitleScene
{
    private const int LeastMemory = 3072, ModestFrameRate = 30;

    /// <summary>In seconds that the game runs; the machine may sleep meanwhile.</summary>
    private const double LoginPatience = 20;

    /// <summary>So many connections may end before the login was answered.</summary>
    private const int MostDrops = 4;

    /// <summary>The place of the publisher's pages at the title.</summary>
    private const int NewsPlace = 801;

    /// <summary>
    /// Only the last line clears StartFlowPlaying. An early exit leaves it set, so OnFrame doesn't
    /// take the missing login for a lost one and start the flow again behind a message.
    /// </summary>
    private IEnumerator<Wait> CoStartFlow()
    {
        Global.StartFlowPlaying = true;
        yield return Wait.Until(static () => WorldManager.InstanceOrNone is not null);
        ResetState();
        // The old connection has to be seen as gone first. Connect does nothing while
        // IsNetworkConnected is true, and would take the dying connection for a new one.
        if (Global.ClientDisconnected)
        {
            yield return Wait.Until(static () => !Global.IsNetworkConnected);
            Global.ClientDisconnected = false;
        }
        ResetScreen();
        // Started is set only after resources were loaded, so a restart before that point loads
        // the data again.
        if (Global.Started) ResetSoundVolume();
        else Player.LoadData();
        // While the clip runs, the music is left to ShowTitle, which plays it if _dataLoaded is
        // set. If the clip ends earlier, this line plays it. No wait lies between here and setting
        // _dataLoaded, so one of the two does.
        if (!_splash.Object.ActiveSelf) PlayMusic();
        if (!Global.Started)
        {
            DevTools.ConsoleCommand.RegisterCommandHandlers();
            DevTools.ZED5ConsoleCommand.RegisterCommandHandlers();
        }
        _dataLoaded = true;

        yield return Wait.For(ServiceHost.Current.ReadAhead());
        yield return Wait.For(DownloadCDNConfig());
        // The address of the server list comes out of the first document, hence the order.
        // Download leaves the properties as they were when its attempts fail, so only null counts
        // as failure below.
        if (Player.CDNConfig is not null) yield return Wait.For(DownloadServerListConfig());
        if (Player.CDNConfig is not { } config || Player.ServerListConfig is null)
        {
            Fail();
            yield break;
        }
        // OpenServerList clears IsSelectServer, which makes the next wait last until a server is
        // chosen.
        if (config.ShowServerList && !Global.Started) OpenServerList();
        yield return Wait.Until(static () => Player.IsSelectServer);
        if (Player.IP.Length == 0)
        {
            Fail();
            yield break;
        }

        Runtime.Input.IsMultiTouch = config.MultiTouchEnabled;
        // OnFrame sets this flag when a login was lost. The player is told once for that, and then
        // again for as long as the server can't be reached.
        if (Global.GameNetworkDisconnected) yield return Wait.For(TellOffline());
        Global.GameNetworkDisconnected = false;
        while (!IsReachable) yield return Wait.For(TellOffline());
        if (!Global.Started && config.CrashReport) Bridge.InitCrashReport();
        Runtime.Services.Find<IMarketing>()?.Init();
        while (true)
        {
            yield return Wait.For(SignIn.RunAuthStepAsync(EAuthStep.SERVICE_INITIALIZE));
            if (SignIn.AuthStep != EAuthStep.FAILED) break;
            yield return Wait.For(TellOffline());
        }
        Features.Economy.Shows.AdManager.Instance.Init();
        if (Player.IsFirstOpen) Bridge.SendFunnelGameLog(1, 0);

        // Nobody gets past a forced update: the flow ends here, and closing the popup quits the
        // game.
        if (config.ForcedUpdate)
        {
            AskForUpdate();
            yield break;
        }
        if (config.Recommendupdate) yield return Wait.For(OfferUpdate());
        // Closing the page and failing to show it both lead to OnCheckServer, which ends the game.
        if (config.CDNCheck)
        {
            Bridge.ShowPromotionWebView(NewsPlace, closed: OnCheckServer, failed: OnCheckServer);
            yield break;
        }
        yield return Wait.For(ShowNews());

        // Kept to compare after the sign-in: CreatePID is called only when the sign-in brought
        // another player.
        var before = Bridge.PID;
        yield return Wait.For(SignPlayerIn());
        if (Global.Quitted) yield break;
        Player.PID = Bridge.PID;
        if (config.CrashReport) Bridge.SetUserKey();
        // Who the player is shows only after the sign-in, when the usual configuration has been
        // read already. A listed player therefore starts over, and DownloadCDNConfig then adds
        // "_mirror" to the address. The flag stays set, so the second run passes this check and
        // doesn't loop.
        if (!_needConnectMirror && config.LiveMirrorPids.Contains(Player.PID))
        {
            _needConnectMirror = true;
            StartFlow();
            yield break;
        }
        Bridge.ReportPlayerId();
        if (Player.PID != before) Runtime.Services.Find<IMarketing>()?.CreatePID(Player.PID);

        yield return Wait.For(LoadResources());
        if (Global.Quitted) yield break;
        Global.Started = true;
        ChooseFrameRate();
        Player.ClearServerData();
        yield return Wait.For(LogIn());
        if (Global.Quitted || !Global.IsNetworkLoggedIn) yield break;
        // The override in this scene does nothing, so the base is called by name once the login
        // stands.
        base.SetWatermark();
        ShowStart();
        // From here on OnFrame watches for a lost login, and a tap enters the field where before
        // it could only reopen a choice.
        Global.StartFlowPlaying = false;
    }

    /// <summary>Nothing of the game before is left, whoever plays next.</summary>
    private static void ResetState()
    {
        WorldManager.Instance.Playing = false;
        WorldManager.Instance.ResetData();
        WorldManager.Instance.News.Clear();
        CameraManager.Instance.SetCameraData(null);
        Resources.CreateResourcePool();
        Resources.ResetDownloadChecked();
        SignIn.SetAuthCanceled(false);
        SignIn.EmailManageEnabled = false;
        Resources.SetDownloadCanceled(false);
        QuestManager.Instance.ClearQuestData();
        Player.ResetForTitle();
        Bridge.ResetWebViewOpened();
    }

    private bool IsReachable =>
        Device.IsOnline || (System.Net.IPAddress.TryParse(Player.IP, out var address) && System.Net.IPAddress.IsLoopback(address));

    private IEnumerator<Wait> TellOffline() => Tell("System_Popup_01", "System_Popup_02");

    /// <summary>A message that the player has to read before anything goes on.</summary>
    /// <param name="text">In place of one with an id, which would come back with the next change of the language.</param>
    private IEnumerator<Wait> Tell(string titleTID, string descTID, string? text = null)
    {
        _splash.Skip();
        yield return Wait.Until(static () => SystemMessagePopup.IsInit);
        var popup = SystemMessagePopup.Show(SystemMessagePopup.ButtonType.OneButton, titleTID, descTID, "System_Popup_11", "System_Popup_12")!;
        if (text is not null) popup.SetForcedDesc(text);
        yield return Wait.Until(() => !popup.Object.ActiveSelf);
    }

    /// <summary>
    /// Doesn't stop the caller, which has to leave by itself; whoever waits for that caller sees
    /// Quitted.
    /// </summary>
    private void Fail()
    {
        SetProgressText("System_Title_04");
        OnDisconnectedNetwork();
    }

    private void AskForUpdate()
    {
        _splash.Skip();
        var popup = SystemMessagePopup.Show(
            SystemMessagePopup.ButtonType.OneButton, "System_UpdatePopup_Title_1", "System_UpdatePopup_Desc_1", "System_Popup_11", "System_Popup_12");
        popup?.AddOnConfirmClicked(GoMarket).AddOnClosed(Runtime.Quit);
    }

    private IEnumerator<Wait> OfferUpdate()
    {
        _splash.Skip();
        var popup = SystemMessagePopup.Show(
            SystemMessagePopup.ButtonType.TwoButton, "System_UpdatePopup_Title_1", "System_RecommendUpdatePopup_Desc_1", "System_Popup_11",
            "System_RecommendUpdatePopup_Btn_1");
        popup?.AddOnConfirmClicked(GoMarket);
        // The pattern is also met when there is no popup, so the flow goes on at once in that
        // case.
        yield return Wait.Until(() => popup is not { Object.ActiveSelf: true });
    }

    /// <summary>What the publisher has to say to everybody, whoever they are. No news keep nobody from playing.</summary>
    private static IEnumerator<Wait> ShowNews()
    {
        var isRead = false;
        Bridge.ShowPromotionWebView(NewsPlace, closed: Close, failed: Close);
        yield return Wait.Until(() => isRead);

        void Close() => isRead = true;
    }

    /// <summary>Ends when somebody is signed in, or the game has to end. Failures lead back to the choice of channels.</summary>
    private IEnumerator<Wait> SignPlayerIn()
    {
        SetProgressText("");
        // Developers who have named somebody need no account.
        _authPlaying = Player.InputPID.Length == 0;
        if (!_authPlaying) yield break;
        SignIn.ChannelLinking = false;
        SignIn.AutoSignIn();
        // Remembers the last state shown, so the text is set only when IsWorking changes. Setting
        // it in each frame would wipe out what ShowCanceled wrote after the player closed the
        // choice.
        var isTold = false;
        while (SignIn.AuthStep != EAuthStep.SUCCESS)
        {
            // The publisher may take a while for each question.
            if (isTold != SignIn.IsWorking) SetProgressText((isTold = SignIn.IsWorking) ? "System_Title_07" : "");
            if (SignIn is { AuthStep: EAuthStep.FAILED, FailedResult: { } result })
            {
                if (IsSignFailCode(result.TotalCode) || IsTermsPassCode(result.TotalCode))
                {
                    OnDisconnectedNetwork();
                    yield break;
                }
                // An unsupported channel is explained in the publisher's own words, other failures
                // with a general text. Whoever canceled knows it and gets no message.
                if (result.ErrorType == ErrorType.NOT_SUPPORTED) yield return Wait.For(Tell("System_PopupTitle_1", "", result.Message));
                else if (result.ErrorType != ErrorType.USER_CANCELED) yield return Wait.For(Tell("System_PopupTitle_1", "System_AccountMessage_5"));
                // Leaves the failed step; otherwise the loop would tell the same failure over and
                // over.
                SignIn.RunAuthStep(EAuthStep.IDPROVIDERLISTBUILDER_SHOW);
            }
            yield return Wait.NextFrame;
        }
        _authPlaying = false;
        SignIn.ChannelLinking = true;
    }

    private IEnumerator<Wait> LoadResources()
    {
        SetProgressText("System_Title_08");
        // Set before the catalog check, so that the check and the downloads find it in place.
        // Without an address the present source stays.
        if (Player.GetBundleUrl is { Length: > 0 } bundle) Resources.Assets.Files.Source = new HttpSource(bundle, Runtime.Services.Get<ServiceSettings>().Handler);
        if (!Resources.ResourceChecked) Resources.CheckForCatalogUpdates();
        yield return Wait.Until(static () => !Resources.UpdateChecking && !Resources.Updating && !Resources.DownloadChecking);
        while (Resources.Downloading)
        {
            if (Resources.GetDownloadException() is not null)
            {
                Fail();
                yield break;
            }
            SetDownload(Resources.GetDownloadProgress());
            yield return Wait.NextFrame;
        }
        SetProgressText("System_Title_08");
        // The wait ends with everything loaded or with an exception, so Loading still being true
        // afterwards means failure.
        yield return Wait.Until(static () => !Resources.Loading || Resources.GetDownloadException() is not null);
        if (Resources.Loading) Fail();
    }

    /// <summary>A weak machine begins with fewer frames; whoever has chosen a rate keeps it.</summary>
    private void ChooseFrameRate()
    {
        // On the first open, a MemorySize of 2048 is below 3072 and gives 30 frames, unless a rate
        // was chosen. IsFirstOpen may be cleared only after this line has read it.
        if (Player.IsFirstOpen) Player.IsLowSpec = Device.MemorySize < LeastMemory;
        Player.IsFirstOpen = false;
        if (Player is { IsLowSpec: true, FrameRateChanged: false }) Player.FrameRate = ModestFrameRate;
    }

    /// <summary>
    /// Tries until a connection stands or the game is ending, with no limit of its own. A
    /// connection that still stands passes straight through, so LogIn can call this before each
    /// attempt.
    /// </summary>
    private IEnumerator<Wait> Connect()
    {
        SetProgressText("System_Title_03");
        NetworkManager.Instance.Init(Player.IP, Player.Port);
        // The client comes back by itself after a drop, but leaves the login to whoever signs players in.
        yield return Wait.Until(static () => Global.Quitted || (!Global.NetworkConnecting && !Client.IsReconnectFlow));
        while (!Global.Quitted && !Global.IsNetworkConnected)
        {
            Global.ConnectNetwork();
            yield return Wait.Until(static () => Global.Quitted || !Global.NetworkConnecting);
        }
    }

    private IEnumerator<Wait> LogIn()
    {
        Bridge.RequestWithdrawCanceled = false;
        // Has to come before the first attempt, the only one for which LoginHx uses what is kept.
        CheckHxTime();
        var drops = 0;
        for (var attempt = 0; ; attempt++)
        {
            yield return Wait.For(Connect());
            if (Global.Quitted || Global.IsNetworkLoggedIn) yield break;
            SetProgressText("System_Title_07");
            yield return Wait.For(LoginHx(attempt));
            var isUnproved = false;
            yield return Wait.For(Bridge.Renew(() => isUnproved = true));
            if (isUnproved)
            {
                OnDisconnectedNetwork();
                yield break;
            }
            // The wait below takes any other code for the server's answer, so one left from the
            // last attempt would end it at once.
            Client.ErrorCode = eErrorCode.Succeed;
            Client.ReqLogin();
            var end = Clock.Time + LoginPatience;
            yield return Wait.Until(() =>
                Global.IsNetworkLoggedIn || Client.ErrorCode != eErrorCode.Succeed || !Client.IsConnect || Clock.Time > end);
            if (Global.IsNetworkLoggedIn) break;
            // No error and no login means no answer. The first three dropped connections lead to
            // another attempt, the fourth ends the game; running out of patience on a standing
            // connection ends it at once.
            if (Client.ErrorCode == eErrorCode.Succeed)
            {
                // A connection may drop; a server that never answers is as good as none.
                if (!Client.IsConnect && ++drops < MostDrops) continue;
                OnDisconnectedNetwork();
                yield break;
            }
            // The withdrawal is taken back first, and the next round asks for the login again.
            if (Client.ErrorCode == eErrorCode.IlligalWithDrawl)
            {
                Client.ReqWithDrawalCancel();
                yield return Wait.Until(static () => Client.LastSendedPacketType is null);
            }
            else if (!IsStaffRefused)
            {
                // A refused staff login skips this block and goes round again, where LoginHx opens
                // its popup because the attempt is no longer 0. After any other refusal the kept
                // names go, so the new flow doesn't repeat them.
                DeleteHxData();
                Player.InputPID = "";
                // The reason was told; some end the game, and after the others the player may try again.
                if (Global.Quitted) yield break;
                yield return Wait.For(Tell("System_PopupTitle_1", "System_AccountMessage_5"));
                StartFlow();
                yield break;
            }
        }
        LoginOTP();
    }
}
