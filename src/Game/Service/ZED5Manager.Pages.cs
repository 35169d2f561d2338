/*
 * Opens the publisher's web pages and tells beforehand whether a page can be opened. The public
 * methods end in the private ShowWebView, the named ones by way of Show, which logs their name and
 * has the contents created. There the contents get one common look, and the states of the view are
 * passed on to the callbacks opened, closed and failed. The forum introduction and the promotions
 * are remembered once they were asked for, until ResetWebViewOpened forgets them.
 */
using System.Globalization;
using Honeymoor.Game.Field;
using Korvath.Service;

namespace Honeymoor.Game.Service;

// The publisher's pages. All of them have the same frame here.
public sealed partial class ZED5Manager
{
    private const string Source = "ZED5Manager::";

    private readonly HashSet<int> _promotionWebViewOpened = [];
    private bool _forumIntroWebViewOpened;

    /// <summary>Whether a page would open now: its address is known, and somebody is signed in where it asks for that.</summary>
    public bool HasPage(PublisherPage page)
    {
        if (Service is not { } service || !service.IsInitialized()) return false;
        // Legal pages need neither a signed-in player nor the service's constants: their address
        // comes from the build settings and the country.
        if (page is PublisherPage.Terms or PublisherPage.Policy or PublisherPage.Privacy) return FindLegalPage(page).Length > 0;
        var (key, needsPlayer) = page switch
        {
            PublisherPage.Forum => ("forumWebViewUrl", true),
            PublisherPage.Guide => ("gameGuideUrl", true),
            PublisherPage.Coupon => ("couponUrl", true),
            _ => ("consultUrl", false),
        };
        // A missing or empty address means that there is no page. The sign-in counts only where
        // needsPlayer is set, so customer support can be reached before anybody has signed in.
        return service.GetVexa2().TryGetConstants(key, out string? url) && !string.IsNullOrEmpty(url) && (!needsPlayer || service.GetPlayer().IsSignedIn());
    }

    public void ShowPage(PublisherPage page)
    {
        switch (page)
        {
            case PublisherPage.Forum:
                ShowForumOfficialWebView();
                break;
            case PublisherPage.Guide:
                ShowGameGuideWebView();
                break;
            case PublisherPage.Coupon:
                ShowCouponWebView();
                break;
            case PublisherPage.Terms or PublisherPage.Policy or PublisherPage.Privacy:
                ShowWebView(FindLegalPage(page));
                break;
            default:
                ShowCustomerSupportWebView();
                break;
        }
    }

    public void ShowWebView(string url) => ShowWebView(url, notShowToday: false);

    public void ShowWebView(string url, bool notShowToday)
    {
        LogResult($"{Source}ShowWebView", url);
        ShowWebView(Service?.GetWebView().CreateCommonWebView(url), notShowToday: notShowToday);
    }

    public void ShowNoticeWebView(int location) => Show("ShowNoticeWebView", web => web.CreateNotice(location), notShowToday: true);

    public void ShowCustomerSupportWebView() => Show("ShowCustomerSupportWebView", static web => web.CreateCustomerSupport());

    public void ShowGameGuideWebView() => Show("ShowGameGuideWebView", static web => web.CreateGameGuide());

    public void ShowCouponWebView() => Show("ShowCouponWebView", static web => web.CreateCoupon());

    public void ShowForumOfficialWebView() => Show("ShowForumOfficialWebView", static web => web.CreateForumOfficial(), notShowToday: true);

    public void ShowForumGuildWebView(string guildID) => Show("ShowForumGuildWebView", web => web.CreateForumGuild(guildID), notShowToday: true);

    /// <summary>Once in a run of the game; later calls count as closed at once.</summary>
    public void ShowForumIntroWebView(Action? opened = null, Action? closed = null, Action? failed = null)
    {
        if (_forumIntroWebViewOpened)
        {
            // A caller that goes on when the page closes would wait forever if it heard nothing.
            closed?.Invoke();
            return;
        }
        // Set before the page is shown, so a second call opens no other one while the first is
        // loading, and an attempt that fails counts too.
        _forumIntroWebViewOpened = true;
        Show("ShowForumIntroWebView", static web => web.CreateForumIntro(), opened, closed, failed, notShowToday: true);
    }

