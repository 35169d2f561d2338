namespace Shared.StaticData.Infos;

/// <summary>One step of the price of doubling the away reward.</summary>
public sealed class TableAFKRubyCost : StaticInfoBase
{
    /// <summary>The away time in minutes up to which this price applies (inclusive).</summary>
    public long TotalTime { get; set; }
    public long RubyCost { get; set; }
}
