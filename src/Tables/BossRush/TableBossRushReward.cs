namespace Shared.StaticData.Infos;

public sealed class TableBossRushReward : StaticInfoBase
{
    public long GroupID { get; set; }
    public long Phase { get; set; }

    /// <summary>The score tied to the phase.</summary>
    public long Score { get; set; }
    [RowRef(typeof(TablePackage))] public long PackageID_1 { get; set; }
    [RowRef(typeof(TablePackage))] public long PackageID_2 { get; set; }

    /// <summary>Third reward package; each slot shows the first entry of its package, and a slot whose package is absent is hidden.</summary>
    [RowRef(typeof(TablePackage))] public long PackageID_3 { get; set; }
}
