namespace Shared.StaticData.Infos;

/// <summary>Rows for trying out the loader; no feature reads them.</summary>
public sealed class TableTest : StaticInfoBase
{
    public int TotalRank { get; set; }
    [RowRef(typeof(TablePackage))] public long PackageID { get; set; }
    public int Rate { get; set; }
    public int CountMin { get; set; }
    public int CountMax { get; set; }
}
