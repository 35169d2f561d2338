/*
 * Talks to the push server: registrations go to the API host of the zone, consent requests to the
 * address in the constant pushUrl. Each method looks up its address, traces the request and hands
 * it to the network manager, with a callback from Hear that turns the raw answer into a result and
 * a typed response.
 */
namespace Korvath.Service.Internal;

/// <inheritdoc cref="IPushServer"/>
public sealed class PushServer(IService service) : IPushServer
{
    private const string TypeName = "Korvath.Service.Push.Server.Internal.PushServer";

    public void RegisterPush(
        PushServerRegisterPushRequestHeaders header, PushServerRegisterPushRequestBody request,
        ResultDelegate<IResult, PushServerRegisterPushResponse>? listener)
    {
        const string method = "RegisterPush(header, request, listener)";
        // Needs a zone with a host; the registration routine makes sure with HasApiHost and
        // otherwise ends with 30048006.
        ServiceConstants.TryGetHost(service.GetConfiguration().GetZone(), out var host);
        Trace(method, header, request, "ApiHost", host);
        service.GetNetworkManager().CreatePost(
            UrlUtility.Combine(host, "push", "v4", "devices"), header.ToDictionary(), Json.ToJson(request), Hear(method, listener));
    }

    public void GetPushAllow(
        PushServerPushAllowRequestHeaders header, PushServerGetPushAllowRequestBody request,
        ResultDelegate<IResult, PushServerGetPushAllowResponse>? listener)
    {
        const string method = "GetPushAllow(header, request, listener)";
        // FindAllowUrl traces the request as well, so the log shows the bare pushUrl, without path
        // or query.
        var url = UrlUtility.CombineQuery(FindAllowUrl(method, header, request), request.ToQuery());
        service.GetNetworkManager().CreateGet(url, header.ToDictionary(), Hear(method, listener));
    }

    public void SetPushAllow(
        PushServerPushAllowRequestHeaders header, PushServerSetPushAllowRequestBody request,
        ResultDelegate<IResult, PushServerSetPushAllowResponse>? listener)
    {
        const string method = "SetPushAllow(header, request, listener)";
        var url = FindAllowUrl(method, header, request);
        service.GetNetworkManager().CreatePost(url, header.ToDictionary(), request.ToJsonString(), Hear(method, listener));
    }

    private string FindAllowUrl(string method, object header, object request)
    {
        service.GetVexa2().TryGetConstants("pushUrl", out string? url);
        Trace(method, header, request, "PushUrl", url);
        return UrlUtility.Combine(url, "v1", "push", "allow");
    }

    private static void Trace(string method, object header, object request, string urlTag, string? url)
    {
        var trace = new Trace(TypeName, method);
        // Leaves before the JSON is built, which would be wasted work while tracing is off.
        if (!trace.IsOn) return;
        trace.Log("Param.RequestHeaders", JsonComplex.ToJson(header));
        trace.Log("Param.RequestBody", JsonComplex.ToJson(request));
        trace.Log(urlTag, url);
    }

    /// <summary>
    /// T is a struct, so the listener receives a value and not null even when the request failed;
    /// it must look at the result first.
    /// </summary>
    private static ResultDelegate<IResult, byte[]?> Hear<T>(string method, ResultDelegate<IResult, T>? listener) where T : struct, IIsSuccess => (sent, body) =>
    {
        NetworkManagerUtility.GetResultAndResponse<T>(sent, body, JsonComplex.TryGetFromBytearray, out var result, out var response, TypeName, method);
        // A success is replaced by a plain result with code 0. A failure passes unchanged, because
        // Operation.HasFailed reads its TotalCode and details.
        listener?.Invoke(result.IsSuccess ? ResultFactory.CreateResult(0) : result, response);
    };
}
