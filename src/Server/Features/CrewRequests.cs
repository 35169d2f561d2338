/*
 * Handles everything about crews, from founding and joining to chat history and friendly matches.
 * A crew is stored with its leader as a FoundedCrew, while the others hold a Membership under the
 * crew's ID; Crews puts both together into a Crew with its members. Handlers check first, then
 * change the player's records, then queue notices for the other members in turn.Calls and answer
 * the sender. A Crew that was read before a change doesn't have to show it, so Join and
 * ChangeWayIn look the crew up again after saving. Members with a negative KID are neighbours from
 * the arena's table, not players.
 */
using Honeymoor.Server.Requests;
using Honeymoor.Server.Rules;
using Honeymoor.Server.State;

namespace Honeymoor.Server.Features;

/// <summary>Crews: found, find, join, lead and leave them.</summary>
internal static class CrewRequests
{
    private const int Recommended = 10;
    /// <summary>
    /// What Search reports as SearchType, so that the client knows which field was used.
    /// </summary>
    private const byte ByName = 0, ByCode = 1;

    /// <summary>Its place among the cool-downs: when the player may join a crew again.</summary>
    private const long Settling = -1;

    public static void AddTo(RequestTable table)
    {
        table.Add<ReqCreateCrew>(Create);
        table.Add<ReqJoinCrew>(Join);
        table.Add<ReqLeaveCrew>(Leave);
        table.Add<ReqKickCrew>(Kick);
        table.Add<ReqRefreshCrewInviteCode>(RenewCode);
        table.Add<ReqChangeCrewJoinType>(ChangeJoinType);
        table.Add<ReqRecommendCrewList>(Recommend);
        table.Add<ReqSearchCrew>(Search);
        table.Add<ReqCrewMemberList>((turn, request) =>
            turn.Send(new AnsCrewMemberList { CrewMemberList = new Crews(turn).FindOwn(request.CrewID).Members }));
        // Initialisers run in the order they are written: the crew is looked up among the player's
        // own before its chat is read.
        table.Add<ReqCrewMessageList>((turn, request) => turn.Send(new AnsCrewMessageList
        {
            CrewID = new Crews(turn).FindOwn(request.CrewID).ID,
            ChatList = turn.World.Store.ListChat(request.CrewID),
        }));
        table.Add<ReqCrewMatch>(DescribeMember);
    }

    private static void Create(Turn turn, ReqCreateCrew request)
    {
        var crews = new Crews(turn);
        var name = request.CrewName.Trim();
        // A player can lead only one crew, as its record always has the key 0.
        if (turn.Player.FoundedCrews.All.Count > 0) throw new Refusal(eErrorCode.CrewAlreadyMaster);
        if (crews.Joined().Count() >= turn.World.Constants.Crew_Max_Join) throw new Refusal(eErrorCode.CrewMaxCrew);
        if (!Names.IsAllowed(turn, name)) throw new Refusal(eErrorCode.IlligalBrevansProfile);
        // Compared with every crew regardless of case and after trimming, so "Bees" and " bees "
        // are the same name.
        if (crews.All().Any(crew => string.Equals(crew.Name, name, StringComparison.OrdinalIgnoreCase))) throw new Refusal(eErrorCode.CrewAlreadyExist);
        if (!Enum.IsDefined((CrewJoinType)request.JoinType)) throw new Refusal(eErrorCode.CrewCannotJoin);
        // Paid after all checks, so that a refused founder keeps the rubies.
        turn.Purse.Pay(eDefineGoods.Ruby, turn.World.Constants.Crew_Make_RubyCost_Amount, eErrorCode.CrewNotEnoughRuby);
        // The 0 is only the key in the founder's own records. Others know the crew by Crews.IDOf,
        // which is also what the answer carries.
        var founded = new FoundedCrew(0, name, request.JoinType, crews.MakeCode(), turn.Now, []);
        turn.Player.FoundedCrews.Set(founded);
        turn.Answer(new AnsCreateCrew { CrewID = Crews.IDOf(turn.Player), CrewName = name, JoinCode = founded.Code });
    }

