namespace Shared.StaticData.Infos;

/// <summary>One entry of the ancient relic summon pool.</summary>
public sealed class TableAncientRelicGachaPool : StaticInfoBase
{
    public int RelicGachaLevel { get; set; }
    [RowRef(typeof(TablePackage))] public long PackageID { get; set; }
}
