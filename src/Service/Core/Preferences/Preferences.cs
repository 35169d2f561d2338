using System.Globalization;

namespace Korvath.Service;

/// <summary>
/// The small lasting values of all modules, as texts and whole numbers. Writes stay in memory until <see cref="Save"/>;
/// resets and migrations save by themselves. With sub keys a setting holds one value for each of them.
/// </summary>
public static class Preferences
{
    private static ValueStore Store => ServiceHost.Current.Preferences;

    public static string GetString(string key) => GetString(key, "");

    public static string GetString(string key, string defaultValue) => Store.Find(key) ?? defaultValue;

    public static string? GetString(string key, string[] subKeys) => Get<string?>(key, subKeys, null, ReadString);

    public static string? GetString(string key, string? defaultValue, string[] subKeys) => Get<string?>(key, subKeys, defaultValue, ReadString);

    public static int GetInt(string key) => GetInt(key, 0);

    public static int GetInt(string key, int defaultValue) =>
        int.TryParse(Store.Find(key), NumberStyles.Integer, CultureInfo.InvariantCulture, out var value) ? value : defaultValue;

    public static int GetInt(string key, string[] subKeys) => GetInt(key, 0, subKeys);

    public static int GetInt(string key, int defaultValue, string[] subKeys) => Get(key, subKeys, defaultValue, GetInt);

    public static void SetString(string key, string value) => Store.Set(key, value);

    public static void SetInt(string key, int value) => Store.Set(key, value.ToString(CultureInfo.InvariantCulture));

    public static void SetString(string key, string value, string[] subKeys) => SetValueInternal(key, GetSubKey(subKeys), value, SetString);

    public static void SetInt(string key, int value, string[] subKeys) => SetValueInternal(key, GetSubKey(subKeys), value, SetInt);

    public static bool ContainsKey(string key) => Store.Has(key);

    public static bool ContainsKey(string key, string subKey) => Store.Has(GetSubPreferenceKey(key, subKey));

    /// <summary>Removes a setting with the values of all its sub keys.</summary>
    public static void Reset(string key) => Store.Reset(key);

    /// <summary>Moves a value from an older key, unless the new one holds something already.</summary>
    /// <returns>Whether the older key was there.</returns>
    public static bool MigrateString(string oldKey, string key) => Store.Migrate(Store, oldKey, key);

    /// <inheritdoc cref="MigrateString(string, string)"/>
    public static bool MigrateString(string oldKey, string key, string[] subKeys) => Store.Migrate(Store, oldKey, key, GetSubKey(subKeys));

    /// <inheritdoc cref="MigrateString(string, string)"/>
    public static bool MigrateInt(string oldKey, string key) => Store.Migrate(Store, oldKey, key);

    /// <inheritdoc cref="MigrateString(string, string)"/>
    public static bool MigrateInt(string oldKey, string key, string[] subKeys) => Store.Migrate(Store, oldKey, key, GetSubKey(subKeys));

    public static void Save() => Store.Save();

    internal static string GetSubKey(string[]? subKeys) => subKeys is null ? "" : string.Join('_', subKeys);

    internal static string GetSubPreferenceKey(string key, string subKey) => ValueStore.ValueKey(key, subKey);

    internal static List<string> GetKeysInternal(string key) => Store.SubKeys(key);

    internal static T Get<T>(string preferenceKey, string[]? subKeys, T defaultValue, Func<string, T, T> getter)
    {
        var key = GetSubPreferenceKey(preferenceKey, GetSubKey(subKeys));
        return Store.Has(key) ? getter(key, defaultValue) : defaultValue;
    }

    internal static void SetValueInternal<T>(string preferenceKey, string subKey, T value, Action<string, T> setter)
    {
        // What a recorded run walks through never happened.
        if (SequenceDiagram.IsDrawing) return;
        Store.ListSubKey(preferenceKey, subKey);
        setter(GetSubPreferenceKey(preferenceKey, subKey), value);
    }

    private static string? ReadString(string key, string? defaultValue) => Store.Find(key) ?? defaultValue;
}
