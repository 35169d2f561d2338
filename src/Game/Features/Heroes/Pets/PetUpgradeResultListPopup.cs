/*
 * Shows upgraded pets as cards, looked up by id and sorted.
 */
using Honeymoor.Game.Features.Heroes.Growth;

namespace Honeymoor.Game.Features.Heroes.Pets;

/// <summary>The pets among them, the best first.</summary>
public sealed class PetUpgradeResultListPopup : UpgradeListPopup
{
    /// <summary>
    /// Ids missing from PetDictionary are dropped. Pets without a table row sort last, and full
    /// ties go to the lower TID.
    /// </summary>
    public void SetData(IEnumerable<long> tIDs) => ShowCards(
        tIDs.Select(static tID => DataManager.Instance.PetDictionary.GetValueOrDefault(tID)).OfType<PetData>()
            .OrderByDescending(static pet => pet.Table?.Tier).ThenByDescending(static pet => pet.Grade).ThenByDescending(static pet => pet.Level)
            .ThenBy(static pet => pet.TID),
        static (card, pet) => card.Show(pet));
}
