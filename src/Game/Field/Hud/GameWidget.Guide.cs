using Honeymoor.Game.Hud;

namespace Honeymoor.Game.Field.Hud;

/// <summary>Marks the button that the present step of the guide leads to.</summary>
public partial class GameWidget
{
    /// <summary>Up to this step the guide also shows where bosses are called.</summary>
    private const int FirstSteps = 10;

    private GuideQuestTarget? _guide;

    /// <summary>Where the step leads to; none for one that needs no screen.</summary>
    private HudPopup? _guidedPopup;

    private void RefreshGuide()
    {
        var quest = QuestManager.Instance.FindQuestData(eDefineQuestType.GuideQuest);
        if (_guide?.QuestTID == quest?.QuestGuideID) return;
        if (_guide is not null) Object.RemoveComponent(_guide);
        (_guide, _guidedPopup) = (null, null);
        if (quest?.QuestTable is not { } row) return;
        if (Shortcuts.TryGetValue(row.UiMoveType, out var popup)) _guidedPopup = popup;
        var marked = ShowMarked(row);
        if (marked.Length > 0)
            _guide = Object.AddComponent(new GuideQuestTarget(quest.QuestGuideID, [.. marked.Select(static button => new GuideQuestTarget.Target(button))]));
    }

    /// <summary>A menu and its entry, which comes in sight: the menu's own button opens its first page.</summary>
    private Control[] ShowMarked(TableQuest row)
    {
        if (row.ConditionType == eDefineConditionType.LevelUpRank) return row.QuestOrder <= FirstSteps ? [_bossButton.Control] : [];
        if (_guidedPopup is HudPopup.ChaosRuinLobbyPopup or HudPopup.BossRushLobbyPopup) return [_eventsButton];
        if (_guidedPopup == HudPopup.QuickSlotSelectPopup) return [_quickSlot.Control];
        // Whatever is bought counts, wherever; the shop is where people look first.
        var leadsTo = row.ConditionType == eDefineConditionType.ShopBuy ? HudPopup.ShopPopup : _guidedPopup;
        if (leadsTo is not { } popup || Hub.PlaceOf(popup) is not { Menu: not MenuToggle.None } place) return [];
        ShowEntries(place.Menu);
        return place.Menu == place.Entry ? [_menuButtons[place.Menu]] : [_menuButtons[place.Menu], _menuButtons[place.Entry]];
    }

    private GuideQuestTarget? GuideTo(HudPopup popup) => _guidedPopup == popup ? _guide : null;
}
