/*
 * Registers the device's push token with the server through one coroutine, which RegisterPush and
 * the event handlers of this class both start. It checks the preconditions, waits for a token from
 * the native side, builds the request and compares it with the registration stored last. An update
 * that changes nothing ends there as a success; anything else goes to the server, and is stored
 * once it is accepted.
 */
namespace Korvath.Service.Internal;

// How the publisher learns where to send messages.
public sealed partial class Push
{
    public bool IsRegistered() => _localStorage.TryGetPushInfo(out _);

    public void RegisterPush(ResultDelegate<IResult>? listener)
    {
        // Must come before Register, whose routine ends without a word while this flag is unset.
        if (_service.IsInitialized() && !_localStorage.IsCalledRegisterPush()) _localStorage.SetCalledRegisterPush();
        Register(PushDataUtil.PUSH_OPERATE_TYPE_UPDATE, listener: listener);
    }

    /// <param name="worldId">The world that it is about; empty for the present one.</param>
    private void Register(string operateType, string worldId = "", ResultDelegate<IResult>? listener = null) => Run(
        new Operation("RegisterPush(listener)", 20018007, 40048008, 30058009, listener), operation => Register(operation, operateType, worldId));

    private IEnumerator<Wait> Register(Operation operation, string operateType, string worldId)
    {
        if (operation.Lacks((_service.IsInitialized(), ServiceNotInitialized, "Service is Not initialized."))) yield break;
        // What changes before the game has ever asked for messages is no reason to register.
        if (!_localStorage.IsCalledRegisterPush()) yield break;
        var token = AskForToken();
        yield return token;
        // The order decides which code is reported: a refused permission gives 30038001 even if
        // the token is missing too.
        if (operation.Lacks(
            (token.Result.IsAllowed, 30038001, "Deny push service"),
            (token.Result.ResultCode == 0, 30048002, "No PushToken"),
            (!string.IsNullOrEmpty(_data.GameCode), 30048003, "No GameCode"),
            (_data.PlayerId.Length > 0, 30048004, "No PlayerID"),
            (_data.AccessToken.Length > 0, 30048005, "No AccessToken"),
            (_data.HasApiHost, 30048006, "No apisUrl"))) yield break;

        var registration = _data.CreateRegistration(token.Result.Token ?? "", _localStorage.GetPushAllowCode(), worldId, operateType);
        var info = new PushInfo(registration, _data.WorldId);
        // A removal skips this comparison: info holds the present world, not the removed one, so
        // it could equal the stored value although the server still has to be told.
        if (operateType == PushDataUtil.PUSH_OPERATE_TYPE_UPDATE && _localStorage.TryGetPushInfo(out var known) && known == info)
        {
            operation.Succeed();
            yield break;
        }
        var sent = new ResultAndResponseDelegateToYieldInstruction<IResult, PushServerRegisterPushResponse>(
            listener => _server.RegisterPush(_data.CreateRegisterHeaders(), registration, listener));
        yield return sent;
        if (operation.HasFailed(sent.Result)) yield break;
        // Stored only after the server agreed, so a failed attempt leaves the old value and the
        // next update tries again.
        _localStorage.SetPushInfo(info);
        _log.SendRegisterPushLog();
        operation.Succeed();
    }
}
