namespace Honeymoor.Game.Modes.Competitive.Rankings;

/// <summary>Somebody in the ranking of a mode.</summary>
public sealed class RankingDataElement(eDefineMapType mapType)
{
    public eDefineMapType MapType { get; } = mapType;

    public long KID { get; set; }

    /// <summary>0 for somebody without a place.</summary>
    public int Rank { get; set; }

    /// <summary>As the player wrote it.</summary>
    public string Name { get; set; } = "";

    public long Level { get; set; }

    public long ProfileTID { get; set; }

    public long ProfileFrameTID { get; set; }

    /// <summary>What the mode counts: points, or on the field the grades of the party.</summary>
    public double Score { get; set; }

    /// <summary>How far the player has come on the field; 0 in other modes.</summary>
    public int FieldRank { get; set; }

    /// <summary>How many players have a place, where the mode tells it.</summary>
    public long TotalRank { get; set; }

    public RankedPlayer ToPlayer() => new(Name, Level, ProfileTID, ProfileFrameTID);
}

/// <summary>Somebody on the board of honour.</summary>
public sealed record HallOfFameRankingDataElement(long KID, long Rank, string Name, long Level, long ProfileTID, long ProfileFrameTID, DateTime ClearTime);
