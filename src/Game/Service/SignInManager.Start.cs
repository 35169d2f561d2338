using Korvath.Service;

namespace Honeymoor.Game.Service;

// What needs no choice of the player: the start of the service, and the return of whoever played here last.
public sealed partial class SignInManager
{
    /// <summary>What the account server answers about a player whom it won't sign in.</summary>
    private const int WrongToken = 1100, UnknownPlayer = 1202, NoPlayer = 1203, ClosedPlayer = 1210, WrongDevice = 1211;

    private bool _signsInNext;

    private IEnumerator<Wait> ServiceInitialize()
    {
        yield return Wait.For(ServiceHost.Current.ReadAhead());
        Bridge.SetConfiguration();
        var start = Ask(Service.Initialize);
        yield return start;
        if (!start.Result.IsSuccess)
        {
            GoOn(EAuthStep.FAILED, start.Result);
            yield break;
        }
        Bridge.SetLanguage(DataManager.Instance.LanguageID);
        Bridge.AddDeepLinkEvent();
        if (_signsInNext) GoOn(EAuthStep.CHANNELMANAGER_AUTOSIGNIN);
        _signsInNext = false;
    }

    private IEnumerator<Wait> ChannelManagerAutoSignIn()
    {
        if (!Service.GetPlayer().Exists())
        {
            GoOn(EAuthStep.IDPROVIDERLISTBUILDER_SHOW);
            yield break;
        }
        var signIn = Ask(Service.GetChannelManager().AutoSignIn);
        yield return signIn;
        var result = signIn.Result;
        if (result.IsSuccess)
        {
            PostAgreements();
            yield return Wait.For(RegisterPushToken());
            GoOn(EAuthStep.AUTO_SIGN_IN_EMAIL);
        }
        else if (result.DetailCode == WrongDevice) ResetDeviceKey();
        else if (result.DetailCode is WrongToken or UnknownPlayer or ClosedPlayer || !IsSignFailCode(result.TotalCode))
            GoOn(EAuthStep.IDPROVIDERLISTBUILDER_SHOW);
        else GoOn(EAuthStep.FAILED, result);
    }

    /// <summary>The account server knows the device by another key, so it gets a new one and the player signs in anew.</summary>
    private static void ResetDeviceKey()
    {
        Service.GetDeviceInfo().ResetDeviceKey();
        SystemMessagePopup.Show(SystemMessagePopup.ButtonType.OneButton, "System_PopupTitle_1", "System_AccountMessage_6", "System_Popup_11", "System_Popup_12")
            ?.AddOnClosed(static () =>
            {
                Bridge.SignOut();
                EventManager.Instance.DispatchEvent(EventType.AccountFlow);
            });
    }

    private IEnumerator<Wait> AutoSignInEmail()
    {
        if (Service.GetPlayer().TryGetLinkedChannel(IDProviderConstants.EMAIL_CHANNEL_CODE, out _) && Service.GetIDProvider<IEmailAuth>() is { } email)
        {
            var signIn = Ask(email.SignInSilently);
            yield return signIn;
            EmailManageEnabled = signIn.Result.IsSuccess;
        }
        GoOn(EAuthStep.GET_WITHDRAW_STATUS);
    }
}
