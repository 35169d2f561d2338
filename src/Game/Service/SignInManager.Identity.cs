/*
 * Finds out whether the player still has to prove their identity and leads them through it in the
 * browser. The check goes on to the next step on success, or to the request when the answer is
 * NotVerified. After the request, a yes from the player leads back to the check, so the two steps
 * alternate until the check gives another answer or the player gives up.
 */
using Korvath.Service;
using Korvath.Service.Core.Utility;

namespace Honeymoor.Game.Service;

// Players who must prove who they are.
public sealed partial class SignInManager
{
    /// <summary>
    /// Compared with TotalCode, while the account answers such as NoPlayer are compared with
    /// DetailCode.
    /// </summary>
    private const int NotVerified = 30067312;

    private IEnumerator<Wait> AuthCheckIdentityVerification()
    {
        var check = Ask(Service.GetAuth().CheckIdentityVerification);
        yield return check;
        if (check.Result.IsSuccess) GoOn(EAuthStep.TERMSOFSERVICE_SHOWCOPPA);
        else if (check.Result.TotalCode == NotVerified) GoOn(EAuthStep.AUTH_REQUESTIDENTITYVERIFICATION);
        else GoOn(EAuthStep.FAILED, check.Result);
    }

    /// <summary>The page is open in the browser, and the player says when they are done there.</summary>
    private IEnumerator<Wait> AuthRequestIdentityVerification()
    {
        // The result isn't read here; whether the proof worked shows only in the next check.
        yield return Ask(Service.GetAuth().RequestIdentityVerification);
        var answer = new CallbackToYieldInstruction<bool>();
        Service.GetCommonUi().CreatePopupBuilder()
            .SetTitle(Texts.Find("UI_Account_Identity_Title"))
            .SetMessage(Texts.Find("UI_Account_Identity_Desc"))
            .SetButton(PopupButtonClickType.Positive, Texts.Find("UI_Account_Identity_Done"), (_, popup, _) =>
            {
                // Answered before closing, since the callback given to Show answers no.
                answer.Callback(true);
                popup.Close();
            })
            .Show(() => answer.Callback(false));
        yield return answer;
        // A yes is only the player's word, so the server is asked again before the flow moves on.
        if (answer.Result) GoOn(EAuthStep.AUTH_CHECKIDENTITYVERIFICATION);
        else GoOn(EAuthStep.FAILED, ResultFactory.CreateResult(ErrorType.USER_CANCELED));
    }
}
