namespace Shared.StaticData;

/// <summary>The design data of the running game: both single records and the rows of every table that has some.</summary>
public sealed class StaticInfoAsset
{
    public TableConstant? TableConstant { get; init; }

    public TableLowSpecModel? TableLowSpecModel { get; init; }

    /// <summary>The rows by table, in the order in which tables are post-processed.</summary>
    public required IReadOnlyList<(TableType Table, IReadOnlyList<StaticInfoBase> Rows)> Lists { get; init; }
}
