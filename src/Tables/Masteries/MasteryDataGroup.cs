namespace Shared.StaticData;

public sealed class MasteryDataGroup : StaticDataGroup<TableMastery>
{
    private GroupedIndex<int, TableMastery> _byLevel = GroupedIndex<int, TableMastery>.Empty;
    private List<int> _levels = [];

    public override void PostProcess(StaticDataContext context)
    {
        _byLevel = Rows.GroupRows(row => row.RequireLevel);
        _levels = [.. _byLevel.Keys.Order()];
    }

    /// <summary>The masteries offered at exactly that level.</summary>
    public List<TableMastery>? FindLevel(int level) => _byLevel.Find(level);

    /// <summary>The levels that offer masteries, ascending.</summary>
    public IReadOnlyList<int> GetLevels() => _levels;
}
