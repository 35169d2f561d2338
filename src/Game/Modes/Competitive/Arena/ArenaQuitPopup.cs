namespace Honeymoor.Game.Modes.Competitive.Arena;

/// <summary>Asks whether to leave a match that is shown again.</summary>
public sealed class ArenaQuitPopup() : QuitPopup("UI_Arena_Quit", "UI_Arena_Quit_Desc", "UI_Arena_Quit")
{
    protected override void Leave() => DataManager.Instance.ExitArena(mapLoadReserved: true);
}
