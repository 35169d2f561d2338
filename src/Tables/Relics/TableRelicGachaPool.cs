namespace Shared.StaticData.Infos;

/// <summary>One entry of the pool of a summon level.</summary>
public sealed class TableRelicGachaPool : StaticInfoBase
{
    public int RelicGachaLevel { get; set; }
    [RowRef(typeof(TablePackage))] public long PackageID { get; set; }
}
