namespace Honeymoor.Game.Modes.Competitive.Arena;

/// <summary>Asks whether to leave a match that is shown again.</summary>
public sealed class ArenaQuitPopup : BasePopup
{
    public ArenaQuitPopup()
    {
        (nameTID, descTID, confirmTID) = ("UI_Arena_Quit", "UI_Arena_Quit_Desc", "UI_Arena_Quit");
    }

    public override void OnClickConfirm()
    {
        base.OnClickConfirm();
        DataManager.Instance.ExitArena(mapLoadReserved: true);
    }

    protected override Control CreateLayout() =>
        Wire(new Dialog { Content = [Description()], Buttons = [CancelButton(), ConfirmButton(ButtonKind.Danger)] });
}
