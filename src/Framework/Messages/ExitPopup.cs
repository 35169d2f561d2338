/*
 * Sets four text ids and lays out cancel and confirm buttons; nothing here quits the game, so
 * acting on the answer lies elsewhere.
 */
namespace Honeymoor.Framework;

/// <summary>Asks whether to leave the game.</summary>
public sealed class ExitPopup : BasePopup
{
    public ExitPopup()
    {
        nameTID = "System_Exit_Title";
        descTID = "System_Exit_Desc";
        confirmTID = "System_Exit_Confirm";
        cancelTID = "System_Exit_Cancel";
    }

    protected override Control CreateLayout() => Wire(new Dialog { Content = [Description()], Buttons = [CancelButton(), ConfirmButton(ButtonKind.Danger)] });
}
