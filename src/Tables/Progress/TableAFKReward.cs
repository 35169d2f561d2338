namespace Shared.StaticData.Infos;

/// <summary>One band of map ranks of the away reward.</summary>
public sealed class TableAFKReward : StaticInfoBase
{
    public int StartRank { get; set; }
    public int MaxRank { get; set; }
    [RowRef(typeof(TablePackage))] public long PackageID { get; set; }
    public int Count { get; set; }

    /// <summary>The reward interval of the band, in milliseconds.</summary>
    public int IntervalMilliSec { get; set; }
}
