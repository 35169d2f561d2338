/*
 * Requests the withdrawal of the account once the box is ticked and the button is pressed. The
 * toggle drives the button's state, and each time the popup is enabled both are set back.
 */
using Honeymoor.Game.Service;

namespace Honeymoor.Game.Features.Settings.Accounts;

/// <summary>Asks twice before an account is given up: the button works only once the player has ticked that they understand.</summary>
public sealed class AccountDeletePopup : BasePopup
{
    private readonly Toggle _checkButton = new();
    /// <summary>
    /// Null until CreateLayout has run; OnEnabled relies on it.
    /// </summary>
    private Button _confirm = null!;

    public AccountDeletePopup()
    {
        nameTID = "UI_Account_Delete";
        descTID = "UI_Account_Delete_Desc";
        confirmTID = "UI_Account_Delete";
        cancelTID = "System_Popup_12";
    }

    public override void OnClickConfirm()
    {
        // Holds the rule even if the call doesn't come from the enabled button.
        if (!_checkButton.IsOn) return;
        base.OnClickConfirm();
        ZED5Manager.Instance.TryWithdraw();
    }

    protected override Control CreateLayout()
    {
        // Reads the field when the toggle changes, so it may be attached before the button exists.
        _checkButton.Changed += isOn => _confirm.IsEnabled = isOn;
        return Wire(new Dialog
        {
            Content = [Description(), Setting("UI_Account_Delete_Check", _checkButton)],
            Buttons = [CancelButton(), _confirm = ConfirmButton(ButtonKind.Danger)],
        });
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        _checkButton.SetSilently(false);
        _confirm.IsEnabled = false;
    }
}
