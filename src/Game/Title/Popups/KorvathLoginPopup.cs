/*
 * Copies the typed ID and name and the chosen kind of code to the network client on confirming;
 * OtpLoginPopup later adds the code itself to the same client.
 */
using Network;

namespace Honeymoor.Game.Title.Popups;

/// <summary>Staff tell who they are, and which kind of code they will bring.</summary>
public sealed class KorvathLoginPopup : BasePopup
{
    private readonly InputField _hxIdText = new();
    private readonly InputField _hxNameText = new();
    private readonly TabBar _otpButton = new();

    public KorvathLoginPopup()
    {
        nameTID = "UI_Staff_Title";
        confirmTID = "System_Popup_11";
    }

    public override void OnClickConfirm()
    {
        var client = NetworkManager.Instance.Client;
        (client.HxID, client.HxName, client.HxOtpType) = (_hxIdText.Text, _hxNameText.Text, (short)(_otpButton.Selected + 1));
        base.OnClickConfirm();
    }

    protected override Control CreateLayout()
    {
        // The order of the tabs decides the stored number, so swapping them changes what the
        // client is told.
        _otpButton.Add(Tab("UI_Staff_App"));
        _otpButton.Add(Tab("UI_Staff_Message"));
        return Wire(new Dialog
        {
            Content = [Text("UI_Staff_ID"), _hxIdText, Text("UI_Staff_Name"), _hxNameText, _otpButton],
            Buttons = [ConfirmButton()],
        });
    }
}
