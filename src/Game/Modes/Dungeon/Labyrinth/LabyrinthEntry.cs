using Network;

namespace Honeymoor.Game.Modes.Dungeon.Labyrinth;

/// <summary>The way into the labyrinth. The field is left only when the server has agreed.</summary>
internal static class LabyrinthEntry
{
    private const long MapID = 5301;

    private static DataManager Player => DataManager.Instance;

    /// <summary>Asks first: a run costs a ticket.</summary>
    public static void Ask()
    {
        var tickets = Player.BrevansData.GetGoods(eDefineGoods.LabyrinthTicket);
        if (tickets < 1)
        {
            SystemMessagePopup.Show(SystemMessagePopup.ButtonType.OneButton, "UI_Maze_Enter_Title", "UI_Maze_Enter_None", "UI_Common_1", "");
            return;
        }
        if (SystemMessagePopup.Show(SystemMessagePopup.ButtonType.TwoButton, "UI_Maze_Enter_Title", "UI_Maze_Enter_Desc", "UI_Maze_Enter_Yes", "UI_Common_2")
            is not { } question) return;
        question.SetDescTID("UI_Maze_Enter_Desc", tickets);
        question.SetText();
        question.AddOnConfirmClicked(Enter);
    }

    /// <summary>Tells the server who is in the labyrinth, so that a new connection knows it, too.</summary>
    public static void SaveParty(FormationData party)
    {
        var (client, name, slots) = (NetworkManager.Instance.Client, party.Name, party.ToSlotList());
        Player.SetFormationData(eDefinePresetType.PresetLabyrinth, 0, name, slots);
        client.Owe(() => client.ReqSavePreset(eDefinePresetType.PresetLabyrinth, 0, name, slots), outlivesConnection: true);
    }

    /// <summary>The party of the field goes.</summary>
    private static void Enter()
    {
        SaveParty(Player.GetFormationData(eDefinePresetType.PresetField, Player.FormationNum));
        var client = NetworkManager.Instance.Client;
        client.Owe(() => client.ReqEnterMap(MapID, 1));
    }
}
