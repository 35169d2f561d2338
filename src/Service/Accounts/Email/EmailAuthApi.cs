namespace Korvath.Service.Internal;

/// <inheritdoc cref="IEmailAuthApi"/>
public sealed class EmailAuthApi(IService service, IEmailAuthConfiguration configuration) : IEmailAuthApi
{
    private const string TypeName = "Korvath.Service.EmailAuth.Internal.EmailAuthApi";
    private const string ServiceCode = "korvath";

    private static readonly Trace RefreshTrace = new(TypeName, "GetAccessToken(refreshToken, listener)");
    private static readonly Trace PasswordTrace = new(TypeName, "GetAccessToken(userId, password, listener)");
    private static readonly Trace AccountTrace = new(TypeName, "GetAccount(accessToken, listener)");
    private static readonly Trace UserTrace = new(TypeName, "GetUser(mailAddress, listener)");

    private static readonly Dictionary<string, string?> FormHeaders = new() { ["Content-Type"] = "application/x-www-form-urlencoded" };

    private INetworkManager Network => service.GetNetworkManager();

    public void GetAccessToken(string? refreshToken, ResultDelegate<IResult, IEmailAuthApiGetAccessTokenResponse?>? listener)
    {
        RefreshTrace.Log("Param");
        var obstacle = FindTokenObstacle(30040224, 40010203, 40020207, out var url);
        if (obstacle is null && string.IsNullOrEmpty(refreshToken)) obstacle = ResultFactory.CreateResult(30040225, "refreshToken is null or empty");
        if (obstacle is not null)
        {
            listener?.Invoke(RefreshTrace.Refuse(obstacle), null);
            return;
        }
        url = UrlUtility.CombineQuery(url, new Dictionary<string, string?>
        {
            ["client_id"] = configuration.GetClientId(),
            ["device_key"] = service.GetDeviceInfo().GetKvDeviceKey(),
            ["grant_type"] = "refresh_token",
            ["token"] = refreshToken,
        });
        Network.CreatePost(url, null, (string?)null, (ResultDelegate<IResult, byte[]?>)((sent, body) =>
        {
            var isRead = EmailAuthApiGetAccessTokenResponse.TryGetFromJsonBytearray(body, out var response);
            var result = NetworkManagerUtility.IsResultNetworkError(sent) ? ResultFactory.CreateResult(20010226, "NetworkManager error")
                : !isRead ? ResultFactory.CreateResult(40040227, "Json parse error", 0, sent.DetailRawData)
                : !response.IsSuccess ? ResultFactory.CreateResult(30050228, "Response error", response.ErrorCode, sent.DetailRawData)
                : NetworkManagerUtility.IsResultHttpError(sent) ? ResultFactory.CreateResult(30050228, "Response error", (IDetailResult)sent)
                : !IsWhole(response) ? ResultFactory.CreateResult(30050228, "Response error", response.ErrorCode, sent.DetailRawData)
                : Succeed(sent);
            listener?.Invoke(RefreshTrace.Return(result), result.IsSuccess ? response : null);
        }));
    }

    public void GetAccessToken(string? userId, string? password, ResultDelegate<IResult, IEmailAuthApiGetAccessTokenResponse?>? listener)
    {
        PasswordTrace.Log("Param");
        if (FindTokenObstacle(ErrorType.CLIENT_ERROR, ErrorType.CLIENT_ERROR, ErrorType.CLIENT_ERROR, out var url) is { } obstacle)
        {
            listener?.Invoke(PasswordTrace.Refuse(obstacle), null);
            return;
        }
        var parameters = new Dictionary<string, string?>
        {
            ["client_id"] = configuration.GetClientId(),
            ["device_key"] = service.GetDeviceInfo().GetKvDeviceKey(),
            ["grant_type"] = "password",
            ["user_id"] = userId,
            ["user_pw"] = password,
        };
        Network.CreatePost(url, FormHeaders, parameters, (ResultDelegate<IResult, byte[]?>)((sent, body) =>
        {
            if (NetworkManagerUtility.GetResultAndResponse<EmailAuthApiGetAccessTokenResponse>(
                sent, body, EmailAuthApiGetAccessTokenResponse.TryGetFromJsonBytearray, out var result, out var response))
            {
                result = IsWhole(response) ? Succeed(sent)
                    : ResultFactory.CreateResult(ErrorType.SERVER_ERROR, "Response error", response.ErrorCode, sent.DetailRawData);
            }
            listener?.Invoke(PasswordTrace.Return(result), response);
        }));
    }

