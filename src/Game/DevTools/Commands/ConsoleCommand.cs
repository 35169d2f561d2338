using Network;

namespace Honeymoor.Game.DevTools;

/// <summary>The commands of the developers' console. Each is typed by the name of its method.</summary>
public static partial class ConsoleCommand
{
    private static Runtime Runtime => GlobalManager.Instance.Runtime;

    private static Client Client => NetworkManager.Instance.Client;

    /// <summary>Hands the commands to the console of a game that was started for developers.</summary>
    public static void RegisterCommandHandlers() => Runtime.Services.Find<DeveloperTools>()?.Console.Register(typeof(ConsoleCommand));
}
