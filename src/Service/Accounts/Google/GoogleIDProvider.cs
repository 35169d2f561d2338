using System.Collections.Specialized;

namespace Korvath.Service.Internal;

/// <inheritdoc cref="IGoogleIDProvider"/>
public sealed class GoogleIDProvider(IService service)
    : AccountIDProvider<IGoogleIDProviderMobileNative, GoogleIDProviderSignInResponse, GoogleCredential>(service), IGoogleIDProvider, IGoogleIDProviderExtension
{
    internal const int NotSupported = 30020302;

    private readonly GoogleIDProviderConfiguration _configuration = new();

    public string PackageName => "Google";

    public override string TypeName => "Korvath.Google.Auth.Internal.GoogleIDProvider";

    public int ChannelCode => IDProviderConstants.GOOGLE_CHANNEL_CODE;

    public string ChannelKey => "googleIdKey";

    public int Tier => OsCode == OsCode.Android ? 1 : 100;

    public bool Supported => true;

    public IGoogleIDProviderConfiguration GetConfiguration() => _configuration;

    public IGoogleIDProviderExtension GetExtension() => this;

    protected override IAccountSignIn<GoogleIDProviderSignInResponse> CreateImplement(OsCode osCode)
    {
        var native = new GoogleIDProviderMobileNative(_configuration);
        return osCode switch
        {
            OsCode.iOS or OsCode.Android => new GoogleIDProviderMobile(Service, () => GetMobileNative() ?? native),
            OsCode.Windows or OsCode.PlayStation => new IDProviderWebBrowser<GoogleIDProviderSignInResponse>(new GoogleIDProviderWeb(Service, _configuration)),
            _ => new NoSignIn<GoogleIDProviderSignInResponse>(NotSupported),
        };
    }

    protected override void BeforeInitialize()
    {
        _configuration.Initialize();
        Service.GetLocalization().SetLocalizedStrings("Korvath/Google/Localization", "IDProvider");
    }

    protected override void AfterReset() => _configuration.Reset();
}

/// <inheritdoc cref="IGooglePackage"/>
public sealed class GooglePackage(IService service) : ProviderPackage(service, "Google"), IGooglePackage;

/// <summary>Google's page.</summary>
internal sealed class GoogleIDProviderWeb(IService service, IGoogleIDProviderConfiguration configuration)
    : IDProviderWeb<GoogleIDProviderSignInResponse>(service, new WebSignInCodes(30040303, 30040304, 30050301, GoogleIDProvider.NotSupported))
{
    protected override string GetUrl(string apiUrl, string gameCode, string buildCode) => UrlUtility.CombineQuery(
        $"{apiUrl}/auth/google/{gameCode}", new Dictionary<string, string?> { ["clientId"] = configuration.GetClientIdWeb(), ["buildCode"] = buildCode });

    protected override (int Code, string Message) Read(NameValueCollection said, out GoogleIDProviderSignInResponse response)
    {
        response = default;
        if (string.IsNullOrEmpty(said["idToken"])) return (30050305, "idToken is null or empty");
        if (string.IsNullOrEmpty(configuration.GetClientIdWeb())) return (30040306, "client id is null or empty");
        response = new GoogleIDProviderSignInResponse(new GoogleCredential(said["idToken"], configuration.GetClientIdWeb(), ""));
        Keep(response.Data, said["idToken"]);
        return default;
    }
}
