namespace Korvath.Service.Internal;

/// <summary>Tells the publisher's platform how players come and go. Each line gives the key of its log.</summary>
public sealed class AuthLog(IService service, IPlatformLog platformLog)
{
    private const int Account = 1;
    private const int Network = 201;

    public string? SendSignIn(int channelCode) =>
        platformLog.SendPlatformLog(Account, 2, new Dictionary<string, object?> { ["GameCode"] = GameCode, ["ChannelCode"] = channelCode });

    public string? SendSignOut() => platformLog.SendPlatformLog(Account, 3, new Dictionary<string, object?> { ["GameCode"] = GameCode });

    public string? SendSignUp() => platformLog.SendPlatformLog(Account, 5, new Dictionary<string, object?> { ["GameCode"] = GameCode });

    public string? SendLink(string channelId, int channelCode) => platformLog.SendPlatformLog(Account, 8, new Dictionary<string, object?>
    {
        ["ActionChannelUserId"] = channelId, ["ActionChannelType"] = channelCode, ["GameCode"] = GameCode,
    });

    /// <param name="serverIp">Who answered.</param>
    /// <param name="decimalTimestamp">When it was asked, in milliseconds of universal time.</param>
    /// <param name="latency">How long that took, in milliseconds.</param>
    public string? SendPingLatency(string serverIp, long decimalTimestamp, long latency) => platformLog.SendPlatformLog(Network, 3, new Dictionary<string, object?>
    {
        ["serverIp"] = serverIp,
        ["clientIp"] = service.GetPlayer().GetClientIp(),
        ["decimalTimestamp"] = decimalTimestamp,
        ["latency"] = latency,
        ["networkKind"] = service.GetDeviceInfo().GetNetworkKind(),
        ["carrier"] = service.GetDeviceInfo().GetNetworkCarrierName(),
    });

    private string? GameCode => service.GetConfiguration().GetGameCode();
}
