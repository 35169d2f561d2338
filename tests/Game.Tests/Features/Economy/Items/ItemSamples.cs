using Common;
using Honeymoor.Game.Features.Economy.Items;
using Honeymoor.Game.Player;
using Honeymoor.Game.Tests.Screens;
using Honeymoor.Game.Tests.View;

namespace Honeymoor.Game.Tests.Features.Economy.Items;

/// <summary>A bag with something of everything.</summary>
internal static class SampleBag
{
    public const long Trunk = 2301;
    public const long Invitation = 2401;

    public static void Fill(long boxes = 7)
    {
        HuntingPlayer.Fill(rank: 34);
        DataManager.Instance.UpdateItems([.. new[] { 2301L, 2302, 2303, 2401, 2402, 2403 }.Select(id => new ItemDataPacket { TID = id, Stack = boxes })]);
    }
}

public sealed class InventoryPopupSample : ScreenSample<InventoryPopup>
{
    protected override void Show(TestGame game, InventoryPopup view)
    {
        SampleBag.Fill();
        view.OpenPopup();
        view.OnClickTab((int)eDefineItemType.Box);
        game.Host.Run(2);
        view.Control.GetComponentInChildren<InventoryScroller>()!.OnClickCell(DataManager.Instance.FindItemData(SampleBag.Trunk)!);
    }
}

public sealed class ItemInfoPanelSample : ScreenSample<ItemInfoPanel>
{
    protected override void Show(TestGame game, ItemInfoPanel view)
    {
        const long pie = 2201;
        SampleBag.Fill();
        view.Show(DataManager.Instance.FindItemData(pie)!);
    }
}

public sealed class ItemBoxProbabilityPopupSample : ScreenSample<ItemBoxProbabilityPopup>
{
    protected override void Show(TestGame game, ItemBoxProbabilityPopup view)
    {
        view.OpenPopup();
        view.SetData(SampleBag.Trunk);
    }
}

public sealed class ItemSelectBoxPopupSample : ScreenSample<ItemSelectBoxPopup>
{
    protected override void Show(TestGame game, ItemSelectBoxPopup view)
    {
        SampleBag.Fill();
        view.OpenPopup();
        view.SetData(SampleBag.Invitation);
    }
}

public sealed class ItemSelectBoxListPopupSample : ScreenSample<ItemSelectBoxListPopup>
{
    protected override void Show(TestGame game, ItemSelectBoxListPopup view)
    {
        view.OpenPopup();
        view.SetData(SampleBag.Invitation);
    }
}
