/*
 * Gives providers backed by an outside account a common shape. AccountIDProvider forwards sign-in,
 * its later finish and sign-out to the IAccountSignIn implementation from GetImplement, and traces
 * their results. NoSignIn is the implementation that refuses them. Listeners that want only a
 * result are served through the overloads that also give the response.
 */
namespace Korvath.Service.Internal;

/// <summary>One way to sign in with an account elsewhere.</summary>
/// <typeparam name="TResponse">Holds the proof; empty when nobody signed in.</typeparam>
public interface IAccountSignIn<TResponse> : IInitializeAsync, IResetAsync
{
    bool IsFinishSignInSupported();

    void SignIn(ResultDelegate<IResult, TResponse>? listener);

    void SignOut(ResultDelegate<IResult>? listener);

    void FinishSignIn(ResultDelegate<IResult, TResponse>? listener);
}

/// <summary>A provider of accounts that another company keeps.</summary>
public abstract class AccountIDProvider<TNative, TResponse, TCredential>(IService service)
    : PlatformIDProvider<IAccountSignIn<TResponse>, TNative>(service), IIDProviderSignOut, IIDProviderFinalize, IIDProvider<TResponse, TCredential>,
      IIDProviderFinishSignIn<TResponse, TCredential>
    where TNative : class
    where TResponse : IIDProviderSignInResponse<TCredential>
{
    public void SignIn(ResultDelegate<IResult>? listener) => SignIn((result, _) => listener?.Invoke(result));

    public void SignIn(ResultDelegate<IResult, TResponse>? listener) => GetImplement().SignIn(Traced("SignIn(listener)", listener));

    public bool IsFinishSignInSupported() => GetImplement().IsFinishSignInSupported();

    public void FinishSignIn(ResultDelegate<IResult>? listener) => FinishSignIn((result, _) => listener?.Invoke(result));

    public void FinishSignIn(ResultDelegate<IResult, TResponse>? listener) =>
        GetImplement().FinishSignIn(Traced("FinishSignIn(listener)", listener));

    public void SignOut(ResultDelegate<IResult>? listener)
    {
        // The service is checked before the provider, and both before the implementation is asked,
        // so a sign-out that comes too early gets an error result. A successful result is replaced
        // by a plain code 0 with "Success"; a failed one goes through unchanged.
        if (!Service.IsInitialized()) End(ResultFactory.CreateResult(30049905, "Service is Not initialized."));
        else if (!Initialized) End(ResultFactory.CreateResult(ErrorType.UNKNOWN, "Not initialized"));
        else GetImplement().SignOut(result => End(result.IsSuccess ? ResultFactory.CreateResult(0, "Success") : result));

        // All three paths end here, so the outcome passes through the trace on its way to the
        // listener. With a null listener the argument isn't evaluated, so no trace is made either.
        void End(IResult result) => listener?.Invoke(new Trace(TypeName, "SignOut(listener)").Return(result));
    }
}

/// <summary>For devices on which there is no way.</summary>
internal sealed class NoSignIn<TResponse>(int notSupported) : IAccountSignIn<TResponse> where TResponse : struct
{
    /// <summary>
    /// There is nothing to start, but the listener must still hear the end, or whoever waits for it
    /// would not go on.
    /// </summary>
    public void Initialize(ResultDelegate? listener) => listener?.Invoke();

    public void Reset(ResultDelegate? listener) => listener?.Invoke();

    public bool IsFinishSignInSupported() => false;

    public void SignIn(ResultDelegate<IResult, TResponse>? listener) => listener?.Invoke(Refuse(notSupported), default);

    public void SignOut(ResultDelegate<IResult>? listener) => listener?.Invoke(Refuse(notSupported));

    public void FinishSignIn(ResultDelegate<IResult, TResponse>? listener) => listener?.Invoke(Refuse(notSupported), default);

    internal static IResult Refuse(int notSupported) => ResultFactory.CreateResult(notSupported, "platform is not supported");
}
