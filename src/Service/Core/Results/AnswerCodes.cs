namespace Korvath.Service.Internal;

/// <summary>How one request numbers the troubles with its server.</summary>
internal readonly record struct AnswerCodes(int NoAddress, string NoAddressMessage, int Network, int Unreadable, int Refused)
{
    /// <summary>Tells a failure of the server in the words of the request.</summary>
    public IResult Judge(IResult result) => result.TotalCode switch
    {
        ErrorType.CLIENT_ERROR => ResultFactory.CreateResult(NoAddress, NoAddressMessage),
        ErrorType.NETWORK_UNAVAILABLE => ResultFactory.CreateResult(Network, "NetworkManager error", (IDetailResult)result),
        ErrorType.JSON_PARSING_FAIL => ResultFactory.CreateResult(Unreadable, "Json parse error", (IDetailResult)result),
        _ => ResultFactory.CreateResult(Refused, "Response error", (IDetailResult)result),
    };
}
