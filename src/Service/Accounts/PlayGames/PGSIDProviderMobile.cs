/*
 * Runs the Play Games sign-in on Android as a chain of callbacks turned into a coroutine. SignIn
 * and RefreshCredential both go through Start, which runs SignInSteps under a guard. The steps
 * wait in turn for authentication, a server access code, the user id, the client id and the
 * application id, and a failed check ends the chain with an error code. The native library is
 * found anew through findNative for each run, and may be absent.
 */
namespace Korvath.Service.Internal;

/// <summary>Signs in with the phone's library for Play Games.</summary>
internal sealed class PGSIDProviderMobile(IService service, IPGSIDProviderConfiguration configuration, Func<IPGSIDProviderMobileNative?> findNative)
    : IPGSIDProviderImplement
{
    private const string UtilityClass = "com.korvath.google.util.GoogleNativeUtils";

    public void Initialize(ResultDelegate? listener)
    {
        // Without a native library there is nothing to activate, so the listener is called at once
        // and whoever waits for it can go on.
        if (findNative() is { } native) native.Activate(listener);
        else listener?.Invoke();
    }

    public void Reset(ResultDelegate? listener) => listener?.Invoke();

    public void SignIn(ResultDelegate<IResult, PGSIDProviderSignInResponse>? listener) => Start(isKnown: false, listener);

    public void RefreshCredential(ResultDelegate<IResult, PGSIDProviderSignInResponse>? listener) => Start(isKnown: true, listener);

    public void GetAccountInfo(ResultDelegate<IResult, PGSIDProviderAccountInfo>? listener)
    {
        StaticRoutine.StartRoutine(Steps.Guard(Ask(), error => listener?.Invoke(ResultFactory.CreateResult(ErrorType.EXCEPTION, error.Message), default)));

        IEnumerator<Wait> Ask()
        {
            if (!service.IsInitialized())
            {
                listener?.Invoke(NotInitialized(), default);
                yield break;
            }
            var native = findNative();
            var session = new ResultAndResponseDelegateToYieldInstruction<bool, string?>(answer => AskOr(native, answer, static (native, answer) => native.GetRecallSessionId(answer)));
            yield return session;
            // Only the response is tested: AskOr answers with null when there is no library, so
            // that case ends here as well, and native can be used without a check below.
            if (string.IsNullOrEmpty(session.Response))
            {
                listener?.Invoke(ResultFactory.CreateResult(30040408, "recallSessionId is null or empty"), default);
                yield break;
            }
            var userId = new ResultDelegateToYieldInstruction<string?>((Action<ResultDelegate<string?>>)native!.GetUserId);
            yield return userId;
            listener?.Invoke(ResultFactory.CreateResult(0, "Success"), new PGSIDProviderAccountInfo(session.Response, userId.Result));
        }
    }

    public bool IsRunOnGooglePlayGames()
    {
        // Without a current activity or the utility class the answer is false. Both objects are
        // disposed on the way out.
        if (Phone.Android is not { CurrentActivity: { } activity } android) return false;
        using (activity)
        {
            using var utility = android.FindClass(UtilityClass);
            return utility?.Call<bool>("isRunOnGooglePlayGames", activity) ?? false;
        }
    }

    private static IResult NotInitialized() => ResultFactory.CreateResult(30049905, "Service is Not initialized.");

    /// <summary>Asks the library; without one, no call works.</summary>
    private static void AskOr<T>(IPGSIDProviderMobileNative? native, ResultDelegate<bool, T?> answer, Action<IPGSIDProviderMobileNative, ResultDelegate<bool, T?>> ask)
    {
        // Answering at once instead of staying silent matters: the coroutine waits for this answer
        // and would otherwise not go on.
        if (native is null) answer(false, default);
        else ask(native, answer);
    }

    /// <param name="isKnown">The player has signed in there already.</param>
    private void Start(bool isKnown, ResultDelegate<IResult, PGSIDProviderSignInResponse>? listener)
    {
        // Each end of SignInSteps comes with a response object, built around a default credential
        // on failure; an exception gives a default response instead.
        StaticRoutine.StartRoutine(Steps.Guard(
            SignInSteps(isKnown, (code, message, credential) => listener?.Invoke(ResultFactory.CreateResult(code, message), new PGSIDProviderSignInResponse(credential))),
            error => listener?.Invoke(ResultFactory.CreateResult(ErrorType.EXCEPTION, error.Message), default)));
    }

    private IEnumerator<Wait> SignInSteps(bool isKnown, Action<int, string, PGSCredential> end)
    {
        const int notSupported = 30020401, libraryError = 30040404;
        if (!service.IsInitialized())
        {
            end(30049905, "Service is Not initialized.", default);
            yield break;
        }
        var native = findNative();
        // First without a question, then with one.
        Action<IPGSIDProviderMobileNative, ResultDelegate<bool, bool>>[] ways =
            [static (native, answer) => native.Authenticate(answer), static (native, answer) => native.ManuallyAuthenticate(answer)];
        // Authenticate comes first; ManuallyAuthenticate follows only if the answer was true,
        // false: the call worked but nobody is signed in. An answer of true, true sets isKnown,
        // and the next round breaks off. A false first value ends the whole sign-in without trying
        // the second way. RefreshCredential starts with isKnown true, so it asks neither.
        foreach (var ask in ways)
        {
            if (isKnown) break;
            var authentication = new ResultAndResponseDelegateToYieldInstruction<bool, bool>(answer => AskOr(native, answer, ask));
            yield return authentication;
            if (!authentication.Result)
            {
                end(notSupported, "platform is not supported", default);
                yield break;
            }
            isKnown = authentication.Response;
        }
        if (!isKnown)
        {
            end(libraryError, "PGS SDK Error", default);
            yield break;
        }
        var access = new ResultAndResponseDelegateToYieldInstruction<bool, string?>(answer => AskOr(native, answer, static (native, answer) => native.RequestServerSideAccess(answer)));
        yield return access;
        // The first value tells whether the call worked: false gives 30020401, true with an empty
        // code gives 30040404. An absent library counts as false, so native is not null from here
        // on, even when the loop above was skipped.
        if (!access.Result || string.IsNullOrEmpty(access.Response))
        {
            end(access.Result ? libraryError : notSupported, access.Result ? "PGS SDK Error" : "platform is not supported", default);
            yield break;
        }
        var userId = new ResultDelegateToYieldInstruction<string?>((Action<ResultDelegate<string?>>)native!.GetUserId);
        yield return userId;
        if (string.IsNullOrEmpty(userId.Result))
        {
            end(30040402, "user id is null or empty", default);
            yield break;
        }
        var clientId = new ResultDelegateToYieldInstruction<string?>((Action<ResultDelegate<string?>>)native.GetClientId);
        yield return clientId;
        if (string.IsNullOrEmpty(clientId.Result))
        {
            end(30040403, "client id is null or empty", default);
            yield break;
        }
        var applicationId = new ResultDelegateToYieldInstruction<string?>((Action<ResultDelegate<string?>>)native.GetApplicationId);
        yield return applicationId;
        var credential = new PGSCredential(clientId.Result, configuration.GetClientSecret(), access.Response, applicationId.Result, userId.Result);
        ServiceHost.Current.Secrets.Know(access.Response);
        // The credential is handed over before end reports success, so a listener can count on the
        // channel manager having received it.
        service.GetChannelManager().SetCredential(credential);
        end(0, "Success", credential);
    }
}
