namespace Korvath.Service.Internal;

// Players who must prove who they are before they may play.
public partial class Auth
{
    private const string TooYoung = "VERIFY_FAIL_GAME_PLAY_LEVEL";

    private static readonly Call CheckingIdentity = new("CheckIdentityVerification(listener)", 20017309, 40047310, 30057311) { IsQuestion = true };
    private static readonly Trace RequestIdentityTrace = new(TypeName, "RequestIdentityVerification(listener)");

    public void CheckIdentityVerification(ResultDelegate<IResult>? listener) =>
        CheckIdentityVerification(ResultOnly<CheckIdentityVerificationResponse>(listener));

    public void CheckIdentityVerification(ResultDelegate<IResult, CheckIdentityVerificationResponse>? listener) =>
        CheckIdentityVerification(CreateIdentityHeaders(), new CheckIdentityVerificationRequestBody(), listener);

    public void CheckIdentityVerification(
        CheckIdentityVerificationRequestHeaders requestHeaders, CheckIdentityVerificationRequestBody requestBody,
        ResultDelegate<IResult, CheckIdentityVerificationResponse>? listener)
    {
        Note(CheckingIdentity, requestHeaders, requestBody);
        string? identityUrl = null;
        var answer = !IsServiceInitialized() ? ResultFactory.CreateResult(ServiceNotInitialized, "Service is Not initialized.")
            : !Initialized ? ResultFactory.CreateResult(30047305, "Auth not initialized")
            : !_player.IsSignedIn() ? ResultFactory.CreateResult(30067306, "accessToken is null or empty")
            : !TryGetUseSelfCertification(out var isAsked) ? ResultFactory.CreateResult(30047307, "useSelfCertification is empty")
            : !isAsked || !IsPlatformSupported() || !IsJoinedCountryCodeKorean() ? ResultFactory.CreateResult(0, "Success")
            : !_service.GetVexa2().TryGetUrlConstants("identityUrlv2", out identityUrl) ? ResultFactory.CreateResult(30047308, "identityUrlv2 is empty")
            : null;
        if (answer is not null)
        {
            Refuse(CheckingIdentity, answer, listener);
            return;
        }
        var url = UrlUtility.CombineQuery(identityUrl!, requestBody.ToDictionary());
        _networkManager.CreateGet(url, requestHeaders.ToDictionary(), Hear<CheckIdentityVerificationResponse>(CheckingIdentity, KeepIdentity, (result, response) =>
            listener?.Invoke(result.IsSuccess ? JudgeIdentity(result, response) : result, response)));
    }

    public void RequestIdentityVerification(ResultDelegate<IResult>? listener)
    {
        RequestIdentityTrace.Log("Param");
        var identity = _player.GetIdentityVerification();
        string? redirectCookieUrl = null;
        var answer = !IsServiceInitialized() ? ResultFactory.CreateResult(ServiceNotInitialized, "Service is Not initialized.")
            : !Initialized ? ResultFactory.CreateResult(30047301, "Auth not initialized")
            : !_player.IsSignedIn() ? ResultFactory.CreateResult(30067302, "accessToken is null or empty")
            : !_service.GetVexa2().TryGetUrlConstants("redirectCookieUrl", out redirectCookieUrl)
                ? ResultFactory.CreateResult(30047303, "redirectCookieUrl is empty")
            : !identity.IsValid || string.IsNullOrEmpty(identity.RedirectUrl)
                ? ResultFactory.CreateResult(30047304, "Identification has been completed or requires confirmation.")
            : null;
        if (answer is null)
        {
            var query = CreateIdentityHeaders().ToDictionary();
            query["redirect_url"] = identity.RedirectUrl;
            GameEngine.OpenUrlInAppMode(UrlUtility.CombineQuery(redirectCookieUrl!, query));
            answer = ResultFactory.CreateResult(0, "Success");
        }
        listener?.Invoke(RequestIdentityTrace.Return(answer));
    }

    /// <summary>The switch itself must be there, whatever it says.</summary>
    protected virtual bool TryGetUseSelfCertification(out bool useSelfCertification) =>
        _service.GetVexa2().TryGetConstants("useSelfCertification", out useSelfCertification);

    protected virtual bool IsPlatformSupported() => _service.GetDeviceInfo().GetOsCode() == OsCode.Windows;

    protected virtual bool IsJoinedCountryCodeKorean() => _player.GetJoinedCountryCode() == "KR";

    private static IResult JudgeIdentity(IResult result, CheckIdentityVerificationResponse response) =>
        response.Data.Description.VerifyResultType == TooYoung
            ? ResultFactory.CreateResult(30057313, "You can't use the service due to age restrictions")
            : response.Data.Result ? result : ResultFactory.CreateResult(30067312, "Your authentication has not been completed");

    private CheckIdentityVerificationRequestHeaders CreateIdentityHeaders() => new(
        _service.GetConfiguration().GetGameCode(), _player.GetPlayerId(), _player.GetAccessToken(), _service.GetConfiguration().GetBuildCode().ToString());

    private bool KeepIdentity(CheckIdentityVerificationResponse response)
    {
        var data = response.Data;
        _playerSetter.SetIdentityVerification(new PlayerIdentityVerification(data.Result, data.RedirectUrl, data.PlayerId, data.GameCode));
        _playerSetter.Refresh();
        return true;
    }
}
