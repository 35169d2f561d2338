namespace Shared.StaticData.Infos;

/// <summary>One ranking reward band.</summary>
public sealed class TableChaosRuinsRankReward : StaticInfoBase
{
    [TextId] public string DescTID { get; set; } = "";

    /// <summary>The best (smallest) position of the band, inclusive; 0 for no bound.</summary>
    public int RankConditionMin { get; set; }

    /// <summary>The worst (largest) position of the band, inclusive; 0 for no bound.</summary>
    public int RankConditionMax { get; set; }

    /// <summary>The lowest share position ÷ ranked players, inclusive; 0 for no bound.</summary>
    public float RankWeightConditionMin { get; set; }

    /// <summary>The highest share, inclusive; 0 for no bound.</summary>
    public float RankWeightConditionMax { get; set; }
    [RowRef(typeof(TablePackage))] public long RewardID { get; set; }

    /// <summary>Whether the band holds a position among <paramref name="maxRank"/> ranked players.</summary>
    public bool IsInRank(int rank, int maxRank)
    {
        if (maxRank == 0) return false;
        var share = (float)rank / maxRank;
        return (RankConditionMin == 0 || RankConditionMin <= rank)
            && (RankConditionMax == 0 || rank <= RankConditionMax)
            && (RankWeightConditionMin == 0 || RankWeightConditionMin <= share)
            && (RankWeightConditionMax == 0 || share <= RankWeightConditionMax);
    }
}
