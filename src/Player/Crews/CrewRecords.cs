using System.Globalization;

namespace Honeymoor.Game.Player;

/// <summary>A crew that the player may join.</summary>
public sealed class CrewSimpleDataElement
{
    public long CrewID { get; private set; }

    public string CrewName { get; private set; } = "";

    public string JoinCode { get; private set; } = "";

    public string MasterName { get; private set; } = "";

    public CrewJoinType JoinType { get; private set; }

    public int MemberCount { get; private set; }

    public CrewSimpleDataElement CopyFrom(CrewDataPacket packet)
    {
        CrewID = packet.CrewID;
        CrewName = packet.CrewName;
        JoinCode = packet.JoinCode;
        MasterName = packet.MasterName;
        JoinType = (CrewJoinType)packet.JoinType;
        MemberCount = packet.MemberCount;
        return this;
    }
}

/// <summary>A member of a crew.</summary>
public sealed class CrewMemberData
{
    public long CrewID { get; init; }

    public long KID { get; init; }

    public string Name { get; set; } = "";

    public int WorldID { get; set; }

    /// <summary>The highest rank on the field.</summary>
    public long TopRank { get; set; }

    public long ProfileTID { get; set; }

    public long ProfileFrameTID { get; set; }

    public CrewGradeType Grade { get; set; }

    public DateTime JoinDate { get; set; }

    public string FormatDate() => JoinDate.ToString("yy.MM.dd", CultureInfo.InvariantCulture);

    public CrewMemberData CopyFrom(CrewMemberDataPacket packet)
    {
        Name = packet.Name;
        WorldID = packet.WorldID;
        TopRank = packet.TopRank;
        ProfileTID = packet.ProfileTID;
        ProfileFrameTID = packet.ProfileFrameTID;
        Grade = (CrewGradeType)packet.Grade;
        JoinDate = packet.JoinDate;
        return this;
    }
}

/// <summary>The other side of a friendly match.</summary>
public sealed class CrewMatchData
{
    /// <summary>The chat in which the match was asked for.</summary>
    public long CrewChatID { get; private set; }

    public long KID { get; private set; }

    public long Profile { get; private set; }

    public long ProfileFrame { get; private set; }

    public long Level { get; private set; }

    public string Name { get; private set; } = "";

    public double Score { get; private set; }

    public int Rank { get; private set; }

    public List<(long TID, short Slot, int Level, short Grade, long RuneTID, long CostumeTID, List<(long TID, float Value)> StatusDeltas)> Heroes { get; private set; } = [];

    /// <summary>Bonuses of the whole team.</summary>
    public List<(long TID, float Value)> StatusDeltas { get; private set; } = [];

    public List<long> Mechanism { get; private set; } = [];

    public void SetCrewChatID(long id) => CrewChatID = id;

    public void CopyFrom(CrewMatchDataPacket packet)
    {
        KID = packet.KID;
        Profile = packet.Profile;
        ProfileFrame = packet.ProfileFrame;
        Level = packet.Level;
        Name = packet.Name;
        Score = packet.Score;
        Rank = packet.Rank;
        Heroes = packet.Heroes;
        StatusDeltas = packet.StatusDeltas;
        Mechanism = packet.Mechanism;
    }
}

/// <summary>The lines that crews have written. Whoever keeps them puts itself under this type into the services of the running game.</summary>
public interface ICrewChat
{
    /// <summary>Forgets the lines of a crew that the player has left.</summary>
    void RemoveQueue(long crewID);

    /// <summary>Writer and time of the newest line; none when there is no line.</summary>
    (long KID, DateTime ChatTime)? FindNewest(long crewID);
}
