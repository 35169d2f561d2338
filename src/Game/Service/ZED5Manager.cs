using Korvath.Service;

namespace Honeymoor.Game.Service;

/// <summary>
/// The game's bridge to the publisher's service: apart from the steps of signing in, no other part of the game calls the
/// service itself. Each topic has its own file. A game that runs without the service goes on as if it were silent.
/// </summary>
public sealed partial class ZED5Manager : PersistentManager<ZED5Manager>, IPlayerAccount, IServiceBridge
{
    private const string GameCode = "drovel";

    /// <summary>Told with each login; every game log carries it.</summary>
    public string ServerGroup { get; set; } = "";

    /// <summary>No request to the service holds up the game.</summary>
    public bool IsWaiting => false;

    string IPlayerAccount.CommonLog => GetCommonLog();

    private IService? Service => Runtime.Services.Find<ServiceHost>() is null ? null : ServiceFactory.GetService();

    public void SetPlayerInfo(string worldID, string playerID) => Service?.GetPlayer().SetCharacterId(playerID);

    /// <summary>Hears of links that lead into the game; they are noted, and change nothing.</summary>
    public void AddDeepLinkEvent()
    {
        if (Service?.GetEvent() is not { } events) return;
        events.OnDeepLinkEvent -= OnDeepLinkEvent;
        events.OnDeepLinkEvent += OnDeepLinkEvent;
    }

    /// <summary>Closes the last window of the service; false when none is open.</summary>
    public bool CloseLastUI() => Service is { } service && service.IsInitialized() && service.CloseLastUi();

    private void OnDeepLinkEvent(Uri uri) => LogResult(
        "ZED5Manager::OnDeepLinkEvent", $"Scheme {uri.Scheme}, Query {uri.Query}, Host {uri.Host}, Action {uri.AbsolutePath.Trim('/')}");

    protected override void OnBecameInstance()
    {
        Runtime.Services.Add<IPlayerAccount>(this);
        Runtime.Services.Add<IServiceBridge>(this);
    }
}
