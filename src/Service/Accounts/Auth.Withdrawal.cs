namespace Korvath.Service.Internal;

// The end of an account.
public partial class Auth
{
    private static readonly Call Withdrawing = new("RequestWithdraw(withdrawRequestType, listener)", 20010043, 40040044, 30050045);
    private static readonly Call GettingWithdrawStatus = new("GetWithdrawStatus(listener)", 20010048, 40040049, 30050050) { IsQuestion = true };

    public void RequestWithdraw(WithdrawRequestType withdrawRequestType, ResultDelegate<IResult>? listener) => RequestWithdraw(
        new RequestWithdrawRequestPath(_player.GetPlayerId(), withdrawRequestType), CreateRequestHeaders(true), new RequestWithdrawRequestBody(),
        ResultOnly<RequestWithdrawResponse>(listener));

    public void RequestWithdraw(
        RequestWithdrawRequestPath requestPath, AuthRequestHeaders requestHeaders, RequestWithdrawRequestBody requestBody,
        ResultDelegate<IResult, RequestWithdrawResponse>? listener)
    {
        Note(Withdrawing, requestHeaders, requestBody);
        var obstacle = FindObstacle(30040040, out var authUrl);
        obstacle ??= !_player.IsSignedIn() ? ResultFactory.CreateResult(30060041, "Need a Signin")
            : !_player.Exists() ? ResultFactory.CreateResult(30060042, "No PlayerID")
            : null;
        if (obstacle is not null)
        {
            Refuse(Withdrawing, obstacle, listener);
            return;
        }
        var step = requestPath.WithdrawRequestType.ToString().ToLowerInvariant();
        Post(Withdrawing, UrlUtility.Combine(authUrl, ApiVersion, requestPath.PlayerId, "withdraw", step), requestHeaders, "{}", null, listener);
    }

    /// <summary>Carries the player's token, if there is one: whether an account is being deleted is its owner's affair.</summary>
    public void GetWithdrawStatus(ResultDelegate<IResult, GetWithdrawStatusResponseData>? listener) => GetWithdrawStatus(
        new GetWithdrawStatusRequestPath(_player.GetPlayerId()), CreateRequestHeaders(_player.IsSignedIn()),
        (result, response) => listener?.Invoke(result, response.Data));

    public void GetWithdrawStatus(
        GetWithdrawStatusRequestPath requestPath, AuthRequestHeaders requestHeaders, ResultDelegate<IResult, GetWithdrawStatusResponse>? listener)
    {
        Note(GettingWithdrawStatus, requestHeaders, requestPath);
        var obstacle = FindObstacle(30040046, out var authUrl);
        if (obstacle is null && !_player.Exists()) obstacle = ResultFactory.CreateResult(30060047, "No PlayerID");
        if (obstacle is not null)
        {
            Refuse(GettingWithdrawStatus, obstacle, listener);
            return;
        }
        var url = UrlUtility.Combine(authUrl, ApiVersion, requestPath.PlayerId, "withdraw/status");
        _networkManager.CreateGet(url, requestHeaders.ToDictionary(), Hear<GetWithdrawStatusResponse, GetWithdrawStatusResponseData>(GettingWithdrawStatus, listener));
    }
}
