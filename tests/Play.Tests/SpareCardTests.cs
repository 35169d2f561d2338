/*
 * Gives a player more cards than the grades of two heroes and a pet can use, then trades the
 * surplus through the buttons of three pages. GrowFully prepares the account on the server before
 * play starts, Trade taps a page's button until the goods have arrived, and ButtonOf and Held read
 * the screen and the player's goods. The expected sums follow from the spare cards that GrowFully
 * leaves, so the two have to be changed together.
 */
using Honeymoor.Game.Features.Economy.Rewards;
using Honeymoor.Game.Features.Heroes.Details;
using Honeymoor.Game.Features.Heroes.Pets;
using Honeymoor.Game.Features.Heroes.Roster;

namespace Honeymoor.Play.Tests;

/// <summary>Cards that no grade needs any more are traded with the buttons on the screen.</summary>
public sealed class SpareCardTests
{
    private const long Wim = 1100101, Dob = 1100201, Pebbin = 1900201;

    private static readonly string Pictures = Path.Combine(AppContext.BaseDirectory, "pictures", "spare-cards");

    [Fact]
    public void Cards_of_full_heroes_and_pets_become_dice_and_treats()
    {
        using var play = Begin(GrowFully, isHunting: true);
        play.EnterField();
        var hub = UIManager.Instance.RootCanvas!.GetComponentInChildren<GameWidget>()!.Hub;

        // One hero on his own page, the others all at once.
        var dice = Held(eDefineGoods.Dice);
        EventManager.Instance.DispatchEvent(EventType.ShowHeroInformation, Player.FindHeroData(Wim)!);
        play.Game.Host.RunSeconds(0.5f);
        // Wim's three spare cards bring three dice. The list then trades Dob's four, and since
        // both sums count from the same start, the second expects 3 + 4 = 7.
        Trade(play, Find<HeroInformationPopup>()!, "hero", () => Held(eDefineGoods.Dice) == dice + 3);
        hub.OpenPopup(HudPopup.HeroListPopup);
        play.Game.Host.RunSeconds(0.5f);
        Trade(play, Find<HeroListPopup>()!, "heroes", () => Held(eDefineGoods.Dice) == dice + 7);
        Assert.All([Wim, Dob], static hero => Assert.Equal(0, Player.FindHeroData(hero)!.Stack));
        Assert.Null(ButtonOf(Find<HeroListPopup>()!));

        var treats = Held(eDefineGoods.PetExp);
        hub.OpenPopup(HudPopup.PetPopup);
        play.Game.Host.RunSeconds(0.5f);
        // Pebbin's two spare cards bring 80 treats, which makes 40 for a card.
        Trade(play, Find<PetPopup>()!, "pets", () => Held(eDefineGoods.PetExp) == treats + 80);
        Assert.Null(ButtonOf(Find<PetPopup>()!));
    }

    [Fact]
    public void Two_quick_taps_trade_once()
    {
        using var play = Begin(GrowFully, isHunting: true);
        play.EnterField();
        UIManager.Instance.RootCanvas!.GetComponentInChildren<GameWidget>()!.Hub.OpenPopup(HudPopup.PetPopup);
        play.Game.Host.RunSeconds(0.5f);
        var treats = Held(eDefineGoods.PetExp);
        // With a second of delay the first trade is still unanswered when the second tap lands.
        // Two trades would show as more than 80 treats or as an error code.
        Client.NetworkDelay = 1f;
        for (var tap = 0; tap < 2; tap++) play.Tap(ButtonOf(Find<PetPopup>()!)!);
        play.Until(static () => Find<CommonRewardPopup>() is not null);
        play.Settle();
        Assert.Equal((treats + 80, eErrorCode.Succeed), (Held(eDefineGoods.PetExp), Client.ErrorCode));
    }

    /// <summary>Wim has three cards too many, Dob four, Pebbin two.</summary>
    private static async Task<string?> GrowFully(Honeymoor.Server.Tests.TestServer server)
    {
        // Ten upgrades use up 277 cards of a hero and five use up 20 of a pet, so 3, 4 and 2 are
        // left over. The cards have to be there before the upgrades are asked for.
        await using var player = await server.Join("Lumo");
        foreach (var (type, id, cards) in new[]
        {
            (eAdminCommandType.AddHero, Wim, 277 + 3), (eAdminCommandType.AddHero, Dob, 277 + 4), (eAdminCommandType.AddPet, Pebbin, 20 + 2),
        })
            await player.Ask<AnsAdminCommand>(new ReqAdminCommand { Type = type, Variable1 = id, Variable2 = cards });
        for (var grade = 0; grade < 10; grade++) await player.Ask<AnsHeroUpgrade>(new ReqHeroUpgrade { TIDs = [Wim, Dob] });
        for (var grade = 0; grade < 5; grade++) await player.Ask<AnsPetUpgrade>(new ReqPetUpgrade { TIDs = [Pebbin] });
        return "Lumo";
    }

    /// <summary>
    /// The button is looked up anew for each tap, as the page may rebuild it. A reward popup must
    /// be open half a second after the payment, and it is closed here so that it doesn't cover the
    /// next page.
    /// </summary>
    private static void Trade(Play play, BasePopup page, string name, Func<bool> isPaid)
    {
        play.Game.Host.SavePicture(Path.Combine(Pictures, $"{name}.png"));
        play.TapUntil(() => ButtonOf(page), isPaid);
        play.Game.Host.RunSeconds(0.5f);
        play.Game.Host.SavePicture(Path.Combine(Pictures, $"{name}-traded.png"));
        Find<CommonRewardPopup>()!.ClosePopup();
        play.Game.Host.RunSeconds(0.5f);
    }

    /// <summary>
    /// Null when the page offers no trade, which the tests use as proof that nothing is left to
    /// trade.
    /// </summary>
    private static Button? ButtonOf(BasePopup page) => FindControl<Button>(page.Control, static button => button.Text == "Trade extra cards");

    private static long Held(eDefineGoods goods) => Player.BrevansData.GetGoods(goods);
}
