/*
 * Opens the guide, at one chapter if a menu id is given. CheckPossibleToOpen wants a sign-in, a
 * redirect address and a guide address, in this order, and returns at the first that is missing.
 * CreateRedirectUrl builds the address of the guide, which serves both for the check for today and
 * for the request.
 */
namespace Korvath.Service.Internal;

/// <summary>The guide to the game, or one chapter of it.</summary>
public sealed class GameGuide(IService service, string? menuId = null)
    : WebViewContents(service, "GameGuide", "Korvath.Service.WebView.GameGuide.Internal.GameGuide"), IGameGuide
{
    public override bool UseExternalWebBrowserForPC => true;

    protected override WebViewConfiguration GetContentsConfigurationInternal() => WebViewConfiguration.Create(name: Name);

    protected override WebViewConfiguration OverrideVexa2ConfigurationInternal(WebViewConfiguration configuration)
    {
        var changed = WebViewConfiguration.Create(configuration);
        WebViewContentsOverrideVexa2.OverrideStrokeColor(ref changed);
        WebViewContentsOverrideVexa2.OverrideUseFloatingBackButton("gameGuideFloatingBackButton", ref changed);
        return changed;
    }

    protected override void CheckPossibleToOpen(ResultDelegate<IResult, WebViewRequest[]?> listener)
    {
        var trace = CheckTrace;
        trace.Log("MenuId", menuId);
        if (!IsSignedIn())
        {
            Refuse(listener, trace, "IsSignedIn", 30064303, "gameToken is null or empty");
            return;
        }
        if (!TryGetRedirectCookieUrl(out var redirectCookieUrl))
        {
            Refuse(listener, trace, "IsRedirectCookieUrlValid", ErrorType.UNKNOWN, "redirectCookieUrl from VEXA2 is invalid");
            return;
        }
        if (!Service.GetVexa2().TryGetConstants("gameGuideUrl", out string? gameGuideUrl))
        {
            Refuse(listener, trace, "IsGameGuideUrlValid", 30044304, "gameGuideUrl is null or empty");
            return;
        }
        // Built before the check for today, because that check is made for the full address, with
        // the chapter in it.
        var redirectUrl = CreateRedirectUrl(gameGuideUrl ?? "", Service.GetConfiguration().GetGameCode());
        trace.Log("RedirectUrl", redirectUrl);
        // A link opens the guide even if it is hidden for today. The request carries the address
        // with the cookies and the plain one.
        if (!IsFromDeepLink() && !IsPossibleToShowToday(redirectUrl)) Refuse(listener, trace, "IsPossibleToShowToday", 10034302, "Not show today");
        else Accept(listener, trace, new WebViewRequest(CreateUrl(redirectCookieUrl, redirectUrl, GetCookies()), redirectUrl));
    }

    private string CreateRedirectUrl(string gameGuideUrl, string? gameCode)
    {
        // An empty base gives an empty address, without game code or chapter. Otherwise a menuId
        // of "12" adds "#cont/12", and a null or empty one adds nothing.
        if (gameGuideUrl.Length == 0) return "";
        var url = UrlUtility.Combine(gameGuideUrl, gameCode);
        return string.IsNullOrEmpty(menuId) ? url : $"{url}#cont/{menuId}";
    }
}
