/*
 * Checks which web pages and outside links the game opens, and how the back key closes them.
 * BeginService connects the publisher's service to the test server's platform and to a web engine
 * in memory, whose Pages list records each page with its address and whether it was closed. Links
 * that leave the game are caught by registering a Device whose callback notes the address and
 * reports success. Tests that use the Hud enter the field first, because the widget must exist by
 * then.
 */
using Honeymoor.Engine;
using Honeymoor.Server.Platform;
using Korvath.Service;
using Korvath.Service.Internal;

namespace Honeymoor.Play.Tests;

/// <summary>The publisher's pages over the running game.</summary>
public sealed class PageTests
{
    /// <summary>
    /// Stands in each environment's setting and in the expected addresses, so the two must stay the
    /// same.
    /// </summary>
    private const string Host = "https://platform.example";

    private static GameWidget Hud => UIManager.Instance.RootCanvas!.GetComponentInChildren<GameWidget>()!;

    [Fact]
    public void A_festival_is_offered_once_and_the_back_key_closes_the_page_first()
    {
        using var play = Play.Begin(isHunting: true);
        play.EnterField();
        var web = BeginService(play);
        Hud.OnClickSummon();
        // Matches only if there is exactly one page and its whole address fits, language included.
        play.Until(() => web.Pages is [{ Url: $"{Host}/pages/offer/17101?KVLanguage=en" }]);
        play.Game.Runtime.Input.Release(Key.Back);
        play.Game.Host.Run(2);
        // One press of the back key closes the page but leaves the summon screen beneath it open.
        Assert.True(web.Pages[0].IsDisposed);
        Assert.NotNull(Find<Game.Features.Economy.Summon.SummonPopup>());

        Hud.OnClickSummon();
        Hud.OnClickDefaultShop();
        play.Game.Host.RunSeconds(2f);
        // Closed pages stay in the list, so a single entry after two more openings means that no
        // second offer came. The two seconds give a late one time to appear.
        Assert.Single(web.Pages);
    }

    [Fact]
    public void Buttons_show_when_their_page_can_open()
    {
        using var play = Play.Begin(isHunting: true);
        play.EnterField();
        List<string> opened = [];
        // Keeps the data folder of the present device and changes only what happens to addresses.
        play.Game.Runtime.Services.Add(new Device(play.Game.Runtime.Services.Get<Device>().DataFolder, address =>
        {
            opened.Add(address.AbsolutePath);
            return true;
        }));
        Assert.Equal("Guide Support Forum", Shown());
        play.Tap(FindControl<Button>(Find<Game.Features.Settings.Options.OptionPopup>()!.Control, static button => button.Text == "Forum")!);
        // Only the path is recorded, so a query in the address would make no difference here.
        play.Until(() => opened is ["/pages/cookie"]);

        string Shown()
        {
            Hud.OnClickOption();
            play.Game.Host.RunSeconds(1f);
            var popup = Find<Game.Features.Settings.Options.OptionPopup>()!;
            // The names come out in the order of this array, not of the screen. Coupon is asked
            // for as well, and its absence from the expected text shows that its button is hidden.
            var shown = ((string[])["Guide", "Support", "Forum", "Coupon"]).Where(name => FindControl<Button>(popup.Control, button => button.Text == name && button.IsActive) is not null);
            var names = string.Join(' ', shown);
            // The options stay open when Forum is the last name, because the test taps that button
            // next.
            if (!names.EndsWith("Forum", StringComparison.Ordinal)) popup.ClosePopup();
            play.Game.Host.RunSeconds(1f);
            return names;
        }
    }

    [Fact]
    public void Links_to_the_store_for_phones_open_its_site()
    {
        using var play = Play.Begin();
        List<string> opened = [];
        play.Game.Runtime.Services.Add(new Device(play.Game.Runtime.Services.Get<Device>().DataFolder, address =>
        {
            opened.Add(address.AbsoluteUri);
            return true;
        }));
        // The address uses the phone's store scheme; the test expects the same id on the store's
        // web site.
        WebViewCreateDeepLink.CreateDeepLink("market://details?id=x", isPublisherAsking: false)!.Execute();
        Assert.Equal(["https://play.google.com/store/apps/details?id=x"], opened);
    }

    /// <summary>
    /// The pages stand in the order Terms, Rules, Privacy. Null means that the country has no such
    /// page and its button must be missing, as with Rules for JP and DE.
    /// </summary>
    [Theory]
    [InlineData("KR", "terms/terms_of_service_ko?lcLocale=ko", "web/drovel/policy", "terms/privacy_policy_ko?lcLocale=ko")]
    [InlineData("JP", "terms/terms_of_service_ja?lcLocale=ja", null, "terms/privacy_policy_ja?lcLocale=ja")]
    [InlineData("DE", "terms/terms_of_service_en?lcLocale=en", null, "terms/privacy_policy_en?lcLocale=en")]
    public void The_publishers_rules_come_in_the_wording_of_the_players_country(string country, params string?[] pages)
    {
        using var play = Play.Begin(isHunting: true);
        play.EnterField();
        // Signs the player in with DE as the country, so the country under test has to be set
        // after this call.
        var web = BeginService(play);
        ((IPlayerSetter)ServiceFactory.GetService().GetPlayer()).SetJoinedCountryCode(country);
        play.Game.Runtime.Services.Add(new BuildSettings { HelpUrl = $"{Host}/help" });
        Hud.OnClickOption();
        play.Game.Host.RunSeconds(1f);
        var options = Find<Game.Features.Settings.Options.OptionPopup>()!;
        play.Game.Host.SavePicture(Path.Combine(AppContext.BaseDirectory, "pictures", "Rules", $"{country}.png"));
        // Names and pages are paired by position, and Zip stops at the shorter list, so each case
        // needs three entries.
        foreach (var (name, page) in ((string[])["Terms", "Rules", "Privacy"]).Zip(pages))
        {
            var button = FindButton(options.Control, name);
            Assert.Equal(page is not null, button is not null);
            if (button is null) continue;
            play.Tap(button);
            // Pages closed in earlier rounds remain in the list; only an open one at its end is
            // the page just asked for.
            play.Until(() => web.Pages is [.., { IsDisposed: false }]);
            Assert.StartsWith($"{Host}/help/{page}", web.Pages[^1].Url);
            play.Game.Runtime.Input.Release(Key.Back);
            // The page must be gone before the next round taps a button of the options beneath it.
            play.Until(() => web.Pages[^1].IsDisposed);
        }
    }

    /// <summary>
    /// Needs a running game. Settings and web engine are registered before the service begins, and
    /// the account is set only after Initialize has reported success, which takes frames to arrive.
    /// </summary>
    private static MemoryWebEngine BeginService(Play play)
    {
        var web = new MemoryWebEngine();
        play.Game.Runtime.Services.Add(new ServiceSettings
        {
            Hosts = new Dictionary<string, string> { ["alpha"] = Host, ["dev"] = Host, ["real"] = Host },
            Handler = new PlatformHandler(play.Server.Server.Platform),
            WebEngine = web,
        });
        ServiceHost.Begin(play.Game.Runtime);
        var isStarted = false;
        ServiceFactory.GetService().Initialize(result => isStarted = result.IsSuccess);
        play.Until(() => isStarted);
        ((IPlayerSetter)ServiceFactory.GetService().GetPlayer()).SetAccount("1", "DE", "EU", "token", 0, null);
        return web;
    }
}
