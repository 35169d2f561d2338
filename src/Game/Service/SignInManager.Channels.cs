/*
 * Takes the player through the steps that depend on the chosen channel. Each step waits for an
 * operation of the service, wrapped by Ask, and names its successor through GoOn. A provider's
 * sign-in leads to the finalize step, which branches: linking adds the channel to the present
 * player, otherwise the fetch finds out whether the channel has a player. A known player signs in;
 * a new one goes through the terms to sign-up and then to the same sign-in. Guests have no
 * provider and go straight to the terms.
 */
using Korvath.Service;
using Korvath.Service.Core.Utility;
using Network;

namespace Honeymoor.Game.Service;

// The channel that the player has chosen.
public sealed partial class SignInManager
{
    private const int SignedInWith = 2;

    /// <summary>What the account server answers when an account can't be added to the player's: it opens another party, or there is one of its kind already.</summary>
    private const int OwnedByAnother = 1201, LinkedAlready = 1204;

    private bool IsGuest => ChannelCode == IDProviderConstants.GUEST_CHANNEL_CODE;

    /// <summary>The title tells of failures itself. Whoever plays already hears of them here, unless they gave up or were asked something.</summary>
    private void Fail(IResult? result)
    {
        // Kept before the early return, so the result is available even when no toast is shown.
        FailedResult = result;
        if (!IsChannelLinking() || result is { ErrorType: ErrorType.USER_CANCELED } or { DetailCode: OwnedByAnother or LinkedAlready }) return;
        // NOT_SUPPORTED results are built in IDProviderSignIn with a text for the player, so their
        // message is shown; other errors get the general text.
        ToastMessage.ShowText(result is { ErrorType: ErrorType.NOT_SUPPORTED, Message: { } reason } ? reason : Texts.Find("System_AccountMessage_5"));
    }

    private IEnumerator<Wait> IDProviderSignIn()
    {
        if (IsGuest)
        {
            // A guest has nobody to ask, so this step counts as done at once.
            Bridge.SendFunnelGameLog(SignedInWith, 0);
            GoOn(EAuthStep.TERMSOFSERVICE_SHOW_FETCH_FAIL);
            yield break;
        }
        // The provider must exist and belong to the chosen channel, or the sign-in would run
        // against another one.
        if (CurrentIDProvider is not { } provider || provider.ChannelCode != ChannelCode)
        {
            GoOn(EAuthStep.FAILED, ResultFactory.CreateResult(ErrorType.NOT_SUPPORTED, Texts.Find("System_AccountMessage_5")));
            yield break;
        }
        if (provider is IEmailAuth && !Service.GetWebView().IsWebViewSupported())
        {
            GoOn(EAuthStep.FAILED, ResultFactory.CreateResult(ErrorType.NOT_SUPPORTED, Texts.Find("System_AccountMessage_8")));
            yield break;
        }
        // This comes before the sign-in, so that an account remembered by Apple or Google isn't
        // simply taken again. A failed sign-out is logged and doesn't stop the sign-in.
        yield return Wait.For(SignOutOfProvider());
        var signIn = Ask(provider.SignIn);
        yield return signIn;
        if (!signIn.Result.IsSuccess)
        {
            GoOn(EAuthStep.FAILED, signIn.Result);
            yield break;
        }
        // An email sign-in turns this on; signing in by another channel leaves an earlier true as
        // it is.
        EmailManageEnabled |= ChannelCode == IDProviderConstants.EMAIL_CHANNEL_CODE;
        Bridge.SendFunnelGameLog(SignedInWith, 0);
        NetworkManager.Instance.Client.ReqChannelConnect(ChannelCode);
        GoOn(EAuthStep.IDPROVIDER_FINALIZE);
    }

    /// <summary>Lets somebody else choose their account than whoever did last.</summary>
    private IEnumerator<Wait> SignOutOfProvider()
    {
        // The cast in the first arm gives the switch its type, to which the Google provider and
        // null convert. Channels other than these two yield null and have nothing to sign out of.
        var (provider, name) = ChannelCode switch
        {
            IDProviderConstants.APPLE_CHANNEL_CODE => ((IIDProviderSignOut?)Service.GetIDProvider<IAppleIDProvider>(), "SignOutAppleMobile"),
            IDProviderConstants.GOOGLE_CHANNEL_CODE => (Service.GetIDProvider<IGoogleIDProvider>(), "SignOutGoogleMobile"),
            _ => (null, ""),
        };
        if (provider is null) yield break;
        var signOut = Ask(provider.SignOut);
        yield return signOut;
        Bridge.LogResult($"SignInManager::{name}", signOut.Result);
    }

