namespace Shared.StaticData.Infos;

/// <summary>One possible outcome of a random box.</summary>
public sealed class TableRandomBox : StaticInfoBase
{
    /// <summary>The box, which an item links.</summary>
    public long RandomBoxGroup { get; set; }

    /// <summary>Sub-group within the box; the item probability list shows the rows of sub-group 1.</summary>
    public long SubGroup { get; set; }

    /// <summary>Weight; a row's probability is its rate over the sum of the rates of the rows shown.</summary>
    public int Rate { get; set; }
    [RowRef(typeof(TablePackage))] public long Reward { get; set; }
    public int CountMin { get; set; }
    public int CountMax { get; set; }
}
