namespace Honeymoor.Server.Requests;

/// <summary>The request can't be granted. Whatever it has changed is taken back.</summary>
internal sealed class Refusal(eErrorCode code) : Exception(code.ToString())
{
    public eErrorCode Code { get; } = code;
}
