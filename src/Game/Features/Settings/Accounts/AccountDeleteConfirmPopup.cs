namespace Honeymoor.Game.Features.Settings.Accounts;

/// <summary>The account will be deleted. There is nothing left to do here but to go.</summary>
public sealed class AccountDeleteConfirmPopup : BasePopup
{
    public AccountDeleteConfirmPopup()
    {
        nameTID = "UI_Account_Delete";
        descTID = "UI_Account_Deleted_Desc";
        confirmTID = "System_Popup_11";
    }

    protected override Control CreateLayout() => Wire(new Dialog { Content = [Description()], Buttons = [ConfirmButton()] });
}