    private static void Join(Turn turn, ReqJoinCrew request)
    {
        var crews = new Crews(turn);
        var constants = turn.World.Constants;
        var crew = crews.Find(request.CrewID) ?? throw new Refusal(eErrorCode.IlligalCrewID);
        if (crew.Has(turn.Player)) throw new Refusal(eErrorCode.CrewAlreadyExist);
        // Unable keeps everybody out, even with the code; Secret asks for the exact code; for
        // other types the code isn't looked at.
        if (crew.JoinType == CrewJoinType.Unable || (crew.JoinType == CrewJoinType.Secret && request.JoinCode != crew.Code)) throw new Refusal(eErrorCode.CrewCannotJoin);
        if (crew.Members.Count >= constants.Crew_Max_Member) throw new Refusal(eErrorCode.CrewMaxCrewMember);
        if (crews.Joined().Count() >= constants.Crew_Max_Join) throw new Refusal(eErrorCode.CrewMaxCrew);
        // Two waits can apply: the player's own after leaving any crew, and this founder's exile
        // of the player. Where there is no entry, or no founder, the comparison with null is false
        // and nobody has to wait.
        if (turn.Player.CoolTimes.Find(Settling)?.EndTime > turn.Now || crew.Founder?.Exiles.Find(turn.Player.ID)?.EndTime > turn.Now)
            throw new Refusal(eErrorCode.CrewJoinErrorLeave);
        turn.Player.Memberships.Set(new Lasting(crew.ID, turn.Now));
        // Read again after the membership is set. The notice below looks for the new player among
        // the members and relies on finding an entry.
        var joined = crews.FindOwn(crew.ID);
        turn.Send(new AnsJoinCrew { CrewData = Crews.ToPacket(joined, withCode: true), CrewMemberList = joined.Members });
        TellOfNewMember(turn, joined);
        Gossip.Cheer(turn, joined);
    }

    private static void Leave(Turn turn, ReqLeaveCrew request)
    {
        var crew = new Crews(turn).FindOwn(request.CrewID);
        // A leader may leave only when no other player is left; neighbours, with their negative
        // KIDs, don't count. The crew's record and its chat then go as well.
        if (crew.ID == Crews.IDOf(turn.Player))
        {
            if (crew.Members.Exists(member => member.KID > 0 && member.KID != turn.Player.ID))
                throw new Refusal(eErrorCode.CrewLeaveExistMember);
            turn.Player.FoundedCrews.Remove(0);
            turn.World.Store.ForgetChat(crew.ID);
        }
        turn.Player.Memberships.Remove(crew.ID);
        // Leaders who close their crew wait, too. If the constant were 24, whoever leaves at 10:00
        // could join again at 10:00 the next day.
        turn.Player.CoolTimes.Set(new Lasting(Settling, turn.Now.AddHours(turn.World.Constants.Crew_Secession_Cooltime_Hour)));
        TellMembers(turn, crew, turn.Player.ID);
        turn.Send(new AnsLeaveCrew { CrewID = crew.ID, DeleteKID = turn.Player.ID });
    }

    private static void Kick(Turn turn, ReqKickCrew request)
    {
        // Comes first because it refuses anybody who doesn't lead this crew.
        var founded = FindFounded(turn, request.CrewID);
        var crew = new Crews(turn).FindOwn(request.CrewID);
        if (request.KID == turn.Player.ID || !crew.Members.Exists(member => member.KID == request.KID))
            throw new Refusal(eErrorCode.IlligalPlayer);
        // A player gets an exile that ends after some days, which Join checks. A neighbour has no
        // such date and goes on the crew's own list instead: KID 12 is exiled, KID -12 is added to
        // Kicked. The kicked player's own records aren't touched here.
        if (request.KID > 0) turn.Player.Exiles.Set(new Lasting(request.KID, turn.Now.AddDays(turn.World.Constants.Crew_Exile_Cooltime_Day)));
        else turn.Player.FoundedCrews.Set(founded with { Kicked = [.. founded.Kicked, request.KID] });
        TellMembers(turn, crew, request.KID);
        turn.Send(new AnsKickCrew { CrewID = request.CrewID, DeleteKID = request.KID });
    }

