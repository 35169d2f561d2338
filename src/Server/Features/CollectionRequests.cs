/*
 * Pays the steps of albums for heroes and pets. Claim first checks every requested ID and gathers
 * the steps to pay, and only then marks and grants them, so one bad ID refuses the request before
 * anything is paid. Reached supplies the level or grade that a step is measured against.
 */
using Honeymoor.Server.Requests;
using Honeymoor.Server.State;

namespace Honeymoor.Server.Features;

/// <summary>Albums reward the levels and grades of their heroes and pets.</summary>
internal static class CollectionRequests
{
    public static void AddTo(RequestTable table) => table.Add<ReqCollectionReward>(Claim);

    /// <summary>Whoever claims a step takes all open ones below it along: each pays once.</summary>
    private static void Claim(Turn turn, ReqCollectionReward request)
    {
        // A set, because two requested steps of the same target share the open ones below them,
        // which must be paid once.
        var steps = new HashSet<TableCollectionData>();
        foreach (var id in request.GradeTIDs.Concat(request.LevelTIDs))
        {
            if (turn.World.Tables.Get<TableCollectionData>(id) is not { } entry) throw new Refusal(eErrorCode.IlligalCollectionDataTID);
            if (turn.Player.Collections.Find(id) is not null) throw new Refusal(eErrorCode.IlligalCollectionTID_Own);
            if (Reached(turn, entry) < entry.ConditionValue) throw new Refusal(eErrorCode.IlligalCollectionCondition);
            // With steps at 10, 20 and 30 of which 10 is marked, a claim for 30 gathers 20 and 30.
            steps.UnionWith(turn.World.Group<CollectionDataDataGroup>().GetDataList(entry.CollectionID).Where(step =>
                step.TargetID == entry.TargetID && step.DefineCollectionCondition == entry.DefineCollectionCondition
                && step.ConditionValue <= entry.ConditionValue && turn.Player.Collections.Find(step.ID) is null));
        }
        // Only a request without any IDs ends up here with nothing gathered.
        if (steps.Count == 0) throw new Refusal(eErrorCode.IlligalCollectionTID);
        var answer = new AnsCollectionReward { LevelTIDs = request.LevelTIDs, GradeTIDs = request.GradeTIDs };
        foreach (var step in steps)
        {
            turn.Player.Collections.Set(new Mark(step.ID));
            turn.Rewards.Grant(answer.Reward, step.PackageID);
        }
        turn.Answer(answer);
    }

    /// <summary>The level or grade of what the entry is about; below every condition when the player hasn't got it.</summary>
    private static long Reached(Turn turn, TableCollectionData entry)
    {
        // An album whose row isn't found is treated as one of heroes.
        var isPet = turn.World.Tables.Get<TableCollection>(entry.CollectionID)?.DefineCollectionType == eDefineCollectionType.Collection_Pet;
        var (level, grade) = isPet
            ? turn.Player.Pets.Find(entry.TargetID) is { } pet ? (pet.Level, pet.Grade) : (-1, -1)
            : turn.Player.Heroes.Find(entry.TargetID) is { } hero ? (hero.Level, hero.Grade) : (-1, -1);
        // Every condition other than grade is measured by level.
        return entry.DefineCollectionCondition == eDefineCollectionCondition.CollectionCondition_Grade ? grade : level;
    }
}
