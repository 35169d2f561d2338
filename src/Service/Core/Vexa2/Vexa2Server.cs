/*
 * Builds the GET request for the constants and turns the answer into a result and a response for
 * the listener. Request takes the address from SetUrl or else the zone's host, adds path and
 * query, checks the whole and gives it to the network manager. If it can't send, Refuse tells the
 * listener before Request returns.
 */
namespace Korvath.Service.Core.Vexa2.Internal;

/// <summary>Asks the zone's server for the constants.</summary>
public sealed class Vexa2Server(IService service, INetworkManager networkManager) : IVexa2Server, IVexa2ServerExtension
{
    private const string LocaleCode = "ko_kr";

    private static readonly Trace Trace =
        new("Korvath.Service.Vexa2.Server.Internal.Vexa2Server", "Request(zone, gameCode, packageVersion, checksum, listener)");

    /// <summary>
    /// While null or empty, the zone's host is used; otherwise this one serves for all zones.
    /// </summary>
    private string? _url;

    public IVexa2ServerExtension GetExtension() => this;

    public bool SetUrl(string url)
    {
        if (!ServiceHost.Current.Settings.IsDeveloper) return false;
        // Taken as it is; Request checks the finished address. Empty text switches back to the
        // zone's host.
        _url = url;
        return true;
    }

    public void Request(string? zone, string? gameCode, string packageVersion, string? checksum, ResultDelegate<IResult, Vexa2Response>? listener)
    {
        Trace.Log("Param.Zone", zone);
        Trace.Log("Param.GameCode", gameCode);
        Trace.Log("Param.PackageVersion", packageVersion);
        Trace.Log("Param.Checksum", checksum);
        var host = _url;
        if (string.IsNullOrEmpty(host) && !ServiceConstants.TryGetHost(zone, out host))
        {
            Refuse("can't get host", zone);
            return;
        }
        // Version "5.0" gives a path ending in "/korvaths/versions/5.0", followed by
        // "?localeCode=ko_kr" and the other pairs.
        var url = UrlUtility.CombineQuery(
            UrlUtility.Combine(host, "vexa2", "v4", "constants", "korvaths", "versions", packageVersion),
            new Dictionary<string, string?>
            {
                ["localeCode"] = LocaleCode,
                ["timezone"] = service.GetDeviceInfo().GetTimeZoneForDaylightSavingTime(),
                ["checksum"] = checksum,
            });
        if (!UrlUtility.IsValidHttpOrHttpsUrl(url))
        {
            Refuse("url is invalid", url);
            return;
        }
        var headers = new Dictionary<string, string?> { ["Accept"] = "application/json", ["GameCode"] = gameCode };
        networkManager.CreateGet(url, headers, (IResult answer, byte[]? body) =>
        {
            var isGood = NetworkManagerUtility.GetResultAndResponse<Vexa2Response>(
                answer, body, Vexa2Response.TryGetFromJsonBytearray, out var result, out var response);
            // The response goes along with a failure too, because the caller needs its error code
            // to recognise constants that weren't modified.
            listener?.Invoke(isGood ? ResultFactory.CreateResult(0, null, (IDetailResult)result) : result, response);
        });

        void Refuse(string message, string? detail) =>
            listener?.Invoke(Trace.Return(ResultFactory.CreateResult(ErrorType.UNKNOWN, message, 0, detail)), default);
    }
}
