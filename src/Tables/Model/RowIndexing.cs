namespace Shared.StaticData;

/// <summary>The three kinds of index over a table's rows, and the look-ups in them.</summary>
internal static class RowIndexing
{
    public static GroupedIndex<TKey, TRow> GroupRows<TKey, TRow>(this List<TRow> rows, Func<TRow, TKey> key) where TKey : notnull
    {
        var index = new GroupedIndex<TKey, TRow>();
        foreach (var row in rows) index.Add(key(row), row);
        return index;
    }

    public static GroupedIndex<TKey, TRow> GroupRows<TKey, TRow>(
        this List<TRow> rows, Func<TRow, TKey> key, Func<TRow, long> sortBy) where TKey : notnull
    {
        var index = rows.GroupRows(key);
        index.Sort(sortBy);
        return index;
    }

    /// <exception cref="InvalidDataException">Two rows share a key.</exception>
    public static Dictionary<TKey, TRow> MapUniqueRows<TKey, TRow>(this List<TRow> rows, Func<TRow, TKey> key) where TKey : notnull
    {
        var index = new Dictionary<TKey, TRow>(rows.Count);
        foreach (var row in rows)
        {
            if (!index.TryAdd(key(row), row)) throw new InvalidDataException($"{typeof(TRow).Name}: two rows have the key {key(row)}.");
        }
        return index;
    }

    /// <summary>A value per key, from the first row that has the key.</summary>
    public static Dictionary<TKey, TValue> MapFirstRows<TKey, TRow, TValue>(
        this List<TRow> rows, Func<TRow, TKey> key, Func<TRow, TValue> value) where TKey : notnull
    {
        var index = new Dictionary<TKey, TValue>(rows.Count);
        foreach (var row in rows) index.TryAdd(key(row), value(row));
        return index;
    }

    /// <summary>Sorts ascending and leaves equal rows in their order. Most tables are written in order and cost nothing.</summary>
    public static void SortStably<TRow>(this List<TRow> rows, Func<TRow, long> by)
    {
        if (IsSorted(rows, by)) return;
        var sorted = rows.OrderBy(by).ToArray();
        rows.Clear();
        rows.AddRange(sorted);
    }

    /// <summary>
    /// The first row that fits; null when none does or the list is absent. What to look for is handed in, so that a
    /// static lambda does and the look-up allocates nothing.
    /// </summary>
    public static TRow? FirstWhere<TRow, TWanted>(this List<TRow>? rows, TWanted wanted, Func<TRow, TWanted, bool> fits) where TRow : class
    {
        if (rows is null) return null;
        foreach (var row in rows)
        {
            if (fits(row, wanted)) return row;
        }
        return null;
    }

    /// <summary>The entry at a position; null outside the list or when the list is absent.</summary>
    public static TRow? At<TRow>(this List<TRow>? rows, int position)
        where TRow : class => rows is not null && (uint)position < (uint)rows.Count ? rows[position] : null;

    private static bool IsSorted<TRow>(List<TRow> rows, Func<TRow, long> by)
    {
        for (var i = 1; i < rows.Count; i++)
        {
            if (by(rows[i - 1]) > by(rows[i])) return false;
        }
        return true;
    }
}
