namespace Honeymoor.Game.Features.Settings.Accounts;

internal static class AccountScreens
{
    /// <summary>Leaves the game for the title, where somebody else may sign in.</summary>
    public static void GoToTitle()
    {
        EventManager.Instance.DispatchEvent(EventType.ExitMap);
        GlobalManager.Instance.LoadScene(GlobalManager.TitleScene);
    }
}
