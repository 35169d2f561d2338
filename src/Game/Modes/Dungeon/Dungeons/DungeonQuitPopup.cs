using Honeymoor.Game.Field;

namespace Honeymoor.Game.Modes.Dungeon.Dungeons;

/// <summary>Asks whether the party shall run away.</summary>
public sealed class DungeonQuitPopup : BasePopup
{
    public DungeonQuitPopup()
    {
        nameTID = "UI_Dungeon_Quit_Title";
        descTID = "UI_Dungeon_Quit_Desc";
        confirmTID = "UI_Dungeon_Quit";
    }

    public override void OnClickConfirm()
    {
        base.OnClickConfirm();
        Runtime.ReportLostDungeon(FightEnd.Left);
        DataManager.Instance.LeaveDungeon();
    }

    protected override Control CreateLayout() => Wire(new Dialog { Content = [Description()], Buttons = [CancelButton(), ConfirmButton(ButtonKind.Danger)] });
}