    private static void RenewCode(Turn turn, ReqRefreshCrewInviteCode request)
    {
        // Join compares with the stored code, so the old one stops working once this is saved.
        var founded = FindFounded(turn, request.CrewID) with { Code = new Crews(turn).MakeCode() };
        ChangeWayIn(turn, founded);
        turn.Send(new AnsRefreshCrewInviteCode { CrewID = request.CrewID, JoinCode = founded.Code });
    }

    private static void ChangeJoinType(Turn turn, ReqChangeCrewJoinType request)
    {
        if (!Enum.IsDefined((CrewJoinType)request.JoinType)) throw new Refusal(eErrorCode.CrewCannotJoin);
        // Only the join type changes; the code stays as it was and is sent along to the members.
        ChangeWayIn(turn, FindFounded(turn, request.CrewID) with { JoinType = request.JoinType });
        turn.Send(new AnsChangeCrewJoinType { CrewID = request.CrewID, JoinType = request.JoinType });
    }

    /// <summary>Saves how to join a crew, and tells its other members.</summary>
    private static void ChangeWayIn(Turn turn, FoundedCrew founded)
    {
        // Saved before the crew is looked up, so that both the lookup and the notice rest on the
        // new state. The leader is left out of the notice and gets the handler's answer instead.
        turn.Player.FoundedCrews.Set(founded);
        var crew = new Crews(turn).FindOwn(Crews.IDOf(turn.Player));
        turn.Calls.Add((new NtfChangeCrewJoinInfo { CrewID = crew.ID, JoinCode = founded.Code, JoinType = founded.JoinType },
            player => player != turn.Player && crew.Has(player)));
    }

    /// <summary>Open crews that the player isn't in and whose leader was here lately, those of about the same strength first.</summary>
    private static void Recommend(Turn turn, ReqRecommendCrewList request)
    {
        // Crews are sorted by how far the TopRank of their first member is from this rank. At rank
        // 100, a crew at 90 comes before one at 130, since 10 is less than 30.
        var rank = Climb.HighestRank(turn);
        // Crews whose founder was last seen before this moment drop out. One without a founder
        // compares as null, which is never earlier, and stays in.
        var lately = turn.Now.AddDays(-turn.World.Constants.Crew_Findlist_ConditionDate);
        turn.Send(new AnsRecommendCrewList
        {
            CrewList = [.. new Crews(turn).All()
                .Where(crew => crew.JoinType == CrewJoinType.Open && !crew.Has(turn.Player) && !(crew.Founder?.Entity.SeenTime < lately))
                .OrderBy(crew => Math.Abs(crew.Members[0].TopRank - rank)).Take(Recommended).Select(static crew => Crews.ToPacket(crew, withCode: false))],
        });
    }

    private static void Search(Turn turn, ReqSearchCrew request)
    {
        // A code takes precedence: once one is given, the name is ignored.
        var isByCode = request.JoinCode.Length > 0;
        // A code finds a crew of any join type, a name only open ones.
        var found = new Crews(turn).All().FirstOrDefault(crew => isByCode
            ? crew.Code == request.JoinCode
            : crew.JoinType == CrewJoinType.Open && string.Equals(crew.Name, request.CrewName.Trim(), StringComparison.OrdinalIgnoreCase));
        // An unknown code is refused, but an unknown name is answered with an empty packet.
        if (found is null && isByCode) throw new Refusal(eErrorCode.CrewNotExistJoinCode);
        turn.Send(new AnsSearchCrew
        {
            SearchType = isByCode ? ByCode : ByName,
            // Whoever knows the code may also read it; it is what lets them in.
            CrewData = found is null ? new CrewDataPacket() : Crews.ToPacket(found, withCode: isByCode),
        });
    }

