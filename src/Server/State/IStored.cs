namespace Honeymoor.Server.State;

/// <summary>One thing that the server remembers of a player. It is replaced, never changed.</summary>
internal interface IStored
{
    /// <summary>Its key among things of its kind.</summary>
    long ID { get; }
}
