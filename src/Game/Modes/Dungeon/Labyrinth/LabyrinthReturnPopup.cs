namespace Honeymoor.Game.Modes.Dungeon.Labyrinth;

/// <summary>Asks whether the run shall end here.</summary>
public sealed class LabyrinthReturnPopup() : QuitPopup("UI_Maze_GiveUp_Title", "UI_Maze_GiveUp_Desc", "UI_Maze_GiveUp_Yes")
{
    /// <summary>Asks the server to pay the run.</summary>
    public Action? GoHome { get; set; }

    protected override void Leave() => GoHome?.Invoke();
}
