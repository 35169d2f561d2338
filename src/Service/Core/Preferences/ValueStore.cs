namespace Korvath.Service;

/// <summary>
/// Texts by key, gathered in memory until they are saved. A setting may hold a value for each of several sub keys (a zone, a
/// player): each lies under the key, "_" and the sub key, and the key itself lists the sub keys, so that all can be removed.
/// </summary>
/// <param name="read">Gives the text that was saved under a key.</param>
/// <param name="write">Saves changes; a key without a text is removed.</param>
internal sealed class ValueStore(Func<string, string?> read, Action<IReadOnlyDictionary<string, string?>> write)
{
    private readonly Dictionary<string, string?> _changes = new(StringComparer.Ordinal);

    public static string ValueKey(string key, string subKey) => $"{key}_{subKey}";

    public string? Find(string key) => _changes.TryGetValue(key, out var changed) ? changed : read(key);

    public bool Has(string key) => Find(key) is not null;

    public void Set(string key, string? value) => _changes[key] = value;

    public void Save()
    {
        if (_changes.Count == 0) return;
        write(_changes);
        _changes.Clear();
    }

    public List<string> SubKeys(string key) => Find(key) is { } list ? [.. list.Split(',')] : [];

    /// <summary>Notes a sub key in the list of its setting, before its value is written.</summary>
    public void ListSubKey(string key, string subKey)
    {
        var known = SubKeys(key);
        if (!known.Contains(subKey)) known.Add(subKey);
        Set(key, string.Join(',', known));
    }

    public void Set(string key, string subKey, string? value)
    {
        ListSubKey(key, subKey);
        Set(ValueKey(key, subKey), value);
    }

    /// <summary>Removes a setting with all its values.</summary>
    public void Reset(string key)
    {
        foreach (var subKey in SubKeys(key)) Set(ValueKey(key, subKey), null);
        Set(key, null);
        Save();
    }

    /// <summary>Moves a value here from an older key, possibly of another store, unless there is a newer one.</summary>
    /// <returns>Whether the older key was there.</returns>
    public bool Migrate(ValueStore from, string oldKey, string key, string? subKey = null)
    {
        if (from.Find(oldKey) is not { } old) return false;
        if (!Has(subKey is null ? key : ValueKey(key, subKey)))
        {
            if (subKey is null) Set(key, old);
            else Set(key, subKey, old);
        }
        // The new place is safe before the old one is cleared.
        Save();
        from.Set(oldKey, null);
        from.Save();
        return true;
    }
}
