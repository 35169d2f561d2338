using System.Globalization;
using Honeymoor.Engine.Motion;
using Honeymoor.Game.Hud;
using Shared.StaticData;

namespace Honeymoor.Game.Field.Hud;

/// <summary>The small things that the screen keeps up to date by itself.</summary>
public partial class GameWidget
{
    private const int MostUnreadShown = 99;
    private const string PresetTitle = "UI_Hud_Preset_Title";
    private const float SinkSeconds = 0.25f;

    private bool _isSteering;

    private IFieldFight? Fight => Runtime.Services.Find<IFieldFight>();

    public void SetAutoButton()
    {
        _autoButton.SetActive(Player.MapRank > 0);
        _autoButton.Kind = World.IsAutoPlay ? ButtonKind.Go : ButtonKind.Plain;
    }

    public void RefreshPreset()
    {
        for (var i = 0; i < _presetButtons.Count; i++) _presetButtons[i].IsSelected = i == Player.FormationNum;
    }

    /// <summary>Asks whether another formation shall take the field.</summary>
    public void OnClickPreset(int num)
    {
        if (num == Player.FormationNum) return;
        SystemMessagePopup.Show(SystemMessagePopup.ButtonType.TwoButton, PresetTitle, "UI_Hud_Preset_Desc", "UI_Common_1", "UI_Common_2")
            ?.AddOnConfirmClicked(() => ChangePreset(num));
    }

    /// <param name="enabled">False ends the dialog.</param>
    /// <param name="gid">The conversation.</param>
    public void ShowPortraitDialog(bool enabled, long gid)
    {
        if (enabled) _portraitDialog.PlayCutscene(gid);
        else _portraitDialog.ClosePopup();
    }

    public void RefreshCrewRedDot()
    {
        var unread = Player.CrewData.GetUnreadChatCount();
        _crewButton.HasDot = unread > 0;
        _crewButton.DotText = Math.Min(unread, MostUnreadShown).ToString(CultureInfo.InvariantCulture);
    }

    public void RefreshAttendanceButtonExpose() =>
        _attendanceButton.SetActive(IsAnyOpen(eDefineAttendanceType.Normal) || IsAnyOpen(eDefineAttendanceType.Return));

    /// <summary>The wheel turns only while it has prizes of both kinds for the player.</summary>
    public void RefreshRouletteEventButton()
    {
        var prizes = TableManager.Instance.Group<TableRouletteRewardGroup>();
        var group = Player.RouletteData.GroupId;
        _rouletteButton.SetActive(!Player.IsLocked(ContentIDs.Roulette)
            && prizes?.FindGroupData(eDefineRouletteType.Normal, group) is not null && prizes.FindGroupData(eDefineRouletteType.Gold, group) is not null);
    }

    public void RefreshLegendCostumeButton() => _legendCostumeButton.SetActive(
        TableManager.Instance.Get<TableGachaCostume>(Player.GachaCostumeData.GachaCostumeTID)?.IsOpen(Player.CurrentServerTime) == true);

    /// <summary>Shows a new draw of costumes once.</summary>
    public void RefreshGachaCostumeNewMark()
    {
        if (RefreshFreeCostumeDraw() && Player.GachaCostumeNewTID != Player.GachaCostumeData.GachaCostumeTID)
            OnClickLegendCostume();
    }

    /// <summary>Marks the button while the next draw costs nothing.</summary>
    /// <returns>Whether there is anything to draw.</returns>
    private bool RefreshFreeCostumeDraw()
    {
        var draw = Player.GachaCostumeData.GachaCostumeTID;
        var count = Player.GachaCostumeData.GetGachaCount(draw);
        var cost = TableManager.Instance.Group<GachaCostumeCostDataGroup>()?.FindData(draw, count);
        var isOpen = TableManager.Instance.Get<TableGachaCostume>(draw) is not null && cost is not null && Player.GachaCostumeData.HasLeft(draw)
            && !Player.IsLocked(ContentIDs.Costumes);
        _legendCostumeButton.HasDot = isOpen && cost!.PriceGoodsValue == 0;
        return isOpen;
    }

    /// <summary>Something new stands in the shop.</summary>
    public void RefreshShopNewMark()
    {
        var mark = Player.ActiveShopNewMark() ? "N" : "";
        (_menuButtons[MenuToggle.SummonShop].DotText, _menuButtons[MenuToggle.Shop].DotText) = (mark, mark);
    }

    /// <summary>The menus sink out of sight, so that there is more of the field to steer the party over.</summary>
    public void OnTogglePartyControl()
    {
        _isSteering = !_isSteering;
        _partyControl.Kind = _isSteering ? ButtonKind.Primary : ButtonKind.Info;
        var depth = _isSteering ? _menus.Bounds.Height : 0f;
        _bottom.Animate(_bottom.LocalPosition.Y, depth, SinkSeconds, y => _bottom.LocalPosition = new(0f, y, 0f)).InRealTime();
        // Their red dots would still look over the edge.
        _menus.FadeTo(_isSteering ? 0f : 1f, SinkSeconds).InRealTime();
    }

    private static bool IsAnyOpen(eDefineAttendanceType type) => Player.GetValidateAttendanceDataList(type).Exists(static calendar => !calendar.IsExpired());

    private void RefreshStatus()
    {
        RefreshAttendanceButtonExpose();
        RefreshRouletteEventButton();
        RefreshLegendCostumeButton();
        RefreshGachaCostumeNewMark();
        RefreshShopNewMark();
        RefreshCrewRedDot();
        RefreshReviveButtonState();
    }

    private void ChangePreset(int num)
    {
        var preset = Player.GetFormationData(eDefinePresetType.PresetField, num);
        Player.SetFormationData(eDefinePresetType.PresetField, num, preset);
        Player.FormationNum = num;
        Client.Owe(() => Client.ReqSavePreset(eDefinePresetType.PresetField, num, preset.Name, preset.ToSlotList()));
        EventManager.Instance.DispatchEvent(EventType.FormationUpdate);
        RestartRank();
    }

    private void ShowEntries(MenuToggle menu)
    {
        // The bag has none; those of the menu before stay, so that no empty band does.
        if (_menuEntries[menu].Count == 0) return;
        foreach (var (toggle, entries) in _menuEntries)
        {
            foreach (var entry in entries) entry.SetActive(toggle == menu);
        }
    }
}
