namespace Korvath.Service.Internal;

/// <summary>Asks how many news there are.</summary>
public sealed class NoticeServer
{
    private static readonly Trace RequestTrace = new("Korvath.Service.WebView.Notice.Internal.NoticeServer", "RequestNoticeCount(listener)");

    public void RequestNoticeCount(ResultDelegate<IResult, NoticeCountResponse> listener)
    {
        var service = ServiceFactory.GetService();
        if (!service.GetVexa2().TryGetUrlConstants("webviewUrl", out var webViewUrl))
        {
            listener(RequestTrace.Return(ResultFactory.CreateResult(ErrorType.CLIENT_ERROR, "webviewUrl is null or empty")), default);
            return;
        }
        var (configuration, player) = (service.GetConfiguration(), service.GetPlayer());
        var headers = new Dictionary<string, string?>
        {
            ["Cookie"] = $"KVLanguage={service.GetLocalization().GetLanguageCode()};",
            ["gameCd"] = configuration.GetGameCode(),
            ["BuildCode"] = configuration.GetBuildCode().ToString(),
            ["KVWorld"] = player.GetWorldId(),
            ["KVRegion"] = player.GetRegion(),
            ["marketType"] = configuration.GetMarket(),
            ["KVCountryCode"] = player.GetCountryCode(),
            ["KVJoinedCountryCode"] = player.GetJoinedCountryCode(),
        };
        var url = UrlUtility.Combine(webViewUrl, "mobileNotice", configuration.GetGameCode(), "getNoticeCount");
        service.GetNetworkManager().CreatePost(url, headers, (string?)null, (IResult sent, byte[]? body) =>
        {
            var isDone = NetworkManagerUtility.GetResultAndResponse<NoticeCountResponse>(
                sent, body, NoticeCountResponse.TryGetFromJsonBytearray, out var result, out var response, RequestTrace.TypeName, RequestTrace.MethodName);
            listener(isDone ? ResultFactory.CreateResult(0, result) : result, response);
        });
    }
}

public record struct NoticeCountResponse : IResponse, IIsSuccess
{
    [JsonKey("rtnCode", IsRequired = true)]
    public int ErrorCode { get; set; }

    [JsonKey("totalCount")]
    public int TotalCount { get; set; }

    public readonly bool IsSuccess => ErrorCode is 0 or -1;

    public readonly string? ErrorMessage => null;

    public static bool TryGetFromJsonBytearray(byte[]? bytearray, out NoticeCountResponse response) => JsonComplex.TryGetFromBytearray(bytearray, out response);
}
