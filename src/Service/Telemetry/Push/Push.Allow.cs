namespace Korvath.Service.Internal;

// Which messages the player wants.
public sealed partial class Push
{
    /// <summary>A number that holds the three answers as its last digits begins here.</summary>
    public const int PUSH_ALLOW_CODE_FORM = 1000000;

    /// <summary>Writes answers into a number; where there is none, the one of the number before holds.</summary>
    public static int GetPushAllowCode(int defaultPushAllowCode, AllowTypes allowTypes)
    {
        var before = Parse(defaultPushAllowCode);
        return PUSH_ALLOW_CODE_FORM + 100 * Digit(allowTypes.Notice, before.Notice) + 10 * Digit(allowTypes.Game, before.Game) + Digit(allowTypes.Night, before.Night);

        static int Digit(AllowType allowType, AllowType before) => Math.Max(0, (int)allowType.ToAllowCode(before));
    }

    /// <summary>The answers in a number; none when it is too small to hold any.</summary>
    public static AllowTypes Parse(int pushAllowCode)
    {
        return pushAllowCode < PUSH_ALLOW_CODE_FORM
            ? new AllowTypes(AllowType.None, AllowType.None, AllowType.None)
            : new AllowTypes(Digit(100), Digit(10), Digit(1));

        AllowType Digit(int place) => (AllowType)(pushAllowCode / place % 10);
    }

    public void SetInitialPushAllow(AllowType noticeAllowType, AllowType gameAllowType, AllowType nightAllowType)
    {
        var trace = new Trace(TypeName, "SetInitialPushAllow(noticeAllowType, gameAllowType, nightAllowType)");
        trace.Log("Param", $"{noticeAllowType}, {gameAllowType}, {nightAllowType}");
        if (!trace.Test("IsServiceInitialized", _service.IsInitialized(), _service.IsInitialized())) return;
        if (IsRegistered() && _data.AccessToken.Length > 0)
        {
            SetAllPushAllow(noticeAllowType, gameAllowType, nightAllowType, result => trace.Return(result));
            return;
        }
        // The next registration tells the server.
        _localStorage.DeletePushAllowCode();
        StoreAllow(new AllowTypes(noticeAllowType, gameAllowType, nightAllowType));
    }

    public void GetPushAllow(ResultDelegate<IResult, AllowTypes>? listener)
    {
        var allowed = default(AllowTypes);
        Run(
            new Operation("GetPushAllow(listener)", 20018015, 40048016, 30058017, result => listener?.Invoke(result, allowed)),
            operation => GetPushAllow(operation, found => allowed = found));
    }

    public void SetPushAllow(PushType pushType, AllowType allowType, ResultDelegate<IResult>? listener) => SetAllPushAllow(
        pushType == PushType.Notice ? allowType : AllowType.None, pushType == PushType.Game ? allowType : AllowType.None,
        pushType == PushType.Night ? allowType : AllowType.None, listener);

    public void SetPushAllow(AllowType noticeAllowType, AllowType gameAllowType, AllowType nightAllowType, ResultDelegate<IResult>? listener) =>
        SetAllPushAllow(noticeAllowType, gameAllowType, nightAllowType, listener);

    public void SetAllPushAllow(AllowType noticeAllowType, AllowType gameAllowType, AllowType nightAllowType, ResultDelegate<IResult>? listener) => Run(
        new Operation("SetAllPushAllow(noticeAllowType, gameAllowType, nightAllowType, listener)", 20018026, 40048027, 30058028, listener),
        operation => SetAllPushAllow(operation, new AllowTypes(noticeAllowType, gameAllowType, nightAllowType)));

    private IEnumerator<Wait> GetPushAllow(Operation operation, Action<AllowTypes> found)
    {
        if (operation.Lacks((_service.IsInitialized(), ServiceNotInitialized, "Service is Not initialized."))) yield break;
        var token = AskForToken();
        yield return token;
        if (operation.Lacks(
            (token.Result.IsAllowed, 30038010, "Deny push service"),
            (!string.IsNullOrEmpty(token.Result.Token), 30048011, "No PushToken"),
            (!string.IsNullOrEmpty(_data.GameCode), 30048012, "No GameCode"),
            (_data.PlayerId.Length > 0, 30048013, "No PlayerID"),
            (_data.HasPushUrl, 30048014, "No pushUrl"))) yield break;

        var request = new PushServerGetPushAllowRequestBody(_data.GameCode, _data.PlayerId, token.Result.Token);
        var sent = new ResultAndResponseDelegateToYieldInstruction<IResult, PushServerGetPushAllowResponse>(
            listener => _server.GetPushAllow(_data.CreateAllowHeaders(), request, listener));
        yield return sent;
        if (operation.HasFailed(sent.Result)) yield break;
        var data = sent.Response.ResultData;
        found(new AllowTypes(ToAllowType(data.AllowNoticePush), ToAllowType(data.AllowGamePush), ToAllowType(data.AllowNightNoticePush)));
        operation.Succeed();
    }

    private IEnumerator<Wait> SetAllPushAllow(Operation operation, AllowTypes allowTypes)
    {
        if (operation.Lacks(
            (_service.IsInitialized(), ServiceNotInitialized, "Service is Not initialized."),
            (allowTypes != new AllowTypes(AllowType.None, AllowType.None, AllowType.None), 40028024, "All parameter is none"))) yield break;
        var token = AskForToken();
        yield return token;
        if (operation.Lacks(
            (token.Result.IsAllowed, 30038018, "Deny push service"),
            (!string.IsNullOrEmpty(token.Result.Token), 30048019, "No PushToken"),
            (IsRegistered(), 30048023, "No PushRegistration"),
            (!string.IsNullOrEmpty(_data.GameCode), 30048020, "No GameCode"),
            (_data.PlayerId.Length > 0, 30048021, "No PlayerID"),
            (_data.AccessToken.Length > 0, 30048022, "No AccessToken"),
            (_data.HasPushUrl, 30048025, "No PushUrl"))) yield break;

        var request = new PushServerSetPushAllowRequestBody(_data.GameCode, _data.PlayerId, token.Result.Token, allowTypes);
        var sent = new ResultAndResponseDelegateToYieldInstruction<IResult, PushServerSetPushAllowResponse>(
            listener => _server.SetPushAllow(_data.CreateAllowHeaders(), request, listener));
        yield return sent;
        if (operation.HasFailed(sent.Result)) yield break;
        StoreAllow(allowTypes);
        operation.Succeed();
    }

    private void StoreAllow(AllowTypes allowTypes) => _localStorage.SetPushAllowCode(GetPushAllowCode(_localStorage.GetPushAllowCode(), allowTypes));

    private static AllowType ToAllowType(bool isAllowed) => isAllowed ? AllowType.On : AllowType.Off;
}
