/*
 * Makes the lab known to the HUD: the hub gets a factory for the popup, and each
 * MonsterLabRewarded event is passed on to FightPopups for display.
 */
using Honeymoor.Game.Field.Popups;
using Honeymoor.Game.Hud;

namespace Honeymoor.Game.Modes.Dungeon.MonsterLab;

/// <summary>The monster lab on the field's screen.</summary>
internal static class MonsterLabScreens
{
    public static void Join(HudWidget hud)
    {
        hud.Hub.Add(HudPopup.MonsterLabPopup, static () => new MonsterLabPopup());
        hud.On(GameEvents.MonsterLabRewarded, reward => FightPopups.ShowRewardWithout(hud, HudPopup.MonsterLabPopup, reward, "UI_Hud_MonsterLab"));
    }
}
