using System.Text.RegularExpressions;

namespace Korvath.Service.Internal;

public enum EmailType
{
    Login = 0,
    Management = 1,
}

/// <summary>The pages of the e-mail accounts: one to sign in, one to change the account.</summary>
public sealed partial class EmailAuthWebViewContents(IService service, EmailType emailType, IEmailAuthConfiguration configuration, EmailAuthData emailAuthData)
    : WebViewContents(service, NAME, "Korvath.Service.EmailAuth.Native.Internal.EmailAuthWebViewContents")
{
    private const string NAME = "EmailAuth";
    private const string ServiceCode = "korvath";

    public override WebViewDialogController CreateWebViewDialogControllerInternal(IWebViewDialog dialog, WebViewRequest request) =>
        new EmailAuthWebViewDialogController(this, dialog, request);

    protected override WebViewConfiguration GetContentsConfigurationInternal()
    {
        var isMobile = Service.GetDeviceInfo().IsMobile();
        return WebViewConfiguration.Create(
            useTitleBar: true, useTitleBarButtons: true, useTitleBarBack: !isMobile, useFloatingBackButton: isMobile, name: Name);
    }

    /// <summary>Nobody else frames these pages.</summary>
    protected override WebViewConfiguration ApplyConfiguration() => GetContentsConfigurationInternal();

    protected override WebViewConfiguration OverrideVexa2ConfigurationInternal(WebViewConfiguration configuration) => configuration;

    protected override void CheckPossibleToOpen(ResultDelegate<IResult, WebViewRequest[]?> listener)
    {
        var trace = CheckTrace;
        var (device, language, gameCode) = (Service.GetDeviceInfo(), Service.GetLocalization().GetLanguageCode(), Service.GetConfiguration().GetGameCode());
        var deviceKey = device.GetKvDeviceKey();
        string? site = null;
        var (code, message) = !Service.GetWebView().IsWebViewSupported() ? (ErrorType.UNKNOWN, "install webview plugin")
            : string.IsNullOrEmpty(language) ? (40020206, "language is null or empty")
            : string.IsNullOrEmpty(deviceKey) ? (40020207, "kvDeviceKey is null")
            : string.IsNullOrEmpty(gameCode) ? (40020209, "gameCode is null or empty")
            : !Service.GetVexa2().TryGetConstants("emailAuthViewUrl", out site) ? (40010210, "emailAuthViewUrl is null or empty")
            : emailType == EmailType.Login ? FindLoginObstacle()
            : string.IsNullOrEmpty(emailAuthData.AccessToken) ? (30060212, "not authenticated EmailAuth")
            : (0, "");
        if (code != 0)
        {
            Refuse(listener, trace, "IsPossibleToOpen", code, message);
            return;
        }
        var query = new Dictionary<string, string?>
        {
            ["language"] = language, ["serviceCode"] = ServiceCode, ["gameCode"] = gameCode, ["kvDeviceKey"] = deviceKey,
        };
        if (emailType == EmailType.Login) (query["clientId"], query["countryCode"]) = (configuration.GetClientId(), Service.GetPlayer().GetCountryCode());
        else query["accessToken"] = emailAuthData.AccessToken;
        query["trackingId"] = deviceKey;
        var url = UrlUtility.CombineQuery(UrlUtility.Combine(site, "emailauth", emailType == EmailType.Login ? "login" : "manage"), query);
        // The address opens the account, so it takes no open way.
        if (UrlUtility.IsSafeServerUrl(url)) Accept(listener, trace, new WebViewRequest(url, cookies: GetCookies()));
        else Refuse(listener, trace, "IsUrlValid", ErrorType.UNKNOWN, "url is invalid");
    }

    private (int Code, string Message) FindLoginObstacle() =>
        configuration.GetClientId() is not { Length: > 0 } clientId ? (40010203, "emailAuthClientId is null")
        : !ClientIdFormat.IsMatch(clientId) ? (40020204, "emailAuthClientId is invalid format")
        : string.IsNullOrEmpty(Service.GetPlayer().GetCountryCode()) ? (40020208, "countryCode is null")
        : (0, "");

    [GeneratedRegex(@"^[0-9a-zA-Z]{3,20}_[0-9a-zA-Z]{1,10}_[0-9a-zA-Z]{3,10}\z")]
    private static partial Regex ClientIdFormat { get; }
}

/// <summary>Waits for the sign-in page to tell who signed in, and closes it then.</summary>
public sealed class EmailAuthWebViewDialogController(IWebViewContents contents, IWebViewDialog dialog, WebViewRequest urlInfo)
    : WebViewDialogController(contents, dialog, urlInfo)
{
    private readonly bool _isMobile = ServiceFactory.GetService().GetDeviceInfo().IsMobile();
    private float _openRealtimeSinceStartup;

    protected override Int2 GetWebViewSize(Int2 viewportSize, Int2 canvasScaleScreenSize, float uiScaleFactor, bool useDim) =>
        _isMobile ? GetSizeOfMobileWebView(canvasScaleScreenSize) : new Int2(414, 482);

    protected override Int2 GetWebViewMinSize(Int2 canvasScaleScreenSize) =>
        _isMobile ? GetSizeOfMobileWebView(canvasScaleScreenSize) : new Int2(414, 375);

    protected override EdgeOffsets? GetPadding() => _isMobile ? new EdgeOffsets(0, 0, 0, 0) : new EdgeOffsets(0, 0, 20, 20);

    protected override float GetRatio(Int2 screenSize) => 0f;

    protected override void OnOpen()
    {
        base.OnOpen();
        _openRealtimeSinceStartup = (float)ServiceHost.Current.Runtime.Clock.RealTime;
    }

    protected override void OnDeepLink(IWebViewDeepLink deepLink)
    {
        base.OnDeepLink(deepLink);
        if (deepLink is not KVWebViewAuthenticateDeepLink) return;
        KVWebViewAuthenticateDeepLink.GetAuthenticateData(out var data);
        if (data?.GetValueOrDefault("resultCode") != "0") return;
        if (ServiceFactory.GetService().GetWebView() is not IWebViewExtension web || !web.GetDialogControllerManager().TryGet(out var last)) return;
        OnReward(JsonComplex.ToJson(data));
        last.Dialog.Close();
    }

    protected override void OnClose(string? data)
    {
        ServiceFactory.GetService().GetLog().GetExtension().GetPlatformLog().SendClosed(_openRealtimeSinceStartup);
        base.OnClose(data);
    }

    private static Int2 GetSizeOfMobileWebView(Int2 screenSize) => new(300, screenSize.X > screenSize.Y ? 320 : 352);
}
