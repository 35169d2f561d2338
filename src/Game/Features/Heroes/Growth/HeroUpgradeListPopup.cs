/*
 * Looks up the upgraded heroes by TID, sorts them and has the base class fill a card for each.
 */
using Honeymoor.Game.Features.Heroes.Roster;

namespace Honeymoor.Game.Features.Heroes.Growth;

/// <summary>The heroes among them, the best first.</summary>
public sealed class HeroUpgradeListPopup : UpgradeListPopup
{
    /// <summary>
    /// TIDs without hero data are left out; full ties go to the lower TID.
    /// </summary>
    public void SetData(IEnumerable<long> tIDs) => ShowCards(
        tIDs.Select(DataManager.Instance.FindHeroData).OfType<HeroData>()
            .OrderByDescending(static hero => hero.CharacterTable?.Tier).ThenByDescending(static hero => hero.Grade)
            .ThenByDescending(static hero => hero.Level).ThenBy(static hero => hero.TID),
        static (card, hero) => card.Show(hero));
}
