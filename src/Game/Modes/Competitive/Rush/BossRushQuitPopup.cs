namespace Honeymoor.Game.Modes.Competitive.Rush;

/// <summary>Asks whether to leave a run that is being shown. What it has brought stays.</summary>
public sealed class BossRushQuitPopup : BasePopup
{
    public BossRushQuitPopup()
    {
        (nameTID, descTID, confirmTID) = ("UI_Arena_Quit", "UI_BossRush_Quit_Desc", "UI_Arena_Quit");
    }

    public override void OnClickConfirm()
    {
        base.OnClickConfirm();
        DataManager.Instance.ExitBossRush(mapLoadReserved: true);
    }

    protected override Control CreateLayout() =>
        Wire(new Dialog { Content = [Description()], Buttons = [CancelButton(), ConfirmButton(ButtonKind.Danger)] });
}
