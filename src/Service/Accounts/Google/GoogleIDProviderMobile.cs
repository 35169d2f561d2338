namespace Korvath.Service.Internal;

/// <summary>Signs in with the phone's own library, and asks it only once until the player signs out there.</summary>
internal sealed class GoogleIDProviderMobile(IService service, Func<IGoogleIDProviderMobileNative> getNative) : IAccountSignIn<GoogleIDProviderSignInResponse>
{
    private string? _clientId;
    private string? _idToken;

    public void Initialize(ResultDelegate? listener) => getNative().Initialize(listener);

    public void Reset(ResultDelegate? listener) => getNative().Reset(listener);

    public bool IsFinishSignInSupported() => false;

    public void FinishSignIn(ResultDelegate<IResult, GoogleIDProviderSignInResponse>? listener) =>
        listener?.Invoke(NoSignIn<GoogleIDProviderSignInResponse>.Refuse(GoogleIDProvider.NotSupported), default);

    public void SignIn(ResultDelegate<IResult, GoogleIDProviderSignInResponse>? listener) => StaticRoutine.StartRoutine(Steps.Guard(
        SignInSteps(listener), error => listener?.Invoke(ResultFactory.CreateResult(ErrorType.EXCEPTION, error.Message), default)));

    public void SignOut(ResultDelegate<IResult>? listener) => StaticRoutine.StartRoutine(Steps.Guard(
        SignOutSteps(listener), error => listener?.Invoke(ResultFactory.CreateResult(ErrorType.EXCEPTION, error.Message))));

    private IEnumerator<Wait> SignInSteps(ResultDelegate<IResult, GoogleIDProviderSignInResponse>? listener)
    {
        if (!service.IsInitialized())
        {
            listener?.Invoke(ResultFactory.CreateResult(30049905, "Service is Not initialized."), default);
            yield break;
        }
        var native = getNative();
        var isSupported = Ask(native.IsSupported);
        yield return isSupported;
        if (!isSupported.Result)
        {
            listener?.Invoke(NoSignIn<GoogleIDProviderSignInResponse>.Refuse(GoogleIDProvider.NotSupported), default);
            yield break;
        }
        yield return Wait.For(Configure(native));
        if (string.IsNullOrEmpty(_idToken) || string.IsNullOrEmpty(_clientId))
        {
            var signIn = new ResultAndResponseDelegateToYieldInstruction<GoogleIDProviderMobileNativeResult, GoogleIDProviderMobileNativeSignInResponse>(native.SignIn);
            yield return signIn;
            if (!signIn.Result.IsSuccess)
            {
                listener?.Invoke(ResultFactory.CreateResult(30040309, "Google SDK Error"), default);
                yield break;
            }
            (_idToken, _clientId) = (signIn.Response.IdentityToken, signIn.Response.ClientId);
        }
        var credential = new GoogleCredential(_idToken, _clientId, "");
        ServiceHost.Current.Secrets.Know(_idToken);
        service.GetChannelManager().SetCredential(credential);
        listener?.Invoke(ResultFactory.CreateResult(0, "Success"), new GoogleIDProviderSignInResponse(credential));
    }

    private IEnumerator<Wait> SignOutSteps(ResultDelegate<IResult>? listener)
    {
        if (!service.IsInitialized())
        {
            listener?.Invoke(ResultFactory.CreateResult(30049905, "Service is Not initialized."));
            yield break;
        }
        var native = getNative();
        yield return Wait.For(Configure(native));
        (_clientId, _idToken) = (null, null);
        yield return Ask(native.SignOut);
        listener?.Invoke(ResultFactory.CreateResult(0, "Success"));
    }

    /// <summary>The library wants to know who asks. Without a name the sign-in itself fails.</summary>
    private static IEnumerator<Wait> Configure(IGoogleIDProviderMobileNative native)
    {
        var isCreated = Ask(native.IsConfigurationCreated);
        yield return isCreated;
        if (!isCreated.Result) yield return Ask(native.CreateConfiguration);
    }

    private static ResultDelegateToYieldInstruction<bool> Ask(Action<ResultDelegate<bool>> operation) => new(operation);
}

/// <summary>Speaks with the library that a host on a phone brings.</summary>
internal sealed class GoogleIDProviderMobileNative(IGoogleIDProviderConfiguration configuration) : IGoogleIDProviderMobileNative
{
    private string? _clientId;

    private static IGoogleSignIn? Library => ServiceHost.Current.Runtime.Services.Find<IGoogleSignIn>();

    public void Initialize(ResultDelegate? listener) => listener?.Invoke();

    public void Reset(ResultDelegate? listener) => listener?.Invoke();

    public void IsSupported(ResultDelegate<bool>? listener) => listener?.Invoke(Library is not null);

    public void IsConfigurationCreated(ResultDelegate<bool>? listener) => listener?.Invoke(Library?.Configuration is not null);

    public void CreateConfiguration(ResultDelegate<bool>? listener)
    {
        _clientId = configuration.GetClientIdAndroid();
        var isKnown = !string.IsNullOrEmpty(_clientId);
        if (Library is { } library)
            library.Configuration = isKnown ? new GoogleSignInConfiguration(_clientId!, RequestIdToken: true, ForceTokenRefresh: true, UseGameSignIn: false) : null;
        listener?.Invoke(isKnown);
    }

    public async void SignIn(ResultDelegate<GoogleIDProviderMobileNativeResult, GoogleIDProviderMobileNativeSignInResponse>? listener)
    {
        GoogleIDProviderMobileNativeResult result;
        string? token = null;
        try
        {
            token = await Library!.SignIn().ConfigureAwait(false);
            result = new GoogleIDProviderMobileNativeResult(true);
        }
        catch (GoogleSignInException error)
        {
            result = new GoogleIDProviderMobileNativeResult(false, error.Status, error.Message);
        }
        catch (Exception)
        {
            // The player gave up, or the library has no name for what went wrong.
            result = default;
        }
        listener?.Invoke(result, result.IsSuccess ? new GoogleIDProviderMobileNativeSignInResponse(token, _clientId) : default);
    }

    public void SignOut(ResultDelegate<bool>? listener)
    {
        Library?.SignOut();
        listener?.Invoke(true);
    }
}
