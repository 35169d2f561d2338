namespace Shared.StaticData.Infos;

/// <summary>One entry of a drop region.</summary>
public sealed class TableRegionDrop : StaticInfoBase
{
    public int Rate { get; set; }
    public eDefineDropType ValueType { get; set; }
    public int DropGroup { get; set; }
    public long RegionID { get; set; }
    public long DropQuantity { get; set; }
    [RowRef(typeof(TablePackage))] public long DropPackageLinkID { get; set; }

    /// <summary>Growth of the drop chance with the map rank.</summary>
    public double RankUpDropWeight { get; set; }

    /// <summary>Growth of the quantity with the map rank.</summary>
    public double RankUpQntWeight { get; set; }
    public int BasicDropRate { get; set; }
    public int DropRateMax { get; set; }
}
