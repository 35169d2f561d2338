namespace Shared.StaticData.Infos;

/// <summary>One arena tier; the row id is the <see cref="eDefineArenaTier"/> value.</summary>
public sealed class TableArenaTier : StaticInfoBase
{
    /// <summary>An eDefineMatchingType value.</summary>
    public int MatchingType { get; set; }
    public int MatchingGroup { get; set; }

    /// <summary>The lowest score of the tier, inclusive.</summary>
    public int ArenaTierScoreMin { get; set; }

    /// <summary>The highest score of the tier, inclusive.</summary>
    public int ArenaTierScoreMax { get; set; }

    /// <summary>The worst (numerically largest) ranking position of the tier, inclusive; both bounds 0 for any position.</summary>
    public int ArenaTierRankConditionMin { get; set; }

    /// <summary>The best (numerically smallest) ranking position of the tier, inclusive.</summary>
    public int ArenaTierRankConditionMax { get; set; }

    /// <summary>A format text with one placeholder, filled with DisplayRating to give the tier's displayed name.</summary>
    [TextId] public string ArenaTierName { get; set; } = "";
    [AssetKey] public string ArenaTierIcon { get; set; } = "";

    /// <summary>The tier's season reset score.</summary>
    public int ArenaTierResetScore { get; set; }

    /// <summary>The tier's reward package; 0 or less for none.</summary>
    [RowRef(typeof(TablePackage))] public long PackageID { get; set; }

    /// <summary>The number shown in the tier's name.</summary>
    public long DisplayRating { get; set; }

    /// <summary>Stat calibrations of the player's side.</summary>
    public List<StatRate> MyStatCalibrate { get; set; } = [];

    /// <summary>Stat calibrations of the opposing side.</summary>
    public List<StatRate> EnemyStatCalibrate { get; set; } = [];

    /// <summary>Whether the tier holds a ranking position and score.</summary>
    public bool Holds(int rank, double score)
    {
        if (score < ArenaTierScoreMin || score > ArenaTierScoreMax) return false;
        var anyRank = ArenaTierRankConditionMin == 0 && ArenaTierRankConditionMax == 0;
        return anyRank || (ArenaTierRankConditionMax <= rank && rank <= ArenaTierRankConditionMin);
    }

    public sealed class StatRate
    {
        public eDefineStatType Stat { get; set; }
        public float Value { get; set; }
    }
}
