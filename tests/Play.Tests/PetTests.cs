/*
 * Checks that pets can be equipped, levelled by holding a button, and upgraded with spare cards.
 * With gives the account its pets and treats before the game starts, and OpenPets then opens the
 * list on which both tests work. Taps go through the cards and panels on the screen, while results
 * are read from the player's pet dictionary and goods once the server has answered.
 */
using Honeymoor.Engine;
using Honeymoor.Game.Features.Heroes.Pets;

namespace Honeymoor.Play.Tests;

/// <summary>A player takes pets along and lets them grow, with the buttons on the screen.</summary>
public sealed class PetTests
{
    /// <summary>
    /// The IDs serve both for the commands that give the pets and for finding their cards in the
    /// list.
    /// </summary>
    private const long Lumo = 1900101, Pebbin = 1900201, Drizz = 1900301;

    [Fact]
    public void A_pet_is_taken_along_and_rises_while_the_button_is_held()
    {
        using var play = Begin(With(Give(Lumo, 1), Give(Pebbin, 1), Treats(500)), isHunting: true);
        var list = OpenPets(play);

        // The first tap offers what can be done, the second takes it back.
        play.TapUntil(() => CardOf(list, Pebbin), () => Panel(list) is not null);
        play.Tap(CardOf(list, Pebbin));
        Assert.Null(Panel(list));
        // The panel was closed by the tap before, so it takes another to bring the buttons back.
        play.Tap(CardOf(list, Pebbin));
        play.Tap(FindControl<Button>(Panel(list)!)!);
        play.Until(static () => Player.PetDictionary[Pebbin].IsEquipped);

        play.Tap(CardOf(list, Pebbin));
        play.Tap(FindControl<Button>(Panel(list)!, static button => button.Kind == ButtonKind.Info)!);
        var page = Find<PetInformationPopup>()!;
        var place = FindControl<Button>(page.Control, static button => button.Icon == "treat")!;
        // The pointer goes down and stays down while frames run, so the levels must come from
        // holding and not from single taps.
        play.Push(PointerAction.Down, place);
        // Asks for at least 4, since another level may arrive before the button is let go.
        play.Until(static () => Player.PetDictionary[Pebbin].Level >= 4);
        play.Push(PointerAction.Up, place);
        play.Settle();
        // The cost is worked out from the level really reached, so a level gained after the wait
        // doesn't upset the sum.
        Assert.Equal(500 - SpentOn(Player.PetDictionary[Pebbin]), Player.BrevansData.GetGoods(eDefineGoods.PetExp));

        play.Tap(FindControl<Button>(page.Control, static button => button.Kind == ButtonKind.Plain)!);
        play.Until(static () => !Player.PetDictionary[Pebbin].IsEquipped);
    }

    [Fact]
    public void Spare_cards_buy_grades_for_all_at_once_or_for_one()
    {
        // The first grade takes one spare card, the second two. Everybody begins with a Lumo.
        using var play = Begin(With(Give(Lumo, 3), Give(Pebbin, 2), Give(Drizz, 1)), isHunting: true);
        var list = OpenPets(play);
        play.TapUntil(() => FindControl<Button>(list.Control, static button => button.Icon == "upgrade"),
            static () => Find<PetUpgradeResultListPopup>() is not null);
        play.Settle();
        // One tap gives each pet one grade at most: Lumo pays one of three spare cards and could
        // afford the next grade, but stays at 1. Pebbin has one card to spare, Drizz none.
        Assert.Equal([1, 1, 0], Grades());
        Find<PetUpgradeResultListPopup>()!.ClosePopup();

        EventManager.Instance.DispatchEvent(EventType.ShowPetInformation, Player.PetDictionary[Lumo]);
        play.Game.Host.RunSeconds(0.5f);
        play.Tap(FindControl<Button>(Find<PetInformationPopup>()!.Control, static button => button.Icon == "upgrade")!);
        play.Until(static () => Find<PetUpgradeResultPopup>() is not null);
        play.Settle();
        Assert.Equal([2, 1, 0], Grades());
        // Three spare cards less one for the first grade and two for the second leave none.
        Assert.Equal(0, Player.PetDictionary[Lumo].Count);

        static int[] Grades() => [Player.PetDictionary[Lumo].Grade, Player.PetDictionary[Pebbin].Grade, Player.PetDictionary[Drizz].Grade];
    }

    /// <summary>
    /// Waits for the field's widget first, because the pet list is opened through its hub.
    /// </summary>
    private static PetPopup OpenPets(Play play)
    {
        play.Until(static () => UIManager.Instance.RootCanvas?.GetComponentInChildren<GameWidget>() is not null);
        UIManager.Instance.RootCanvas!.GetComponentInChildren<GameWidget>()!.Hub.OpenPopup(HudPopup.PetPopup);
        play.Game.Host.RunSeconds(0.5f);
        return Find<PetPopup>()!;
    }

    private static ReqAdminCommand Give(long pet, long count) => new() { Type = eAdminCommandType.AddPet, Variable1 = pet, Variable2 = count };

    private static ReqAdminCommand Treats(long count) =>
        new() { Type = eAdminCommandType.UpdateGoods, Variable1 = (long)eDefineGoods.PetExp, Variable2 = count };

    /// <summary>
    /// Adds up the price of each level already left behind in the pet's own tier. At level 4 the
    /// rows below 4 count; row 4 doesn't, as it pays for the step to 5.
    /// </summary>
    private static long SpentOn(PetData pet) =>
        TableManager.Instance.Rows<Shared.StaticData.Infos.TablePetLevel>().Where(row => row.Tier == pet.Table!.Tier && row.Level < pet.Level)
            .Sum(static row => row.PetCostExp);

    /// <summary>
    /// Finds the cell by the pet's ID and skips cells without data. It throws if the pet has no
    /// cell, so the list must be open.
    /// </summary>
    private static HeroCard CardOf(PetPopup list, long tID) => FindControl<HeroCard>(FindControl<PetCell>(list.Control, cell => cell.Data?.Data.TID == tID)!)!;

    /// <summary>
    /// Null while no panel is open, which the first test uses to see that a second tap has closed
    /// it.
    /// </summary>
    private static Tooltip? Panel(PetPopup list) => FindControl<Tooltip>(list.Control);
}
