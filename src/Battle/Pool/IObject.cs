namespace Shared.Pool;

/// <summary>A recycled object of a battle. The serial says who it is: the object itself may come back as somebody else.</summary>
public interface IObject
{
    long Serial { get; set; }

    /// <summary>False once it has ended; its owner then hands it back to the factory.</summary>
    bool IsRunning { get; }

    void Release();
}
