/*
 * Runs the native sign-in as a routine of steps that wait for callbacks. SignIn starts LogIn,
 * which either reports a refusal or leaves a usable login in _login; SignIn then makes the
 * credential from that field, gives it to the channel manager and tells the listener. Because
 * _login outlives a single call, a later sign-in can use it again, until SignOut empties its user.
 */
namespace Korvath.Service.Internal;

/// <summary>Signs in with the phone's own service. Whoever has signed in before isn't asked again while Apple still vouches for them.</summary>
internal sealed class AppleIDProviderMobile(IService service, Func<IAppleIDProviderMobileNative?> findNative) : IAccountSignIn<AppleIDProviderSignInResponse>
{
    /// <summary>
    /// User is null before the first login and empty after SignOut. LogIn treats both as nobody
    /// known and goes straight to a new login.
    /// </summary>
    private AppleIDProviderMobileNativeLoginWithAppleIdResponse _login;

    public void Initialize(ResultDelegate? listener)
    {
        if (findNative() is { } native) native.Initialize(listener);
        else listener?.Invoke();
    }

    public void Reset(ResultDelegate? listener)
    {
        if (findNative() is { } native) native.Reset(listener);
        else listener?.Invoke();
    }

    public bool IsFinishSignInSupported() => false;

    public void FinishSignIn(ResultDelegate<IResult, AppleIDProviderSignInResponse>? listener) => listener?.Invoke(Refuse(), default);

    public void SignOut(ResultDelegate<IResult>? listener)
    {
        if (!service.IsInitialized())
        {
            listener?.Invoke(ResultFactory.CreateResult(30049905, "Service is Not initialized."));
            return;
        }
        // An empty User is enough to make the next LogIn skip the question about the known player.
        // Apple's service isn't called here.
        _login = _login with { User = "" };
        listener?.Invoke(ResultFactory.CreateResult(0, "Success"));
    }

    public void SignIn(ResultDelegate<IResult, AppleIDProviderSignInResponse>? listener)
    {
        IResult? result = null;
        // An exception thrown in the steps reaches the listener as a result with its message, so
        // the caller isn't left without an answer.
        StaticRoutine.StartRoutine(Steps.Guard(Run(), error => listener?.Invoke(ResultFactory.CreateResult(ErrorType.EXCEPTION, error.Message), default)));

        IEnumerator<Wait> Run()
        {
            // An iterator can't return a value beside its waits, so LogIn hands its refusal to
            // this callback. If result is still null afterwards, _login can be used.
            yield return Wait.For(LogIn(refusal => result = refusal));
            if (result is not null)
            {
                listener?.Invoke(result, default);
                yield break;
            }
            var credential = new AppleCredential(_login.User, _login.AuthorizationCode, _login.IdentityToken);
            ServiceHost.Current.Secrets.Know(credential.AuthorizationCode);
            ServiceHost.Current.Secrets.Know(credential.IdentityToken);
            service.GetChannelManager().SetCredential(credential);
            listener?.Invoke(ResultFactory.CreateResult(0, "Success"), new AppleIDProviderSignInResponse(credential));
        }
    }

    /// <param name="refuse">Hears why there is no login; nothing when there is one.</param>
    private IEnumerator<Wait> LogIn(Action<IResult> refuse)
    {
        if (!service.IsInitialized())
        {
            refuse(ResultFactory.CreateResult(30049905, "Service is Not initialized."));
            yield break;
        }
        // Fetched once, so that all steps of this login talk to the same service even if another
        // is put in its place meanwhile.
        var native = findNative();
        var isSupported = new ResultDelegateToYieldInstruction<bool>((Action<ResultDelegate<bool>>)(listener =>
        {
            if (native is null) listener(false);
            else native.IsSupported(listener);
        }));
        yield return isSupported;
        // A missing service has answered false above, so native can't be null from here on.
        if (!isSupported.Result)
        {
            refuse(Refuse());
            yield break;
        }
        yield return new EmptyResultDelegateToYieldInstruction((Action<ResultDelegate>)native!.Update);
        if (_login.User is { Length: > 0 } known)
        {
            var state = new ResultAndResponseDelegateToYieldInstruction<string, bool, AppleIDProviderMobileNativeCredentialState>(native.GetCredentialState, known);
            yield return state;
            if (!state.Result) refuse(ResultFactory.CreateResult(30040510, "Apple SDK Error"));
            else if (state.Response == AppleIDProviderMobileNativeCredentialState.Transferred) refuse(ResultFactory.CreateResult(ErrorType.UNKNOWN));
            // Authorized ends here without a refusal, and SignIn uses the kept login again. A
            // failed question or Transferred ends with the refusal just given. Revoked and
            // NotFound go on to a new login below.
            if (!state.Result || state.Response is AppleIDProviderMobileNativeCredentialState.Authorized or AppleIDProviderMobileNativeCredentialState.Transferred)
                yield break;
        }
        var login = new ResultAndResponseDelegateToYieldInstruction<bool, AppleIDProviderMobileNativeLoginWithAppleIdResponse>(native.LoginWithAppleId);
        yield return login;
        if (!login.Result)
        {
            refuse(ResultFactory.CreateResult(30040510, "Apple SDK Error"));
            yield break;
        }
        _login = login.Response;
        // The login counts only with both a user and an identity token; the authorization code is
        // passed on unchecked.
        if (string.IsNullOrEmpty(_login.User)) refuse(ResultFactory.CreateResult(30050506, "userId is null or empty"));
        else if (string.IsNullOrEmpty(_login.IdentityToken)) refuse(ResultFactory.CreateResult(30050507, "idToken is null or empty"));
    }

    private static IResult Refuse() => ResultFactory.CreateResult(AppleIDProvider.NotSupported, "platform is not supported");
}
