/*
 * Spends essences on monster research and pays the rewards that its levels reach. LevelUp raises a
 * list of researches, ClaimHighest pays for one research at its MaxLevel, and ClaimRegion pays one
 * step of a region, whose level comes from ResearchRewards. Both claims store their mark before
 * they grant, and that mark is what refuses a second claim.
 */
using Honeymoor.Server.Requests;
using Honeymoor.Server.Rules;
using Honeymoor.Server.State;

namespace Honeymoor.Server.Features;

/// <summary>The monster lab: levels for essences.</summary>
internal static class ResearchRequests
{
    public static void AddTo(RequestTable table)
    {
        table.Add<ReqMonsterResearchLevelUp>(LevelUp);
        table.Add<ReqMonsterResearchReward>(ClaimHighest);
        table.Add<ReqMonsterResearchCompleteReward>(ClaimRegion);
    }

    private static void LevelUp(Turn turn, ReqMonsterResearchLevelUp request)
    {
        // Entries are handled in order and read what earlier ones stored, so two researches that
        // use the same essence draw on one shrinking stock.
        foreach (var (id, level) in request.List)
        {
            var row = turn.World.Tables.Get<TableMonsterResearch>(id) ?? throw new Refusal(eErrorCode.IlligalMonsterResearch);
            var research = turn.Player.Research.Find(id) ?? new Research(id);
            if (level <= research.Level || level > row.MaxLevel) throw new Refusal(eErrorCode.IlligalMonsterResearchMaxLevel);
            // The cost of a step is looked up by the level it starts from: going from 3 to 6 sums
            // the costs of 3, 4 and 5.
            var cost = Enumerable.Range(research.Level, level - research.Level).Sum(row.GetRequireCost);
            if (turn.Player.Essences.Find(row.EssenceID) is not { } essence || essence.Count < cost)
                throw new Refusal(eErrorCode.IlligalMonsterResearchLevelUpCost);
            turn.Player.Essences.Set(essence with { Count = essence.Count - cost });
            turn.Player.Research.Set(research with { Level = level });
            // The local research still holds the old level, so the difference is the number of
            // levels gained.
            turn.Quests.Count(eDefineConditionType.LevelUpEssence, id, level - research.Level, level);
        }
        turn.Answer(new AnsMonsterResearchLevelUp { List = request.List });
    }

    private static void ClaimHighest(Turn turn, ReqMonsterResearchReward request)
    {
        // A research that was never begun has no record, fails the pattern and is refused like one
        // already rewarded.
        if (turn.World.Tables.Get<TableMonsterResearch>(request.TID) is not { } row
            || turn.Player.Research.Find(request.TID) is not { IsRewarded: false } research || research.Level < row.MaxLevel)
            throw new Refusal(eErrorCode.IlligalMonsterResearchReward);
        turn.Player.Research.Set(research with { IsRewarded = true });
        var reward = turn.Rewards.Grant(row.MaxLevelRewardID);
        turn.Answer(new AnsMonsterResearchReward { TID = request.TID, Reward = reward });
    }

    private static void ClaimRegion(Turn turn, ReqMonsterResearchCompleteReward request)
    {
        if (turn.World.Tables.Get<TableMonsterResearchReward>(request.TID) is not { } region
            || region.TableData.Find(step => step.Level == request.Level) is not { } step || ResearchRewards.LevelOf(turn, region) < step.Level)
            throw new Refusal(eErrorCode.LimitLevelMonsterResearchCompleteReward);
        // The key is made from region and step level, so the steps of a region are marked one by
        // one and can be claimed in any order.
        var key = ResearchRewards.KeyOf(region, step.Level);
        if (turn.Player.ResearchRewards.Find(key) is not null) throw new Refusal(eErrorCode.OverMonsterResearchCompleteReward);
        turn.Player.ResearchRewards.Set(new Mark(key));
        var reward = turn.Rewards.Grant(step.RewardID);
        turn.Answer(new AnsMonsterResearchCompleteReward { TID = request.TID, Level = request.Level, Reward = reward });
    }
}
