namespace Korvath.Service.Internal;

// The access token and its successors.
public partial class Auth
{
    /// <summary>Between a refresh that failed and the next attempt, in seconds.</summary>
    private const int SecondsBetweenRefreshes = 60;

    private static readonly Call RefreshingToken = new("RefreshToken(listener)", 20010031, 40040032, 30050033);

    private Routine? _refresh;

    public void RefreshToken(ResultDelegate<IResult>? listener) => RefreshToken(ResultOnly<RefreshTokenResponse>(listener));

    public void RefreshToken(ResultDelegate<IResult, RefreshTokenResponse>? listener) =>
        RefreshToken(new RefreshTokenRequestPath(_player.GetPlayerId()), CreateRequestHeaders(true), new RefreshTokenRequestBody(), listener);

    public void RefreshToken(
        RefreshTokenRequestPath requestPath, AuthRequestHeaders requestHeaders, RefreshTokenRequestBody requestBody,
        ResultDelegate<IResult, RefreshTokenResponse>? listener)
    {
        Note(RefreshingToken, requestHeaders, requestBody);
        var obstacle = FindObstacle(30040028, out var authUrl);
        // A game without the server's address, or without a service, hasn't come far enough to hear of tokens.
        var isTold = obstacle is null || (IsServiceInitialized() && !Initialized);
        obstacle ??= !PlayerUtility.IsPlayerIdValid(_player.GetPlayerId()) ? ResultFactory.CreateResult(30040029, "PlayerId is empty")
            : !PlayerUtility.IsSignedIn(_player.GetAccessToken()) ? ResultFactory.CreateResult(30060030, "Need a Signin")
            : !IsNotTokenExpired() ? ResultFactory.CreateResult(30040034, "Token is Expired")
            : null;
        if (obstacle is not null)
        {
            if (isTold) OnRefreshTokenEvent?.Invoke(this, false);
            Refuse(RefreshingToken, obstacle, listener);
            return;
        }
        var url = UrlUtility.Combine(authUrl, ApiVersion, "refresh-token", requestPath.PlayerId);
        Post<RefreshTokenResponse>(RefreshingToken, url, requestHeaders, "{}", response =>
        {
            if (response.Data.AccessToken is not { Length: > 0 } token) return false;
            _playerSetter.SetAccessToken(token);
            _playerSetter.Refresh();
            OnRefreshTokenEvent?.Invoke(this, true);
            return true;
        }, listener);
    }

    /// <summary>The present token can be read and has time left.</summary>
    public virtual bool IsNotTokenExpired() =>
        JWT.TryGetJWT(_player.GetAccessToken(), out var token) && Now < token.Payload.Exp;

    private static long Now => DateTimeUtility.ToTimestampSeconds(DateTimeUtility.UtcNow);

    private void OnUpdateAccessToken(IPlayer player, string accessToken)
    {
        if (!JWT.TryGetJWT(accessToken, out var token)) return;
        if (!_service.GetVexa2().TryGetConstants("beforeAccessTokenExpireTimeSec", out int margin)) return;
        // The token's own span: this machine's clock may differ from the server's.
        var seconds = token.Payload.Exp - token.Payload.Iat - margin;
        if (seconds < 1) return;
        _refresh?.Stop();
        _refresh = StaticRoutine.StartRoutine(RefreshInTime(accessToken, seconds));
    }

    /// <summary>
    /// Looks at the clock from frame to frame, so it also notices time that a machine has slept. That clock may be set back, so the time
    /// that has passed in the game counts as well. A token that is over can't be traded for another, but the device can still sign in.
    /// Whether it is over only the server knows for sure: this machine's clock may be wrong. Ends with the token: its successor brings
    /// the next wait.
    /// </summary>
    private IEnumerator<Wait> RefreshInTime(string accessToken, long seconds)
    {
        var isRefused = false;
        var clock = ServiceHost.Current.Runtime.Clock;
        for (var wait = seconds; ; wait = SecondsBetweenRefreshes)
        {
            var (due, end) = (Now + wait, clock.RealTime + wait);
            yield return Wait.Until(() => Now >= due || clock.RealTime >= end);
            if (_player.GetAccessToken() != accessToken) yield break;
            var renewal = new ResultDelegateToYieldInstruction<IResult>((Action<ResultDelegate<IResult>>)(IsNotTokenExpired() && !isRefused ? RefreshToken : AutoSignIn));
            yield return renewal;
            if (renewal.Result.IsSuccess) yield break;
            isRefused |= renewal.Result.ErrorType == ErrorType.SERVER_ERROR;
        }
    }
}
