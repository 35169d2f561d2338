/*
 * Connects summoning to the field's HUD: Join adds two popups to the hub, listens for results and
 * puts a red dot on the menu button. Ordinary summon results are shown here as a plain reward
 * popup when the summon page isn't enabled. When it is, this code just closes the information
 * pages that would lie over it, and SummonPopup shows the result.
 */
using Honeymoor.Game.Field.Popups;
using Honeymoor.Game.Hud;

namespace Honeymoor.Game.Features.Economy.Summon;

/// <summary>Summons on the field's screen.</summary>
internal static class SummonPopups
{
    private static readonly HudPopup[] Pages =
        [HudPopup.HeroInformationPopup, HudPopup.HeroTooltipInfoPopup, HudPopup.PetInformationPopup, HudPopup.PetTooltipPopup];

    public static void Join(HudWidget hud)
    {
        hud.Hub.Add(HudPopup.SummonPopup, () =>
        {
            var popup = new SummonPopup();
            // The lookup sits inside the factory, so it can name a popup that is added to the hub
            // only after this one.
            popup.RegistChildPopup(hud.Hub.Get(HudPopup.SummonNewHeroPopup));
            return popup;
        });
        hud.Hub.Add(HudPopup.SummonNewHeroPopup, static () => new SummonNewHeroPopup());
        hud.On(GameEvents.ShowSummonNewHero, (hero, isNew) =>
        {
            // A hero announced while another is on stage is passed over, so that SetData doesn't
            // swap the figure in the middle of its entry.
            if (hud.Hub.IsPopupEnabled(HudPopup.SummonNewHeroPopup)) return;
            var popup = hud.Hub.Get<SummonNewHeroPopup>(HudPopup.SummonNewHeroPopup);
            popup.SetData(hero, isNew);
            popup.OpenPopup();
        });
        hud.On(GameEvents.GachaRewardResult, reward => FightPopups.ShowRewardWithout(hud, HudPopup.SummonPopup, new RewardData(reward), "UI_Hud_Summon"));
        hud.On(GameEvents.ShowSummonResult, (result, _) =>
        {
            if (!hud.Hub.IsPopupEnabled(HudPopup.SummonPopup))
            {
                // The packs are flattened into one list: three packs of 10 rewards become 30 in a
                // single popup.
                RewardResultPacket all = new() { Rewards = [.. result.RewardPacks.SelectMany(static pack => pack)] };
                FightPopups.ShowReward(hud, HudPopup.RewardPopup, new RewardData(all), "UI_Hud_Summon");
                return;
            }
            // Whoever was looked at while the answer came would cover the cards.
            foreach (var page in Pages) hud.Hub.ClosePopup(page, closeAllChild: true);
        });
        // A reward of either kind lights the dot, by the same rules that SummonPopup applies to
        // its tabs.
        hud.AddRedDot(
            hud.ButtonOf(MenuToggle.Summon), static () => SummonRules.HasHeroReward() || SummonRules.HasPetReward(), EventType.GachaDataUpdate,
            EventType.GachaRewardResult);
    }
}
