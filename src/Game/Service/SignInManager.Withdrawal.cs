/*
 * Carries the sign-in chain through accounts that are to be deleted and through the management of
 * an e-mail account. RunAuthStepAsync runs these routines as steps: they ask the service, wait for
 * its answer and may name the following step with GoOn. A routine that ends without GoOn ends the
 * chain, which is how a decision is left to the player. The popups then begin a new chain with
 * RunAuthStep, because GoOn only fills _next, and nothing reads that once the chain is over.
 */
using Korvath.Service;
using Korvath.Service.Core.Utility;

namespace Honeymoor.Game.Service;

// Accounts whose owner has asked for their end, and the e-mail account.
public sealed partial class SignInManager
{
    private IEnumerator<Wait> GetWithdrawStatus()
    {
        // This method isn't an iterator itself, so the flag falls as soon as the step is chosen,
        // before the request is sent. It rises again only when the answer is Pending.
        WithdrawPending = false;
        return GetWithdrawStatus(time =>
        {
            WithdrawPending = true;
            GameEvents.AccountDeleteCancelPopup.Raise(true, (int)WithdrawStatus.Pending, time);
        });
    }

    /// <param name="ask">Whether the owner of an account wants it back that will be gone at a time. The answer goes on.</param>
    private IEnumerator<Wait> GetWithdrawStatus(Action<string> ask)
    {
        var status = new ResultAndResponseDelegateToYieldInstruction<IResult, GetWithdrawStatusResponseData>(
            (Action<ResultDelegate<IResult, GetWithdrawStatusResponseData>>)Service.GetAuth().GetWithdrawStatus);
        yield return status;
        // Done signs out and fails, and None goes on to the terms of service. Pending only calls
        // ask, with an empty text in place of a missing time, and names no next step, so the chain
        // ends until the player answers.
        if (!status.Result.IsSuccess) GoOn(EAuthStep.FAILED, status.Result);
        else if (status.Response.PlayerStatus == WithdrawStatus.Done) LeaveGone();
        else if (status.Response.PlayerStatus == WithdrawStatus.None) GoOn(EAuthStep.TERMSOFSERVICE_SHOW);
        else if (status.Response.PlayerStatus == WithdrawStatus.Pending) ask(status.Response.WithdrawTime ?? "");
    }

    private IEnumerator<Wait> AuthRequestWithdrawCancel()
    {
        var request = Ask(listener => Service.GetAuth().RequestWithdraw(WithdrawRequestType.Cancel, listener));
        yield return request;
        if (request.Result.IsSuccess) EventManager.Instance.DispatchEvent(EventType.AccountDeleteCancelConfirmPopup);
        else GoOn(EAuthStep.FAILED, request.Result);
    }

    private IEnumerator<Wait> AuthRequestWithdrawRegister()
    {
        // On iOS the Apple provider is revoked first. If that fails, the routine ends before the
        // service is asked to register the deletion.
        if (Service.GetDeviceInfo().GetOsCode() == OsCode.iOS && Service.GetIDProvider<IAppleIDProvider>() is { } apple)
        {
            var revoke = Ask(apple.Revoke);
            yield return revoke;
            if (!revoke.Result.IsSuccess)
            {
                GoOn(EAuthStep.FAILED, revoke.Result);
                yield break;
            }
        }
        var request = Ask(listener => Service.GetAuth().RequestWithdraw(WithdrawRequestType.Register, listener));
        yield return request;
        if (request.Result.IsSuccess)
        {
            Service.GetPush().SetAllPushAllow(AllowType.Off, AllowType.Off, AllowType.Off, null);
            Service.GetPush().CancelAllLocalPush();
            StartAnew();
        }
        else GoOn(EAuthStep.FAILED, request.Result);
    }

    private IEnumerator<Wait> EmailAuthManageAccount()
    {
        if (Service.GetIDProvider<IEmailAuth>() is { } email)
        {
            var signIn = Ask(email.SignInSilently);
            yield return signIn;
            // Only a failed silent attempt leads to this second one. Its request replaces signIn,
            // so the check below reads the result of whichever ran last.
            if (!signIn.Result.IsSuccess) yield return signIn = Ask(email.SignIn);
            if (!signIn.Result.IsSuccess) yield return Wait.For(TellToast("UI_Account_EmailFailed"));
            else
            {
                Service.GetChannelManager().TryGetCredential(email.ChannelCode, out var credential);
                // The account page opens only after a fetch with this credential has succeeded.
                // Otherwise the e-mail provider is signed out again after the toast.
                var fetch = Ask(listener => Service.GetAuth().Fetch(credential, listener));
                yield return fetch;
                if (fetch.Result.IsSuccess) yield return Ask(email.ManageAccount);
                else
                {
                    yield return Wait.For(TellToast("UI_Account_EmailWrong"));
                    yield return Ask(email.SignOut);
                }
            }
        }
        GoOn(EAuthStep.IDPROVIDERLISTBUILDER_SHOW);
    }

    private static IEnumerator<Wait> TellToast(string tid)
    {
        const float readingSeconds = 2f;
        Service.GetCommonUi().CreateToastBuilder().SetMessage(Texts.Find(tid)).Show();
        yield return Wait.RealSeconds(readingSeconds);
    }

    /// <summary>Nobody comes back to a deleted account.</summary>
    private void LeaveGone()
    {
        Service.GetChannelManager().SignOut(null);
        GoOn(EAuthStep.FAILED, ResultFactory.CreateResult(ErrorType.NOT_SUPPORTED, Texts.Find("System_AccountMessage_2")));
    }

    /// <summary>
    /// Called from within a step, so GoOn is enough. AskForNewGame needs RunAuthStep for the same
    /// restart, as its button is pressed outside the chain.
    /// </summary>
    private void StartAnew()
    {
        _signsInNext = true;
        GoOn(EAuthStep.SERVICE_INITIALIZE);
    }

    /// <summary>
    /// Keeping the account begins the cancel step. The other button hands the time on to
    /// AskForNewGame, so that going back can show this popup again without another request.
    /// </summary>
    private void AskWhetherToKeep(string withdrawTime) => Service.GetCommonUi().CreatePopupBuilder()
        .SetTitle(Texts.Find("UI_Account_DeleteCancel_Title"))
        .SetMessage(Texts.Format("UI_Account_DeleteCancel_Time", withdrawTime))
        .SetButton(PopupButtonClickType.Positive, Texts.Find("UI_Account_DeleteCancel_Keep"), (_, popup, _) =>
        {
            popup.Close();
            RunAuthStep(EAuthStep.AUTH_REQUESTWITHDRAW_CANCEL);
        })
        .SetButton(PopupButtonClickType.Negative, Texts.Find("UI_Account_DeleteCancel_NewGame"), (_, popup, _) =>
        {
            popup.Close();
            AskForNewGame(withdrawTime);
        })
        .Show();

    private void AskForNewGame(string withdrawTime) => Service.GetCommonUi().CreatePopupBuilder()
        .SetTitle(Texts.Find("UI_Account_DeleteCancel_NewGame"))
        .SetButton(PopupButtonClickType.Positive, Texts.Find("System_Popup_11"), (_, popup, _) =>
        {
            popup.Close();
            Service.GetChannelManager().SignOut(null);
            _signsInNext = true;
            RunAuthStep(EAuthStep.SERVICE_INITIALIZE);
        })
        .SetButton(PopupButtonClickType.Negative, Texts.Find("System_Popup_12"), (_, popup, _) =>
        {
            popup.Close();
            AskWhetherToKeep(withdrawTime);
        })
        .Show();
}
