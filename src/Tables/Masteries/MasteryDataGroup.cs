namespace Shared.StaticData;

public sealed class MasteryDataGroup : StaticDataGroup<TableMastery>
{
    private GroupedIndex<int, TableMastery> byLevel = GroupedIndex<int, TableMastery>.Empty;
    private List<int> levels = [];

    public override void PostProcess(StaticDataContext context)
    {
        byLevel = Rows.GroupRows(row => row.RequireLevel);
        levels = [.. byLevel.Keys.Order()];
    }

    /// <summary>The masteries offered at exactly that level.</summary>
    public List<TableMastery>? FindLevel(int level) => byLevel.Find(level);

    /// <summary>The levels that offer masteries, ascending.</summary>
    public IReadOnlyList<int> GetLevels() => levels;
}
