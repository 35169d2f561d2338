/*
 * Offers sign-in through Play Games as one of the service's ID providers. Calls go to an
 * implementation that CreateImplement picks by operating system: PGSIDProviderMobile on Android,
 * and PGSIDProviderDefault elsewhere, which refuses sign-in with an error result. The
 * configuration object is shared with the mobile implementation, so a setting changed through
 * GetConfiguration is seen by a later sign-in. BeforeInitialize also hooks
 * SetPlayerIdToRecallTable to the auth events.
 */
namespace Korvath.Service.Internal;

/// <inheritdoc cref="IPGSIDProvider"/>
public sealed partial class PGSIDProvider(IService service)
    : PlatformIDProvider<IPGSIDProviderImplement, IPGSIDProviderMobileNative>(service), IPGSIDProvider, IPGSIDProviderExtension
{
    private const string Name = "Korvath.Google.Auth.Internal.PGSIDProvider";

    private readonly PGSIDProviderConfiguration _configuration = new();
    private readonly PGSIDProviderServer _server = new(service);

    public string PackageName => "Google";

    public override string TypeName => Name;

    public int ChannelCode => IDProviderConstants.PLAY_GAMES_CHANNEL_CODE;

    public string ChannelKey => "googleKey";

    public int Tier => OsCode == OsCode.Android ? 0 : 100;

    public bool Supported => OsCode == OsCode.Android;

    public IPGSIDProviderConfiguration GetConfiguration() => _configuration;

    public IPGSIDProviderExtension GetExtension() => this;

    /// <summary>
    /// The two-parameter lambda picks the overload below, so both forms run the same traced path
    /// and this one just drops the response.
    /// </summary>
    public void SignIn(ResultDelegate<IResult>? listener) => SignIn((result, _) => listener?.Invoke(result));

    public void SignIn(ResultDelegate<IResult, PGSIDProviderSignInResponse>? listener) =>
        GetImplement().SignIn(Traced("SignIn(listener)", listener));

    public void RefreshCredential(ResultDelegate<IResult>? listener) => RefreshCredential((result, _) => listener?.Invoke(result));

    public void RefreshCredential(ResultDelegate<IResult, PGSIDProviderSignInResponse>? listener) =>
        GetImplement().RefreshCredential(Traced("RefreshCredential(listener)", listener));

    public bool IsRunOnGooglePlayGames() => GetImplement().IsRunOnGooglePlayGames();

    /// <summary>
    /// The native library is looked up through a delegate, not here, so each operation asks afresh:
    /// first GetMobileNative, then whatever the host has registered among its services.
    /// </summary>
    protected override IPGSIDProviderImplement CreateImplement(OsCode osCode) => osCode == OsCode.Android
        ? new PGSIDProviderMobile(Service, _configuration, () => GetMobileNative() ?? ServiceHost.Current.Runtime.Services.Find<IPGSIDProviderMobileNative>())
        : new PGSIDProviderDefault();

    protected override void BeforeInitialize()
    {
        Service.GetLocalization().SetLocalizedStrings("Korvath/Google/Localization", "IDProvider");
        if (Service.GetAuth() is not IAuthEvent auth) return;
        // Removing the handler before adding it keeps a single subscription when this runs again;
        // removing one that isn't there does nothing. Without this, a further run would make the
        // handler fire twice per sign-in.
        auth.OnSignInEvent -= SetPlayerIdToRecallTable;
        auth.OnSignInEvent += SetPlayerIdToRecallTable;
        auth.OnAutoSignInEvent -= SetPlayerIdToRecallTable;
        auth.OnAutoSignInEvent += SetPlayerIdToRecallTable;
    }
}

/// <summary>For devices without Play Games.</summary>
internal sealed class PGSIDProviderDefault : IPGSIDProviderImplement
{
    public void Initialize(ResultDelegate? listener) => listener?.Invoke();

    public void Reset(ResultDelegate? listener) => listener?.Invoke();

    public void SignIn(ResultDelegate<IResult, PGSIDProviderSignInResponse>? listener) => listener?.Invoke(Refuse(30020401), default);

    public void RefreshCredential(ResultDelegate<IResult, PGSIDProviderSignInResponse>? listener) => listener?.Invoke(Refuse(30020401), default);

    public void GetAccountInfo(ResultDelegate<IResult, PGSIDProviderAccountInfo>? listener) => listener?.Invoke(Refuse(30020405), default);

    public bool IsRunOnGooglePlayGames() => false;

    internal static IResult Refuse(int code) => ResultFactory.CreateResult(code, "platform is not supported");
}
