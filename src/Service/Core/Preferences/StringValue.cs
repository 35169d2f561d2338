namespace Korvath.Service;

/// <summary>One text setting with a sub key: loaded, changed in memory, and stored again when it is saved.</summary>
public class StringValue
{
    private readonly string _preferenceKey;
    private readonly bool _useDefaultStringEmpty;
    private readonly ValueStore _store;
    private bool _initialized;
    private string _currentKey = "";
    private string? _currentValue;

    /// <param name="useDefaultStringEmpty">An absent value reads as the empty text, else as none.</param>
    public StringValue(string preferenceKey, bool useDefaultStringEmpty) : this(preferenceKey, useDefaultStringEmpty, ServiceHost.Current.Preferences) { }

    private protected StringValue(string preferenceKey, bool useDefaultStringEmpty, ValueStore store) =>
        (_preferenceKey, _useDefaultStringEmpty, _store) = (preferenceKey, useDefaultStringEmpty, store);

    private string ValueKey => ValueStore.ValueKey(_preferenceKey, _currentKey);

    /// <summary>Chooses the sub key, once.</summary>
    public bool Initialize(string subKey)
    {
        if (_initialized) return false;
        _currentKey = subKey;
        return _initialized = true;
    }

    public bool Load()
    {
        if (_initialized) _currentValue = _store.Find(ValueKey) ?? GetDefaultValue();
        return _initialized;
    }

    public virtual string? Get() => _initialized ? _currentValue : GetDefaultValue();

    public virtual bool Set(string? value)
    {
        if (_initialized) _currentValue = value;
        return _initialized;
    }

    public bool SetDefault()
    {
        if (_initialized) _currentValue = GetDefaultValue();
        return _initialized;
    }

    public bool Save()
    {
        if (!_initialized) return false;
        _store.Set(_preferenceKey, _currentKey, _currentValue ?? "");
        _store.Save();
        return true;
    }

    /// <summary>Forgets the value, and removes the setting with those of all sub keys.</summary>
    public void Reset()
    {
        _initialized = false;
        (_currentKey, _currentValue) = ("", null);
        _store.Reset(_preferenceKey);
    }

    public string? GetDefaultValue() => _useDefaultStringEmpty ? "" : null;

    public static void Reset(string key) => Preferences.Reset(key);

    public static bool Migrate(string oldKey, string key) => Preferences.MigrateString(oldKey, key);

    public static bool Migrate(string oldKey, string key, string[] subKeys) => Preferences.MigrateString(oldKey, key, subKeys);

    public static bool ContainsKey(string key) => Preferences.ContainsKey(key);

    public static bool ContainsKey(string key, string subKey) => Preferences.ContainsKey(key, subKey);
}
