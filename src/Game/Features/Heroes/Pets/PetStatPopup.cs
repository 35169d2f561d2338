/*
 * Lists the bonuses that GrowthBonuses.Pets() yields; the base popup asks for them through
 * Bonuses, and this class adds just the title, the description and the texts for the list.
 */
using Honeymoor.Game.Features.Heroes.Growth;

namespace Honeymoor.Game.Features.Heroes.Pets;

/// <summary>What all pets of the player add together.</summary>
public sealed class PetStatPopup : BonusListPopup
{
    public PetStatPopup()
    {
        nameTID = "UI_PetStat_Title";
        descTID = "UI_PetInfo_Stats";
    }

    private protected override IEnumerable<GrowthBonus> Bonuses => GrowthBonuses.Pets();

    protected override Control CreateLayout() => CreateList("UI_HeroList_Empty", "UI_PetInfo_NotOwned");
}
