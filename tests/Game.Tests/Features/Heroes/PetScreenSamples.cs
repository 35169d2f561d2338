using Common;
using Honeymoor.Engine.Ui;
using Honeymoor.Engine.Ui.Kit;
using Honeymoor.Game.Features.Heroes.Growth;
using Honeymoor.Game.Features.Heroes.Pets;
using Honeymoor.Game.Framework;
using Honeymoor.Game.Player;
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
        DataManager.Instance.SetPetList([.. ids.Select(static (id, i) => new PetDataPacket { TID = id, Level = 24 - 7 * i, Grade = (short)(5 - i), Stack = 3 * i })]);
        DataManager.Instance.UpdateEquipPet(Lumo);
        DataManager.Instance.BrevansData.SetGoods(eDefineGoods.PetExp, 1_234_567);
    }
}

public sealed class PetPopupSample : ScreenSample<PetPopup>
{
    protected override PetPopup Place(Control canvas) => canvas.Place(new PetPopup(new PetPopupData()));

    protected override void Show(TestGame game, PetPopup view)
    {
        GrownPets.Enter();
        DataManager.Instance.ShowExistPetOnly = false;
        view.OpenPopup();
    }
}

public sealed class PetInformationPopupSample : ScreenSample<PetInformationPopup>
{
    protected override PetInformationPopup Place(Control canvas) => canvas.Place(new PetInformationPopup(new PetPopupData()));

    protected override void Show(TestGame game, PetInformationPopup view)
    {
        GrownPets.Enter();
        view.OpenPopup();
        view.SetData(DataManager.Instance.PetDictionary[GrownPets.Snorri]);
    }
}

public sealed class PetStatPopupSample : ScreenSample<PetStatPopup>
{
    protected override void Show(TestGame game, PetStatPopup view)
    {
        GrownPets.Enter();
        view.OpenPopup();
    }
}

public sealed class PetUpgradeResultPopupSample : ScreenSample<PetUpgradeResultPopup>
{
    protected override void Show(TestGame game, PetUpgradeResultPopup view)
    {
        GrownPets.Enter();
        view.SetData(GrownPets.Snorri);
        view.OpenPopup();
    }
}

public sealed class PetUpgradeResultListPopupSample : ScreenSample<PetUpgradeResultListPopup>
{
    protected override void Show(TestGame game, PetUpgradeResultListPopup view)
    {
        GrownPets.Enter();
        view.SetData(DataManager.Instance.PetDictionary.Keys);
        view.OpenPopup();
    }
}

public sealed class PetSelectPanelSample : ScreenSample<PetSelectPanel>
{
    protected override void Show(TestGame game, PetSelectPanel view)
    {
        GrownPets.Enter();
        var place = new Control { Anchor = Anchor.Center, Width = 100f, Height = 100f };
        view.Control.ParentControl!.Add(place);
        view.Open(DataManager.Instance.PetDictionary[GrownPets.Lumo], place, static () => true);
    }
}

public sealed class GrowthButtonsSample : ScreenSample<GrowthButtons>
{
    protected override GrowthButtons Place(Control canvas)
    {
        var view = new GrowthButtons("UI_PetInfo_NotOwned", static () => false, static () => { });
        canvas.Add(new Plate("sheet") { Width = 1032f, Padding = 38f, Anchor = Anchor.Center, Children = [view.AsControl()] });
        return view;
    }

    protected override void Show(TestGame game, GrowthButtons view) =>
        view.Show(isOwned: true, new GrowthStep(1_234_567, 89_000, IsMax: false, CanRise: true, IsWanted: true), new GrowthStep(2, 5, IsMax: false, CanRise: false), decomposes: false);
}