    /// <summary>Some sign-ins end in the browser, and the player says when.</summary>
    private IEnumerator<Wait> IDProviderFinalize()
    {
        // A provider that needs no finish in the browser skips the popup and goes on to the branch
        // at the end.
        if (CurrentIDProvider is IIDProviderFinishSignIn browser && browser.IsFinishSignInSupported())
        {
            var answer = new CallbackToYieldInstruction<bool>();
            Service.GetCommonUi().CreatePopupBuilder()
                .SetMessage(Texts.Find("UI_Account_FinishInBrowser"))
                .SetButton(PopupButtonClickType.Positive, Texts.Find("System_Popup_11"), (_, popup, _) =>
                {
                    // The yes is given before the popup closes, because the callback passed to
                    // Show answers no. In the other order the no could arrive first and end as
                    // USER_CANCELED.
                    answer.Callback(true);
                    popup.Close();
                })
                .Show(() => answer.Callback(false));
            yield return answer;
            if (!answer.Result)
            {
                GoOn(EAuthStep.FAILED, ResultFactory.CreateResult(ErrorType.USER_CANCELED));
                yield break;
            }
            var finish = Ask(browser.FinishSignIn);
            yield return finish;
            if (!finish.Result.IsSuccess)
            {
                GoOn(EAuthStep.FAILED, finish.Result);
                yield break;
            }
        }
        // While linking, the player already has an account in play, so the channel is added to it
        // instead of being looked up.
        GoOn(IsChannelLinking() ? EAuthStep.CHANNELMANAGER_LINK : EAuthStep.CHANNELMANAGER_FETCH);
    }

    private IEnumerator<Wait> ChannelManagerFetch()
    {
        var fetch = Ask(listener => Service.GetChannelManager().Fetch(ChannelCode, listener));
        yield return fetch;
        // NoPlayer isn't treated as a failure: the channel is new here, so the terms come next and
        // sign-up after them.
        if (fetch.Result.IsSuccess) GoOn(EAuthStep.CHANNELMANAGER_SIGNIN);
        else if (fetch.Result.DetailCode == NoPlayer) GoOn(EAuthStep.TERMSOFSERVICE_SHOW_FETCH_FAIL);
        else Refuse(fetch.Result);
    }

    private IEnumerator<Wait> ChannelManagerLink()
    {
        var link = Ask(listener => Service.GetChannelManager().Link(ChannelCode, listener));
        yield return link;
        if (link.Result.IsSuccess)
        {
            // A provider without a package name, or with the name \"Service\", is shown to the
            // player as \"Email\".
            var name = CurrentIDProvider?.PackageName is { } package && package != "Service" ? package : "Email";
            Service.GetCommonUi().CreateToastBuilder().SetMessage(Texts.Format("System_AccountMessage_1", name)).Show();
            EventManager.Instance.DispatchEvent(EventType.AccountChannelRefresh);
            GoOn(EAuthStep.SUCCESS);
            yield break;
        }
        // These two answers raise a popup of their own, which is why Fail shows no toast for them.
        // The step still ends as FAILED.
        if (link.Result.DetailCode is OwnedByAnother or LinkedAlready) EventManager.Instance.DispatchEvent(EventType.AccountLinkConfirmPopup);
        GoOn(EAuthStep.FAILED, link.Result);
    }

    private IEnumerator<Wait> ChannelManagerSignUp()
    {
        var channels = Service.GetChannelManager();
        // The guest overloads take no channel code, here and in ChannelManagerSignIn.
        var signUp = Ask(listener =>
        {
            if (IsGuest) channels.SignUp(listener);
            else channels.SignUp(ChannelCode, listener);
        });
        yield return signUp;
        if (signUp.Result.IsSuccess)
        {
            // The terms were shown before the account existed, so the agreements can be handed
            // over only now. Sign-in comes next, as signing up alone doesn't end the flow.
            PostAgreements();
            GoOn(EAuthStep.CHANNELMANAGER_SIGNIN);
        }
        else Refuse(signUp.Result);
    }

    private IEnumerator<Wait> ChannelManagerSignIn()
    {
        var channels = Service.GetChannelManager();
        if (!IsGuest) yield return Wait.For(SignOutOfProvider());
        var signIn = Ask(listener =>
        {
            if (IsGuest) channels.SignIn(listener);
            else channels.SignIn(ChannelCode, listener);
        });
        yield return signIn;
        // A WrongDevice answer names no next step: ResetDeviceKey shows a popup, and closing it
        // signs out and starts the account flow again.
        if (signIn.Result.IsSuccess)
        {
            GameEvents.AccountChannelPopup.Raise(false);
            EventManager.Instance.DispatchEvent(EventType.AccountChannelRefresh);
            PostAgreements();
            // The flow waits for the permission question and the registration, but neither outcome
            // is checked here, so a refusal doesn't stop the sign-in.
            yield return Wait.For(RegisterPushToken());
            // Guests, and channels not listed, are logged as 0.
            Bridge.SendAccountConnectionLog(ChannelCode switch
            {
                IDProviderConstants.GOOGLE_CHANNEL_CODE => 2,
                IDProviderConstants.APPLE_CHANNEL_CODE => 3,
                IDProviderConstants.EMAIL_CHANNEL_CODE => 4,
                _ => 0,
            });
            // Guests go to the identity check, while the others try a silent email sign-in that
            // moves on whatever its result.
            GoOn(IsGuest ? EAuthStep.AUTH_CHECKIDENTITYVERIFICATION : EAuthStep.AUTO_SIGN_IN_EMAIL);
        }
        else if (signIn.Result.DetailCode == WrongDevice) ResetDeviceKey();
        else Refuse(signIn.Result);
    }

    /// <summary>What proves who somebody is lasts for a while only, and they may have read the terms for longer. So they choose again.</summary>
    private void Refuse(IResult result) => GoOn(result.DetailCode == WrongToken ? EAuthStep.IDPROVIDERLISTBUILDER_SHOW : EAuthStep.FAILED, result);
}
