namespace Honeymoor.Framework;

/// <summary>Hears every event of the bus while it is registered and active, and picks its own by type.</summary>
public interface IEventListener
{
    /// <param name="data">Lent for the call only: neither the record nor its arguments may be kept.</param>
    void UpdateEvent(EventData data);
}
