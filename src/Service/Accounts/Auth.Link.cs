namespace Korvath.Service.Internal;

// Accounts elsewhere, and the players who belong to them.
public partial class Auth
{
    private static readonly Call Fetching = new("Fetch(credential, listener)", 20010025, 40040026, 30050027);
    private static readonly Call Linking = new("Link(credential, listener)", 20010018, 40040019, 30050020);

    public void Fetch(ICredential? credential, ResultDelegate<IResult>? listener) => Fetch(credential, ResultOnly<FetchResponse>(listener));

    public void Fetch(ICredential? credential, ResultDelegate<IResult, FetchResponse>? listener) =>
        Fetch(CreateRequestHeaders(false), new FetchRequestBody { Credential = credential?.ToDictionary() }, listener);

    public void Fetch(AuthRequestHeaders requestHeaders, FetchRequestBody requestBody, ResultDelegate<IResult, FetchResponse>? listener)
    {
        Note(Fetching, requestHeaders, requestBody);
        var obstacle = FindObstacle(30040022, out var authUrl);
        if (obstacle is null && requestBody.Credential is null) obstacle = ResultFactory.CreateResult(30040023, "Credential is invalid");
        if (obstacle is not null)
        {
            Refuse(Fetching, obstacle, listener);
            return;
        }
        Post<FetchResponse>(Fetching, UrlUtility.Combine(authUrl, ApiVersion, "fetch-player"), requestHeaders, requestBody.ToJsonString(), _ =>
        {
            OnFetchEvent?.Invoke(this);
            return true;
        }, listener);
    }

    public void Link(ICredential? credential, ResultDelegate<IResult>? listener) => Link(credential, ResultOnly<LinkResponse>(listener));

    public void Link(ICredential? credential, ResultDelegate<IResult, LinkResponse>? listener)
    {
        var body = new LinkRequestBody { Credential = credential?.ToDictionary(), ChannelCode = credential?.ChannelCode ?? 0 };
        Link(new LinkRequestPath(_player.GetPlayerId()), CreateRequestHeaders(true), body, listener);
    }

    public void Link(
        LinkRequestPath requestPath, AuthRequestHeaders requestHeaders, LinkRequestBody requestBody, ResultDelegate<IResult, LinkResponse>? listener)
    {
        Note(Linking, requestHeaders, requestBody);
        var obstacle = FindObstacle(30040014, out var authUrl);
        obstacle ??= requestBody.Credential is null ? ResultFactory.CreateResult(30040015, "Credential is invalid")
            : !_player.IsSignedIn() ? ResultFactory.CreateResult(30060016, "Need a Signin")
            : null;
        if (obstacle is not null)
        {
            Refuse(Linking, obstacle, listener);
            return;
        }
        var url = UrlUtility.Combine(authUrl, ApiVersion, "link-player", requestPath.PlayerId);
        Post<LinkResponse>(Linking, url, requestHeaders, requestBody.ToJsonString(), response =>
        {
            var info = response.Data.PlayerInfo;
            if (!TryTakeOver(info, accessToken: null)) return false;
            _log.SendLink(info.Length > 0 ? info[0].Key ?? "" : "", requestBody.ChannelCode);
            OnLinkEvent?.Invoke(this);
            return true;
        }, listener);
    }
}
