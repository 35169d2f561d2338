namespace Shared.StaticData.Infos;

/// <summary>One bonus milestone of a limited banner.</summary>
public sealed class TableGachaBonus : StaticInfoBase
{
    [RowRef(typeof(TableGacha))] public long GachaID { get; set; }

    /// <summary>Number of summons on the banner from which the bonus can be claimed.</summary>
    public int GachaCount { get; set; }
    [RowRef(typeof(TablePackage))] public long PackageID { get; set; }
}
