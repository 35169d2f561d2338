/*
 * Connects the hero popups to the hud. Join gives the hub a factory for each popup name, then ties
 * game events to handlers that open a popup and pass it its data. Opening and filling go together
 * in each handler, through OpenUnlessOpen followed by SetData or SetReward. Game code can thus
 * raise an event without knowing the popup behind it.
 */
using Honeymoor.Game.Features.Economy.Rewards;
using Honeymoor.Game.Features.Heroes.Details;
using Honeymoor.Game.Features.Heroes.Growth;
using Honeymoor.Game.Features.Heroes.Roster;
using Honeymoor.Game.Hud;

namespace Honeymoor.Game.Features.Heroes;

/// <summary>The screens where heroes are looked at and grow.</summary>
internal static class HeroScreens
{
    public static void Join(HudWidget hud)
    {
        var hub = hud.Hub;
        hub.Add(HudPopup.HeroListPopup, static () => new HeroListPopup());
        hub.Add(HudPopup.HeroInformationPopup, () => MakePage(hub));
        // The same kind of page under a second name, used by ExplainHero, so an explained hero
        // doesn't take over the page opened from the list.
        hub.Add(HudPopup.HeroTooltipInfoPopup, () => MakePage(hub));
        hub.Add(HudPopup.HeroIllustPopup, static () => new HeroIllustPopup());
        hub.Add(HudPopup.UpgradeResultPopup, static () => new HeroUpgradeResultPopup());
        hub.Add(HudPopup.UpgradeMultipleResultPopup, static () => new HeroUpgradeListPopup());
        hub.Add(HudPopup.HeroLevelResetPopup, static () => new HeroLevelResetPopup());
        hub.Add(HudPopup.HeroLevelResetRewardPopup, static () => new CommonRewardPopup());
        // Shares its class with the reward popup for level resets but has a name of its own, so
        // the two are opened separately.
        hub.Add(HudPopup.HeroDecomposeRewardPopup, static () => new CommonRewardPopup());

        hud.On(GameEvents.ShowHeroInformation, ShowHero);
        hud.On(GameEvents.OpenHeroInformationDirectly, hero =>
        {
            // The list comes first, so that the page is opened after it; ShowHero alone would open
            // just the page.
            if (!hub.IsPopupEnabled(HudPopup.HeroListPopup)) hub.OpenPopup(HudPopup.HeroListPopup);
            ShowHero(hero);
        });
        hud.On(GameEvents.ShowHeroIllust, hero => hub.OpenUnlessOpen<HeroIllustPopup>(HudPopup.HeroIllustPopup)?.SetData(hero));
        hud.On(GameEvents.OpenHeroUpgradeResultPopup, results => ShowUpgrades(hub, results));
        hud.On(GameEvents.OpenHeroLevelResetPopup, hero => hub.OpenUnlessOpen<HeroLevelResetPopup>(HudPopup.HeroLevelResetPopup)?.SetData(hero));
        hud.On(GameEvents.HeroLevelResetComplete,
            reward => hub.OpenUnlessOpen<CommonRewardPopup>(HudPopup.HeroLevelResetRewardPopup)?.SetReward(reward));
        hud.On(GameEvents.OpenHeroDecomposeResultPopup,
            reward => hub.OpenUnlessOpen<CommonRewardPopup>(HudPopup.HeroDecomposeRewardPopup)?.SetReward(reward));
        hud.Explain(eDefineMetaType.Hero, tID => ExplainHero(hub, tID));

        // A null from OpenUnlessOpen skips SetData, here as in the other handlers.
        void ShowHero(HeroData hero) => hub.OpenUnlessOpen<HeroInformationPopup>(HudPopup.HeroInformationPopup)?.SetData(hero);
    }

    /// <summary>Shows the page of a hero who is offered somewhere, whether the player has it or not.</summary>
    private static void ExplainHero(PopupHub hub, long tID) =>
        hub.OpenUnlessOpen<HeroInformationPopup>(HudPopup.HeroTooltipInfoPopup)?.SetData(DataManager.Instance.FindHeroData(tID) ?? new HeroData { TID = tID });

    /// <summary>What is asked on the page closes before it.</summary>
    private static HeroInformationPopup MakePage(PopupHub hub)
    {
        var page = new HeroInformationPopup();
        // Fetched by the names under which Join adds them, so those names have to stay in step.
        page.RegistChildPopup(hub.Get(HudPopup.HeroLevelResetRewardPopup));
        page.RegistChildPopup(hub.Get(HudPopup.HeroLevelResetPopup));
        return page;
    }

    private static void ShowUpgrades(PopupHub hub, List<(long TID, short Grade)> results)
    {
        // One result gets the detailed popup; any other count gets the list. The Grade in the
        // results isn't passed on: both popups read it from the hero in DataManager, which must
        // hold the new grades before this event is raised.
        if (results.Count == 1) hub.OpenUnlessOpen<HeroUpgradeResultPopup>(HudPopup.UpgradeResultPopup)?.SetData(results[0].TID);
        else hub.OpenUnlessOpen<HeroUpgradeListPopup>(HudPopup.UpgradeMultipleResultPopup)?.SetData(results.Select(static result => result.TID));
    }
}
