/*
 * Opens the coupon page for a player who is signed in. CheckPossibleToOpen collects the sign-in,
 * the redirect address and the coupon address in turn, and the first that is missing ends the
 * check with its own code. The controller made here logs the opening.
 */
namespace Korvath.Service.Internal;

/// <summary>Where codes are exchanged for rewards.</summary>
public sealed class Coupon(IService service) : WebViewContents(service, "Coupon", "Korvath.Service.WebView.Coupon.Internal.Coupon"), ICoupon
{
    /// <inheritdoc cref="CommonWebView.UseExternalWebBrowserForPC"/>
    public override bool UseExternalWebBrowserForPC => !Service.GetWebView().IsWebViewSupported();

    /// <summary>
    /// The log call is handed over as a delegate, which LoggedController runs once its base class
    /// has handled the opening.
    /// </summary>
    public override WebViewDialogController CreateWebViewDialogControllerInternal(IWebViewDialog dialog, WebViewRequest request) =>
        new LoggedController(this, dialog, request, static () => WebViewLog.SendOpenedCoupon());

    protected override WebViewConfiguration GetContentsConfigurationInternal() => WebViewConfiguration.Create(useFloatingBackButton: true, name: Name);

    protected override WebViewConfiguration OverrideVexa2ConfigurationInternal(WebViewConfiguration configuration)
    {
        var changed = WebViewConfiguration.Create(configuration);
        WebViewContentsOverrideVexa2.OverrideStrokeColor(ref changed);
        WebViewContentsOverrideVexa2.OverrideUseFloatingBackButton("couponFloatingBackButton", ref changed);
        return changed;
    }

    protected override void CheckPossibleToOpen(ResultDelegate<IResult, WebViewRequest[]?> listener)
    {
        var trace = CheckTrace;
        // Each condition fills the variable that the last branch needs, so that branch can be
        // reached only with both addresses at hand. It combines the coupon address with "coupon"
        // and "events" and leaves the rest to AcceptPlatformPage.
        if (!IsSignedIn()) Refuse(listener, trace, "IsSignedIn", 30064502, "gameToken is null or empty");
        else if (!TryGetRedirectCookieUrl(out var redirectCookieUrl))
            Refuse(listener, trace, "IsRedirectCookieUrlValid", ErrorType.UNKNOWN, "redirectCookieUrl from VEXA2 is invalid");
        else if (!Service.GetVexa2().TryGetConstants("couponUrl", out string? couponUrl))
            Refuse(listener, trace, "IsCouponUrlValid", 30044503, "couponUrl is null or empty");
        else AcceptPlatformPage(listener, trace, redirectCookieUrl, UrlUtility.Combine(couponUrl, "coupon", "events"), 10034501);
    }
}
