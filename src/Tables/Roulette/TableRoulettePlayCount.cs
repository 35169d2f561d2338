namespace Shared.StaticData.Infos;

/// <summary>One play-count milestone.</summary>
public sealed class TableRoulettePlayCount : StaticInfoBase
{
    /// <summary>Total plays at which the milestone is reached.</summary>
    public int Count { get; set; }
    [RowRef(typeof(TablePackage))] public long CountRewardPackageID { get; set; }
}
