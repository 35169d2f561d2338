/*
 * Lets players sign in with Apple and picks the way by operating system: the phone's own service,
 * a web view, the system's browser or a plain refusal. AppleIDProvider gives its base class the
 * names and the chosen implementation, while AppleIDProviderWeb builds the page's address and
 * reads what the page sends back, for web view and browser alike.
 */
using System.Collections.Specialized;

namespace Korvath.Service.Internal;

/// <inheritdoc cref="IAppleIDProvider"/>
public sealed partial class AppleIDProvider(IService service)
    : AccountIDProvider<IAppleIDProviderMobileNative, AppleIDProviderSignInResponse, AppleCredential>(service), IAppleIDProvider, IAppleIDProviderExtension
{
    /// <summary>
    /// Shared by the refusal for other systems, the web page's codes and AppleIDProviderMobile, so
    /// that callers see one number for an unsupported platform.
    /// </summary>
    internal const int NotSupported = 30020501;

    /// <summary>The first system that signs in by itself.</summary>
    private static readonly Version FirstNative = new(13, 0);

    private readonly AppleIDProviderServer _server = new(service);

    public string PackageName => "Apple";

    public override string TypeName => "Korvath.Apple.Auth.Internal.AppleIDProvider";

    public int ChannelCode => IDProviderConstants.APPLE_CHANNEL_CODE;

    public string ChannelKey => "signInWithAppleKey";

    public int Tier => OsCode == OsCode.iOS ? 0 : 100;

    public bool Supported => true;

    public IAppleIDProviderExtension GetExtension() => this;

    public IAppleIDProviderServer GetServer() => _server;

    /// <summary>A developer's own one works on every system.</summary>
    private bool HasNative => GetMobileNative() is not null || (Version.TryParse(Service.GetDeviceInfo().GetSystemVersion(), out var version) && version >= FirstNative);

    protected override IAccountSignIn<AppleIDProviderSignInResponse> CreateImplement(OsCode osCode)
    {
        var page = new AppleIDProviderWeb(Service);
        // The guarded iOS arm must stand before the plain one, which takes the phones left over.
        // Without a developer's own service, system 13.1 signs in natively and 12.5 gets the web
        // view, as does a version that can't be parsed.
        return osCode switch
        {
            OsCode.iOS when HasNative =>
                new AppleIDProviderMobile(Service, () => GetMobileNative() ?? ServiceHost.Current.Runtime.Services.Find<IAppleIDProviderMobileNative>()),
            OsCode.iOS or OsCode.Android => new IDProviderWebView<AppleIDProviderSignInResponse>(
                page, url => new IDProviderWebViewContents(Service, url, "signInWithApple")),
            OsCode.Windows or OsCode.PlayStation => new IDProviderWebBrowser<AppleIDProviderSignInResponse>(page),
            _ => new NoSignIn<AppleIDProviderSignInResponse>(NotSupported),
        };
    }

    protected override void BeforeInitialize() => Service.GetLocalization().SetLocalizedStrings("Korvath/Apple/Localization", "IDProvider");
}

/// <inheritdoc cref="IApplePackage"/>
public sealed class ApplePackage(IService service) : ProviderPackage(service, "Apple"), IApplePackage;

/// <summary>Apple's page.</summary>
internal sealed class AppleIDProviderWeb(IService service)
    : IDProviderWeb<AppleIDProviderSignInResponse>(service, new WebSignInCodes(30040502, 30040503, 30050511, AppleIDProvider.NotSupported))
{
    protected override string GetUrl(string apiUrl, string gameCode, string buildCode) =>
        UrlUtility.CombineQuery($"{apiUrl}/applegw/v1/auth/siwa/{gameCode}", new Dictionary<string, string?> { ["buildCode"] = buildCode });

    protected override (int Code, string Message) Read(NameValueCollection said, out AppleIDProviderSignInResponse response)
    {
        // A refused answer leaves the response at default. No constructor runs for that, so its
        // ChannelCode is 0 and IsSuccess is false.
        response = default;
        if (string.IsNullOrEmpty(said["user"])) return (30050506, "userId is null or empty");
        if (string.IsNullOrEmpty(said["identityToken"])) return (30050507, "idToken is null or empty");
        // The authorization code isn't checked as the other two are, so it may be null in the
        // credential.
        response = new AppleIDProviderSignInResponse(new AppleCredential(said["user"], said["authorizationCode"], said["identityToken"]));
        Keep(response.Data, said["authorizationCode"], said["identityToken"]);
        return default;
    }
}
