using System.Globalization;

namespace Honeymoor.Game.Player;

/// <summary>A crew of the player, with its members and the lines that the player hasn't read.</summary>
public sealed class CrewDataElement
{
    private int _unreadChatCount;

    public CrewDataElement(long crewID, string crewName, string joinCode, CrewJoinType joinType)
    {
        CrewID = crewID;
        CrewName = crewName;
        JoinCode = joinCode;
        JoinType = joinType;
        if (PrefsManager.HasKey(LastReadKey)) LastRead = PrefsManager.Get<ReadKey>(LastReadKey);
    }

    public CrewDataElement(CrewDataPacket packet) : this(packet.CrewID, packet.CrewName, packet.JoinCode, (CrewJoinType)packet.JoinType) { }

    /// <summary>Who wrote a line, and when. Names the line, as no line has a number of its own.</summary>
    public readonly record struct ReadKey(long KID, DateTime ChatTime);

    public long CrewID { get; }

    public string CrewName { get; }

    public string JoinCode { get; private set; }

    public CrewJoinType JoinType { get; private set; }

    /// <summary>The earlier lines of the chat were loaded.</summary>
    public bool Init { get; set; }

    /// <summary>The player first, then by grade, then by who came earlier. None until the server has sent them.</summary>
    public List<CrewMemberData>? Members { get; private set; }

    /// <summary>The last line that the player has read.</summary>
    public ReadKey LastRead { get; private set; }

    public CrewMemberData? MyData => Members?.FirstOrDefault();

    public int UnreadChatCount => _unreadChatCount;

    private string LastReadKey => string.Create(CultureInfo.InvariantCulture, $"CrewLastRead_{CrewID}_{DataManager.Instance.BrevansID}");

    public void SetJoinCode(string code) => JoinCode = code;

    public void SetJoinType(CrewJoinType type) => JoinType = type;

    public CrewMemberData? GetCrewMemberData(long kID) => Members?.FindLast(member => member.KID == kID);

    /// <summary>The player has founded the crew and is alone in it.</summary>
    public void CreateMemberOnlyMe(CrewGradeType grade)
    {
        var player = DataManager.Instance;
        Members =
        [
            new CrewMemberData
            {
                CrewID = CrewID,
                KID = player.BrevansData.KID,
                Name = player.BrevansData.Name,
                WorldID = player.World?.WorldID ?? 0,
                TopRank = player.MaxMapRank,
                ProfileTID = player.BrevansData.TID,
                ProfileFrameTID = player.BrevansData.FrameTID,
                Grade = grade,
                JoinDate = player.CurrentServerTime,
            },
        ];
    }

    /// <summary>Merges those of the given members that belong to this crew. Nobody is removed.</summary>
    public void Update(IReadOnlyList<CrewMemberDataPacket> members)
    {
        Members ??= [];
        var isChanged = false;
        foreach (var packet in members.Reverse())
        {
            if (packet.CrewID != CrewID) continue;
            if (GetCrewMemberData(packet.KID) is { } held) held.CopyFrom(packet);
            else Members.Add(new CrewMemberData { CrewID = CrewID, KID = packet.KID }.CopyFrom(packet));
            isChanged = true;
        }
        if (!isChanged) return;
        var me = DataManager.Instance.BrevansData.KID;
        Members = [.. Members.OrderBy(member => member.KID != me).ThenBy(static member => member.Grade).ThenBy(static member => member.JoinDate)];
    }

    public void Delete(long kID)
    {
        if (GetCrewMemberData(kID) is { } member) Members!.Remove(member);
    }

    /// <summary>The player has read up to this line.</summary>
    public void UpdateUnread(long kID, DateTime time)
    {
        LastRead = new ReadKey(kID, time);
        _unreadChatCount = 0;
        PrefsManager.Set(LastReadKey, LastRead);
    }

    public void IncreaseUnread() => _unreadChatCount++;

    /// <summary>Counts the lines since the last one read.</summary>
    /// <param name="lines">By time, the oldest first.</param>
    public void CalcUnreadChatCount(IReadOnlyList<(long KID, DateTime ChatTime)> lines)
    {
        for (var i = 0; i < lines.Count; i++)
        {
            if (lines[i].ChatTime < LastRead.ChatTime || lines[i] == (LastRead.KID, LastRead.ChatTime)) continue;
            _unreadChatCount = lines.Count - i;
            return;
        }
    }
}
