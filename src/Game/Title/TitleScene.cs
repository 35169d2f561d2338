using Honeymoor.Game.DevTools.Automation;
using Honeymoor.Game.Service;
using Network;

namespace Honeymoor.Game.Title;

/// <summary>
/// The first scene: a short clip, then the title, behind which the game gets ready. What happens on the way there is
/// <see cref="CoStartFlow"/>; a tap on the finished title leads to the field.
/// </summary>
public sealed partial class TitleScene : BaseScene
{
    private Routine? _flow;

    /// <summary>The player is being signed in.</summary>
    private bool _authPlaying;

    /// <summary>The settings are there, so the back key may close things.</summary>
    private bool _dataLoaded;

    private static GlobalManager Global => GlobalManager.Instance;

    private static DataManager Player => DataManager.Instance;

    private static Client Client => NetworkManager.Instance.Client;

    private static ZED5Manager Bridge => ZED5Manager.Instance;

    private static SignInManager SignIn => SignInManager.Instance;

    private static ResourceManager Resources => ResourceManager.Instance;

    private Device Device => Runtime.Services.Get<Device>();

    /// <summary>Something is under way, and nobody is asked anything.</summary>
    private bool IsBusy => (Global.StartFlowPlaying || _entering is { IsDone: false }) && !SystemMessagePopup.IsAsking && (SignIn.IsWorking || !IsAsking);

    /// <summary>Makes the managers and loads the title.</summary>
    public static void Begin(Runtime runtime)
    {
        Boot.ManagerSet.Create(runtime);
        GlobalManager.Instance.LoadScene(GlobalManager.TitleScene);
    }

    /// <summary>Begins from the first step, whatever was under way.</summary>
    public void StartFlow()
    {
        StopFlow();
        _flow = StartRoutine(CoStartFlow());
    }

    public void StopFlow()
    {
        _flow?.Stop();
        _entering?.Stop();
        SignIn.Stop();
    }

    public override void UpdateEvent(EventData data)
    {
        switch (data.Type)
        {
            case EventType.BrevansList:
                SetLoadingPopupEnabled(false);
                OnClickPlay();
                break;
            case EventType.BrevansSelect:
                SetLoadingPopupEnabled(true);
                break;
            case EventType.AccountFlow:
                StartFlow();
                break;
            case EventType.AccountChannelPopup:
                // Whoever is signed in can only add a channel.
                SetAccountChannelPopupEnabled(GameEvents.AccountChannelPopup.Read(data), isLinking: !Global.StartFlowPlaying);
                break;
            case EventType.AccountChannelLinkPopup:
                SetAccountChannelPopupEnabled(GameEvents.AccountChannelLinkPopup.Read(data), isLinking: true);
                break;
            case EventType.AccountDeleteCancelPopup:
                CloseExitPopup();
                var (isAnswered, status, time) = GameEvents.AccountDeleteCancelPopup.Read(data);
                _accountDeleteCancelPopup.SetData(isAnswered, status, time);
                break;
            case EventType.AccountDeleteCancelConfirmPopup:
                CloseExitPopup();
                _accountDeleteCancelConfirmPopup.OpenPopup();
                break;
            case EventType.AccountLinkConfirmPopup:
                CloseExitPopup();
                _accountLinkConfirmPopup.OpenPopup();
                break;
            case EventType.AuthCanceled:
                ShowCanceled(GameEvents.AuthCanceled.Read(data));
                break;
            case EventType.DownloadCanceled:
                ShowCanceled(FrameworkEvents.DownloadCanceled.Read(data));
                break;
            case EventType.DownloadPopup:
                CloseExitPopup();
                var (label, size) = FrameworkEvents.DownloadPopup.Read(data);
                _downloadPopup.SetPopupEnabled(true, label, size);
                break;
            case EventType.OTP:
                ShowOtpPopup();
                break;
            default:
                base.UpdateEvent(data);
                break;
        }
    }

    public override bool EscapeScene()
    {
        if (!_dataLoaded || Bridge.CloseLastUI() || CloseOnTop(_popups)) return false;
        return base.EscapeScene();
    }

    /// <summary>Nobody is known yet; the mark comes with the login.</summary>
    public override void SetWatermark() { }

    public override void SetLoadingPopupEnabled(bool enabled)
    {
        base.SetLoadingPopupEnabled(enabled);
        CloseExitPopup();
    }

    protected override void OnStart()
    {
        base.OnStart();
        Runtime.Input.IsMultiTouch = false;
        UlmSDK.Init();
        // Whoever comes back from the game has seen the clip.
        if (Global.Started) _splash.Object.SetActive(false);
        else
        {
            TableManager.Instance.ReadAhead();
            ReadDocumentsAhead();
            var painting = StartRoutine(PaintTitle());
            _splash.Play(() => StartRoutine(ShowTitle(painting)));
        }
        StartFlow();
    }

    protected override void OnFrame()
    {
        // Whoever has lost the server has also lost the login, however fast it came back. An account that is being added needs only the
        // publisher, and is waited for.
        if (_flow is not null && !SignIn.IsWorking && Global is { IsNetworkLoggedIn: false, StartFlowPlaying: false, Quitted: false })
        {
            Global.GameNetworkDisconnected = true;
            StartFlow();
        }
        Device.IsHurried = IsBusy;
        base.OnFrame();
    }

    protected override void OnDestroyed()
    {
        if (SignInManager.InstanceOrNone is not null) StopFlow();
        Global.StartFlowPlaying = Device.IsHurried = false;
        base.OnDestroyed();
    }

    /// <summary>Paints the title while the clip runs and the game gets ready.</summary>
    private IEnumerator<Wait> PaintTitle()
    {
        _title.Control.Opacity = 0f;
        yield return Wait.Until(() => Looks.IsAtHand(Runtime));
        yield return Wait.EndOfFrame;
        // Without a window nobody would see it.
        if (Device.HasWindow) yield return Wait.For(_title.PrepareAsync());
    }

    /// <summary>The clip stays on its last picture until the title has been painted.</summary>
    private IEnumerator<Wait> ShowTitle(Routine painting)
    {
        yield return Wait.For(painting);
        _splash.Object.SetActive(false);
        _title.Control.Opacity = 1f;
        if (_dataLoaded) PlayMusic();
    }

    private void SetAccountChannelPopupEnabled(bool isEnabled, bool isLinking)
    {
        CloseExitPopup();
        _accountChannelPopup.SetPopupEnabled(isEnabled && !isLinking);
        _accountChannelLinkPopup.SetPopupEnabled(isEnabled && isLinking);
    }

    /// <summary>There is no way on without the network: says so, and ends the game when that was read.</summary>
    private void OnDisconnectedNetwork() => QuitWithMessage("System_NetworkError_Desc_1");

    private void OnCheckServer() => QuitWithMessage("System_AccountMessage_5");

    private void QuitWithMessage(string descTID)
    {
        _splash.Skip();
        Global.Quitted = true;
        SystemMessagePopup.Show(SystemMessagePopup.ButtonType.OneButton, "System_PopupTitle_1", descTID, "System_Popup_11", "System_Popup_12")
            ?.AddOnClosed(Global.Runtime.Quit);
    }

    private void GoMarket() => Device.OpenAddress(Player.MarketUrl);
}
