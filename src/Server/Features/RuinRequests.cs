/*
 * Answers the requests of the chaos ruins: season, details, fight, ranking and the formations of a
 * ranked entry. Season, score and fight come from Ruins, while the ranking is put together here
 * from the table's neighbours and the player. Lobby answers leave through turn.Send; the result of
 * a fight goes through turn.Answer.
 */
using Honeymoor.Server.Requests;
using Honeymoor.Server.Rules;

namespace Honeymoor.Server.Features;

/// <summary>The chaos ruins and their lobby.</summary>
internal static class RuinRequests
{
    public static void AddTo(RequestTable table)
    {
        table.Add<ReqChaosRuinsSeason>((turn, _) => turn.Send(new AnsChaosRuinsSeason { TID = Ruins.Row(turn).ID, State = Ruins.State(turn) }));
        table.Add<ReqChaosRuinsDetail>((turn, _) =>
        {
            // A score of 0 means unranked and is shown as rank 0.
            var score = Ruins.BestScore(turn);
            turn.Send(new AnsChaosRuinsDetail
            {
                TID = Ruins.Row(turn).ID,
                State = Ruins.State(turn),
                Rank = score > 0 ? Ruins.RankOf(turn, score) : 0,
                Score = score,
            });
        });
        table.Add<ReqChaosRuinsEnter>((turn, request) =>
        {
            // The fight comes first, so a refusal thrown in it leaves before the entry is
            // confirmed.
            var result = Ruins.Fight(turn, request.PresetNumber);
            turn.Send(new AnsChaosRuinsEnter());
            turn.Answer(result);
        });
        table.Add<ReqChaosRuinsRanks>(Rank);
        table.Add<ReqChaosRuinsRankerDetail>((turn, request) =>
        {
            var answer = new AnsChaosRuinsRankerDetail();
            answer.Formations.AddRange(FormationBook.Show(turn, request.KID, eDefinePresetType.PresetRuin));
            turn.Send(answer);
        });
    }

    private static void Rank(Turn turn, ReqChaosRuinsRanks request)
    {
        var entity = turn.Player.Entity;
        // Neighbours carry their row ID negated as KID, so row 7 appears as -7 and can't be
        // mistaken for a positive player ID.
        var all = Ruins.Neighbours(turn)
            .Select(entry => (KID: -entry.Row.ID, Name: entry.Row.BrevansName, Profile: entry.Row.BrevansProfile, Frame: 0L,
                Level: entry.Row.BrevansLevel, entry.Score))
            .ToList();
        if (Ruins.BestScore(turn) is > 0 and var own)
            all.Add((turn.Player.ID, entity.Name, entity.PortraitID, entity.FrameID, (int)entity.Level, own));
        // TotalRanks counts the entries before the list is cut. Ranks are places in the sorted
        // list, so equal scores get different ranks; the sort is stable, and the player, added
        // last, stands behind neighbours of the same score.
        turn.Send(new AnsChaosRuinsRanks
        {
            TotalRanks = all.Count,
            Details = [.. all.OrderByDescending(entry => entry.Score).Take(Arena.ShownRanks)
                .Select((entry, index) => (entry.KID, index + 1, entry.Name, entry.Profile, entry.Frame, entry.Level, entry.Score))],
        });
    }
}
