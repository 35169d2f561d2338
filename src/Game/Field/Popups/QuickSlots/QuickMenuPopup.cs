/*
 * Shows the player's gold, hero experience and rubies, and offers a button that leads to the sleep
 * mode by way of an event.
 */
namespace Honeymoor.Game.Field.Popups;

/// <summary>What the player has at a glance, and the way to the sleep mode.</summary>
public sealed class QuickMenuPopup : BasePopup
{
    public QuickMenuPopup()
    {
        nameTID = "UI_QuickMenu_Title";
    }

    public void OnClickSleepMode()
    {
        // Closes first, so the menu has been told to go before anybody answers the event for the
        // sleep mode.
        ClosePopup();
        EventManager.Instance.DispatchEvent(EventType.SleepModePopup);
    }

    protected override Control CreateLayout() => Wire(new Dialog
    {
        SheetWidth = 760f,
        Content =
        [
            new Row { Gap = 14f, Even = true, Children = [Goods(eDefineGoods.Gold), Goods(eDefineGoods.HeroExp), Goods(eDefineGoods.Ruby)] },
            Paragraph("UI_QuickMenu_Sleep"),
        ],
        Buttons = [Button("UI_QuickMenu_SleepMode", OnClickSleepMode, ButtonKind.Primary, "lantern")],
    });

    private static Control Goods(eDefineGoods type) => new IconGoods(type).AsControl();
}
