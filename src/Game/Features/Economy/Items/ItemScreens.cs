/*
 * Registers the bag and box popups with the hub and connects the events that open them. The number
 * an event carries goes to the popup's SetData: a group for the chances and the list of choices,
 * but an item's ID for the select box. When the hub returns no popup, the number is dropped.
 */
using Honeymoor.Game.Hud;

namespace Honeymoor.Game.Features.Economy.Items;

/// <summary>The player's bag and its boxes on the field's screen.</summary>
internal static class ItemScreens
{
    public static void Join(HudWidget hud)
    {
        var hub = hud.Hub;
        hub.Add(HudPopup.InventoryPopup, () => new InventoryPopup { SelectBoxPopup = hub.Get(HudPopup.ItemSelectBoxPopup) });
        hub.Add(HudPopup.ProbabilityPopup, static () => new ItemBoxProbabilityPopup());
        hub.Add(HudPopup.ItemSelectBoxPopup, static () => new ItemSelectBoxPopup());
        hub.Add(HudPopup.ItemSelectBoxListPopup, static () => new ItemSelectBoxListPopup());

        hud.On(GameEvents.ShowItemBoxProbability, item => hub.OpenUnlessOpen<ItemBoxProbabilityPopup>(HudPopup.ProbabilityPopup)?.SetData(item));
        hud.On(GameEvents.ShowItemSelectBox, item => hub.OpenUnlessOpen<ItemSelectBoxPopup>(HudPopup.ItemSelectBoxPopup)?.SetData(item));
        hud.On(GameEvents.ShowItemSelectBoxList, item => hub.OpenUnlessOpen<ItemSelectBoxListPopup>(HudPopup.ItemSelectBoxListPopup)?.SetData(item));
    }
}
