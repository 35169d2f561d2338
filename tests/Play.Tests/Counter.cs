namespace Honeymoor.Play.Tests;

/// <summary>Hears how often something happens.</summary>
internal sealed class Counter(EventType type, Action counted) : IEventListener
{
    public void UpdateEvent(EventData data)
    {
        if (data.Type == type) counted();
    }
}
