/*
 * Carries the life of a crew: creating, searching, joining, changing the join code or join type,
 * kicking and leaving. CrewDataPacket describes a crew and CrewMemberDataPacket one member, and
 * the answers and notices reuse both. A player can be in several crews, so most messages name the
 * crew by CrewID. Changes that concern other members have notices of their own, apart from the
 * answer to the one who asked.
 */
namespace Common;

public sealed partial class CrewDataPacket : IMessage
{
    public long CrewID { get; set; }
    public string CrewName { get; set; } = "";
    public string MasterName { get; set; } = "";
    public string JoinCode { get; set; } = "";

    /// <summary>A value of <see cref="CrewJoinType"/>.</summary>
    [As<short>]
    public byte JoinType { get; set; }

    /// <summary>
    /// Held as a byte but marked As&lt;short&gt;, like JoinType above; the attribute belongs to the
    /// message layout, so both sides must agree before it changes.
    /// </summary>
    [As<short>]
    public byte MemberCount { get; set; }
}

public sealed partial class CrewMemberDataPacket : IMessage
{
    public long CrewID { get; set; }
    public long KID { get; set; }
    public string Name { get; set; } = "";
    public int WorldID { get; set; }
    public long TopRank { get; set; }
    public long ProfileTID { get; set; }
    public long ProfileFrameTID { get; set; }

    /// <summary>A value of <see cref="CrewGradeType"/>.</summary>
    [As<int>]
    public byte Grade { get; set; }

    public DateTime JoinDate { get; set; }
}

public sealed partial class ReqCreateCrew : IMessage
{
    public string CrewName { get; set; } = "";

    /// <summary>
    /// A value of CrewJoinType, as in CrewDataPacket. The answer does not repeat it, so the sender
    /// has to remember what it chose.
    /// </summary>
    [As<short>]
    public byte JoinType { get; set; }
}

public sealed partial class AnsCreateCrew : IMessage
{
    public long CrewID { get; set; }
    public string CrewName { get; set; } = "";
    public string JoinCode { get; set; } = "";
}

public sealed partial class ReqJoinCrew : IMessage
{
    public long CrewID { get; set; }
    public string JoinCode { get; set; } = "";
}

public sealed partial class AnsJoinCrew : IMessage
{
    /// <summary>
    /// Brings the crew and its members together, so a player who has just joined needs no separate
    /// member request.
    /// </summary>
    public CrewDataPacket CrewData { get; set; } = new();
    public List<CrewMemberDataPacket> CrewMemberList { get; set; } = [];
}

/// <summary>Members of the player's crews.</summary>
public sealed partial class NtfMyOrloList : IMessage
{
    /// <summary>
    /// Rows of different crews can stand in this one list; group them by the CrewID of each row.
    /// </summary>
    public List<CrewMemberDataPacket> CrewMemberList { get; set; } = [];
}

public sealed partial class ReqRefreshCrewInviteCode : IMessage
{
    public long CrewID { get; set; }
}

public sealed partial class AnsRefreshCrewInviteCode : IMessage
{
    public long CrewID { get; set; }
    public string JoinCode { get; set; } = "";
}

public sealed partial class ReqChangeCrewJoinType : IMessage
{
    public long CrewID { get; set; }

    [As<short>]
    public byte JoinType { get; set; }
}

public sealed partial class AnsChangeCrewJoinType : IMessage
{
    public long CrewID { get; set; }

    [As<short>]
    public byte JoinType { get; set; }
}

public sealed partial class NtfChangeCrewJoinInfo : IMessage
{
    /// <summary>
    /// Carries code and join type together, where the two answers above carry one each, so a
    /// receiver can overwrite both from this notice.
    /// </summary>
    public long CrewID { get; set; }
    public string JoinCode { get; set; } = "";

    [As<short>]
    public byte JoinType { get; set; }
}

public sealed partial class ReqKickCrew : IMessage
{
    public long CrewID { get; set; }
    public long KID { get; set; }
}

public sealed partial class AnsKickCrew : IMessage
{
    public long CrewID { get; set; }
    /// <summary>
    /// The member to remove from the local list, named KID in the request.
    /// </summary>
    public long DeleteKID { get; set; }
}

public sealed partial class ReqLeaveCrew : IMessage
{
    public long CrewID { get; set; }
}

public sealed partial class AnsLeaveCrew : IMessage
{
    public long CrewID { get; set; }
    public long DeleteKID { get; set; }
}

public sealed partial class NtfDeleteCrewMember : IMessage
{
    public long CrewID { get; set; }
    /// <summary>
    /// Together with CrewID this picks the row to drop; KID alone is not enough, as a player may
    /// appear in more than one crew.
    /// </summary>
    public long DeleteKID { get; set; }

    [As<short>]
    public byte Reason { get; set; }
}

public sealed class ReqRecommendCrewList : EmptyPacket;

public sealed partial class AnsRecommendCrewList : IMessage
{
    public List<CrewDataPacket> CrewList { get; set; } = [];
}

/// <summary>Looks for a name or for a join code; the other stays empty.</summary>
public sealed partial class ReqSearchCrew : IMessage
{
    public string CrewName { get; set; } = "";
    public string JoinCode { get; set; } = "";
}

public sealed partial class AnsSearchCrew : IMessage
{
    /// <summary>0 found by name, 1 by join code.</summary>
    [As<short>]
    public byte SearchType { get; set; }

    /// <summary>
    /// A new message holds an empty packet here and not null, so a null test does not show whether
    /// a crew was filled in.
    /// </summary>
    public CrewDataPacket CrewData { get; set; } = new();
}

public sealed partial class NtfCrewList : IMessage
{
    public List<CrewDataPacket> CrewList { get; set; } = [];
}

public sealed partial class ReqCrewMemberList : IMessage
{
    public long CrewID { get; set; }
}

public sealed partial class AnsCrewMemberList : IMessage
{
    /// <summary>
    /// The answer has no CrewID of its own. The rows name their crew, but an empty list does not
    /// say which crew was asked for.
    /// </summary>
    public List<CrewMemberDataPacket> CrewMemberList { get; set; } = [];
}
