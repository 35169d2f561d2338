/*
 * Answers the requests of the boss rush: lobby, fight, sweep, score rewards, ranking and the
 * formations of a ranked entry. Rush finds the season and the player's record of it and runs the
 * fights. The claim of score rewards and the building of the ranking happen here, and both refuse
 * when no season is found.
 */
using Honeymoor.Server.Requests;
using Honeymoor.Server.Rules;

namespace Honeymoor.Server.Features;

/// <summary>The boss rush and its lobby.</summary>
internal static class RushRequests
{
    public static void AddTo(RequestTable table)
    {
        table.Add<ReqBossRush>((turn, _) =>
        {
            turn.Send(Rush.Describe(turn, Rush.FindSeason(turn) ?? throw new Refusal(eErrorCode.IlligalBossrushSeasonDisable)));
        });
        table.Add<ReqBossRushEnter>((turn, request) => turn.Answer(Rush.Fight(turn, request.PresetNumber)));
        table.Add<ReqBossRushSweep>((turn, _) => turn.Answer(Rush.Sweep(turn)));
        table.Add<ReqBossRushWorldReward>(Claim);
        table.Add<ReqBossRushRanks>(Rank);
        table.Add<ReqBossRushRankerDetail>((turn, request) =>
        {
            var answer = new AnsBossRushRankerDetail();
            answer.Formations.AddRange(FormationBook.Show(turn, request.KID, eDefinePresetType.PresetBossRush));
            turn.Send(answer);
        });
    }

    /// <summary>Pays every step up to the one asked for that hasn't been paid, so none is lost to whoever begins with a later one.</summary>
    private static void Claim(Turn turn, ReqBossRushWorldReward request)
    {
        var season = Rush.FindSeason(turn) ?? throw new Refusal(eErrorCode.IlligalBossrushSeasonDisable);
        var record = Rush.Find(turn, season);
        var steps = Rush.StepsOf(turn, season);
        // RewardID remembers the last step paid, so a step at or below it is refused. Just the
        // asked step's NeedScore is compared, which relies on step IDs rising together with
        // NeedScore.
        if (steps.Find(step => step.ID == request.TID) is not { } last || last.ID <= record.RewardID || record.TotalScore < last.NeedScore)
            throw new Refusal(eErrorCode.IlligalBossrushScoreRewardTID);
        // This stores a changed copy; the local record keeps the old RewardID, which the loop
        // below needs as its lower bound. With an old RewardID of 2 and a request for 5, steps 3,
        // 4 and 5 are paid.
        turn.Player.Rushes.Set(record with { RewardID = last.ID });
        var answer = new AnsBossRushWorldReward { TID = last.ID, WorldScore = record.TotalScore };
        foreach (var step in steps.Where(step => step.ID > record.RewardID && step.ID <= last.ID)) turn.Rewards.Grant(answer.Reward, step.PackageID);
        turn.Answer(answer);
    }

    private static void Rank(Turn turn, ReqBossRushRanks request)
    {
        var season = Rush.FindSeason(turn) ?? throw new Refusal(eErrorCode.IlligalBossrushSeasonDisable);
        // Neighbours get their row ID negated as KID, which sets them apart from a positive player
        // ID.
        var all = Rush.Neighbours(turn, season)
            .Select(entry => (KID: -entry.Row.ID, Name: entry.Row.BrevansName, Profile: entry.Row.BrevansProfile, Frame: 0L,
                Level: entry.Row.BrevansLevel, entry.Phase, entry.Score))
            .ToList();
        var entity = turn.Player.Entity;
        // The player joins the ranking once the season's TotalScore is above 0, and is added last,
        // so neighbours of equal score stay ahead in the stable sort.
        if (Rush.Find(turn, season) is { TotalScore: > 0 } own)
            all.Add((turn.Player.ID, entity.Name, entity.PortraitID, entity.FrameID, (int)entity.Level, own.BestPhase, own.TotalScore));
        turn.Send(new AnsBossRushRanks
        {
            Details = [.. all.OrderByDescending(entry => entry.Score).Take(Arena.ShownRanks)
                .Select((entry, index) => (entry.KID, index + 1, entry.Name, entry.Profile, entry.Frame, entry.Level, entry.Phase, entry.Score))],
        });
    }
}
