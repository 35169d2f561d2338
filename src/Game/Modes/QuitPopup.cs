namespace Honeymoor.Game.Modes;

/// <summary>Base of the questions whether to leave a fight before its end.</summary>
public abstract class QuitPopup : BasePopup
{
    protected QuitPopup(string titleTID, string descriptionTID, string quitTID) => (nameTID, descTID, confirmTID) = (titleTID, descriptionTID, quitTID);

    public sealed override void OnClickConfirm()
    {
        base.OnClickConfirm();
        Leave();
    }

    protected abstract void Leave();

    protected sealed override Control CreateLayout() =>
        Wire(new Dialog { Content = [Description()], Buttons = [CancelButton(), ConfirmButton(ButtonKind.Danger)] });
}
