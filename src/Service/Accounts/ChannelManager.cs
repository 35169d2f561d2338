namespace Korvath.Service.Internal;

/// <inheritdoc cref="IChannelManager"/>
public sealed class ChannelManager(IService service, IAuth auth) : IChannelManager, IChannelManagerExtension, IInitialize, IReset
{
    private static readonly Trace ChannelTrace = new("Korvath.Service.Auth.Internal.ChannelManager", "With(channelCode, listener)");

    private readonly Dictionary<int, ICredential> _credentials = [];

    public void AutoSignIn(ResultDelegate<IResult>? listener) => auth.AutoSignIn(Pass(listener));

    public void SignUp(int channelCode, ResultDelegate<IResult>? listener) => With(channelCode, 40020001, auth.SignUp, listener);

    public void SignUp(ResultDelegate<IResult>? listener) => auth.SignUp(Pass(listener));

    public void SignIn(int channelCode, ResultDelegate<IResult>? listener) => With(channelCode, 40020007, auth.SignIn, listener);

    public void SignIn(ResultDelegate<IResult>? listener) => auth.SignIn(Pass(listener));

    public void Fetch(int channelCode, ResultDelegate<IResult>? listener) => With(channelCode, 40020021, auth.Fetch, listener);

    public void Link(int channelCode, ResultDelegate<IResult>? listener) => With(channelCode, 40020013, auth.Link, listener);

    public void RefreshToken(ResultDelegate<IResult>? listener) => auth.RefreshToken(Pass(listener));

    public void SignOut(ResultDelegate<IResult>? listener) => auth.SignOut(result =>
    {
        if (result.IsSuccess) _credentials.Clear();
        Pass(listener)(result);
    });

    public bool TryGetCredential(int channelCode, out ICredential? credential) => _credentials.TryGetValue(channelCode, out credential);

    public bool SetCredential(ICredential? credential)
    {
        if (credential is null) return false;
        _credentials[credential.ChannelCode] = credential;
        return true;
    }

    public IChannelManagerExtension GetExtension() => this;

    public IIDProviderListBuilder CreateIdProviderListBuilder() => new IDProviderListBuilder(service);

    public void Initialize() { }

    public void Reset() => _credentials.Clear();

    private static ResultDelegate<IResult> Pass(ResultDelegate<IResult>? listener) => result =>
        listener?.Invoke(result.IsSuccess ? ResultFactory.CreateResult(0, "Success", result.DetailCode, result.DetailRawData) : result);

    private void With(int channelCode, int noCredential, Action<ICredential?, ResultDelegate<IResult>?> operation, ResultDelegate<IResult>? listener)
    {
        ChannelTrace.Log("Param.ChannelCode", channelCode);
        if (TryGetCredential(channelCode, out var credential)) operation(credential, Pass(listener));
        else listener?.Invoke(ChannelTrace.Refuse(ResultFactory.CreateResult(noCredential, "No Credential")));
    }
}
