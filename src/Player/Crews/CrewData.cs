namespace Honeymoor.Game.Player;

/// <summary>The player's crews, those that they might join, and the one being founded.</summary>
public sealed class CrewData
{
    /// <summary>In the order in which they came.</summary>
    private readonly List<CrewDataElement> _crews = [];

    /// <summary>The player leads one of the crews.</summary>
    public bool HasMaster => _crews.Exists(static crew => crew.MyData is { Grade: CrewGradeType.Master });

    /// <summary>The field opens the chat of the crew again.</summary>
    public bool CrewPopupReserved { get; set; }

    /// <summary>The crew being founded, told bit by bit by the request and its answer.</summary>
    public long ReservedCrewID { get; set; }

    public string ReservedCrewName { get; set; } = "";

    public string ReservedJoinCode { get; set; } = "";

    public CrewJoinType ReservedJoinType { get; set; }

    public bool Fold { get; set; } = true;

    public CrewMatchData CrewMatchData { get; } = new();

    /// <summary>The crew that the screen shows.</summary>
    public long SelectedCrewID { get; set; }

    public List<CrewSimpleDataElement> RecommendCrews { get; } = [];

    /// <summary>From when on other crews may be recommended.</summary>
    public DateTime RecommendRefreshTime { get; set; }

    public int JoinedCrewCount => _crews.Count;

    private static ICrewChat? Chat => DataManager.Instance.Runtime.Services.Find<ICrewChat>();

    public CrewDataElement? GetCrewData(int idx) => idx < _crews.Count ? _crews[idx] : null;

    public CrewDataElement? GetCrewDataByCrewID(long crewID) => _crews.FindLast(crew => crew.CrewID == crewID);

    public CrewDataElement? GetSelectedCrewData() => GetCrewDataByCrewID(SelectedCrewID);

    public int GetSelectedIdx() => GetIdx(SelectedCrewID);

    /// <summary>The place of a crew; the first one for those that aren't there.</summary>
    public int GetIdx(long crewID) => Math.Max(0, _crews.FindIndex(crew => crew.CrewID == crewID));

    public CrewMemberData? GetCrewMemberData(long crewID, long kID) => GetCrewDataByCrewID(crewID)?.GetCrewMemberData(kID);

    public int GetUnreadChatCount() => _crews.Sum(static crew => crew.UnreadChatCount);

    /// <summary>Takes all crews of the player.</summary>
    public void SetData(IReadOnlyList<CrewDataPacket> packets)
    {
        foreach (var crew in _crews) Chat?.RemoveQueue(crew.CrewID);
        _crews.Clear();
        foreach (var packet in packets) _crews.Add(new CrewDataElement(packet));
    }

    /// <summary>The crew has been founded.</summary>
    public void CreateCrewUsingReserved(CrewGradeType grade)
    {
        var crew = new CrewDataElement(ReservedCrewID, ReservedCrewName, ReservedJoinCode, ReservedJoinType);
        crew.CreateMemberOnlyMe(grade);
        _crews.Add(crew);
    }

    /// <summary>The player has joined a crew.</summary>
    public void Append(CrewDataPacket packet, IReadOnlyList<CrewMemberDataPacket> members)
    {
        var crew = new CrewDataElement(packet);
        crew.Update(members);
        _crews.Add(crew);
    }

    public void Update(IReadOnlyList<CrewMemberDataPacket> members) => _crews.ForEach(crew => crew.Update(members));

    /// <summary>The player has left a crew.</summary>
    public void Delete(long crewID)
    {
        if (GetCrewDataByCrewID(crewID) is not { } crew) return;
        _crews.Remove(crew);
        Chat?.RemoveQueue(crewID);
    }

    public void UpdateJoinCode(long crewID, string code) => GetCrewDataByCrewID(crewID)?.SetJoinCode(code);

    public void UpdateJoinType(long crewID, CrewJoinType type) => GetCrewDataByCrewID(crewID)?.SetJoinType(type);

    public void UpdateJoinInfo(long crewID, string code, CrewJoinType type)
    {
        UpdateJoinCode(crewID, code);
        UpdateJoinType(crewID, type);
    }

    public void SetRecommandCrews(IReadOnlyList<CrewDataPacket> packets)
    {
        RecommendCrews.Clear();
        foreach (var packet in packets) RecommendCrews.Add(new CrewSimpleDataElement().CopyFrom(packet));
    }

    /// <summary>Takes what a search has found; a crew without an id is none.</summary>
    public void SetRecommandCrew(CrewDataPacket packet) => SetRecommandCrews(packet.CrewID == 0 ? [] : [packet]);

    /// <summary>The player is looking at the chat of the selected crew.</summary>
    public void UpdateUnread()
    {
        if (GetSelectedCrewData() is { } crew && Chat?.FindNewest(crew.CrewID) is { } newest) crew.UpdateUnread(newest.KID, newest.ChatTime);
    }

    public void CalcUnreadChatCount(AnsCrewMessageListLogin answer) => GetCrewDataByCrewID(answer.CrewID)?.CalcUnreadChatCount(answer.ChatList);
}
