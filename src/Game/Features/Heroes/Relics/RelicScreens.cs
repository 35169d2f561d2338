/*
 * Adds a factory for the relic popup to the hub and subscribes one handler to three reward events,
 * so pick-ups and an ancient relic reset show their rewards alike.
 */
using Honeymoor.Game.Field.Popups;
using Honeymoor.Game.Hud;

namespace Honeymoor.Game.Features.Heroes.Relics;

/// <summary>The screen where relics are dug up and raised.</summary>
internal static class RelicScreens
{
    public static void Join(HudWidget hud)
    {
        hud.Hub.Add(HudPopup.RelicPopup, static () => new RelicPopup());
        foreach (var kind in (GameEvent<RewardData>[])[GameEvents.RelicPickUp, GameEvents.AncientRelicPickUp, GameEvents.AncientRelicReset])
            hud.On(kind, reward => FightPopups.ShowRewardWithout(hud, HudPopup.RelicPopup, reward, "UI_Hud_Relic"));
    }
}