    /// <summary>Once for each place in a run of the game; later calls count as closed at once.</summary>
    public void ShowPromotionWebView(int location, Action? opened = null, Action? closed = null, Action? failed = null)
    {
        // Add enters the location and returns false if it was there already: location 3 opens a
        // page the first time and only calls closed the second time, while location 4 still opens
        // its own.
        if (_promotionWebViewOpened.Add(location)) Show("ShowPromotionWebView", web => web.CreatePromotion(location), opened, closed, failed, notShowToday: true);
        else closed?.Invoke();
    }

    /// <summary>The game begins anew, and pages that show once may show again.</summary>
    public void ResetWebViewOpened()
    {
        _forumIntroWebViewOpened = false;
        _promotionWebViewOpened.Clear();
    }

    /// <summary>The address of a page in the wording for the country where the player joined; empty where there is none.</summary>
    private string FindLegalPage(PublisherPage page)
    {
        // Without build settings, or with an empty HelpUrl, there is no address, and HasPage
        // answers false.
        if (Runtime.Services.Find<BuildSettings>() is not { HelpUrl: { Length: > 0 } help }) return "";
        // KR gives ko and JP gives ja. Any other code gives en, also the empty one that
        // JoinedCountryCode returns without a service. The policy has an address only for ko.
        var language = JoinedCountryCode switch { "KR" => "ko", "JP" => "ja", _ => "en" };
        return page switch
        {
            PublisherPage.Terms => $"{help}/terms/terms_of_service_{language}?lcLocale={language}",
            PublisherPage.Privacy => $"{help}/terms/privacy_policy_{language}?lcLocale={language}",
            PublisherPage.Policy when language == "ko" => $"{help}/web/{GameCode}/policy",
            _ => "",
        };
    }

    private void Show(
        string wrapper, Func<IWebView, IWebViewContents> create, Action? opened = null, Action? closed = null, Action? failed = null, bool notShowToday = false)
    {
        LogResult(Source + wrapper);
        // Without a service, create isn't called, and the null contents make ShowWebView call
        // failed.
        ShowWebView(Service is { } service ? create(service.GetWebView()) : null, opened, closed, failed, notShowToday);
    }

    private void ShowWebView(IWebViewContents? contents, Action? opened = null, Action? closed = null, Action? failed = null, bool notShowToday = false)
    {
        if (contents is null)
        {
            failed?.Invoke();
            return;
        }
        // Begins with the contents' own defaults, so what isn't set below stays as the page has
        // it. The look has to be handed over before Show.
        var look = WebViewConfiguration.Create(contents.GetDefaultConfiguration());
        look.SetUseDim(true);
        look.SetUseTitleBar(true);
        look.SetUseFloatingBackButton(true);
        look.SetUseProgressBar(true);
        look.SetUseControllerBar(false);
        look.SetUseControllerBarBack(false);
        look.SetUseControllerBarForward(false);
        look.SetUseControllerBarRefresh(false);
        look.SetUseControllerBarBrowser(false);
        look.SetUseControllerBarShare(false);
        look.SetUseNotShowToday(notShowToday);
        contents.SetConfiguration(look);
        // Runs for each state that the view reports, so one page can call opened and later closed.
        // States other than those three are only logged.
        contents.Show((result, _, state) =>
        {
            LogResult($"{Source}ShowWebView", string.Create(CultureInfo.InvariantCulture, $"{state}, {result.TotalCode}: {result.Message}"));
            var heard = state switch
            {
                UIViewState.OPENED => opened,
                UIViewState.CLOSED => closed,
                UIViewState.FAILED => failed,
                _ => null,
            };
            heard?.Invoke();
        });
    }
}
