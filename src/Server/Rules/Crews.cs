using System.Globalization;
using Honeymoor.Server.Requests;
using Honeymoor.Server.State;

namespace Honeymoor.Server.Rules;

/// <summary>
/// Crews of neighbours, and those that players found. Neighbours live in crews of their own strength, and every day one of
/// them moves into a crew that a player has founded.
/// </summary>
internal sealed class Crews(Turn turn)
{
    private const int NeighboursPerCrew = 12;

    /// <summary>The most that move into a founded crew: friends of its founder want a chair, too.</summary>
    private const int MostNeighbours = 19;

    /// <summary>A founded crew has this number plus that of its founder; neighbours' crews have small ones.</summary>
    private const long FirstFounded = 1000000;

    private const int CodeLength = 6;

    public static long IDOf(Player founder) => FirstFounded + founder.ID;

    /// <summary>The crews that the player belongs to, the own one first.</summary>
    public IEnumerable<Crew> Joined()
    {
        if (turn.Player.FoundedCrews.All.FirstOrDefault() is { } own) yield return Describe(turn.Player, own);
        foreach (var membership in turn.Player.Memberships.All)
        {
            if (Find(membership.ID) is { } crew && crew.Has(turn.Player)) yield return crew;
        }
    }

    /// <summary>The player's crews and who is in them.</summary>
    public IEnumerable<IMessage> List()
    {
        var crews = Joined().ToList();
        yield return new NtfCrewList { CrewList = crews.ConvertAll(static crew => ToPacket(crew, withCode: true)) };
        if (crews.Count > 0) yield return new NtfMyOrloList { CrewMemberList = [.. crews.SelectMany(crew => crew.Members)] };
        // Who wrote when is enough to count what the player hasn't read.
        foreach (var crew in crews)
            yield return new AnsCrewMessageListLogin { CrewID = crew.ID, ChatList = [.. turn.World.Store.ListChat(crew.ID).Select(line => (line.KID, line.ChatTime))] };
    }

    /// <summary>Every crew that there is.</summary>
    public IEnumerable<Crew> All() => turn.World.Players()
        .SelectMany(player => player.FoundedCrews.All.Select(founded => Describe(player, founded)))
        .Concat(DescribeNeighbours());

    public Crew? Find(long id) => All().FirstOrDefault(crew => crew.ID == id);

    /// <exception cref="Refusal">The player isn't a member.</exception>
    public Crew FindOwn(long id) => Joined().FirstOrDefault(crew => crew.ID == id) ?? throw new Refusal(eErrorCode.IlligalCrewID);

    public string MakeCode() => string.Create(CodeLength, turn.World.Random, static (code, random) =>
    {
        // Letters and digits that nobody mistakes for each other.
        const string Signs = "ABCDEFGHJKLMNPQRSTUVWXYZ23456789";
        for (var i = 0; i < code.Length; i++) code[i] = Signs[random.Next(Signs.Length)];
    });

    /// <param name="withCode">Only for members, and for those who knew the code already.</param>
    public static CrewDataPacket ToPacket(Crew crew, bool withCode) => new()
    {
        CrewID = crew.ID,
        CrewName = crew.Name,
        MasterName = crew.Members[0].Name,
        JoinCode = withCode ? crew.Code : "",
        JoinType = (byte)crew.JoinType,
        MemberCount = (byte)Math.Min(byte.MaxValue, crew.Members.Count),
    };

    /// <summary>The neighbours, the weakest first.</summary>
    private IEnumerable<TableArenaBot> Neighbours() => Arena.Neighbours(turn, eDefineArenaType.Arena).OrderBy(neighbour => neighbour.ArenaTierScore);

    private IEnumerable<Crew> DescribeNeighbours()
    {
        var families = new HashSet<string>();
        foreach (var neighbours in Neighbours().Chunk(NeighboursPerCrew))
        {
            // The strongest whose family has given its name to no other crew gives it to this one.
            var name = neighbours.Reverse().Select(FamilyOf).FirstOrDefault(families.Add) ?? FamilyOf(neighbours[^1]);
            yield return Describe(neighbours, name);
        }
    }

