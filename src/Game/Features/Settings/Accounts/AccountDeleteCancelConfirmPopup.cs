/*
 * Tells the player that the account is kept and then goes on with signing in. Confirming and
 * closing both let the base act first and then call GoOn, which runs the step TERMSOFSERVICE_SHOW.
 */
using Honeymoor.Game.Service;

namespace Honeymoor.Game.Features.Settings.Accounts;

/// <summary>The account stays. However this closes, the player is signed in next.</summary>
public sealed class AccountDeleteCancelConfirmPopup : BasePopup
{
    public AccountDeleteCancelConfirmPopup()
    {
        nameTID = "UI_Account_DeleteCancel_Title";
        descTID = "UI_Account_Kept_Desc";
        confirmTID = "System_Popup_11";
    }

    public override void OnClickConfirm()
    {
        base.OnClickConfirm();
        GoOn();
    }

    public override void OnClickClose()
    {
        base.OnClickClose();
        GoOn();
    }

    protected override Control CreateLayout() => Wire(new Dialog { Content = [Description()], Buttons = [ConfirmButton()] });

    /// <summary>
    /// Shared by both ways out, so that neither can leave the sign-in without its next step.
    /// </summary>
    private static void GoOn() => SignInManager.Instance.RunAuthStep(SignInManager.EAuthStep.TERMSOFSERVICE_SHOW);
}
