namespace Shared.StaticData.Infos;

/// <summary>One choice of a select box.</summary>
public sealed class TableSelectBox : StaticInfoBase
{
    /// <summary>The box, which an item links.</summary>
    public long GroupID { get; set; }

    /// <summary>Position among the group's choices.</summary>
    public int Order { get; set; }
    [RowRef(typeof(TablePackage))] public long PackageID { get; set; }
}
