/*
 * Records collection progress as one table row per target and condition, the highest step taken.
 * Lower steps aren't stored, so the stat totals look them up again through FindSteps and count
 * those up to the recorded value. The red dot check uses the same lookup, but compares the
 * recorded value with the present level or grade of the hero or pet.
 */
using Shared.StaticData;

namespace Honeymoor.Game.Player;

/// <summary>Collections of heroes and pets: the highest step taken for each, by what it asked for.</summary>
public sealed partial class DataManager
{
    public Dictionary<long, Dictionary<eDefineCollectionCondition, TableCollectionData>> CollectionList { get; } = [];

    public void ResetCollectionList() => CollectionList.Clear();

    /// <summary>Notes a step that was taken. The highest one counts, in whatever order they come.</summary>
    public void SetCollectionData(long tID)
    {
        if (Tables.Get<TableCollectionData>(tID) is not { } row) return;
        if (!CollectionList.TryGetValue(row.TargetID, out var steps)) CollectionList.Add(row.TargetID, steps = []);
        // An equal value passes and replaces the held row; only a lower one is dropped.
        if (steps.TryGetValue(row.DefineCollectionCondition, out var held) && held.ConditionValue > row.ConditionValue) return;
        steps[row.DefineCollectionCondition] = row;
    }

    public TableCollectionData? GetCollectionData(long targetID, eDefineCollectionCondition conditionType) =>
        CollectionList.GetValueOrDefault(targetID)?.GetValueOrDefault(conditionType);

    /// <summary>Adds what all steps taken give together: one entry for each stat change, and every mechanism.</summary>
    public void GetCollectionTotalAccrueStatInformation(List<(long StatusDeltaID, float Value)>? accrueList, List<long>? mechanismList)
    {
        if (accrueList is null || mechanismList is null) return;
        // Sums changes with the same ID before they are handed on: 2 and 3 become one entry of 5.
        // Both lists are appended to, not cleared.
        var totals = new OrderedDictionary<long, float>();
        foreach (var taken in CollectionList.Values.SelectMany(static steps => steps.Values))
        {
            foreach (var step in FindSteps(taken.CollectionID, taken.TargetID, taken.DefineCollectionCondition))
            {
                // With steps at 5, 10 and 20 and 10 recorded, those at 5 and 10 count.
                if (step.ConditionValue > taken.ConditionValue) continue;
                if (step.DefineStateType == eDefineStateType.Mechanism) mechanismList.Add(step.LinkedID);
                else if (step.DefineStateType == eDefineStateType.StatusDelta) totals[step.LinkedID] = totals.GetValueOrDefault(step.LinkedID) + step.Value;
            }
        }
        foreach (var (id, total) in totals) accrueList.Add((id, total));
    }

    /// <summary>Whether a hero or pet has reached a step that wasn't taken yet.</summary>
    public bool CheckCollectionDataRedDotState(long collectionID, long targetID, eDefineCollectionCondition conditionType)
    {
        if (Tables.Get<TableCollection>(collectionID) is not { } collection) return false;
        (long Level, long Grade)? reached = collection.DefineCollectionType switch
        {
            eDefineCollectionType.Collection_Hero => FindHeroData(targetID) is { } hero ? (hero.Level, hero.Grade) : null,
            eDefineCollectionType.Collection_Pet => PetDictionary.GetValueOrDefault(targetID) is { } pet ? (pet.Level, pet.Grade) : null,
            _ => (0, 0),
        };
        // Null means that the player doesn't have this hero or pet; other collection types go on
        // with zeros.
        if (reached is not var (level, grade)) return false;
        var value = conditionType == eDefineCollectionCondition.CollectionCondition_Level ? level : grade;
        // With nothing taken, the lowest int lets even a step at 0 count as open.
        var taken = GetCollectionData(targetID, conditionType)?.ConditionValue ?? int.MinValue;
        return FindSteps(collectionID, targetID, conditionType).Any(step => taken < step.ConditionValue && step.ConditionValue <= value);
    }

    /// <summary>
    /// Without the group or its list there are no steps, so callers need no null check.
    /// </summary>
    private static IEnumerable<TableCollectionData> FindSteps(long collectionID, long targetID, eDefineCollectionCondition conditionType) =>
        (Tables.Group<CollectionDataDataGroup>()?.GetDataList(collectionID) ?? []).Where(step => step.TargetID == targetID
            && step.DefineCollectionCondition == conditionType);
}
