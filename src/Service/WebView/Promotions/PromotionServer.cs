/*
 * Posts the game's parameters to the promotion address from the service constants and turns the
 * answer into a PromotionResponse. The listener hears of the outcome either way: at once when the
 * address can't be had, otherwise from the network manager's callback.
 */
namespace Korvath.Service.Internal;

/// <summary>Asks which offers to show.</summary>
public sealed class PromotionServer
{
    private static readonly Trace RequestTrace =
        new("Korvath.Service.WebView.Promotion.Internal.PromotionServer", "RequestPromotion\\n(gameCode, parameters, listener)");

    public void RequestPromotion(
        string? gameCode, string timeZone, string buildCode, IReadOnlyDictionary<string, object?> parameters, ResultDelegate<IResult, PromotionResponse> listener)
    {
        var service = ServiceFactory.GetService();
        RequestTrace.Log("Param.GameCode", gameCode);
        if (!service.GetVexa2().TryGetConstants("promotionUrl", out string? promotionUrl))
        {
            RequestTrace.Warn("IsPromotionUrlValid", false);
            // A default response has ErrorCode 0, so its IsSuccess is true; the listener has to
            // look at the result first.
            listener(RequestTrace.Return(ResultFactory.CreateResult(ErrorType.CLIENT_ERROR, "popupInfoUrl is null or empty")), default);
            return;
        }
        var url = string.IsNullOrEmpty(promotionUrl) ? "" : UrlUtility.Combine(promotionUrl, "v1");
        var headers = new Dictionary<string, string?> { ["GameCode"] = gameCode, ["KVTimeZone"] = timeZone, ["BuildCode"] = buildCode };
        service.GetNetworkManager().CreatePost(url, headers, JsonComplex.ToJson(parameters), (IResult sent, byte[]? body) =>
        {
            var isDone = NetworkManagerUtility.GetResultAndResponse<PromotionResponse>(
                sent, body, PromotionResponse.TryGetFromJsonBytearray, out var result, out var response, RequestTrace.TypeName, RequestTrace.MethodName);
            // A decoded answer gets a new result with code 0, built from the one before; a failure
            // is passed on as it is.
            listener(isDone ? ResultFactory.CreateResult(0, result) : result, response);
        });
    }
}
