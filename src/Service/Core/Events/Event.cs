namespace Korvath.Service.Internal;

/// <inheritdoc cref="IEvent"/>
public sealed class Event : IEvent, IInitialize, IReset
{
    public Event()
    {
        var engineEvent = ServiceHost.Current.Runtime.Scenes.Persistent.AddNew("EngineEvent").AddComponent<EngineEvent>();
        engineEvent.OnUpdate = () => OnUpdateEvent?.Invoke();
        engineEvent.OnResume = () => OnResumeEvent?.Invoke();
        engineEvent.OnPauseGame = () => OnPauseEvent?.Invoke();
        engineEvent.OnQuitGame = () => OnQuitEvent?.Invoke();
    }

    public NotificationDelegate? OnUpdateEvent { get; set; }

    public NotificationDelegate? OnPauseEvent { get; set; }

    public NotificationDelegate? OnResumeEvent { get; set; }

    public NotificationDelegate? OnQuitEvent { get; set; }

    public NotificationDelegate<Uri>? OnDeepLinkEvent { get; set; }

    public void Initialize() { }

    /// <summary>Listeners stay: they belong to whoever added them.</summary>
    public void Reset() { }
}
