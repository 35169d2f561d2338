namespace Korvath.Service;

/// <summary>
/// Asks the publisher's servers. Requests wait in line, at most so many run at a time, each is sent once and answered once.
/// May be called from any thread; listeners hear on the game's, but for requests without an address, which are refused at once.
/// </summary>
public interface INetworkManager
{
    void CreateGet(string? url, IReadOnlyDictionary<string, string?>? headers, ResultDelegate<IResult, string>? listener);
    void CreateGet(string? url, IReadOnlyDictionary<string, string?>? headers, ResultDelegate<IResult, byte[]?>? listener);
    bool IsGetNetworkError(int totalCode);

    /// <param name="payload">JSON.</param>
    void CreatePost(string? url, IReadOnlyDictionary<string, string?>? headers, string? payload, ResultDelegate<IResult, string>? listener);

    /// <inheritdoc cref="CreatePost(string?, IReadOnlyDictionary{string, string?}?, string?, ResultDelegate{IResult, string}?)"/>
    void CreatePost(string? url, IReadOnlyDictionary<string, string?>? headers, string? payload, ResultDelegate<IResult, byte[]?>? listener);

    /// <param name="parameters">Sent as a form.</param>
    void CreatePost(
        string? url, IReadOnlyDictionary<string, string?>? headers, IReadOnlyDictionary<string, string?> parameters,
        ResultDelegate<IResult, string>? listener);

    /// <inheritdoc cref="CreatePost(string?, IReadOnlyDictionary{string, string?}?, IReadOnlyDictionary{string, string?}, ResultDelegate{IResult, string}?)"/>
    void CreatePost(
        string? url, IReadOnlyDictionary<string, string?>? headers, IReadOnlyDictionary<string, string?> parameters,
        ResultDelegate<IResult, byte[]?>? listener);

    bool IsPostNetworkError(int totalCode);

    /// <summary>No server was reached, or no address was given.</summary>
    bool IsNetworkError(int totalCode);

    /// <summary>A server answered with an error's status.</summary>
    bool IsHttpError(int totalCode);
}

public interface INetworkManagerLog
{
    /// <summary>Posts a batch of logs, compressed.</summary>
    /// <param name="timeout">In seconds; 0 for none.</param>
    void CreateLog(string? url, LogRequest logRequest, int timeout, ResultDelegate<IResult>? listener);
}

/// <summary>A request's body that knows its own JSON.</summary>
public interface IServerRequest
{
    string? GetPayload();
}
