namespace Korvath.Service.Internal;

// Players who come back to a new phone.
public sealed partial class PGSIDProvider
{
    private const string RecallKey = "Korvath.Google.Auth.Internal.Recall";

    private static readonly Trace RecallTrace = new(Name, "RecallPlayerId(listener)");
    private static readonly Trace RememberTrace = new(Name, "SetPlayerIdToRecallTable()");

    private string[] Zone => [Service.GetConfiguration().GetZone() ?? ""];

    /// <summary>Nobody was recalled yet.</summary>
    private bool IsFirst => !bool.TryParse(Preferences.GetString(RecallKey, Zone), out var isFirst) || isFirst;

    public void RecallPlayerId(ResultDelegate<IResult>? listener)
    {
        var gameCode = Service.GetConfiguration().GetGameCode();
        var result = !Service.IsInitialized() ? ResultFactory.CreateResult(30049905, "Service is Not initialized.")
            : OsCode != OsCode.Android ? PGSIDProviderDefault.Refuse(30020405)
            : !_configuration.GetUseGooglePlayGames() ? ResultFactory.CreateResult(30040406, "useGooglePlayGames is false")
            : !IsFirst ? ResultFactory.CreateResult(0, "Success")
            : string.IsNullOrEmpty(gameCode) ? ResultFactory.CreateResult(30040407, "gameCode is null or empty")
            : null;
        if (result is not null)
        {
            End(result);
            return;
        }
        GetImplement().GetAccountInfo((asked, account) =>
        {
            if (!asked.IsSuccess) End(asked);
            else if (string.IsNullOrEmpty(account.SessionId)) End(ResultFactory.CreateResult(30040408, "recallSessionId is null or empty"));
            else _server.GetPlayerIdFromRecallTable(new PGSIDProviderRequestHeader(gameCode, account.SessionId), (answered, response) => End(Recall(answered, response)));
        });

        void End(IResult end) => listener?.Invoke(RecallTrace.Return(end));
    }

    /// <summary>Lets the publisher's server remember who plays here.</summary>
    private void SetPlayerIdToRecallTable(IAuth auth)
    {
        var gameCode = Service.GetConfiguration().GetGameCode();
        if (!Service.IsInitialized() || !_configuration.GetUseGooglePlayGames() || string.IsNullOrEmpty(gameCode)) return;
        GetImplement().GetAccountInfo((asked, account) =>
        {
            if (asked.IsSuccess && !string.IsNullOrEmpty(account.SessionId))
                _server.SetPlayerIdToRecallTable(new PGSIDProviderRequestHeader(gameCode, account.SessionId), account.UserId, static (result, _) => RememberTrace.Return(result));
        });
    }

    private IResult Recall(IResult answered, PGSIDProviderGetPlayerIdResponse response)
    {
        if (!answered.IsSuccess) return ResultFactory.CreateResult(30050409, "Response error", (IDetailResult)answered);
        if (string.IsNullOrEmpty(response.Data.PlayerId)) return ResultFactory.CreateResult(30040410, "playerId is null or empty");
        ((IPlayerSetter)Service.GetPlayer()).SetPlayerId(response.Data.PlayerId);
        Preferences.SetString(RecallKey, bool.FalseString, Zone);
        Preferences.Save();
        return ResultFactory.CreateResult(0, "Success");
    }
}

public readonly record struct PGSIDProviderRequestHeader(string? GameCode, string? RecallSessionId)
{
    public Dictionary<string, string?> ToDictionary() =>
        new() { ["Accept"] = "application/json", ["gameCode"] = GameCode, ["recallSessionId"] = RecallSessionId };
}

public record struct PGSIDProviderGetPlayerIdResponse : IResponse, IIsSuccess, IJsonRecord
{
    [JsonKey("errorCode")]
    public int ErrorCode { get; set; }

    [JsonKey("errorMessage")]
    public string? ErrorMessage { get; set; }

    [JsonKey("data", OmitsNull = true)]
    public PGSIDProviderServerGetPlayerIdResponseData Data { get; set; }

    public readonly bool IsSuccess => ErrorCode == 0;
}

public record struct PGSIDProviderServerGetPlayerIdResponseData : IJsonRecord
{
    [JsonKey("playerId")]
    public string? PlayerId { get; set; }
}

/// <summary>The table in which the publisher's server remembers who plays on which phone.</summary>
internal sealed class PGSIDProviderServer(IService service)
{
    /// <summary>Nobody is remembered: an answer, too.</summary>
    private const int Unknown = 1303;

    public void SetPlayerIdToRecallTable(PGSIDProviderRequestHeader header, string? googleUserId, ResultDelegate<IResult, ServerResponse>? listener) =>
        service.GetNetworkManager().CreatePost(
            GetUrl("player", service.GetPlayer().GetPlayerId()), header.ToDictionary(), JsonComplex.ToJson(new Dictionary<string, string?> { ["googleUserId"] = googleUserId }),
            (ResultDelegate<IResult, byte[]?>)((sent, body) =>
            {
                NetworkManagerUtility.GetResultAndResponse<ServerResponse>(sent, body, JsonComplex.TryGetFromBytearray, out var result, out var response);
                listener?.Invoke(result, response);
            }));

    public void GetPlayerIdFromRecallTable(PGSIDProviderRequestHeader header, ResultDelegate<IResult, PGSIDProviderGetPlayerIdResponse>? listener) =>
        service.GetNetworkManager().CreateGet(
            GetUrl("deviceKey", service.GetDeviceInfo().GetDeviceKey()), header.ToDictionary(), (ResultDelegate<IResult, byte[]?>)((sent, body) =>
            {
                var isSuccess = NetworkManagerUtility.GetResultAndResponse<PGSIDProviderGetPlayerIdResponse>(
                    sent, body, PGSIDProviderGetPlayerIdResponse.TryGetFromJsonBytearray, out var result, out var response);
                if (isSuccess || response.ErrorCode == Unknown) listener?.Invoke(ResultFactory.CreateResult(0, "Success"), response);
                else listener?.Invoke(result, default);
            }));

    private string GetUrl(string kind, string key)
    {
        service.GetVexa2().TryGetConstants("authUrl", out string? authUrl);
        return UrlUtility.Combine(authUrl, "v1", "google", "recall", kind, key);
    }
}
