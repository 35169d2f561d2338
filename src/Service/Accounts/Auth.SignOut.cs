namespace Korvath.Service.Internal;

// The way out, and how far it is to the server.
public partial class Auth
{
    private static readonly Trace SignOutTrace = new(TypeName, "SignOut(listener)");
    private static readonly Trace PingTrace = new(TypeName, "PingLatency(header, listener)");

    public void SignOut(ResultDelegate<IResult>? listener)
    {
        SignOutTrace.Log("Param");
        if (!IsServiceInitialized())
        {
            listener?.Invoke(SignOutTrace.Refuse(ResultFactory.CreateResult(ServiceNotInitialized, "Service is Not initialized.")));
            return;
        }
        // The log names the player, so it comes before they are forgotten.
        _log.SendSignOut();
        _signOuts++;
        _playerSetter.Clear();
        _playerSetter.Refresh();
        OnSignOutEvent?.Invoke(this);
        listener?.Invoke(SignOutTrace.Return(ResultFactory.CreateResult(0, "Success")));
    }

    public void PingLatency(AuthRequestHeaders requestHeaders, PingLatencyRequestBody requestBody, ResultDelegate<IResult, PingLatencyResponse>? listener)
    {
        PingTrace.Log("RequestHeaders", requestHeaders);
        var vexa2 = _service.GetVexa2();
        vexa2.TryGetConstants("latencyUrl", out string? url);
        vexa2.TryGetConstants("latencyUrlChance", out int chance);
        var obstacle = !IsServiceInitialized() ? ResultFactory.CreateResult(ServiceNotInitialized, "Service is Not initialized.")
            : !UrlUtility.IsValidHttpOrHttpsUrl(url) ? ResultFactory.CreateResult(ErrorType.INVALID_PARAM, "No RequestURL")
            : chance <= GenerateRandomUtility.RandomNumber(1, 100) ? ResultFactory.CreateResult(ErrorType.FAILURE, "Ping is Not Available.")
            : null;
        if (obstacle is not null)
        {
            listener?.Invoke(PingTrace.Refuse(obstacle), new PingLatencyResponse());
            return;
        }
        _networkManager.CreateGet(url, requestHeaders.ToDictionary(), (ResultDelegate<IResult, byte[]?>)((sent, body) =>
        {
            var response = new PingLatencyResponse();
            IResult result;
            if (_networkManager.IsNetworkError(sent.TotalCode)) result = ResultFactory.CreateResult(ErrorType.NETWORK_UNAVAILABLE);
            else if (!PingLatencyResponse.TryGetFromJsonBytearray(body, out var read) || read is null)
                result = ResultFactory.CreateResult(ErrorType.JSON_PARSING_FAIL, sent.DetailCode, sent.DetailRawData);
            else (response, result) = (read, ResultFactory.CreateResult(0, "Success", sent));
            PingTrace.Return(result);
            PingTrace.Test("Return.Response", result.IsSuccess, response);
            listener?.Invoke(result, response);
        }));
    }

    /// <summary>Follows a sign-in, which doesn't wait for it. A server that gave no address has refused, so nothing was measured.</summary>
    private void MeasureLatency()
    {
        var start = DateTimeUtility.ToTimestampMilliseconds(DateTimeUtility.UtcNow);
        PingLatency(CreateRequestHeaders(true), new PingLatencyRequestBody(), (result, response) =>
        {
            if (result.IsSuccess && response.IsSuccess)
                _log.SendPingLatency(response.ServerIp!, start, DateTimeUtility.ToTimestampMilliseconds(DateTimeUtility.UtcNow) - start);
        });
    }
}
