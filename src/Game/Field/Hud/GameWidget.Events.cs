/*
 * Ties events from anywhere in the game to the refreshes and popups of the field's screen.
 * AddReactions registers them through On, with those about bosses added by AddBossReactions. Most
 * handlers ignore the event's data and read the present state anew, while a few take a dialog, a
 * product or a shortcut from it.
 */
using Honeymoor.Game.Hud;

namespace Honeymoor.Game.Field.Hud;

/// <summary>What happens anywhere in the game and shows on the field's screen.</summary>
public partial class GameWidget
{
    protected override void AddReactions()
    {
        On(EventType.MapRankUpdateComplete, _ => InitializeWidget());
        On(EventType.PortraitDialog, data =>
        {
            // The event comes with two shapes of data. The pair of a dialog and a switch is tried
            // first; if that can't be read, the data is the dialog alone, which is then shown.
            if (FrameworkEvents.PortraitDialogSwitch.TryRead(data, out var dialog)) ShowPortraitDialog(dialog.Second, dialog.First);
            else ShowPortraitDialog(true, FrameworkEvents.PortraitDialog.Read(data));
        });
        On(EventType.FormationUpdate, _ => RefreshPreset());
        // Death, revival and update lead to the same check, which goes through the whole formation
        // again, so their order and number don't matter.
        On(EventType.HeroDeath, _ => RefreshReviveButtonState());
        On(EventType.HeroRevive, _ => RefreshReviveButtonState());
        On(EventType.HeroUpdate, _ => RefreshReviveButtonState());
        On(EventType.OpenHeroRevivePopup, _ => OnClickRevivalParty());
        On(EventType.QuestUpdate, _ => RefreshGuide());
        AddBossReactions();
        On(EventType.ShopProductUpdate, _ => _offers.Refresh());
        On(EventType.ShopPopupProductUpdate, _ => _offers.Refresh());
        On(EventType.Language, _ => _offers.Refresh());
        On(GameEvents.NoticeRemoveADPackage, product =>
        {
            // The flag and the product are set together, and only while the player has no removal
            // of ads. The offers are refreshed in either case.
            if (Player.GetADRemoveData() is null)
                (_offers.ReserveShowRemoveADPackage, _offers.RemoveADProductData) = (true, product);
            _offers.Refresh();
        });
        On(EventType.AdvRemoveUpdate, _ =>
        {
            // The counterpart of the notice above: once the removal is there, the reserved offer
            // and its product are dropped together.
            if (Player.GetADRemoveData() is not null) (_offers.ReserveShowRemoveADPackage, _offers.RemoveADProductData) = (false, null);
            _offers.Refresh();
        });
        On(EventType.OpenFormationPopup, _ => Hub.OpenPopup(HudPopup.FormationPopup));
        On(GameEvents.QuestShortcut, (way, part) => OpenGuideQuestShortcut((eDefineUiMoveType)way, part));
        On(EventType.OpenContentsEventPopup, _ => OnClickContentsEventList());
        On(EventType.OpenBossRushPopup, _ => OnClickBossRush());
        On(EventType.OpenChaosRuinPopup, _ => OnClickChaosRuinPopup());
        On(EventType.UpdateCrewChat, _ => RefreshCrewRedDot());
        On(EventType.UpdateCrewPopup, _ => RefreshCrewRedDot());
        On(EventType.GachaCostumeUpdate, _ => RefreshLegendCostumeButton());
        On(EventType.GachaCostumeNewMark, _ => RefreshGachaCostumeNewMark());
        On(EventType.RouletteUpdate, _ => RefreshRouletteEventButton());
        On(EventType.ContentsOpen, _ => ShowOpened());
        On(EventType.AttendanceUpdate, _ => RefreshAttendanceButtonExpose());
        On(EventType.AttendanceReward, _ => RefreshAttendanceButtonExpose());
        On(EventType.ShopNewMarkUpdate, _ => RefreshShopNewMark());
    }
}