    /// <summary>Everything that a friendly match against a member needs; the game fights it by itself.</summary>
    private static void DescribeMember(Turn turn, ReqCrewMatch request)
    {
        // Looks only through the crews that the player is in, so nobody else can be described.
        var member = new Crews(turn).Joined().SelectMany(crew => crew.Members).FirstOrDefault(member => member.KID == request.KID)
            ?? throw new Refusal(eErrorCode.IlligalPlayer);
        var data = new CrewMatchDataPacket
        {
            KID = member.KID, Name = member.Name, Profile = member.ProfileTID, ProfileFrame = member.ProfileFrameTID,
        };
        // The sign of the KID decides: -7 leads to row 7 of the neighbours, while a player's
        // positive KID turns negative and finds no row there.
        if (turn.World.Tables.Get<TableArenaBot>(-member.KID) is { } neighbour)
        {
            data.Level = neighbour.BrevansLevel;
            data.Score = neighbour.ArenaTierScore;
            // The two zeros and the empty list stand where a player's hero has its rune, costume
            // and own stat changes.
            data.Heroes = [.. neighbour.ArenaBotData.Select(hero => (hero.Character, hero.Slot, hero.Level, hero.Grade, 0L, 0L, new List<(long, float)>()))];
            // Growth comes as a factor, but the client gets only what is added: 1.25 is sent as
            // 0.25.
            data.StatusDeltas = [.. Fights.GrowthOf(neighbour).Select(growth => (ChangeOf(growth.Stat), growth.Value - 1))];
        }
        else
        {
            var player = turn.World.FindPlayer(member.KID);
            var strength = Strength.Of(turn.World, player);
            data.Level = player.Entity.Level;
            data.Score = Arena.FindOf(turn, player, eDefineArenaType.Arena).Score;
            data.Heroes = [.. FormationBook.Selected(player, eDefinePresetType.PresetArena).Select(entry =>
            {
                // Changes that belong to this hero alone; those in StatusDeltas below come from
                // the strength of the player as a whole.
                var own = Strength.OfHero(turn.World, player, entry.Hero.ID).Select(change => (change.Key, change.Value)).ToList();
                return (entry.Hero.ID, entry.Slot, (int)entry.Hero.Level, entry.Hero.Grade, entry.Hero.RuneID, entry.Hero.CostumeID, own);
            })];
            data.StatusDeltas = [.. strength.StatusDeltas!.Select(change => (change.Key, change.Value))];
            data.Mechanism = [.. strength.Mechanisms!.Keys];
        }
        // Needs the score that either branch has set.
        data.Rank = Arena.RankOf(turn, eDefineArenaType.Arena, data.Score);
        turn.Send(new AnsCrewMatch { Data = data });

        // By the rules of the tables, the first row that multiplies a stat is the one for lasting growth.
        long ChangeOf(eDefineStatType stat) =>
            turn.World.Rows<StatusDelta>().First(row => row.StatType == stat && row.CalculationType == eDefineCalculationType.Multiple).ID;
    }

    /// <summary>The others see the new member at once.</summary>
    private static void TellOfNewMember(Turn turn, Crew crew) => turn.Calls.Add((
        new NtfMyOrloList { CrewMemberList = [crew.Members.Find(member => member.KID == turn.Player.ID)!] }, player => player != turn.Player && crew.Has(player)));

    /// <summary>Tells the others that somebody is no longer with them, and those who were sent away, too.</summary>
    private static void TellMembers(Turn turn, Crew crew, long gone) => turn.Calls.Add(
        (new NtfDeleteCrewMember { CrewID = crew.ID, DeleteKID = gone }, player => player != turn.Player && crew.Has(player)));

    /// <exception cref="Refusal">The player doesn't lead the crew.</exception>
    private static FoundedCrew FindFounded(Turn turn, long id) =>
        id == Crews.IDOf(turn.Player) && turn.Player.FoundedCrews.Find(0) is { } founded ? founded : throw new Refusal(eErrorCode.CrewNotMaster);
}