    public void GetAccount(string? accessToken, ResultDelegate<IResult, IEmailAuthApiGetAccountResponse?>? listener)
    {
        AccountTrace.Log("Param");
        string? url = null;
        var obstacle = string.IsNullOrEmpty(accessToken) ? ResultFactory.CreateResult(30060216, "not authenticated EmailAuth")
            : !service.GetVexa2().TryGetConstants("emailAuthUrl", out url) ? ResultFactory.CreateResult(40010217, "emailAuthUrl is null or empty")
            : null;
        if (obstacle is not null)
        {
            listener?.Invoke(AccountTrace.Refuse(obstacle), null);
            return;
        }
        var parameters = new Dictionary<string, string?> { ["accessToken"] = accessToken };
        Network.CreatePost($"{url}/1.1/email/user/get-profile", FormHeaders, parameters, (ResultDelegate<IResult, byte[]?>)((sent, body) =>
        {
            var isRead = EmailAuthApiGetAccountResponse.TryGetFromJsonBytearray(body, out var response);
            var result = NetworkManagerUtility.IsResultNetworkError(sent) ? ResultFactory.CreateResult(20010221, "NetworkManager error")
                : !isRead ? ResultFactory.CreateResult(40040222, "Json parse error", (IDetailResult)sent)
                : !response.IsSuccess ? ResultFactory.CreateResult(30050223, "Response error", response.ErrorCode, sent.DetailRawData)
                : NetworkManagerUtility.IsResultHttpError(sent) ? ResultFactory.CreateResult(30050223, "Response error", (IDetailResult)sent)
                : Succeed(sent);
            listener?.Invoke(AccountTrace.Return(result), result.IsSuccess ? response.Data : null);
        }));
    }

    public void GetUser(string? mailAddress, ResultDelegate<IResult, EmailAuthApiGetUserResponse>? listener)
    {
        UserTrace.Log("Param");
        if (!service.GetVexa2().TryGetConstants("emailAuthUrl", out string? url))
        {
            listener?.Invoke(UserTrace.Refuse(ResultFactory.CreateResult(ErrorType.CLIENT_ERROR, "emailAuthUrl is null or empty")), default);
            return;
        }
        var query = new Dictionary<string, string?> { ["serviceCode"] = ServiceCode, ["mailAddress"] = mailAddress };
        url = string.IsNullOrEmpty(url) ? "" : UrlUtility.CombineQuery($"{url}/api/email/user", query);
        Network.CreateGet(url, null, (ResultDelegate<IResult, byte[]?>)((sent, body) =>
        {
            if (NetworkManagerUtility.GetResultAndResponse<EmailAuthApiGetUserResponse>(
                sent, body, EmailAuthApiGetUserResponse.TryGetFromJsonBytearray, out var result, out var response))
            {
                result = ResultFactory.CreateResult(0, "Success", result);
            }
            listener?.Invoke(UserTrace.Return(result), response);
        }));
    }

    private static bool IsWhole(in EmailAuthApiGetAccessTokenResponse response) =>
        !string.IsNullOrEmpty(response.AccessToken) && !string.IsNullOrEmpty(response.RefreshToken) && !string.IsNullOrEmpty(response.UserKey);

    private static IResult Succeed(IResult sent) => ResultFactory.CreateResult(0, sent.Message, (IDetailResult)sent);

    /// <summary>The first reason why no token can be asked for; none when one can, at the address.</summary>
    private IResult? FindTokenObstacle(int noAddress, int noClientId, int noDeviceKey, out string url)
    {
        var isKnown = service.GetVexa2().TryGetConstants("emailAuthTokenUrl", out string? address);
        url = UrlUtility.Combine(address, "/oauth/email/access_token");
        return !isKnown ? ResultFactory.CreateResult(noAddress, "emailAuthTokenUrl is null or empty")
            : string.IsNullOrEmpty(configuration.GetClientId()) ? ResultFactory.CreateResult(noClientId, "emailAuthClientId is null")
            : service.GetDeviceInfo().GetKvDeviceKey() is null ? ResultFactory.CreateResult(noDeviceKey, "kvDeviceKey is null")
            : null;
    }
}
