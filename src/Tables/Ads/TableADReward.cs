namespace Shared.StaticData.Infos;

/// <summary>One step of an ad reward group.</summary>
public sealed class TableADReward : StaticInfoBase
{
    /// <summary>The ad reward group; features name their group in their own rows.</summary>
    public long ADRewardGroupID { get; set; }

    /// <summary>Step number within the group.</summary>
    public int Order { get; set; }
    [RowRef(typeof(TablePackage))] public long PackageID { get; set; }

    /// <summary>Placement name handed to the rewarded video service when the step's ad is shown.</summary>
    public string Your_placement_name { get; set; } = "";
}
