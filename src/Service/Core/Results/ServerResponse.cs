namespace Korvath.Service;

public interface IResponse
{
    int ErrorCode { get; }

    string? ErrorMessage { get; }
}

public interface IErrorCause
{
    string? ErrorCause { get; }
}

public interface IServerResponse : IResponse, IErrorCause, IIsSuccess;

/// <summary>What every answer of the platform servers begins with.</summary>
public struct ServerResponse : IServerResponse
{
    [JsonKey("errorCode")]
    public int ErrorCode { get; set; }

    [JsonKey("errorMessage")]
    public string? ErrorMessage { get; set; }

    [JsonKey("errorCause")]
    public string? ErrorCause { get; set; }

    public readonly bool IsSuccess => ErrorCode == 0;
}
