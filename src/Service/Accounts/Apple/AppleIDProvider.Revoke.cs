/*
 * Takes back a player's consent to sign in with Apple, by way of the platform's server. Revoke
 * checks what it needs, signs in once more to get an authorization code and an identity token, and
 * hands both to AppleIDProviderServer, which posts them together with the game's code and the
 * player's token. A refusal, a failed sign-in and the server's reply all reach the listener
 * through the local End.
 */
namespace Korvath.Service.Internal;

// Taking back what Apple was allowed to tell.
public sealed partial class AppleIDProvider
{
    private static readonly Trace RevokeTrace = new("Korvath.Apple.Auth.Internal.AppleIDProvider", "Revoke(listener)");

    public void Revoke(ResultDelegate<IResult>? listener)
    {
        RevokeTrace.Log("Param");
        var (player, configuration) = (Service.GetPlayer(), Service.GetConfiguration());
        var (gameCode, playerId, accessToken) = (configuration.GetGameCode(), player.GetPlayerId(), player.GetAccessToken());
        // The first check that fails decides the answer: on Android with a ready service and
        // provider it is 30020512, whatever the game code holds. When none fails, default gives
        // code 0 and the work goes on.
        var (code, message) = !Service.IsInitialized() ? (30049905, "Service is Not initialized.")
            : !Initialized ? (ErrorType.UNKNOWN, "Not initialized")
            : OsCode != OsCode.iOS ? (30020512, "platform is not supported")
            : string.IsNullOrEmpty(gameCode) ? (30040513, "gameCode is null or empty")
            : string.IsNullOrEmpty(playerId) ? (40020514, "playerId is null or empty")
            : string.IsNullOrEmpty(accessToken) ? (30060515, "accessToken is null or empty")
            : !player.TryGetLinkedChannel(ChannelCode, out _) ? (30040516, "apple channel is not linked")
            : default;
        if (code != 0)
        {
            End(ResultFactory.CreateResult(code, message));
            return;
        }
        // The sign-in has to come first, since the request body carries the code and the token
        // from its response. If it fails, its own result goes to the listener unchanged and the
        // server isn't asked.
        SignIn((signedIn, response) =>
        {
            if (!signedIn.IsSuccess)
            {
                End(signedIn);
                return;
            }
            var headers = new AppleIDProviderServerRevokeRequestHeaders(gameCode, configuration.GetBuildCode());
            var body = new AppleIDProviderServerRevokeRequestBody(accessToken, playerId, response.Data.AuthorizationCode, response.Data.IdentityToken);
            // A failure gets the single code 30050517, with the server's result kept inside it as
            // detail.
            _server.Revoke(headers, body, (result, _) => End(
                result.IsSuccess ? ResultFactory.CreateResult(0, "Success") : ResultFactory.CreateResult(30050517, "Response error", (IDetailResult)result)));
        });

        void End(IResult result) => listener?.Invoke(RevokeTrace.Return(result));
    }
}

/// <inheritdoc cref="IAppleIDProviderServer"/>
internal sealed class AppleIDProviderServer(IService service) : IAppleIDProviderServer
{
    public void Revoke(
        AppleIDProviderServerRevokeRequestHeaders requestHeaders, AppleIDProviderServerRevokeRequestBody requestBody,
        ResultDelegate<IResult, AppleIDProviderServerRevokeResponse>? listener)
    {
        // The path is added only to an address that is there; a null or empty one goes to
        // CreatePost as it is, not as a bare path.
        service.GetVexa2().TryGetConstants("apisUrl", out string? url);
        if (!string.IsNullOrEmpty(url)) url += "/applegw/v1/auth/siwa/revoke";
        service.GetNetworkManager().CreatePost(url, requestHeaders.ToDictionary(), requestBody.ToJsonString(), (ResultDelegate<IResult, byte[]?>)((sent, body) =>
        {
            NetworkManagerUtility.GetResultAndResponse<AppleIDProviderServerRevokeResponse>(
                sent, body, AppleIDProviderServerRevokeResponse.TryGetFromJsonBytearray, out var result, out var response);
            listener?.Invoke(result, response);
        }));
    }
}
