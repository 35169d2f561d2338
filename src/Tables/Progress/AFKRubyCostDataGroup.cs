namespace Shared.StaticData;

public sealed class AFKRubyCostDataGroup : StaticDataGroup<TableAFKRubyCost>
{
    /// <summary>The price for an away time, beyond the last step the last one; null when the table is empty.</summary>
    public TableAFKRubyCost? GetTableFromMinute(int minute) =>
        Rows.FirstWhere(minute, static (row, wanted) => row.TotalTime >= wanted) ?? Rows.At(Rows.Count - 1);

    public long GetMinmumRequireRubyCost() => Rows.At(0)?.RubyCost ?? 0;
}
