/*
 * Folds the bonuses that GrowthBonuses lists into dictionaries. Each public method but
 * AddStatusDelta picks one source and hands it to AddStats, and for relics, collections and pets
 * also to AddMechanisms; both end in AddStatusDelta. Nothing is cleared here, so adding one source
 * twice to the same dictionary counts it twice. Stat changes and mechanisms are keyed by ids of
 * different tables, so their sums belong in separate dictionaries.
 */
using System.Runtime.InteropServices;

namespace Honeymoor.Game.Features.Heroes.Power;

/// <summary>
/// Sums what the player has grown for battles that the client simulates: stat changes and mechanisms by their id. Callers
/// own the sums; every operation only adds to them.
/// </summary>
public static class StatHelper
{
    /// <summary>
    /// Adds a missing id with 0 and then writes through the reference, with a single lookup: 0.25
    /// and then 0.5 for one id leave 0.75. Even a value of 0 creates the entry.
    /// </summary>
    public static void AddStatusDelta(long tID, float value, Dictionary<long, float> dict) =>
        CollectionsMarshal.GetValueRefOrAddDefault(dict, tID, out _) += value;

    public static void AddPotential(long heroTID, Dictionary<long, float> statusDeltaDict) =>
        AddStats(GrowthBonuses.Potentials(heroTID), statusDeltaDict, addsZero: true);

    public static void AddAccessory(long heroTID, Dictionary<long, float> statusDeltaDict) =>
        AddStats(GrowthBonuses.Accessories(heroTID), statusDeltaDict, addsZero: true);

    public static void AddEssence(Dictionary<long, float> statusDeltaDict) => AddStats(GrowthBonuses.Research(), statusDeltaDict);

    public static void AddMastery(Dictionary<long, float> statusDeltaDict) => AddStats(GrowthBonuses.Masteries(), statusDeltaDict);

    public static void AddRelic(Dictionary<long, float> statusDeltaDict, Dictionary<long, float> mechanismDict)
    {
        AddStats(GrowthBonuses.Relics(), statusDeltaDict);
        // The source is read a second time, since each pass takes only its own type of bonus.
        AddMechanisms(GrowthBonuses.Relics(), mechanismDict, usesOwnValue: true);
    }

    public static void AddCollection(Dictionary<long, float> statusDeltaDict, Dictionary<long, float> mechanismDict)
    {
        AddStats(GrowthBonuses.Collections(), statusDeltaDict);
        AddMechanisms(GrowthBonuses.Collections(), mechanismDict, usesOwnValue: true);
    }

    public static void AddPet(Dictionary<long, float> statusDeltaDict, Dictionary<long, float> mechanismDict)
    {
        AddStats(GrowthBonuses.Pets(), statusDeltaDict);
        // Unlike relics and collections, pets count with the amount of the bonus.
        AddMechanisms(GrowthBonuses.Pets(), mechanismDict, usesOwnValue: false);
    }

    public static void AddCostume(Dictionary<long, float> statusDeltaDict) => AddStats(GrowthBonuses.Costumes(), statusDeltaDict);

    public static void AddPass(Dictionary<long, float> statusDeltaDict) => AddStats(GrowthBonuses.Passes(), statusDeltaDict);

    /// <summary>
    /// With addsZero, a bonus of 0 still leaves its id in the sums; otherwise it is skipped. Ids
    /// without a StatusDelta row are skipped either way.
    /// </summary>
    private static void AddStats(IEnumerable<GrowthBonus> bonuses, Dictionary<long, float> dict, bool addsZero = false)
    {
        foreach (var (type, id, amount) in bonuses)
        {
            if (type == eDefineStateType.StatusDelta && (addsZero || amount != 0f) && TableManager.Instance.Get<StatusDelta>(id) is not null)
                AddStatusDelta(id, amount, dict);
        }
    }

    /// <param name="usesOwnValue">The mechanism counts with the value of its own stat change in place of the bonus's amount.</param>
    private static void AddMechanisms(IEnumerable<GrowthBonus> bonuses, Dictionary<long, float> dict, bool usesOwnValue)
    {
        foreach (var (type, id, amount) in bonuses)
        {
            if (type != eDefineStateType.Mechanism || TableManager.Instance.Get<Mechanism>(id) is not { } row) continue;
            // A mechanism whose stat change has no own value is dropped, even where the bonus's
            // amount would be used.
            if (GrowthBonuses.OwnValue(row.StatusDelta) is not { } own) continue;
            // With an own value of 0.2 and an amount of 3, a relic adds 0.2 and a pet adds 3,
            // under the mechanism's id and not that of its stat change.
            var value = usesOwnValue ? own : amount;
            if (value != 0f) AddStatusDelta(id, value, dict);
        }
    }
}
