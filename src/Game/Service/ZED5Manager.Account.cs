using Honeymoor.Game.Features.Settings.Accounts;
using Korvath.Service;
using Korvath.Service.Core.Utility;
using Network;

namespace Honeymoor.Game.Service;

// Who plays, and how they leave.
public sealed partial class ZED5Manager
{
    /// <summary>
    /// The connection and the login that follow take their time, and this machine's clock may be slow by some minutes. So long before its
    /// end a proof is renewed anyway.
    /// </summary>
    private const int SecondsToLogIn = 600;

    public string PID => Service?.GetPlayer().GetPlayerId() ?? "";

    public string AccessToken => Service?.GetPlayer().GetAccessToken() ?? "";

    public string JoinedCountryCode => Service?.GetPlayer().GetJoinedCountryCode() ?? "";

    /// <summary>The player has kept an account that was to be deleted; the next login tells the game server.</summary>
    public bool RequestWithdrawCanceled { get; set; }

    /// <summary>Tells the service what the downloaded configuration says of it, before it starts.</summary>
    public void SetConfiguration()
    {
        if (Service?.GetConfiguration() is not { } configuration) return;
        var settings = DataManager.Instance.CDNConfig?.KorvathS ?? new CDNConfig.KorvathSDK();
        configuration.SetGameCode(GameCode);
        configuration.SetZone(settings.Zone);
        configuration.SetMarket(settings.Market);
        configuration.SetUseLog(settings.UseLog);
        LogResult("ZED5Manager::SetConfiguration", $"Zone {settings.Zone} Market {settings.Market} UseLog {settings.UseLog}");
    }

    /// <summary>Whether the player can come back through a channel.</summary>
    public bool TryGetLinkedChannel(int channelCode)
    {
        var isLinked = Service?.GetPlayer().TryGetLinkedChannel(channelCode, out _) ?? false;
        LogResult("ZED5Manager::TryGetLinkedChannel", $"Result {isLinked}");
        return isLinked;
    }

    /// <summary>Whether somebody plays whom only this device knows.</summary>
    public bool IsSignedInAsGuest() => Service?.GetPlayer().IsSignedInAsGuest() ?? false;

    /// <summary>Whether anybody but this device knows the player.</summary>
    public bool IsAnyChannelConnectes() => TryGetLinkedChannel(IDProviderConstants.GOOGLE_CHANNEL_CODE)
        || TryGetLinkedChannel(IDProviderConstants.APPLE_CHANNEL_CODE) || TryGetLinkedChannel(IDProviderConstants.EMAIL_CHANNEL_CODE);

    /// <summary>
    /// A machine that has slept wakes with a proof that is over, and often without a network yet. A new proof needn't look valid: this
    /// machine's clock may be wrong.
    /// </summary>
    public IEnumerator<Wait> Renew(Action failed)
    {
        if (Service is not { } service || PID.Length == 0) yield break;
        for (var retry = 0; IsEnding(AccessToken); retry++)
        {
            if (retry == Client.MostAttempts)
            {
                failed();
                yield break;
            }
            if (retry > 1) yield return Client.PauseBefore(retry);
            var signIn = new ResultDelegateToYieldInstruction<IResult>((Action<ResultDelegate<IResult>>)service.GetChannelManager().AutoSignIn);
            yield return signIn;
            LogResult("ZED5Manager::Renew", signIn.Result);
            // An answer of the platform counts, whatever it says. Without one, a proof serves to its end.
            if (signIn.Result.ErrorType is not (ErrorType.NETWORK_UNAVAILABLE or ErrorType.JSON_PARSING_FAIL)
                || PlayerUtility.IsAccessTokenValid(AccessToken, secondsMore: 1)) yield break;
        }
    }

    public bool IsEnding(string proof) => !PlayerUtility.IsAccessTokenValid(proof, SecondsToLogIn);

    /// <summary>Leaves the game server and forgets the player on this device.</summary>
    public void SignOut()
    {
        DataManager.Instance.InputPID = "";
        GlobalManager.Instance.ClientDisconnected = true;
        NetworkManager.Instance.Client.DisconnectClient(reconnectEnabled: false);
        Service?.GetChannelManager().SignOut(result =>
        {
            LogResult("ZED5Manager::SignOut", result);
            if (!result.IsSuccess) return;
            Service?.GetIDProvider<IGoogleIDProvider>()?.SignOut(null);
            Service?.GetIDProvider<IAppleIDProvider>()?.SignOut(null);
        });
    }

    /// <summary>
    /// Asks for the account to be deleted, and tells the game server when that was granted. By then somebody else may have signed in,
    /// whom it doesn't concern.
    /// </summary>
    public void TryWithdraw()
    {
        var owner = PID;
        Service?.GetAuth().RequestWithdraw(WithdrawRequestType.Register, result =>
        {
            LogResult("ZED5Manager::RequestWithdraw", result);
            if (PID != owner) return;
            if (!result.IsSuccess)
            {
                ToastMessage.Show("System_AccountMessage_7");
                return;
            }
            SetPushOff();
            StartRoutine(TellWithdrawal(owner));
        });
    }

    /// <summary>The game server has to hear of it before the connection ends.</summary>
    private IEnumerator<Wait> TellWithdrawal(string owner)
    {
        GlobalManager.Instance.ClientDisconnected = true;
        var client = NetworkManager.Instance.Client;
        if (client.ReqWithDrawalRegister()) yield return Wait.Until(() => client.LastSendedPacketType is null || !client.IsConnect);
        yield return Wait.Until(static () => !GlobalManager.Instance.IsSceneLoading);
        if (PID != owner) yield break;
        EventManager.Instance.DispatchEvent(EventType.AccountDeleteConfirmPopup);
        // Only the field's screen can say it. Everywhere else the title does, which asks whether that was meant.
        if (UIManager.Instance.LatestPopup is not AccountDeleteConfirmPopup) AccountScreens.GoToTitle();
    }

    /// <summary>The service's own list of channels, which leads nowhere: it shows developers what a device can use.</summary>
    public void ShowIDProviderList()
    {
        if (Service is not { } service) return;
        IIDProvider?[] providers = [service.GetIDProvider<IGoogleIDProvider>(), service.GetIDProvider<IAppleIDProvider>(), service.GetIDProvider<IEmailAuth>()];
        service.GetChannelManager().GetExtension().CreateIdProviderListBuilder().SetItems([.. providers.OfType<IIDProvider>()], null).SetActiveButtons(true).Show();
    }

    public void ReportPlayerId() => Runtime.Services.Find<IMarketing>()?.SetUserID(PID);
}
