namespace Korvath.Service;

/// <summary>Ties together what was logged in one sitting.</summary>
public interface ILogSession
{
    /// <summary>Empty before the service starts.</summary>
    string SessionID { get; }

    /// <summary>Carries the new id.</summary>
    NotificationDelegate<ILogSession, string>? OnSessionUpdateEvent { get; set; }
}

/// <inheritdoc cref="ILogSession"/>
public sealed class LogSession(IDeviceInfo deviceInfo, IVexa2 vexa2, IEvent sdkEvent) : ILogSession, IInitialize, IReset
{
    private const float TERM_REFRESH_SESSION_SECONDS_DEFAULT = 1800f;
    private const float TERM_REFRESH_SESSION_SECONDS_MAX = 43200f;

    private readonly Clock _clock = ServiceHost.Current.Runtime.Clock;
    private double _lastRealtimeSinceStartup;

    public string SessionID { get; private set; } = "";

    public NotificationDelegate<ILogSession, string>? OnSessionUpdateEvent { get; set; }

    public void Initialize()
    {
        Reset();
        Renew();
        // On a desktop the game goes on while the player looks at something else.
        if (!deviceInfo.IsMobile()) return;
        sdkEvent.OnPauseEvent += OnPause;
        sdkEvent.OnResumeEvent += OnResume;
    }

    /// <summary>The id stays.</summary>
    public void Reset()
    {
        sdkEvent.OnPauseEvent -= OnPause;
        sdkEvent.OnResumeEvent -= OnResume;
    }

    private void OnPause() => _lastRealtimeSinceStartup = _clock.RealTime;

    private void OnResume()
    {
        var isSet = vexa2.TryGetConstants("sessionIdTimeout", out float timeout) && timeout is > 0f and < TERM_REFRESH_SESSION_SECONDS_MAX;
        if (_clock.RealTime - _lastRealtimeSinceStartup > (isSet ? timeout : TERM_REFRESH_SESSION_SECONDS_DEFAULT)) Renew();
    }

    private void Renew()
    {
        SessionID = GenerateRandomUtility.GenerateGuid();
        OnSessionUpdateEvent?.Invoke(this, SessionID);
    }
}
