/*
 * Carries crew chat history and friendly matches between players. The login message gives just
 * authors and times, which is enough to spot newer lines, while the text comes from a request for
 * one crew. A match request names the opponent by KID and is answered with a full snapshot of that
 * side.
 */
namespace Common;

/// <summary>All that a friendly match needs of the other side.</summary>
public sealed partial class CrewMatchDataPacket : IMessage
{
    public long KID { get; set; }
    public long Profile { get; set; }
    public long ProfileFrame { get; set; }
    public long Level { get; set; }
    public string Name { get; set; } = "";
    public double Score { get; set; }
    public int Rank { get; set; }
    /// <summary>
    /// The inner StatusDeltas belong to one hero; the list of the same name below applies to the
    /// team, so the two must not be merged.
    /// </summary>
    public List<(long TID, short Slot, int Level, short Grade, long RuneTID, long CostumeTID, List<(long TID,
        float Value)> StatusDeltas)> Heroes { get; set; } = [];

    /// <summary>Bonuses of the whole team.</summary>
    public List<(long TID, float Value)> StatusDeltas { get; set; } = [];

    public List<long> Mechanism { get; set; } = [];
}

/// <summary>Who wrote a crew's latest lines, and when.</summary>
public sealed partial class AnsCrewMessageListLogin : IMessage
{
    public long CrewID { get; set; }
    public List<(long KID, DateTime ChatTime)> ChatList { get; set; } = [];
}

public sealed partial class ReqCrewMessageList : IMessage
{
    public long CrewID { get; set; }
}

public sealed partial class AnsCrewMessageList : IMessage
{
    public long CrewID { get; set; }
    public List<ChatDataPacket> ChatList { get; set; } = [];
}

public sealed partial class ReqCrewMatch : IMessage
{
    public long KID { get; set; }
}

public sealed partial class AnsCrewMatch : IMessage
{
    public CrewMatchDataPacket Data { get; set; } = new();
}
