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
        hub.Add(HudPopup.HeroTooltipInfoPopup, () => MakePage(hub));
        hub.Add(HudPopup.HeroIllustPopup, static () => new HeroIllustPopup());
        hub.Add(HudPopup.UpgradeResultPopup, static () => new HeroUpgradeResultPopup());
        hub.Add(HudPopup.UpgradeMultipleResultPopup, static () => new HeroUpgradeListPopup());
        hub.Add(HudPopup.HeroLevelResetPopup, static () => new HeroLevelResetPopup());
        hub.Add(HudPopup.HeroLevelResetRewardPopup, static () => new CommonRewardPopup());
        hub.Add(HudPopup.HeroDecomposeRewardPopup, static () => new CommonRewardPopup());

        hud.On(EventType.ShowHeroInformation, ShowHero);
        hud.On(EventType.OpenHeroInformationDirectly, data =>
        {
            if (!hub.IsPopupEnabled(HudPopup.HeroListPopup)) hub.OpenPopup(HudPopup.HeroListPopup);
            ShowHero(data);
        });
        hud.On(EventType.ShowHeroIllust, data => hub.OpenUnlessOpen<HeroIllustPopup>(HudPopup.HeroIllustPopup)?.SetData(data.Get<long>(0)));
        hud.On(EventType.OpenHeroUpgradeResultPopup, data => ShowUpgrades(hub, data.Get<List<(long TID, short Grade)>>(0)));
        hud.On(EventType.OpenHeroLevelResetPopup, data => hub.OpenUnlessOpen<HeroLevelResetPopup>(HudPopup.HeroLevelResetPopup)?.SetData(data.Get<long>(0)));
        hud.On(EventType.HeroLevelResetComplete,
            data => hub.OpenUnlessOpen<CommonRewardPopup>(HudPopup.HeroLevelResetRewardPopup)?.SetReward(data.Get<RewardData>(0)));
        hud.On(EventType.OpenHeroDecomposeResultPopup,
            data => hub.OpenUnlessOpen<CommonRewardPopup>(HudPopup.HeroDecomposeRewardPopup)?.SetReward(data.Get<RewardData>(0)));
        hud.Explain(eDefineMetaType.Hero, tID => ExplainHero(hub, tID));

        void ShowHero(EventData data) =>
            hub.OpenUnlessOpen<HeroInformationPopup>(HudPopup.HeroInformationPopup)?.SetData(data.ArgList.FirstOrDefault() as HeroData);
    }

    /// <summary>Shows the page of a hero who is offered somewhere, whether the player has it or not.</summary>
    private static void ExplainHero(PopupHub hub, long tID) =>
        hub.OpenUnlessOpen<HeroInformationPopup>(HudPopup.HeroTooltipInfoPopup)?.SetData(DataManager.Instance.FindHeroData(tID) ?? new HeroData { TID = tID });

    /// <summary>What is asked on the page closes before it.</summary>
    private static HeroInformationPopup MakePage(PopupHub hub)
    {
        var page = new HeroInformationPopup();
        page.RegistChildPopup(hub.Get(HudPopup.HeroLevelResetRewardPopup));
        page.RegistChildPopup(hub.Get(HudPopup.HeroLevelResetPopup));
        return page;
    }

    private static void ShowUpgrades(PopupHub hub, List<(long TID, short Grade)> results)
    {
        if (results.Count == 1) hub.OpenUnlessOpen<HeroUpgradeResultPopup>(HudPopup.UpgradeResultPopup)?.SetData(results[0].TID);
        else hub.OpenUnlessOpen<HeroUpgradeListPopup>(HudPopup.UpgradeMultipleResultPopup)?.SetData(results.Select(static result => result.TID));
    }
}
