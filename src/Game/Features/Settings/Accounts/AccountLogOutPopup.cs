/*
 * Signs the player out on confirmation and leads them to the title. The description is picked at
 * each opening by whether any channel is linked.
 */
using Honeymoor.Game.Service;

namespace Honeymoor.Game.Features.Settings.Accounts;

/// <summary>Asks before the player leaves their account. Guests hear who will know them again.</summary>
public sealed class AccountLogOutPopup : BasePopup
{
    public AccountLogOutPopup()
    {
        nameTID = "UI_Account_LogOut";
        confirmTID = "UI_Account_LogOut";
        cancelTID = "System_Popup_12";
    }

    public override void OpenPopup()
    {
        // Chosen here and not in the constructor, because a channel may be linked after the popup
        // was made.
        SetDescTID(ZED5Manager.Instance.IsAnyChannelConnectes() ? "UI_Account_LogOut_Desc" : "UI_Account_LogOut_Guest");
        base.OpenPopup();
        SetText();
    }

    public override void OnClickConfirm()
    {
        base.OnClickConfirm();
        // Signing out comes first, so the title doesn't load with the old account still signed in.
        ZED5Manager.Instance.SignOut();
        AccountScreens.GoToTitle();
    }

    protected override Control CreateLayout() => Wire(new Dialog { Content = [Description()], Buttons = [CancelButton(), ConfirmButton()] });
}
