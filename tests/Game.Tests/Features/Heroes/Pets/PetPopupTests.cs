/*
 * Checks how the pet popup sorts, filters and refreshes its list, and when it allows upgrading all
 * pets. The constructor loads an empty scene, fills the shared DataManager with four pets and only
 * then places and opens the popup. The tests click its controls and read the outcome from the
 * PetPopupData they share with it, or from the state of a button. Dispose also fails a test whose
 * run left errors in the host.
 */
using Honeymoor.Engine;
using Honeymoor.Engine.Ui.Kit;
using Honeymoor.Game.Features.Heroes.Pets;

namespace Honeymoor.Game.Tests.Features.Heroes.Pets;

public sealed class PetPopupTests : IDisposable
{
    private const long Lumo = 1900101, Pebbin = 1900201, Drizz = 1900301, Tickle = 1900401, Snorri = 1900801;

    private readonly TestGame _game = new TestGame().WithTables();
    private readonly PetPopupData _pets = new();
    private readonly PetPopup _popup;

    public PetPopupTests()
    {
        BaseScene.Register<EmptyScene>(_game.Runtime, nameof(EmptyScene));
        GlobalManager.Instance.LoadScene(nameof(EmptyScene));
        _game.Host.Run(2);
        Player.BrevansData.CopyData(new BrevansDataPacket { KID = 1, AID = 1, Name = "Ayla" });
        // Three pets share level 5 and are handed over out of id order, so the expected order
        // can't come from the input.
        Player.SetPetList([Pet(Pebbin, 1), Pet(Drizz, 5), Pet(Tickle, 5), Pet(Lumo, 5)]);
        Player.UpdateEquipPet(Pebbin);
        _popup = UIManager.Instance.RootCanvas!.Place(new PetPopup(_pets));
        _popup.OpenPopup();
        _game.Host.Run(2);
    }

    private static DataManager Player => DataManager.Instance;

    private long[] Shown => [.. _pets.FilteredList.Select(static pet => pet.Data.TID)];

    [Fact]
    public void The_pet_that_walks_along_comes_first_then_the_strongest()
    {
        // Pebbin leads despite level 1 because it is equipped; the ties at level 5 follow
        // ascending id. The button reverses the rest but leaves Pebbin in front.
        Assert.Equal([Pebbin, Lumo, Drizz, Tickle], Shown);
        Control<RoundButton>(static button => button.Icon == "down").Click();
        Assert.Equal([Pebbin, Tickle, Drizz, Lumo], Shown);
    }

    [Fact]
    public void Filters_choose_among_all_pets_and_those_of_the_player()
    {
        Control<Toggle>().IsOn = false;
        Assert.Equal(_pets.AllList.Count, Shown.Length);
        Assert.Equal([Pebbin, Lumo, Drizz, Tickle], Shown[..4]);
        // The toggle is still off, so the choice is made among all pets. Pebbin drops out too:
        // being equipped doesn't exempt a pet from the filter.
        Control<DropDown>().Selected = 2;
        Assert.Equal([Drizz, Tickle], Shown);
    }

    [Fact]
    public void A_new_pet_belongs_to_the_player_at_once_and_joins_the_list_with_the_next_choice()
    {
        Player.UpdatePetList([Pet(Snorri, 9)], petUpdate: true);
        _game.Host.Run(2);
        // The open list keeps its content; only opening again rebuilds it, and level 9 then puts
        // Snorri right behind Pebbin.
        Assert.DoesNotContain(Snorri, Shown);
        _popup.ClosePopup();
        _popup.OpenPopup();
        Assert.Equal([Pebbin, Snorri], Shown[..2]);
    }

    [Fact]
    public void The_page_of_a_pet_steps_through_the_list_in_a_ring()
    {
        // Tickle is last and Pebbin first, so one step either way wraps round. Snorri isn't in the
        // list and has no neighbour.
        Assert.Equal(Pebbin, _pets.Neighbour(Tickle, 1)?.Data.TID);
        Assert.Equal(Tickle, _pets.Neighbour(Pebbin, -1)?.Data.TID);
        Assert.Null(_pets.Neighbour(Snorri, 1));
    }

    [Theory]
    [InlineData(0, 0, false)]
    [InlineData(0, 1, true)]
    [InlineData(5, 99, false)]
    public void All_are_upgraded_when_one_can_be(int grade, int stack, bool canUpgrade)
    {
        // At grade 0 one spare copy is enough; at grade 5 even 99 don't help.
        Player.SetPetList([new PetDataPacket { TID = Drizz, Level = 1, Grade = (short)grade, Stack = stack }]);
        EventManager.Instance.DispatchEvent(EventType.PetUpdate);
        Assert.Equal(canUpgrade, Control<Button>(static button => button.Icon == "upgrade").IsEnabled);
    }

    public void Dispose()
    {
        Assert.Empty(_game.Host.Errors);
        _game.Dispose();
    }

    private static PetDataPacket Pet(long id, long level) => new() { TID = id, Level = level };

    /// <summary>
    /// Without a predicate the call yields null, which differs from false, so the first control of
    /// the type is taken. First throws if nothing fits.
    /// </summary>
    private T Control<T>(Func<T, bool>? fits = null) where T : SceneObject =>
        _popup.Control.Below().OfType<T>().First(control => fits?.Invoke(control) != false);

    private sealed class EmptyScene : BaseScene;
}
