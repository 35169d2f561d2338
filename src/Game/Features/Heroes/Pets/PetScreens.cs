/*
 * Registers the pet popups with the HUD's hub under their own keys, and ties the events that ask
 * for them to their opening. The factories of the list and of both information pages capture one
 * PetPopupData, so an order or filter set on it is the order in which a page finds its neighbours.
 * Each handler opens a popup first and then hands it its data; where opening gives none, the data
 * is dropped.
 */
using Honeymoor.Game.Features.Economy.Rewards;
using Honeymoor.Game.Hud;

namespace Honeymoor.Game.Features.Heroes.Pets;

/// <summary>The screens where pets are looked at and grow.</summary>
internal static class PetScreens
{
    public static void Join(HudWidget hud)
    {
        var hub = hud.Hub;
        var pets = new PetPopupData();
        hub.Add(HudPopup.PetPopup, () => new PetPopup(pets));
        hub.Add(HudPopup.PetInformationPopup, () => new PetInformationPopup(pets));
        // The same class under a second key, so a pet explained from elsewhere gets a page of its
        // own, apart from the one that ShowPetInformation opens.
        hub.Add(HudPopup.PetTooltipPopup, () => new PetInformationPopup(pets));
        hub.Add(HudPopup.PetStatPopup, static () => new PetStatPopup());
        hub.Add(HudPopup.PetUpgradeResultPopup, static () => new PetUpgradeResultPopup());
        hub.Add(HudPopup.PetUpgradeResultListPopup, static () => new PetUpgradeResultListPopup());
        hub.Add(HudPopup.PetChangeRewardPopup, static () => new CommonRewardPopup());

        hud.On(GameEvents.ShowPetInformation, pet => hub.OpenUnlessOpen<PetInformationPopup>(HudPopup.PetInformationPopup)?.SetData(pet));
        hud.On(EventType.ShowPetStat, _ => hub.OpenUnlessOpen<PetStatPopup>(HudPopup.PetStatPopup));
        hud.On(GameEvents.OpenPetUpgradeResultPopup, results => ShowUpgrades(hub, results));
        hud.On(GameEvents.OpenPetDecomposeResultPopup, reward => hub.OpenUnlessOpen<CommonRewardPopup>(HudPopup.PetChangeRewardPopup)?.SetReward(reward));
        hud.Explain(eDefineMetaType.Pet, tID => ExplainPet(hub, tID));
    }

    /// <summary>Shows the page of a pet that is offered somewhere, whether the player has it or not.</summary>
    private static void ExplainPet(PopupHub hub, long tID) =>
        hub.OpenUnlessOpen<PetInformationPopup>(HudPopup.PetTooltipPopup)?.SetData(DataManager.Instance.PetDictionary.GetValueOrDefault(tID)
            ?? new PetData(tID));

    /// <summary>
    /// Just one result gets the large page, any other count the list. Only the ids are passed on:
    /// the popups look the pets up in PetDictionary, so the grade they show is the one stored
    /// there, not the one in the result.
    /// </summary>
    private static void ShowUpgrades(PopupHub hub, List<(long TID, short Grade)> results)
    {
        if (results.Count == 1) hub.OpenUnlessOpen<PetUpgradeResultPopup>(HudPopup.PetUpgradeResultPopup)?.SetData(results[0].TID);
        else hub.OpenUnlessOpen<PetUpgradeResultListPopup>(HudPopup.PetUpgradeResultListPopup)?.SetData(results.Select(static result => result.TID));
    }
}
