namespace Korvath.Service;

/// <summary>
/// The constants that the publisher's server sets for a game and zone: addresses, switches, times. A key that is absent, or
/// whose text is of another kind, gives false and an empty value. Look-ups may come from any thread.
/// </summary>
public interface IVexa2
{
    bool TryGetConstants(string key, out string? value);
    bool TryGetConstants(string key, out int value);
    bool TryGetConstants(string key, out float value);
    bool TryGetConstants(string key, out double value);
    bool TryGetConstants(string key, out bool value);

    /// <summary>Only the address of a web server that can be asked safely.</summary>
    bool TryGetUrlConstants(string key, out string? url);

    IVexa2Extension GetExtension();
}

public interface IVexa2Event
{
    /// <summary>Raised when constants were read from the device, and after each answer of the server.</summary>
    NotificationDelegate<IVexa2>? OnUpdateEvent { get; set; }
}

public interface IVexa2Update
{
    /// <summary>Asks the server. A failure counts as a success while what was fetched last is still valid.</summary>
    void Update(ResultDelegate<IResult>? listener);
}

public interface IVexa2Extension
{
    IVexa2Server GetServer();
    bool TryGetLocationData(out Vexa2LocationData location);
    bool TryGetConstantKeys(out string[] keys);

    /// <summary>The keys that were changed here since the last answer.</summary>
    bool TryGetModifiedConstantKeys(out string[] keys);

    /// <summary>Changes a constant until the game ends or fetches anew.</summary>
    bool SetConstants(string key, string value);

    /// <summary>Gives changed constants back what they had before their latest change; new ones stay.</summary>
    bool RevertConstants();
}

public interface IVexa2Server
{
    void Request(string? zone, string? gameCode, string packageVersion, string? checksum, ResultDelegate<IResult, Vexa2Response>? listener);
    IVexa2ServerExtension GetExtension();
}

public interface IVexa2ServerExtension
{
    /// <summary>Asks another server than the zone's; for developers alone.</summary>
    bool SetUrl(string url);
}
