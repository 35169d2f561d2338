namespace Korvath.Service.Internal;

// Players who may play on registered devices only, and those who may not play from everywhere.
public partial class Auth
{
    private static readonly Call CheckingDevice = new("GetDeviceRegistrationStatus(listener)", 20017804, 40047805, 30057806) { IsQuestion = true };
    private static readonly Call CheckingRestriction = new("GetRestrictionStatus(listener)", 20017905, 40047906, 30057907) { IsQuestion = true };
    private static readonly Trace ShowDeviceTrace = new(TypeName, "ShowDeviceRegistration(listener)");
    private static readonly Trace ShowUnrestrictionTrace = new(TypeName, "ShowUnrestriction(restrictionType, listener)");

    public void GetDeviceRegistrationStatus(ResultDelegate<IResult, GetDeviceRegistrationStatusResponseData>? listener) => GetDeviceRegistrationStatus(
        CreateRequestHeaders(true), new GetDeviceRegistrationStatusRequestBody(_service.GetDeviceInfo().GetDeviceKey()),
        (result, response) => listener?.Invoke(result, response.Data));

    public void GetDeviceRegistrationStatus(
        AuthRequestHeaders requestHeaders, GetDeviceRegistrationStatusRequestBody requestBody, ResultDelegate<IResult, GetDeviceRegistrationStatusResponse>? listener)
    {
        Note(CheckingDevice, requestHeaders, requestBody);
        var obstacle = FindObstacle(30047801, 30067802);
        if (!_service.GetVexa2().TryGetUrlConstants("deviceUrl", out var url)) obstacle ??= ResultFactory.CreateResult(30047803, "deviceUrl is null or empty");
        if (obstacle is not null)
        {
            Refuse(CheckingDevice, obstacle, listener);
            return;
        }
        url = UrlUtility.CombineQuery(UrlUtility.Combine(url, "status"), new Dictionary<string, string?> { ["deviceKey"] = requestBody.DeviceKey });
        _networkManager.CreateGet(url, NamePlayer(requestHeaders), Hear<GetDeviceRegistrationStatusResponse, GetDeviceRegistrationStatusResponseData>(CheckingDevice, listener));
    }

    public void ShowDeviceRegistration(ResultDelegate<IResult, bool>? listener)
    {
        ShowDeviceTrace.Log("Param");
        var needToSignOut = false;
        if (FindObstacle(30047807) is { } obstacle) End(obstacle);
        else
        {
            new DeviceRegistrationWebViewContents(_service).Show((result, response, state) =>
            {
                if (state == UIViewState.REWARDED && result.IsSuccess) needToSignOut |= DeviceRegistrationWebViewContents.IsThisDeviceDeleted(ReadPage(response.Data));
                else if (state == UIViewState.FAILED) End(result);
                else if (state == UIViewState.CLOSED) End(ResultFactory.CreateResult(0, "Success"));
            });
        }

        void End(IResult result) => listener?.Invoke(ShowDeviceTrace.Return(result), needToSignOut);
    }

    public void GetRestrictionStatus(ResultDelegate<IResult, GetRestrictionStatusResponseData, string>? listener)
    {
        CheckingRestriction.Trace.Log("Param");
        var obstacle = FindObstacle(30047901, 30067902);
        var vexa2 = _service.GetVexa2();
        if (!vexa2.TryGetUrlConstants("restrictionUrl", out var url)) obstacle ??= ResultFactory.CreateResult(30047903, "restrictionUrl is null or empty");
        if (!vexa2.TryGetConstants("restrictionType", out string? types) || string.IsNullOrEmpty(types))
            obstacle ??= ResultFactory.CreateResult(30047904, "restrictionType is null or empty");
        if (obstacle is not null) End(obstacle, default, "");
        else AskFor(new Queue<string>(types!.Split(',')));

        // One kind after the other, until the player is restricted.
        void AskFor(Queue<string> left)
        {
            if (!left.TryDequeue(out var type))
            {
                End(ResultFactory.CreateResult(0, "Success"), new GetRestrictionStatusResponseData { Status = RestrictionStatus.Unrestricted }, "");
                return;
            }
            var address = UrlUtility.CombineQuery(UrlUtility.Combine(url, "restriction/status"), new Dictionary<string, string?> { ["type"] = type });
            var hear = Hear<GetRestrictionStatusResponse, GetRestrictionStatusResponseData>(CheckingRestriction, (result, response) =>
            {
                if (result.IsSuccess && response.Data.Status != RestrictionStatus.Restricted) AskFor(left);
                else End(result, response.Data, type);
            });
            _networkManager.CreateGet(address, NamePlayer(CreateRequestHeaders(true)), hear);
        }

        void End(IResult result, GetRestrictionStatusResponseData data, string type) => listener?.Invoke(CheckingRestriction.Trace.Return(result), data, type);
    }

    public void ShowUnrestriction(string restrictionType, ResultDelegate<IResult>? listener)
    {
        ShowUnrestrictionTrace.Log("Param.RestrictionType", restrictionType);
        if (FindObstacle(30047908) is { } obstacle)
        {
            End(obstacle);
            return;
        }
        var (isAnswered, answer) = (false, (string?)null);
        new UnrestrictionWebViewContents(_service, restrictionType).Show((result, response, state) =>
        {
            if (state == UIViewState.REWARDED && result.IsSuccess) (isAnswered, answer) = (true, response.Data);
            else if (state == UIViewState.FAILED) End(result);
            else if (state == UIViewState.CLOSED) End(!isAnswered ? ResultFactory.CreateResult(30017913, "User canceled") : Judge(ReadPage(answer)));
        });

        void End(IResult result) => listener?.Invoke(ShowUnrestrictionTrace.Return(result));

        static IResult Judge(Dictionary<string, string?>? said) => said?.GetValueOrDefault(PlayerPageContents.ExecutionType) switch
        {
            null => ResultFactory.CreateResult(ErrorType.UNKNOWN, "Failed to parse json"),
            "error" => ResultFactory.CreateResult(30057914, "Web page error"),
            _ => ResultFactory.CreateResult(0, "Success"),
        };
    }

    private static Dictionary<string, string?>? ReadPage(string? data) => JsonComplex.TryGetFromJson(data, out Dictionary<string, string?>? said) ? said : null;

    private IResult? FindObstacle(int notInitialized) =>
        !IsServiceInitialized() ? ResultFactory.CreateResult(ServiceNotInitialized, "Service is Not initialized.")
        : !Initialized ? ResultFactory.CreateResult(notInitialized, "Auth not initialized")
        : null;

    private IResult? FindObstacle(int notInitialized, int notSignedIn) =>
        FindObstacle(notInitialized) ?? (_player.IsSignedIn() ? null : ResultFactory.CreateResult(notSignedIn, "accessToken is null or empty"));

    private Dictionary<string, string?> NamePlayer(AuthRequestHeaders headers) => new(headers.ToDictionary()) { ["playerId"] = _player.GetPlayerId() };
}
