/*
 * Asks for confirmation before letters are deleted; SetDeleteMode picks the question for all
 * letters or for one, and SetText then applies the new descTID.
 */
namespace Honeymoor.Game.Features.Letters;

/// <summary>Asks before emptied letters go.</summary>
public sealed class MailDeletePopup : BasePopup
{
    public MailDeletePopup()
    {
        nameTID = "UI_Mail_Title";
    }

    public void SetDeleteMode(bool all)
    {
        descTID = all ? "UI_Mail_Delete_3" : "UI_Mail_Delete_2";
        SetText();
    }

    protected override Control CreateLayout() =>
        Wire(new Dialog { Content = [Description()], Buttons = [CancelButton(), ConfirmButton(ButtonKind.Danger)] });
}
