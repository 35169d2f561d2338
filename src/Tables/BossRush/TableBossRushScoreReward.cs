namespace Shared.StaticData.Infos;

/// <summary>One world score reward.</summary>
public sealed class TableBossRushScoreReward : StaticInfoBase
{
    public long GroupID { get; set; }
    public long Order { get; set; }

    /// <summary>The world score at which the reward becomes claimable.</summary>
    public long NeedScore { get; set; }
    [RowRef(typeof(TablePackage))] public long PackageID { get; set; }
}
