using Honeymoor.Server.Requests;
using Honeymoor.Server.State;

namespace Honeymoor.Server.Features;

/// <summary>Albums reward the levels and grades of their heroes and pets.</summary>
internal static class CollectionRequests
{
    public static void AddTo(RequestTable table) => table.Add<ReqCollectionReward>(Claim);

    private static void Claim(Turn turn, ReqCollectionReward request)
    {
        var answer = new AnsCollectionReward { LevelTIDs = request.LevelTIDs, GradeTIDs = request.GradeTIDs };
        foreach (var id in request.GradeTIDs.Concat(request.LevelTIDs))
        {
            if (turn.World.Tables.Get<TableCollectionData>(id) is not { } entry) throw new Refusal(eErrorCode.IlligalCollectionDataTID);
            if (turn.Player.Collections.Find(id) is not null) throw new Refusal(eErrorCode.IlligalCollectionTID_Own);
            if (Reached(turn, entry) < entry.ConditionValue) throw new Refusal(eErrorCode.IlligalCollectionCondition);
            turn.Player.Collections.Set(new Mark(id));
            turn.Rewards.Grant(answer.Reward, entry.PackageID);
        }
        if (request.GradeTIDs.Count + request.LevelTIDs.Count == 0) throw new Refusal(eErrorCode.IlligalCollectionTID);
        turn.TellNews();
        turn.Send(answer);
    }

    /// <summary>The level or grade of what the entry is about; below every condition when the player hasn't got it.</summary>
    private static long Reached(Turn turn, TableCollectionData entry)
    {
        var isPet = turn.World.Tables.Get<TableCollection>(entry.CollectionID)?.DefineCollectionType == eDefineCollectionType.Collection_Pet;
        var (level, grade) = isPet
            ? turn.Player.Pets.Find(entry.TargetID) is { } pet ? (pet.Level, pet.Grade) : (-1, -1)
            : turn.Player.Heroes.Find(entry.TargetID) is { } hero ? (hero.Level, hero.Grade) : (-1, -1);
        return entry.DefineCollectionCondition == eDefineCollectionCondition.CollectionCondition_Grade ? grade : level;
    }
}
