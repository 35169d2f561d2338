namespace Korvath.Service.Internal;

/// <summary>Asks the device again when the player comes back: permissions may have changed meanwhile.</summary>
public sealed class EventToDeviceInfo(IEvent events, IInitializeAsync deviceInfo) : IInitialize, IReset
{
    public void Initialize()
    {
        Reset();
        events.OnResumeEvent += OnResume;
    }

    public void Reset() => events.OnResumeEvent -= OnResume;

    private void OnResume() => deviceInfo.Initialize(null);
}
