using System.Diagnostics.CodeAnalysis;

namespace Shared.StaticData;

/// <summary>
/// Rows by a key that several may share. Keys keep the order of their first rows; each list keeps the table's order,
/// or is sorted with equal rows left in that order. The lists are shared by every caller and only read.
/// </summary>
public sealed class GroupedIndex<TKey, TRow> where TKey : notnull
{
    private readonly Dictionary<TKey, List<TRow>> _groups = [];
    private readonly List<TKey> _keys = [];

    public static GroupedIndex<TKey, TRow> Empty { get; } = new();

    public IReadOnlyList<TKey> Keys => _keys;

    /// <summary>The rows of a key; null when there are none.</summary>
    public List<TRow>? Find(TKey key) => _groups.GetValueOrDefault(key);

    public bool TryFind(TKey key, [NotNullWhen(true)] out List<TRow>? rows) => _groups.TryGetValue(key, out rows);

    internal void Add(TKey key, TRow row)
    {
        if (!_groups.TryGetValue(key, out var rows))
        {
            _groups.Add(key, rows = []);
            _keys.Add(key);
        }
        rows.Add(row);
    }

    internal void Sort(Func<TRow, long> by)
    {
        foreach (var rows in _groups.Values) rows.SortStably(by);
    }
}
