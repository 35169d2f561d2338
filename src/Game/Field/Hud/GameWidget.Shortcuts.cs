/*
 * Takes the player from a quest to the screen where it goes on. OpenGuideQuestShortcut first looks
 * at the lock of the content, then finds the popup in Shortcuts, opens it, and last turns it to
 * the right tab or category. The order matters, since a locked screen must not open and the tab is
 * chosen on the popup that has just been opened.
 */
using Honeymoor.Game.Features.Economy.Items;
using Honeymoor.Game.Features.Economy.Summon;
using Honeymoor.Game.Hud;

namespace Honeymoor.Game.Field.Hud;

/// <summary>The ways that quests take to the screen where they go on.</summary>
public partial class GameWidget
{
    /// <summary>
    /// Several types may share a popup, as the three bag tabs and the two kinds of summon do; the
    /// switch at the end of OpenGuideQuestShortcut tells them apart.
    /// </summary>
    private static readonly Dictionary<eDefineUiMoveType, HudPopup> Shortcuts = new()
    {
        [eDefineUiMoveType.InvenPopupPotionTab] = HudPopup.InventoryPopup,
        [eDefineUiMoveType.InvenPopupCookTab] = HudPopup.InventoryPopup,
        [eDefineUiMoveType.InvenPopupExpendablesTab] = HudPopup.InventoryPopup,
        [eDefineUiMoveType.RankControlPopup] = HudPopup.RankControlPopup,
        [eDefineUiMoveType.QuickSlotSelectPopup] = HudPopup.QuickSlotSelectPopup,
        [eDefineUiMoveType.HeroListPopup] = HudPopup.HeroListPopup,
        [eDefineUiMoveType.FormationPopup] = HudPopup.FormationPopup,
        [eDefineUiMoveType.InfluencePopup] = HudPopup.InfluencePopup,
        [eDefineUiMoveType.MonsterLabPopup] = HudPopup.MonsterLabPopup,
        [eDefineUiMoveType.MasteryPopup] = HudPopup.MasteryPopup,
        [eDefineUiMoveType.RelicPopup] = HudPopup.RelicPopup,
        [eDefineUiMoveType.DungeonListPopup] = HudPopup.DungeonListPopup,
        [eDefineUiMoveType.Pvp5vs5Popup] = HudPopup.ArenaLobbyPopup,
        [eDefineUiMoveType.TowerPopup] = HudPopup.TowerLobbyPopup,
        [eDefineUiMoveType.DailyCookPopup] = HudPopup.DailyCookPopup,
        [eDefineUiMoveType.MissionPopupDailyTab] = HudPopup.MissionPopup,
        [eDefineUiMoveType.RequestPopup] = HudPopup.SuppressionMissionPopup,
        [eDefineUiMoveType.SeasonPassPopup] = HudPopup.SeasonPassPopup,
        [eDefineUiMoveType.SummonPopup] = HudPopup.SummonPopup,
        [eDefineUiMoveType.PetSummonPopup] = HudPopup.SummonPopup,
        [eDefineUiMoveType.ChaosPopup] = HudPopup.ChaosRuinLobbyPopup,
        [eDefineUiMoveType.BossRushPopup] = HudPopup.BossRushLobbyPopup,
    };

    /// <summary>Opens the screen that a quest names, or says what opens it.</summary>
    /// <param name="unlockTID">The content that the screen belongs to; 0 for none.</param>
    public void OpenGuideQuestShortcut(eDefineUiMoveType type, long unlockTID)
    {
        // CheckBlockCondition is true while the content is still closed. Without a row for the TID
        // nothing is checked and the shortcut goes on.
        if (TableManager.Instance.Get<TableContentUnLock>(unlockTID) is { } row && Player.CheckBlockCondition(row))
        {
            ContentConditionBlock.ShowLock(row);
            return;
        }
        // A type without an entry does nothing, and the player gets no message.
        if (!Shortcuts.TryGetValue(type, out var popup)) return;
        // Between two seasons there is nothing to open.
        if (popup == HudPopup.BossRushLobbyPopup) OnClickBossRush();
        else if (popup == HudPopup.QuickSlotSelectPopup) OnClickQuickSlotSelect();
        else Open(popup);
        switch (Hub.Get(popup))
        {
            case InventoryPopup inventory:
                // Tabs count from 1 with the potions: their own type gives 0 + 1 = 1. The types of
                // the bag must therefore follow each other in the enum in the order of the tabs;
                // cooking has to come out as 2, the tab that OpenCooking uses.
                inventory.OnClickTab(type - eDefineUiMoveType.InvenPopupPotionTab + 1);
                break;
            // A plain SummonPopup type leaves the category as the popup has it.
            case SummonPopup summon when type == eDefineUiMoveType.PetSummonPopup:
                summon.SetCategoryItem(eDefineGachaType.Gacha_Pet);
                break;
        }
    }
}
