/*
 * Shows the field ranking, the formations of those in it and the hall of fame, and pays a daily
 * reward for the rank reached. FieldRanking, Arena and FormationBook supply the lists. Claim and
 * ReqFieldDailyRewardRank share the entry under FieldReward in turn.Player.DailyRewards, which
 * remembers the last claim.
 */
using Honeymoor.Server.Requests;
using Honeymoor.Server.Rules;
using Honeymoor.Server.State;

namespace Honeymoor.Server.Features;

/// <summary>Who has come how far on the field, and what that brings each day.</summary>
internal static class RankingRequests
{
    /// <summary>Its place among the rewards that are given once a day.</summary>
    private const long FieldReward = (long)eDefineMapType.Field;

    public static void AddTo(RequestTable table)
    {
        table.Add<ReqFieldRank>((turn, _) =>
        {
            // Relies on the ranking containing the player who asks; First throws otherwise.
            var own = FieldRanking.All(turn).First(entry => entry.KID == turn.Player.ID);
            turn.Send(new AnsFieldRank { Rank = own.Rank, FieldRank = own.FieldRank, HeroGrade = own.Grade });
        });
        table.Add<ReqFieldRanks>((turn, _) => turn.Send(new AnsFieldRanks
        {
            Details = [.. FieldRanking.All(turn).Take(Arena.ShownRanks)
                .Select(entry => (entry.KID, entry.Rank, entry.Name, entry.Profile, entry.Frame, entry.Level, entry.FieldRank, entry.Grade))],
        }));
        table.Add<ReqFieldRankerDetail>(ShowFormation);
        table.Add<ReqFameRanks>((turn, _) =>
        {
            var (end, best) = Arena.DescribeFame(turn);
            // The place is the position in the list, counted from 1, and all entries carry the
            // same end.
            turn.Send(new AnsFameRanks { Details = [.. best.Select((entry, i) => (entry.KID, i + 1, entry.Name, entry.Profile, entry.Frame, entry.Level, end))] });
        });
        table.Add<ReqFieldDailyRewardRank>((turn, _) => turn.Send(new AnsFieldDailyRewardRank
        {
            Rank = Climb.HighestRank(turn),
            RewardTime = turn.Player.DailyRewards.Find(FieldReward)?.EndTime ?? default,
        }));
        table.Add<ReqFieldDailyReward>(Claim);
    }

    private static void ShowFormation(Turn turn, ReqFieldRankerDetail request)
    {
        var answer = new AnsFieldRankerDetail { KID = request.KID };
        answer.Detail.Formations.AddRange(FormationBook.Show(turn, request.KID, eDefinePresetType.PresetField));
        turn.Send(answer);
    }

    private static void Claim(Turn turn, ReqFieldDailyReward request)
    {
        // Compares calendar days, not 24 hours: after a claim at 23:50 the next is possible at
        // 00:00. Without an earlier claim the comparison with null is false and lets the player
        // through.
        if (turn.Player.DailyRewards.Find(FieldReward)?.EndTime.Date >= turn.Now.Date)
            throw new Refusal(eErrorCode.IlligalMapDailyRewardTime);
        var rank = Climb.HighestRank(turn);
        // Takes the last step whose requirement is met, which needs rows in rising order: with
        // steps at 1, 10 and 20, rank 15 gets the one at 10.
        if (turn.World.Rows<TableFieldRankReward>().LastOrDefault(step => step.RequireFieldRank <= rank) is not { } step)
            throw new Refusal(eErrorCode.IlligalFieldRewardRequire);
        // EndTime holds the moment of the claim here, not an end; the check above and the
        // RewardTime sent to the game read it that way.
        turn.Player.DailyRewards.Set(new Lasting(FieldReward, turn.Now));
        var reward = turn.Rewards.Grant(step.Reward);
        turn.Answer(new AnsFieldDailyReward { Reward = reward });
    }
}
