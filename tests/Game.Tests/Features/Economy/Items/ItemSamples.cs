/*
 * Shows the inventory and the popups for single items and boxes, all on the bag that SampleBag
 * fills before a sample. The samples pick their boxes by SampleBag's constants, whose ids must
 * stay among those that Fill hands out.
 */
using Honeymoor.Game.Features.Economy.Items;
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
        // Each of the six ids gets the same stack, 7 unless the caller asks for another.
        DataManager.Instance.UpdateItems([.. new[] { 2301L, 2302, 2303, 2401, 2402, 2403 }.Select(id => new ItemDataPacket { TID = id, Stack = boxes })]);
    }
}

public sealed class ItemSamples : ScreenSamples
{
    public ItemSamples() : base(static () => SampleBag.Fill())
    {
        Add<InventoryPopup>((game, view) =>
        {
            view.OpenPopup();
            view.OnClickTab((int)eDefineItemType.Box);
            game.Host.Run(2);
            // The scroller is found and clicked only after the tab has changed and two frames have
            // run, so that it can show the boxes first.
            view.Control.GetComponentInChildren<InventoryScroller>()!.OnClickCell(DataManager.Instance.FindItemData(SampleBag.Trunk)!);
        });
        Add<ItemInfoPanel>(view =>
        {
            const long pie = 2201;
            // Fill in SampleBag doesn't hand out this id, so the item has to come from
            // HuntingPlayer.Fill.
            view.Show(DataManager.Instance.FindItemData(pie)!);
        });
        Add<ItemBoxProbabilityPopup>(view =>
        {
            view.OpenPopup();
            view.SetData(SampleBag.Trunk);
        });
        Add<ItemSelectBoxPopup>(view =>
        {
            view.OpenPopup();
            view.SetData(SampleBag.Invitation);
        });
        Add<ItemSelectBoxListPopup>(view =>
        {
            view.OpenPopup();
            view.SetData(SampleBag.Invitation);
        });
    }
}
