/*
 * Builds the box for its button type; cancel appears only with two.
 */
namespace Honeymoor.Framework;

public sealed partial class SystemMessagePopup
{
    protected override Control CreateLayout()
    {
        var confirm = ConfirmButton();
        var dialog = Wire(new Dialog
        {
            Content = [Description()],
            Buttons = buttonType == ButtonType.TwoButton ? [CancelButton(), confirm] : [confirm],
        });
        // The question wants one of its own answers.
        dialog.CloseButton.SetActive(false);
        // Even with two buttons, confirm and not cancel stands in for the hidden close button.
        closeButton = confirm;
        return dialog;
    }
}
