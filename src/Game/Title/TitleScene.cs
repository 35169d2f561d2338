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
                SetAccountChannelPopupEnabled(GameEvents.AccountChannelPopup.Read(data), isLinking: false);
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
            case EventType.AuthCanceled or EventType.DownloadCanceled:
                SetProgressText(data.Get<bool>(0) ? "System_Title_10" : "");
                break;
            case EventType.DownloadPopup:
                CloseExitPopup();
                var (label, size) = GameEvents.DownloadPopup.Read(data);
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
        if (!_dataLoaded || Bridge.CloseLastUI()) return false;
        foreach (var popup in _popups)
        {
            if (popup.IsActive) return !ClosePopup(popup);
        }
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
        UlmSDK.Init();
        // Whoever comes back from the game has seen the clip.
        if (Global.Started) ShowTitle();
        else _splash.Play(ShowTitle);
    }

    protected override void OnFrame()
    {
        // Whoever has lost the server has also lost the login, however fast it came back.
        if (_flow is not null && Global is { IsNetworkLoggedIn: false, StartFlowPlaying: false, Quitted: false })
        {
            Global.GameNetworkDisconnected = true;
            StartFlow();
        }
        base.OnFrame();
    }

    protected override void OnDestroyed()
    {
        if (SignInManager.InstanceOrNone is not null) StopFlow();
        Global.StartFlowPlaying = false;
        base.OnDestroyed();
    }

    private void ShowTitle()
    {
        _splash.Object.SetActive(false);
        StartFlow();
    }

    private void SetAccountChannelPopupEnabled(bool isEnabled, bool isLinking)
    {
        CloseExitPopup();
        _accountChannelPopup.SetPopupEnabled(isEnabled && !isLinking);
        _accountChannelLinkPopup.SetPopupEnabled(isEnabled && isLinking);
    }

    /// <summary>There is no way on without the network: says so, and ends the game when that was read.</summary>
    private static void OnDisconnectedNetwork() => QuitWithMessage("System_NetworkError_Desc_1");

    private static void OnCheckServer() => QuitWithMessage("System_AccountMessage_5");

    private static void QuitWithMessage(string descTID)
    {
        Global.Quitted = true;
        SystemMessagePopup.Show(SystemMessagePopup.ButtonType.OneButton, "System_PopupTitle_1", descTID, "System_Popup_11", "System_Popup_12")
            ?.AddOnClosed(Global.Runtime.Quit);
    }

    private void GoMarket() => Runtime.Services.Get<Device>().OpenAddress(Player.MarketUrl);
}
