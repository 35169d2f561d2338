namespace Honeymoor.Game.Modes.Dungeon.Tower;

/// <summary>Asks whether the party shall climb down again.</summary>
public sealed class TowerQuitPopup : BasePopup
{
    public TowerQuitPopup()
    {
        (nameTID, descTID, confirmTID) = ("UI_Tower_Quit_Title", "UI_Tower_Quit_Desc", "UI_Dungeon_Quit");
    }

    public override void OnClickConfirm()
    {
        base.OnClickConfirm();
        var floor = DataManager.Instance.TowerFloorTable?.Floor ?? 0;
        DataManager.Instance.ExitTower(mapLoadReserved: true);
        Runtime.ReportLostFloor(floor, TowerEnd.Left);
    }

    protected override Control CreateLayout() => Wire(new Dialog { Content = [Description()], Buttons = [CancelButton(), ConfirmButton(ButtonKind.Danger)] });
}
