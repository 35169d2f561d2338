/*
 * Answers the arena's requests: the lobby, a match, the ranking, a ranker's line-up and the tier
 * rewards. AddTo ties each request type to its handler; a handler gets the turn and the request,
 * and ends by sending an answer or by throwing a Refusal. Scores and seasons come from Arena,
 * while the tier that was last paid out is kept in the player's own entity.
 */
using Honeymoor.Server.Requests;
using Honeymoor.Server.Rules;

namespace Honeymoor.Server.Features;

/// <summary>The arena: its lobby, its matches, its ranking and its tiers.</summary>
internal static class ArenaRequests
{
    public static void AddTo(RequestTable table)
    {
        table.Add<ReqArenaDetail>(Describe);
        table.Add<ReqArenaEnter>(Enter);
        table.Add<ReqArenaRanks>(Rank);
        table.Add<ReqArenaRankerDetail>(ShowFormation);
        table.Add<ReqArenaTierReward>(ClaimTiers);
    }

    private static void Describe(Turn turn, ReqArenaDetail request)
    {
        var record = Arena.Find(turn, request.Type);
        turn.Send(new AnsArenaDetail { Arena = Arena.ToPacket(turn, record), ArenaDailyArenaToken = Arena.TokensToday(turn, record) });
    }

    private static void Enter(Turn turn, ReqArenaEnter request)
    {
        // Nothing is taken from this call here. It stands before the settling check and the
        // payment, so whatever stops the request this early costs no ticket.
        Arena.FindSeason(turn, request.Type);
        if (Arena.IsSettling(turn)) throw new Refusal(eErrorCode.IlligalArenaSeasonProceeding);
        turn.Purse.Pay(eDefineGoods.ArenaTicket, 1, eErrorCode.IlligalArenaEnter);
        var result = Arena.Fight(turn, request.Type, request.PresetNumber);
        turn.Quests.Count(eDefineConditionType.ChallengeArena, (long)request.Type, 1);
        // The fight is already decided by now: the client first gets the plain answer, then the
        // result.
        turn.Send(new AnsArenaEnter());
        turn.Answer(result);
    }

    /// <summary>
    /// The player is added to the neighbours, all are sorted by score, and the place is the index
    /// plus one. With neighbours at 1200 and 900, an own score of 1000 takes place 2. The sort is
    /// stable and the player is appended last, so equal neighbours stand above. Neighbours carry
    /// their negated row ID as KID, which keeps them apart from players. A player below the cut
    /// isn't in the list.
    /// </summary>
    private static void Rank(Turn turn, ReqArenaRanks request)
    {
        var entity = turn.Player.Entity;
        var own = Arena.Find(turn, request.Type).Score;
        var answer = new AnsArenaRanks { Type = request.Type };
        answer.Details.AddRange(Arena.Neighbours(turn, request.Type)
            .Select(neighbour => (KID: -neighbour.ID, Name: neighbour.BrevansName, Profile: neighbour.BrevansProfile, Frame: 0L,
                Level: neighbour.BrevansLevel, Score: neighbour.ArenaTierScore))
            .Append((KID: turn.Player.ID, entity.Name, Profile: entity.PortraitID, Frame: entity.FrameID, Level: (int)entity.Level, Score: own))
            .OrderByDescending(entry => entry.Score)
            .Take(Arena.ShownRanks)
            .Select((entry, index) => (entry.KID, index + 1, entry.Name, entry.Profile, entry.Frame, entry.Level, entry.Score)));
        turn.Send(answer);
    }

    private static void ShowFormation(Turn turn, ReqArenaRankerDetail request)
    {
        var answer = new AnsArenaRankerDetail { KID = request.KID };
        // Runes are filled in only when players look at themselves; for anybody else RuneTID is 0.
        answer.Detail.Formations.AddRange(FormationBook.Show(turn, request.KID, eDefinePresetType.PresetArena).Select(hero =>
            new ArenaFormationDataPacket.Formation
            {
                TID = hero.TID, Slot = hero.Slot, Level = hero.Level, Grade = hero.Grade, CostumeTID = hero.CostumeTID,
                RuneTID = request.KID == turn.Player.ID ? turn.Player.Heroes.Find(hero.TID)?.RuneID ?? 0 : 0,
            }));
        turn.Send(answer);
    }

    /// <summary>Grants the rewards of every tier that was reached, up to the one that is asked for.</summary>
    private static void ClaimTiers(Turn turn, ReqArenaTierReward request)
    {
        var entity = turn.Player.Entity;
        // Only tiers above the last paid one and up to the highest reached may be asked for. With
        // tier 3 paid and 7 reached, a request for 6 grants 4, 5 and 6.
        if (request.Tier > entity.ArenaTopTier) throw new Refusal(eErrorCode.IlligalArenaTier);
        if (request.Tier <= entity.ArenaRewardTier) throw new Refusal(eErrorCode.IlligalArenaTierReward);
        var answer = new AnsArenaTierReward { Tier = request.Tier };
        foreach (var tier in turn.World.Group<ArenaTierDataGroup>().ListByReward)
        {
            if (tier.ID > entity.ArenaRewardTier && tier.ID <= request.Tier) turn.Rewards.Grant(answer.Reward, tier.PackageID);
        }
        // Starts from the current entity, not from the local one above, which would undo any
        // change to it that the grants made.
        turn.Player.Entity = turn.Player.Entity with { ArenaRewardTier = request.Tier };
        turn.Answer(answer);
    }
}
