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

    /// <summary>The first level above another; none after the last.</summary>
    public int? FindNextLevel(long level) => _levels.Find(next => next > level) is > 0 and var next ? next : null;

    /// <summary>Rubies for a level with all that it offers.</summary>
    public int GetPrice(int level) => FindLevel(level)?.Max(static row => row.RequireRuby) ?? 0;
}
