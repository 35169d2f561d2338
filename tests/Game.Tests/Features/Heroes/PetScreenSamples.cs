/*
 * Registers the pet screens as samples for a player whose pets differ in level, grade and stack.
 * GrownPets.Enter, handed to the base class, fills the shared DataManager, and the delegates
 * passed to Add read pets back from there. An Add call pairs a way to create a view, or just its
 * type, with the step that opens it and gives it data. The ids looked up in those steps must
 * therefore be among the ones Enter hands out.
 */
using Honeymoor.Engine.Ui;
using Honeymoor.Game.Features.Heroes.Growth;
using Honeymoor.Game.Features.Heroes.Pets;
using Honeymoor.Game.Tests.Screens;
using Honeymoor.Game.Tests.View;

namespace Honeymoor.Game.Tests.Features.Heroes;

/// <summary>A player whose pets have grown to different heights.</summary>
internal static class GrownPets
{
    public const long Lumo = 1900101;
    public const long Snorri = 1900801;

    public static void Enter()
    {
        HuntingPlayer.Fill(rank: 34);
        long[] ids = [Lumo, 1900301, 1900501, Snorri];
        // The index lowers level and grade and raises the stack: Lumo (i = 0) gets level 24, grade
        // 5, stack 0, and Snorri (i = 3) level 3, grade 2, stack 9.
        DataManager.Instance.SetPetList(
            [.. ids.Select(static (id, i) => new PetDataPacket { TID = id, Level = 24 - 7 * i, Grade = (short)(5 - i), Stack = 3 * i })]);
        DataManager.Instance.UpdateEquipPet(Lumo);
        DataManager.Instance.BrevansData.SetGoods(eDefineGoods.PetExp, 1_234_567);
    }
}

public sealed class PetScreenSamples : ScreenSamples
{
    public PetScreenSamples() : base(GrownPets.Enter)
    {
        Add(canvas => canvas.Place(new PetPopup(new PetPopupData())), view =>
        {
            // The flag lives in the shared DataManager, so it is cleared before the popup opens
            // and builds its list.
            DataManager.Instance.ShowExistPetOnly = false;
            view.OpenPopup();
        });
        Add(canvas => canvas.Place(new PetInformationPopup(new PetPopupData())), view =>
        {
            view.OpenPopup();
            view.SetData(DataManager.Instance.PetDictionary[GrownPets.Snorri]);
        });
        Add<PetStatPopup>(static view => view.OpenPopup());
        Add<PetUpgradeResultPopup>(view =>
        {
            view.SetData(GrownPets.Snorri);
            view.OpenPopup();
        });
        Add<PetUpgradeResultListPopup>(view =>
        {
            view.SetData(DataManager.Instance.PetDictionary.Keys);
            view.OpenPopup();
        });
        Add<PetSelectPanel>(view =>
        {
            var place = new Control { Anchor = Anchor.Center, Width = 100f, Height = 100f };
            view.Control.ParentControl!.Add(place);
            view.Open(DataManager.Instance.PetDictionary[GrownPets.Lumo], place, static () => true);
        });
        // The two steps cover both cases: 1,234,567 held (the PetExp from Enter) against 89,000
        // can rise, 2 against 5 cannot.
        Add(canvas =>
        {
            var view = new GrowthButtons("UI_PetInfo_NotOwned", static () => false, static () => { });
            canvas.Add(new Plate("sheet") { Width = 1032f, Padding = 38f, Anchor = Anchor.Center, Children = [view.AsControl()] });
            return view;
        }, view => view.Show(GrownPets.Lumo, isOwned: true, new GrowthStep(1_234_567, 89_000, IsMax: false, CanRise: true, IsWanted: true),
        new GrowthStep(2, 5, IsMax: false, CanRise: false), decomposes: false));
    }
}
