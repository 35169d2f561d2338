/*
 * Follows a hero's costume from the purchase to the places that show the hero: the character on
 * the field, portraits, reward pictures, the hero list and the damage meter. Further tests look at
 * the dot that announces a free draw and at the arrows between wardrobes. The popups are opened
 * through game events or the field's hub and then tapped like a player would. The longest test
 * ends by restarting the server and logging in over a bare connection, so that the stored costume
 * is checked apart from the client's memory.
 */
using Honeymoor.Game;
using Honeymoor.Game.Tests;
using Honeymoor.Game.Features.Economy.Rewards;
using Honeymoor.Game.Features.Heroes.Costumes;
using Honeymoor.Game.Features.Heroes.Roster;
using Honeymoor.Game.Field.Popups;

namespace Honeymoor.Play.Tests;

/// <summary>What a hero was given to wear is seen wherever he is.</summary>
public sealed class CostumeTests
{
    /// <summary>
    /// A costume's number is the hero's number with two more digits: 1100601 and 02 give 110060102.
    /// </summary>
    private const long Bram = 1100601, Liri = 1101501, ParadeBram = 110060102;
    private const string Parade = "parade-bram";

    /// <summary>
    /// Looked up at each use, so no test holds on to a field that has been replaced.
    /// </summary>
    private static GameWidget Field => UIManager.Instance.RootCanvas!.GetComponentInChildren<GameWidget>()!;

    [Fact]
    public void A_costume_is_bought_put_on_and_worn_everywhere()
    {
        using var play = Begin(With(new ReqAdminCommand { Type = eAdminCommandType.UpdateGoods, Variable1 = (long)eDefineGoods.CostumeTicket, Variable2 = 100 },
            new ReqAdminCommand { Type = eAdminCommandType.AddHero, Variable1 = Bram, Variable2 = 1 }), isHunting: true);
        play.EnterField();
        play.PutOnField(Bram);
        var hero = Player.FindHeroData(Bram)!;
        GameEvents.ShowHeroCostume.Raise(hero);
        // The button is searched for again before each tap, because the popup may rebuild its
        // buttons while the test waits.
        play.TapUntil(() => FindControl<Button>(Find<HeroCostumePopup>()!.Control, static button => button.Kind == ButtonKind.Primary),
            static () => Find<CostumePurchasePopup>() is not null);
        play.Tap(FindControl<Button>(Find<CostumePurchasePopup>()!.Control, static button => button.Name == "Confirm")!);
        play.Until(static () => Find<CostumeRewardPopup>() is not null);
        play.Settle();
        // Of the 100 tickets given at the start 60 were spent, so the costume was paid for exactly
        // once.
        Assert.Equal(40, Player.BrevansData.GetGoods(eDefineGoods.CostumeTicket));
        play.Game.Host.RunSeconds(0.5f);
        Find<CostumeRewardPopup>()!.ClosePopup();
        // Buying doesn't put the costume on. That takes this second button, and the hero's data
        // changes when the request has gone through.
        play.TapUntil(() => FindControl<Button>(Find<HeroCostumePopup>()!.Control, static button => button.Kind == ButtonKind.Info), () => hero.CostumeID == ParadeBram);
        play.Game.Host.RunSeconds(0.4f);
        Save(play, "wardrobe");
        Field.CloseAllPopup();
        play.Game.Host.RunSeconds(0.5f);

        Save(play, "field");
        // Three separate ways to the picture are checked: the skeleton of the walking character,
        // the portraits on the field, and the look used wherever the hero is shown as a reward.
        Assert.Equal(Parade, CharacterManager.Instance.FindMyHero(Bram)!.GetSkeletonSkinName());
        Assert.Contains(Field.Control.Below().OfType<Portrait>(), static place => place.Skin == Parade);
        Assert.EndsWith("/" + Parade, RewardLook.Find(eDefineMetaType.Hero, Bram)!.Value.Picture);

        Field.Hub.OpenPopup(HudPopup.HeroListPopup);
        play.Game.Host.RunSeconds(0.5f);
        Assert.Contains(Find<HeroListPopup>()!.Control.Below().OfType<HeroCard>(), static card => card.Skin == Parade);
        Field.CloseAllPopup();

        play.Tap(Field.Control.Below().OfType<RoundButton>().First(static button => button is { Icon: "meter", IsActive: true }));
        // The meter has rows when somebody has dealt damage, so this waits for the fight to fill
        // it.
        play.Until(static () => Find<DamageLogPopup>() is { Rows.Count: > 0 });
        play.Game.Host.RunSeconds(2f);
        Save(play, "meter");

        // The client must not come back by itself, as the same player logs in below over another
        // connection.
        Client.DisconnectClient(reconnectEnabled: false);
        Do(() => play.Server.Restart());
        // After the restart the heroes come from what the server had stored, so a costume known
        // just to the client would be missed here.
        var heroes = Do(async () =>
        {
            await using var game = await play.Server.Connect();
            await game.LogIn("Lumo");
            return (await game.Select()).OfType<AnsHeroes>().Single();
        });
        Assert.Equal(ParadeBram, heroes.Heroes.Single(static known => known.TID == Bram).CostumeID);
    }

    [Fact]
    public void A_free_draw_is_marked_as_soon_as_costumes_open()
    {
        const long later = 10060;
        using var play = Begin(isHunting: true);
        play.EnterField();
        var button = Field.Control.Below().OfType<RoundButton>().First(static button => button.Icon == "dress");
        Assert.False(button.HasDot);
        // Plays the guide up to the step that opens costumes. The button found before is checked
        // again, so its dot has to appear without the field being rebuilt.
        play.FollowGuide(later);
        Assert.True(button.HasDot);
    }

    [Fact]
    public void Arrows_lead_to_the_next_heros_wardrobe()
    {
        using var play = Begin(With(new ReqAdminCommand { Type = eAdminCommandType.AddHero, Variable1 = Liri, Variable2 = 1 }), isHunting: true);
        play.EnterField();
        Field.Hub.OpenPopup(HudPopup.HeroListPopup);
        GameEvents.ShowHeroCostume.Raise(Player.FindHeroData(Liri)!);
        play.Game.Host.RunSeconds(0.5f);
        play.Tap(FindControl<RoundButton>(Find<HeroCostumePopup>()!.Control, static button => button is { Icon: "next", IsMirrored: false })!);
        // Checks that the arrow moves on to somebody else and not to whom, so the test doesn't
        // depend on the order of the heroes.
        Assert.NotEqual(Liri, Find<HeroCostumePopup>()!.HeroData!.TID);
    }

    private static void Save(Play play, string name) => play.Game.Host.SavePicture(Path.Combine(AppContext.BaseDirectory, "pictures", "heroes", name + ".png"));
}
