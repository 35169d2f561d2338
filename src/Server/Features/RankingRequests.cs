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
            var own = All(turn).First(entry => entry.KID == turn.Player.ID);
            turn.Send(new AnsFieldRank { Rank = own.Rank, FieldRank = own.FieldRank, HeroGrade = own.Grade });
        });
        table.Add<ReqFieldRanks>((turn, _) => turn.Send(new AnsFieldRanks
        {
            Details = [.. All(turn).Take(Arena.ShownRanks)
                .Select(entry => (entry.KID, entry.Rank, entry.Name, entry.Profile, entry.Frame, entry.Level, entry.FieldRank, entry.Grade))],
        }));
        table.Add<ReqFieldRankerDetail>(ShowFormation);
        table.Add<ReqFameRanks>((turn, _) =>
        {
            var (end, best) = Arena.DescribeFame(turn);
            turn.Send(new AnsFameRanks { Details = [.. best.Select((entry, i) => (entry.KID, i + 1, entry.Name, entry.Profile, entry.Frame, entry.Level, end))] });
        });
        table.Add<ReqFieldDailyRewardRank>((turn, _) => turn.Send(new AnsFieldDailyRewardRank
        {
            Rank = Climb.HighestRank(turn),
            RewardTime = turn.Player.DailyRewards.Find(FieldReward)?.EndTime ?? default,
        }));
        table.Add<ReqFieldDailyReward>(Claim);
    }

    /// <summary>The place of the player or of a neighbour in the ranking of the field.</summary>
    public static int PlaceOf(Turn turn, long kID) => All(turn).First(entry => entry.KID == kID).Rank;

    /// <summary>The player among the neighbours, who stand about where heroes of their level get to.</summary>
    private static IEnumerable<(long KID, int Rank, string Name, long Profile, long Frame, int Level, int FieldRank, int Grade)> All(Turn turn)
    {
        var entity = turn.Player.Entity;
        return Arena.Neighbours(turn, eDefineArenaType.Arena)
            .Select(neighbour => (KID: -neighbour.ID, Name: neighbour.BrevansName, Profile: neighbour.BrevansProfile, Frame: 0L, Level: neighbour.BrevansLevel,
                FieldRank: neighbour.ArenaBotData.Max(hero => hero.Level), Grade: neighbour.ArenaBotData.Sum(hero => hero.Grade)))
            .Append((KID: turn.Player.ID, entity.Name, Profile: entity.PortraitID, Frame: entity.FrameID, Level: (int)entity.Level,
                FieldRank: (int)Climb.HighestRank(turn), Grade: turn.Player.Heroes.All.Sum(hero => hero.Grade)))
            .OrderByDescending(entry => entry.FieldRank).ThenByDescending(entry => entry.Grade)
            .Select((entry, index) => (entry.KID, index + 1, entry.Name, entry.Profile, entry.Frame, entry.Level, entry.FieldRank, entry.Grade));
    }

    private static void ShowFormation(Turn turn, ReqFieldRankerDetail request)
    {
        var answer = new AnsFieldRankerDetail { KID = request.KID };
        answer.Detail.Formations.AddRange(FormationBook.Show(turn, request.KID, eDefinePresetType.PresetField));
        turn.Send(answer);
    }

    private static void Claim(Turn turn, ReqFieldDailyReward request)
    {
        if (turn.Player.DailyRewards.Find(FieldReward)?.EndTime.Date >= turn.Now.Date)
            throw new Refusal(eErrorCode.IlligalMapDailyRewardTime);
        var rank = Climb.HighestRank(turn);
        if (turn.World.Rows<TableFieldRankReward>().LastOrDefault(step => step.RequireFieldRank <= rank) is not { } step)
            throw new Refusal(eErrorCode.IlligalFieldRewardRequire);
        turn.Player.DailyRewards.Set(new Lasting(FieldReward, turn.Now));
        var reward = turn.Rewards.Grant(step.Reward);
        turn.TellNews();
        turn.Send(new AnsFieldDailyReward { Reward = reward });
    }
}
