/*
 * Opens the support page and tells it about the game, the device and the player in the query.
 * CheckPossibleToOpen needs two addresses from the constants, one for the redirect and one for the
 * consultation, and refuses if either is missing. GetParameters then builds the query.
 * LoggedController, which Coupon uses as well, logs the opening.
 */
namespace Korvath.Service.Internal;

/// <summary>Help for players in trouble. It needs no sign-in: that may be the trouble.</summary>
public sealed class CustomerSupport(IService service)
    : WebViewContents(service, "CustomerSupport", "Korvath.Service.WebView.CustomerSupport.Internal.CustomerSupport"), ICustomerSupport
{
    /// <summary>
    /// Holds whether or not web views are supported, unlike in CommonWebView and Coupon.
    /// </summary>
    public override bool UseExternalWebBrowserForPC => true;

    public override WebViewDialogController CreateWebViewDialogControllerInternal(IWebViewDialog dialog, WebViewRequest request) =>
        new LoggedController(this, dialog, request, static () => WebViewLog.SendOpenedCustomerSupport());

    protected override WebViewConfiguration GetContentsConfigurationInternal() =>
        WebViewConfiguration.Create(useDim: false, useTitleBar: true, useFloatingBackButton: true, name: Name);

    protected override WebViewConfiguration OverrideVexa2ConfigurationInternal(WebViewConfiguration configuration)
    {
        var changed = WebViewConfiguration.Create(configuration);
        WebViewContentsOverrideVexa2.OverrideUseFloatingBackButton("customerSupportFloatingBackButton", ref changed);
        return changed;
    }

    protected override void CheckPossibleToOpen(ResultDelegate<IResult, WebViewRequest[]?> listener)
    {
        var trace = CheckTrace;
        // No IsSignedIn check comes first, as it does in Coupon, GameGuide and Notice; a missing
        // sign-in only shortens the query.
        if (!TryGetRedirectCookieUrl(out var redirectCookieUrl))
        {
            Refuse(listener, trace, "IsRedirectCookieUrlValid", ErrorType.UNKNOWN, "redirectCookieUrl from VEXA2 is invalid");
            return;
        }
        if (!Service.GetVexa2().TryGetUrlConstants("consultUrl", out var consultUrl))
        {
            Refuse(listener, trace, "IsConsultUrlValid", 30044201, "consultUrl is empty");
            return;
        }
        // consultUrl is set here, because the branch above returns when TryGetUrlConstants fails.
        AcceptPlatformPage(listener, trace, redirectCookieUrl, UrlUtility.CombineQuery(consultUrl!, GetParameters()), 10034204);
    }

    private Dictionary<string, string?> GetParameters()
    {
        // The keys go into the query as written, so their mixed spelling has to stay. osType has
        // one code for iOS, one for Android and a third for all other systems, so desktops can't
        // be told apart by it.
        var (device, player) = (Service.GetDeviceInfo(), Service.GetPlayer());
        var parameters = new Dictionary<string, string?>
        {
            ["urlparam"] = "home",
            ["gameCode"] = Service.GetConfiguration().GetGameCode(),
            ["partnerCode"] = "korvath",
            ["device"] = device.GetDeviceModel(),
            ["osVersion"] = device.GetOsVersion(),
            ["osType"] = device.GetOsCode() switch
            {
                OsCode.iOS => "DVTY0002",
                OsCode.Android => "DVTY0001",
                _ => "DVTY0004",
            },
            ["gameVersion"] = device.GetApplicationVersion(),
            ["sdkVer"] = ServiceConstants.Version,
            ["lcLocale"] = Service.GetLocalization().GetLocaleCode(),
            ["lcCountry"] = player.GetCountryCode(),
        };
        // Without a sign-in the key is left out altogether and not sent empty.
        if (player.IsSignedIn()) parameters["consultUserPinId"] = player.GetPlayerId();
        return parameters;
    }
}

/// <summary>Logs that its page has opened.</summary>
internal sealed class LoggedController(IWebViewContents contents, IWebViewDialog dialog, WebViewRequest request, Action log)
    : WebViewDialogController(contents, dialog, request)
{
    protected override void OnOpen()
    {
        // The base class goes first, so nothing is logged if it throws.
        base.OnOpen();
        log();
    }
}
