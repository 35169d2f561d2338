using Honeymoor.Game.Hud;

namespace Honeymoor.Game.Field.Hud;

/// <summary>What happens anywhere in the game and shows on the field's screen.</summary>
public partial class GameWidget
{
    protected override void AddReactions()
    {
        On(EventType.MapRankUpdateComplete, _ => InitializeWidget());
        On(EventType.PortraitDialog, data => ShowPortraitDialog(data.ArgList.Count < 2 || data.Get<bool>(1), data.Get<long>(0)));
        On(EventType.FormationUpdate, _ => RefreshPreset());
        On(EventType.HeroDeath, _ => RefreshReviveButtonState());
        On(EventType.HeroRevive, _ => RefreshReviveButtonState());
        On(EventType.HeroUpdate, _ => RefreshReviveButtonState());
        On(EventType.OpenHeroRevivePopup, _ => OnClickRevivalParty());
        On(EventType.QuestUpdate, _ => RefreshGuide());
        AddBossReactions();
        On(EventType.ShopProductUpdate, _ => _offers.Refresh());
        On(EventType.ShopPopupProductUpdate, _ => _offers.Refresh());
        On(EventType.Language, _ => _offers.Refresh());
        On(EventType.NoticeRemoveADPackage, data =>
        {
            if (Player.GetADRemoveData() is null)
                (_offers.ReserveShowRemoveADPackage, _offers.RemoveADProductData) = (true, data.ArgList.FirstOrDefault() as ShopProductData);
            _offers.Refresh();
        });
        On(EventType.AdvRemoveUpdate, _ =>
        {
            if (Player.GetADRemoveData() is not null) (_offers.ReserveShowRemoveADPackage, _offers.RemoveADProductData) = (false, null);
            _offers.Refresh();
        });
        On(EventType.OpenFormationPopup, _ => Hub.OpenPopup(HudPopup.FormationPopup));
        On(EventType.QuestShortcut, data => OpenGuideQuestShortcut((eDefineUiMoveType)data.Get<int>(0), data.Get<long>(1)));
        On(EventType.OpenContentsEventPopup, _ => OnClickContentsEventList());
        On(EventType.OpenBossRushPopup, _ => OnClickBossRush());
        On(EventType.OpenChaosRuinPopup, _ => OnClickChaosRuinPopup());
        On(EventType.UpdateCrewChat, _ => RefreshCrewRedDot());
        On(EventType.GachaCostumeUpdate, _ => RefreshLegendCostumeButton());
        On(EventType.GachaCostumeNewMark, _ => RefreshGachaCostumeNewMark());
        On(EventType.RouletteUpdate, _ => RefreshRouletteEventButton());
        On(EventType.ContentsOpen, data =>
        {
            RefreshRouletteEventButton();
            RefreshFreeCostumeDraw();
            var content = data.Get<long>(0);
            TellNews(() => AnnounceContent(content));
        });
        On(EventType.AttendanceUpdate, _ => RefreshAttendanceButtonExpose());
        On(EventType.AttendanceReward, _ => RefreshAttendanceButtonExpose());
        On(EventType.ShopNewMarkUpdate, _ => RefreshShopNewMark());
    }
}
