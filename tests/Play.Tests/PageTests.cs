using Honeymoor.Engine;
using Honeymoor.Engine.Ui.Kit;
using Honeymoor.Game.Field.Hud;
using Honeymoor.Server.Platform;
using Korvath.Service;
using static Honeymoor.Play.Tests.Screen;

namespace Honeymoor.Play.Tests;

/// <summary>The publisher's pages over the running game.</summary>
public sealed class PageTests
{
    private const string Host = "https://platform.example";

    private static GameWidget Hud => UIManager.Instance.RootCanvas!.GetComponentInChildren<GameWidget>()!;

    [Fact]
    public void A_festival_is_offered_once_and_the_back_key_closes_the_page_first()
    {
        using var play = Play.Begin(isHunting: true);
        play.EnterField();
        var web = BeginService(play);
        Hud.OnClickSummon();
        play.Until(() => web.Pages is [{ Url: $"{Host}/pages/offer/17101?KVLanguage=en" }]);
        play.Game.Runtime.Input.Release(Key.Back);
        play.Game.Host.Run(2);
        Assert.True(web.Pages[0].IsDisposed);
        Assert.NotNull(Find<Game.Features.Economy.Summon.SummonPopup>());

        Hud.OnClickSummon();
        Hud.OnClickDefaultShop();
        play.Game.Host.RunSeconds(2f);
        Assert.Single(web.Pages);
    }

    [Fact]
    public void Buttons_show_when_their_page_can_open()
    {
        using var play = Play.Begin(isHunting: true);
        play.EnterField();
        List<string> opened = [];
        play.Game.Runtime.Services.Add(new Device(play.Game.Runtime.Services.Get<Device>().DataFolder, address =>
        {
            opened.Add(address.AbsolutePath);
            return true;
        }));
        Assert.Equal("Guide Help Forum", Shown());
        play.Tap(FindControl<Button>(Find<Game.Features.Settings.Options.OptionPopup>()!.Control, static button => button.Text == "Forum")!);
        play.Until(() => opened is ["/pages/cookie"]);

        string Shown()
        {
            Hud.OnClickOption();
            play.Game.Host.RunSeconds(1f);
            var popup = Find<Game.Features.Settings.Options.OptionPopup>()!;
            var shown = ((string[])["Guide", "Help", "Forum", "Coupon"]).Where(name => FindControl<Button>(popup.Control, button => button.Text == name && button.IsActive) is not null);
            var names = string.Join(' ', shown);
            if (!names.EndsWith("Forum", StringComparison.Ordinal)) popup.ClosePopup();
            play.Game.Host.RunSeconds(1f);
            return names;
        }
    }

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
