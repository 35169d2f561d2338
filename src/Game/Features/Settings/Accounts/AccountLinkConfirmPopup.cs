using Honeymoor.Game.Service;

namespace Honeymoor.Game.Features.Settings.Accounts;

/// <summary>The chosen account elsewhere has a party of its own: asks whether to leave this one and sign in there.</summary>
public sealed class AccountLinkConfirmPopup : BasePopup
{
    public AccountLinkConfirmPopup()
    {
        nameTID = "UI_Account_Link_Title";
        descTID = "UI_Account_Link_Desc";
        confirmTID = "UI_Account_LogOut";
        cancelTID = "System_Popup_12";
    }

    /// <summary>The title only has to begin anew.</summary>
    public bool IsAtTitle { get; init; }

    public override void OnClickConfirm()
    {
        base.OnClickConfirm();
        ZED5Manager.Instance.SignOut();
        if (IsAtTitle) EventManager.Instance.DispatchEvent(EventType.AccountFlow);
        else AccountScreens.GoToTitle();
    }

    protected override Control CreateLayout() => Wire(new Dialog { Content = [Description()], Buttons = [CancelButton(), ConfirmButton(ButtonKind.Danger)] });
}
