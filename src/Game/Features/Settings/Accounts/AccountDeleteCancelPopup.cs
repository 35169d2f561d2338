using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Game.Service;
using Korvath.Service;

namespace Honeymoor.Game.Features.Settings.Accounts;

/// <summary>The account is to be deleted: its owner keeps it, or begins anew. Guests hear that they can't have both.</summary>
public sealed class AccountDeleteCancelPopup : BasePopup
{
    private readonly Label _withdrawTimeText = new() { Align = TextAlign.Center, Fit = TextFit.Wrap, Size = 36f };
    private string _withdrawTime = "";

    public AccountDeleteCancelPopup()
    {
        nameTID = "UI_Account_DeleteCancel_Title";
        confirmTID = "UI_Account_DeleteCancel_Keep";
        cancelTID = "UI_Account_DeleteCancel_NewGame";
    }

    /// <summary>Opens when there is something to decide.</summary>
    /// <param name="isAnswered">The account server could be asked.</param>
    /// <param name="status">A <see cref="WithdrawStatus"/>.</param>
    /// <param name="time">When the account will be gone.</param>
    public void SetData(bool isAnswered, int status, string time)
    {
        var isPending = isAnswered && status == (int)WithdrawStatus.Pending;
        if (isPending) _withdrawTime = time;
        SetDescTID(ZED5Manager.Instance.IsAnyChannelConnectes() ? "UI_Account_DeleteCancel_Desc" : "UI_Account_DeleteCancel_Guest");
        SetPopupEnabled(isPending);
        SetText();
    }

    public override void SetText()
    {
        base.SetText();
        _withdrawTimeText.Text = Texts.Format("UI_Account_DeleteCancel_Time", _withdrawTime);
    }

    public override void OnClickConfirm()
    {
        base.OnClickConfirm();
        ZED5Manager.Instance.RequestWithdrawCanceled = true;
        SignInManager.Instance.RunAuthStep(SignInManager.EAuthStep.AUTH_REQUESTWITHDRAW_CANCEL);
    }

    /// <summary>The title offers the choice again.</summary>
    public override void OnClickClose()
    {
        GameEvents.AuthCanceled.Raise(true);
        base.OnClickClose();
    }

    protected override Control CreateLayout() => Wire(new Dialog
    {
        Content = [_withdrawTimeText, Description()],
        Buttons = [Button(cancelTID, OnClickNewGame, ButtonKind.Plain), ConfirmButton()],
    });

    private void OnClickNewGame()
    {
        ClosePopup();
        ZED5Manager.Instance.SignOut();
        EventManager.Instance.DispatchEvent(EventType.AccountFlow);
    }
}
