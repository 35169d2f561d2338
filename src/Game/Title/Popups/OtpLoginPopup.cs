using System.Globalization;
using Network;

namespace Honeymoor.Game.Title.Popups;

/// <summary>Asks staff for their one-time code, which goes along when a player is selected.</summary>
public sealed class OtpLoginPopup : BasePopup
{
    private readonly InputField _otpText = new();

    public OtpLoginPopup()
    {
        nameTID = "UI_Staff_Code";
        confirmTID = "System_Popup_11";
    }

    public override void OnClickConfirm()
    {
        NetworkManager.Instance.Client.HxOTP = int.TryParse(_otpText.Text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var code) ? code : 0;
        base.OnClickConfirm();
    }

    protected override Control CreateLayout() => Wire(new Dialog { Content = [_otpText], Buttons = [ConfirmButton()] });
}