    private static string FamilyOf(TableArenaBot neighbour) => neighbour.BrevansName.Split(' ')[^1];

    private Crew Describe(TableArenaBot[] neighbours, string name)
    {
        // The strongest leads.
        var master = neighbours[^1];
        var members = neighbours.Reverse().Select(neighbour => ToMember(master.ID, neighbour, SeasonCalendar.FirstDay)).ToList();
        members.AddRange(Guests(master.ID, SeasonCalendar.FirstDay));
        return Finish(new Crew(master.ID, name, master.ID.ToString(CultureInfo.InvariantCulture), CrewJoinType.Open, members));
    }

    private Crew Describe(Player founder, FoundedCrew crew)
    {
        var id = IDOf(founder);
        var members = new List<CrewMemberDataPacket> { ToMember(id, founder, crew.Time) };
        members.AddRange(Guests(id, crew.Time, founder).Where(guest => !crew.Kicked.Contains(guest.KID)));
        // Each crew gets its own mix of neighbours, the same one every time.
        var days = Math.Max(0, (int)(turn.Now - crew.Time).TotalDays);
        members.AddRange(Neighbours().OrderBy(neighbour => (neighbour.ID * 31 + id) % 97).Take(days)
            .Select((neighbour, index) => ToMember(id, neighbour, crew.Time.AddDays(index + 1)))
            .Where(member => !crew.Kicked.Contains(member.KID)).Take(MostNeighbours));
        return Finish(new Crew(id, crew.Name, crew.Code, (CrewJoinType)crew.JoinType, members, founder));
    }

    private Crew Finish(Crew crew)
    {
        var most = turn.World.Constants.Crew_Max_Member;
        if (crew.Members.Count > most) crew.Members.RemoveRange(most, crew.Members.Count - most);
        crew.Members[0].Grade = (byte)CrewGradeType.Master;
        return crew;
    }

    /// <summary>Players who joined, and weren't sent away since.</summary>
    /// <param name="since">When the crew began; its founder may have led an earlier one with the same number.</param>
    private IEnumerable<CrewMemberDataPacket> Guests(long crewID, DateTime since, Player? founder = null)
    {
        foreach (var player in turn.World.Players())
        {
            if (player.Memberships.Find(crewID) is not { EndTime: var joined } || joined < since) continue;
            if (founder?.Exiles.Find(player.ID)?.EndTime > joined) continue;
            yield return ToMember(crewID, player, joined);
        }
    }

    private CrewMemberDataPacket ToMember(long crewID, Player player, DateTime since) => new()
    {
        CrewID = crewID,
        KID = player.ID,
        Name = player.Entity.Name,
        WorldID = 1,
        TopRank = Climb.HighestRank(turn.World, player),
        ProfileTID = player.Entity.PortraitID,
        ProfileFrameTID = player.Entity.FrameID,
        Grade = (byte)CrewGradeType.Common,
        JoinDate = since,
    };

    private static CrewMemberDataPacket ToMember(long crewID, TableArenaBot neighbour, DateTime since) => new()
    {
        CrewID = crewID,
        KID = -neighbour.ID,
        Name = neighbour.BrevansName,
        WorldID = 1,
        TopRank = neighbour.ArenaBotData.Max(hero => hero.Level),
        ProfileTID = neighbour.BrevansProfile,
        Grade = (byte)CrewGradeType.Common,
        JoinDate = since,
    };
}

/// <summary>A crew as it is now; the first member leads it.</summary>
/// <param name="Founder">None for a crew of neighbours.</param>
internal sealed record Crew(long ID, string Name, string Code, CrewJoinType JoinType, List<CrewMemberDataPacket> Members, Player? Founder = null)
{
    public bool Has(Player player) => Members.Exists(member => member.KID == player.ID);
}
