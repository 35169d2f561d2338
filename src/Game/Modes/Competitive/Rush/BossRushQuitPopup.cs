namespace Honeymoor.Game.Modes.Competitive.Rush;

/// <summary>Asks whether to leave a run that is being shown. What it has brought stays.</summary>
public sealed class BossRushQuitPopup() : QuitPopup("UI_Arena_Quit", "UI_BossRush_Quit_Desc", "UI_Arena_Quit")
{
    protected override void Leave() => DataManager.Instance.ExitBossRush(mapLoadReserved: true);
}
